export const UserSettingKeys = {
  Music: 'music',
  Sound: 'sound',
  UserName: 'userName',
  /** Missing until the player chooses a language. */
  Locale: 'locale',
} as const;
export type UserSettingKeys = (typeof UserSettingKeys)[keyof typeof UserSettingKeys];

export const DefaultUserSettings = {
  [UserSettingKeys.Music]: true,
  [UserSettingKeys.Sound]: true,
  [UserSettingKeys.UserName]: '',
} as const satisfies Readonly<Record<Exclude<UserSettingKeys, 'locale'>, unknown>>;

export const ResourcesConfig = {
  TaskMarkPrefab: 'resources/adventure/taskMark',
  SpecialTaskMarkPrefab: 'resources/adventure/taskMarkSpecial',
} as const;

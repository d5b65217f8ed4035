import { Inject } from '#core/di/Inject';
import { Label } from '#engine/drawing/Label';
import { WindowComponent } from '#framework/ui/windows/WindowComponent';
import { WindowFactory } from '#framework/ui/windows/WindowFactory';
import type { WindowName, Windows } from '#framework/ui/windows/Windows';
import { WindowConfig } from '#game/app/WindowConfig';
import { button } from '#game/kit/pieces/buttons';
import { itemPath } from '#game/kit/pieces/itemPath';
import { column, grid } from '#game/kit/pieces/layouts';
import { signs } from '#game/kit/pieces/signs';
import { WindowButtonEvent } from '#game/kit/windows/WindowButtonEvent';
import { availableLocales, type Locale } from '#game/player/LocaleConfig';
import type { Exhibit } from '../Exhibit';

type ContentOf<Name extends WindowName> = Windows[Name] extends {
  content: { setContent(content: infer Content): void };
}
  ? Content
  : null;

/** The windows of the game. Windows whose content is not in the catalogue get an example here. */
export const samples: { readonly [Name in WindowName]?: ContentOf<Name> | null } = {
  Settings: {
    music: { isOn: true, change() {} },
    sound: { isOn: false, change() {} },
    player: {
      name: 'Constantinopolitana',
      id: '0123456789abcdef0123456789abcdef',
      rename() {},
      copyId: async () => {},
    },
    saveProgress: async () => {},
    changeLanguage() {},
    choices: [
      { words: { key: 'socialButton' }, click() {} },
      { words: { key: 'app_review' }, click() {} },
    ],
    links: [
      { words: { key: 'terms' }, click() {} },
      { words: { key: 'privacy' }, click() {} },
      { words: { key: 'resetProgress' }, click() {} },
    ],
    version: 'v0.1.0',
  },
  UserName: { value: '', placeholder: 'Guest' },
  ConfirmResetProgress: null,
  CompletedResetProgress: null,
  AppReview: null,
  WebView: { url: new URL('privacy.html', location.href).href },
  Terms: { page: { name: 'privacy', url: 'about:blank' } },
  UpdateApp: null,
  Exit: null,
  Help: null,
  SaveProgress: null,
  ItemCoinHelp: null,
  ItemCrystallHelp: null,
  NoItemCrystallHelp: null,
  ToBeContinued: null,
  TheEnd: null,
  UnlockResourcesShortage: {
    price: [{ type: 'resources', name: 'crystal', amount: 40 }],
    amountOf: () => 39,
  },
  TournamentQualification: null,
  TournamentLeaderboard: {
    racers: Array.from({ length: 20 }, (_, i) => ({
      place: i + 1,
      name: i === 11 ? 'Constantinopolitana' : `Player #${i + 1}`,
      score: 412 - i * 19,
      isPlayer: i === 11,
      rewards: [
        { picture: itemPath('magic-chest-2') },
        { picture: signs.crystal, amount: 'x50' },
        { picture: itemPath('energy-box-1'), amount: 'x2' },
      ].slice(Math.min(i, 2)),
    })),
    goal: {
      cups: 33,
      progress: 0.4,
      chests: [
        { at: 0.33, picture: itemPath('chest-1') },
        { at: 0.7, picture: itemPath('chest-2') },
        { at: 1, picture: itemPath('magic-chest-2') },
      ],
    },
  },
  TournamentComplete: null,
  SelectItem: {
    chest: 'choice-item-box-1',
    items: ['tool-dye-1', 'tool-sculpt-2', 'coin-3'],
    select() {},
    confirm() {},
  },
  GeneratorUpgrade: {
    generator: 'tool-box-5',
    level: 5,
    newItems: ['tool-dye-1', 'tool-sculpt-2'],
  },
};

const factory = new WindowFactory({ windows: WindowConfig });
const services = {
  get windows() {
    return Inject(services, 'WindowManager');
  },
  get i18n() {
    return Inject(services, 'I18N');
  },
};

const { EVENT_CLOSE, EVENT_TOUCH_END } = WindowComponent;
const leading = [EVENT_CLOSE, EVENT_TOUCH_END, ...Object.values(WindowButtonEvent)];

/**
 * Opens a window with its example. All buttons and a touch beside the window close it, since some windows have no other
 * way to be closed.
 */
export async function openSample(name: WindowName): Promise<WindowComponent> {
  const { windows } = services;
  const window = factory.create(name);
  const content = samples[name];
  if (content) window.getLayout('content')?.setContent(content);
  const close = () => (window.isValid ? windows.close(window) : undefined);
  for (const event of leading) window.events.once(event, close);
  await windows.open(window);
  return window;
}

const names = Object.keys(samples) as WindowName[];
const languages: Partial<Record<Locale, string>> = { en: 'English', ru: 'Русский' };

export const windows: Exhibit = {
  title: 'Game windows',
  icon: 'resources/common/board',
  hint: 'Each opens with made-up contents. The blue button is for the language.',
  build() {
    const change = () => {
      const { i18n } = services;
      const next = availableLocales.find((locale) => locale !== i18n.getDefaultLanguage())!;
      i18n.setDefaultLanguage(next);
      language.need(Label).string = languages[next]!;
    };
    const language = button('English', { face: 'blue', click: change, height: 88 });
    return column(
      { gap: 24 },
      grid(
        3,
        { gap: 10 },
        ...names.map((name) =>
          button(name, { click: () => openSample(name), width: 212, height: 88, size: 22 }),
        ),
      ),
      language,
    );
  },
};

import '@fontsource/nunito/cyrillic-800.css';
import '@fontsource/nunito/latin-800.css';
import { font } from '#content/palette';

/** Text on a canvas does not wait for its typeface: this does, before the first label is drawn. */
export async function loadFonts(): Promise<void> {
  await Promise.all(
    ['Aa', 'Яя'].map((letters) => document.fonts.load(`${font.weight} 20px ${font.family}`, letters)),
  );
}

import '@fontsource/nunito/cyrillic-800.css';
import '@fontsource/nunito/latin-800.css';
import { font } from '#content/palette';

/** Text on a canvas does not wait for its typeface: this does, before the first label is measured. */
export async function loadFonts(): Promise<void> {
  const loads = ['Aa', 'Яя'].map((letters) =>
    document.fonts.load(`${font.weight} 20px ${font.family}`, letters),
  );
  for (const load of await Promise.allSettled(loads))
    if (load.status === 'rejected') console.warn('The typeface is missing, another one takes its place');
}

import '@fontsource/nunito/cyrillic-800.css';
import '@fontsource/nunito/latin-800.css';
import { font } from '#content/palette';
import { setTypeface } from '#engine/drawing/typeface';

setTypeface({ ...font, letters: 'aя' });

import cyrillic from '@fontsource/nunito/files/nunito-cyrillic-800-normal.woff2?url';
import latin from '@fontsource/nunito/files/nunito-latin-800-normal.woff2?url';
import { font } from '#content/palette';
import { setTypeface } from '#engine/drawing/typeface';

setTypeface({ ...font, files: [cyrillic, latin] });

import { minifySync } from 'vite';

function shrink(script) {
  // Compressing could also change the syntax, which must suit old browsers.
  const { code, errors } = minifySync('page.js', script, { compress: false });
  if (errors.length > 0) throw new Error(errors[0].codeframe);
  return code;
}

/**
 * Removes comments and blanks from the scripts that stand in the pages themselves, since Vite does not.
 * @returns {import('vite').Plugin}
 */
export const leanPages = () => ({
  name: 'lean-pages',
  apply: 'build',
  transformIndexHtml: (page) => page.replace(/(?<=<script>)[^]*?(?=<\/script>)/g, shrink),
});

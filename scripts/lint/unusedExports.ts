import { readFileSync } from 'node:fs';
import path from 'node:path';
import ts from 'typescript';

const SOURCES = ['src/**/*.ts', 'server/**/*.ts', 'scripts/**/*.ts'];
/** Tests, benches, and pages for developers show a thing; they do not need it. */
const SHOWS_ONLY = /\.(test|bench)\.ts$|\/testing\/|^src\/(gallery|game\/studies)\//;

interface Source {
  file: string;
  /** The names that it exports and mentions nowhere else. */
  exported: string[];
  /** `FILE#NAME` of all that it imports; `FILE#*` where it takes a whole module. */
  imported: string[];
}

/** The names of `src` that only tests know, if anybody, sorted. */
export const unusedExports = (root: string): string[] => {
  const sources = ts.sys
    .readDirectory(root, ['.ts'], ['node_modules', 'dist'], SOURCES)
    .map((file) => path.relative(root, file))
    .filter((file) => !SHOWS_ONLY.test(file))
    .map((file) => readSource(root, file));
  const users = new Set(sources.flatMap(({ imported }) => imported));
  return sources
    .filter(({ file }) => file.startsWith('src/') && !users.has(`${file}#*`))
    .flatMap(({ file, exported }) => exported.filter((name) => !users.has(`${file}#${name}`)))
    .sort();
};

const readSource = (root: string, file: string): Source => {
  const tree = ts.createSourceFile(
    file,
    readFileSync(path.join(root, file), 'utf8'),
    ts.ScriptTarget.Latest,
    true,
  );
  const mentions = new Map<string, number>();
  const exported: string[] = [];
  const imported: string[] = [];
  const take = (module: ts.Node | undefined, names: readonly string[]): void => {
    if (!module || !ts.isStringLiteral(module)) return;
    const target = fileOf(module.text, file);
    imported.push(...names.map((name) => `${target}#${name}`));
  };
  const visit = (node: ts.Node): void => {
    if (ts.isIdentifier(node)) mentions.set(node.text, (mentions.get(node.text) ?? 0) + 1);
    if (ts.isImportDeclaration(node)) take(node.moduleSpecifier, namesOf(node.importClause?.namedBindings));
    if (ts.isExportDeclaration(node)) take(node.moduleSpecifier, namesOf(node.exportClause));
    if (ts.isCallExpression(node) && node.expression.kind === ts.SyntaxKind.ImportKeyword)
      take(node.arguments[0], ['*']);
    if (ts.isImportTypeNode(node) && ts.isLiteralTypeNode(node.argument)) take(node.argument.literal, ['*']);
    ts.forEachChild(node, visit);
  };
  visit(tree);
  for (const statement of tree.statements) exported.push(...exportsOf(statement));
  return { file, exported: exported.filter((name) => mentions.get(name) === 1), imported };
};

const namesOf = (bindings: ts.NamedImportBindings | ts.NamedExportBindings | undefined): string[] =>
  bindings && (ts.isNamedImports(bindings) || ts.isNamedExports(bindings))
    ? bindings.elements.map(({ propertyName, name }) => (propertyName ?? name).text)
    : ['*'];

const exportsOf = (statement: ts.Statement): string[] => {
  const isExported =
    ts.canHaveModifiers(statement) &&
    ts.getModifiers(statement)?.some(({ kind }) => kind === ts.SyntaxKind.ExportKeyword);
  if (!isExported) return [];
  const declarations = ts.isVariableStatement(statement)
    ? statement.declarationList.declarations
    : [statement];
  return declarations
    .map((declaration) => (declaration as ts.NamedDeclaration).name)
    .filter((name) => name !== undefined && ts.isIdentifier(name))
    .map(({ text }) => text);
};

/** The file that an import names, from the root of the project. */
const fileOf = (specifier: string, from: string): string => {
  const place = specifier.startsWith('#')
    ? specifier.replace(/^#(server|content)\//, '$1/').replace(/^#/, 'src/')
    : path.join(path.dirname(from), specifier);
  return `${place.replace(/\.[jt]s$/, '')}.ts`;
};

// What may import what. Types may come from anywhere: they are gone when the program runs.
const atRunTime = { dependencyTypesNot: ['type-only'] }
/**
 * The folders below src/ that make up the foundation, as the alternatives of a regular expression.
 * The rule `foundation-first` uses the list twice, so a name added here is bound and opened at
 * once: its files may no longer import an area, and the other folders of the foundation may import
 * them. For example, src/ui/ may import src/store/, and src/money/ only through its texts/, rules/
 * or routes, or for a type. The rule puts the list between brackets and a slash, so `app` does not
 * match a folder such as src/apple/. Tests in these folders are exempt.
 */
const FOUNDATION = 'app|auth|billing|i18n|net|platform|shell|store|trade|ui'

/** @type {import('dependency-cruiser').IConfiguration} */
module.exports = {
  forbidden: [
    {
      name: 'no-cycles',
      comment: 'which module of a cycle runs first depends on who asks: one of them sees undefined',
      severity: 'error',
      from: {},
      to: { circular: true, viaOnly: { dependencyTypesNot: ['type-only', 'dynamic-import'] } },
    },
    {
      name: 'unknown-import',
      comment: 'this file or package is not there',
      severity: 'error',
      // What we measure ourselves beside brings its own packages, when it is measured.
      from: { pathNot: '^bench/.+/' },
      // React Native's own door for React has no types, and so is not found here.
      to: {
        couldNotResolve: true,
        pathNot: '^((bun|cloudflare):|react-native/react-private-interface$)',
      },
    },
    {
      name: 'no-index',
      comment: 'an index that hands on a folder ties all of it to whoever needs one file of it',
      severity: 'error',
      from: {},
      to: { path: '^(src|server)/.*index[.]tsx?$' },
    },
    {
      name: 'platform-first',
      comment: 'what the phone gives goes through src/platform/, where its browser twin is',
      severity: 'error',
      from: { path: '^src/', pathNot: '^src/(platform|store)/|[.]test[.]' },
      to: { path: 'node_modules/(expo-|@expo/)', ...atRunTime },
    },
    {
      name: 'sqlite-in-store',
      comment: 'only src/store/ (and the server, for its own file) talks to SQLite',
      severity: 'error',
      from: { path: '^src/', pathNot: '^src/store/' },
      to: { path: 'sqlite', pathNot: '^src/', ...atRunTime },
    },
    {
      name: 'rules-are-pure',
      comment:
        'rules, and the constant tables of the trades, import each other, billing/ and i18n/ only',
      severity: 'error',
      from: { path: '^src/(.+/rules|trade/data)/', pathNot: '[.]test[.]' },
      to: { pathNot: '/rules/|^src/(trade/data|billing|i18n)/', ...atRunTime },
    },
    {
      name: 'guides-are-light',
      comment:
        'the search reads what the areas tell the guide, and the routes draw the search: it imports rules only',
      severity: 'error',
      from: { path: '^src/(.+/guide|assistant/areas)[.]ts$', pathNot: '^src/ui/' },
      to: { pathNot: '/rules/|/guide[.]ts$|^src/(trade/data|billing|i18n)/', ...atRunTime },
    },
    {
      name: 'clients-call-the-server',
      comment: 'a client imports net/ and rules only',
      severity: 'error',
      from: { path: '^src/.+/client[.]ts$', pathNot: '^src/net/' },
      to: { path: '^src/', pathNot: '/rules/|^src/(trade/data|net|billing|i18n)/', ...atRunTime },
    },
    {
      name: 'parts-without-screens',
      comment: 'a part is used by many screens and knows none',
      severity: 'error',
      from: { path: '^src/.+/parts/' },
      to: { path: '^src/.+/screens/', ...atRunTime },
    },
    {
      name: 'screens-at-home',
      comment: 'a screen belongs to its own area: open its route, or share a part',
      severity: 'error',
      from: { path: '^src/(.+?)(?:/screens/.+|/[^/]+)$', pathNot: '^src/app/' },
      to: { path: '^src/.+/screens/', pathNot: '^src/$1/', ...atRunTime },
    },
    {
      name: 'routes-for-the-shell',
      comment: 'only the shell reads the routes of an area',
      severity: 'error',
      from: { pathNot: '^src/shell/' },
      to: { path: '^src/.+/routes[.]tsx?$', pathNot: '^src/shell/', ...atRunTime },
    },
    {
      name: 'foundation-first',
      comment: 'the foundation does not know the areas: they hand it their functions at start',
      severity: 'error',
      from: { path: `^src/(${FOUNDATION})/`, pathNot: '[.]test[.]' },
      to: {
        path: '^src/',
        pathNot: `^src/(${FOUNDATION})/|/texts/|/rules/|/routes[.]tsx?$`,
        ...atRunTime,
      },
    },
    {
      name: 'server-apart',
      comment:
        'the server shares rules, billing/, the country table, how a bill looks on paper, and the languages of whoever reads it',
      severity: 'error',
      from: { path: '^server/', pathNot: '[.]test[.]' },
      to: {
        path: '^src/',
        pathNot:
          '/rules/|^src/(trade/data|billing|sell/issued/render|devices/pdf)/|^src/net/(country|serverSentence)|^src/i18n/(languageOf|months)',
        ...atRunTime,
      },
    },
    {
      name: 'money-by-its-functions',
      comment: 'take, apply, correct and give money back by the functions of core/payments/',
      severity: 'error',
      from: { pathNot: '^server/core/payments/' },
      to: { path: '^server/core/payments/table[.]ts$' },
    },
    {
      name: 'application-apart',
      comment: 'the application reaches the server over the network alone',
      severity: 'error',
      from: { path: '^src/', pathNot: '[.]test[.]' },
      to: { path: '^(server|scripts|e2e|bench)/', ...atRunTime },
    },
  ],
  options: {
    doNotFollow: { path: 'node_modules' },
    tsConfig: { fileName: 'tsconfig.json' },
    tsPreCompilationDeps: 'specify',
    enhancedResolveOptions: {
      exportsFields: ['exports'],
      conditionNames: ['import', 'require', 'node', 'default', 'types'],
      mainFields: ['module', 'main', 'types'],
      extensions: ['.ts', '.tsx', '.web.ts', '.web.tsx', '.mjs', '.cjs', '.js', '.json'],
    },
  },
}

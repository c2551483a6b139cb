// The arrows of the house: each room may import from the rooms before it, never from those after.
const ROOMS = [
  ['config', '^src/config\\.ts$'],
  ['domain', '^packages/domain/'],
  ['contract', '^packages/contract/'],
  ['platform', '^src/platform/'],
  ['i18n', '^src/i18n/'],
  ['core', '^src/core/'],
  ['ui', '^src/ui/'],
  ['features', '^src/features/'],
  ['shell', '^src/shell/'],
  ['app', '^src/(app/|index\\.ts$|(routes|late-import)\\.web\\.ts$)'],
];

/** The features' floors: each may import from the floors before it. */
const FLOORS = [
  ['staff-ground', '^src/features/staff/(api|panel)/'],
  ['content', '^src/features/content/'],
  ['account', '^src/features/account/'],
  ['catalog', '^src/features/catalog/'],
  ['push', '^src/features/push/'],
  ['chat', '^src/features/chat/'],
  ['workshop', '^src/features/workshop/'],
  ['rent', '^src/features/rent/'],
  ['staff', '^src/features/staff/(?!(api|panel)/)'],
  ['staff-content', '^src/features/staff-content/'],
];

/** A subject's screens: `…-screen.tsx`, `…-tab.tsx`, and the like. Frames of screens are none. */
const SCREEN = '^src/features/[^/]+/[^/]+/[^/]+-(screen|tab|route|redirect|layout)\\.tsx$';

/** Only routes import screens, so these may look at any floor. */
const arrows = (steps, pathNot) =>
  steps.slice(0, -1).map(([name, path], index) => ({
    name: `${name}-knows-nothing-above-it`,
    severity: 'error',
    from: { path, pathNot },
    to: { path: steps.slice(index + 1).map(([, above]) => above) },
  }));

/** @type {import('dependency-cruiser').IConfiguration} */
module.exports = {
  forbidden: [
    ...arrows(ROOMS, []),
    ...arrows(FLOORS, [SCREEN]),
    {
      name: 'platform-stands-alone',
      severity: 'error',
      from: { path: '^src/platform/' },
      to: { path: ['^packages/'] },
    },
    {
      name: 'uncalled-rules-stay-uncalled',
      comment: 'A rule that gets a caller moves to its family in packages/domain/src.',
      severity: 'error',
      from: { pathNot: '^packages/domain/src/uncalled/' },
      to: { path: '^packages/domain/src/uncalled/' },
    },
    {
      name: 'components-are-private',
      comment: "What others mount belongs at the subject's top level.",
      severity: 'error',
      from: { path: '^(src/features/[^/]+/[^/]+/|src/(?!features/))' },
      to: { path: '^src/features/[^/]+/[^/]+/components/', pathNot: '^$1components/' },
    },
    {
      name: 'only-routes-import-screens',
      severity: 'error',
      from: { pathNot: '^src/app/' },
      to: { path: SCREEN },
    },
    {
      name: 'files-lie-in-subjects',
      comment: 'src/features/<feature>/<subject>/, without `shared` folders and index files.',
      severity: 'error',
      from: {},
      to: { path: '^src/features/([^/]+/[^/]+$|.*/shared/|.*/index\\.tsx?$)' },
    },
    {
      name: 'the-kit-list-is-for-the-gallery',
      comment: 'Import single files: the list would bring the whole kit with any one piece.',
      severity: 'error',
      from: { path: '^src/' },
      to: { path: '^src/ui/kit\\.ts$' },
    },
    {
      name: 'local-park-stays-out-of-the-app',
      severity: 'error',
      from: { path: '^(src|packages/(domain|contract))/' },
      to: { path: '^packages/local-park/' },
    },
    {
      name: 'schemas-stay-out-of-the-app',
      comment: 'Also by a relative path, a late import, or by way of a path table.',
      severity: 'error',
      from: {
        path: '^(src|packages/(domain|contract))/',
        pathNot: '^packages/contract/src/schemas/',
      },
      to: { path: ['^packages/contract/src/schemas/', '/typebox/'] },
    },
    { name: 'no-cycles', severity: 'error', from: {}, to: { circular: true } },
    {
      name: 'no-lost-imports',
      severity: 'error',
      from: {},
      to: { couldNotResolve: true },
    },
  ],
  options: {
    doNotFollow: { path: 'node_modules' },
    exclude: { path: '\\.(test\\.tsx?|webp|png|bin|glb)$' },
    tsConfig: { fileName: 'tsconfig.json' },
    // Type-only imports vanish in the build and may point anywhere.
    tsPreCompilationDeps: false,
    enhancedResolveOptions: {
      exportsFields: ['exports'],
      conditionNames: ['import', 'require', 'node', 'default', 'types'],
      extensions: ['.ts', '.tsx', '.js', '.json', '.png', '.jpg', '.webp', '.ttf'],
    },
  },
};

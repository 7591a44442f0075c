import formatted from 'eslint-config-prettier'
import vue from 'eslint-plugin-vue'
import ts from 'typescript-eslint'

/** Forbids a folder to import from others. ARCHITECTURE.md has the table of who may import whom. */
const forbidImports = (folder, regex, message) => ({
  files: [`${folder}/**`],
  rules: { 'no-restricted-imports': ['error', { patterns: [{ regex, message }] }] },
})

/** Each folder may import from the folders after it. */
const tenantFolders = ['paths', 'seeds', 'rules', 'state']

const tenantFolder = (folder, others) => {
  const allowed = [...others, '../src/common/api'].map((other) => `../${other}/`)
  const message = `${folder} may import only from ${allowed.join(' ')}`
  return forbidImports(`tenant/${folder}`, `^(?=\\.\\./)(?!${allowed.join('|')})`, message)
}

export default ts.config(
  // `npm run phones` creates the last two, and copies the built app into them.
  { ignores: ['dist', 'components.d.ts', 'test-results', 'android', 'ios'] },
  ...ts.configs.recommended,
  ...vue.configs['flat/recommended'],
  formatted,
  {
    files: ['**/*.vue'],
    languageOptions: { parserOptions: { parser: ts.parser } },
  },
  {
    rules: {
      'no-undef': 'off',
      'vue/multi-word-component-names': 'off',
      'vue/component-definition-name-casing': 'off',
      // The kit's tags have the names of its files: M-Price, B-CountDown.
      'vue/component-name-in-template-casing': 'off',
      // Many properties have the name of an address parameter or of a server's field.
      'vue/prop-name-casing': 'off',
      'vue/require-default-prop': 'off',
      'vue/html-self-closing': ['warn', { html: { void: 'always' } }],
    },
  },
  {
    // In .vue files this rule would take two minutes.
    files: ['src/**/*.ts'],
    languageOptions: { parserOptions: { project: './src/tsconfig.json', tsconfigRootDir: import.meta.dirname } },
    rules: {
      '@typescript-eslint/no-floating-promises': [
        'error',
        { allowForKnownSafeCalls: [{ from: 'file', name: 'unseen', path: 'src/platform/errors.ts' }] },
      ],
    },
  },
  {
    // Pages convert the values of the query to these types at run time. A release build drops the types of `defineProps<…>()`.
    files: ['src/pages/*/*/*.vue'],
    ignores: ['src/pages/*/components/*'],
    rules: { 'vue/define-props-declaration': ['error', 'runtime'] },
  },
  forbidImports('src/platform', '^@/(?!platform/|settings$)', 'platform may import only from platform and settings.ts'),
  forbidImports('src/common', '/(pages/[a-z]+Package|tenant)/', 'common must not import pages or the demo server'),
  forbidImports(
    'src/pages',
    '/([a-z]+Package|tenant)/',
    'import your package by a relative path, and move what two packages need to common',
  ),
  ...tenantFolders.map((folder, index) => tenantFolder(folder, tenantFolders.slice(index + 1))),
  tenantFolder('pictures', []),
  {
    files: ['tests/**/*.spec.ts'],
    rules: {
      'no-restricted-imports': [
        'error',
        { name: '@playwright/test', message: 'import it from ./fixtures, which gives each test a separate tenant' },
      ],
      'no-restricted-properties': [
        'error',
        { property: 'waitForTimeout', message: 'use hold() from ./network, or set the clock' },
      ],
    },
  },
)

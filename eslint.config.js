import formatted from 'eslint-config-prettier'
import vue from 'eslint-plugin-vue'
import ts from 'typescript-eslint'

/** Forbids a folder to import from others. ARCHITECTURE.md has the table of who may import whom. */
const strangers = (folder, regex, message) => ({
  files: [`${folder}/**`],
  rules: { 'no-restricted-imports': ['error', { patterns: [{ regex, message }] }] },
})

/** Each folder may import from the folders after it. */
const tenantRooms = ['paths', 'seeds', 'rules', 'state']

const tenantRoom = (room, known) => {
  const allowed = [...known, '../src/common/api'].map((folder) => `../${folder}/`)
  return strangers(`tenant/${room}`, `^(?=\\.\\./)(?!${allowed.join('|')})`, `${room} knows only ${allowed.join(' ')}`)
}

export default ts.config(
  { ignores: ['dist', 'components.d.ts', 'test-results'] },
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
  strangers('src/platform', '^@/(?!platform/|settings$)', 'the platform knows nothing of the app but its settings'),
  strangers('src/common', '/(pages/[a-z]+Package|tenant)/', 'what is common knows no page'),
  strangers('src/pages', '/([a-z]+Package|tenant)/', 'own package: a relative path; needed by two: common'),
  ...tenantRooms.map((room, floor) => tenantRoom(room, tenantRooms.slice(floor + 1))),
  tenantRoom('pictures', []),
  {
    files: ['tests/**/*.spec.ts'],
    rules: {
      'no-restricted-imports': ['error', { name: '@playwright/test', message: './errand gives it a world of its own' }],
      'no-restricted-properties': [
        'error',
        { property: 'waitForTimeout', message: 'hold the answer or set the clock' },
      ],
    },
  },
)

import formatted from 'eslint-config-prettier'
import vue from 'eslint-plugin-vue'
import ts from 'typescript-eslint'

/** Keeps a part of the house from knowing another: ARCHITECTURE.md says who may know whom. */
const strangers = (folder, regex, message) => ({
  files: [`${folder}/**`],
  rules: { 'no-restricted-imports': ['error', { patterns: [{ regex, message }] }] },
})

/** Each knows those after it. */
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
      // the tags of the kit are written as its files are named: M-Price, B-CountDown
      'vue/component-name-in-template-casing': 'off',
      // many carry a parameter or a server's field under its own name
      'vue/prop-name-casing': 'off',
      'vue/require-default-prop': 'off',
      'vue/html-self-closing': ['warn', { html: { void: 'always' } }],
    },
  },
  {
    // In .vue files this rule would cost two minutes.
    files: ['src/**/*.ts'],
    languageOptions: { parserOptions: { project: './tsconfig.json', tsconfigRootDir: import.meta.dirname } },
    rules: {
      '@typescript-eslint/no-floating-promises': [
        'error',
        { allowForKnownSafeCalls: [{ from: 'file', name: 'unseen', path: 'src/platform/errors.ts' }] },
      ],
    },
  },
  {
    // query values are converted by these types at run time, and a release build drops those of defineProps<…>()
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

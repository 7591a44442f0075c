import formatted from 'eslint-config-prettier'
import vue from 'eslint-plugin-vue'
import ts from 'typescript-eslint'

/** Keeps a part of the house from knowing another: ARCHITECTURE.md says who may know whom. */
const strangers = (folder, regex, message) => ({
  files: [`src/${folder}/**`],
  rules: { 'no-restricted-imports': ['error', { patterns: [{ regex, message }] }] },
})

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
      '@typescript-eslint/no-explicit-any': 'off',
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
    // query values are converted by these types at run time, and a release build drops those of defineProps<…>()
    files: ['src/pages/*/*/*.vue'],
    rules: { 'vue/define-props-declaration': ['error', 'runtime'] },
  },
  strangers('platform', '^@/(?!platform/|settings$)', 'the platform knows nothing of the app but its settings'),
  strangers('common', '/(pages/[a-z]+Package|tenant)/', 'what is common knows no page'),
  strangers('pages', '/([a-z]+Package|tenant)/', 'own package: a relative path; needed by two: common'),
)

import vue from 'eslint-plugin-vue'
import ts from 'typescript-eslint'

export default ts.config(
  { ignores: ['dist', 'components.d.ts', 'test-results'] },
  ...ts.configs.recommended,
  ...vue.configs['flat/recommended'],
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
      'vue/max-attributes-per-line': 'off',
      'vue/singleline-html-element-content-newline': 'off',
      'vue/html-self-closing': ['warn', { html: { void: 'always' } }],
    },
  },
  {
    // query values are converted by these types at run time, and a release build drops those of defineProps<…>()
    files: ['src/pages/*/*/*.vue'],
    rules: { 'vue/define-props-declaration': ['error', 'runtime'] },
  },
)

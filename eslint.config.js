/*
 * Sets the lint rules for the project and turns the layers of src into import rules. The list of
 * floors is the single source: each floor goes through room, which asks upwards for a pattern that
 * matches imports from any floor above it. A folder added to floors gets these limits without
 * further changes, and its place in the list decides what it may import.
 */
import { defineConfig } from 'eslint/config'
import vue from 'eslint-plugin-vue'
import typescript from 'typescript-eslint'
import { areasApart } from './build/areas-apart.js'

// The rooms of the house from the ground up. A room may use those below it, never those above.
const floors = [
  ['platform'],
  ['config'],
  ['utils', 'stores', 'api'],
  ['hooks'],
  ['vehicle-ui'],
  ['components'],
  ['pages'],
]

/** Imports that lead to a room above, by its address or step by step. */
function upwards(names, above) {
  // Inside src/platform the page stack is called pages too.
  const relative = names[0] === 'platform' ? above.filter((name) => name !== 'pages') : above
  // For hooks this matches @/pages/x and ../../components, but not @/utils or ./pages. The closing
  // (/|$) demands a whole folder name, so @/pages-old passes. In platform ../pages is allowed,
  // while @/pages stays forbidden.
  return `^(@/(${above.join('|')})|(\\.\\./)+(${relative.join('|')}))(/|$)`
}

/**
 * Folders on the same floor, such as utils and api, may import each other, since above starts one
 * floor higher. The top floor has nothing above it and gets no such pattern. Tests are exempt.
 */
const room = (names, above, restricted = []) => ({
  files: names.map((name) => `src/${name}/**/*.{ts,vue}`),
  ignores: ['**/*.test.ts'],
  rules: {
    'no-restricted-imports': [
      'error',
      {
        patterns: [
          ...(above.length
            ? [{ regex: upwards(names, above), message: 'A room uses only the rooms below it.' }]
            : []),
          ...restricted,
        ],
      },
    ],
  },
})

/**
 * Given to each floor but the first, whose index 0 counts as false.
 */
const phoneOnly = { regex: '^@cap', message: 'The phone is reached through src/platform alone.' }

/**
 * Order matters: where two entries set the same rule for a file, the later one wins. So
 * vue/no-v-html is an error in general and off for rich-text, and no-console is lifted for the
 * tools at the end.
 */
export default defineConfig(
  { ignores: ['dist', '.cache', '.out', 'android', 'ios', 'public', 'components.d.ts'] },
  typescript.configs.recommended,
  vue.configs['flat/recommended'],
  {
    files: ['**/*.vue'],
    languageOptions: { parserOptions: { parser: typescript.parser } },
  },
  {
    rules: {
      'no-undef': 'off',
      'vue/multi-word-component-names': 'off',
      'vue/component-name-in-template-casing': ['error', 'kebab-case', { registeredComponentsOnly: false }],
      'vue/component-definition-name-casing': ['error', 'kebab-case'],
      'vue/max-attributes-per-line': 'off',
      'vue/singleline-html-element-content-newline': 'off',
      'vue/multiline-html-element-content-newline': 'off',
      'vue/html-self-closing': ['error', { html: { void: 'always', normal: 'always' } }],
      'vue/html-indent': 'off',
      'vue/html-closing-bracket-newline': 'off',
      'vue/require-default-prop': 'off',
      'vue/attributes-order': 'off',
      'vue/no-v-html': 'error',
      'vue/no-mutating-props': ['error', { shallowOnly: true }],
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
      'no-console': ['error', { allow: ['debug', 'error'] }],
    },
  },
  floors.map((names, floor) => room(names, floors.slice(floor + 1).flat(), floor ? [phoneOnly] : [])),
  {
    files: floors
      .slice(1)
      .flat()
      .map((name) => `src/${name}/**/*.{ts,vue}`),
    ignores: ['**/*.test.ts'],
    rules: {
      'no-restricted-globals': [
        'error',
        ...['window', 'document', 'navigator', 'location', 'history', 'localStorage', 'sessionStorage'],
        ...['fetch', 'XMLHttpRequest', 'alert', 'confirm', 'open'],
      ].map((name) => (name === 'error' ? name : { name, message: 'Ask src/platform.' })),
    },
  },
  {
    files: ['src/pages/**/*.{ts,vue}'],
    ignores: ['**/*.test.ts'],
    plugins: { house: { rules: { 'areas-apart': areasApart } } },
    rules: { 'house/areas-apart': 'error' },
  },
  {
    // It cleans what it draws.
    files: ['src/components/rich-text/index.vue'],
    rules: { 'vue/no-v-html': 'off' },
  },
  {
    files: ['demo-server/**'],
    ignores: ['demo-server/core/{clock,worlds}.ts'],
    rules: {
      'no-restricted-syntax': [
        'error',
        {
          selector:
            "MemberExpression[object.name='Date'][property.name='now'], NewExpression[callee.name='Date'][arguments.length=0]",
          message: 'Each company has its own time: ask data.now().',
        },
      ],
    },
  },
  {
    files: ['scripts/**', 'build/**', 'demo-server/**', 'e2e/**'],
    rules: { 'no-console': 'off' },
  },
)

import { createTypeScriptImportResolver } from 'eslint-import-resolver-typescript'
import importX from 'eslint-plugin-import-x'
import reactHooks from 'eslint-plugin-react-hooks'
import { defineConfig, globalIgnores } from 'eslint/config'
import tseslint from 'typescript-eslint'

/** Code calls down, never up. Each floor names the floors that it must not know. */
const floors = [
  { target: './src/platform', from: ['./src/i18n', './src/core', './src/ui', './src/forms'] },
  { target: './src/i18n', from: ['./src/platform', './src/core', './src/ui', './src/forms'] },
  { target: './src/core', from: ['./src/forms'] },
  { target: ['./src/platform', './src/i18n'], from: ['./src/app'] },
  // Slices are leaves, so the app's own is open to all floors that know the store.
  { target: ['./src/core', './src/ui', './src/forms'], from: ['./src/app'], except: ['./appSlice.ts'] },
].flatMap(({ target, from, except }) => [target].flat().flatMap(t => from.map(f => ({ target: t, from: f, except }))))

/** Only tests bring the lender's side with them. */
const outside = { target: './src', from: './gateway' }

/** What phones need and a browser does well without. Behind these modules each has what suits it. */
const wrapped = Object.entries({
  'react-native-gesture-handler': '@/platform/motion',
  'react-native-reanimated': '@/platform/motion',
  'react-native-worklets': '@/platform/motion',
  'react-native-svg': '@/assets/shapes',
}).map(([name, instead]) => ({ name, message: `Import it from ${instead}.` }))

const fetching = {
  selector: 'ImportExpression:not(CallExpression[callee.name=/^(onDemand|fetchCode)$/] ImportExpression)',
  message: 'In the browser it may need what several screens share: use onDemand or fetchCode.',
}

export default defineConfig(
  globalIgnores(['dist', 'android', 'ios', '.expo', 'test-results']),
  {
    files: ['**/*.{ts,tsx}'],
    extends: [tseslint.configs.recommended],
    plugins: { 'import-x': importX, 'react-hooks': reactHooks },
    settings: {
      'import-x/resolver-next': [createTypeScriptImportResolver({ project: './tsconfig.json' })],
      'import-x/extensions': ['.ts', '.tsx'],
    },
    rules: {
      'import-x/no-cycle': ['error', { ignoreExternal: true }],
      'import-x/no-restricted-paths': ['error', { zones: floors }],
      'react-hooks/rules-of-hooks': 'error',
      'react-hooks/exhaustive-deps': 'error',
      '@typescript-eslint/consistent-type-imports': 'error',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
    },
  },
  {
    files: ['src/**/*.{ts,tsx}'],
    ignores: ['**/*.test.*', '**/testing/**'],
    rules: { 'import-x/no-restricted-paths': ['error', { zones: [...floors, outside] }] },
  },
  {
    files: ['src/**/*.{ts,tsx}'],
    ignores: ['src/platform/**', 'src/assets/shapes*'],
    rules: { 'no-restricted-imports': ['error', { paths: wrapped }] },
  },
  {
    files: ['src/**/*.{ts,tsx}'],
    ignores: ['src/kit/**', '**/testing/**', '**/*.test.*'],
    rules: { 'no-restricted-syntax': ['error', fetching] },
  },
)

/** Replaces `import()` by a delayed `require` in tests, because Jest can't import dynamically. */
const replaceDynamicImports = ({ template }) => ({
  visitor: {
    Import({ parentPath }) {
      const [source] = parentPath.node.arguments
      parentPath.replaceWith(template.expression('Promise.resolve().then(() => require(SOURCE))')({ SOURCE: source }))
    },
  },
})

/** Browsers have one thread only. So the bundle needn't contain what phones need to run functions on another thread. */
const browserWorklets = [
  'react-native-worklets/plugin',
  { omitNativeOnlyData: true, substituteWebPlatformChecks: true },
]

module.exports = api => {
  const isBrowser = api.caller(caller => caller?.platform === 'web')
  return {
    presets: [['babel-preset-expo', { worklets: !isBrowser }]],
    plugins: [...(api.env('test') ? [replaceDynamicImports] : []), ...(isBrowser ? [browserWorklets] : [])],
  }
}

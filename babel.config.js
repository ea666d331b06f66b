/** Jest can't import on demand, so under test `import()` becomes a `require` that comes a moment later. */
const importByRequire = ({ template }) => ({
  visitor: {
    Import({ parentPath }) {
      const [source] = parentPath.node.arguments
      parentPath.replaceWith(template.expression('Promise.resolve().then(() => require(SOURCE))')({ SOURCE: source }))
    },
  },
})

/** A browser has one thread only, so what phones need to run a function on another can stay out. */
const oneThread = ['react-native-worklets/plugin', { omitNativeOnlyData: true, substituteWebPlatformChecks: true }]

module.exports = api => {
  const isBrowser = api.caller(caller => caller?.platform === 'web')
  return {
    presets: [['babel-preset-expo', { worklets: !isBrowser }]],
    plugins: [...(api.env('test') ? [importByRequire] : []), ...(isBrowser ? [oneThread] : [])],
  }
}

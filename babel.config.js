/** Jest can't import on demand, so under test `import()` becomes a `require` that comes a moment later. */
const importByRequire = ({ template }) => ({
  visitor: {
    Import({ parentPath }) {
      const [source] = parentPath.node.arguments
      parentPath.replaceWith(template.expression('Promise.resolve().then(() => require(SOURCE))')({ SOURCE: source }))
    },
  },
})

module.exports = api => ({
  presets: ['babel-preset-expo'],
  plugins: api.env('test') ? [importByRequire] : [],
})

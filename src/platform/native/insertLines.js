const { CodeGenerator } = require('expo/config-plugins')

/**
 * Inserts lines into a file, `offset` lines after the line that matches `anchor`. Marks them with `tag`, so that a
 * second call replaces them.
 * @param {{ contents: string }} file
 * @param {string} tag
 * @param {RegExp} anchor
 * @param {number} offset
 * @param {string} newSrc
 */
exports.insertLines = (file, tag, anchor, offset, newSrc) => {
  file.contents = CodeGenerator.mergeContents({
    src: file.contents,
    tag,
    anchor,
    offset,
    newSrc,
    comment: '//',
  }).contents
}

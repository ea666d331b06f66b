const { CodeGenerator } = require('expo/config-plugins')

/**
 * Puts lines so many lines after the one that matches. A second run replaces them.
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

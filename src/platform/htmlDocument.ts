/** Returns whether there is an HTML document. Phones have none, nor have most unit tests. */
export const hasDocument = () => typeof document !== 'undefined'

/**
 * Sets the language of the HTML document, such as 'zh-HK'. Browsers choose the font for Chinese by this language, and
 * screen readers choose their voice. Does nothing on phones.
 */
export function setDocumentLanguage(code: string) {
  if (hasDocument()) document.documentElement.lang = code
}

/**
 * Returns `chinese` if the HTML document is in Chinese, and `english` if not. Use it for texts of the simulated phone,
 * which aren't part of the app. Throws on phones and in most unit tests, because they have no HTML document.
 */
export const inDocumentLanguage = (english: string, chinese: string) =>
  document.documentElement.lang.startsWith('zh') ? chinese : english

/**
 * Adds `listener` to `target` for all events in `names`. Does nothing if `target` can't have listeners, as on phones.
 * Returns a function that removes the listener.
 */
export function addListeners(
  target: Partial<EventTarget> | undefined,
  names: string[],
  listener: (event: Event) => void,
) {
  names.forEach(name => target?.addEventListener?.(name, listener))
  return () => names.forEach(name => target?.removeEventListener?.(name, listener))
}

type Styles = Partial<Record<keyof CSSStyleDeclaration, string>>

/**
 * Creates an HTML element without React, such as a dialog of the simulated phone. Doesn't add the element to the page.
 * Throws on phones and in most unit tests, because they have no HTML document.
 */
export function createHtmlElement<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  styles: Styles,
  ...content: (string | Node)[]
): HTMLElementTagNameMap[Tag] {
  const node = document.createElement(tag)
  Object.assign(node.style, { font: '16px/1.4 Lato-Regular, system-ui, sans-serif', color: '#3C3C3C', ...styles })
  node.append(...content)
  return node
}

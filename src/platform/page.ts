/** Unit tests run without a page. */
export const hasPage = () => typeof document !== 'undefined'

/** The browser chooses Chinese letters by it, and screen readers their voice. */
export function setPageLanguage(code: string) {
  if (hasPage()) document.documentElement.lang = code
}

/** What the pretended phone itself says, in the language of the page. */
export const say = (english: string, chinese: string) =>
  document.documentElement.lang.startsWith('zh') ? chinese : english

/** Listens to the browser's page, where there is one. */
export function listen(target: Partial<EventTarget> | undefined, names: string[], listener: (event: Event) => void) {
  names.forEach(name => target?.addEventListener?.(name, listener))
  return () => names.forEach(name => target?.removeEventListener?.(name, listener))
}

type Styles = Partial<Record<keyof CSSStyleDeclaration, string>>

/** A piece of the page that is no part of the app, such as what the phone itself shows. */
export function element<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  styles: Styles,
  ...content: (string | Node)[]
): HTMLElementTagNameMap[Tag] {
  const made = document.createElement(tag)
  Object.assign(made.style, { font: '16px/1.4 Lato-Regular, system-ui, sans-serif', color: '#3C3C3C', ...styles })
  made.append(...content)
  return made
}

import type { TextInput } from 'react-native'
import type * as phone from './editing'

const elementOf = (input: TextInput) => input as unknown as HTMLInputElement

export const readCaret: typeof phone.readCaret = input => elementOf(input).selectionStart ?? undefined

export const placeCaret: typeof phone.placeCaret = (input, at) => {
  const element = elementOf(input)
  // A field for e-mail addresses has no selection, and one without the focus would take it.
  if (element.selectionStart !== null && document.activeElement === element) element.setSelectionRange(at, at)
}

export const fitHeight: typeof phone.fitHeight = input => {
  const element = elementOf(input)
  const { height } = element.style
  element.style.height = '0'
  // Nothing can be measured on a hidden page. It comes back as it was.
  element.style.height = element.scrollHeight ? `${element.scrollHeight}px` : height
}

export const isComposing: typeof phone.isComposing = event => !!(event as InputEvent).isComposing

export const onComposed: typeof phone.onComposed = (input, listener) => {
  const element = elementOf(input)
  const report = () => listener(element.value)
  element.addEventListener('compositionend', report)
  return () => element.removeEventListener('compositionend', report)
}

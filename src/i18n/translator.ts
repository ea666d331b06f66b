import { useSyncExternalStore } from 'react'

export type LanguageCode = 'en' | 'tc'

const texts = {
  en: { title: 'Branches', other: '繁體中文', failed: 'The service is not available. Please try again later.' },
  tc: { title: '分行', other: 'English', failed: '服務暫時未能提供，請稍後再試。' },
}

let language: LanguageCode = 'tc'
const listeners = new Set<() => void>()

export function changeLanguage(code: LanguageCode) {
  language = code
  listeners.forEach(listener => listener())
}

export function useTexts() {
  const current = useSyncExternalStore(
    listener => (listeners.add(listener), () => listeners.delete(listener)),
    () => language,
    () => language,
  )
  return { language: current, texts: texts[current] }
}

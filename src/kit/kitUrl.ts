import { i18n, TC_LANG, type LanguageCode } from '@/i18n/translator'

// The URL is `/kit/<topic>/<index of a sample>?device=…&lang=…`.
const [, , topic = '', sample] = location.pathname.split('/')
const query = new URLSearchParams(location.search)

/** What the kit's URL says. */
export const address = {
  topic,
  /** The index of the sample that fills the window. Undefined if all samples of the topic are shown. */
  sample: sample ? Number(sample) : undefined,
  device: query.get('device'),
}

i18n.changeLanguage((query.get('lang') as LanguageCode | null) ?? TC_LANG)

type Target = { topic?: string; sample?: number; device?: string | null; lang?: LanguageCode }

/**
 * Returns the URL of a topic in the kit, which shows the app's controls to developers. Without `topic`, returns the URL
 * of the topic list. `sample` is the index of one sample in the topic. By default the URL keeps the current device and
 * language.
 */
export function getKitUrl({ topic, sample, device = address.device, lang = i18n.language }: Target) {
  const path = ['/kit', topic, sample].filter(part => part !== undefined).join('/')
  return `${path}?${new URLSearchParams({ ...(device && { device }), lang })}`
}

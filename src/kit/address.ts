/*
 * Reads the topic, sample, device and language from the page's address when it is first imported,
 * sets the language at once, and builds addresses of the same shape.
 */
import { i18n, TC_LANG, type LanguageCode } from '@/i18n/translator'

/** `/kit/<topic>/<number of a sample>?device=…&lang=…` */
const [, , topic = '', sample] = location.pathname.split('/')
const query = new URLSearchParams(location.search)

export const address = {
  topic,
  /** The one sample that fills the page. */
  sample: sample ? Number(sample) : undefined,
  device: query.get('device'),
}

i18n.changeLanguage((query.get('lang') as LanguageCode | null) ?? TC_LANG)

type Place = { topic?: string; sample?: number; device?: string | null; lang?: LanguageCode }

/**
 * The page's own device and language carry over unless given: topic 'buttons' with sample 2 yields
 * `/kit/buttons/2?lang=en` in English without a device.
 */
export function linkTo({ topic, sample, device = address.device, lang = i18n.language }: Place) {
  const path = ['/kit', topic, sample].filter(part => part !== undefined).join('/')
  return `${path}?${new URLSearchParams({ ...(device && { device }), lang })}`
}

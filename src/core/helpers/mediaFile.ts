import { CmsService } from '@/core/content/cmsService'
import type { LanguageCode } from '@/i18n/translator'

/** A file of the content service as base64 text; nothing when it can't be had. */
export async function getMediaFromCms(language: LanguageCode, key: string) {
  const file = await CmsService().getMediaByLangAndKey(language, key)
  if (!file || file instanceof Error || file.status !== 200) return undefined
  // Nobody has told the customer yet, as they were of a failed call.
  if (key.endsWith('@PDF') && !isPdf(file.data)) throw new Error(`${key} is no document`)
  return file.data
}

/** A document may have something before its mark, but not much. */
const isPdf = (base64: string) => atob(base64.slice(0, 1368)).includes('%PDF-')

import { CmsService } from '@/core/content/cmsService'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import type { LanguageCode } from '@/i18n/translator'

/** A file of the content service as base64 text; nothing when it can't be had. */
export async function getMediaFromCms(language: LanguageCode, key: string) {
  const file = await CmsService().getMediaByLangAndKey(language, key)
  if (!file || file instanceof Error || file.status !== 200) return undefined
  if (!key.endsWith('@PDF') || isPdf(file.data)) return file.data
  captureErrorWithExtraData(new Error(`${key} is no document`))
}

/** A document may have something before its mark, but not much. */
const isPdf = (base64: string) => atob(base64.slice(0, 1368)).includes('%PDF-')

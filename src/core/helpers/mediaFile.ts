import { CmsService } from '@/core/content/cmsService'
import type { LanguageCode } from '@/i18n/translator'

/** A file of the content service as base64 text; nothing when it can't be had. */
export async function getMediaFromCms(language: LanguageCode, key: string) {
  const file = await CmsService().getMediaByLangAndKey(language, key)
  return file && !(file instanceof Error) && file.status === 200 ? file.data : undefined
}

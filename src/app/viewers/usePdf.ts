import { useEffect, useState } from 'react'
import { CmsService } from '@/core/content/cmsService'
import { getMediaFileSuccess, mediaListSelector } from '@/core/content/cmsSlice'
import { languageSelector } from '@/core/language/languageSlice'
import { store, useAppSelector } from '@/core/store'
import { agreementSelector } from '@/offer/branch/loanConfirmationSlice'

export type PdfSource = {
  /** The key of one of the lender's documents or, with `isRawPdf`, the document itself in base64. */
  media?: string
  isRawPdf?: boolean
  /** The loan agreement that is about to be confirmed, or was. */
  isAgreement?: boolean
}

/** The document in base64, once it is there. */
export function usePdf(
  { media = '', isRawPdf = false, isAgreement = false }: PdfSource,
  onFailure: (message: string) => void,
) {
  const language = useAppSelector(languageSelector)
  const known = useAppSelector(mediaListSelector).find(file => file[media])?.[media]
  const { loanAgreementFile } = useAppSelector(agreementSelector)
  const isMissing = !!media && !isRawPdf && !isAgreement && !known
  const [isLoading, setLoading] = useState(isMissing)

  useEffect(() => {
    if (!isMissing) return
    let isWanted = true
    setLoading(true)
    void CmsService()
      .getMediaByLangAndKey(language, media)
      .then(answer => {
        // A file in the language that was left meanwhile must not be kept.
        if (!isWanted) return
        if (answer.outcome === 'good') store.dispatch(getMediaFileSuccess({ [media]: answer.data }))
        else if (!answer.isShown) onFailure(`${media} is no document`)
        setLoading(false)
      })
    return () => {
      isWanted = false
    }
  }, [isMissing, media, language, onFailure])

  const chosen = isRawPdf ? media : known
  return { file: !media ? loanAgreementFile : isAgreement ? undefined : chosen, isLoading: isMissing && isLoading }
}

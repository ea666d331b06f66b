import { useEffect, useState } from 'react'
import { CmsService } from '@/core/content/cmsService'
import { getMediaFileSuccess, mediaListSelector } from '@/core/content/cmsSlice'
import { languageSelector } from '@/core/language/languageSlice'
import { store, useAppSelector } from '@/core/store'
import { agreementSelector } from '@/offer/branch/loanConfirmationSlice'

export type PdfSource = {
  /** The key of a document in the lender's content. With `isRawPdf`, the document itself in base64. */
  media?: string
  isRawPdf?: boolean
  /** Shows the loan agreement that the customer confirms or has confirmed. `media` must be empty then. */
  isAgreement?: boolean
}

/**
 * Returns a PDF document in base64 (`file`), and whether it is loading:
 * - If `media` is empty, the document is the agreement of the open branch loan, from the store. Set `isAgreement`
 *   only in this case.
 * - With `isRawPdf`, the document is `media` itself.
 * - Otherwise `media` is the document's key in the lender's content. Loads the document if the store lacks it.
 * If loading fails, calls `onFailure`, unless the user has already seen an alert about it. Wrap `onFailure` in
 * `useCallback`, because a new function restarts the loading.
 */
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
        // The user may have changed the language in the meantime. A file in the old language must not be stored.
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

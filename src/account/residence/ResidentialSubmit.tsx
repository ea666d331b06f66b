import { ProofUploadScreen } from '@/account/changes/ProofUploadScreen'
import { residentialSelector, residentialSubmit } from '@/account/zolvaSlice'
import { store, useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { ResidentialSubmitSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'

/** Shows the upload of a document that proves the new address, and submits the change. The document is optional. */
export function ResidentialSubmit() {
  const t = useTexts()
  const residentialInfo = useAppSelector(residentialSelector)
  const remarks = ['remarks', 'remarks_1', 'remarks_2', 'remarks_3'] as const
  const [title, ...lines] = remarks.map(key => t(`documentSubmission:${key}`))
  return (
    <ProofUploadScreen
      heading={t('documentSubmission:supporting_document_residential_title')}
      tips={[title!, ...lines]}
      sections={[
        { docType: 'addressProof', title: t('zolva:residential_address') },
        { docType: 'otherDocument', title: t('zolva:other_document') },
      ]}
      schema={ResidentialSubmitSchema}
      send={upload => residentialInfo && store.dispatch(residentialSubmit({ detail: { residentialInfo }, ...upload }))}
      formScreens={[ROUTES.ZolvaResidential, ROUTES.ResidentialSubmit]}
      resultScreen={ROUTES.ResidentialSubmitSuc}
    />
  )
}

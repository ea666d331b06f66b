/*
 * Ends the application flow: it shows the reference number, clears what the flow has left in the
 * store, and offers one button whose action depends on the state. The number is read during the
 * first render, before the clean-up effect runs. The upload switch lives in this component's
 * state, because it decides both whether the upload section is open and what the button does.
 * Documents travel through the surrounding form to submitDocuments, together with the reference
 * number.
 */
import { useNavigation, type NavigationProp, type ParamListBase } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { customerTypeSelector } from '@/application/customer/customerSlice'
import { updateIAMSmartFlowStatus, updateIAMSmartFormInfo } from '@/application/iamSmart/iAMSmartSlice'
import {
  documentsSubmittedSelector,
  formResponseSelector,
  retakeIdvSecretSelector,
  skipIdvSelector,
} from '@/application/idvSlice'
import { partialResetResumeFlow } from '@/application/resume/resetResume'
import { replace } from '@/core/navigation'
import { store, useAppSelector } from '@/core/store'
import { bundleProductCode } from '@/core/tables/crossSell'
import { CUSTOMER_TYPE } from '@/core/tables/customers'
import { SUPPORTING_DOCS_FORM } from '@/core/tables/formNames'
import { FormFillingEmptySet } from '@/core/tables/iamSmart'
import { ROUTES } from '@/core/tables/routes'
import { Form } from '@/forms/Form'
import { useForm } from '@/forms/useForm'
import { supportingDocumentSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { crossSellInfoSelector, getTerms } from '@/referral/crossSell/crossSellSlice'
import { backToHomeScreen } from '@/shared/flow/backToHome'
import { isCurrentRetakeIdvFlow } from '@/shared/flow/isCurrentRetakeIdvFlow'
import { ThankYou } from '@/shared/result/ThankYou'
import { showMissingFilesAlert } from '@/shared/uploads/supportingDocuments'
import { submitDocuments } from './submitDocuments'
import { SupportingDocument } from './SupportingDocument'

declare module '@/core/navigation' {
  interface RouteParams {
    /**
     * Merged into the app's route parameters for type checking; it has no effect at run time.
     */
    SelectProductPage: { primaryReferenceNo: string }
  }
}

/**
 * Shows that the application was submitted. New customers who have skipped the identity check can upload documents.
 * Some applicants can apply for further products.
 */
export function LoanApplThankYou() {
  const t = useTexts('swa')
  const navigation = useNavigation<NavigationProp<ParamListBase>>()
  // The function itself is passed, so React calls it for the first render only. The number shown
  // then stays the same when the store changes later.
  const [referenceNumber] = useState(readReferenceNumber)
  const [isUploading, setUploading] = useState(false)
  const form = useForm({ formId: SUPPORTING_DOCS_FORM, schema: supportingDocumentSchema, updateOnBlur: false })
  const isSubmitted = useAppSelector(documentsSubmittedSelector)
  const isRetake = useAppSelector(isCurrentRetakeIdvFlow)
  const isNewCustomer = useAppSelector(customerTypeSelector) === CUSTOMER_TYPE.NEW
  // All four conditions must hold. Once the documents count as submitted, the upload section
  // disappears even if its switch is still on.
  const showsUpload = useAppSelector(skipIdvSelector) && !isSubmitted && !isRetake && isNewCustomer
  const { eligibleProducts } = useAppSelector(crossSellInfoSelector)
  // The empty dependency list runs the clean-up after mounting, not on later renders.
  useEffect(endApplication, [])
  usePrefetchCardTerms()

  const goHome = () => backToHomeScreen(navigation)
  // isUploading alone is not enough: it stays true after a submission, and the button would go on
  // submitting instead of leading onwards.
  const isSending = showsUpload && isUploading
  // The order of the cases matters. With the upload open and a product on offer, the button first
  // submits the documents; when they count as submitted, the same button leads to the products.
  // Without a product it goes home, and the label mentions uploaded documents only if some were
  // submitted outside a retake.
  const [buttonLabel, onPressButton] = isSending
    ? [t('documentSubmission:done'), form.submit]
    : eligibleProducts.length
      ? [
          t('crossSell:see_product_btn_label'),
          () => replace(ROUTES.SelectProductPage, { primaryReferenceNo: referenceNumber }),
        ]
      : [t(isRetake || !isSubmitted ? 'return_home_page' : 'documentSubmission:uploaded_and_back_home'), goHome]
  return (
    <Form form={form} onSubmit={({ docs }) => submitDocuments(referenceNumber, docs)} onInvalid={showMissingFilesAlert}>
      <ThankYou
        mainText
        topText={t('thank_you_review')}
        midText={t('thank_you_content')}
        yourReference={t('ref_no')}
        referenceNumber={referenceNumber}
        hotline={t('contact_cs_hotline')}
        buttonLabel={buttonLabel}
        onPressButton={onPressButton}
      >
        {showsUpload && <SupportingDocument enabled={isUploading} setEnabled={setUploading} />}
      </ThankYou>
    </Form>
  )
}

/**
 * Reads the store directly, as it runs as a state initializer and needs no subscription. A retake
 * of the identity check has its number in a different place from a normal application.
 */
function readReferenceNumber() {
  const state = store.getState()
  const saved = isCurrentRetakeIdvFlow(state)
    ? retakeIdvSecretSelector(state).referenceNo
    : formResponseSelector(state)?.referenceNumber
  // A missing number becomes an empty string, so callers can rely on getting a string.
  return saved ?? ''
}

/** Clears the unfinished application and the data from iAM Smart. */
function endApplication() {
  store.dispatch(updateIAMSmartFlowStatus(false))
  store.dispatch(updateIAMSmartFormInfo(FormFillingEmptySet))
  // Not awaited: the screen doesn't wait for this reset.
  void partialResetResumeFlow()
}

/** Loads the terms of the credit card before its screen opens, if the applicant can apply for one. */
function usePrefetchCardTerms() {
  const { customerId, eligibleProducts } = useAppSelector(crossSellInfoSelector)
  // Runs again when the customer or the products change, so the terms are also requested if the
  // credit card becomes available after the screen has opened.
  useEffect(() => {
    if (eligibleProducts.includes(bundleProductCode.CREDIT_CARD))
      store.dispatch(getTerms({ customerId, hideLoading: true }))
  }, [customerId, eligibleProducts])
}

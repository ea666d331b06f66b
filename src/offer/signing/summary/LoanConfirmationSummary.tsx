import { useFocusEffect, useRoute } from '@react-navigation/native'
import { useCallback, useRef } from 'react'
import { View } from 'react-native'
import SubmitAnimation from '@/assets/animations/SubmitAnimation.json'
import { showAlert } from '@/core/alerts'
import { replaceFormWithResult, isScreenInFront, navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { StlAuditTrailActionsConstants } from '@/core/tables/auditTrail'
import { ROUTES } from '@/core/tables/routes'
import { CheckBoxDisplay } from '@/forms/checks/CheckBoxDisplay'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormSection } from '@/forms/kit/FormSection'
import { useForm } from '@/forms/useForm'
import { loanConfirmationSummarySchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import {
  confirmLoanConfirmation,
  loanApplicationSelector,
  type SignatureReceipt,
} from '@/offer/branch/loanConfirmationSlice'
import { getLoanToSign } from '@/offer/online/confirmation/getLoanToSign'
import { confirmLoanOfferConfirmation } from '@/offer/online/stlSlice'
import { showSignedAlert } from '@/offer/signing/showSignedAlert'
import { useConfirmationFlow } from '@/offer/signing/useConfirmationFlow'
import { runAfterInteractions } from '@/platform/interactions'
import { AgreementButtons } from '@/shared/agreement/AgreementButtons'
import { getFlowOfRoute } from '@/shared/flow/flows'
import { AnimatedLoadingButton, type AnimatedLoadingButtonHandle } from '@/ui/buttons/AnimatedLoadingButton'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { Lottie } from '@/ui/Lottie'
import { Text } from '@/ui/Text'
import { getAgreementTypeKey } from './getAgreementTypeKey'
import { ConsentSection } from './ConsentSection'

/** Shows what the borrower has agreed to. The button signs the loan. */
export function LoanConfirmationSummary() {
  const t = useTexts('loanConfirmation')
  const { isSTL, formId, detail, log } = useConfirmationFlow()
  const form = useForm({ formId, schema: loanConfirmationSummarySchema(isSTL) })
  const button = useRef<AnimatedLoadingButtonHandle>(null)

  /**
   * The answer to the signature, until the borrower was shown the reference number. The animation of the button takes a
   * few seconds.
   */
  const signed = useRef<SignatureReceipt>(undefined)
  const showNumber = useCallback(() => {
    const { current } = signed
    signed.current = undefined
    if (current) runAfterInteractions(() => showSignedAlert(current.referenceNumber))
  }, [])
  const { key } = useRoute()
  // If the screen was closed, an alert shows the reference number. If it is only covered, the result screen still
  // replaces it.
  useFocusEffect(useCallback(() => () => void (getFlowOfRoute(key) || showNumber()), [key, showNumber]))

  function accept() {
    button.current?.start()
    log(StlAuditTrailActionsConstants.ACCEPT_BUTTON_LOAN_SUMMARY)
    const callbacks = {
      hideLoading: true,
      successCallback: ({ referenceNumber = detail.referenceNumber }: SignatureReceipt = {}) =>
        runAfterInteractions(() => {
          // While the screen is closing, its button is still mounted.
          if (!button.current || !getFlowOfRoute(key)) return showSignedAlert(referenceNumber)
          signed.current = { referenceNumber }
          button.current.finish()
        }),
      failureCallback: () => button.current?.reset(),
    }
    if (isSTL) store.dispatch(confirmLoanOfferConfirmation({ detail: getLoanToSign(), ...callbacks }))
    else store.dispatch(confirmLoanConfirmation({ detail: loanApplicationSelector(store.getState()), ...callbacks }))
  }
  const { borrowerName, agreementType } = detail
  return (
    <FormContainer
      form={form}
      onSubmit={accept}
      onInvalid={() => showAlert({ message: 'loanInformation:invalid_consent_checkbox' })}
      contentContainerStyle={{ paddingBottom: 24 }}
      footer={
        <AgreementButtons
          show
          disagreeText={t('cancel')}
          customAgreeButton={
            <AnimatedLoadingButton
              commits
              ref={button}
              manualControl
              autoStop={false}
              showIcon={false}
              label={t('i_read_agree')}
              onPress={form.submit}
              onStop={() => {
                const isThere = replaceFormWithResult(ROUTES.LoanConfirmationSummary, ROUTES.LoanCompleted)
                if (isThere && isScreenInFront(ROUTES.LoanCompleted)) signed.current = undefined
                else showNumber()
              }}
            />
          }
        />
      }
    >
      <AgreedList />
      {!isSTL && (
        <ConsentSection
          config={{
            heading: t('loanInformation:loan_agreement_heading'),
            checkbox: [{ fieldName: 'loanAgreement', label: t('loanInformation:loan_agreement_desc') }],
            actionButtonConfig: {
              label: t('swa:loan_agreement'),
              onPress: () => navigate(ROUTES.LoanAgreementForLoanCompleted),
            },
          }}
        />
      )}
      <FormSection style={{ gap: 12 }}>
        <Text size={12}>
          {t('borrower_promise', { borrowerName, agreementType: t(getAgreementTypeKey(agreementType)) })}
        </Text>
        {!isSTL && <Text size={12}>{t('warning_prompt')}</Text>}
      </FormSection>
    </FormContainer>
  )
}

/** Lists what the borrower has agreed to on earlier screens. */
function AgreedList() {
  const style = useStyle()
  const t = useTexts('loanConfirmation')
  const { detail } = useConfirmationFlow()
  return (
    <FormSection>
      <View style={style.box}>
        <Text role="heading" variant="bold" size={16}>
          {t('i_agree_to')}
        </Text>
        <CheckBoxDisplay readonly checked label={t('information_of_third_party')} containerStyle={style.row} />
        {!!detail.bankAccountForDDA && (
          <CheckBoxDisplay readonly checked label={t('direct_debit_authorisation')} containerStyle={style.row} />
        )}
        <CheckBoxDisplay readonly checked label={t('loan_agreement')} containerStyle={style.row} />
        <CheckBoxDisplay readonly checked label={t('declaration_by_the_borrower')} containerStyle={style.row} />
        <Lottie source={SubmitAnimation} loop={false} style={style.animation} />
      </View>
    </FormSection>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  box: {
    marginTop: 56,
    marginBottom: 16,
    paddingHorizontal: 20,
    paddingVertical: 24,
    borderRadius: 20,
    backgroundColor: COLORS.gray_100,
  },
  row: { marginVertical: 6 },
  animation: {
    position: 'absolute',
    top: responsiveSize(-44),
    right: responsiveSize(-8),
    width: responsiveSize(96),
    height: responsiveSize(96),
  },
}))

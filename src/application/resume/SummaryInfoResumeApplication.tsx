/*
 * Builds a read-only summary from the staged copy of an application, whose forms lie in the form
 * store under a temporary prefix, apart from the forms being filled in. The kind of applicant and
 * the step that was saved decide which sections and forms are read, and each section with fields
 * becomes a `SummarySection`. On opening, the screen also asks for the customer type, which can
 * change that list while it is shown. Nothing is taken over or rejected here: both buttons hand
 * over to `resumeOrReject`.
 */
import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useRef } from 'react'
import { View } from 'react-native'
import { setVerifyCustomerType } from '@/application/customer/customerSlice'
import { tempIAMSmartFlowStatusSelector, tempIAMSmartFormInfoSelector } from '@/application/iamSmart/iAMSmartSlice'
import { promoCodeSelector } from '@/application/idvSlice'
import QuitAnimation from '@/assets/animations/QuitAnimation.json'
import { FLOW_SECTIONS, getAllowedForms, getFormProgress, SECTION, SECTION_FORM_MAP } from '@/core/helpers/sections'
import { goBack, navigate } from '@/core/navigation'
import { store, useAppSelector } from '@/core/store'
import { RESUME_TEMP_PREFIX } from '@/core/tables/resume'
import { ROUTES } from '@/core/tables/routes'
import { useFormRootState, type FormSlice } from '@/forms/formStore'
import { FormFooter } from '@/forms/kit/FormFooter'
import { useLanguage, useTexts } from '@/i18n/translator'
import { createAnimatedQuestion } from '@/shared/notices/popUps'
import { AnimatedLoadingButton, type AnimatedLoadingButtonHandle } from '@/ui/buttons/AnimatedLoadingButton'
import { TextButton } from '@/ui/buttons/TextButton'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { ScrollContainer } from '@/ui/frame/ScrollContainer'
import { Text } from '@/ui/Text'
import { resumeStagedApplication, getStagedApplicant, rejectStagedApplication } from './resumeOrReject'
import { resumeScreenNameSelector } from './resumeApplicationSlice'
import { applicantKindSelector } from './stageApplication'
import { toSummaryFields } from './summaryFields'
import { SummarySection } from './SummarySection'

/**
 * Built once for the module, since only the action on leaving differs from call to call.
 */
const rejectionPopUp = createAnimatedQuestion(QuitAnimation, {
  header: 'resumeApplication:appl_reject_alert.title',
  message: 'resumeApplication:appl_reject_alert.description',
  stay: 'resumeApplication:appl_reject_alert.not_now',
  leave: 'resumeApplication:appl_reject_alert.start_new',
})

/** Shows the answers of an unfinished application. The buttons resume or reject it. */
export function SummaryInfoResumeApplication() {
  const t = useTexts('resumeApplication')
  const style = useStyle()
  const button = useRef<AnimatedLoadingButtonHandle>(null)
  useCustomerType()
  // Runs each time the screen gets the focus, so also on the return from the pop-up or a later
  // screen, not just on mounting. `useCallback` keeps the function the same between renders; a new
  // one would run the effect after every render.
  useFocusEffect(useCallback(() => button.current?.reset(), []))

  // Only opens the question. The application stays as it is unless the applicant confirms.
  const askToReject = () =>
    navigate(
      ROUTES.PopUp,
      rejectionPopUp(() => {
        // The pop-up is a screen of its own. It is closed first, so that the rejection starts with
        // the summary in front again.
        goBack()
        void rejectStagedApplication()
      }),
    )
  return (
    <ScrollContainer
      footer={
        <View style={style.footer}>
          <View style={style.actions}>
            <AnimatedLoadingButton
              ref={button}
              commits
              label={t('summaryInfo.submit_btn_label')}
              onPress={() => void resumeStagedApplication()}
            />
            <TextButton
              label={t('summaryInfo.cancel_btn_label').trim()}
              labelColor={COLORS.gray_600}
              uppercase
              onPress={askToReject}
            />
          </View>
          <FormFooter showButton={false} progress={getFormProgress({ current: 11.5 })} />
        </View>
      }
    >
      <Text style={style.introduction}>{t('summaryInfo.summary_header_text')}</Text>
      {useSections().map(section => (
        <SummarySection key={section.section} {...section} />
      ))}
    </ScrollContainer>
  )
}

/** Asks the lender whether the applicant is an existing customer, who has other sections than a new one. */
function useCustomerType() {
  // The result isn't used, but the call makes the component render again when the forms change.
  // `getStagedApplicant` is no hook and would otherwise keep showing an old applicant.
  useFormRootState()
  const { customerId, mobileNo } = getStagedApplicant()
  // Waits until both values are known. The dependencies are the two values and not the object
  // around them, so other changes in the forms don't send the request again.
  useEffect(() => {
    if (customerId && mobileNo) store.dispatch(setVerifyCustomerType({ customerId, mobileNo, ecoTrxId: '' }))
  }, [customerId, mobileNo])
}

/**
 * Collects the cards in the order of `FLOW_SECTIONS` for this kind of applicant. A section without
 * fields is left out, so no empty card appears.
 */
function useSections() {
  const translation = { t: useTexts(), language: useLanguage() }
  // The wider type allows a lookup by a computed name and makes the compiler insist on the case
  // that there is no such form.
  const forms: Record<string, FormSlice | undefined> = useFormRootState()
  const flow = useAppSelector(applicantKindSelector)
  // Depends on the saved step as well as on the kind of applicant.
  const allowed = getAllowedForms(flow, useAppSelector(resumeScreenNameSelector))
  const hasPromotions = useAppSelector(promoCodeSelector)
  const profile = useAppSelector(tempIAMSmartFormInfoSelector)
  const isIamSmartUsed = useAppSelector(tempIAMSmartFlowStatusSelector)
  return FLOW_SECTIONS[flow]
    .filter(section => section !== SECTION.PROMO || hasPromotions)
    .map(section => {
      // If several forms of a section are allowed, the first in the map wins and the others aren't
      // shown.
      const form = SECTION_FORM_MAP[section].find(name => allowed.has(name)) ?? ''
      // Reads the staged copy: for `hkidInfo` that is `TEMP_hkidInfo`. The plain name would show
      // the form being filled in, which may belong to another application. If the form is missing,
      // the spread of undefined gives an empty object.
      const values = { ...forms[RESUME_TEMP_PREFIX + form]?.values }
      // The iAM Smart profile is passed on only if it was used for the staged application;
      // otherwise `toSummaryFields` gets undefined.
      return { section, fields: toSummaryFields(section, values, translation, isIamSmartUsed ? profile : undefined) }
    })
    .filter(({ fields }) => fields.length)
}

const useStyle = makeStyle(({ isTablet, formWidth, responsiveSize }) => {
  // On phones this is false, and spreading false adds no styles. On tablets it centres a column as
  // wide as the forms.
  const column = isTablet && { width: formWidth, alignSelf: 'center' as const }
  return {
    /** The header of the first card overlaps the space at the bottom. */
    introduction: { paddingHorizontal: isTablet ? 0 : 20, paddingBottom: responsiveSize(40) + 16, ...column },
    footer: { paddingTop: 12, backgroundColor: COLORS.white },
    actions: { ...column },
  }
})

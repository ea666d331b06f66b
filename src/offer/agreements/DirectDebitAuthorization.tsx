/*
 * Shows the account for the direct debit and its terms, and offers the agreement once the terms
 * were read to the end. Reaching the end stores `ddaRead` in the confirmation flow, which brings
 * up the bar with the buttons. As the flag lives in the flow and not in this component, the bar is
 * there at once if it was already set. The scroll position is handed to the flow on leaving.
 */
import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useRef, useState } from 'react'
import { StyleSheet, type NativeScrollEvent, type ScrollView } from 'react-native'
import { languageJsonSelector } from '@/core/content/cmsSlice'
import { isCloseToBottom } from '@/core/helpers/measures'
import { useAppSelector } from '@/core/store'
import { StlAuditTrailActionsConstants } from '@/core/tables/auditTrail'
import { BottomFade, TopFade } from '@/forms/kit/Fades'
import { FormSection } from '@/forms/kit/FormSection'
import { useTexts } from '@/i18n/translator'
import { bankAccount } from '@/offer/loan/loanFigures'
import { useConfirmationFlow } from '@/offer/useConfirmationFlow'
import { AgreementButtons } from '@/shared/agreement/AgreementButtons'
import { TermsHeading } from '@/shared/consent/TermsHeading'
import { MissingTerms } from '@/shared/terms/MissingTerms'
import { COLORS } from '@/ui/colors'
import { Container } from '@/ui/frame/Container'
import { HtmlViewer } from '@/ui/html/HtmlViewer'
import { RisingBar } from '@/ui/RisingBar'
import { ScrollSection } from '@/ui/sliders/ScrollSection'
import { Text } from '@/ui/Text'
import { prepareEars } from './earphones'

const NEAR_THE_TOP = 20

/** From which account the instalments are paid, and on what terms. */
export function DirectDebitAuthorization() {
  const t = useTexts('loanInformation')
  const { detail, agreement, update, log } = useConfirmationFlow()
  const { ddaRead } = agreement
  const { STL_DDA_AGREEMENT: terms } = useAppSelector(languageJsonSelector)
  const scroll = useRef<ScrollView>(null)
  // Together with `isAtEnd`, decides on the fades. The lower one shows at the top and the upper
  // one at the end; midway there is neither, nor when a short text is at its top and its end at
  // once.
  const [isAtTop, setAtTop] = useState(true)
  const [isAtEnd, setAtEnd] = useState(false)
  // Skips the update if the terms already count as read. Scrolling back resets `isAtEnd` but not
  // `ddaRead`, so the buttons stay.
  const onReachedEnd = useCallback(() => {
    setAtEnd(true)
    if (!ddaRead) update({ ddaRead: true })
  }, [ddaRead, update])
  // A ref, since it changes with each scroll event and nothing rendered depends on it.
  const offset = useRef(0)
  // The effect does nothing on focus and returns a cleanup, which runs on blur or unmounting and
  // reads the latest offset. `useCallback` keeps it from running after every render. It has to
  // stay above the early return, as hooks must run in the same order each time.
  useFocusEffect(useCallback(() => () => update({ ddaOffset: offset.current }), [update]))
  if (!terms) return <MissingTerms />

  const agree = () => prepareEars(() => log(StlAuditTrailActionsConstants.AGREE_BUTTON_DDA_AGREE))
  return (
    <Container paddingForTablet>
      <FormSection style={styles.bank}>
        <TermsHeading title={t('dda_consent_heading')} />
        <Text size={12} color={COLORS.gray_700}>
          {t('bank_info_debit_account')}
        </Text>
        <Text variant="bold">{bankAccount(detail.bankAccountForDDA ?? '', detail.bankNameForDDA)}</Text>
      </FormSection>
      <FormSection style={styles.terms}>
        <ScrollSection
          ref={scroll}
          bounces={false}
          contentKey={terms}
          onReachedEnd={onReachedEnd}
          onScroll={({ nativeEvent }) => {
            offset.current = percentRead(nativeEvent)
            setAtTop(nativeEvent.contentOffset.y < NEAR_THE_TOP)
            setAtEnd(isCloseToBottom(nativeEvent))
          }}
        >
          <HtmlViewer html={terms} />
        </ScrollSection>
        <TopFade show={isAtEnd && !isAtTop} />
        <BottomFade show={isAtTop && !isAtEnd} />
      </FormSection>
      {ddaRead && (
        <RisingBar onLayout={() => scroll.current?.scrollToEnd({ animated: false })}>
          <AgreementButtons show onAgree={agree} />
        </RisingBar>
      )}
    </Container>
  )
}

/**
 * Returns whole percent of the scrollable distance: at 250 in a content of 1500 with 500 visible,
 * 250 / 1000 gives 25. If the content just fits, 0 / 0 is NaN, which `|| 0` turns into 0.
 */
const percentRead = ({ contentOffset, contentSize, layoutMeasurement }: NativeScrollEvent) =>
  Math.trunc((contentOffset.y / (contentSize.height - layoutMeasurement.height)) * 100) || 0

const styles = StyleSheet.create({
  bank: { gap: 8, paddingVertical: 12 },
  terms: { flex: 1, paddingRight: 0 },
})

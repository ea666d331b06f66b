import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useRef } from 'react'
import { StyleSheet, type NativeScrollEvent } from 'react-native'
import { termTextsSelector } from '@/core/content/terms'
import { useAppSelector } from '@/core/store'
import { StlAuditTrailActionsConstants } from '@/core/tables/auditTrail'
import { EdgeFades } from '@/forms/kit/Fades'
import { FormSection } from '@/forms/kit/FormSection'
import { useTexts } from '@/i18n/translator'
import { bankAccount } from '@/offer/signing/loanFigures'
import { useConfirmationFlow } from '@/offer/signing/useConfirmationFlow'
import { AgreementButtons } from '@/shared/agreement/AgreementButtons'
import { TermsHeading } from '@/shared/consent/TermsHeading'
import { MissingTerms } from '@/shared/terms/MissingTerms'
import { COLORS } from '@/ui/colors'
import { Container } from '@/ui/frame/Container'
import { HtmlViewer } from '@/ui/html/HtmlViewer'
import { RisingBar, useRisingBar } from '@/ui/RisingBar'
import { ScrollSection } from '@/ui/sliders/ScrollSection'
import { Text } from '@/ui/Text'
import { askForEarphones } from './askForEarphones'
import { useScrollState } from './useScrollState'

/**
 * Shows the terms under which the lender collects the instalments from a bank account. The buttons appear once the
 * terms were scrolled to their end.
 */
export function DirectDebitAuthorization() {
  const t = useTexts('loanInformation')
  const { detail, agreement, update, log } = useConfirmationFlow()
  const { ddaRead } = agreement
  const { STL_DDA_AGREEMENT: terms } = useAppSelector(termTextsSelector)
  const { edges, reachEnd, onScroll } = useScrollState()
  const { bar, roomBelow } = useRisingBar(!!ddaRead)
  const onReachedEnd = useCallback(() => {
    reachEnd()
    if (!ddaRead) update({ ddaRead: true })
  }, [ddaRead, update, reachEnd])
  const offset = useRef(0)
  useFocusEffect(useCallback(() => () => update({ ddaOffset: offset.current }), [update]))
  if (!terms) return <MissingTerms />

  const agree = () => askForEarphones(() => log(StlAuditTrailActionsConstants.AGREE_BUTTON_DDA_AGREE))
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
          bounces={false}
          contentKey={terms}
          onReachedEnd={onReachedEnd}
          roomBelow={roomBelow}
          onScroll={event => {
            offset.current = percentRead(event.nativeEvent)
            onScroll(event)
          }}
        >
          <HtmlViewer html={terms} />
        </ScrollSection>
        <EdgeFades {...edges} />
      </FormSection>
      <RisingBar {...bar}>
        <AgreementButtons show onAgree={agree} />
      </RisingBar>
    </Container>
  )
}

const percentRead = ({ contentOffset, contentSize, layoutMeasurement }: NativeScrollEvent) =>
  Math.trunc((contentOffset.y / (contentSize.height - layoutMeasurement.height)) * 100) || 0

const styles = StyleSheet.create({
  bank: { gap: 8, paddingVertical: 12 },
  terms: { flex: 1, paddingRight: 0 },
})

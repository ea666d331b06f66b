import { useRoute } from '@react-navigation/native'
import { ScrollView, StyleSheet, View } from 'react-native'
import { formatAmountToFixed, formatDollars } from '@/core/helpers/formats'
import { useAppSelector } from '@/core/store'
import { FormSection } from '@/forms/kit/FormSection'
import { useTexts } from '@/i18n/translator'
import { loanConfirmationDetailSelector, loanDeductionDetailSelector } from '@/offer/online/stlSlice'
import { isCreditLine } from '@/offer/signing/loanFigures'
import { FigureRow } from '@/shared/rows/FigureRow'
import { COLORS } from '@/ui/colors'
import { PopUpContainer } from '@/ui/popups/PopUpContainer'
import { PopUpHeader } from '@/ui/popups/PopUpHeader'
import { useStyle } from '@/ui/popups/style'
import { Text } from '@/ui/Text'

/** `kept` is the translation key of the title. */
type Params = { kept: 'annual_fee' | 'deductions_for_sub_total' }

declare module '@/core/navigation' {
  interface RouteParams {
    SubTotalPopUp: Params
  }
}

const exact = (amount?: number) => formatDollars(amount, 2)

/** Shows the deductions from an online loan before it is paid out. */
export function SubTotalPopUp() {
  const t = useTexts('loanInformation')
  const sheet = useStyle()
  const { kept } = useRoute().params as Params
  const { chequeInfo, upFrontInterest, handlingFee, applDefInt, hexChange, cfTotal } =
    useAppSelector(loanDeductionDetailSelector)
  const isLine = isCreditLine(useAppSelector(loanConfirmationDetailSelector))
  const interest = upFrontInterest === undefined ? '–' : formatAmountToFixed(upFrontInterest)
  return (
    <PopUpContainer>
      <View style={[sheet.sheet, sheet.bareSheet]}>
        <PopUpHeader headerText={t(kept)} showIcon uppercase={false} iconPadding />
        <ScrollView bounces={false} style={sheet.content}>
          <FormSection useFormWidth style={styles.content}>
            <View style={styles.rows}>
              {chequeInfo?.map(({ formattedLoanAcctNo, settlementLoanAmt }) => (
                <FigureRow
                  key={formattedLoanAcctNo}
                  bar
                  label={`${t('settlement')}\n${formattedLoanAcctNo}`}
                  value={exact(settlementLoanAmt)}
                />
              ))}
              <FigureRow
                bar
                label={t(isLine ? 'annual_fee_loan_amount' : 'up_front_interest', { interest })}
                value={exact(handlingFee)}
              />
              {!isLine && (
                <>
                  <FigureRow bar label={t('interest_on_deferred')} value={exact(applDefInt)} />
                  <FigureRow bar label={t('bank_charges_for_electronic_transfer')} value={exact(hexChange)} />
                  <FigureRow bar isDue label={t('sub_total')} value={exact(cfTotal)} style={styles.total} />
                </>
              )}
            </View>
            {!isLine && <Text size={12}>{t('repay_the_existing_loan_in_full')}</Text>}
          </FormSection>
        </ScrollView>
      </View>
    </PopUpContainer>
  )
}

const styles = StyleSheet.create({
  content: { paddingTop: 16, paddingBottom: 50, gap: 12 },
  rows: { gap: 4 },
  total: { marginTop: 5, backgroundColor: COLORS.primary_50 },
})

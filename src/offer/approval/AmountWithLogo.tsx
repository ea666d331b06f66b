import { StyleSheet, View } from 'react-native'
import { formatAmount } from '@/core/helpers/formats'
import { useLanguage } from '@/i18n/translator'
import { getApprovalLoanTypeIcon, LoanTypeLogo } from '@/offer/LoanTypeLogo'
import { COLORS } from '@/ui/colors'
import { Text } from '@/ui/Text'

type AmountWithLogoProps = { label: string; amount: number | null; type: string }

/** Shows the amount of a prioritised approval, with the logo of its type. `type` is the lender's letter for it. */
export const AmountWithLogo = ({ label, amount, type }: AmountWithLogoProps) => (
  <View style={styles.row}>
    <View style={styles.amount}>
      <Text size={12} color={COLORS.gray_700}>
        {label}
      </Text>
      <Text variant="bold" color={COLORS.gray_900}>
        HK${' '}
        <Text variant="extra-bold" size={30} lineHeight={1.3} color={COLORS.gray_900}>
          {amount === null ? '–' : formatAmount(amount)}
        </Text>
      </Text>
    </View>
    <LoanTypeLogo source={getApprovalLoanTypeIcon(type, useLanguage())} />
  </View>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  amount: { flex: 1 },
})

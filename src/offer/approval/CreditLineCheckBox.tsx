import { StyleSheet, View } from 'react-native'
import { formatAmount } from '@/core/helpers/formats'
import { useAppSelector } from '@/core/store'
import { CheckBox } from '@/forms/checks/CheckBox'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { Text } from '@/ui/Text'
import { prioritisedLoanSelector } from './palSlice'

/** Shows the check box for the revolving loan that comes with an approval of type C. The customer may decline it. */
export function CreditLineCheckBox() {
  const t = useTexts('approvalLoan')
  const { preApprovalZolvaAmount, acceptRevolvingLoan } = useAppSelector(prioritisedLoanSelector)
  return (
    <View style={styles.row}>
      <View style={styles.choice}>
        <CheckBox
          name="revolving_loan_approval"
          label={t('revolving_loan_approval')}
          labelSize={10}
          firstTimeChecked={acceptRevolvingLoan}
        />
      </View>
      <Text variant="bold" size={12} color={COLORS.gray_900}>
        HK$ {formatAmount(preApprovalZolvaAmount)}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  choice: { flex: 1 },
})

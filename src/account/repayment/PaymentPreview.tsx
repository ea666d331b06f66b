import { StyleSheet, View } from 'react-native'
import { formatAmount } from '@/core/helpers/formats'
import { useTexts } from '@/i18n/translator'
import { FigureRow } from '@/shared/rows/FigureRow'
import { useIcons } from '@/ui/dimensions'
import { METHOD_APPEARANCE } from './methodAppearance'
import type { RepaymentAccountInfo, RepaymentMethod } from './repaymentSlice'

/**
 * Returns the loan's account number as a text. If the loan has a sub-account, its number is added, such as
 * "10080000001-02".
 */
export const formatLoanNumber = ({ loanAccountNo, loanNo }: RepaymentAccountInfo) =>
  Number(loanNo) ? `${loanAccountNo}-${String(loanNo).padStart(2, '0')}` : loanAccountNo

type PaymentPreviewProps = { method: RepaymentMethod; account?: RepaymentAccountInfo; amount: number }

/** Shows what a repayment code is for: the method, the loan and, for FPS, the amount. */
export function PaymentPreview({ method, account, amount }: PaymentPreviewProps) {
  const t = useTexts('repayment')
  const { BUTTON_ICON_SIZE } = useIcons()
  const { label, Icon } = METHOD_APPEARANCE[method]
  return (
    <View style={styles.rows}>
      <FigureRow
        style={styles.row}
        label={t('repayment_qr_info.repayment_method')}
        value={t(label)}
        end={<Icon {...BUTTON_ICON_SIZE} />}
      />
      {method === 'FPS' && (
        <FigureRow
          style={styles.row}
          label={t('repayment_qr_info.payment_amount')}
          value={`HK$${formatAmount(amount)}`}
        />
      )}
      <FigureRow
        style={styles.row}
        label={t(
          account?.revolvingLoanFlag
            ? 'repayment_qr_info.revolving_preview_acct_info_title'
            : 'repayment_qr_info.instalment_preview_acct_info_title',
        )}
        value={account && formatLoanNumber(account)}
      />
    </View>
  )
}

const styles = StyleSheet.create({ rows: { alignSelf: 'stretch' }, row: { minHeight: 30 } })

import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { NextIcon } from '@/assets/icons/NextIcon'
import { CurrentOffer } from '@/assets/pictures/CurrentOffer'
import { NewRequest } from '@/assets/pictures/NewRequest'
import { formatAmount } from '@/core/helpers/formats'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { Text } from '@/ui/Text'

/** Shows the column headings of the comparison: the current offer and the new request. */
export const InstalmentPreviewHeader = memo(function InstalmentPreviewHeader() {
  const t = useTexts('changeLoanRequest')
  return (
    <View style={styles.header}>
      <Text variant="bold" align="center" style={styles.half}>
        {t('current_loan_request')}
      </Text>
      <NextIcon width={16} color={COLORS.black} />
      <Text variant="bold" align="center" color={COLORS.primary} style={styles.half}>
        {t('new_loan_request')}
      </Text>
    </View>
  )
})

type Figure = number | string | null | undefined
type InstalmentPreviewProps = {
  title: string
  currentRequest: Figure
  newRequest: Figure
  /** Whether the figures are Hong Kong dollars or months. */
  prefix: 'currency' | 'month'
}

/** Shows one figure of the loan, as offered and as requested. */
export const InstalmentPreview = memo(function InstalmentPreview({
  title,
  currentRequest,
  newRequest,
  prefix,
}: InstalmentPreviewProps) {
  const t = useTexts('changeLoanRequest')
  const style = useStyle()
  function renderContentWithPrefix(figure: Figure) {
    if (!Number(figure)) return 'N/A'
    return prefix === 'currency' ? `HK$ ${formatAmount(Number(figure))}` : `${figure} ${t('installment_credit_months')}`
  }
  return (
    <View>
      <Text size={12} color={COLORS.gray_700}>
        {title}
      </Text>
      <View style={style.figures}>
        <View style={style.new}>
          <NewRequest width="100%" height="100%" />
        </View>
        <View style={style.current}>
          <CurrentOffer width="100%" height="100%" />
        </View>
        <Text variant="bold" size={12} align="center" style={styles.half}>
          {renderContentWithPrefix(currentRequest)}
        </Text>
        <Text variant="bold" size={12} align="center" color={COLORS.primary} style={styles.half}>
          {renderContentWithPrefix(newRequest)}
        </Text>
      </View>
    </View>
  )
})

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center' },
  half: { flex: 1 },
})

const useStyle = makeStyle(({ responsiveSize }) => {
  const height = responsiveSize(40)
  return {
    figures: { flexDirection: 'row', alignItems: 'center', height, marginTop: 4 },
    new: { position: 'absolute', left: '50%', right: 0, height },
    current: { position: 'absolute', left: 0, right: '50%', marginRight: -responsiveSize(15), height },
  }
})

import { StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { NextIcon } from '@/assets/icons/NextIcon'
import { navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { useIcons } from '@/ui/dimensions'
import { DebouncedTouchableOpacity } from '@/ui/press/DebouncedTouchableOpacity'
import { Text } from '@/ui/Text'

/** Shows the link to the form that requests another amount or repayment term. */
export function ChangeRequestButton({ disabled = false }: { disabled?: boolean }) {
  const t = useTexts('loanOffer')
  const { ICON_SIZE_S } = useIcons()
  const { bottom } = useSafeAreaInsets()
  return (
    <DebouncedTouchableOpacity
      role="link"
      disabled={disabled}
      style={[styles.row, disabled && styles.disabled, { marginBottom: bottom ? bottom + 4 : 44 }]}
      onPress={() => navigate(ROUTES.ChangeLoanRequest)}
    >
      <Text variant="bold" color={COLORS.white} uppercase>
        {t('change_loan_request')}
      </Text>
      <NextIcon {...ICON_SIZE_S} color={COLORS.white} />
    </DebouncedTouchableOpacity>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', alignSelf: 'center', gap: 16, paddingTop: 16 },
  disabled: { opacity: 0.5 },
})

import { useNavigation, type NavigationProp, type ParamListBase } from '@react-navigation/native'
import { useTexts } from '@/i18n/translator'
import { backToHomeScreen } from '@/shared/flow/backToHome'
import { Button } from '@/ui/buttons/Button'

type LoanCompletedFooterButtonProps = { showViewMore?: boolean; onPressViewMore?: () => void }

/** Leads home once there is nothing more to see. */
export function LoanCompletedFooterButton({ showViewMore = false, onPressViewMore }: LoanCompletedFooterButtonProps) {
  const t = useTexts()
  const navigation = useNavigation<NavigationProp<ParamListBase>>()
  return showViewMore && onPressViewMore ? (
    <Button label={t('mgm:scroll_to_view_more')} onPress={onPressViewMore} />
  ) : (
    <Button label={t('swa:back_to_home')} onPress={() => backToHomeScreen(navigation)} />
  )
}

import { useNavigation, type NavigationProp, type ParamListBase } from '@react-navigation/native'
import { store } from '@/core/store'
import { useTexts } from '@/i18n/translator'
import { resetToHome } from '@/shared/flow/backToHome'
import { ThankYou } from '@/shared/result/ThankYou'
import { resetCrossSellState } from './crossSellSlice'

/** The further products are on their way too. */
export function SubmitSuccessfulPage() {
  const t = useTexts('crossSell')
  const navigation = useNavigation<NavigationProp<ParamListBase>>()
  return (
    <ThankYou
      mainText
      topText={t('submit_successful.description_submitted_successfully')}
      buttonLabel={t('submit_successful.button_back_to_home')}
      onPressButton={() => {
        store.dispatch(resetCrossSellState())
        resetToHome(navigation)
      }}
    />
  )
}

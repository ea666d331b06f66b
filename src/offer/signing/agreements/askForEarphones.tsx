import { View } from 'react-native'
import EarAnimation from '@/assets/animations/EarAnimation.json'
import { navigate, replace } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { i18n, useTexts } from '@/i18n/translator'
import { FloatButton } from '@/ui/buttons/FloatButton'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { Lottie } from '@/ui/Lottie'
import { Text } from '@/ui/Text'

/**
 * Shows a popup that asks the borrower to get earphones, because they have to hear the loan agreement. The popup's
 * button calls `onContinue` and opens the loan agreement. Works only on the screens that confirm a loan.
 */
export function askForEarphones(onContinue?: () => void) {
  navigate(ROUTES.PopUp, {
    header: i18n.t('loanInformation:prepare_ears'),
    showCloseIcon: true,
    fullWidthContentForTablet: true,
    children: () => (
      <Earphones
        onContinue={() => {
          onContinue?.()
          replace(ROUTES.LoanAgreement)
        }}
      />
    ),
  })
}

function Earphones({ onContinue }: { onContinue: () => void }) {
  const style = useStyle()
  const t = useTexts('loanInformation')
  return (
    <View style={style.content}>
      <Text size={12} align="center" color={COLORS.gray_900}>
        {t('listen_to_agreement')}
      </Text>
      <Lottie source={EarAnimation} style={style.animation} />
      <FloatButton commits enabled onPress={onContinue} />
    </View>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  content: { alignItems: 'center', paddingTop: 10, paddingBottom: 70 },
  animation: { width: responsiveSize(120), height: responsiveSize(120), marginTop: 10 },
}))

import SwaTagEnAnimation from '@/assets/animations/SwaTagEnAnimation.json'
import SwaTagTcAnimation from '@/assets/animations/SwaTagTcAnimation.json'
import { ROUTES } from '@/core/tables/routes'
import { useLanguage, useTexts } from '@/i18n/translator'
import { startOver } from '@/shared/flow/flowReset'
import { useDimensions } from '@/ui/dimensions'
import { EdgeTag, type EdgeTagPlace } from '@/ui/edgeTag/EdgeTag'

const leaveAccount = () => startOver(ROUTES.HomeScreen)

/** Shows a tag at the left edge of the screen. Opening it leaves the account area for the app's home screen. */
export function ZolvaSwaEntry(place: EdgeTagPlace) {
  const t = useTexts()
  const { width } = useDimensions()
  return (
    <EdgeTag
      edge="left"
      label={t('spoken.swiftapply')}
      source={useLanguage() === 'tc' ? SwaTagTcAnimation : SwaTagEnAnimation}
      path={{ x: -100, y: -400, degrees: -180 }}
      redCircle={{ left: -width / 3, bottom: 50 }}
      whiteCircle={{ left: -width / 3, top: 50 }}
      {...place}
      beginsOpen
      onOpen={leaveAccount}
    />
  )
}

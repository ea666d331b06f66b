import { useNavigation, type NavigationProp, type ParamListBase } from '@react-navigation/native'
import ZolvaTagAnimation from '@/assets/animations/ZolvaTagAnimation.json'
import { ROUTES } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { useDimensions } from '@/ui/dimensions'
import { EdgeTag } from '@/ui/edgeTag/EdgeTag'

/** Shows the tag at the edge of the home screen that opens the account area. */
export function ZolvaEntry() {
  const t = useTexts()
  const { width, height } = useDimensions()
  const { reset } = useNavigation<NavigationProp<ParamListBase>>()
  return (
    <EdgeTag
      edge="right"
      label={t('spoken.zolva')}
      source={ZolvaTagAnimation}
      path={{ x: -width, y: 400, degrees: -90 }}
      redCircle={{ right: -width / 4, bottom: height * 0.1 }}
      whiteCircle={{ right: -width / 4.4, top: height * 0.1 }}
      onOpen={() => reset({ index: 0, routes: [{ name: ROUTES.Zolva }] })}
    />
  )
}

import { View } from 'react-native'
import { setSwaHomeArmSize } from '@/app/appSlice'
import { store } from '@/core/store'
import { useTexts } from '@/i18n/translator'
import { makeStyle, useDimensions, verticalScale } from '@/ui/dimensions'
import { Text } from '@/ui/Text'
import { OVArm } from './OVArm'
import { StageButton } from './StageButton'
import { startApplication } from './startApplication'

/** The loan application on the home screen. */
export function SwaEntry() {
  const style = useStyle()
  const t = useTexts('swa')
  const { HEADER_HEIGHT } = useDimensions()
  return (
    <View
      style={style.section}
      onLayout={({ nativeEvent }) => store.dispatch(setSwaHomeArmSize(0.6 * nativeEvent.layout.height - HEADER_HEIGHT))}
    >
      <OVArm />
      <Text role="heading" variant="black" size={22} lineHeight={1.3} align="center" uppercase style={style.heading}>
        {t('status.apply.heading')}
      </Text>
      <Text variant="bold" size={14} lineHeight={1.3} align="center" style={style.description}>
        {t('status.apply.desc')}
      </Text>
      <StageButton buttonLabel={t('status.apply.button_label')} onPress={startApplication} />
    </View>
  )
}

const useStyle = makeStyle(({ isTablet, height }) => ({
  section: {
    minHeight: isTablet ? height * 0.6 : undefined,
    flexGrow: isTablet ? 1.3 : 1.6,
    flexShrink: 1,
    flexBasis: 0,
    alignItems: 'center',
    justifyContent: isTablet ? 'space-evenly' : 'flex-end',
    marginVertical: verticalScale(8),
  },
  heading: { letterSpacing: 0.02 },
  description: { marginHorizontal: 20, marginVertical: 4 },
}))

import { Fragment } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import type { IconProps } from '@/assets/drawing'
import { DocumentsIcon } from '@/assets/icons/DocumentsIcon'
import { PromotionsIcon } from '@/assets/icons/PromotionsIcon'
import { SendIcon } from '@/assets/icons/SendIcon'
import { CampaignWave } from '@/assets/pictures/CampaignWave'
import { useTexts, type TextKey } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { Text } from '@/ui/Text'

type Step = { id: number; Icon: React.ComponentType<IconProps>; text: TextKey }

const STEPS: readonly Step[] = [
  { id: 1, Icon: SendIcon, text: 'mgm:step_1' },
  { id: 2, Icon: DocumentsIcon, text: 'mgm:step_2' },
  { id: 3, Icon: PromotionsIcon, text: 'mgm:step_3' },
]

type GuideCardProps = {
  /** Shows the steps in grey, without the coloured background. */
  transparent?: boolean
  showTitle?: boolean
  containerStyle?: StyleProp<ViewStyle>
}

/** Shows in three steps how a customer earns a reward by referring a friend. */
export function GuideCard({ transparent = false, showTitle = true, containerStyle }: GuideCardProps) {
  const t = useTexts('mgm')
  const color = transparent ? COLORS.mgm_grey : COLORS.white
  return (
    <View style={[styles.card, !transparent && styles.coloured, containerStyle]}>
      {!transparent && (
        <>
          <CampaignWave style={styles.start} />
          <CampaignWave style={styles.end} />
        </>
      )}
      {showTitle && (
        <Text role="heading" variant="black" size={16} align="center" uppercase color={COLORS.white}>
          {t('card_title')}
        </Text>
      )}
      <View style={styles.steps}>
        {STEPS.map((step, index) => (
          <Fragment key={step.id}>
            {index > 0 && <Dots color={color} />}
            <StepItem step={step} textColor={color} />
          </Fragment>
        ))}
      </View>
    </View>
  )
}

function StepItem({ step: { Icon, text }, textColor }: { step: Step; textColor: string }) {
  const t = useTexts()
  return (
    <View style={styles.step}>
      <View style={[styles.sign, { borderColor: textColor }]}>
        <Icon color={textColor} />
      </View>
      <Text variant="extra-bold" size={10} align="center" color={textColor}>
        {t(text)}
      </Text>
    </View>
  )
}

const Dots = ({ color = COLORS.white }: { color?: string }) => (
  <View style={styles.dots}>
    {[0, 1, 2].map(dot => (
      <View key={dot} style={[styles.dot, { backgroundColor: color }]} />
    ))}
  </View>
)

const SIGN = 50

const styles = StyleSheet.create({
  card: { gap: 16, paddingVertical: 20, paddingHorizontal: 12, borderRadius: 12, overflow: 'hidden' },
  coloured: { backgroundColor: COLORS.mgm_guide_card },
  start: { position: 'absolute', top: 0, left: 0 },
  end: { position: 'absolute', bottom: 0, right: 0, transform: [{ rotate: '180deg' }] },
  steps: { flexDirection: 'row', alignItems: 'flex-start' },
  step: { flex: 1, alignItems: 'center', gap: 8 },
  sign: {
    width: SIGN,
    height: SIGN,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: SIGN / 2,
  },
  dots: { flexDirection: 'row', alignItems: 'center', gap: 4, height: SIGN },
  dot: { width: 4, height: 4, borderRadius: 2 },
})

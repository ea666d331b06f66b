import type { ReactNode } from 'react'
import { View } from 'react-native'
import { navigateToZolvaHome } from '@/account/accountHome'
import { navigationRef } from '@/core/navigation'
import { Separator, SeparatorRounded } from '@/forms/kit/Separator'
import { useTexts } from '@/i18n/translator'
import { ThankYou } from '@/shared/result/ThankYou'
import { makeStyle } from '@/ui/dimensions'
import { Lottie, type LottieProps } from '@/ui/Lottie'
import { Text } from '@/ui/Text'

type RequestConfirmationProps = {
  animation: LottieProps['source']
  text: string
  /** The label of the reference number. */
  referenceLabel: string
  referenceNumber?: string | null
  /** What the customer has sent. `start` is a label or an icon. Rows without a value are left out. */
  rows: readonly { start: ReactNode; value?: string }[]
  /** Called when the button is pressed, before the account home opens. It should clear the request from the store. */
  onLeave?: () => void
}

/** Shows that the lender has received a request, with its reference number and its content. */
export function RequestConfirmation({
  animation,
  text,
  referenceLabel,
  referenceNumber,
  rows,
  onLeave,
}: RequestConfirmationProps) {
  const style = useStyle()
  const t = useTexts()
  return (
    <ThankYou
      mainText
      midText={text}
      yourReference={referenceLabel}
      referenceNumber={referenceNumber ?? undefined}
      Icon={<Lottie source={animation} loop={false} style={style.picture} />}
      buttonLabel={t('swa:back_to_home')}
      onPressButton={() => {
        onLeave?.()
        navigateToZolvaHome(navigationRef)
      }}
    >
      <SeparatorRounded />
      <View style={style.card}>
        {rows
          .filter(({ value }) => value)
          .map(({ start, value }, index) => (
            <View key={index}>
              {index > 0 && <Separator vert={12} />}
              <View style={style.row}>
                {typeof start === 'string' ? <Text size={12}>{start}</Text> : start}
                <Text variant="bold" size={12} align="right" style={style.value}>
                  {value}
                </Text>
              </View>
            </View>
          ))}
      </View>
    </ThankYou>
  )
}

const useStyle = makeStyle(({ isTablet, formWidth, responsiveSize }) => ({
  picture: { width: responsiveSize(180), height: responsiveSize(180) },
  card: {
    paddingBottom: 24,
    ...(isTablet ? { width: formWidth, alignSelf: 'center' } : { paddingHorizontal: 25 }),
  },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 16, minHeight: 32 },
  value: { flexShrink: 1 },
}))

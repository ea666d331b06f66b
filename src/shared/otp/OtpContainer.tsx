import type { ReactElement } from 'react'
import { View } from 'react-native'
import OtpAnimation from '@/assets/animations/OtpAnimation.json'
import { FormSection } from '@/forms/kit/FormSection'
import { useTexts } from '@/i18n/translator'
import { useKeyboard } from '@/platform/keyboard'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { ScrollContainer } from '@/ui/frame/ScrollContainer'
import { Lottie } from '@/ui/Lottie'
import { Text } from '@/ui/Text'
import { OtpCountDown } from './OtpCountDown'
import { OtpField } from './OtpField'
import type { OtpEntry } from './useOtpEntry'

type OtpContainerProps = {
  entry: OtpEntry
  /**
   * The letters that the text message shows before the one-time password. By these the customer finds the right
   * message.
   */
  prefix: string
  /** The phone number that received the one-time password, as the customer may see it. */
  mobile: string
  footer: ReactElement
  testID?: string
}

const NARROW = 320
/** On lower screens the keyboard leaves no space for the animation. */
const SHORT = 700

/** Shows the fields, texts and buttons to enter a one-time password. */
export function OtpContainer({ entry, prefix, mobile, footer, testID }: OtpContainerProps) {
  const t = useTexts()
  const style = useStyle()
  const { windowWidth, height } = useDimensions()
  const keyboard = useKeyboard()
  return (
    <ScrollContainer testID={testID} paddingForTablet keyboardShouldPersistTaps="handled" footer={footer}>
      <FormSection style={style.section}>
        {!(keyboard.visible && height < SHORT) && <Lottie source={OtpAnimation} style={style.animation} />}
        <Text size={16} align="center">
          {t('enter_otp_msg', { mobile })}
        </Text>
        <View style={style.code}>
          <Text
            size={windowWidth <= NARROW ? 20 : 24}
            color={entry.isWrong ? COLORS.primary : COLORS.gray_700}
            numberOfLines={1}
            style={style.prefix}
          >
            {[...prefix, '-', ''].join(' ')}
          </Text>
          <OtpField
            ref={entry.field}
            value={entry.code}
            onChangeText={entry.change}
            verifyStatus={!entry.isWrong}
            errorText={t(entry.status)}
          />
        </View>
        <OtpCountDown
          ref={entry.countDown}
          statusText={t(entry.status)}
          onExpired={entry.showExpiryAlert}
          onResend={entry.requestNewCode}
        />
      </FormSection>
    </ScrollContainer>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  section: { alignItems: 'center', paddingTop: 20 },
  animation: { width: responsiveSize(120), height: responsiveSize(120), marginBottom: 30 },
  code: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', marginTop: 30, marginHorizontal: -12 },
  prefix: { flexShrink: 0, letterSpacing: 1.2 },
}))

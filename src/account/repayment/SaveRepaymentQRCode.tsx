import type { Ref } from 'react'
import { Image, View } from 'react-native'
import { LogoLoggedOut } from '@/assets/pictures/LogoLoggedOut'
import { RoundedTop } from '@/assets/pictures/RoundedTop'
import { formatDateWithLanguageDetail } from '@/core/helpers/formats'
import { useLanguage, useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { RIPPLE_TOP, RippleWrapper } from '@/ui/frame/RippleWrapper'
import { Text } from '@/ui/Text'
import { CircleKBarCode } from './CircleKBarCode'
import { PaymentPreview } from './PaymentPreview'
import type { RepaymentCode } from './repaymentCode'
import { useRepaymentLimits } from './useRepaymentLimits'

type SaveRepaymentQRCodeProps = {
  ref: Ref<View>
  code: RepaymentCode
  onDrawn: () => void
  /** Called if the QR code can't be shown. */
  onFailed: () => void
}

/**
 * Renders a repayment code off screen, with payment details and instructions, so that it can be saved as an image.
 * `onDrawn` is called when the image can be taken.
 */
export function SaveRepaymentQRCode({ ref, code, onDrawn, onFailed }: SaveRepaymentQRCodeProps) {
  const style = useStyle()
  const t = useTexts('repayment')
  const language = useLanguage()
  const { method, account, amount, image, expiryDate } = code
  const { formattedMinLimit: minAmountLimit, formattedMaxLimit: maxAmountLimit } = useRepaymentLimits(method)
  const describe = (part: 0 | 1 | 2) =>
    t(`repayment_qr_info.${method}_save_image_description${part}`, { minAmountLimit, maxAmountLimit })
  return (
    // `collapsable`: React Native removes a view that only lays out others. Then there would be nothing to capture.
    <View ref={ref} collapsable={false} aria-hidden style={style.picture} onLayout={image ? undefined : onDrawn}>
      <RippleWrapper style={RIPPLE_TOP} />
      <View style={style.logo}>
        <LogoLoggedOut width={style.logo.width} />
      </View>
      <RoundedTop {...style.top} />
      <View style={style.body}>
        <PaymentPreview method={method} account={account} amount={amount} />
        <Text size={12} align="center" color={COLORS.gray_800}>
          {describe(0)}
        </Text>
        {image && (
          // Android fades images in, but this one is captured at once.
          <Image source={image} fadeDuration={0} style={style.code} onLoad={onDrawn} onError={onFailed} />
        )}
        {method === 'CIRCLE_K' && (
          <CircleKBarCode
            loanAccountNo={account.loanAccountNo}
            loanNo={Number(account.loanNo ?? 0)}
            loanAmount={amount}
          />
        )}
        {method === 'FPS' && (
          <Text variant="bold" align="center">
            {`${t('repayment_qr_info.code_expiry_time')} ${formatDateWithLanguageDetail(expiryDate, language)}`}
          </Text>
        )}
        {([1, 2] as const).map(part => (
          <Text key={part} size={12} align="center" color={COLORS.gray_800}>
            {describe(part)}
          </Text>
        ))}
      </View>
    </View>
  )
}

const FAR_AWAY = -1000

const useStyle = makeStyle(({ formWidth, responsiveSize }) => ({
  picture: {
    position: 'absolute',
    top: FAR_AWAY,
    left: FAR_AWAY,
    width: Math.floor(formWidth),
    overflow: 'hidden',
    alignItems: 'center',
    backgroundColor: COLORS.primary,
  },
  logo: { width: responsiveSize(56), marginVertical: responsiveSize(24) },
  top: { width: Math.floor(formWidth), height: responsiveSize(30) },
  body: {
    width: '100%',
    gap: 12,
    alignItems: 'center',
    paddingHorizontal: 20,
    paddingBottom: 24,
    backgroundColor: COLORS.white,
  },
  code: { width: responsiveSize(200), height: responsiveSize(200) },
}))

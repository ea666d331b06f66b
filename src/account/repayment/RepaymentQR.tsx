import { memo, useEffect, useRef, useState, type RefObject } from 'react'
import { Animated, View } from 'react-native'
import { Form } from '@/forms/Form'
import { Separator } from '@/forms/kit/Separator'
import { useTexts } from '@/i18n/translator'
import { useNativeDriver } from '@/platform/nativeDriver'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { Text } from '@/ui/Text'
import { useLatestCallback } from '@/ui/useLatestCallback'
import { CarouselButtons } from './CarouselButtons'
import { CircleKBarCode } from './CircleKBarCode'
import { METHOD_APPEARANCE } from './methodAppearance'
import { formatLoanNumber, PaymentPreview } from './PaymentPreview'
import { QRCodeWithSaveButton } from './QRCodeWithSaveButton'
import { RepaymentAmountSection } from './RepaymentAmountSection'
import { getAcceptedMethods, isAmountInCode } from './repaymentCode'
import { RepaymentGuide } from './RepaymentGuide'
import type { RepaymentAccountInfo, RepaymentMethod } from './repaymentSlice'
import { saveRepaymentImage } from './saveImage'
import { useRepaymentCode, type RepaymentFormState } from './useRepaymentCode'

type RepaymentQRProps = {
  /** Shows only the code and what it is for, because the loan's details need the lower part of the screen. */
  closeToBottom: boolean
  repaymentMethodValue?: RepaymentMethod
  rpyAccountInfo?: RepaymentAccountInfo
}

/** Shows the fields for the repayment method and the amount, and the code to pay with. */
export const RepaymentQR = memo(function RepaymentQR({
  closeToBottom,
  repaymentMethodValue: method,
  rpyAccountInfo: account,
}: RepaymentQRProps) {
  const style = useStyle()
  const panel = useRepaymentCode(account, method)
  const methods = useRef<View>(null)
  const endEditing = useLatestCallback(() => panel.isEditing && panel.onEndEditing())
  // A field that is scrolled away gets no blur event, so editing ends here.
  useEffect(() => {
    if (closeToBottom) endEditing()
  }, [closeToBottom, endEditing])
  return (
    <Form form={panel.form}>
      <Animated.View style={[style.panel, { transform: [{ translateY: useSettling(closeToBottom) }] }]}>
        {closeToBottom ? (
          method && <PaymentPreview method={method} account={account} amount={panel.amount} />
        ) : (
          <>
            <MethodChoice ref={methods} panel={panel} account={account} method={method} />
            {isAmountInCode(method) && (
              <RepaymentAmountSection panel={panel} account={account} takesCents={method === 'FPS'} />
            )}
            <Separator vert={8} />
            <LoanAccountNoSection account={account} />
          </>
        )}
        <Code panel={panel} account={account} method={method} isSmall={closeToBottom} />
      </Animated.View>
      <RepaymentGuide activeAccount={account?.loanAccountNo} repaymentMethodRef={methods} />
    </Form>
  )
})

type MethodChoiceProps = {
  ref: RefObject<View | null>
  panel: RepaymentFormState
  account?: RepaymentAccountInfo
  method?: RepaymentMethod
}

function MethodChoice({ ref, panel, account, method }: MethodChoiceProps) {
  const t = useTexts('repayment')
  const offered = getAcceptedMethods(account)
  const isLocked = (account?.methods?.length ?? 2) < 2 && !panel.canAskAgain
  return (
    <View style={{ pointerEvents: isLocked ? 'none' : 'auto' }}>
      <CarouselButtons
        ref={ref}
        // With another key the buttons mount again, if the account or its methods change.
        key={`${account?.loanAccountNo} ${offered.join()}`}
        label={t('repayment_qr_info.repayment_method')}
        items={offered.map(value => {
          const { label, borderColor, Icon } = METHOD_APPEARANCE[value]
          return { value, label: t(label), borderColor, icon: scale => <Icon width={28 * scale} /> }
        })}
        initialIndex={offered.findIndex(one => one === method)}
        onPressed={({ value }) => panel.onMethod(value)}
      />
    </View>
  )
}

function LoanAccountNoSection({ account }: { account?: RepaymentAccountInfo }) {
  const style = useStyle()
  const t = useTexts('repayment')
  return (
    <View style={style.account}>
      <Text size={12} color={COLORS.gray_700}>
        {t(
          account?.revolvingLoanFlag
            ? 'repayment_qr_info.revolving_acct_info_title'
            : 'repayment_qr_info.instalment_acct_info_title',
        )}
      </Text>
      {account && (
        <Text variant="bold" size={16}>
          {formatLoanNumber(account)}
        </Text>
      )}
    </View>
  )
}

type CodeProps = {
  panel: RepaymentFormState
  account?: RepaymentAccountInfo
  method?: RepaymentMethod
  isSmall: boolean
}

function Code({ panel: { code }, account, method, isSmall }: CodeProps) {
  const style = useStyle()
  const save = () => code && void saveRepaymentImage(code)
  const look = { onPress: save, buttonStyle: style.save, dimLayerStyle: isSmall && style.smallVeil }
  if (method !== 'CIRCLE_K') {
    return (
      <QRCodeWithSaveButton
        {...look}
        qrCode={code?.image}
        imageStyle={isSmall ? style.smallCode : style.code}
        isLow={isSmall}
      />
    )
  }
  return (
    <CircleKBarCode
      {...look}
      loanAccountNo={account?.loanAccountNo ?? ''}
      loanNo={Number(account?.loanNo ?? 0)}
      // Without a code, the covered barcode is for the amount 0, so that nothing can be paid with it.
      loanAmount={code?.amount ?? 0}
      showDimQRLayer={!code}
      hideBarCodeNo={isSmall}
      barCodeMaxWidthRatio={isSmall ? 0.6 : undefined}
    />
  )
}

/** Returns an animated offset, which moves the content by a few points after the layout has changed. */
function useSettling(isSmall: boolean) {
  const [shift] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const motion = Animated.timing(shift, { toValue: isSmall ? 10 : 5, duration: 1500, useNativeDriver })
    motion.start()
    return () => motion.stop()
  }, [shift, isSmall])
  return shift
}

const useStyle = makeStyle(({ formWidth, responsiveSize }) => {
  const square = (size: number) => ({ width: responsiveSize(size), height: responsiveSize(size) })
  return {
    panel: { alignSelf: 'center', width: formWidth, paddingHorizontal: 20, paddingBottom: 12 },
    account: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      justifyContent: 'center',
      gap: 8,
      marginBottom: 8,
    },
    code: square(200),
    smallCode: square(110),
    save: { minHeight: responsiveSize(40), marginTop: 8, paddingVertical: 6 },
    smallVeil: { opacity: 0.9 },
  }
})

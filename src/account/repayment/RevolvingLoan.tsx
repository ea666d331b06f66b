import { useEffect } from 'react'
import { Image, View } from 'react-native'
import { useOnScreenReturn } from '@/account/home/useOnScreenVisit'
import { activeAccountSelector, getZolvaGenQRCode, qrCodeAccountSelector, zolvaGenQRCode } from '@/account/zolvaSlice'
import { getImageSource } from '@/core/helpers/uploadDocuments'
import { store, useAppSelector } from '@/core/store'
import { SeparatorRounded } from '@/forms/kit/Separator'
import { useTexts } from '@/i18n/translator'
import { FigureRow } from '@/shared/rows/FigureRow'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { ScrollContainer } from '@/ui/frame/ScrollContainer'
import { Text } from '@/ui/Text'

const askForCode = () => void store.dispatch(getZolvaGenQRCode(''))

/** Shows the QR code to repay the active account at 7-Eleven. Push messages open this screen directly. */
export function RevolvingLoan() {
  const t = useTexts('revolvingLoan')
  const style = useStyle()
  const number = useAppSelector(activeAccountSelector)?.account
  const isOwn = useAppSelector(qrCodeAccountSelector) === number
  const code = getImageSource(useAppSelector(zolvaGenQRCode))
  useEffect(askForCode, [])
  // Another screen may have loaded the code of another loan meanwhile.
  useOnScreenReturn(() => {
    if (!isOwn || !code) askForCode()
  })

  const details = [
    [t('where_to_repay'), t('7_eleven_hk')],
    [t('max_transaction_amount'), 'HK$5,000'],
    [t('cut_off_time_each_day'), '5:00 P.M.'],
    [t('transactions_after'), t('process_next')],
  ] as const
  return (
    <ScrollContainer paddingForTablet>
      <View style={style.code}>
        {isOwn && code && (
          <Image source={code} resizeMode="cover" role="img" aria-label={t('scan_above_code')} style={style.picture} />
        )}
      </View>
      <Text align="center" color={COLORS.gray_600}>
        {t('zolva_account_no')}
      </Text>
      <Text variant="bold" size={14} align="center">
        {number}
      </Text>
      <Text size={12} align="center" color={COLORS.gray_600} style={style.hint}>
        {t('scan_above_code')}
      </Text>
      <SeparatorRounded />
      <View style={style.details}>
        {details.map(([label, value]) => (
          <FigureRow key={label} label={label} value={value} />
        ))}
        {(['zolva_disclaimer1', 'zolva_disclaimer2'] as const).map(key => (
          <Text key={key} size={12} color={COLORS.gray_700}>
            {`*${t(key)}`}
          </Text>
        ))}
      </View>
    </ScrollContainer>
  )
}

const useStyle = makeStyle(({ isTablet, responsiveSize }) => ({
  code: { width: responsiveSize(210), height: responsiveSize(210), alignSelf: 'center', marginVertical: 8 },
  picture: { width: '100%', height: '100%' },
  hint: { marginTop: 12 },
  details: { gap: 8, paddingBottom: 24, paddingHorizontal: isTablet ? 0 : 20 },
}))

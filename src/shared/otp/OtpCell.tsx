import { View } from 'react-native'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { LoopingView } from '@/ui/LoopingView'
import { Text } from '@/ui/Text'

type OtpCellProps = {
  symbol?: string
  isFocused: boolean
  /** False once the lender has refused the one-time password. */
  verifyStatus?: boolean
}

/** Shows one digit of a one-time password. */
export function OtpCell({ symbol, isFocused, verifyStatus }: OtpCellProps) {
  const style = useStyle()
  const isWrong = verifyStatus === false
  return (
    <View testID="otpCell_view" style={[style.cell, isFocused && style.focused, isWrong && style.wrong]}>
      {isFocused && !symbol ? (
        <LoopingView property="opacity" from={1} to={0} duration={500} returns style={style.cursor} />
      ) : (
        <Text
          testID="otpCell_text"
          variant="bold"
          size={23}
          align="center"
          color={isWrong ? COLORS.primary : COLORS.gray_900}
        >
          {symbol}
        </Text>
      )}
    </View>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  cell: {
    width: responsiveSize(25),
    height: responsiveSize(35),
    marginLeft: 5,
    marginRight: 5,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 1,
    borderBottomColor: COLORS.gray_400,
  },
  focused: { borderBottomColor: COLORS.gray_900 },
  wrong: { borderBottomColor: COLORS.primary },
  cursor: { width: 2, height: 24, borderRadius: 1, backgroundColor: COLORS.gray_900 },
}))

import { View } from 'react-native'
import NoRecordAnimation from '@/assets/animations/NoRecordAnimation.json'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { Lottie } from '@/ui/Lottie'
import { Text } from '@/ui/Text'

/** Shows an animation and `message` in place of an empty list. */
export function EmptyListMessage({ message }: { message: string }) {
  const style = useStyle()
  return (
    <View style={style.middle}>
      <Lottie source={NoRecordAnimation} autoPlay loop style={style.picture} />
      <Text variant="bold" align="center" color={COLORS.gray_800}>
        {message}
      </Text>
    </View>
  )
}

const useStyle = makeStyle(({ height, responsiveSize }) => ({
  middle: { minHeight: height / 2, alignItems: 'center', justifyContent: 'center', gap: 16, paddingHorizontal: 20 },
  picture: { width: responsiveSize(120), height: responsiveSize(120) },
}))

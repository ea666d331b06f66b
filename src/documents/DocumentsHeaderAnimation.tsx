import { makeStyle } from '@/ui/dimensions'
import { Lottie, type LottieProps } from '@/ui/Lottie'

/** Shows the animation at the top of a screen about documents. */
export function DocumentsHeaderAnimation({ source, loop }: Pick<LottieProps, 'source' | 'loop'>) {
  const style = useStyle()
  return <Lottie source={source} loop={loop} style={style.picture} />
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  picture: { width: responsiveSize(130), height: responsiveSize(130), alignSelf: 'center', marginBottom: 20 },
}))

import LoanLookupAnimation from '@/assets/animations/LoanLookupAnimation.json'
import { makeStyle } from '@/ui/dimensions'
import { Lottie } from '@/ui/Lottie'

/** Shows the animation above the forms that look up a loan. */
export function LoanSearchAnimation() {
  const style = useStyle()
  return <Lottie source={LoanLookupAnimation} style={style.animation} />
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  animation: { width: responsiveSize(130), height: responsiveSize(130), alignSelf: 'center', marginBottom: 20 },
}))

import { useDimensions } from '@/ui/dimensions'
import { Lottie, type LottieProps } from '@/ui/Lottie'

/** Shows the animation of a screen that ends the bank account step. */
export function BankStepAnimation({ source }: Pick<LottieProps, 'source'>) {
  const { responsiveSize } = useDimensions()
  return <Lottie source={source} loop={false} style={{ width: responsiveSize(180), height: responsiveSize(180) }} />
}

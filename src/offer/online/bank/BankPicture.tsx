import { useDimensions } from '@/ui/dimensions'
import { Lottie, type LottieProps } from '@/ui/Lottie'

/** The animation of the pages that end the bank account's step. */
export function BankPicture({ source }: Pick<LottieProps, 'source'>) {
  const { responsiveSize } = useDimensions()
  return <Lottie source={source} loop={false} style={{ width: responsiveSize(180), height: responsiveSize(180) }} />
}

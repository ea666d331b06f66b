import { useDimensions } from '@/ui/dimensions'
import { Lottie, type LottieProps } from '@/ui/Lottie'

/** What became of the bank account, on the page that ends the step. */
export function BankPicture({ source }: Pick<LottieProps, 'source'>) {
  const { responsiveSize } = useDimensions()
  return <Lottie source={source} loop={false} style={{ width: responsiveSize(180), height: responsiveSize(180) }} />
}

import type { ComponentProps } from 'react'
import { useIcons } from '../dimensions'
import { Lottie } from '../Lottie'

/** Shows an animation as a popup's icon: `icon: <PopUpAnimation source={QuitAnimation} />`. */
export function PopUpAnimation({ source }: Pick<ComponentProps<typeof Lottie>, 'source'>) {
  const { LOTTIE_ICON_SIZE } = useIcons()
  return <Lottie source={source} autoPlay loop style={LOTTIE_ICON_SIZE} />
}

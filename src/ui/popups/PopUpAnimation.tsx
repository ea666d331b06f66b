import type { ComponentProps } from 'react'
import { useIcons } from '../dimensions'
import { Lottie } from '../Lottie'

/** An animation as the icon of a popup: `icon: <PopUpAnimation source={QuitAnimation} />`. */
export function PopUpAnimation({ source }: Pick<ComponentProps<typeof Lottie>, 'source'>) {
  const { LOTTIE_ICON_SIZE } = useIcons()
  return <Lottie source={source} autoPlay loop style={LOTTIE_ICON_SIZE} />
}

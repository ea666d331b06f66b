import type { SvgProps } from 'react-native-svg'
import { unstable_createElement as createElement } from 'react-native-web'

// These are the browser's own SVG elements. They are faster than components, and a picture has dozens of them.
export const ClipPath = 'clipPath'
export const Defs = 'defs'
export const LinearGradient = 'linearGradient'
export const Path = 'path'
export const Stop = 'stop'
export const Svg = (props: SvgProps) => createElement('svg', props)

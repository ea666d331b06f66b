import { memo } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { ClipPath, Defs, Path, Svg } from './shapes'

type Length = number | `${number}%`
/** Without a size the picture has its original one. With only a width or a height it keeps its shape. */
export type PictureProps = { width?: Length; height?: Length; style?: StyleProp<ViewStyle>; testID?: string }
/** An icon is dark with a red accent. `color` replaces both colours. */
export type IconProps = PictureProps & { color?: string }

type Mark = {
  d: string
  fill?: string
  stroke?: string
  strokeWidth?: number
  strokeDasharray?: string
  opacity?: number
  /** An SVG path. Only the part of the shape that lies inside it is visible. */
  window?: string
}
/** `cover` fills the given size and may cut off the edges. `stretch` fills it without keeping the shape. */
type Fit = 'cover' | 'stretch'
const FITS = { cover: 'xMidYMid slice', stretch: 'none' }

/** Rounds up to whole points. Phones leave out fractions, so a picture as wide as the screen would leave a gap. */
const whole = (length: Length) => (typeof length === 'number' ? Math.ceil(length - 0.01) : length)

function sizeOf({ width, height }: PictureProps, [ownWidth, ownHeight]: readonly [number, number]) {
  if (width === undefined && height === undefined) return { width: ownWidth, height: ownHeight }
  return {
    width: whole(width ?? (typeof height === 'number' ? (height * ownWidth) / ownHeight : ownWidth)),
    height: whole(height ?? (typeof width === 'number' ? (width * ownHeight) / ownWidth : ownHeight)),
  }
}

function draw(name: string, box: readonly [number, number], marks: Mark[], fit?: Fit) {
  const windows = [...new Set(marks.flatMap(({ window }) => window ?? []))]
  const idOf = (window: string) => `${name}-${windows.indexOf(window)}`

  function Drawing({ color, style, testID, ...size }: IconProps) {
    return (
      <Svg
        {...sizeOf(size, box)}
        viewBox={`0 0 ${box[0]} ${box[1]}`}
        preserveAspectRatio={fit && FITS[fit]}
        fill="none"
        strokeLinecap="round"
        strokeLinejoin="round"
        aria-hidden
        style={style}
        testID={testID}
      >
        {windows.length > 0 && (
          <Defs>
            {windows.map(window => (
              <ClipPath key={window} id={idOf(window)}>
                <Path d={window} />
              </ClipPath>
            ))}
          </Defs>
        )}
        {marks.map(({ window, ...mark }, i) => (
          <Path
            key={i}
            {...mark}
            {...(color && (mark.stroke ? { stroke: color } : { fill: color }))}
            {...(window && { clipPath: `url(#${idOf(window)})` })}
          />
        ))}
      </Svg>
    )
  }
  Drawing.displayName = name
  return memo(Drawing)
}

/** Creates the component of a picture from its name, its original size, its shapes, and how it fits another size. */
export const picture: (...drawing: Parameters<typeof draw>) => React.ComponentType<PictureProps> = draw
/** Creates the component of a square icon. `size` is its original size. */
export const icon = (name: string, size: number, marks: Mark[]): React.ComponentType<IconProps> =>
  draw(name, [size, size], marks)

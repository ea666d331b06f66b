import { memo } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { ClipPath, Defs, Path, Svg } from './shapes'

type Length = number | `${number}%`
/** Without a size a drawing has its own; with one side given it keeps its shape. */
export type PictureProps = { width?: Length; height?: Length; style?: StyleProp<ViewStyle>; testID?: string }
/** An icon is dark with a red accent. With a colour, all of it takes that colour. */
export type IconProps = PictureProps & { color?: string }

type Mark = {
  d: string
  fill?: string
  stroke?: string
  strokeWidth?: number
  strokeDasharray?: string
  opacity?: number
  /** Only what lies inside this path shows. */
  window?: string
}
/** `cover` fills its box and may lose its edges; `stretch` takes any shape that it is given. */
type Fit = 'cover' | 'stretch'
const FITS = { cover: 'xMidYMid slice', stretch: 'none' }

/** Phones leave out what is less than a point, and beside a picture as wide as the screen a strip would stay bare. */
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

export const picture: (...drawing: Parameters<typeof draw>) => React.ComponentType<PictureProps> = draw
export const icon = (name: string, size: number, marks: Mark[]): React.ComponentType<IconProps> =>
  draw(name, [size, size], marks)

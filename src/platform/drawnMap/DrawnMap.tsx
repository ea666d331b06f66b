import {
  createContext,
  memo,
  useContext,
  useEffect,
  useId,
  useImperativeHandle,
  useMemo,
  useRef,
  useState,
} from 'react'
import {
  PanResponder,
  Pressable,
  StyleSheet,
  Text,
  View,
  type GestureResponderEvent,
  type ViewStyle,
} from 'react-native'
import { ClipPath, Defs, Path, Svg } from '@/assets/shapes'
import { ignoreClickAfterDrag } from '../mouseAndKeyboard'
import type { MapHandle, MapPinProps, MapViewProps, Region } from '../MapView'
import { clipWithoutScrolling } from '../clipWithoutScrolling'
import { addListeners } from '../htmlDocument'
import { HILLS, LAND, NAMES, ROADS, toMapPoint, TOWN_PATHS, type Place, type Point } from './hongKong'

/** The visible part of the map: its centre, and the scale in points per unit of the drawing. */
type Camera = Point & { scale: number }
type Size = { width: number; height: number }

const SCALES = { smallest: 0.8, largest: 120 }
const ZOOM_STEP = 1.6

/** Returns the camera that shows the whole region, whatever the shape of the view. */
function lookAt(region: Region, { width, height }: Size): Camera {
  const half = { latitude: region.latitudeDelta / 2, longitude: region.longitudeDelta / 2 }
  const northWest = toMapPoint({
    latitude: region.latitude + half.latitude,
    longitude: region.longitude - half.longitude,
  })
  const southEast = toMapPoint({
    latitude: region.latitude - half.latitude,
    longitude: region.longitude + half.longitude,
  })
  const scale = Math.min(width / (southEast.x - northWest.x), height / (southEast.y - northWest.y))
  return { ...toMapPoint(region), scale }
}

const zoomed = (camera: Camera, factor: number): Camera => ({
  ...camera,
  scale: Math.min(Math.max(camera.scale * factor, SCALES.smallest), SCALES.largest),
})

type Projection = {
  /** Returns the position of a place in the view, in points. */
  positionOf: (place: Place) => { left: number; top: number }
  /** Moves this place to the centre. */
  moveTo: (place: Place) => void
  size: Size
}

const ProjectionContext = createContext<Projection | undefined>(undefined)

/** Shows a drawn map of Hong Kong, which needs no network. The user can move it by finger, mouse and keyboard. */
export function DrawnMap({ ref, initialRegion, onReady, style, label, children }: MapViewProps) {
  const [size, setSize] = useState<Size>()
  const [camera, setCamera] = useState<Camera>()
  const view = useRef<View>(null)
  const current = useRef(camera)
  const glide = useRef(0)
  const show = (next: Camera) => {
    current.current = next
    setCamera(next)
  }
  const stop = () => cancelAnimationFrame(glide.current)
  const move = (change: (camera: Camera) => Camera) => {
    stop()
    if (current.current) show(change(current.current))
  }
  const zoom = (factor: number) => move(camera => zoomed(camera, factor))
  const push = (x: number, y: number) =>
    move(camera => ({ ...camera, x: camera.x + x / camera.scale, y: camera.y + y / camera.scale }))

  useImperativeHandle(ref, (): MapHandle => ({
    animateTo(region, durationInMs) {
      const from = current.current
      if (!from || !size) return
      const to = lookAt(region, size)
      const start = performance.now()
      const step = () => {
        const way = durationInMs > 0 ? Math.min((performance.now() - start) / durationInMs, 1) : 1
        const eased = 1 - (1 - way) ** 3
        const between = (a: number, b: number) => a + (b - a) * eased
        show({ x: between(from.x, to.x), y: between(from.y, to.y), scale: between(from.scale, to.scale) })
        if (way < 1) glide.current = requestAnimationFrame(step)
      }
      stop()
      step()
    },
  }))
  useEffect(() => stop, [])

  const isReady = !!size
  useEffect(() => {
    if (isReady) onReady?.()
    // `onReady` is called once, even if the prop changes.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [isReady])

  const touchHandlers = useTouchHandlers(move)
  useEffect(
    () =>
      addListeners(view.current as unknown as EventTarget, ['wheel'], event => {
        event.preventDefault()
        zoom(1.0015 ** -(event as WheelEvent).deltaY)
      }),
    // eslint-disable-next-line react-hooks/exhaustive-deps
    [],
  )
  const keys: Record<string, () => void> = {
    ArrowLeft: () => push(-60, 0),
    ArrowRight: () => push(60, 0),
    ArrowUp: () => push(0, -60),
    ArrowDown: () => push(0, 60),
    '+': () => zoom(ZOOM_STEP),
    '-': () => zoom(1 / ZOOM_STEP),
  }
  const keyboard = {
    onKeyDown(event: { nativeEvent: { key: string }; preventDefault(): void }) {
      const act = keys[event.nativeEvent.key]
      if (act) event.preventDefault()
      act?.()
    },
  }

  return (
    <View
      ref={view}
      role="region"
      aria-label={label}
      tabIndex={0}
      style={[styles.sea, style]}
      onLayout={({ nativeEvent: { layout } }) => {
        // A hidden map has no size.
        if (!layout.width || !layout.height) return
        setSize(layout)
        if (!current.current) show(lookAt(initialRegion, layout))
      }}
      {...keyboard}
      {...touchHandlers}
    >
      {size && camera && (
        <>
          <Ground {...size} {...camera} />
          <Names {...size} {...camera} />
          <ProjectionContext
            value={{
              positionOf(place) {
                const { x, y } = toMapPoint(place)
                return {
                  left: (x - camera.x) * camera.scale + size.width / 2,
                  top: (y - camera.y) * camera.scale + size.height / 2,
                }
              },
              moveTo: place => move(({ scale }) => ({ ...toMapPoint(place), scale })),
              size,
            }}
          >
            {children}
          </ProjectionContext>
          <View style={styles.buttons}>
            <ZoomButton sign="+" label="Zoom in 放大" onPress={() => zoom(ZOOM_STEP)} />
            <ZoomButton sign="−" label="Zoom out 縮小" onPress={() => zoom(1 / ZOOM_STEP)} />
          </View>
        </>
      )}
    </View>
  )
}

/** Returns handlers for touches: one finger moves the map, two fingers also change its scale. */
function useTouchHandlers(move: (change: (camera: Camera) => Camera) => void) {
  const latest = useRef(move)
  latest.current = move
  return useMemo(() => {
    let last: Fingers | undefined
    return PanResponder.create({
      onMoveShouldSetPanResponderCapture: (event, { dx, dy }) => {
        const grip = fingersOf(event)
        last = { ...grip, x: grip.x - dx, y: grip.y - dy }
        return grip.fingers > 1 || Math.hypot(dx, dy) > 4
      },
      onPanResponderTerminationRequest: () => false,
      onPanResponderMove: event => {
        const grip = fingersOf(event)
        const before = last
        last = grip
        // The map must not jump when a finger is added or lifted.
        if (!before || before.fingers !== grip.fingers) return
        latest.current(camera => {
          const next = grip.spread && before.spread ? zoomed(camera, grip.spread / before.spread) : camera
          return { ...next, x: next.x - (grip.x - before.x) / next.scale, y: next.y - (grip.y - before.y) / next.scale }
        })
      },
      onPanResponderRelease: ignoreClickAfterDrag,
    }).panHandlers
  }, [])
}

/** The centre between the fingers, and their distance. */
type Fingers = Point & { fingers: number; spread: number }

function fingersOf({ nativeEvent }: GestureResponderEvent): Fingers {
  const [first = nativeEvent, second = first] = nativeEvent.touches
  return {
    fingers: nativeEvent.touches.length,
    x: (first.pageX + second.pageX) / 2,
    y: (first.pageY + second.pageY) / 2,
    spread: Math.hypot(first.pageX - second.pageX, first.pageY - second.pageY),
  }
}

function Ground({ width, height, x, y, scale }: Size & Camera) {
  const [across, down] = [width / scale, height / scale]
  return (
    <Svg width={width} height={height} viewBox={`${x - across / 2} ${y - down / 2} ${across} ${down}`} aria-hidden>
      <Land />
    </Svg>
  )
}

const Land = memo(function Land() {
  const land = `land-${useId()}`
  const onLand = { clipPath: `url(#${land})` }
  const line = { fill: 'none', strokeLinecap: 'round', strokeLinejoin: 'round' } as const
  return (
    <>
      <Defs>
        <ClipPath id={land}>
          <Path d={LAND} />
        </ClipPath>
      </Defs>
      <Path d={LAND} fill="#FAFAFA" stroke="#FAFAFA" strokeWidth={1.5} strokeLinejoin="round" />
      <Path d={HILLS} fill="#33C733" opacity={0.1} {...onLand} />
      {TOWN_PATHS.map(({ ground, streets }) => [
        <Path key={ground} d={ground} fill="#EAEAEA" {...onLand} />,
        <Path key={streets} d={streets} {...line} stroke="#FFFFFF" strokeWidth={0.3} {...onLand} />,
      ])}
      <Path d={ROADS} {...line} stroke="#FFD7D7" strokeWidth={0.5} />
    </>
  )
})

const Names = ({ width, height, x, y, scale }: Size & Camera) =>
  NAMES.map(({ names, from, ...place }) => {
    const at = toMapPoint(place)
    const [left, top] = [(at.x - x) * scale + width / 2, (at.y - y) * scale + height / 2]
    const shows = scale >= from && left > -80 && left < width + 80 && top > -20 && top < height + 20
    return (
      shows && (
        <Text key={names} allowFontScaling={false} style={[styles.name, { left: left - 80, top: top - 8 }]}>
          {names}
        </Text>
      )
    )
  })

function ZoomButton({ sign, label, onPress }: { sign: string; label: string; onPress: () => void }) {
  return (
    <Pressable role="button" aria-label={label} style={styles.button} onPress={onPress}>
      <Text allowFontScaling={false} style={styles.sign}>
        {sign}
      </Text>
    </Pressable>
  )
}

/** Shows a pin on a drawn map. The middle of its lower edge marks the place. */
export function DrawnPin({ place, size, label, onPress, children }: MapPinProps) {
  const { positionOf, moveTo, size: sea } = useContext(ProjectionContext)!
  const { left, top } = positionOf(place)
  const isOutside = left < -size / 2 || left > sea.width + size / 2 || top < 0 || top > sea.height + size
  return (
    <Pressable
      role="button"
      aria-label={label}
      // The keyboard can reach pins outside the visible part, too.
      onFocus={() => isOutside && moveTo(place)}
      style={[styles.pin, { width: size, height: size, left: left - size / 2, top: top - size }]}
      onPress={onPress}
    >
      {children}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  sea: { ...clipWithoutScrolling, backgroundColor: '#D0F3FF', touchAction: 'none', userSelect: 'none' } as ViewStyle,
  name: {
    position: 'absolute',
    width: 160,
    textAlign: 'center',
    fontFamily: 'Lato-Bold',
    fontSize: 11,
    color: '#606060',
  },
  pin: { position: 'absolute', alignItems: 'center', justifyContent: 'center' },
  buttons: { position: 'absolute', right: 12, top: 12, gap: 8 },
  button: {
    width: 44,
    height: 44,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FFFFFF',
  },
  sign: { fontFamily: 'Lato-Bold', fontSize: 22, lineHeight: 26, color: '#3C3C3C' },
})

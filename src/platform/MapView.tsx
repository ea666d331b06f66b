import { useImperativeHandle, useRef, type ReactNode, type Ref } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import PhoneMap, { Marker } from 'react-native-maps'
import { device } from './device'
import { DrawnMap, DrawnPin } from './drawnMap/DrawnMap'
import type { Place } from './drawnMap/hongKong'
import { settings } from './settings'

export type { Place } from './drawnMap/hongKong'
export type Region = Place & { latitudeDelta: number; longitudeDelta: number }
export type MapHandle = {
  /** Moves the map to this region with an animation. */
  animateTo(region: Region, durationInMs: number): void
}

export type MapViewProps = {
  ref?: Ref<MapHandle>
  initialRegion: Region
  /** Called once, when the map can be moved and can show pins. */
  onReady?: () => void
  style?: StyleProp<ViewStyle>
  /** Screen readers read it. */
  label: string
  /** `MapPin` elements. */
  children?: ReactNode
}
export type MapPinProps = {
  place: Place
  /** Width and height of the pin in points. The middle of its lower edge marks the place. */
  size: number
  /** Screen readers read it. */
  label: string
  onPress: () => void
  /** True while the look of the pin changes. Otherwise the map may show an old picture of it. */
  isChanging?: boolean
  children: ReactNode
}

// Without a key Google Maps crashes the app.
const isDrawn = device.platform === 'android' && !settings.googleMapsKey

function OwnMap({ ref, initialRegion, onReady, style, label, children }: MapViewProps) {
  const map = useRef<PhoneMap>(null)
  useImperativeHandle(ref, (): MapHandle => ({
    animateTo: (region, durationInMs) => map.current?.animateToRegion(region, durationInMs),
  }))
  return (
    <PhoneMap
      ref={map}
      initialRegion={initialRegion}
      showsIndoors={false}
      onMapReady={onReady}
      style={style}
      accessibilityLabel={label}
    >
      {children}
    </PhoneMap>
  )
}

const OwnPin = ({ place, size, label, onPress, isChanging = false, children }: MapPinProps) => (
  <Marker
    coordinate={place}
    // Only Apple Maps reads this. It puts the middle of a pin on the place, Google Maps the lower edge.
    centerOffset={{ x: 0, y: -size / 2 }}
    tracksViewChanges={isChanging}
    accessibilityLabel={label}
    style={{ width: size, height: size, alignItems: 'center', justifyContent: 'center' }}
    onPress={onPress}
  >
    {children}
  </Marker>
)

/**
 * Shows a map: Apple Maps on iOS, Google Maps on Android. An Android build without a key for Google Maps shows a drawn
 * map of Hong Kong.
 */
export const MapView = isDrawn ? DrawnMap : OwnMap
/** Shows a pin that can be pressed. Use it inside `MapView`. */
export const MapPin = isDrawn ? DrawnPin : OwnPin

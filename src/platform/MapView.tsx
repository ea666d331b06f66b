import { useImperativeHandle, useRef, type ReactNode, type Ref } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import PhoneMap, { Marker } from 'react-native-maps'
import { device } from './device'
import { DrawnMap, DrawnPin } from './drawnMap/DrawnMap'
import type { Place } from './drawnMap/hongKong'
import { settings } from './settings'

export type { Place } from './drawnMap/hongKong'
export type Region = Place & { latitudeDelta: number; longitudeDelta: number }
export type MapHandle = { glideTo(region: Region, durationInMs: number): void }

export type MapViewProps = {
  ref?: Ref<MapHandle>
  initialRegion: Region
  /** The map can be moved, and takes pins. */
  onReady?: () => void
  style?: StyleProp<ViewStyle>
  label: string
  /** Pins. */
  children?: ReactNode
}
export type MapPinProps = {
  place: Place
  /** Of the square that holds the drawing. */
  size: number
  label: string
  onPress: () => void
  /** The map keeps a picture of the pin, and takes a new one only while this is on. */
  isChanging?: boolean
  children: ReactNode
}

// Google's map ends the app when it finds no key.
const isDrawn = device.platform === 'android' && !settings.googleMapsKey

function OwnMap({ ref, initialRegion, onReady, style, label, children }: MapViewProps) {
  const map = useRef<PhoneMap>(null)
  useImperativeHandle(ref, () => ({
    glideTo: (region, durationInMs) => map.current?.animateToRegion(region, durationInMs),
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
    // Apple's map puts the middle of a pin onto its place, Google's the foot.
    centerOffset={{ x: 0, y: -size / 2 }}
    tracksViewChanges={isChanging}
    accessibilityLabel={label}
    style={{ width: size, height: size, alignItems: 'center', justifyContent: 'center' }}
    onPress={onPress}
  >
    {children}
  </Marker>
)

export const MapView = isDrawn ? DrawnMap : OwnMap
export const MapPin = isDrawn ? DrawnPin : OwnPin

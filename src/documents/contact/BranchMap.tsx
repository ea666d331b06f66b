import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PinIcon } from '@/assets/icons/PinIcon'
import type { Branch } from '@/core/reference/optionSlice'
import { useTexts } from '@/i18n/translator'
import { MapPin, MapView, type MapHandle } from '@/platform/MapView'
import { COLORS } from '@/ui/colors'
import { useDimensions } from '@/ui/dimensions'
import { useLatestCallback } from '@/ui/useLatestCallback'
import { BranchSwiper } from './BranchSwiper'
import { getBranchKey } from './BranchList'

const SPANS = { latitudeDelta: 0.01, longitudeDelta: 0.01 }
const CENTRE = { latitude: 22.28, longitude: 114.17, ...SPANS }
const GLIDE_MS = 200
/**
 * How far a selected pin is above the middle of the map, in degrees. On small phones the card would hide a pin in the
 * middle.
 */
const ABOVE_CARD = 0.002

type Placed = Branch & Required<Pick<Branch, 'coordinate'>>
const isPlaced = (branch: Branch): branch is Placed => !!branch.coordinate

/**
 * Shows the branches on a map, with a row of cards in front of it. Selecting a pin scrolls to its card, and scrolling
 * to a card selects its pin.
 */
export function BranchMap({ list }: { list: readonly Branch[] }) {
  const t = useTexts('contactUs')
  const map = useRef<MapHandle>(null)
  const [isReady, setReady] = useState(false)
  const [selected, setSelected] = useState<Branch | undefined>(list[0])

  const show = (branch?: Branch) => {
    setSelected(branch)
    if (!branch?.coordinate) return
    const { lat: latitude, lng: longitude } = branch.coordinate
    map.current?.animateTo({ latitude: latitude - ABOVE_CARD, longitude, ...SPANS }, GLIDE_MS)
  }
  const showFirst = useLatestCallback(() => show(list[0]))
  useEffect(() => {
    if (isReady) showFirst()
  }, [isReady, list, showFirst])

  const select = (branch?: Branch) => {
    if (branch?.coordinate && branch.branchCode !== selected?.branchCode) show(branch)
  }
  return (
    <View style={styles.map}>
      <MapView
        ref={map}
        label={t('branch_address')}
        initialRegion={CENTRE}
        onReady={() => setReady(true)}
        style={StyleSheet.absoluteFill}
      >
        {isReady &&
          list
            .filter(isPlaced)
            .map((branch, index) => (
              <BranchMarker
                key={getBranchKey(branch, index)}
                marker={branch}
                isSelected={branch.branchCode === selected?.branchCode}
                onSelectMarker={select}
              />
            ))}
      </MapView>
      <BranchSwiper list={list} selectedBranch={selected} onSelectMarker={select} />
    </View>
  )
}

/** How long a pin may take to redraw after a change, in milliseconds. */
const REDRAW_MS = 100

type BranchMarkerProps = { marker: Placed; isSelected: boolean; onSelectMarker: (branch: Branch) => void }

function BranchMarker({ marker, isSelected, onSelectMarker }: BranchMarkerProps) {
  const { responsiveSize } = useDimensions()
  const [drawn, setDrawn] = useState<boolean>()
  useEffect(() => {
    const redrawing = setTimeout(() => setDrawn(isSelected), REDRAW_MS)
    return () => clearTimeout(redrawing)
  }, [isSelected])
  return (
    <MapPin
      label={marker.name}
      place={{ latitude: marker.coordinate.lat, longitude: marker.coordinate.lng }}
      size={responsiveSize(40)}
      isChanging={drawn !== isSelected}
      onPress={() => onSelectMarker(marker)}
    >
      <PinIcon
        width={responsiveSize(isSelected ? 40 : 36)}
        height={responsiveSize(isSelected ? 40 : 36)}
        color={isSelected ? COLORS.primary : COLORS.primary_300}
      />
    </MapPin>
  )
}

const styles = StyleSheet.create({ map: { flex: 1, overflow: 'hidden' } })

/*
 * Draws a dashed card that holds a label and the address in capitals, with a map animation
 * overlapping its top edge. The component keeps no state: the caller passes the address in, and
 * the card appears or disappears with it.
 */
import { View } from 'react-native'
import MapAnimation from '@/assets/animations/MapAnimation.json'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { Lottie } from '@/ui/Lottie'
import { Text } from '@/ui/Text'

/**
 * Shows the address as it has been entered so far, so that the applicant can check it. Shows nothing while it is empty.
 */
export function AddressPreview({ address, label }: { address?: string; label: string }) {
  // Must stay above the early return: the address can go from empty to filled between renders, and
  // React needs the same hooks to run each time.
  const style = useStyle()
  if (!address) return null
  return (
    <View style={style.card}>
      <Lottie source={MapAnimation} style={style.map} />
      <Text variant="bold" size={12} align="center" style={style.label}>
        {label}
      </Text>
      <Text align="center">{address.toUpperCase()}</Text>
    </View>
  )
}

/**
 * The numbers for the overlap belong together. Before scaling, the map is 64 high and starts 36
 * above the card, so 28 lie inside it. The top padding of 32 then leaves 4 between map and label,
 * and the top margin of 40 leaves 4 above the map. Change one and the others must follow.
 */
const useStyle = makeStyle(({ responsiveSize }) => ({
  card: {
    marginTop: responsiveSize(40),
    padding: responsiveSize(16),
    paddingTop: responsiveSize(32),
    alignItems: 'center',
    borderWidth: 1.5,
    borderStyle: 'dashed',
    borderColor: COLORS.secondary,
    borderRadius: 12,
    backgroundColor: COLORS.secondary_50,
  },
  map: {
    position: 'absolute',
    top: -responsiveSize(36),
    alignSelf: 'center',
    width: responsiveSize(64),
    height: responsiveSize(64),
  },
  label: { marginBottom: 6 },
}))

import { LinearGradient } from 'expo-linear-gradient'
import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { Wheel, getWheelHeight, type WheelProps } from './Wheel'
import { WHEEL_ROW_HEIGHT } from './wheelController'

type PickerProps = {
  columns: Omit<WheelProps, 'setIsScrolling'>[]
  /** Called with true while any wheel turns, and with false once all have stopped. */
  setIsScrolling?: (isScrolling: boolean) => void
}

const CLEAR = `${COLORS.white}00`

/** Shows wheels side by side. The rows in the middle are the chosen ones. */
export function Picker({ columns, setIsScrolling }: PickerProps) {
  const style = useStyle()
  const turning = useRef(new Set<string>())
  return (
    <View style={styles.picker}>
      <View style={style.band} />
      {columns.map(column => (
        <Wheel
          key={column.label}
          {...column}
          setIsScrolling={isScrolling => {
            if (isScrolling) turning.current.add(column.label)
            else turning.current.delete(column.label)
            setIsScrolling?.(turning.current.size > 0)
          }}
        />
      ))}
      <LinearGradient colors={[COLORS.white, CLEAR, COLORS.white]} style={styles.light} />
    </View>
  )
}

const useStyle = makeStyle(window => ({
  band: {
    position: 'absolute',
    top: (getWheelHeight(window) - WHEEL_ROW_HEIGHT) / 2,
    left: 0,
    right: 0,
    height: WHEEL_ROW_HEIGHT,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: COLORS.gray_400,
  },
}))

const styles = StyleSheet.create({
  picker: { flexDirection: 'row', marginVertical: 16 },
  light: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
})

import type { ReactNode } from 'react'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { DebouncedTouchableOpacity } from '@/ui/press/DebouncedTouchableOpacity'

type RoundButtonProps = { label: string; onPress: () => void; children: ReactNode }

/** Shows a round white button with an icon as its child. `label` is for screen readers. */
export function RoundButton({ label, onPress, children }: RoundButtonProps) {
  const style = useStyle()
  return (
    <DebouncedTouchableOpacity role="button" aria-label={label} debounceTime={300} style={style.disc} onPress={onPress}>
      {children}
    </DebouncedTouchableOpacity>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  disc: {
    width: responsiveSize(50),
    height: responsiveSize(50),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: responsiveSize(25),
    backgroundColor: COLORS.white,
    boxShadow: `0 2px 6px ${COLORS.black}33`,
  },
}))

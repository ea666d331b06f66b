import type { ReactNode, Ref } from 'react'
import { View } from 'react-native'
import { makeStyle } from '@/ui/dimensions'
import { DebouncedPressable } from '@/ui/press/DebouncedPressable'
import { Text } from '@/ui/Text'

type HomeMenuButtonProps = {
  title: string
  icon: ReactNode
  disabled?: boolean
  onPress: () => void
  /** The ref of the icon, for the tutorial to point at. */
  iconRef?: Ref<View>
  /** Shown below the title. */
  children?: ReactNode
}

/** Shows a button in the menu of the account home: an icon with a title. */
export function HomeMenuButton({ title, icon, disabled, onPress, iconRef, children }: HomeMenuButtonProps) {
  const style = useStyle()
  return (
    <DebouncedPressable
      aria-label={title.replace('\n', ' ')}
      disabled={disabled}
      style={({ pressed }) => [style.entry, (pressed || disabled) && style.faint]}
      onPress={onPress}
    >
      <View ref={iconRef} collapsable={false}>
        {icon}
      </View>
      <Text variant="bold" lineHeight={1.3} align="center">
        {title}
      </Text>
      {children}
    </DebouncedPressable>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  entry: { alignItems: 'center', gap: 6, paddingHorizontal: responsiveSize(20), paddingVertical: 4 },
  faint: { opacity: 0.5 },
}))

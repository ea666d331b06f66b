import { useState, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { CollapseIcon } from '@/assets/icons/CollapseIcon'
import { ExpandIcon } from '@/assets/icons/ExpandIcon'
import { useOpenForErrors } from '@/forms/Form'
import type { AnyFieldName } from '@/forms/formValues'
import { COLORS } from '@/ui/colors'
import { useIcons } from '@/ui/dimensions'
import { DebouncedTouchableOpacity } from '@/ui/press/DebouncedTouchableOpacity'
import { Text } from '@/ui/Text'

type FoldOutProps = {
  title: string
  startsOpen?: boolean
  /** The fields inside. A form that is refused for one of them opens the part. */
  names: readonly AnyFieldName[]
  children: ReactNode
}

/** A part of a form that most people don't need. */
export function FoldOut({ title, startsOpen = false, names, children }: FoldOutProps) {
  const [isOpen, setOpen] = useState(startsOpen)
  const { ICON_SIZE_M } = useIcons()
  const Icon = isOpen ? CollapseIcon : ExpandIcon
  useOpenForErrors(names, () => setOpen(true))
  return (
    <View style={styles.part}>
      <DebouncedTouchableOpacity
        aria-expanded={isOpen}
        debounceTime={200}
        style={styles.head}
        onPress={() => setOpen(!isOpen)}
      >
        <Text variant="semi-bold" color={COLORS.gray_800} style={styles.title}>
          {title}
        </Text>
        <Icon {...ICON_SIZE_M} />
      </DebouncedTouchableOpacity>
      {isOpen && children}
    </View>
  )
}

const styles = StyleSheet.create({
  part: { alignSelf: 'stretch' },
  head: { flexDirection: 'row', alignItems: 'center', minHeight: 44, marginBottom: 8 },
  title: { flex: 1 },
})

import { useSyncExternalStore, type ReactNode } from 'react'
import { View } from 'react-native'
import { ChevronUpIcon } from '@/assets/icons/ChevronUpIcon'
import { useExpandOnErrors, useFormContext } from '@/forms/Form'
import type { AnyFieldName } from '@/forms/formValues'
import { FormSection } from '@/forms/kit/FormSection'
import { COLORS } from '@/ui/colors'
import { makeStyle, useIcons } from '@/ui/dimensions'
import { DebouncedTouchableOpacity } from '@/ui/press/DebouncedTouchableOpacity'
import { Text } from '@/ui/Text'

type CollapsibleFormSectionProps = {
  icon: ReactNode
  title: string
  isOpen: boolean
  setOpen: (isOpen: boolean) => void
  /** The fields in this section. An error in one of them opens the section. */
  fieldNames?: readonly AnyFieldName[]
  /** Returns the text to show while the section is closed. */
  summarize?: () => string
  children: ReactNode
}

const NONE = [] as const

/** Shows a section of a form. The customer can close it, and then sees a summary. */
export function CollapsibleFormSection({
  icon,
  title,
  isOpen,
  setOpen,
  fieldNames = NONE,
  summarize,
  children,
}: CollapsibleFormSectionProps) {
  const style = useStyle()
  const { BUTTON_ICON_SIZE } = useIcons()
  useExpandOnErrors(fieldNames, () => setOpen(true))
  return (
    <FormSection>
      <DebouncedTouchableOpacity
        aria-expanded={isOpen}
        debounceTime={200}
        style={style.head}
        onPress={() => setOpen(!isOpen)}
      >
        {icon}
        <Text variant="bold" size={16} style={style.title}>
          {title}
        </Text>
        <View style={!isOpen && style.turned}>
          <ChevronUpIcon {...BUTTON_ICON_SIZE} />
        </View>
      </DebouncedTouchableOpacity>
      {isOpen ? children : summarize && <Summary summarize={summarize} />}
    </FormSection>
  )
}

function Summary({ summarize }: Required<Pick<CollapsibleFormSectionProps, 'summarize'>>) {
  const style = useStyle()
  const summary = useSyncExternalStore(useFormContext().subscribe, summarize)
  return summary ? (
    <Text size={12} color={COLORS.gray_700} style={style.summary}>
      {summary}
    </Text>
  ) : null
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  head: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: responsiveSize(48) },
  title: { flex: 1 },
  turned: { transform: [{ rotate: '180deg' }] },
  summary: { paddingLeft: responsiveSize(24) + 12, paddingBottom: 8 },
}))

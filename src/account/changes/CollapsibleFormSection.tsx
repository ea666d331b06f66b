import { useSyncExternalStore, type ReactNode } from 'react'
import { View } from 'react-native'
import { ChevronUpIcon } from '@/assets/icons/ChevronUpIcon'
import { useOpenForErrors, useOuterForm } from '@/forms/Form'
import type { AnyFieldName } from '@/forms/formValues'
import { FormSection } from '@/forms/kit/FormSection'
import { COLORS } from '@/ui/colors'
import { makeStyle, useIcons } from '@/ui/dimensions'
import { DebouncedTouchableOpacity } from '@/ui/press/DebouncedTouchableOpacity'
import { Text } from '@/ui/Text'

type FormFoldProps = {
  icon: ReactNode
  title: string
  isOpen: boolean
  setOpen: (isOpen: boolean) => void
  /** The fields inside. An error in one of them opens the section. */
  names?: readonly AnyFieldName[]
  /** Returns the text that is shown while the section is closed. */
  summarize?: () => string
  children: ReactNode
}

const NONE = [] as const

/** A section of a form that can be closed. It then shows a summary. */
export function CollapsibleFormSection({
  icon,
  title,
  isOpen,
  setOpen,
  names = NONE,
  summarize,
  children,
}: FormFoldProps) {
  const style = useStyle()
  const { BUTTON_ICON_SIZE } = useIcons()
  useOpenForErrors(names, () => setOpen(true))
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

function Summary({ summarize }: Required<Pick<FormFoldProps, 'summarize'>>) {
  const style = useStyle()
  const summary = useSyncExternalStore(useOuterForm().subscribe, summarize)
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

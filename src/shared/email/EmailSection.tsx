/*
 * Renders an email field bound to the surrounding form, with a row of tappable domain completions.
 * Each text change recomputes the row; tapping a domain writes the joined address into the form
 * and empties the row. The form holds the address under `emailAddress`, and only the suggestions
 * are local state.
 */
import { useState, type Ref } from 'react'
import { ScrollView, StyleSheet, type TextInput } from 'react-native'
import { COMMON_EMAIL_DOMAINS } from '@/core/tables/emailDomains'
import { useFormContext } from '@/forms/Form'
import { FormInput } from '@/forms/inputs/FormInput'
import { useTexts, type TextKey } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { DebouncedTouchableOpacity } from '@/ui/press/DebouncedTouchableOpacity'
import { Text } from '@/ui/Text'

/**
 * Must equal the key in the type given to `useFormContext`, because the input, `getValue` and
 * `setValue` all find the address by it.
 */
const NAME = 'emailAddress'

/**
 * Returns the common email domains that contain the text after the "@", such as "gmail.com" for "me@gm". Returns none
 * if there is no "@", or if the text after it is already a common domain.
 */
export function suggestEmailDomains(typed: string): readonly string[] {
  // Without an "@" the second element is undefined, but "mei@" gives an empty string, which every
  // domain contains, so the whole list is offered.
  const domain = typed.split('@')[1]
  if (domain === undefined || COMMON_EMAIL_DOMAINS.includes(domain)) return []
  // Matches anywhere in the domain, not just at its start: "mei@hoo" also finds "yahoo.com".
  return COMMON_EMAIL_DOMAINS.filter(known => known.includes(domain))
}

type EmailSectionProps = {
  disabled?: boolean
  label?: TextKey
  /** Called when a suggested domain was chosen. */
  selectEmailCallback?: () => void
  onSubmitEditing?: () => void
  ref?: Ref<TextInput>
}

/** Shows the email field of a form, with suggestions for the domain. */
export function EmailSection({
  disabled = false,
  label = 'mobileVerification:form_email_label',
  selectEmailCallback,
  onSubmitEditing,
  ref,
}: EmailSectionProps) {
  const t = useTexts()
  const { getValue, setValue } = useFormContext<{ emailAddress?: string }>()
  const [domains, setDomains] = useState<readonly string[]>([])

  return (
    <FormInput
      ref={ref}
      name={NAME}
      label={t(label)}
      aria-label="email"
      editable={!disabled}
      keyboardType="email-address"
      autoComplete="email"
      autoCapitalize="none"
      maxLength={50}
      submitBehavior="submit"
      onSubmitEditing={onSubmitEditing}
      onChangeText={typed => {
        setDomains(suggestEmailDomains(typed))
        if (/\s/.test(typed)) setValue(NAME, typed.replace(/\s/g, ''))
      }}
      onClear={() => setDomains([])}
    >
      <EmailSuggestion
        domains={domains}
        onPress={domain => {
          setValue(NAME, `${(getValue(NAME) ?? '').split('@')[0]}@${domain}`)
          setDomains([])
          selectEmailCallback?.()
        }}
      />
    </FormInput>
  )
}

type EmailSuggestionProps = { domains: readonly string[]; onPress: (domain: string) => void }

/**
 * An empty list yields false, which React renders as nothing. Persisting taps let a chip receive
 * the press while the keyboard is open.
 */
const EmailSuggestion = ({ domains, onPress }: EmailSuggestionProps) =>
  domains.length > 0 && (
    <ScrollView
      horizontal
      keyboardShouldPersistTaps="always"
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.row}
    >
      {domains.map(domain => (
        <DebouncedTouchableOpacity key={domain} style={styles.chip} onPress={() => onPress(domain)}>
          <Text>{domain}</Text>
        </DebouncedTouchableOpacity>
      ))}
    </ScrollView>
  )

const styles = StyleSheet.create({
  row: { gap: 8, paddingVertical: 4 },
  chip: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: 22,
    backgroundColor: COLORS.gray_300,
  },
})

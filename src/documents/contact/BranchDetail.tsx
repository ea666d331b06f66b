/*
 * Draws one branch as a card that can be folded open. The name toggles local state, which turns
 * the chevron and adds the phone, fax and opening hours, while the address and its copy button are
 * there in both states. Copying reports its result in a toast, and calling is handed to the link
 * helper. Each card keeps its own state, so several can be open at once.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ChevronDownIcon } from '@/assets/icons/ChevronDownIcon'
import { CopyIcon } from '@/assets/icons/CopyIcon'
import { PhoneIcon } from '@/assets/icons/PhoneIcon'
import { openPhoneCall } from '@/core/helpers/links'
import type { Branch } from '@/core/reference/optionSlice'
import { Separator } from '@/forms/kit/Separator'
import { i18n, useTexts } from '@/i18n/translator'
import { copyText } from '@/platform/clipboard'
import { COLORS } from '@/ui/colors'
import { useIcons } from '@/ui/dimensions'
import { toast } from '@/ui/feedback/toast'
import { DebouncedPressable } from '@/ui/press/DebouncedPressable'
import { DebouncedTouchableOpacity, HIT_SLOP } from '@/ui/press/DebouncedTouchableOpacity'
import { Text } from '@/ui/Text'

/**
 * Handles a failed copy itself, so the press handler can drop the promise. The await must stay
 * inside the try, or a rejection would escape the catch. It takes its texts from i18n because
 * hooks work only in components.
 */
async function copyAddress(address: string) {
  try {
    await copyText(address)
    // Clears earlier toasts first, so repeated presses leave one message instead of a pile.
    toast.hideAll()
    toast.show(i18n.t('common:address_copied'))
  } catch {
    // Earlier toasts stay here, since the hiding comes after the copy that failed.
    toast.show(i18n.t('common:copy_failed'), { type: 'error' })
  }
}

/** Shows a branch with its address and a call button. A press on its name shows the phone numbers and opening hours. */
export function BranchDetail({ detail }: { detail: Branch }) {
  const t = useTexts('contactUs')
  const tCommon = useTexts()
  const { BUTTON_ICON_SIZE, ICON_SIZE_S } = useIcons()
  // Starts closed, and is forgotten when the card unmounts.
  const [isOpen, setOpen] = useState(false)
  const { name, address, phone, fax, openingHours } = detail
  return (
    <View style={styles.card}>
      <DebouncedPressable
        aria-expanded={isOpen}
        hitSlop={{ top: 14, bottom: 8 }}
        style={styles.row}
        onPress={() => setOpen(!isOpen)}
      >
        <Text variant="bold" style={styles.words}>
          {name}
        </Text>
        <View style={isOpen && styles.turned}>
          <ChevronDownIcon {...BUTTON_ICON_SIZE} />
        </View>
      </DebouncedPressable>
      <View style={styles.row}>
        <Text size={12} color={COLORS.gray_700} style={styles.words}>
          {address}
        </Text>
        <DebouncedTouchableOpacity
          aria-label={`${tCommon('spoken.copy')} ${address}`}
          hitSlop={HIT_SLOP}
          debounceTime={200}
          onPress={() => void copyAddress(address)}
        >
          <CopyIcon {...ICON_SIZE_S} />
        </DebouncedTouchableOpacity>
      </View>
      {isOpen && (
        <>
          <Separator vert={4} />
          <Facts
            facts={[
              [t('phone'), phone],
              [t('fax'), fax],
            ]}
          />
          <Facts
            facts={[
              [t('weekday'), openingHours.weekday],
              [t('weekend'), openingHours.weekend],
            ]}
          />
        </>
      )}
      {!!phone && (
        <DebouncedTouchableOpacity
          aria-label={`${t('call')} ${name}`}
          hitSlop={4}
          style={styles.call}
          onPress={() => void openPhoneCall(phone)}
        >
          <PhoneIcon {...ICON_SIZE_S} />
          <Text variant="bold" size={12} color={COLORS.primary}>
            {t('call')}
          </Text>
        </DebouncedTouchableOpacity>
      )}
    </View>
  )
}

/** Shows values side by side, each below its label. Empty ones are left out. */
const Facts = ({ facts }: { facts: [label: string, value: string][] }) => (
  <View style={styles.row}>
    {facts
      .filter(([, value]) => value)
      .map(([label, value]) => (
        <View key={label} style={styles.words}>
          <Text size={10} color={COLORS.gray_700}>
            {label}
          </Text>
          <Text variant="bold" size={12}>
            {value}
          </Text>
        </View>
      ))}
  </View>
)

/**
 * The two digits after the shadow's colour are its opacity in hexadecimal: 26 is 38 of 255, or
 * about 15 percent. This needs COLORS.black to be a hex colour of six digits. In a row, `words`
 * takes the width that icons leave, and two of them share it equally. The automatic top margin
 * moves the call button to the bottom when the content is shorter than the card's minimum height
 * of 165.
 */
const styles = StyleSheet.create({
  card: {
    minHeight: 165,
    gap: 8,
    padding: 16,
    borderRadius: 12,
    backgroundColor: COLORS.white,
    boxShadow: `0 3px 8px ${COLORS.black}26`,
  },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  words: { flex: 1 },
  turned: { transform: [{ rotate: '180deg' }] },
  call: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 6,
    minHeight: 36,
    marginTop: 'auto',
    paddingHorizontal: 14,
    borderRadius: 18,
    backgroundColor: COLORS.primary_50,
  },
})

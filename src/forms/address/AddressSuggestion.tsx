import { ScrollView, View } from 'react-native'
import { ALLOWED_ADDRESS_CHARACTERS } from '@/core/tables/addressPatterns'
import { ROUTES } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { dismissKeyboard } from '@/platform/keyboard'
import { TextButton } from '@/ui/buttons/TextButton'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { RADIO_LIST_ROLE } from '@/ui/radioListRole'
import { Text } from '@/ui/Text'
import { BottomSheet } from '../pickers/BottomSheet'
import { DropdownPopUpHeader } from '../pickers/DropdownPopUpHeader'
import { RowsFailed, LoadingRows } from '../pickers/listPlaceholders'
import { SheetRow } from '../pickers/SheetRow'
import type { AddressFields } from './formatAddress'
import { useAddressSearch } from './useAddressSearch'

/**
 * The values for the form's fields from the chosen address, or the typed text if the user prefers to fill them in. That
 * text is empty if it has characters that an address can't have.
 */
export type AddressResult = [isManual: false, address: AddressFields] | [isManual: true, typed: string]

type AddressSuggestionProps = {
  onFinish: (...result: AddressResult) => void
  /** Called by the close button. Default: closes the `SheetModal` around it. */
  onClose?: () => void
  /** The route of the current screen. On `Residential`, the texts ask for an estate, and elsewhere for a building. */
  screen: string
}

/** Shows a sheet in which the user types a part of an address and chooses from the addresses that are found. */
export function AddressSuggestion({ onFinish, onClose, screen }: AddressSuggestionProps) {
  const t = useTexts()
  const style = useStyle()
  const { keyword, search, retry, suggestions, isAnswered, hasFailed } = useAddressSearch()
  const isHome = screen === ROUTES.Residential

  const fillInManually = () => onFinish(true, ALLOWED_ADDRESS_CHARACTERS.test(keyword) ? keyword : '')

  return (
    <BottomSheet height={345}>
      <DropdownPopUpHeader
        label={t('address.header')}
        placeholder={t(isHome ? 'address.placeholder' : 'address.placeholder_2')}
        keyword={keyword}
        onKeywordChange={search}
        onClose={onClose}
      />
      {suggestions.length ? (
        <ScrollView
          role={RADIO_LIST_ROLE}
          aria-label={t('address.header')}
          testID="address-suggestion-content-list"
          keyboardShouldPersistTaps="handled"
          onScrollBeginDrag={dismissKeyboard}
          style={style.column}
        >
          {suggestions.map(({ formattedAddress: { engFullAddress, chiFullAddress }, fieldValues }, index) => (
            <View key={index} style={style.row}>
              <SheetRow
                label={`${engFullAddress} (${chiFullAddress})`}
                testID="address-suggestion-content-item"
                onPress={() => onFinish(false, fieldValues)}
              />
            </View>
          ))}
        </ScrollView>
      ) : (
        <View style={[style.column, style.hints]}>
          <Text size={12} color={COLORS.gray_700} testID="no-search-placeholder">
            {t(isHome ? 'address.hint' : 'address.hint_2')}
          </Text>
          {!!keyword && (
            <>
              {hasFailed ? <RowsFailed onRetry={retry} /> : !isAnswered && <LoadingRows />}
              <TextButton
                label={t(isAnswered && !hasFailed ? 'address.no_match' : 'address.save')}
                labelSize={12}
                labelColor={COLORS.gray_900}
                underline
                testID="set-manually-address"
                onPress={fillInManually}
              />
            </>
          )}
        </View>
      )}
    </BottomSheet>
  )
}

const useStyle = makeStyle(({ isTablet, formWidth }) => ({
  column: { flex: 1, ...(isTablet && { width: formWidth, alignSelf: 'center' }) },
  row: { paddingVertical: 4, borderBottomWidth: 1, borderColor: COLORS.gray_300 },
  hints: { alignItems: 'center', gap: 8, paddingHorizontal: 20 },
}))

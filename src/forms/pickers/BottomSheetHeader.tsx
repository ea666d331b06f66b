import { useEffect, useRef } from 'react'
import { View, type TextInput, type TextInputProps } from 'react-native'
import { BackIcon } from '@/assets/icons/BackIcon'
import { PopUpCloseIcon } from '@/assets/icons/PopUpCloseIcon'
import { whenSettled } from '@/core/whenSettled'
import { useTexts } from '@/i18n/translator'
import { dismissKeyboard } from '@/platform/keyboard'
import { COLORS } from '@/ui/colors'
import { makeStyle, useIcons } from '@/ui/dimensions'
import { DebouncedTouchableOpacity, HIT_SLOP } from '@/ui/press/DebouncedTouchableOpacity'
import { Text } from '@/ui/Text'
import { SearchBar } from './SearchBar'
import { useCloseSheet } from './SheetModal'
import { useIsAccidentalTap } from './SheetPages'

type BottomSheetHeaderProps = {
  label?: string
  /** Called by the back button, which is shown only with `onPressBack`. */
  onPressBack?: () => void
  /** Called by the close button. Default: closes the `SheetModal` around the header. */
  onClose?: () => void
  /** Called when the user types in the search box, which is shown only with `onKeywordChange`. */
  onKeywordChange?: (keyword: string) => void
  keyword?: string
  placeholder?: string
  /** How the search box capitalizes what is typed. */
  autoCapitalize?: TextInputProps['autoCapitalize']
  /** Focuses the search box once the sheet is open. */
  focusSearchBar?: boolean
  testID?: string
}

/** Shows the header of a sheet: its title, the back and close buttons, and a search box for its list. */
export function BottomSheetHeader({
  label,
  onPressBack,
  onClose,
  onKeywordChange,
  keyword = '',
  placeholder,
  autoCapitalize,
  focusSearchBar = false,
  testID,
}: BottomSheetHeaderProps) {
  const style = useStyle()
  const t = useTexts()
  const { ICON_SIZE_M, BUTTON_ICON_SIZE } = useIcons()
  const closeSheet = useCloseSheet()
  const close = onClose ?? closeSheet
  const searchBar = useRef<TextInput>(null)
  const isSecondTap = useIsAccidentalTap()

  // If the user focuses the search box first, the delayed focus is cancelled. By then they may have chosen a row, and
  // be on the way to another field.
  const cancelFocus = useRef<() => void>(undefined)
  useEffect(() => {
    if (focusSearchBar) return (cancelFocus.current = whenSettled(() => searchBar.current?.focus()))
  }, [focusSearchBar])

  return (
    <View style={style.header} testID={testID}>
      <View style={style.line}>
        <Text role="heading" variant="bold" size={16} align="center" color={COLORS.gray_900}>
          {label}
        </Text>
        {onPressBack && (
          <DebouncedTouchableOpacity aria-label={t('back')} hitSlop={HIT_SLOP} style={style.back} onPress={onPressBack}>
            <BackIcon {...BUTTON_ICON_SIZE} />
          </DebouncedTouchableOpacity>
        )}
        {close && (
          <DebouncedTouchableOpacity
            aria-label={t('close')}
            hitSlop={HIT_SLOP}
            style={style.close}
            testID={testID ? `${testID}-close-button` : 'close-button'}
            onPress={close}
          >
            <PopUpCloseIcon {...ICON_SIZE_M} />
          </DebouncedTouchableOpacity>
        )}
      </View>
      {onKeywordChange && (
        <SearchBar
          ref={searchBar}
          placeholder={placeholder}
          autoCapitalize={autoCapitalize}
          keyword={keyword}
          onKeywordChange={onKeywordChange}
          onFocus={() => (isSecondTap() ? dismissKeyboard() : cancelFocus.current?.())}
        />
      )}
    </View>
  )
}

const useStyle = makeStyle(({ responsiveSize, isTablet, formWidth }) => ({
  header: {
    gap: 12,
    marginBottom: 12,
    paddingHorizontal: 20,
    ...(isTablet && { width: formWidth, alignSelf: 'center' }),
  },
  line: { minHeight: responsiveSize(24), justifyContent: 'center', paddingHorizontal: responsiveSize(32) },
  back: { position: 'absolute', left: 0 },
  close: { position: 'absolute', right: 0 },
}))

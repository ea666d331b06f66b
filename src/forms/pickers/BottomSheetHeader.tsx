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
import { useIsSecondTap } from './SheetPages'

type BottomSheetHeaderProps = {
  label?: string
  /** Shows a way back to the page before. */
  onPressBack?: () => void
  /** A dropdown's sheet closes by itself. */
  onClose?: () => void
  /** Shows a search box. */
  onKeywordChange?: (keyword: string) => void
  keyword?: string
  placeholder?: string
  /** How the search box's keyboard begins words. */
  autoCapitalize?: TextInputProps['autoCapitalize']
  /** Brings up the keyboard once the sheet stands. */
  focusSearchBar?: boolean
  testID?: string
}

/** The head of a sheet: its title, the ways out, and a box to search its list. */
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
  const isSecondTap = useIsSecondTap()

  // Whoever was quicker may have chosen by then, and be on the way to another field.
  const leaveAlone = useRef<() => void>(undefined)
  useEffect(() => {
    if (focusSearchBar) return (leaveAlone.current = whenSettled(() => searchBar.current?.focus()))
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
          onFocus={() => (isSecondTap() ? dismissKeyboard() : leaveAlone.current?.())}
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

import type { Ref } from 'react'
import type { TextInput, TextInputProps } from 'react-native'
import { ClearIcon } from '@/assets/icons/ClearIcon'
import { SearchIcon } from '@/assets/icons/SearchIcon'
import { useTexts } from '@/i18n/translator'
import { dismissKeyboard } from '@/platform/keyboard'
import { COLORS } from '@/ui/colors'
import { useIcons } from '@/ui/dimensions'
import { HitArea } from '@/ui/press/HitArea'
import { Pressable } from '@/ui/press/Pressable'
import { KEEP_INPUT_FOCUS, TextBox } from '../inputs/TextBox'

const LONGEST_KEYWORD = 40
const REACH = 12

type SearchBarProps = Pick<TextInputProps, 'autoCapitalize'> & {
  keyword: string
  onKeywordChange: (keyword: string) => void
  placeholder?: string
  onFocus?: () => void
  ref?: Ref<TextInput>
}

/** Shows a search box. The icon at its end clears the keyword. */
export function SearchBar({
  autoCapitalize = 'none',
  keyword,
  onKeywordChange,
  placeholder,
  onFocus,
  ref,
}: SearchBarProps) {
  const t = useTexts()
  const { ICON_SIZE_S } = useIcons()
  return (
    <TextBox
      ref={ref}
      autoCapitalize={autoCapitalize}
      testID="searchbar"
      role="searchbox"
      aria-label={placeholder}
      placeholder={placeholder}
      maxLength={LONGEST_KEYWORD}
      returnKeyType="search"
      onSubmitEditing={dismissKeyboard}
      value={keyword}
      onChangeText={onKeywordChange}
      onFocus={onFocus}
      inputStyle={{ marginHorizontal: 8 }}
      start={<SearchIcon {...ICON_SIZE_S} testID="searchbar-search-icon" />}
      end={
        !!keyword && (
          <Pressable
            role="button"
            aria-label={t('spoken.clear')}
            testID="searchbar-clear-icon"
            hitSlop={REACH}
            onPress={() => onKeywordChange('')}
            {...KEEP_INPUT_FOCUS}
          >
            <ClearIcon {...ICON_SIZE_S} color={COLORS.primary} />
            <HitArea slop={REACH} />
          </Pressable>
        )
      }
    />
  )
}

import { useEffect, useRef } from 'react'
import { Animated, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { CheckIcon } from '@/assets/icons/CheckIcon'
import { useRadioArrowKeys } from '@/forms/pickers/arrowKeys'
import { EN_LANG, TC_LANG, useLanguage, useTexts, type LanguageCode } from '@/i18n/translator'
import { useNativeDriver } from '@/platform/nativeDriver'
import { COLORS } from '@/ui/colors'
import { makeStyle, useIcons } from '@/ui/dimensions'
import { ModalWindow } from '@/ui/popups/ModalWindow'
import { PopUpHeader } from '@/ui/popups/PopUpHeader'
import { Text } from '@/ui/Text'
import { Pressable } from '@/ui/press/Pressable'

/** Each language has its own name here, for users who can't read the other one. */
const LANGUAGES = [
  { label: 'English', code: EN_LANG },
  { label: '中文', code: TC_LANG },
] as const

const DEPTH = 240
const RISE_IN_MS = 200

type LanguageSheetProps = { onChoose: (language: LanguageCode) => void; onClose: () => void }

/** Shows a sheet to choose the app's language. */
export function LanguageSheet({ onChoose, onClose }: LanguageSheetProps) {
  const style = useStyle()
  const t = useTexts('drawerMenu')
  const { BUTTON_ICON_SIZE } = useIcons()
  const { bottom } = useSafeAreaInsets()
  const current = useLanguage()
  const translateY = useRef(new Animated.Value(DEPTH)).current
  useEffect(() => {
    Animated.timing(translateY, { toValue: 0, duration: RISE_IN_MS, useNativeDriver }).start()
  }, [translateY])

  return (
    <ModalWindow label={t('switch_language')} onClose={onClose} style={style.backdrop}>
      <Animated.View style={[style.sheet, { paddingBottom: 20 + bottom, transform: [{ translateY }] }]}>
        <PopUpHeader headerText={t('switch_language')} uppercase={false} showIcon onPressClose={onClose} />
        <View ref={useRadioArrowKeys()} role="radiogroup" aria-label={t('switch_language')}>
          {LANGUAGES.map(({ label, code }) => (
            <Pressable
              key={code}
              role="radio"
              aria-checked={code === current}
              onPress={() => onChoose(code)}
              style={({ pressed }) => [style.choice, pressed && style.pressed]}
            >
              <Text color={code === current ? COLORS.primary : COLORS.gray_900}>{label}</Text>
              {code === current && <CheckIcon {...BUTTON_ICON_SIZE} color={COLORS.primary} />}
            </Pressable>
          ))}
        </View>
      </Animated.View>
    </ModalWindow>
  )
}

const useStyle = makeStyle(({ formWidth, isTablet }) => ({
  backdrop: { justifyContent: 'flex-end', backgroundColor: `${COLORS.black}80` },
  sheet: {
    paddingTop: 24,
    paddingHorizontal: 20,
    borderTopLeftRadius: 28,
    borderTopRightRadius: 28,
    backgroundColor: COLORS.white,
  },
  choice: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 50,
    borderRadius: 12,
    ...(isTablet && { width: formWidth, alignSelf: 'center' }),
  },
  pressed: { backgroundColor: COLORS.gray_200 },
}))

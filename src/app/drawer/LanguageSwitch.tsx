import { DrawerActions } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { updateNotificationLang } from '@/core/appSlice'
import { LanguageIcon } from '@/assets/icons/LanguageIcon'
import { termTextsStateSelector } from '@/core/content/terms'
import { switchLanguage } from '@/core/language/switchLanguage'
import { navigationRef } from '@/core/navigation'
import { store } from '@/core/store'
import { STORAGES } from '@/core/tables/storageKeys'
import { i18n, useTexts, type LanguageCode } from '@/i18n/translator'
import { storage } from '@/platform/storage'
import { makeStyle, useIcons } from '@/ui/dimensions'
import { DebouncedTouchableOpacity } from '@/ui/press/DebouncedTouchableOpacity'
import { LanguageSheet } from './LanguageSheet'

/** Shows a button that opens a sheet to choose the app's language. */
export function LanguageSwitch({ iconColor }: { iconColor?: string }) {
  const style = useStyle()
  const t = useTexts('drawerMenu')
  const { ICON_SIZE_S } = useIcons()
  const [isChoosing, setChoosing] = useState(false)
  // Closes the sheet if a link opens another screen.
  useEffect(() => (isChoosing ? navigationRef.addListener('state', () => setChoosing(false)) : undefined), [isChoosing])

  function choose(language: LanguageCode) {
    // If the lender's texts are missing, choosing the current language loads them again.
    if (language === i18n.language && termTextsStateSelector(store.getState()) === 'there') return
    setChoosing(false)
    switchTo(language)
    // If the switch is in the drawer, closes the drawer, so that the change is visible.
    navigationRef.dispatch(DrawerActions.closeDrawer())
  }
  return (
    <>
      <DebouncedTouchableOpacity
        aria-label={t('switch_language')}
        onPress={() => setChoosing(true)}
        style={style.button}
      >
        <LanguageIcon {...ICON_SIZE_S} color={iconColor} />
      </DebouncedTouchableOpacity>
      {isChoosing && <LanguageSheet onChoose={choose} onClose={() => setChoosing(false)} />}
    </>
  )
}

function switchTo(language: LanguageCode) {
  switchLanguage(language)
  // If the phone can't store the language, it still holds until the app ends.
  storage.set(STORAGES.STORAGE_LANGUAGE, language).catch(() => undefined)
  store.dispatch(updateNotificationLang())
}

const useStyle = makeStyle(() => ({
  button: { minWidth: 44, minHeight: 44, paddingHorizontal: 12, alignItems: 'center', justifyContent: 'center' },
}))

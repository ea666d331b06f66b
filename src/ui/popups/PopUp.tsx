import { useIsFocused } from '@react-navigation/native'
import { useEffect } from 'react'
import { ScrollView, View } from 'react-native'
import { dismissKeyboard, useKeyboard } from '@/platform/keyboard'
import { useDimensions } from '../dimensions'
import { PopUpContainer } from './PopUpContainer'
import { PopupContent } from './PopupContent'
import { PopUpHeader } from './PopUpHeader'
import { usePopUpParams } from './popUpRoute'
import { useStyle } from './style'

/** The general popup. It shows `message` or `content` with up to two buttons, or only `children`. */
export function PopUp() {
  const { header, showHeader, showCloseIcon, upperCaseHeader, icon, children, fullWidthContentForTablet } =
    usePopUpParams()
  const style = useStyle()
  const { isTablet } = useDimensions()
  useKeyboardAway(!children)
  return (
    <PopUpContainer role={children ? 'dialog' : 'alertdialog'}>
      <View style={[style.sheet, children && style.bareSheet]}>
        <PopUpHeader
          headerText={header}
          icon={icon}
          showHeader={showHeader}
          showIcon={showCloseIcon}
          iconPadding={!!children}
          uppercase={upperCaseHeader}
        />
        <View style={[style.body, isTablet && !fullWidthContentForTablet && style.tabletBody]}>
          {children ? (
            <ScrollView
              bounces={false}
              keyboardShouldPersistTaps="handled"
              style={style.content}
              contentContainerStyle={style.ownBody}
            >
              {children()}
            </ScrollView>
          ) : (
            <PopupContent />
          )}
        </View>
      </View>
    </PopUpContainer>
  )
}

/** Closes the keyboard while a popup without text fields is open. */
function useKeyboardAway(hasNoFields: boolean) {
  const isFocused = useIsFocused()
  const { visible } = useKeyboard()
  useEffect(() => {
    if (hasNoFields && isFocused && visible) dismissKeyboard()
  }, [hasNoFields, isFocused, visible])
}

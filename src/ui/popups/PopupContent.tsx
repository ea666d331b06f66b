import { ScrollView } from 'react-native'
import { ActiveButton, SecondaryButton } from './actions'
import { PopUpMessage } from './PopUpMessage'
import { usePopUpParams, useCloseIfAlertWaits } from './popUpRoute'
import { useStyle } from './style'

/** The body of `PopUp`: its message or content, and up to two buttons. */
export function PopupContent() {
  const {
    message,
    content,
    primaryBtnTitle,
    primaryBtnOnClick,
    primaryBtnCommits,
    secondaryBtnTitle,
    secondaryBtnOnClick,
    secondaryBtnCommits,
  } = usePopUpParams()
  const style = useStyle()
  const closeIfAlertWaits = useCloseIfAlertWaits()
  return (
    <>
      {content ? (
        <ScrollView style={[style.content, style.belowTitle]} keyboardShouldPersistTaps="handled">
          {content()}
        </ScrollView>
      ) : (
        <PopUpMessage>{message}</PopUpMessage>
      )}
      <ActiveButton
        label={primaryBtnTitle}
        onPress={primaryBtnOnClick && closeIfAlertWaits(primaryBtnOnClick)}
        commits={primaryBtnCommits}
      />
      <SecondaryButton
        label={secondaryBtnTitle}
        onPress={secondaryBtnOnClick && closeIfAlertWaits(secondaryBtnOnClick)}
        commits={secondaryBtnCommits}
      />
    </>
  )
}

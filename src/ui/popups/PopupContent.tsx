import { ScrollView } from 'react-native'
import { ActiveButton, SecondaryButton } from './actions'
import { PopUpMessage } from './PopUpMessage'
import { usePopUpParams, useCloseIfBlocked } from './popUpRoute'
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
  const closeIfBlocked = useCloseIfBlocked()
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
        onPress={primaryBtnOnClick && closeIfBlocked(primaryBtnOnClick)}
        commits={primaryBtnCommits}
      />
      <SecondaryButton
        label={secondaryBtnTitle}
        onPress={secondaryBtnOnClick && closeIfBlocked(secondaryBtnOnClick)}
        commits={secondaryBtnCommits}
      />
    </>
  )
}

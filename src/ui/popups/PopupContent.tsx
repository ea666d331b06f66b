import { ScrollView } from 'react-native'
import { ActiveButton, SecondaryButton } from './actions'
import { Message } from './Message'
import { usePopUpParams, useWayOn } from './popUpRoute'
import { useStyle } from './style'

/** The body of `PopUp`: what it says and up to two actions. */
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
  const leadOn = useWayOn()
  return (
    <>
      {content ? (
        <ScrollView style={[style.content, style.belowTitle]} keyboardShouldPersistTaps="handled">
          {content()}
        </ScrollView>
      ) : (
        <Message>{message}</Message>
      )}
      <ActiveButton
        label={primaryBtnTitle}
        onPress={primaryBtnOnClick && leadOn(primaryBtnOnClick)}
        commits={primaryBtnCommits}
      />
      <SecondaryButton
        label={secondaryBtnTitle}
        onPress={secondaryBtnOnClick && leadOn(secondaryBtnOnClick)}
        commits={secondaryBtnCommits}
      />
    </>
  )
}

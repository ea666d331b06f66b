import { useNavigation } from '@react-navigation/native'
import { useCallback, useEffect, useRef } from 'react'
import { View } from 'react-native'
import { zolvaLogout } from '@/account/zolvaSlice'
import { blockNavigation, addBeforeLinkListener } from '@/core/beforeLinks'
import { openPhoneCall } from '@/core/helpers/links'
import { navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { useTexts } from '@/i18n/translator'
import { settings } from '@/platform/settings'
import { Button } from '../buttons/Button'
import { useDimensions } from '../dimensions'
import { useLatestCallback } from '../useLatestCallback'
import { SecondaryButton } from './actions'
import { PopUpMessage, linkPhoneNumbers } from './PopUpMessage'
import { PopUpContainer } from './PopUpContainer'
import { PopUpHeader } from './PopUpHeader'
import { useClosePopUp, usePopUpParams, useCloseIfAlertWaits } from './popUpRoute'
import { useStyle } from './style'

/**
 * Shows an alert or an error. Phone numbers in the message can be called. The buttons ignore presses for a moment,
 * because an alert may appear under a finger that is still tapping.
 */
export function AlertPopUp() {
  const style = useStyle()
  const t = useTexts()
  const { isTablet } = useDimensions()
  const close = useClosePopUp()
  const {
    header = t('common:POP_UP.TABLET_WARNING_HEADER'),
    message,
    icon,
    showCloseIcon = true,
    primaryBtnTitle = t('common:POP_UP.OK'),
    primaryBtnOnClick,
    primaryBtnCommits,
    secondaryBtnTitle,
    secondaryBtnOnClick,
    secondaryBtnCommits,
    logout = false,
    answeredByLink = false,
  } = usePopUpParams()

  const hasHandler = logout || typeof primaryBtnOnClick === 'function'
  const answer = useAnswer(hasHandler && !showCloseIcon, logout)

  function onPrimary() {
    if (logout) logOutAndLogIn(close)
    else if (typeof primaryBtnOnClick === 'function') primaryBtnOnClick()
    else close()
  }
  const giveWay = useLatestCallback(answer(onPrimary))
  useEffect(() => {
    if (!answeredByLink) return
    const stop = addBeforeLinkListener(() => {
      // The alert stays mounted while it fades out, and must not react again.
      stop()
      giveWay()
      return true
    })
    return stop
  }, [answeredByLink, giveWay])
  const onSecondary = logout ? () => callHotlineAndLogOut(close) : secondaryBtnOnClick

  return (
    <PopUpContainer role="alertdialog">
      <View style={style.sheet}>
        <PopUpHeader headerText={header} icon={icon} showIcon={showCloseIcon} />
        <View style={[style.body, isTablet && style.tabletBody]}>
          <PopUpMessage>{linkPhoneNumbers(message)}</PopUpMessage>
          <Button
            closesMessage
            label={primaryBtnTitle}
            onPress={answer(onPrimary)}
            commits={primaryBtnCommits}
            labelSize={13}
          />
          <SecondaryButton
            closesMessage
            label={secondaryBtnTitle}
            onPress={onSecondary && answer(onSecondary)}
            commits={secondaryBtnCommits}
          />
        </View>
      </View>
    </PopUpContainer>
  )
}

/** True while the handler of an alert's button runs. */
let isAnswering = false

/**
 * If `mustBeAnswered`, keeps the alert open and blocks navigation until one of its buttons is pressed. Returns a
 * wrapper for the handlers of the buttons. `comesAgain`: the next request to the lender would open the same alert
 * again.
 */
function useAnswer(mustBeAnswered: boolean, comesAgain: boolean) {
  const navigation = useNavigation()
  const closeIfAlertWaits = useCloseIfAlertWaits()
  const release = useRef<() => void>(undefined)
  const letGo = useCallback(() => {
    release.current?.()
    release.current = undefined
  }, [])
  useEffect(() => {
    if (!mustBeAnswered) return
    release.current = blockNavigation()
    const stop = navigation.addListener('beforeRemove', event => {
      // A button of another alert above may reset the navigation, or go back to an earlier page. This alert may close
      // then, but in the second case only if it comes again.
      const { type } = event.data.action
      if (isAnswering && (type === 'RESET' || (comesAgain && type === 'POP_TO'))) letGo()
      else if (release.current) event.preventDefault()
    })
    return () => {
      stop()
      letGo()
    }
  }, [navigation, mustBeAnswered, comesAgain, letGo])
  return (act: () => void) =>
    closeIfAlertWaits(() => {
      letGo()
      isAnswering = true
      try {
        act()
      } finally {
        isAnswering = false
      }
    })
}

const endSession = () => void store.dispatch(zolvaLogout({ routeToLogin: false }))

/** Ends the session and opens the login, because the session has expired or the account is in use on another device. */
function logOutAndLogIn(close: () => void) {
  close()
  endSession()
  // If the terms of use haven't been accepted yet, they lie below this alert and must stay open.
  if (store.getState().app.readAppUsage) navigate('Zolva', { screen: 'ZolvaLogin' })
}

function callHotlineAndLogOut(close: () => void) {
  void openPhoneCall(settings.hotline)
  close()
  navigate('HomeScreen')
  endSession()
}

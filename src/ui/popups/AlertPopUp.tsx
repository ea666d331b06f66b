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
import { useLatest } from '../useLatest'
import { SecondaryButton } from './actions'
import { Message, withPhoneLinks } from './Message'
import { PopUpContainer } from './PopUpContainer'
import { PopUpHeader } from './PopUpHeader'
import { useClose, usePopUpParams, useWayOn } from './popUpRoute'
import { useStyle } from './style'

/** Alerts and failures, often under a finger that taps on. Telephone numbers in the message can be dialled. */
export function AlertPopUp() {
  const style = useStyle()
  const t = useTexts()
  const { isTablet } = useDimensions()
  const close = useClose()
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
  const giveWay = useLatest(answer(onPrimary))
  useEffect(() => {
    if (!answeredByLink) return
    const stop = addBeforeLinkListener(() => {
      // It is still drawn while it fades away.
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
          <Message>{withPhoneLinks(message)}</Message>
          <Button
            closesNews
            label={primaryBtnTitle}
            onPress={answer(onPrimary)}
            commits={primaryBtnCommits}
            labelSize={13}
          />
          <SecondaryButton
            closesNews
            label={secondaryBtnTitle}
            onPress={onSecondary && answer(onSecondary)}
            commits={secondaryBtnCommits}
          />
        </View>
      </View>
    </PopUpContainer>
  )
}

/** While a button does its work. */
let isAnswering = false

/**
 * An alert that has no close button and something to do waits for its buttons: whatever else would close it leaves it
 * undone. The answer wraps what the buttons do. With `isToldAgain` the next call says the same.
 */
function useAnswer(mustBeAnswered: boolean, isToldAgain: boolean) {
  const navigation = useNavigation()
  const leadOn = useWayOn()
  const release = useRef<() => void>(undefined)
  const letGo = useCallback(() => {
    release.current?.()
    release.current = undefined
  }, [])
  useEffect(() => {
    if (!mustBeAnswered) return
    release.current = blockNavigation()
    const stop = navigation.addListener('beforeRemove', event => {
      // The answer to an alert above may begin all anew, and then there is nothing left to ask. Or it goes back to a page.
      const { type } = event.data.action
      if (isAnswering && (type === 'RESET' || (isToldAgain && type === 'POP_TO'))) letGo()
      else if (release.current) event.preventDefault()
    })
    return () => {
      stop()
      letGo()
    }
  }, [navigation, mustBeAnswered, isToldAgain, letGo])
  return (act: () => void) =>
    leadOn(() => {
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

/** The account is in use on another device. */
function logOutAndLogIn(close: () => void) {
  close()
  endSession()
  // Nobody gets past the terms of use, which lie beneath.
  if (store.getState().app.readAppUsage) navigate('Zolva', { screen: 'ZolvaLogin' })
}

function callHotlineAndLogOut(close: () => void) {
  void openPhoneCall(settings.hotline)
  close()
  navigate('HomeScreen')
  endSession()
}

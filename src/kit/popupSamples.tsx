/*
 * Opens the app's popups and alerts, most of them from a single button. Small helpers turn a name
 * and a way of making params into a sample, so that nothing is built before the press. Some
 * samples call the shared dialogs for errors and timeouts instead, which choose their own content.
 * The routes at the end give those that lead to another screen a place to arrive, where the
 * route's name is shown.
 */
import { useNavigation, useRoute } from '@react-navigation/native'
import { useState } from 'react'
import { View } from 'react-native'
import QuitAnimation from '@/assets/animations/QuitAnimation.json'
import { changeAppUsage } from '@/core/appSlice'
import { goBack, navigate, type PopUpParams } from '@/core/navigation'
import { store } from '@/core/store'
import { handleSessionExpired, showErrorDialog, showTimeoutDialog } from '@/shared/flow/sessionDialogs'
import { i18n } from '@/i18n/translator'
import { Button } from '@/ui/buttons/Button'
import { COLORS } from '@/ui/colors'
import { PopUpAnimation } from '@/ui/popups/PopUpAnimation'
import { Text } from '@/ui/Text'
import type { KitRoutes, KitSample } from './samples'

const sample = (name: string, open: () => void): KitSample => ({
  name,
  render: () => <Button label="Open" onPress={open} />,
})
/**
 * Takes a function for the params, so texts are translated at each press in the language of that
 * moment, not when the module loads.
 */
const popUp = (name: string, params: () => PopUpParams) => sample(name, () => navigate('PopUp', params()))
const alert = (name: string, params: () => PopUpParams) => sample(name, () => navigate('AlertPopUp', params()))

const loginConflict = (): PopUpParams => ({
  header: i18n.t('zolva:login_conflict.title'),
  message: i18n.t('zolva:login_conflict.msg'),
  primaryBtnTitle: i18n.t('zolva:login_conflict.yes'),
  secondaryBtnTitle: i18n.t('zolva:login_conflict.no'),
  showCloseIcon: false,
  logout: true,
})

/** Several alerts at once, as after an outage. The handler of the first one must still run after the others. */
function Pile() {
  const [handled, setHandled] = useState(0)
  // Gets `navigate` from the screen's own navigation, next to the imported one, so that the pile
  // can be opened both ways. The type is narrowed to what the calls below need.
  const { navigate: navigateByScreen } = useNavigation<{ navigate: (name: string, params: PopUpParams) => void }>()
  const expired: PopUpParams = {
    header: 'Expired',
    message: 'The flow has expired.',
    showCloseIcon: false,
    // Goes back first and then counts. The count shows below the buttons, where "Handled: 1"
    // proves that this handler ran although other alerts were opened after it.
    primaryBtnOnClick: () => {
      goBack()
      setHandled(count => count + 1)
    },
  }
  // Returns new params on each call, so the two offline alerts don't share an object.
  const offline = () => ({ message: i18n.t('common:SYSTEM.NO_NETWORK_MSG'), showCloseIcon: false })
  return (
    <View>
      <Button
        label="Open"
        onPress={() => {
          // The order matters: the alert with the handler is opened first and the offline ones
          // after it, all within one press.
          navigate('AlertPopUp', expired)
          navigate('AlertPopUp', offline())
          navigate('AlertPopUp', offline())
        }}
      />
      <Button
        label="Open from a screen"
        margin="s"
        onPress={() => {
          navigateByScreen('AlertPopUp', expired)
          navigateByScreen('AlertPopUp', offline())
        }}
      />
      <Text size={11}>Handled: {handled}</Text>
    </View>
  )
}

const Card = () => (
  <View style={{ padding: 24, gap: 8, backgroundColor: COLORS.secondary_light }}>
    <Text variant="bold">A body that is all the caller's</Text>
    <Text>It reaches from edge to edge.</Text>
  </View>
)

export const samples: KitSample[] = [
  alert('Alert', () => ({ message: i18n.t('common:SERVER_ERROR') })),
  alert('Telephone numbers', () => ({ message: 'Call 1000000110000002, 100000039 or 1000 0004.' })),
  sample('Login conflict', () => {
    // A user with an account has already read the terms of use.
    store.dispatch(changeAppUsage(true))
    // Comes after the dispatch above, so the store already holds the new usage when the alert
    // opens.
    navigate('AlertPopUp', loginConflict())
  }),
  { name: 'Several alerts at once', render: () => <Pile /> },
  sample('Error that leads on', () => showErrorDialog({ serverError: true, route: 'HomeScreen' })),
  sample('Timeout of a flow', () => showTimeoutDialog({ onConfirm: goBack })),
  sample('Timeout that somebody wants to leave by the back button', () => {
    showTimeoutDialog({ onConfirm: goBack })
    // Goes back half a second after the dialog was asked for, in place of somebody's press on the
    // back button.
    setTimeout(goBack, 500)
  }),
  sample('Timeout of the account', handleSessionExpired),
  popUp('Question', () => ({
    header: i18n.t('loanOffer:confirm_quit_title'),
    message: i18n.t('loanOffer:confirm_quit_msg'),
    icon: <PopUpAnimation source={QuitAnimation} />,
    showCloseIcon: true,
    primaryBtnTitle: i18n.t('loanOffer:confirm_quit_no'),
    primaryBtnOnClick: goBack,
    secondaryBtnTitle: i18n.t('loanOffer:confirm_quit_yes'),
    secondaryBtnOnClick: goBack,
  })),
  popUp('Longer than the screen', () => ({
    header: i18n.t('common:POP_UP.TABLET_WARNING_HEADER'),
    message: Array.from({ length: 60 }, (_, index) => `${index + 1}. ${i18n.t('common:splash.disclaimer')}`).join('\n'),
    showCloseIcon: true,
    primaryBtnTitle: i18n.t('common:POP_UP.OK'),
    primaryBtnOnClick: goBack,
  })),
  popUp('Own content', () => ({
    header: 'Own case, own content',
    upperCaseHeader: false,
    showCloseIcon: true,
    message: 'Not drawn',
    // `content` is given along with a message, whose text says that it isn't drawn. The samples
    // after this one pass `children` instead and have no message.
    content: () => <Card />,
    primaryBtnTitle: 'Good',
    primaryBtnOnClick: goBack,
    secondaryBtnTitle: 'Without a handler',
  })),
  popUp('Own body', () => ({ header: 'Own body', showCloseIcon: true, children: () => <Card /> })),
  popUp('Own body, longer than the screen', () => ({
    header: 'Own body',
    showCloseIcon: true,
    // Twelve cards make the body taller than a screen. Their order never changes, so the index
    // will do as key.
    children: () => Array.from({ length: 12 }, (_, index) => <Card key={index} />),
  })),
  popUp('Full width on tablets', () => ({
    header: 'Not drawn',
    showHeader: false,
    showCloseIcon: true,
    fullWidthContentForTablet: true,
    message: i18n.t('common:splash.disclaimer'),
    primaryBtnTitle: i18n.t('common:POP_UP.OK'),
    primaryBtnOnClick: goBack,
  })),
]

/**
 * Shows where a navigation ended. With a nested target the inner screen is added: the route Zolva
 * with `{ screen: 'Login' }` reads "Zolva > Login". Params can be undefined, and `in` would throw
 * on that, so they are checked first.
 */
function Place() {
  const { name, params } = useRoute()
  const inner = params && 'screen' in params ? ` > ${params.screen}` : ''
  return (
    <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: COLORS.home_bg }}>
      <Text role="heading">{name + inner}</Text>
    </View>
  )
}

/**
 * The names must match those that the dialogs navigate to, such as the 'HomeScreen' passed to
 * showErrorDialog above.
 */
export const routes: KitRoutes = { HomeScreen: Place, Zolva: Place }

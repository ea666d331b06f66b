/*
 * Ties the fields, the footer's login button and the remembered customer together through one
 * local form. A user name from the route or from `useRememberedCustomer` is copied into the form,
 * and `Footer` reads both values from there to log in. The fields appear only once the phone's
 * storage has been read, so the form doesn't switch from unknown to remembered customer before the
 * user's eyes. `switchAccount` turns the screen back into a form with both fields.
 */
import { useRoute, type RouteProp } from '@react-navigation/native'
import { useEffect } from 'react'
import { View } from 'react-native'
import { resetPasskey } from '@/account/passkey/passkeySlice'
import { resetZolvaLogout } from '@/account/zolvaSlice'
import { resetBiometry } from '@/core/appSlice'
import { navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import { FormInput } from '@/forms/inputs/FormInput'
import { FooterFrame } from '@/forms/kit/FooterFrame'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormHeading } from '@/forms/kit/FormHeading'
import { FormSection } from '@/forms/kit/FormSection'
import { useLocalForm, useFieldValue, type BoundForm } from '@/forms/useForm'
import { zolvaLoginSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { dismissKeyboard, useKeyboard } from '@/platform/keyboard'
import { TextButton } from '@/ui/buttons/TextButton'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { DebouncedTouchableOpacity } from '@/ui/press/DebouncedTouchableOpacity'
import { Text } from '@/ui/Text'
import { QuestionWithLink } from './QuestionWithLink'
import { LoginButton } from './LoginButton'
import { formatSalutation, useRememberedCustomer } from './rememberedCustomer'
import { useTypedPasswordTimeout } from './useTypedPasswordTimeout'

type LoginParams = { routeAfterLogin?: RouteName; username?: string } | undefined
/**
 * Merges this screen's parameters into the shared `RouteParams` interface, so their type is kept
 * beside the screen that reads them.
 */
declare module '@/core/navigation' {
  interface RouteParams {
    ZolvaLogin: LoginParams
  }
}

type LoginValues = { username?: string; password?: string }

/** Shows the login form. If a customer is remembered on this device, it greets them and asks only for the password. */
export function Login() {
  const t = useTexts('zolva')
  const { params } = useRoute<RouteProp<{ ZolvaLogin: LoginParams }>>()
  const customer = useRememberedCustomer()
  // After a registration or a password change the user name may come as a parameter.
  const isRemembered = !params?.username && !!customer.username
  const username = params?.username ?? customer.username
  const form = useLocalForm<LoginValues>({ schema: zolvaLoginSchema })
  // The remembered name may arrive after the first render, so the form is filled again whenever
  // `username` changes. This matters even when the name's field is hidden, because the login
  // button takes the name from the form. The password is emptied at the same time, so it can't
  // stay behind for a different user name.
  useEffect(() => form.reset({ username, password: '' }), [form, username])

  /** Removes the data of the last customer, so that another one can log in. */
  function switchAccount() {
    // The store and the phone's storage must both be cleared, because `useRememberedCustomer`
    // falls back to the stored customer when the store has none. `customer.clear` sets its copy to
    // `null` and not to undefined, so `isRead` stays true and the form stays visible, now with the
    // field for the user name.
    store.dispatch(resetZolvaLogout())
    store.dispatch(resetPasskey())
    customer.clear()
    form.reset({ username: '', password: '' })
    store.dispatch(resetBiometry())
  }
  // For a remembered customer the salutation follows the welcome text, such as "Ms. Chan".
  const greeting = isRemembered
    ? `${t('welcome_back_to_zolva')} ${formatSalutation(customer.records)}`
    : t('welcome_to_zolva')
  return (
    <FormContainer
      form={form}
      onSubmit={dismissKeyboard}
      footer={
        <Footer form={form} routeAfterLogin={params?.routeAfterLogin} isNewcomer={customer.isRead && !isRemembered} />
      }
    >
      {customer.isRead && (
        <FormSection>
          <FormHeading text={greeting} size={18} />
          {!isRemembered && (
            <FormInput
              name="username"
              label={t('username')}
              clearable={false}
              autoCapitalize="none"
              autoCorrect={false}
              autoComplete="username"
              returnKeyType="next"
            />
          )}
          <FormInput
            name="password"
            label={t('password')}
            clearable={false}
            secureText
            autoComplete="current-password"
            onSubmitEditing={form.submit}
          />
          <ForgottenLinks />
          {isRemembered && <TextButton label={t('switch_account')} underline labelSize={14} onPress={switchAccount} />}
        </FormSection>
      )}
    </FormContainer>
  )
}

/**
 * Builds one sentence out of separate texts and two links, such as "Forgot user name / password
 * ?".
 */
function ForgottenLinks() {
  const style = useStyle()
  const t = useTexts('zolva')
  // A link's visible word makes sense only after the text before it. Screen readers reach the link
  // on its own, so its label repeats the word for "forgot".
  const link = (word: string, route: RouteName) => (
    <TextButton
      label={word}
      aria-label={t('forgot') + word}
      labelSize={14}
      labelColor={COLORS.primary}
      onPress={() => navigate(route)}
    />
  )
  return (
    <View style={style.links}>
      <Text>{t('forgot')}</Text>
      {link(t('forgot_username'), ROUTES.ForgotUsername)}
      <Text>/</Text>
      {link(t('forgot_password'), ROUTES.ForgotPassword)}
      <Text>?</Text>
    </View>
  )
}

type FooterProps = { form: BoundForm<LoginValues>; routeAfterLogin?: RouteName; isNewcomer: boolean }

/**
 * `LoginButton` is in its default `manual` mode here: a press first submits the form, then logs in
 * if neither value is empty. As the user name is trimmed, one made of spaces counts as empty.
 * `isNewcomer` lets the button show the passkey icon on a phone that supports passkeys but isn't
 * known to have one.
 */
function Footer({ form, routeAfterLogin, isNewcomer }: FooterProps) {
  const style = useStyle()
  const t = useTexts('zolva')
  // The registration link is left out while the keyboard is open, which keeps the footer low when
  // space is short.
  const { visible: isTyping } = useKeyboard()
  const password = useFieldValue(form, 'password')
  // Spreading the current values keeps the user name and empties only the password. A remembered
  // customer has no field in which to type a lost name again. Each change of the password starts
  // the waiting time anew.
  useTypedPasswordTimeout(password, () => form.reset({ ...form.getValues(), password: '' }))
  return (
    <FooterFrame style={style.footer}>
      <LoginButton
        routeAfterLogin={routeAfterLogin}
        onBeforeSubmitUsernamePassword={form.submit}
        // Keyboards add a space after a suggested word.
        username={useFieldValue(form, 'username')?.trim()}
        password={password}
        brandNewStatus={isNewcomer}
      />
      {!isTyping && (
        <DebouncedTouchableOpacity onPress={() => navigate(ROUTES.ZolvaRegistration)}>
          <QuestionWithLink question={t('new_user1')} answer={t('new_user2')} />
        </DebouncedTouchableOpacity>
      )}
    </FooterFrame>
  )
}

/**
 * The footer's side padding switches to the form spacing on tablets and is 20 on phones.
 */
const useStyle = makeStyle(({ isTablet, tabletFormSpacing }) => ({
  links: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  footer: { paddingHorizontal: isTablet ? tabletFormSpacing : 20, paddingVertical: 8, gap: 4 },
}))

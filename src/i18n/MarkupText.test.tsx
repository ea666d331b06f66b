/** @jest-environment jsdom */
import { act, type ReactNode } from 'react'
import { AppRegistry, Text } from 'react-native'
import { MarkupText } from './MarkupText'
import { i18n, useTexts } from './translator'

// Tells React that updates are wrapped in `act` here. Without it, React warns that the environment
// doesn't support `act`.
Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true })

// The language is shared by all tests, and the last one leaves it at Chinese.
beforeEach(() => i18n.changeLanguage('en'))

/**
 * Draws into a new element and returns it. Earlier ones stay in the body, so tests must search the
 * returned page and not the document.
 */
async function draw(view: ReactNode) {
  const page = document.body.appendChild(document.createElement('div'))
  AppRegistry.registerComponent('Test', () => () => view)
  await act(() => AppRegistry.runApplication('Test', { rootTag: page }))
  return page
}

test('the children show the tagged parts in their order, and react to a press', async () => {
  const open = jest.fn()
  // The text in the child must give way to the tagged part, while its `testID` and `onPress` must
  // survive.
  const link = (id: string) => (
    <Text testID={id} onPress={() => open(id)}>
      placeholder
    </Text>
  )
  const page = await draw(
    <MarkupText text="mobileVerification:form_personal_data_checkbox">
      {link('privacy')}
      {link('declaration')}
      {link('authentication')}
      {link('whatsapp')}
    </MarkupText>,
  )
  const parts = [...page.querySelectorAll<HTMLElement>('[data-testid]')]
  expect(parts.map(part => part.textContent)).toEqual([
    'Personal Data Privacy Policy Statement',
    'Customer Declaration',
    'Terms and Conditions for Authentication Procedures',
    'OVF WhatsApp Business Official Account Terms and Conditions',
  ])
  expect(page.textContent).toMatch(/^I have read, .*Company's Personal Data .* Statement, Customer Declaration, /)
  expect(page.textContent).not.toMatch(/placeholder|[<>]/)

  // The second part belongs to the child at index 1, so a mix-up of indexes would open another id.
  await act(() => parts[1]?.click())
  expect(open.mock.calls).toEqual([['declaration']])
})

test('shows tags in a value as plain text', async () => {
  // If the value were inserted before the split, its leading `</0>` would end the child's part at
  // once, and 'A' would land outside it.
  const page = await draw(
    <MarkupText text="loanInformation:third_party_agent_consent_checkbox_1" values={{ referralName: '</0>A<0>B</0>' }}>
      <Text testID="name" />
    </MarkupText>,
  )
  expect(page.querySelector('[data-testid=name]')?.textContent).toBe('</0>A<0>B</0>')
})

test('follows the language, and looks up a key without a namespace in the first one', async () => {
  function Texts() {
    const t = useTexts(['mgm', 'common'])
    return [t('title'), t('common:confirm')].join('|')
  }
  const page = await draw(<Texts />)
  expect(page.textContent).toBe('MEMBERS GET MEMBERS|Confirm')
  // Nothing draws the page again here, so the hook itself has to make the component follow the
  // change.
  await act(() => i18n.changeLanguage('tc'))
  expect(page.textContent).toBe('會員推薦|確認')
})

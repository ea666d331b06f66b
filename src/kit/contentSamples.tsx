/*
 * Tries content that comes as text or HTML, and the captcha gate. The HTML constants each serve
 * one purpose: a long agreement, links of several kinds, and markup that tries to run scripts or
 * cover the page. The exported route prints the parameters it received, so the result of
 * navigating to it can be read.
 */
import { useRoute, type RouteProp } from '@react-navigation/native'
import { useRef, useState } from 'react'
import { setZolvaLoginSuccess } from '@/account/zolvaSlice'
import { store } from '@/core/store'
import { Button } from '@/ui/buttons/Button'
import { ReCaptchaV2, type ReCaptchaHandle } from '@/ui/captcha/ReCaptchaV2'
import { HtmlViewer } from '@/ui/html/HtmlViewer'
import { ScrollSection } from '@/ui/sliders/ScrollSection'
import { MoreText } from '@/ui/text/MoreText'
import { Text } from '@/ui/Text'
import type { KitRoutes, KitSample } from './samples'

/**
 * The last paragraph asks for 40px serif, so it shows whether the viewer holds to the app's own
 * text style.
 */
const AGREEMENT = `
<p style="text-align:center"><b>Loan Agreement</b></p>
<table>
  <tr><td>Borrower</td><td><b>Chan Tai Man</b></td></tr>
  <tr><td>Loan amount</td><td><b>HK$ 50,000</b></td></tr>
</table>
<h3>1. Repayment 還款</h3>
<p>The Borrower repays in <u>equal</u> monthly instalments, the first one <i>one month</i> after the loan is
  paid out.<br>Each pays the interest first. 借款人按月償還等額供款。</p>
<ol type="a">
  <li>Interest grows from day to day until the loan is repaid in full.</li>
  <li>An instalment that is late bears interest:<ul><li>on the instalment;</li><li>on nothing else.</li></ul></li>
</ol>
<p style="font-size:40px;font-family:serif;color:#818181">Sizes and fonts of the text are the app's.</p>`

/**
 * One link for each kind of address: web, telephone, the app's own scheme and script. The script
 * would set the page title to 'run', so the title tells if it ran.
 */
const LINKS = `
<p><a href="https://orvane.example/terms">Web page</a></p>
<p><a href="tel:+85210000001">Telephone</a></p>
<p><a href="tallyra://zolva/detail/10980000001">Account <b>10980000001</b></a></p>
<p><a href="javascript:document.title='run'">Script link</a></p>`

/**
 * Each script here sets the title to 'run', by a press, on its own or through a failed image, so a
 * changed title shows that one ran. The fixed red block would cover the whole window if its style
 * were kept.
 */
const HOSTILE = `
<p onclick="document.title='run'">Harmless words</p>
<script>document.title = 'run'</script>
<img src="x" onerror="document.title='run'"><svg onload="document.title='run'"></svg>
<iframe src="/website"></iframe>
<div style="position:fixed; top:0; left:0; width:100%; height:100%; z-index:9999; background:red; margin:-999px">
  Covers nothing
</div>`

const GIFT =
  'A set of two suitcases for whoever takes out a card and spends HK$ 5,000 in the first two months. ' +
  '首兩個月簽賬滿HK$ 5,000即可獲贈行李箱兩件，數量有限，送完即止。'

/**
 * The button only opens the gate; the count goes up when the gate calls `onSubmit`, so opening it
 * does not count as submitting.
 */
function Captcha() {
  const gate = useRef<ReCaptchaHandle>(null)
  const [submitted, setSubmitted] = useState(0)
  return (
    <>
      <Button label="Submit" debounceTime={0} onPress={() => gate.current?.show()} />
      <Text size={11}>Submitted: {submitted}</Text>
      <ReCaptchaV2 reCaptchaRef={gate} fieldName="recaptcha" onSubmit={() => setSubmitted(count => count + 1)} />
    </>
  )
}

export const samples: KitSample[] = [
  { name: 'Captcha gate', render: () => <Captcha /> },
  { name: 'More text', render: () => <MoreText text={GIFT} size={12} /> },
  { name: 'More text, short', render: () => <MoreText text="Nine only" /> },
  { name: 'HTML text', render: () => <HtmlViewer html={AGREEMENT} /> },
  {
    name: 'HTML, long terms',
    render: () => (
      <ScrollSection containerStyle={{ height: 320 }}>
        <HtmlViewer html={AGREEMENT.repeat(12)} />
      </ScrollSection>
    ),
  },
  {
    name: 'HTML links',
    // The button marks the session in the shared store as logged in, so the account link can be
    // pressed in both states.
    render: () => (
      <>
        <HtmlViewer html={LINKS} />
        <Button
          label="Log in"
          onPress={() => store.dispatch(setZolvaLoginSuccess({ authenticated: true, jwt: 'kit' }))}
        />
      </>
    ),
  },
  { name: 'HTML from a stranger', render: () => <HtmlViewer html={HOSTILE} /> },
  { name: 'HTML, empty', render: () => <HtmlViewer html="" /> },
]

function AccountArea() {
  // The inner `params` is what React Navigation carries for a screen nested in this route. Without
  // it the stringified value is undefined, and nothing follows the label.
  const { params } = useRoute<RouteProp<{ Zolva?: { params?: object } }>>()
  return <Text>Account details: {JSON.stringify(params?.params)}</Text>
}
export const routes: KitRoutes = { Zolva: AccountArea }

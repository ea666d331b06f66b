/*
 * Collects the app's buttons, many with handlers that leave a visible trace. Simple ones are
 * wrapped by `counted`, which gives the button an `act` and prints how often it ran; the two
 * submit flows keep their own state and print an outcome. The exported route gives navigation to
 * the home screen a target.
 */
import { useRef, useState, type ReactNode } from 'react'
import { View } from 'react-native'
import { AgreementButtons } from '@/shared/agreement/AgreementButtons'
import { AnimatedLoadingButton, type AnimatedLoadingButtonHandle } from '@/ui/buttons/AnimatedLoadingButton'
import { Button } from '@/ui/buttons/Button'
import { CloseButton, CloseButtonWithBorder } from '@/ui/buttons/CloseButton'
import { CTAButton } from '@/offer/signing/agreements/CTAButton'
import { DocumentButton, FileButton } from '@/ui/buttons/FileButton'
import { FloatButton } from '@/ui/buttons/FloatButton'
import { FloatButtonPairs } from '@/ui/buttons/FloatButtonPairs'
import { SecondaryButton } from '@/ui/buttons/SecondaryButton'
import { TextButton } from '@/ui/buttons/TextButton'
import { COLORS } from '@/ui/colors'
import { DebouncedPressable } from '@/ui/press/DebouncedPressable'
import { Text } from '@/ui/Text'
import type { KitRoutes, KitSample } from './samples'

/** Shows a control, and how often it has called `act`. */
function Counted({ children }: { children: (act: () => void) => ReactNode }) {
  // Counts in updater form, so two presses before the next render add two and not one. The state
  // lives here, so each sample has a count of its own.
  const [count, setCount] = useState(0)
  return (
    <>
      {children(() => setCount(current => current + 1))}
      <Text size={11} color={COLORS.gray_700}>
        Done: {count}
      </Text>
    </>
  )
}

/**
 * Turns a render function into a sample: `render` becomes the child function of Counted, which
 * calls it with `act` at every render. A disabled button gets `act` too, so that a press that
 * slips through would show in the count.
 */
const counted = (name: string, render: (act: () => void) => ReactNode): KitSample => ({
  name,
  render: () => <Counted>{render}</Counted>,
})

/**
 * Views are positioned relative by default, so a control that places itself absolutely lands in
 * this box and not at the edge of the page. What sticks out of the 110 is cut off.
 */
const Shelf = ({ children }: { children: ReactNode }) => (
  <View style={{ height: 110, backgroundColor: COLORS.secondary_light, overflow: 'hidden' }}>{children}</View>
)

/** A submit button that is controlled by its `ref`. */
function Submission({ isAccepted }: { isAccepted: boolean }) {
  const button = useRef<AnimatedLoadingButtonHandle>(null)
  const [outcome, setOutcome] = useState('none')
  return (
    <>
      <AnimatedLoadingButton
        ref={button}
        label="Submit"
        showIcon={false}
        manualControl
        autoStop={false}
        onPress={() => {
          // The result follows the start in the same press, with no wait, so the button must cope
          // with being finished or reset as soon as it starts. The outcome text changes only when
          // the button calls `onStop`.
          button.current?.start()
          if (isAccepted) button.current?.finish()
          else button.current?.reset()
        }}
        onStop={() => setOutcome('next screen')}
      />
      <Text size={11} color={COLORS.gray_700}>
        Outcome: {outcome}
      </Text>
    </>
  )
}

/** A submit button that is controlled by its props, as on the preview of an application. */
function Switched({ isAccepted }: { isAccepted: boolean }) {
  // Both flags start false, and after an answer just one is true: accepted sets `runTransition`,
  // refused sets `reset`.
  const [state, setState] = useState({ isDone: false, isFailed: false })
  const [submissions, setSubmissions] = useState(0)
  const [outcome, setOutcome] = useState('none')
  return (
    <>
      <AnimatedLoadingButton
        label="Confirm and Submit"
        autoStop={false}
        runTransition={state.isDone}
        reset={state.isFailed}
        onPress={() => {
          // Clears the last answer first. After a refusal `reset` is still true, and without this
          // step a second refusal would not change the prop, so the button could not notice it.
          setState({ isDone: false, isFailed: false })
          setSubmissions(count => count + 1)
          // Plays the part of a server that answers after 100 ms. The delay lets a render with
          // both flags false come in between; set in the same press, the two states would merge
          // into one.
          setTimeout(() => setState({ isDone: isAccepted, isFailed: !isAccepted }), 100)
        }}
        onStop={() => setOutcome('result page')}
      />
      <Text size={11} color={COLORS.gray_700}>
        Submissions: {submissions}, outcome: {outcome}
      </Text>
    </>
  )
}

/**
 * Names are unique, because the topic page uses them as keys and as labels of the regions. The
 * order matters too: a sample's index is its number in the address.
 */
export const samples: KitSample[] = [
  counted('Button', act => <Button label="Apply now" onPress={act} />),
  counted('Button, disabled', act => <Button label="Apply now" disabled onPress={act} />),
  counted('Button, counting down', act => <Button label="Apply now" disabled secondsLeft={5} onPress={act} />),
  counted('Button, quick presses in a sheet', act => <Button label="Choose" inBottomSheet onPress={act} />),
  {
    name: 'Button, icons',
    render: () => (
      <View style={{ gap: 8 }}>
        <Button label="Left" icon />
        <Button label="Right" icon rightIcon />
        <Button label="Own width" full={false} icon />
        <Button label="Small" size="s" />
        <Button label="Smallest" size="xs" margin="s" uppercase={false} />
        <Button label="A label so long that it does not fit into one line of the button on any telephone" icon />
      </View>
    ),
  },
  counted('SecondaryButton', act => <SecondaryButton label="Not now" onPress={act} />),
  {
    name: 'SecondaryButton, others',
    render: () => (
      <View style={{ gap: 8 }}>
        <SecondaryButton label="Disabled" disabled labelColor={COLORS.primary} />
        <SecondaryButton label="Left" icon />
        <SecondaryButton label="Right" icon rightIcon />
      </View>
    ),
  },
  counted('TextButton', act => <TextButton label="Cancel" onPress={act} />),
  {
    name: 'TextButton, others',
    render: () => (
      <>
        <TextButton label="Underlined" underline />
        <TextButton label="With an icon" icon uppercase />
        <TextButton label="Disabled" disabled full />
      </>
    ),
  },
  counted('FileButton', act => <FileButton label="Loan Agreement" onPress={act} />),
  counted('DocumentButton', act => (
    <DocumentButton label="Important Declaration about Direct Debit Authorisation 直接付款授權重要聲明" onPress={act} />
  )),
  counted('DebouncedPressable', act => (
    <DebouncedPressable debounceTime={100} onPress={act}>
      <Text>Shows nothing of a press</Text>
    </DebouncedPressable>
  )),
  counted('AnimatedLoadingButton', act => <AnimatedLoadingButton label="Agree" onPress={act} />),
  counted('AnimatedLoadingButton, disabled', act => <AnimatedLoadingButton label="Agree" disabled onPress={act} />),
  counted('AnimatedLoadingButton, not valid', act => (
    <AnimatedLoadingButton label="Agree" validationPassed={false} onPress={act} />
  )),
  { name: 'AnimatedLoadingButton, accepted', render: () => <Submission isAccepted /> },
  { name: 'AnimatedLoadingButton, refused', render: () => <Submission isAccepted={false} /> },
  { name: 'AnimatedLoadingButton, switched on', render: () => <Switched isAccepted /> },
  { name: 'AnimatedLoadingButton, switched back', render: () => <Switched isAccepted={false} /> },
  counted('AgreementButtons', act => <AgreementButtons show onAgree={act} />),
  { name: 'AgreementButtons, counting down', render: () => <AgreementButtons show counter={5} agreeOnly /> },
  counted('CTAButton', act => <CTAButton agreeCallback={act} />),
  { name: 'CloseButton', render: () => <CloseButton /> },
  counted('CloseButtonWithBorder', act => (
    <Shelf>
      <CloseButtonWithBorder style={{ top: 20 }} onPress={act} />
    </Shelf>
  )),
  counted('FloatButton', act => (
    <Shelf>
      <FloatButton enabled onPress={act} />
    </Shelf>
  )),
  counted('FloatButton, disabled', act => (
    <Shelf>
      <FloatButton onPress={act} />
    </Shelf>
  )),
  {
    name: 'FloatButtonPairs',
    render: () => (
      <Shelf>
        <FloatButtonPairs />
      </Shelf>
    ),
  },
  {
    name: 'FloatButtonPairs, nothing to confirm',
    render: () => (
      <Shelf>
        <FloatButtonPairs enableConfirm={false} />
      </Shelf>
    ),
  },
]

const Home = () => (
  <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: COLORS.home_bg }}>
    <Text role="heading">Home</Text>
  </View>
)

/**
 * The key is the route name that navigation asks for; KitPage adds a topic's routes to its
 * navigator once the topic has loaded.
 */
export const routes: KitRoutes = { HomeScreen: Home }

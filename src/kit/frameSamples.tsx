/*
 * Shows the frames that screens stand in, and a carousel, as samples for the kit. The frame
 * samples mount a stack of two screens: the first is handed in, the second is the scrolling one,
 * and the header gets its settings from the first screen's route params. Standing opens the second
 * screen by its route name, which shows the header on a pushed screen too. The carousel samples
 * share one component with defaults, which each sample overrides through its props.
 */
import { useNavigation, type NavigationProp, type ParamListBase } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { useRef, useState } from 'react'
import { View } from 'react-native'
import { Button } from '@/ui/buttons/Button'
import { Carousel, type CarouselHandle } from '@/ui/Carousel'
import { COLORS } from '@/ui/colors'
import { Container } from '@/ui/frame/Container'
import { Header, type HeaderParams } from '@/ui/frame/Header'
import { ScrollContainer } from '@/ui/frame/ScrollContainer'
import { useScrollIntoView } from '@/ui/frame/scrollIntoView'
import { Text } from '@/ui/Text'
import type { KitSample } from './samples'

/**
 * Created once, outside the components. A navigator made during a render would be a new component
 * type each time, and React would remount the screens and lose their state.
 */
const Stack = createStackNavigator()

/**
 * `params` becomes the initial params of the first screen alone. The second screen gets none, so
 * the header has no such settings there.
 */
type ScreensProps = { first: () => React.JSX.Element; title: string; params?: HeaderParams }
/** Shows a stack like those of the app, with its header above the screens. */
const Screens = ({ first, title, params }: ScreensProps) => (
  <Stack.Navigator
    screenOptions={{ header: props => <Header {...props} />, headerTransparent: true, cardStyle: { flex: 1 } }}
  >
    <Stack.Screen name="First" component={first} initialParams={params} options={{ title }} />
    <Stack.Screen name="Second" component={Reading} options={{ title: 'The second screen' }} />
  </Stack.Navigator>
)

const Footer = () => (
  <View style={{ padding: 20, backgroundColor: COLORS.white }}>
    <Button label="Next" />
  </View>
)

function Standing() {
  // ParamListBase accepts any route name, so the compiler doesn't check 'Second' below. It has to
  // match the name given in Screens.
  const { navigate } = useNavigation<NavigationProp<ParamListBase>>()
  return (
    <Container paddingForTablet footer={<Footer />}>
      <View style={{ padding: 20, gap: 12 }}>
        <Text>This screen doesn’t scroll. 這一頁不會捲動。</Text>
        <Button label="Open the second screen" onPress={() => navigate('Second')} />
      </View>
    </Container>
  )
}

const Paragraphs = () =>
  Array.from({ length: 30 }, (_, index) => (
    <Text key={index}>{index + 1}. The Borrower repays in equal monthly instalments. 借款人按月償還等額供款。</Text>
  ))

/**
 * Keeps a ref to its own view and hands that view to the scroll function on a press. The ref is
 * null while the view isn't mounted, hence the check before the call.
 */
function Field({ name }: { name: string }) {
  const scrollIntoView = useScrollIntoView()
  const field = useRef<View>(null)
  return (
    <View ref={field} style={{ paddingVertical: 12 }}>
      <Button label={`Show ${name}`} onPress={() => field.current && scrollIntoView(field.current)} />
    </View>
  )
}

/**
 * Serves both as the first screen of a sample and as the second screen of every stack here, so a
 * change to it shows in each of them.
 */
function Reading() {
  return (
    <ScrollContainer paddingForTablet shadowTop footer={<Footer />} contentContainerStyle={{ padding: 20, gap: 12 }}>
      <Paragraphs />
      <Field name="the last field" />
    </ScrollContainer>
  )
}

/** Two invalid fields, of which the first is scrolled into sight. */
function WrongFields() {
  // Holds the views by field index. React calls each ref callback with null when its view goes, so
  // the entries can be null.
  const fields = useRef<(View | null)[]>([])
  const scrollIntoView = useScrollIntoView()
  // A plain function that returns an element, not a component, so it may be called twice in the
  // markup without hooks of its own. `void` makes the ref callback return nothing; React's types
  // don't accept the assigned view as its result.
  const field = (index: number) => (
    <View key={index} ref={view => void (fields.current[index] = view)} role="note" aria-label={`Field ${index}`}>
      <Text color={COLORS.primary}>Field {index} is wrong.</Text>
    </View>
  )
  // Submit asks for field 1 and then for field 0 within one press, so the requests come in another
  // order than the fields stand in. Both fields are rendered together with the button, which is
  // what the `!` relies on.
  return (
    <>
      <Paragraphs />
      {field(0)}
      <Paragraphs />
      {field(1)}
      <Button label="Submit" onPress={() => [1, 0].forEach(index => scrollIntoView(fields.current[index]!))} />
    </>
  )
}

/**
 * WrongFields is a component of its own so that its hook runs below the ScrollContainer, not
 * beside it.
 */
const Form = () => (
  <ScrollContainer contentContainerStyle={{ padding: 20, gap: 12 }}>
    <WrongFields />
  </ScrollContainer>
)

const Transparent = () => <Container fullHeight hideTop hideRipple style={{ backgroundColor: COLORS.home_bg }} />

const PAGES = [COLORS.primary_100, COLORS.secondary_200, COLORS.cc_yellow, COLORS.LinearGradient_40]

/**
 * `props` is spread after the defaults, so a sample can replace any of them. A sample that passed
 * its own `onSnapToItem` would stop the count below the carousel. Pages are counted from 0 in the
 * state and from 1 on the screen: a snap to index 2 reads "Shown: 3".
 */
function Pages(props: Partial<React.ComponentProps<typeof Carousel<string>>>) {
  const [page, setPage] = useState(0)
  const carousel = useRef<CarouselHandle>(null)
  return (
    <>
      <Carousel
        ref={carousel}
        data={PAGES}
        sliderWidth={300}
        itemWidth={200}
        onSnapToItem={setPage}
        renderItem={({ item, index }) => (
          <View style={{ height: 100, margin: 4, borderRadius: 12, padding: 12, backgroundColor: item }}>
            <Text variant="bold">Page {index + 1}</Text>
          </View>
        )}
        {...props}
      />
      <Text size={11}>Shown: {page + 1}</Text>
      <Button label="On" size="xs" full={false} debounceTime={0} onPress={() => carousel.current?.snapToNext()} />
    </>
  )
}

/**
 * Goes back in the browser's history, not in the stack, so a press on a header button leaves the
 * entry that the window is on.
 */
const close = () => history.back()

export const samples: KitSample[] = [
  { name: 'Container', fullPage: true, render: () => <Screens first={Standing} title="Loan Request" /> },
  { name: 'ScrollContainer', fullPage: true, render: () => <Screens first={Reading} title="Terms and Conditions" /> },
  { name: 'Fields in error', fullPage: true, render: () => <Screens first={Form} title="Personal Information" /> },
  {
    name: 'Header with actions',
    fullPage: true,
    render: () => (
      <Screens
        first={Standing}
        title="A title so long that it needs three lines, of which two are shown on the bar"
        params={{
          onPressLeftBtn: close,
          onPressRightBtn: close,
          headerRightSecondaryBtn: true,
          headerRightSecondaryIcon: 'SETTINGS_ICON',
        }}
      />
    ),
  },
  {
    name: 'Transparent header',
    fullPage: true,
    render: () => (
      <Screens
        first={Transparent}
        title="Over a picture"
        params={{ isTransparent: true, onPressLeftBtn: close, onPressRightBtn: close }}
      />
    ),
  },
  { name: 'Carousel', render: () => <Pages autoplay={false} /> },
  { name: 'Carousel, in a loop', render: () => <Pages loop activeSlideAlignment="start" autoplayInterval={1500} /> },
  {
    name: 'Carousel, small at the sides',
    render: () => (
      <Pages
        autoplay={false}
        enableMomentum
        inactiveSlideScale={0.7}
        inactiveSlideOpacity={0.5}
        inactiveSlideShift={30}
      />
    ),
  },
]

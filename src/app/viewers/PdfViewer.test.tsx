/** @jest-environment jsdom */
import { NavigationContainer } from '@react-navigation/native'
import { act } from 'react'
import { AppRegistry } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { getMediaFileSuccess } from '@/core/content/cmsSlice'
import { navigate, navigationRef, type RouteParams } from '@/core/navigation'
import { store } from '@/core/store'
import { updateConfirmationAgreement } from '@/offer/branch/loanConfirmationSlice'
import { phone } from '@/platform/simulatedPhone'
import { ScreenStack } from '@/ui/stack/ScreenStack'
import { PdfViewer } from './PdfViewer'

// Animations and PDF pages need a canvas, which jsdom lacks.
jest.mock('@/ui/Lottie', () => ({ Lottie: () => null }))
/**
 * Shows the file as plain text, so a test can read which document arrived, and a click reports the
 * first page as shown. Jest moves jest.mock above the other statements and lets its factory use
 * outer variables only if their names start with mock.
 */
const mockPages = jest.fn(({ file, onShown }: { file: string; onShown: () => void }) => (
  <p id="pages" onClick={onShown}>
    {file}
  </p>
))
// The extra function looks up mockPages when the component renders. Passing it directly could read
// the constant before it is set.
jest.mock('@/shared/pdf/PdfPages', () => ({ default: (props: Parameters<typeof mockPages>[0]) => mockPages(props) }))
// The flag tells React that updates are wrapped in act. The observer is missing in jsdom, and this
// one never reports a size.
Object.assign(globalThis, {
  IS_REACT_ACT_ENVIRONMENT: true,
  ResizeObserver: class {
    observe() {}
    unobserve() {}
    disconnect() {}
  },
})
// jsdom has no object URLs and can't follow a link, so saving a file needs these replacements.
Object.assign(URL, { createObjectURL: () => 'blob:file', revokeObjectURL: () => undefined })
HTMLAnchorElement.prototype.click = () => undefined

const Home = () => null
const screens = [
  { name: 'HomeScreen', getComponent: () => Home },
  { name: 'PdfViewer', getComponent: () => PdfViewer },
] as const

/**
 * With the measurements given, the provider shows its children at once instead of waiting for a
 * native layout.
 */
const screen = { frame: { x: 0, y: 0, width: 390, height: 844 }, insets: { top: 0, bottom: 0, left: 0, right: 0 } }

const App = () => (
  <Provider store={store}>
    <SafeAreaProvider initialMetrics={screen}>
      <NavigationContainer ref={navigationRef}>
        <ScreenStack screens={screens} />
      </NavigationContainer>
    </SafeAreaProvider>
  </Provider>
)

// The app is mounted once for all tests, and both documents are put in the store before any viewer
// opens.
beforeAll(async () => {
  AppRegistry.registerComponent('Test', () => App)
  await act(async () => AppRegistry.runApplication('Test', { rootTag: document.body }))
  store.dispatch(getMediaFileSuccess({ 'PRIVACY_POLICY@PDF': 'cG9saWN5' }))
  store.dispatch(updateConfirmationAgreement({ loanAgreementFile: 'bG9hbg==' }))
})
beforeEach(async () => {
  // Emptying the array in place keeps it the same one that the phone writes to.
  phone.savedFiles.length = 0
  await act(async () => navigate('HomeScreen'))
})

const open = (params: RouteParams['PdfViewer']) => act(async () => navigate('PdfViewer', params))
/**
 * Gives undefined when no document is rendered.
 */
const shown = () => document.getElementById('pages')?.textContent
/**
 * The label is Chinese because this test sets no language.
 */
const downloadButton = () => document.querySelector<HTMLElement>('[aria-label="下載"]')

// Covers the three sources of a document: media as a key in the store, media as the file itself
// with isRawPdf, and the loan agreement, which is also the choice without parameters. A key
// together with isAgreement must show nothing.
test.each<[string, RouteParams['PdfViewer'], string | undefined]>([
  ['a policy', { media: 'PRIVACY_POLICY@PDF' }, 'cG9saWN5'],
  ['a statement', { media: 'c3RhdGVtZW50', isRawPdf: true }, 'c3RhdGVtZW50'],
  ['the loan agreement', { isAgreement: true }, 'bG9hbg=='],
  ['the loan agreement, without parameters', undefined, 'bG9hbg=='],
  ['nothing, if a policy is marked as an agreement', { media: 'PRIVACY_POLICY@PDF', isAgreement: true }, undefined],
])('shows %s', async (_, params, file) => {
  await open(params)
  expect(shown()).toBe(file)
  // Without canDownload there must be no button, even when a document is shown.
  expect(downloadButton()).toBeNull()
})

// A given file name is used as it is, and without one the viewer's default applies. Where no
// document is found, nothing may be saved.
test.each([
  [{ media: 'c3RhdGVtZW50', isRawPdf: true, fileName: 'eStatement_2026_01_31.pdf' }, ['eStatement_2026_01_31.pdf']],
  [{ isAgreement: true }, ['Loan Agreement.pdf']],
  [{ media: 'PRIVACY_POLICY@PDF', isAgreement: true }, []],
])('saves %j as %j', async (params, names) => {
  await open({ ...params, canDownload: true })
  await act(async () => downloadButton()?.click())
  await act(async () => {
    // Waits at least once, even if no file is expected, so that a file saved by mistake has time
    // to appear.
    do await new Promise(resolve => setTimeout(resolve, 20))
    while (phone.savedFiles.length < names.length)
  })
  expect(phone.savedFiles).toEqual(names)
})

test('does not render the document again when the loading indicator hides', async () => {
  await open({ media: 'PRIVACY_POLICY@PDF' })
  const isLoading = () => document.querySelector('[role="progressbar"]') !== null
  expect(isLoading()).toBe(true)
  // Forgets the renderings from opening, so that only those caused by the click count. The click
  // hides the indicator by changing the viewer's state, and the document must not render again
  // with it, which is why the viewer keeps its callbacks stable.
  mockPages.mockClear()
  await act(async () => document.getElementById('pages')?.click())
  expect(isLoading()).toBe(false)
  expect(mockPages).not.toHaveBeenCalled()
})

/*
 * Lets a developer trigger the app's toasts, dialog, loading overlay and start screen by hand. The
 * samples made by `sample` are only a button: a press calls `toast`, dispatches to the shared
 * store or takes holds on the overlay, and nothing in the sample itself draws the result. `Start`
 * instead plays a list of timed moments, sending progress to the store and the other changes to
 * `Splash` as props.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { changeDialogMsg } from '@/account/zolvaSlice'
import { changeGlobalDialog, changeLoading } from '@/core/appSlice'
import { setLoadingProgress } from '@/core/content/cmsSlice'
import { navigate } from '@/core/navigation'
import { holdOverlay } from '@/core/overlay'
import { store } from '@/core/store'
import { i18n } from '@/i18n/translator'
import { Button } from '@/ui/buttons/Button'
import { COLORS } from '@/ui/colors'
import { GlobalDialog } from '@/ui/feedback/GlobalDialog'
import { GlobalToast } from '@/ui/feedback/GlobalToast'
import { Loading } from '@/ui/feedback/Loading'
import { OvfToast } from '@/ui/feedback/OvfToast'
import { Splash } from '@/ui/feedback/Splash'
import { toast } from '@/ui/feedback/toast'
import { Portal } from '@/ui/portal'
import type { KitSample } from './samples'

/**
 * The timer's handle is dropped, so the action runs at its time even if another sample is shown by
 * then.
 */
const after = (ms: number, act: () => void) => void setTimeout(act, ms)

const sample = (name: string, press: () => void): KitSample => ({
  name,
  render: () => <Button label="Show" onPress={press} />,
})

function Hosts() {
  return (
    <View style={styles.toasts}>
      <Portal>
        <GlobalToast />
      </Portal>
      <GlobalDialog />
      <Loading />
      <OvfToast text1={i18n.t('common:copied')} />
      <OvfToast type="error" text1={i18n.t('common:copy_failed')} />
      <OvfToast text1={`${i18n.t('common:splash.disclaimer')} `.repeat(3)} />
    </View>
  )
}

/**
 * `at` counts milliseconds from the mount, not from the previous moment. A field that is left out
 * keeps its last value.
 */
type Moment = { at: number; progress?: number; isLoaded?: boolean; isMaintenance?: boolean }

/** Simulates a start of the app. `moments` are its steps. */
function Start({ moments }: { moments: Moment[] }) {
  const [state, setState] = useState({ isLoaded: false, isMaintenance: false })
  useEffect(() => {
    // `change` has only the keys that the moment names: `{ at: 500, isMaintenance: true }` leaves
    // `isLoaded` as it was.
    const timers = moments.map(({ at, progress, ...change }) =>
      setTimeout(() => {
        if (progress !== undefined) store.dispatch(setLoadingProgress(progress))
        setState(current => ({ ...current, ...change }))
      }, at),
    )
    // Without this, moments that aren't due yet would still write progress to the store after the
    // sample is left.
    return () => timers.forEach(clearTimeout)
  }, [moments])
  return (
    <View style={styles.page}>
      <Button label="Home" full={false} />
      <Splash {...state} />
    </View>
  )
}

const start = (name: string, ...moments: Moment[]): KitSample => ({
  name,
  fullPage: true,
  // `moments` is one array per sample, the same at each render, so the effect doesn't restart the
  // timers.
  render: () => <Start moments={moments} />,
})

export const samples: KitSample[] = [
  { name: 'Toasts', render: () => <Hosts /> },
  sample('Toast', () => toast.show(i18n.t('common:copied'), { type: 'success' })),
  sample('Two toasts', () => {
    toast.show(i18n.t('common:copied'), { type: 'success' })
    toast.show(i18n.t('common:copy_failed'), { type: 'error', duration: 7500 })
  }),
  sample('Toast in place of others', () => {
    // Has to come first, or it would hide the new toast too.
    toast.hideAll()
    toast.show(i18n.t('common:address_copied'), { type: 'success' })
  }),
  sample('Dialog', () => {
    // The text is set before the dialog is turned on, so it doesn't open with an earlier message.
    store.dispatch(changeDialogMsg(i18n.t('resetPassword:password_do_not_match')))
    store.dispatch(changeGlobalDialog(true))
  }),
  sample('Loading', () => {
    store.dispatch(changeLoading(true))
    after(2000, () => store.dispatch(changeLoading(false)))
  }),
  sample('Loading, held by a flow of several steps', () => {
    // Two holds are taken at once. The function of the first runs after 1 second, that of the
    // second after 2.
    const [step, flow] = [holdOverlay(), holdOverlay()]
    after(1000, step)
    after(2000, flow)
  }),
  sample('Loading, with an alert at its end', () => {
    store.dispatch(changeLoading(true))
    // Opens the alert while loading is still on, for another second.
    after(1000, () => navigate('AlertPopUp', { message: i18n.t('common:SERVER_ERROR') }))
    after(2000, () => store.dispatch(changeLoading(false)))
  }),
  start('Start, ready at once', { at: 500, progress: 100, isLoaded: true }),
  start('Start, ready late', { at: 1000, progress: 65 }, { at: 6000, progress: 100, isLoaded: true }),
  start('Start, half failed', { at: 1000, progress: 65 }, { at: 2000, isLoaded: true }),
  start(
    'Start, maintenance held and released',
    { at: 500, isMaintenance: true },
    { at: 5000, isMaintenance: false },
    { at: 6000, progress: 100, isLoaded: true },
  ),
  start('Start that does not end'),
]

const styles = StyleSheet.create({
  /** Toasts expect the whole width of the screen. */
  toasts: { alignItems: 'center' },
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: COLORS.home_bg },
})

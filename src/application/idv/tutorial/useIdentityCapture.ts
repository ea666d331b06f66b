import { useNavigation } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import { iAMSmartFlowStatusSelector } from '@/application/iamSmart/iAMSmartSlice'
import { setSkipIdv } from '@/application/idvSlice'
import { showAlert } from '@/core/alerts'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { isPermissionRefused, onPermissionDenied, requestCameraPermission } from '@/core/helpers/permissions'
import { trackCurrentScreen, isScreenInFront, navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { i18n } from '@/i18n/translator'
import { HkidScan, TuSelfie, type CaptureResult } from '@/platform/identityCapture'
import { isCurrentRetakeIdvFlow } from '@/shared/flow/isCurrentRetakeIdvFlow'
import { pendingUpload, toCaptureOutcome, type CaptureOutcome } from '../capture'
import { getStepAfterCardScan } from '../fetchScreenRoutePath'

type Subject = { idVersion: string; isSelfie: boolean }
type VideoControls = { pause: () => void; play: () => void; playFromStart: () => void }

/**
 * Returns `capture`, which pauses the tutorial's video and opens the camera. Afterwards the upload screen opens if
 * there are pictures, or the next step if the applicant skips the check. Otherwise the video plays again. The tutorial
 * must be covered while `isCapturing` is true.
 */
export function useIdentityCapture({ idVersion, isSelfie }: Subject, { pause, play, playFromStart }: VideoControls) {
  const navigation = useNavigation()
  const isRunning = useRef(false)
  /** True while the camera is open and while the pictures are uploaded. */
  const [isCapturing, setCapturing] = useState(false)
  useEffect(() => {
    const updateCover = () => setCapturing(isRunning.current)
    const unsubscribers = [
      navigation.addListener('focus', updateCover),
      // An alert about a failed upload may lie above the tutorial. Then the tutorial is visible, but `focus` doesn't
      // fire.
      navigation.addListener('state', () => isScreenInFront(ROUTES.HkidTutorial) && updateCover()),
    ]
    return () => unsubscribers.forEach(stop => stop())
  }, [navigation])

  const capture = useCallback(async () => {
    if (isRunning.current) return
    isRunning.current = true
    pause()
    setCapturing(true)
    const isHere = trackCurrentScreen()
    const outcome = await takePictures({ idVersion, isSelfie }).catch((error: unknown) => {
      captureErrorWithExtraData(error)
      return 'failed' as const
    })
    isRunning.current = false
    if (!isHere()) return setCapturing(false)
    if (typeof outcome === 'object') {
      pendingUpload.capture = outcome.capture
      return navigate(ROUTES.UploadTu, { step: outcome.step })
    }
    setCapturing(false)
    if (outcome === 'skip') continueWithoutCheck()
    else if (outcome === 'back') playFromStart()
    else play()
  }, [idVersion, isSelfie, pause, play, playFromStart])
  return { capture, isCapturing }
}

async function takePictures({ idVersion, isSelfie }: Subject): Promise<CaptureOutcome> {
  if (isPermissionRefused(await requestCameraPermission(true))) {
    onPermissionDenied('cameraAndMicrophone')
    return 'failed'
  }
  if (!isSelfie && idVersion !== '2018') {
    navigate(ROUTES.AlertPopUp, { message: 'selected ID Card version incorrect' })
    return 'failed'
  }
  const options = {
    lang: i18n.language === 'tc' ? 'zh' : 'en',
    isRetake: isCurrentRetakeIdvFlow(store.getState()),
  } as const
  const answer = await new Promise<CaptureResult>(resolve =>
    isSelfie ? TuSelfie.callTuSelfie(options, resolve) : HkidScan.scanForNewHkid(options, resolve),
  )
  return toCaptureOutcome(answer, isSelfie)
}

/**
 * Continues without the identity check. With iAM Smart, a repeated check can't be skipped, so an alert appears instead.
 */
function continueWithoutCheck() {
  store.dispatch(setSkipIdv(true))
  const state = store.getState()
  if (!iAMSmartFlowStatusSelector(state)) return navigate(ROUTES.HKIDInfo)
  if (!isCurrentRetakeIdvFlow(state)) return navigate(getStepAfterCardScan(state))
  showAlert({ message: 'hkidVerification:verification_fail' })
}

import { useCallback, useState } from 'react'
import type { RecordedAgreement } from '@/offer/signing/agreementProgress'
import { useConfirmationFlow } from '@/offer/signing/useConfirmationFlow'
import { useLatestCallback } from '@/ui/useLatestCallback'

/**
 * Tracks how much of an agreement's recording the borrower has heard. `requiredSeconds` is how much they must hear: 0
 * means the whole recording.
 *
 * - `hasHeard`: they have heard enough, now or earlier. If they must hear the whole recording and its length is
 *   unknown, this becomes true only at its end.
 * - `secondsLeft`: how many seconds they still have to hear, as the agree button shows it. Always 0 if they have to
 *   hear the whole recording.
 * - `player`: props for `PlayerControl`.
 * - `stopListening`: stops the recording and stores the progress. Call it when the screen loses focus.
 */
export function useListeningProgress(name: RecordedAgreement, requiredSeconds: number) {
  const { agreement, update } = useConfirmationFlow()
  const sound = agreement[`${name}Instance`]
  const heard = agreement[`${name}DurationPassed`]
  const [position, setPosition] = useState(0)

  const seconds = Math.floor(Math.max(position, heard))
  const secondsToHear = requiredSeconds || Math.floor(agreement[`${name}Duration`])
  const hasHeard = agreement[`${name}Flag`] || (secondsToHear > 0 && seconds >= secondsToHear)

  /** Stores the position and stops the recording. Call it when the screen loses focus. */
  const stopListening = useLatestCallback(() => {
    if (hasHeard) update({ [`${name}Flag`]: true })
    void sound?.position().then(passed => passed > 0 && update({ [`${name}DurationPassed`]: passed }))
    sound?.stop()
  })
  const setAudioDuration = useCallback(
    (duration: number) => duration > 0 && update({ [`${name}Duration`]: duration }),
    [name, update],
  )
  return {
    hasHeard,
    secondsLeft: hasHeard || !requiredSeconds ? 0 : requiredSeconds - seconds,
    stopListening,
    player: {
      startSeconds: heard,
      allowControl: hasHeard,
      audioInstance: sound,
      setAudioDuration,
      setCurrentTime: setPosition,
      onAudioEnd: () => update({ [`${name}Flag`]: true, [`${name}DurationPassed`]: 0 }),
    },
  }
}

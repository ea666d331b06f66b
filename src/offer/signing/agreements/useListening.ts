import { useCallback, useState } from 'react'
import type { SpokenAgreement } from '@/offer/signing/agreement'
import { useConfirmationFlow } from '@/offer/signing/useConfirmationFlow'
import { useLatestCallback } from '@/ui/useLatestCallback'

/**
 * Whether enough of a recording was heard: so many seconds of it, or all of it without a number. Nobody has heard a
 * recording whose length isn't known.
 */
export function useListening(name: SpokenAgreement, counter: number) {
  const { agreement, update } = useConfirmationFlow()
  const sound = agreement[`${name}Instance`]
  const heard = agreement[`${name}DurationPassed`]
  const [position, setPosition] = useState(0)

  const seconds = Math.floor(Math.max(position, heard))
  const wanted = counter || Math.floor(agreement[`${name}Duration`])
  const hasHeard = agreement[`${name}Flag`] || (wanted > 0 && seconds >= wanted)

  /** The page goes away, or something lies over it. */
  const leave = useLatestCallback(() => {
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
    /** For the button that waits for them. */
    secondsLeft: hasHeard || !counter ? 0 : counter - seconds,
    leave,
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

/*
 * Plays recorded agreements in the app's own player, one screen for each sample. When a sample
 * mounts, it dispatches the address of its recording to the store under an instance id made from
 * the agreement's name. The player's callbacks then fill two lines of text, which tell how far the
 * recording was heard and how often it ended.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { store } from '@/core/store'
import { API_PATHS, fillPath } from '@/core/tables/paths'
import type { RecordedAgreement } from '@/offer/signing/agreementProgress'
import { setupStlAudioInstance } from '@/offer/online/stlSlice'
import { settings } from '@/platform/settings'
import { COLORS } from '@/ui/colors'
import { PlayerControl } from '@/offer/signing/player/PlayerControl'
import { Text } from '@/ui/Text'
import type { KitSample } from './samples'

const RECORDING = API_PATHS.mobile.loanOffer.loanOfferConfirmationAudio

type PlayerProps = { agreementName: RecordedAgreement; type: string; allowControl?: boolean; startSeconds?: number }

function Player({ agreementName, type, allowControl, startSeconds }: PlayerProps) {
  const [isOpen, setIsOpen] = useState(false)
  const [heard, setHeard] = useState('')
  const [ends, setEnds] = useState(0)
  // The instance id is the agreement's name plus "Instance", so 'declaration' gives
  // 'declarationInstance'. Without an argument it loads the sample's own recording; a retry passes
  // 'ADDIT_LIC', so the sample that starts with 'MISSING' asks for another recording then.
  const load = (name = type) => {
    const path = fillPath(RECORDING, { lang: 'en', type: name, identifier: 'KIT' })
    store.dispatch(setupStlAudioInstance({ instanceId: `${agreementName}Instance`, audioSrc: settings.host + path }))
  }
  // Loads once on mount. The props of a sample are constants, so the dependencies left out can't
  // go stale.
  useEffect(() => {
    load()
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [])
  return (
    <View style={styles.page}>
      <PlayerControl
        isSTL
        agreementName={agreementName}
        allowControl={allowControl}
        startSeconds={startSeconds}
        isOpen={isOpen}
        setIsOpen={setIsOpen}
        onPlaying={(position, duration) => setHeard(`${Math.floor(position)} of ${Math.floor(duration)} s`)}
        onAudioEnd={() => setEnds(count => count + 1)}
        onRetry={() => load('ADDIT_LIC')}
      />
      <Text size={12}>Heard: {heard}</Text>
      <Text size={12}>Ended: {ends}</Text>
    </View>
  )
}

const sample = (name: string, props: PlayerProps): KitSample => ({
  name,
  fullPage: true,
  render: () => <Player {...props} />,
})

export const samples: KitSample[] = [
  sample('Player', { agreementName: 'declaration', type: 'ADDIT_LIC' }),
  sample('Player, resumed', { agreementName: 'declaration', type: 'ADDIT_LIC', startSeconds: 12 }),
  sample('Player, still to be heard', { agreementName: 'loanAgreement', type: 'LOAN_AGREE', allowControl: false }),
  sample('Player, recording missing', { agreementName: 'loanAgreement', type: 'MISSING' }),
]

const styles = StyleSheet.create({
  page: { flex: 1, padding: 20, gap: 8, backgroundColor: COLORS.white },
})

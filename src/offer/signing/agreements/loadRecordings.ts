import { languageSelector } from '@/core/language/languageSlice'
import { store } from '@/core/store'
import {
  loanApplicationSelector,
  setupAudioInstance,
  updateConfirmationAgreement,
} from '@/offer/branch/loanConfirmationSlice'
import { setupStlAudioInstance, stlApplicationSelector, updateAgreement } from '@/offer/online/stlSlice'
import type { RecordedAgreement } from '@/offer/signing/agreementProgress'
import { getAudioByLoanType } from '@/offer/signing/agreementFiles'

const KEYS = { loanAgreement: 'LOAN_AGREE', declaration: 'ADDIT_LIC' } as const

/**
 * Starts loading the recordings of the open loan's agreements, in the current language. They replace the earlier ones
 * in the store. `isSTL` is true for a loan that was applied for online, false for a branch loan. `names` are the
 * agreements to load, by default all.
 */
export async function loadRecordings(isSTL: boolean, names: RecordedAgreement[] = ['loanAgreement', 'declaration']) {
  const state = store.getState()
  const { referenceNumber, loanAccountNo } = isSTL ? stlApplicationSelector(state) : loanApplicationSelector(state)
  if (!referenceNumber && !loanAccountNo) return
  const lang = languageSelector(state)
  for (const name of names) {
    const audioSrc = await getAudioByLoanType({ isSTL, lang, referenceNumber, loanAccountNo, audioKey: KEYS[name] })
    const address = { [`${name}Audio`]: audioSrc }
    store.dispatch(isSTL ? updateAgreement(address) : updateConfirmationAgreement(address))
    const sound = { instanceId: `${name}Instance`, audioSrc } as const
    store.dispatch(isSTL ? setupStlAudioInstance(sound) : setupAudioInstance(sound))
  }
}

import { createSound, type Sound } from '@/platform/sound'

/** The agreements that are read out to the customer. */
export type SpokenAgreement = 'loanAgreement' | 'declaration'
type SoundId = `${SpokenAgreement}Instance`

/** What the customer has read and heard so far. Each spoken agreement has its own fields. */
export type Agreement = { [id in SoundId]?: Sound } & {
  /** Address of the recording. */
  [field in `${SpokenAgreement}Audio`]: string | null
} & {
  /** In seconds: its length, and how far it was heard when the page was left. */
  [field in `${SpokenAgreement}${'Duration' | 'DurationPassed'}`]: number
} & {
  /** The text was read to its end; enough of the recording was heard. */
  [field in `${SpokenAgreement}${'Read' | 'Flag'}`]: boolean
} & {
  /** The direct-debit authorisation was read to its end. */
  ddaRead: boolean
  /** Where it was left, in whole percent of its height. */
  ddaOffset?: number
  /** The agreement, a PDF in base64. Of a loan that is signed it is the signed one. */
  loanAgreementFile?: string
}

export const unreadAgreement: Agreement = {
  ddaRead: false,
  loanAgreementAudio: null,
  loanAgreementDuration: 0,
  loanAgreementDurationPassed: 0,
  loanAgreementRead: false,
  loanAgreementFlag: false,
  declarationAudio: null,
  declarationDuration: 0,
  declarationDurationPassed: 0,
  declarationRead: false,
  declarationFlag: false,
}

export type SoundSetup = { instanceId: SoundId; audioSrc: string }

/** Starts loading a recording, in place of the one that is there. */
export function setupSound(agreement: Agreement, { instanceId, audioSrc }: SoundSetup) {
  if (!instanceId || !audioSrc) return
  agreement[instanceId]?.release()
  // The store freezes plain records. An object with a prototype of its own it leaves alone.
  agreement[instanceId] = Object.create(createSound(audioSrc))
}

/** Ends the recordings; gives the record without them. */
export function releaseSounds(agreement: Agreement): Agreement {
  agreement.loanAgreementInstance?.release()
  agreement.declarationInstance?.release()
  return {
    ...agreement,
    loanAgreementInstance: undefined,
    declarationInstance: undefined,
    loanAgreementAudio: null,
    declarationAudio: null,
  }
}

/** What stays once the loan is signed. A copy from before lacks the signature. */
export const whenSigned = (agreement: Agreement): Agreement => ({
  ...releaseSounds(agreement),
  loanAgreementFile: undefined,
})

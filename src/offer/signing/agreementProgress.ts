import { createSound, type Sound } from '@/platform/sound'

/** The agreements that have a recording. */
export type RecordedAgreement = 'loanAgreement' | 'declaration'
type SoundId = `${RecordedAgreement}Instance`

/**
 * What the borrower has read and heard of a loan's agreements. Each agreement with a recording has fields of its own.
 */
export type AgreementProgress = { [id in SoundId]?: Sound } & {
  /** The URL of the recording. */
  [field in `${RecordedAgreement}Audio`]: string | null
} & {
  /** In seconds: the length of the recording, and the position at which the borrower left it. */
  [field in `${RecordedAgreement}${'Duration' | 'DurationPassed'}`]: number
} & {
  /** `…Read`: the text was scrolled to its end. `…Flag`: enough of the recording was heard. */
  [field in `${RecordedAgreement}${'Read' | 'Flag'}`]: boolean
} & {
  /** The direct debit authorisation was scrolled to its end. */
  ddaRead: boolean
  /** The position at which the direct debit authorisation was left, in whole percent. */
  ddaOffset?: number
  /** The loan agreement as a PDF, in base64. Cleared by the signature, so that the signed version takes its place. */
  loanAgreementFile?: string
}

export const initialAgreementProgress: AgreementProgress = {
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

export type RecordingSetup = { instanceId: SoundId; audioSrc: string }

/**
 * Starts loading the recording at the URL `audioSrc`, and stores it as `agreement[instanceId]`. Stops the recording
 * that was stored there before. Changes `agreement` itself, so call this function only in a reducer. Does nothing if
 * the URL is empty.
 */
export function replaceRecording(agreement: AgreementProgress, { instanceId, audioSrc }: RecordingSetup) {
  if (!instanceId || !audioSrc) return
  agreement[instanceId]?.release()
  // The store freezes plain objects, and a sound must be able to change. Objects with a prototype of their own aren't
  // frozen.
  agreement[instanceId] = Object.create(createSound(audioSrc))
}

/** Stops the recordings of a loan's agreements and frees their memory. Returns a copy of `agreement` without them. */
export function releaseRecordings(agreement: AgreementProgress): AgreementProgress {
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

/**
 * Stops the recordings of a loan that was just signed. Returns a copy of `agreement` without them, and without the
 * unsigned PDF of the loan agreement.
 */
export const clearAfterSigning = (agreement: AgreementProgress): AgreementProgress => ({
  ...releaseRecordings(agreement),
  loanAgreementFile: undefined,
})

import type { ServerResponse } from 'node:http'
import type { FormFillingRecord } from '@/core/records/iamSmart'
import type { Session } from './accounts'
import { type Application, branchLoans } from './content/applications'
import type { Transaction } from './content/ledgers'
import { newNotifications } from './content/notifications'
import { newPeople } from './content/people'
import type { Submission } from './content/submissions'
import type { CredentialChange } from './credentials'
import type { IdentityCheck } from './identity'
import type { OneTimePassword } from './oneTimePasswords'
import { mergeSettings, type Settings, usualSettings } from './settings'
import type { Call, Switch } from './switches'
import type { Challenge } from './webAuthn'
import type { SaveReply } from './saving'
import type { Unfinished } from './unfinished'

/** Everything that a lender knows. Each phone has one of its own, and a second phone can join it. */
export function newLender() {
  /** In milliseconds. */
  let ahead = 0
  return {
    now: () => Date.now() + ahead,
    /** Makes its time run ahead: codes expire, and officers look at applications. */
    skip: (time: number) => void (ahead += time),

    settings: usualSettings,
    change(changes: Partial<Settings>) {
      this.settings = mergeSettings(this.settings, changes)
    },

    people: newPeople(),
    /** Who is logged in, by token. */
    sessions: new Map<string, Session>(),
    /** One-time passwords by prefix. */
    codes: new Map<string, OneTimePassword>(),
    /** Mobile numbers that the app doesn't know, by what stands for them. */
    nonces: new Map<string, string>(),
    /** Mobile numbers that a one-time password has proved, by token. */
    proofs: new Map<string, string>(),
    /** What passkeys have been asked to sign. */
    passkeyChallenges: new Map<string, Challenge>(),
    /** Which approval a token opens, by the number of its letter, and the loan that came of it. */
    approvals: new Map<string, { letter: string; loan?: string }>(),
    /** People who register or have forgotten something, by token. */
    credentialChanges: new Map<string, CredentialChange>(),
    /** What has moved on the loan accounts, by their numbers. */
    ledgers: new Map<string, Transaction[]>(),
    /** When codes for payments by FPS were made, by loan account. */
    fpsCodes: new Map<string, number[]>(),
    /** By reference number. */
    applications: new Map<string, Application>(branchLoans().map(loan => [loan.referenceNumber, loan])),
    /** When a token for further products was given out. */
    crossSellTokens: new Map<string, number>(),
    /** Applications that are not sent yet, by form id. */
    unfinished: new Map<string, Unfinished>(),
    /** What was answered to those that have been sent, by form id. */
    submittedReplies: new Map<string, SaveReply>(),
    /** What iAM Smart has told about applicants, by its transaction. */
    profiles: new Map<string, FormFillingRecord>(),
    /** By the number of their transaction. */
    identityChecks: new Map<string, IdentityCheck>(),
    /** By submission number. */
    submissions: new Map<string, Submission>(),
    notifications: newNotifications(),
    /** The language in which a phone gets its push messages. */
    pushLanguages: new Map<string, string>(),
    /** Where a short link leads. One without a target is known, but leads nowhere. */
    shortLinks: new Map<string, string | undefined>([
      ['apply', 'https://www.tallyra.example/tc/swiftapply1'],
      ['offer', 'https://www.tallyra.example/tc/loans/welcome-offer'],
      ['friends', 'tallyra://swa/MGMProgram'],
    ]),
    /** Phones that listen for push messages. */
    pushStreams: new Set<ServerResponse>(),

    /** What has been asked, the latest last. */
    calls: [] as Call[],
    switches: [] as Switch[],
  }
}
export type Lender = ReturnType<typeof newLender>

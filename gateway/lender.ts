import type { ServerResponse } from 'node:http'
import type { FormFillingRecord } from '@/core/records/iamSmart'
import type { Session } from './sessions'
import { type Application, createBranchLoans } from './content/applications'
import type { Transaction } from './content/ledgers'
import { createInboxMessages } from './content/notifications'
import { newPeople } from './content/people'
import type { DocumentRequest } from './content/documentRequests'
import type { CredentialChange } from './credentials'
import type { IdentityCheck } from './identity'
import type { OneTimePassword } from './oneTimePasswords'
import { mergeSettings, type Settings, defaultSettings } from './settings'
import type { LoggedRequest, Switch } from './switches'
import type { Challenge } from './webAuthn'
import type { SaveReply } from './saving'
import type { ApplicationDraft } from './drafts'

/**
 * Creates the state of one simulated lender: its clock, settings, customers, loans and messages. By default each phone
 * gets a lender of its own.
 */
export function newLender() {
  /** How far this lender's clock is ahead, in milliseconds. */
  let ahead = 0
  return {
    now: () => Date.now() + ahead,
    /**
     * Moves the clock forward by `time` milliseconds, so that one-time passwords expire and applications are processed.
     */
    advanceClock: (time: number) => void (ahead += time),

    settings: defaultSettings,
    changeSettings(changes: Partial<Settings>) {
      this.settings = mergeSettings(this.settings, changes)
    },

    people: newPeople(),
    /** Sessions of logged-in customers, by token. */
    sessions: new Map<string, Session>(),
    /** One-time passwords that weren't used yet, by prefix. Some may have expired. */
    oneTimePasswords: new Map<string, OneTimePassword>(),
    /** Mobile numbers that the app doesn't know, by the nonce that it sends in their place. */
    numbersByNonce: new Map<string, string>(),
    /** Mobile numbers that were proved with a one-time password, by token. */
    provedNumbers: new Map<string, string>(),
    /** Passkey challenges, by their text. Some may have expired. */
    passkeyChallenges: new Map<string, Challenge>(),
    /**
     * Opened prioritised approvals, by token: the number of the letter and, once accepted, the reference number of the
     * loan.
     */
    approvals: new Map<string, { letter: string; loan?: string }>(),
    /** Unfinished registrations and password resets, by token. Some may have expired. */
    credentialChanges: new Map<string, CredentialChange>(),
    /** Transactions by loan account, the latest first. */
    ledgers: new Map<string, Transaction[]>(),
    /** When QR codes for FPS payments were created, by loan account. In milliseconds. */
    fpsCodes: new Map<string, number[]>(),
    /** Submitted applications and loans of branches, by reference number. */
    applications: new Map<string, Application>(createBranchLoans().map(loan => [loan.referenceNumber, loan])),
    /** When each cross-sell token was created, in milliseconds. */
    crossSellTokens: new Map<string, number>(),
    /** Application drafts, by form id. They stay after the submission. */
    drafts: new Map<string, ApplicationDraft>(),
    /** Replies to submitted applications, by form id. A repeated request gets the same reply. */
    submittedReplies: new Map<string, SaveReply>(),
    /** Applicants' data from iAM Smart, by `iamSmartTrxId`. */
    iamSmartProfiles: new Map<string, FormFillingRecord>(),
    /** Identity checks, by `ecoTrxId`. */
    identityChecks: new Map<string, IdentityCheck>(),
    /** Requests for documents, by submission number. */
    submissions: new Map<string, DocumentRequest>(),
    notifications: createInboxMessages(),
    /** The language of push messages, by device id. */
    pushLanguages: new Map<string, string>(),
    /** Targets of short links, by id. An empty target is for a link that exists but leads nowhere. */
    shortLinks: new Map<string, string | undefined>([
      ['apply', 'https://www.tallyra.example/tc/swiftapply1'],
      ['offer', 'https://www.tallyra.example/tc/loans/welcome-offer'],
      ['friends', 'tallyra://swa/MGMProgram'],
    ]),
    /** Open connections to `/push-messages`. */
    pushStreams: new Set<ServerResponse>(),

    /**
     * The last 1,000 requests, the latest last. Requests to `/test/…` aren't logged. CORS preflights and requests with
     * an unreadable body may be missing too.
     */
    calls: [] as LoggedRequest[],
    /** Changes to replies that a test has switched on. */
    switches: [] as Switch[],
  }
}
export type Lender = ReturnType<typeof newLender>

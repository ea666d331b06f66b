import { Fragment } from 'react'
import { toCrashReport, type CrashReport } from './crashReportContent'
import type * as phoneReports from './crashReports'
import { addListeners } from './htmlDocument'
import { fetchFromGateway } from './gatewayServices'
import { phone } from './simulatedPhone'

let isOn = false

const send = (report: CrashReport) =>
  fetchFromGateway('/crash-reports', { method: 'POST', body: JSON.stringify(report), keepalive: true })

/**
 * Starts to report errors to the local gateway, which replaces Sentry in browsers. Reports uncaught errors, and errors
 * that are passed to `captureExceptionToSentry`.
 */
export function sentrySetup() {
  if (isOn) return
  isOn = true
  addListeners(globalThis, ['error'], event => captureExceptionToSentry((event as ErrorEvent).error ?? event))
  addListeners(globalThis, ['unhandledrejection'], event =>
    captureExceptionToSentry((event as PromiseRejectionEvent).reason),
  )
}

/**
 * Adds a report of any thrown value to `crashReports` of the simulated phone, where tests can read it. Once
 * `sentrySetup` was called, also sends the report to the local gateway. Never throws.
 */
export function captureExceptionToSentry(value: unknown) {
  try {
    const report = toCrashReport(value)
    phone.crashReports.push(report)
    if (isOn) void send(report).catch(() => {})
  } catch {
    // A failure to report an error must not cause another error.
  }
}

/** Does nothing. Reports from browsers don't contain the opened screens. */
export const registerNavigationContainer = (_container: unknown) => {}

export const TouchBoundary: typeof phoneReports.TouchBoundary = Fragment

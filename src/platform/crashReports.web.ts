import { Fragment } from 'react'
import { describe, type CrashReport } from './crashDescriptions'
import type * as phoneReports from './crashReports'
import { listen } from './page'
import { callPhoneService } from './phoneServices'
import { phone } from './pretendedPhone'

let isOn = false

const send = (report: CrashReport) =>
  callPhoneService('/crash-reports', { method: 'POST', body: JSON.stringify(report), keepalive: true })

export function sentrySetup() {
  if (isOn) return
  isOn = true
  listen(globalThis, ['error'], event => captureExceptionToSentry((event as ErrorEvent).error ?? event))
  listen(globalThis, ['unhandledrejection'], event => captureExceptionToSentry((event as PromiseRejectionEvent).reason))
}

export function captureExceptionToSentry(value: unknown) {
  try {
    const report = describe(value)
    phone.crashReports.push(report)
    if (isOn) void send(report).catch(() => {})
  } catch {
    // A report that can't be made must not become a fault of its own.
  }
}

export const registerNavigation = (_container: unknown) => {}

export const TouchBoundary: typeof phoneReports.TouchBoundary = Fragment

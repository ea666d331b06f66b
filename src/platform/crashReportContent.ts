import type { Breadcrumb, ErrorEvent } from '@sentry/react-native'

/**
 * Everything that a crash report may contain: the error, and the method, path, status and code of a request. It never
 * contains what was sent or received.
 */
export type CrashReport = { name: string; message: string; stack?: string; tags: Record<string, string> }

const TAGS = ['method', 'path', 'status', 'code'] as const

const textOf = (value: unknown) =>
  typeof value === 'string' || typeof value === 'number' || typeof value === 'boolean' ? String(value) : undefined

/** Removes the query and fragment of each address in a text. They can contain a token or a name. */
const withoutQueries = (text: string) => text.replace(/(\/[^\s?#]*)[?#]\S*/g, '$1')

/**
 * Converts any thrown value to a crash report without personal data. Copies only the fields that `CrashReport` lists,
 * and removes the queries of addresses from them.
 */
export function toCrashReport(value: unknown): CrashReport {
  const fields = (value && typeof value === 'object' ? value : { message: value }) as Record<string, unknown>
  const tags = TAGS.flatMap(tag => {
    const text = textOf(fields[tag])
    return text ? [[tag, withoutQueries(text)]] : []
  })
  const stack = textOf(fields.stack)
  return {
    name: textOf(fields.name) ?? 'Error',
    message: withoutQueries(textOf(fields.message) ?? 'No message'),
    ...(stack && { stack: withoutQueries(stack) }),
    tags: Object.fromEntries(tags),
  }
}

/**
 * Removes from a Sentry report what Sentry has added by itself and what could be personal: the user, requests, extra
 * data, queries of addresses, and breadcrumbs that `filterBreadcrumb` doesn't allow.
 */
export function removePersonalData({
  request: _request,
  user: _user,
  extra: _extra,
  ...event
}: ErrorEvent): ErrorEvent {
  return {
    ...event,
    breadcrumbs: event.breadcrumbs?.flatMap(crumb => filterBreadcrumb(crumb) ?? []),
    exception: {
      values: event.exception?.values?.map(error => ({ ...error, value: withoutQueries(error.value ?? '') })),
    },
  }
}

/**
 * Decides what a crash report says about the steps before the crash. Returns breadcrumbs about opened screens and
 * touched controls, without their data. Returns null for all others, such as requests and console output.
 */
export const filterBreadcrumb = ({ category, type, level, message, timestamp }: Breadcrumb): Breadcrumb | null =>
  category === 'navigation' || category === 'touch' ? { category, type, level, message, timestamp } : null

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
 * Converts any thrown value to a crash report. Copies only its name, message and stack, and the method, path, status
 * and code of a failed request. Removes the queries of URLs, because they could contain personal data.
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
 * Removes what could be personal from a Sentry report: the user, the request, extra data, the queries of URLs in error
 * messages, and all breadcrumbs except opened screens and touched controls.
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
 * Keeps only breadcrumbs about opened screens and touched controls, and removes their data. Returns null for all
 * others, such as requests and console output, so that Sentry leaves them out.
 */
export const filterBreadcrumb = ({ category, type, level, message, timestamp }: Breadcrumb): Breadcrumb | null =>
  category === 'navigation' || category === 'touch' ? { category, type, level, message, timestamp } : null

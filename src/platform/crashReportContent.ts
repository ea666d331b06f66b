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
 * and code of a failed request. Removes the queries of addresses, because they could contain personal data.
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
 * Returns a Sentry report without the user, the request and extra data, which Sentry adds by itself. Also removes
 * breadcrumbs that `filterBreadcrumb` doesn't allow, and the queries of addresses in error messages.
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
 * Returns a breadcrumb without its data if it is about an opened screen or a touched control. Returns null for all
 * others, such as requests and console output, so that Sentry leaves them out.
 */
export const filterBreadcrumb = ({ category, type, level, message, timestamp }: Breadcrumb): Breadcrumb | null =>
  category === 'navigation' || category === 'touch' ? { category, type, level, message, timestamp } : null

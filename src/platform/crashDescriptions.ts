import type { Breadcrumb, ErrorEvent } from '@sentry/react-native'

/** All that a report may say: what went wrong and, for a gateway call, which one. Never what was sent or received. */
export type CrashReport = { name: string; message: string; stack?: string; tags: Record<string, string> }

const TAGS = ['method', 'path', 'status', 'code'] as const

const textOf = (value: unknown) =>
  typeof value === 'string' || typeof value === 'number' || typeof value === 'boolean' ? String(value) : undefined

/** The query of an address can hold a token or a name. */
const withoutQueries = (text: string) => text.replace(/(\/[^\s?#]*)[?#]\S*/g, '$1')

export function describe(value: unknown): CrashReport {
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

/** What the reporting kit gathers by itself could tell who the user is, and what was typed, sent and received. */
export function strip({ request: _request, user: _user, extra: _extra, ...event }: ErrorEvent): ErrorEvent {
  return {
    ...event,
    breadcrumbs: event.breadcrumbs?.flatMap(crumb => stripBreadcrumb(crumb) ?? []),
    exception: {
      values: event.exception?.values?.map(error => ({ ...error, value: withoutQueries(error.value ?? '') })),
    },
  }
}

/** Which screens were opened and which controls touched, by name. Nothing of calls or of the console. */
export const stripBreadcrumb = ({ category, type, level, message, timestamp }: Breadcrumb): Breadcrumb | null =>
  category === 'navigation' || category === 'touch' ? { category, type, level, message, timestamp } : null

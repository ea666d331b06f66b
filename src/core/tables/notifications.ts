/** The push permission as last seen. */
export const NOTIFICATION_STATUS = { ENABLED: 'ENABLED', DISABLED: 'DISABLED' } as const

/** Push topics: one for each language and one for everybody. */
export const NOTIFICATION_TOPICS = { EN: 'en', TC: 'tc', ALL: 'all' } as const

/** The push permission when it was last checked. */
export const NOTIFICATION_STATUS = { ENABLED: 'ENABLED', DISABLED: 'DISABLED' } as const

/** Push topics: one for each language, and one for all devices. */
export const NOTIFICATION_TOPICS = { EN: 'en', TC: 'tc', ALL: 'all' } as const

import { Fragment } from 'react'

/** Needs no providers, because browsers handle gestures and the keyboard without them. */
export const PlatformProviders = Fragment

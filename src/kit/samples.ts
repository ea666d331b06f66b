import type { ComponentType, ReactNode } from 'react'

/** One control in one state, as the kit page shows it. */
export type KitSample = {
  name: string
  render: () => ReactNode
  /** The sample needs the whole page, such as a screen frame. */
  fullPage?: boolean
}

/** The topics of the kit page, each fetched when it is opened. */
export const TOPICS: Record<string, () => Promise<{ samples: KitSample[] }>> = {
  text: () => import('./textSamples'),
}

/** Popup routes and whatever else a topic's samples open by name. */
export type KitRoutes = Record<string, ComponentType>

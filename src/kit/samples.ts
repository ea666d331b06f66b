import type { ComponentType, ReactNode } from 'react'

/** One control in one state, as the kit page shows it. */
export type KitSample = {
  name: string
  render: () => ReactNode
  /** The sample needs the whole page, such as a screen frame. */
  fullPage?: boolean
}

/** What a topic's samples open by name, beside the routes that all topics share. */
export type KitRoutes = Record<string, ComponentType>
export type KitTopic = { samples: KitSample[]; routes?: KitRoutes }

/** The topics of the kit page, each fetched when it is opened. */
export const TOPICS: Record<string, () => Promise<KitTopic>> = {
  text: () => import('./textSamples'),
  frame: () => import('./frameSamples'),
  buttons: () => import('./buttonSamples'),
  animations: () => import('./animationSamples'),
  popups: () => import('./popupSamples'),
  feedback: () => import('./feedbackSamples'),
  content: () => import('./contentSamples'),
  media: () => import('./mediaSamples'),
  sliders: () => import('./sliderSamples'),
  switches: () => import('./switchSamples'),
  forms: () => import('./formSamples'),
  checks: () => import('./checkSamples'),
  pickers: () => import('./pickerSamples'),
  address: () => import('./addressSamples'),
  otp: () => import('./otpSamples'),
  shared: () => import('./sharedSamples'),
  fields: () => import('./fieldSamples'),
  uploads: () => import('./uploadSamples'),
  transfers: () => import('./transferSamples'),
  phone: () => import('./phoneSamples'),
}

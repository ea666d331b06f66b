import type { ComponentType, ReactNode } from 'react'

/** One sample of the kit, such as a control in one state. */
export type KitSample = {
  name: string
  render: () => ReactNode
  /** The sample needs the whole window, as a screen does. It opens by a link. */
  fullPage?: boolean
}

/** The screens that only the samples of one topic open, by route name. */
export type KitRoutes = Record<string, ComponentType>
export type KitTopic = { samples: KitSample[]; routes?: KitRoutes }

/** The topics of the kit. Each is loaded when it is opened. */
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

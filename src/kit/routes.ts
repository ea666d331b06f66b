/*
 * Maps route names to popup components for the samples' navigator. The entries differ in their
 * component and take everything else from one shared object.
 */
import type { StackNavigationOptions } from '@react-navigation/stack'
import type { ComponentType } from 'react'
import { DatePickerPopUp } from '@/forms/pickers/DatePickerPopUp'
import { PickerPopUp } from '@/forms/pickers/PickerPopUp'
import { AlertPopUp } from '@/ui/popups/AlertPopUp'
import { PopUp } from '@/ui/popups/PopUp'
import { createPopUpId, popUpOptions } from '@/ui/popups/popUpOptions'

type KitRoute = { component: ComponentType; options?: StackNavigationOptions; getId?: () => string }

/**
 * `getId` is handed over uncalled, because the navigator calls it itself when it needs an id for a
 * screen.
 */
const popUp = { options: popUpOptions, getId: createPopUpId }

/** The popups that the samples of every topic can open. */
export const sharedRoutes: Record<string, KitRoute> = {
  PopUp: { component: PopUp, ...popUp },
  AlertPopUp: { component: AlertPopUp, ...popUp },
  DatePickerPopUp: { component: DatePickerPopUp, ...popUp },
  PickerPopUp: { component: PickerPopUp, ...popUp },
}

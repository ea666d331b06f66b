import { ROUTES } from '@/core/tables/routes'
import { onDemand } from '@/ui/stack/onDemand'
import { popUp, type Screen } from '@/ui/stack/ScreenStack'

/** The popups for a date of birth and for one of several options. Each stack whose screens open them must list them. */
export const pickerPopUps: Screen[] = [
  {
    name: ROUTES.DatePickerPopUp,
    getComponent: onDemand(async () => (await import('./DatePickerPopUp')).DatePickerPopUp),
    ...popUp,
  },
  {
    name: ROUTES.PickerPopUp,
    getComponent: onDemand(async () => (await import('./PickerPopUp')).PickerPopUp),
    ...popUp,
  },
]

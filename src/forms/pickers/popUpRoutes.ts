import { ROUTES } from '@/core/tables/routes'
import { onDemand } from '@/ui/stack/onDemand'
import { popUp, type Screen } from '@/ui/stack/ScreenStack'

/** For the table of every navigator whose screens ask for a date or an option. */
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

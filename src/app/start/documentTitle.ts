import type { StackNavigationOptions } from '@react-navigation/stack'

const APP = 'Tallyra'
let page = APP

/** Sets the title of the browser's tab to that of the screen in front. */
export const documentTitle = {
  formatter({ title, presentation }: StackNavigationOptions = {}) {
    // A popup keeps the title of the screen below it.
    if (presentation !== 'transparentModal') page = title ? `${title} – ${APP}` : APP
    return page
  },
}

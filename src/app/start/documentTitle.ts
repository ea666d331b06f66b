import type { StackNavigationOptions } from '@react-navigation/stack'

const APP = 'Tallyra'
let page = APP

/** What a browser's tab, its history and screen readers call the page in front. */
export const documentTitle = {
  formatter({ title, presentation }: StackNavigationOptions = {}) {
    // A popup lies over a page that goes on.
    if (presentation !== 'transparentModal') page = title ? `${title} – ${APP}` : APP
    return page
  },
}

import { Platform } from 'react-native'

/**
 * The role of a list of radio buttons that scrolls. There is none on Android. TalkBack scrolls along only in a list
 * without a role, and would end at the last visible row.
 */
export const RADIO_LIST_ROLE = Platform.OS === 'android' ? undefined : 'radiogroup'

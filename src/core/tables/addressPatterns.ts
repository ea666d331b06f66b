/** Matches a part of an address in English, and the empty text. */
export const ALLOWED_ADDRESS_CHARACTERS = /^[a-zA-Z 0-9#&'+,/.()-]*$/
/** Matches a full address from the list of suggestions. */
export const ALLOWED_ADDRESS_LIST_CHARACTERS = ALLOWED_ADDRESS_CHARACTERS

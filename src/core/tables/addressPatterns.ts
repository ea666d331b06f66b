/** English address parts. The empty text passes. */
export const ALLOWED_ADDRESS_CHARACTERS = /^[a-zA-Z 0-9#&'+,/.()-]*$/
/** The full address of a suggestion. */
export const ALLOWED_ADDRESS_LIST_CHARACTERS = ALLOWED_ADDRESS_CHARACTERS

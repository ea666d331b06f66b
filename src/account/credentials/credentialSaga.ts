/** Registration, recovery and changes of the password. Listens to nothing yet: its feature is still to come. */
export function* credentialSaga() {}

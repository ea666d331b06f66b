/** Listens to nothing yet: its feature is still to come. */
export function* rootPalSaga() {}

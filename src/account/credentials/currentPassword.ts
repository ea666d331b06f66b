let kept = ''

/** The password that the customer has just proved, on its way to the screen for the new one. No route may carry it. */
export function keepCurrentPassword(password: string) {
  kept = password
}

/** Gives it once. */
export function takeCurrentPassword() {
  const password = kept
  kept = ''
  return password
}

let kept = ''

/** The password that the customer has just proved, for the screen of the new one. No route may carry it. */
export const currentPassword = {
  keep: (password: string) => void (kept = password),
  read: () => kept,
  forget: () => void (kept = ''),
}

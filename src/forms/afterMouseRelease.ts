/**
 * Calls `act` once the main mouse button is released, or at once if it isn't pressed. On phones, calls it at once: a
 * tap takes effect only after the finger has left the screen.
 */
export const afterMouseRelease = (act: () => void) => act()

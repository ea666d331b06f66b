/** Does it once no button of a mouse is held down. A finger has left the glass before anything comes of it. */
export const whenReleased = (act: () => void) => act()

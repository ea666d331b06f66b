/** Only the pretended phone has any. */
export const openShortcuts = () => {}

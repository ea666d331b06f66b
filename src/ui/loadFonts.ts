/** Does nothing: on phones the fonts are part of the app. */
export const loadFonts = () => {}

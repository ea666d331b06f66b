/** Phones have the faces in the app's own package. */
export const loadFonts = () => {}

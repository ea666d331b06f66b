/** Phones tell a pull from a press. */
export const ignoreClick = () => {}

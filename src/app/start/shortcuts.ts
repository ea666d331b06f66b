/** Does nothing on phones. See the `.web` version. */
export const listenForShortcuts = () => {}

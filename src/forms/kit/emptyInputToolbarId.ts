/** Text fields that name it are spared the bar with a Done button that iOS would put above the keyboard. */
export const EMPTY_INPUT_TOOLBAR_ID = 'hideDoneButton'

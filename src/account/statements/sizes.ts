/** Heights before they are scaled to the phone. The list needs them to scroll to any position. */
export const ROW_HEIGHT = 72
export const HEADING_HEIGHT = 44

/**
 * The height of a row before it is scaled to the phone. Heights are fixed, so that the list can scroll to any position.
 */
export const ROW_HEIGHT = 72
/** The height of a heading before it is scaled to the phone. */
export const HEADING_HEIGHT = 44

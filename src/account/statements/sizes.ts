/** Heights, before they are scaled to the phone. A list that knows them can jump to any place. */
export const ROW_HEIGHT = 72
export const HEADING_HEIGHT = 44

/** The largest file that a customer may pick, in bytes. */
export const MAX_FILE_SIZE = 5 * 1024 * 1024

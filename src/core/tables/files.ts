/**
 * 5 MiB, which is 5,242,880 when the size is counted in bytes.
 */
export const MAX_FILE_SIZE = 5 * 1024 * 1024

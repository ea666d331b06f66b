/** The default for requests. In milliseconds, like all below except the last. */
export const DEFAULT_HTTP_TIMEOUT = 30_000
export const GET_FILE_TIMEOUT = 60_000
/**
 * For requests that sign or move money, and for the details and the agreement of a loan. A shorter timeout would make
 * customers try again while the first request still runs.
 */
export const LOAN_OFFER_HTTP_TIMEOUT = 90_000
/** For identity cards and selfies. */
export const TU_IDV_HTTP_TIMEOUT = 120_000
/** For documents and whole applications. */
export const UPLOAD_IMAGE_HTTP_TIMEOUT = 180_000
/** How long the submission of an application waits for steps that are still being saved. */
export const LATE_STEP_WAITING_TIME = 5000

/** How long a button ignores further presses. */
export const DEBOUNCE_TIME_FOR_DOUBLE_CLICK = 1000
/** How long new content takes no press, so that it can be read first. */
export const READING_TIME = 500
/** How long touches are ignored while a screen, popup or sheet opens or closes: they were meant for the old one. */
export const TRANSITION_TIME = 300
/** How long an input waits for a screen, popup or picker to settle before it opens the keyboard. */
export const KEYBOARD_LIFT_UP_WAITING_TIME = 1000

/** In seconds. */
export const FIREBASE_REMOTE_CONFIG_EXPIRE_TIME = 300

/** For every request that names no time of its own. In milliseconds, like all below. */
export const DEFAULT_HTTP_TIMEOUT = 30_000
/** For downloads. */
export const GET_FILE_TIMEOUT = 60_000
/** For a loan that is to be signed, and for what signs or moves money: whoever gives up too soon does it twice. */
export const LOAN_OFFER_HTTP_TIMEOUT = 90_000
/** For identity cards and selfies. */
export const TU_IDV_HTTP_TIMEOUT = 120_000
/** For documents and whole applications. */
export const UPLOAD_IMAGE_HTTP_TIMEOUT = 180_000
/** So long the submission of an application waits for a step that is still on its way. */
export const LATE_STEP_WAITING_TIME = 5000

/** How long a button ignores further presses. */
export const DEBOUNCE_TIME_FOR_DOUBLE_CLICK = 1000
/** What has just come to the front takes no press for so long: nobody can have read it. */
export const MOMENT_TO_READ = 500
/** While a screen, a popup or a sheet changes: a tap in this time was meant for what is on its way out. */
export const CHANGE_TIME = 300
/** How long an input waits for a screen, popup or picker to settle before it brings up the keyboard. */
export const KEYBOARD_LIFT_UP_WAITING_TIME = 1000

/** In seconds. */
export const FIREBASE_REMOTE_CONFIG_EXPIRE_TIME = 300

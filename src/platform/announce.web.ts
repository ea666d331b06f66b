import type * as phone from './announce'

/** Does nothing: browsers announce only what changes in a live region. */
export const announce: typeof phone.announce = () => () => {}

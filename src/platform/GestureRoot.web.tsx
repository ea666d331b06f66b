// A browser sees them everywhere.
export { Fragment as GestureRoot } from 'react'

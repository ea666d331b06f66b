// A browser sees gestures everywhere, and keeps its own keyboard out of the way.
export { Fragment as PhoneRoot } from 'react'

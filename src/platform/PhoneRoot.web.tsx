// Browsers handle gestures and the keyboard without a provider.
export { Fragment as PhoneRoot } from 'react'

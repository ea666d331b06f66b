export * from './accessSchemas'
export * from './accountSchemas'
export * from './applicationSchemas'
export * from './crossSellSchemas'
export * from './hkid'
export * from './offerSchemas'
export {
  cnNameRegex,
  digitsOnlyRegex,
  enCharRegexV2,
  enNumRegex,
  letterAndDigitsOnly,
  newPasswordRegex,
  nonDigitRegex,
  noZeroInitialRegex,
  noZeroRegex,
} from './patterns'
export * from './uploadSchemas'
export * from './workAndHomeSchemas'

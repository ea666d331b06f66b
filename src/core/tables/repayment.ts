/**
 * Tells apart three ways to repay and four states of the highlighted amount, `EMPTY` among them.
 */
export const RepaymentFPS = 'FPS'
export const RepaymentSevenEleven = 'SEVEN_ELEVEN'
export const RepaymentCircleK = 'CIRCLE_K'

/** Which suggested amount is highlighted. */
export const SUGGESTED_FUND_SELECTED = {
  REV_MIN_PAY: 'revolving Min Pay',
  REV_CURR_PAY: 'revolving Current Pay',
  INST_CURR_PAY: 'instalment Current Pay',
  EMPTY: 'empty',
} as const

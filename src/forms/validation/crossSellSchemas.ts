import { flag, form, record, text } from './typedYup'

/** The gift and the way to collect the card are required only if the credit card is chosen. */
export const crossSellProductSchema = form({
  checkBoxRevolvingLoan: flag(),
  checkBoxCreditCard: flag(),
  promoCode: text(),
  welcomeGift: record({}).when('checkBoxCreditCard', {
    is: true,
    then: gift => gift.required('crossSell:form_gift_required'),
  }),
  cardCollectMethod: text().when('checkBoxCreditCard', {
    is: true,
    then: method => method.required('crossSell:form_collection_method_required'),
  }),
  cardCollectBranch: text().when(['checkBoxCreditCard', 'cardCollectMethod'], {
    is: (hasCard?: boolean, method?: string) => hasCard && method === 'BRANCH',
    then: branch => branch.required('crossSell:form_pick_up_branch_required'),
  }),
})

/**
 * The lender's policies, in the order in which they are listed. `media` is the key of the PDF file in the lender's
 * content.
 */
export const POLICIES = [
  { title: 'drawerMenu:terms_and_conditions', media: 'TERMS_AND_CONDITIONS@PDF' },
  { title: 'drawerMenu:privacy_policy', media: 'PRIVACY_POLICY@PDF' },
  { title: 'drawerMenu:hyperlink_policy', media: 'HYPERLINK_POLICY@PDF' },
  { title: 'drawerMenu:important_declaration', media: 'IMPORTANT_DECLARATION@PDF' },
  { title: 'drawerMenu:note_to_intending_borrowers', media: 'NOTICES_TO_CUSTOMER@PDF' },
  { title: 'drawerMenu:beware_of_money_lending_scams', media: 'BEWARE_SCAMS@PDF' },
] as const

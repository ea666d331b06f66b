/**
 * Holds the English texts for offering more products with a loan application, from the choice of
 * product, promo code, gift and card collection to the terms and the final message. Products are
 * keyed by code: '08' needs its quotes to keep the zero, while 88 becomes the string '88'.
 * JavaScript lists whole-number keys first, so a loop meets 88 before '08'. The note of '08' is
 * joined into one string with line breaks, and the signs `, # and ^ tie its lines to the label and
 * the description, so keep them in step.
 */
export const crossSell = {
  see_product_btn_label: 'SEE OUR PICKS FOR YOU',
  page_description:
    '[⚡Express Approval] Enjoy priority services to accelerate the loan processing by applying any of the below service(s), get the cash as quick as today!',
  note_label: 'Note:',
  products: {
    '08': {
      name: 'Apply for Zolva Revolving Loan',
      label: 'Instant cash round-the-clock`',
      description:
        'Application amount is preset at HK$20,000, interest charged on daily basis#, no charge for unused credit line^ and revolving credit limit upon repayment.',
      note: [
        "`Instant electronic transfer is not available during the system maintenance periods (Monday to Sunday 9:00pm-12:00am, Sunday 12:00am-8:30am and 1:45pm-3:15pm) and is subject to the terms of each bank. The accumulated daily withdrawal should be HK$80,000 or below, except within the Company's business hours.",
        '#Interest is counted from the day on which the payment instruction is issued.',
        '^The customer pays the annual fee of the account under the loan agreement.',
      ].join('\n'),
    },
    88: {
      name: 'Apply for veyo Credit Card',
      label: '5% CashBack*',
      description:
        'Start using your virtual credit card in the App and enjoy 5% CashBack on online spending instantly when your application is approved.',
      note: '*Terms and conditions applied. Please refer to https://www.veyo.example/en/legal for details.',
    },
  },
  submit_btn_label: 'CONFIRM & SUBMIT',
  back_btn_label: 'Skip it for now, back to home',
  promo_code_field_label: 'Promo Code (If applicable)',
  promo_code_valid: '✔ Promo Code is applied',
  promo_code_invalid: 'Promo Code is invalid or expired',
  gift_selection_heading: 'Select your welcome gift',
  form_gift_required: 'Please select your welcome gift',
  card_collection_preference: 'Card Collection Preference',
  collection_methods: {
    collection_title: 'YOUR CARD COLLECTION PREFERENCE',
    delivery: 'Send to your address',
    pick_up: 'Pick up at OV branches',
    pick_up_branch_title: 'SELECT PICK UP LOCATION',
  },
  form_collection_method_required: 'Select your card collection preference',
  form_pick_up_branch_required: 'Select pick up location',
  cc_tnc: {
    title: 'Important Terms and Conditions for Credit Card Services',
    confirm_btn_label: 'ACCEPT & SUBMIT',
    back_label: 'Back',
  },
  submit_successful: {
    title_submitted_successfully: 'SUBMIT SUCCESSFULLY',
    description_submitted_successfully:
      'We have speed up your approval process. Once approved, we will notify you by SMS and e-mail. ',
    label_submission_date: 'Submission Date',
    button_back_to_home: 'BACK TO HOME',
  },
  zolva_terms: {
    header: 'Important Terms and Conditions for Zolva',
    company_personal_data_privacy_title: "Company's Personal Data Privacy Policy Statement",
    customer_declaration_title: 'Customer Declaration',
    t_and_c_for_auth_procedures_title: 'Terms and Conditions for Authentication Procedures',
    ovf_whatsapp_business_terms_title: 'OVF WhatsApp Business Official Account Terms and Conditions',
    terms_and_conditions_title: 'Term and Conditions',
    declaration_on_disclosure_information_title: 'Declaration on Disclosure of the Information of Third Party',
  },
}

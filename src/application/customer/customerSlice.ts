import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { CUSTOMER_TYPE } from '@/core/tables/customers'

/**
 * `customerId` is the number of the identity card, with a hyphen before its check character. `mobileNo` has eight
 * digits.
 */
export type Applicant = { customerId: string; mobileNo: string }

export type CustomerState = {
  /**
   * The identity card number of the customer who applies through their online account. Null for a visitor's
   * application, even while a customer is logged in.
   */
  accountHolder: string | null
  /** The applicant whom `customerType` belongs to: identity card and mobile number, joined in one text. */
  applicant: string
  /** The gateway's last answer: "exist" or "new". Empty or undefined while unknown. */
  customerType?: string
  /** The details that an existing customer has changed, as ids of `EXISTING_CUSTOMER_INFO_MAPPER`. */
  isDirty: number[]
  /** The lender's data about an existing customer, unchecked. */
  existingCustomerInfo: Record<string, unknown>
}

const customerState: CustomerState = {
  accountHolder: null,
  applicant: '',
  customerType: '',
  isDirty: [],
  existingCustomerInfo: {},
}

export const customerSlice = createSlice({
  name: 'customer',
  initialState: customerState,
  reducers: {
    /** Sets who applies: the identity card number of a customer with an account, or null for a visitor. */
    setAccountHolder(state, { payload }: PayloadAction<string | null>) {
      state.accountHolder = payload
    },
    /** Sets the applicant. If it is another one than before, `customerType` is cleared. */
    setApplicant(state, { payload }: PayloadAction<string>) {
      if (payload !== state.applicant) state.customerType = ''
      state.applicant = payload
    },
    /** Starts the saga that requests the customer type. */
    setVerifyCustomerType(_state, _action: PayloadAction<Applicant & { ecoTrxId: string }>) {},
    setVerifyCustomerTypeSuccess(state, { payload }: PayloadAction<string | undefined>) {
      state.customerType = payload
    },
    setVerifyCustomerTypeFailure() {},

    /** Records that an existing customer has updated this detail. */
    setFieldIsDirty(state, { payload }: PayloadAction<number>) {
      state.isDirty.push(payload)
    },
    /** Records that this detail is no longer updated. */
    removeFieldIsDirty(state, { payload }: PayloadAction<number>) {
      state.isDirty = state.isDirty.filter(id => id !== payload)
    },
    /** Records that no detail is updated. */
    resetDirtyArray(state) {
      state.isDirty = []
    },
    resetCustomer: () => customerState,

    /** Starts the saga that requests the data of an existing customer. */
    setExistingCustomerInfo(_state, _action: PayloadAction<Applicant>) {},
    setExistingCustomerInfoSuccess(state, { payload }: PayloadAction<CustomerState['existingCustomerInfo']>) {
      state.existingCustomerInfo = payload
    },
    setExistingCustomerInfoFailure() {},
  },
  selectors: {
    applicantSelector: state => state.applicant,
    customerTypeSelector: state => state.customerType,
    isExistingCustomerSelector: state => state.customerType === CUSTOMER_TYPE.EXISTING,
    isDirtySelector: state => state.isDirty,
  },
})

export const {
  setAccountHolder,
  setApplicant,
  setVerifyCustomerType,
  setVerifyCustomerTypeSuccess,
  setVerifyCustomerTypeFailure,
  setFieldIsDirty,
  removeFieldIsDirty,
  resetDirtyArray,
  resetCustomer,
  setExistingCustomerInfo,
  setExistingCustomerInfoSuccess,
  setExistingCustomerInfoFailure,
} = customerSlice.actions

export const { applicantSelector, customerTypeSelector, isExistingCustomerSelector, isDirtySelector } =
  customerSlice.selectors

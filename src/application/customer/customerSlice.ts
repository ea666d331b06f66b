import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { CUSTOMER_TYPE } from '@/core/tables/customers'

/** The identity card with a hyphen before its check character, and the eight digits of the mobile number. */
export type Applicant = { customerId: string; mobileNo: string }

export type CustomerState = {
  /** The identity card of the account holder who applies. A visitor has none, whoever is logged in on the phone. */
  accountHolder: string | null
  /** Whose type it is: the identity card and the mobile number, in one text. */
  applicant: string
  /** As the gateway last answered it: "exist" or "new"; empty while unknown. */
  customerType?: string
  /** What an existing customer changed on the short form, as values of EXISTING_CUSTOMER_INFO_MAPPER. */
  isDirty: number[]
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
    /** Said once, as an application begins. */
    setAccountHolder(state, { payload }: PayloadAction<string | null>) {
      state.accountHolder = payload
    },
    /** The type belongs to the applicant: of another one it is unknown. */
    setApplicant(state, { payload }: PayloadAction<string>) {
      if (payload !== state.applicant) state.customerType = ''
      state.applicant = payload
    },
    setVerifyCustomerType(_state, _action: PayloadAction<Applicant & { ecoTrxId: string }>) {},
    setVerifyCustomerTypeSuccess(state, { payload }: PayloadAction<string | undefined>) {
      state.customerType = payload
    },
    setVerifyCustomerTypeFailure() {},

    setFieldIsDirty(state, { payload }: PayloadAction<number>) {
      state.isDirty.push(payload)
    },
    removeFieldIsDirty(state, { payload }: PayloadAction<number>) {
      state.isDirty = state.isDirty.filter(part => part !== payload)
    },
    resetDirtyArray(state) {
      state.isDirty = []
    },
    resetCustomer: () => customerState,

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

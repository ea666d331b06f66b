import { CONTACT_FORM, GENERIC_OTP_FORM, HKID_FORM, LOAN_FORM, RESIDENTIAL_FORM } from '@/core/tables/formNames'
import { formReducer, initialState, type FormAction, type FormState } from './formStore'

const run = (...actions: FormAction[]) => actions.reduce<FormState>(formReducer, initialState)
const data = { values: { repayTenor: '24', loanAmount: 5000 }, errors: { loanAmount: 'wrong' } }
const filled: FormAction = { type: 'UPDATE_FORM', payload: { id: LOAN_FORM, data } }

test('UPDATE_VALUES and UPDATE_ERRORS replace the whole form', () => {
  const values: FormAction = { type: 'UPDATE_VALUES', payload: { id: LOAN_FORM, data: { repayTenor: '6' } } }
  const errors: FormAction = { type: 'UPDATE_ERRORS', payload: { id: LOAN_FORM, data: { repayTenor: 'wrong' } } }
  expect(run(filled, values)[LOAN_FORM]).toEqual({ values: { repayTenor: '6' } })
  expect(run(filled, errors)[LOAN_FORM]).toEqual({ errors: { repayTenor: 'wrong' } })
})

test('BULK_UPDATE_FORMS merges fields into the stored forms, and replaces nested fields as a whole', () => {
  const oldDistrict = { districtValue: 'HK', areaValue: 'EAST' }
  const staged = `TEMP_${RESIDENTIAL_FORM}` as const
  const state = run(
    filled,
    { type: 'UPDATE_VALUES', payload: { id: RESIDENTIAL_FORM, data: { floor: '12', districtAndArea: oldDistrict } } },
    {
      type: 'BULK_UPDATE_FORMS',
      payload: {
        [LOAN_FORM]: { values: { repayTenor: '6' } },
        [RESIDENTIAL_FORM]: { values: { districtAndArea: { districtValue: 'KL' } } },
        [staged]: { values: { floor: '7' } },
        [CONTACT_FORM]: undefined,
      },
    },
  )
  expect(state[LOAN_FORM]).toEqual({ ...data, values: { repayTenor: '6', loanAmount: 5000 } })
  expect(state[RESIDENTIAL_FORM]?.values).toEqual({ floor: '12', districtAndArea: { districtValue: 'KL' } })
  expect(state[staged]).toEqual({ values: { floor: '7' }, errors: {} })
  expect(state[CONTACT_FORM]).toEqual(initialState[CONTACT_FORM])
})

test('a resumed application replaces only the allowed forms, and a reset restores the initial ones', () => {
  const stage: FormAction = {
    type: 'BULK_UPDATE_FORMS',
    payload: {
      [`TEMP_${LOAN_FORM}`]: { values: { repayTenor: '36' } },
      [`TEMP_${HKID_FORM}`]: { values: { dob: '' } },
    },
  }
  const commit: FormAction = {
    type: 'COMMIT_RESUME_FORMS',
    payload: { allowedForms: [LOAN_FORM, CONTACT_FORM], prefix: 'TEMP_' },
  }
  const state = run(filled, stage, commit)
  expect(state[LOAN_FORM]).toEqual({ values: { repayTenor: '36' }, errors: {} })
  expect(state).not.toHaveProperty(`TEMP_${LOAN_FORM}`)
  expect(state).toHaveProperty(`TEMP_${HKID_FORM}`)
  expect(state[CONTACT_FORM]).toBe(initialState[CONTACT_FORM])
  const afterDrop = formReducer(state, { type: 'DROP_RESUME_FORMS', payload: { prefix: 'TEMP_' } })
  expect(afterDrop).not.toHaveProperty(`TEMP_${HKID_FORM}`)
  expect(afterDrop[LOAN_FORM]).toBe(state[LOAN_FORM])

  const afterReset = formReducer(state, { type: 'RESET_FORM' })
  expect(afterReset[LOAN_FORM]?.values).toEqual({ repayTenor: '12' })
  expect(afterReset).not.toHaveProperty(`TEMP_${HKID_FORM}`)
  expect(afterReset).not.toHaveProperty(GENERIC_OTP_FORM)
})

/*
 * Feeds actions straight to the reducer, without a store, to show that one profile merges its
 * updates while the other is replaced.
 */
import { FormFillingEmptySet } from '@/core/tables/iamSmart'
import {
  iAMSmartSlice,
  iAMSmartState,
  type IAMSmartState,
  updateIAMSmartFormInfo,
  updateTempIAMSmartFormInfo,
} from './iAMSmartSlice'

type Action = Parameters<typeof iAMSmartSlice.reducer>[1]
/**
 * Each call begins with the initial state, so no test depends on another.
 */
const after = (...actions: Action[]) => actions.reduce<IAMSmartState>(iAMSmartSlice.reducer, iAMSmartState)

test('an update changes only its own fields, and the empty profile clears all', () => {
  const profile = [
    updateIAMSmartFormInfo({ englishSurname: 'CHAN', homePhone: '20000001' }),
    updateIAMSmartFormInfo({ homePhone: '20000002', isHomePhoneChanged: true }),
  ]
  expect(after(...profile).iAMSmartFormInfo).toEqual({
    englishSurname: 'CHAN',
    homePhone: '20000002',
    isHomePhoneChanged: true,
  })
  // The update merges, so this holds only if the empty set has a key for each field filled before,
  // including isHomePhoneChanged.
  expect(after(...profile, updateIAMSmartFormInfo(FormFillingEmptySet)).iAMSmartFormInfo).toEqual(FormFillingEmptySet)
})

test('the profile of a resumed application replaces the whole profile before it', () => {
  const state = after(
    updateTempIAMSmartFormInfo({ englishSurname: 'CHAN', homePhone: '20000001' }),
    updateTempIAMSmartFormInfo({ englishSurname: 'LEE' }),
  )
  // A merge would have kept 20000001 beside LEE.
  expect(state.tempIAMSmartFormInfo).toEqual({ englishSurname: 'LEE' })
})

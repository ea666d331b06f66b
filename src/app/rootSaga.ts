import { spawn } from 'typed-redux-saga'
import { rootCmsSaga } from '@/core/content/contentSaga'
import { rootLanguageSaga } from '@/core/language/languageSaga'
import { rootDistrictSaga, rootOptionSaga } from '@/core/reference/referenceSaga'

const workflows = [rootLanguageSaga, rootDistrictSaga, rootCmsSaga, rootOptionSaga]

/** Each workflow stands alone, so that a fault in one leaves the others listening. */
export function* rootSaga() {
  for (const workflow of workflows) yield* spawn(workflow)
}

import { eyeSaga } from './eyeSaga'
import { moneySaga } from './moneySaga'
import { readingSaga } from './readingSaga'

export function* servicingSaga() {
  yield* readingSaga()
  yield* moneySaga()
  yield* eyeSaga()
}

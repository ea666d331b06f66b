import { changeSaga } from './changeSaga'
import { eyeSaga } from './eyeSaga'
import { moneySaga } from './moneySaga'
import { readingSaga } from './readingSaga'

export function* servicingSaga() {
  yield* readingSaga()
  yield* changeSaga()
  yield* moneySaga()
  yield* eyeSaga()
}

import { readingSaga } from './readingSaga'

export function* servicingSaga() {
  yield* readingSaga()
}

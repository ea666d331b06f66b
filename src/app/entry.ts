import { registerRootComponent } from 'expo'
import { runWorkflows } from '@/core/store'
import { AppRoot } from './App'
import { rootSaga } from './rootSaga'

runWorkflows(rootSaga)
registerRootComponent(AppRoot)

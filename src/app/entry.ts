import { registerRootComponent } from 'expo'
import { runWorkflows } from '@/core/store'
import { App } from './App'
import { rootSaga } from './rootSaga'

runWorkflows(rootSaga)
registerRootComponent(App)

export { DrawnMap as MapView, DrawnPin as MapPin } from './drawnMap/DrawnMap'
export type { MapHandle, Place, Region } from './MapView'

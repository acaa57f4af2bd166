import { notBuilt, type AreaRoutes, type NoInputs } from '../shell/areaRoutes'
import { setFieldScanner } from '../trade/parts/FieldScanner'
import { ScanButton } from './scan/ScanButton'

setFieldScanner(ScanButton)

export interface DevicesInputs {
  labels: NoInputs
}

export const devicesRoutes: AreaRoutes<DevicesInputs> = {
  labels: notBuilt,
}

import { notBuilt, type AreaRoutes, type NoInputs } from '../../shell/areaRoutes'

export interface ScanInputs {
  docScan: NoInputs
}

export const scanRoutes: AreaRoutes<ScanInputs> = {
  docScan: notBuilt,
}

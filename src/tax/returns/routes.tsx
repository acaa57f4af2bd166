import { notBuilt, type AreaRoutes, type NoInputs } from '../../shell/areaRoutes'

export interface ReturnsInputs {
  gst: NoInputs
}

export const returnsRoutes: AreaRoutes<ReturnsInputs> = {
  gst: notBuilt,
}

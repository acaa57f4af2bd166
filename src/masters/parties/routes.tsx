import { notBuilt, type AreaRoutes, type FirstValues, type NoInputs } from '../../shell/areaRoutes'

export interface PartiesInputs {
  customers: { startAdding?: true; partyStart?: FirstValues }
  suppliers: { startAdding?: true; partyStart?: FirstValues }
  customerGroups: NoInputs
}

export const partiesRoutes: AreaRoutes<PartiesInputs> = {
  customers: notBuilt,
  suppliers: notBuilt,
  customerGroups: notBuilt,
}

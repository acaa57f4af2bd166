import { notBuilt } from '#/shell/areaRoutes'

export const KarigarLedgerPanel = notBuilt

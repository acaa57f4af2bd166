/*
 * Maps the three desk routes to their screens through deskOf, each with its list of writes as the
 * first argument. The mandi route takes that list from FORM_WRITES, the dairy route derives it
 * from the dairy panels, and the warehouse route spells out its two.
 */
import { deskOf } from '#/desks/kit/Desk'
import { writesOf } from '#/desks/kit/Panels'
import type { Again } from '#/net/keep/again'
import type { AreaRoutes, NoInputs } from '#/shell/areaRoutes'
import { DairyScreen, PANELS as DAIRY_PANELS } from './dairy/screens/DairyScreen'
import { FORM_WRITES } from './rules/againMode'
import type { ArrivalStart } from './rules/arrivalStart'
import type { MandiMode } from './rules/modes'
import { MandiScreen } from './screens/MandiScreen'
import { WarehouseScreen } from './storage/screens/WarehouseScreen'

/**
 * The inputs of mandi are all optional, so an empty object is enough to open it.
 */
export interface MandiInputs {
  mandi: { tab?: string; start?: ArrivalStart; view?: MandiMode; again?: Again }
  warehouse: NoInputs
  dairy: NoInputs
}

export const mandiRoutes: AreaRoutes<MandiInputs> = {
  mandi: deskOf(FORM_WRITES, ({ tab, start, view }) => (
    <MandiScreen tab={tab} start={start} view={view} />
  )),
  warehouse: deskOf(['POST /warehouse/lots', 'POST /warehouse/lots/{id}/entries'], () => (
    <WarehouseScreen />
  )),
  dairy: deskOf(writesOf(DAIRY_PANELS), () => <DairyScreen />),
}

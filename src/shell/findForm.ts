import type { Again } from '../net/keep/again'
import type { QueuedWrite } from '../net/keep/model'
import { sends } from '../net/keep/paths'
import type { Shell } from './areaRoutes'
import { notBuilt } from './areaRoutes'
import { type Route, type RouteName, ROUTES } from './areas'
import { isBuilt } from './Screen'

/** What opens the form that sent a write; null where this application has none. */
export function findForm(write: QueuedWrite, open: Shell['open']): ((again: Again) => void) | null {
  const name = (Object.keys(ROUTES) as RouteName[]).find((each) => {
    const draw = ROUTES[each]
    return draw !== notBuilt && draw.writes?.some((route) => sends(route, write))
  })
  // Only a route that takes `again` says what it writes.
  const routeWith = (again?: Again) => ({ name, again }) as Route
  return name && isBuilt(routeWith()) ? (again) => open(routeWith(again)) : null
}

import type { Again } from '../net/keep/again'
import type { QueuedWrite } from '../net/keep/model'
import { sends } from '../net/keep/paths'
import type { Shell } from './areaRoutes'
import { type Route, type RouteName, ROUTES } from './areas'
import { mayShow } from './Screen'

/** What opens the form that sent a write; null where this application has none. */
export function findForm(write: QueuedWrite, open: Shell['open']): ((again: Again) => void) | null {
  const name = (Object.keys(ROUTES) as RouteName[]).find((each) =>
    ROUTES[each].writes?.some((route) => sends(route, write)),
  )
  // Only a route that takes `again` says what it writes.
  const routeWith = (again?: Again) => ({ name, again }) as Route
  return name && mayShow(routeWith()) ? (again) => open(routeWith(again)) : null
}

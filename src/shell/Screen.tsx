import { APP_MODE } from '../app/mode'
import type { DrawScreen, Shell } from './areaRoutes'
import { type Route, type RouteInputs, type RouteName, ROUTES } from './areas'
import { Boundary } from '../ui/Boundary'
import { Ways } from '../ui/page/ways'
import { BrokenScreen } from './BrokenScreen'
import { routeAllowed } from './counterRoutes'
import { inTabs } from './routeStack'

const visits = new WeakMap<Route, number>()
let lastVisit = 0

/** Two bills opened one after the other are two screens, although their routes have one name. */
function visitOf(route: Route): number {
  const known = visits.get(route)
  if (known) return known
  lastVisit += 1
  visits.set(route, lastVisit)
  return lastVisit
}

/** Whether this application can show it: the counter has fewer screens. */
export const mayShow = ({ name }: Route): boolean => routeAllowed(APP_MODE, name)

/** Whether `record` is one of the records that `list` shows. */
export const isRecordOf = (list: Route | undefined, record: Route): boolean =>
  list !== undefined && ROUTES[record.name].list === list.name

/** The screen of one visit. */
export function Screen({ route, shell }: { route: Route; shell: Shell }) {
  // The table has a drawing function for each name with just that name's inputs.
  const draw = ROUTES[route.name] as DrawScreen<RouteInputs[RouteName]>
  const hasBelow = !inTabs(route.name) && route.name !== 'counter'
  return (
    <Boundary
      key={visitOf(route)}
      broken={<BrokenScreen onBack={hasBelow ? shell.back : undefined} />}
    >
      <Ways value={shell}>{draw({ inputs: route, shell })}</Ways>
    </Boundary>
  )
}

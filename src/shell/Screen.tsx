import { APP_MODE } from '../app/mode'
import type { DrawScreen, Shell } from './areaRoutes'
import { notBuilt } from './areaRoutes'
import { type Route, type RouteInputs, type RouteName, ROUTES } from './areas'
import { Boundary } from '../ui/Boundary'
import { BrokenScreen } from './BrokenScreen'
import { routeAllowed } from './counterRoutes'
import { NotBuiltScreen } from './NotBuiltScreen'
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
export const isBuilt = ({ name }: Route): boolean =>
  ROUTES[name] !== notBuilt && routeAllowed(APP_MODE, name)

/** Whether `record` is one of the records that `list` shows. */
export function isRecordOf(list: Route | undefined, record: Route): boolean {
  const draw = ROUTES[record.name]
  return draw !== notBuilt && list !== undefined && draw.list === list.name
}

/** The screen of one visit. */
export function Screen({ route, shell }: { route: Route; shell: Shell }) {
  // The table has a drawing function for each name with just that name's inputs.
  const draw = ROUTES[route.name] as DrawScreen<RouteInputs[RouteName]> | typeof notBuilt
  const hasBelow = !inTabs(route.name) && route.name !== 'counter'
  return (
    <Boundary
      key={visitOf(route)}
      broken={<BrokenScreen onBack={hasBelow ? shell.back : undefined} />}
    >
      {draw === notBuilt ? (
        <NotBuiltScreen
          {...(!inTabs(route.name) && { onBack: shell.back })}
          onBill={APP_MODE === 'counter' ? undefined : () => shell.open({ name: 'newInvoice' })}
        />
      ) : (
        draw({ inputs: route, shell })
      )}
    </Boundary>
  )
}

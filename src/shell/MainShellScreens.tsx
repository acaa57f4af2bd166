import { type ReactNode, useCallback, useEffect, useMemo, useState } from 'react'
import { APP_MODE } from '../app/mode'
import { beginning } from '../app/tryOut'
import { onBackPress } from '../platform/back'
import { routeAllowed } from '../sell/counter/rules/counterRoutes'
import { type Route, type RouteInputs, type RouteName, ROUTES } from './areas'
import { type DrawScreen, notBuilt, type Shell } from './areaRoutes'
import { runBackGuards } from './backGuards'
import { NotBuiltScreen } from './NotBuiltScreen'
import { popRoute, pushRoute, TAB_NAMES } from './routeStack'

const startRoute: Route = APP_MODE === 'counter' ? { name: 'counter' } : { name: 'home' }

function firstStack(): readonly Route[] {
  const asked = beginning?.route as Route | undefined
  return asked && Object.hasOwn(ROUTES, asked.name) ? pushRoute([startRoute], asked) : [startRoute]
}

const isTab = (name: string): boolean => TAB_NAMES.some((tab) => tab === name)

/** A tab that is already on the stack keeps its place, and takes the inputs it is opened with. */
function opened(stack: readonly Route[], route: Route): readonly Route[] {
  const next = pushRoute(stack, route)
  const carriesInputs = isTab(route.name) && Object.keys(route).length > 1
  return carriesInputs ? [...next.slice(0, -1), route] : next
}

function draw(route: Route, shell: Shell): ReactNode {
  const screen = ROUTES[route.name] as DrawScreen<RouteInputs[RouteName]> | typeof notBuilt
  if (screen === notBuilt) return <NotBuiltScreen onBack={shell.back} />
  return screen({ inputs: route, shell })
}

interface MainShellScreensProps {
  /** Told whether the counter screen is on top. */
  onCounter: (isCounter: boolean) => void
}

/** The stack of routes; only the top one has a screen, the others are built again when one returns. */
export function MainShellScreens({ onCounter }: MainShellScreensProps) {
  const [stack, setStack] = useState(firstStack)
  const top = stack.at(-1) ?? startRoute

  const back = useCallback(() => setStack(popRoute), [])
  const open = useCallback((route: Route) => {
    if (routeAllowed(APP_MODE, route.name)) setStack((now) => opened(now, route))
  }, [])
  const shell = useMemo<Shell>(() => ({ back, open }), [back, open])

  useEffect(() => onCounter(top.name === 'counter'), [onCounter, top])

  const canGoBack = stack.length > 1
  useEffect(
    () =>
      onBackPress(() => {
        if (runBackGuards()) return true
        if (canGoBack) back()
        // On the last screen the press is the phone's, which leaves the application.
        return canGoBack
      }),
    [back, canGoBack],
  )

  return draw(top, shell)
}

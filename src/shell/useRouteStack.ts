import { useCallback, useEffect, useMemo, useState } from 'react'
import { APP_MODE } from '../app/mode'
import { beginning } from '../app/tryOut'
import { tr } from '../i18n/tr'
import { alert } from '../platform/alert'
import { onBackPress } from '../platform/back'
import { CHANGE_IN_ORVANTA } from '../sell/counter/rules/changeInOrvanta'
import { type Route, ROUTES } from './areas'
import { runBackGuards, runRecordGuards, setBackPress } from './backGuards'
import { routeAllowed } from './counterRoutes'
import { isTab, popRoute, pushRoute } from './routeStack'

const START: Route = APP_MODE === 'counter' ? { name: 'counter' } : { name: 'home' }

function firstStack(): readonly Route[] {
  const asked = beginning?.route as Route | undefined
  return asked && Object.hasOwn(ROUTES, asked.name) ? pushRoute([START], asked) : [START]
}

/** A tab that is already on the stack keeps its place, and takes the inputs it is opened with. */
function opened(stack: readonly Route[], route: Route): readonly Route[] {
  const next = pushRoute(stack, route)
  const carriesInputs = isTab(route.name) && Object.keys(route).length > 1
  return carriesInputs ? [...next.slice(0, -1), route] : next
}

/** The screens that are open, one on the other, and the phone's back button. */
export function useRouteStack() {
  const [stack, setStack] = useState(firstStack)

  const back = useCallback(() => setStack(popRoute), [])
  const toStart = useCallback(() => setStack([START]), [])
  const open = useCallback((route: Route) => {
    if (routeAllowed(APP_MODE, route.name)) setStack((now) => opened(now, route))
    else if (APP_MODE === 'counter') {
      // A button that does nothing is pressed again and again while a customer waits.
      alert(tr(CHANGE_IN_ORVANTA), tr('This counter does not have that screen.'))
    }
  }, [])

  /** What the list beside the top screen does: the top screen is left first, if it lets itself be. */
  const fromList = useMemo(() => {
    const leaveRecord = (then: () => void) => {
      if (runRecordGuards()) return
      back()
      then()
    }
    return {
      back: () => leaveRecord(back),
      open: (route: Route) => leaveRecord(() => open(route)),
    }
  }, [back, open])

  const canGoBack = stack.length > 1
  useEffect(() => {
    const press = () => {
      if (runBackGuards()) return true
      if (canGoBack) back()
      // On the last screen the press is the phone's, which leaves the application.
      return canGoBack
    }
    const stops = [onBackPress(press), setBackPress(press)]
    return () => stops.forEach((stop) => stop())
  }, [back, canGoBack])

  return { top: stack.at(-1) ?? START, below: stack.at(-2), open, back, toStart, fromList }
}

import { createContext, useContext } from 'react'
import type { Shell } from '#/shell/areaRoutes'
import type { Route } from '#/shell/areas'
import { leaveForms } from './useAskedBack'

/** The ways from the screen that is on show: for what stands deep in it, or in many of them. */
export const Ways = createContext<Pick<Shell, 'open' | 'mayShow'>>({
  open: () => undefined,
  mayShow: () => false,
})

/** Opens another screen, after a question where something is typed; nothing where this application has it not. */
export function useWay(route: Route): (() => void) | undefined {
  const { open, mayShow } = useContext(Ways)
  return mayShow(route) ? () => leaveForms(() => open(route)) : undefined
}

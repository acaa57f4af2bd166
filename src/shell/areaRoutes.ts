import type { ReactNode } from 'react'
import type { Route } from './areas'

/** What a screen can ask of the shell. */
export interface Shell {
  back: () => void
  open: (route: Route) => void
}

/** A route that is opened by its name alone. */
export type NoInputs = object

/** What a new record starts with, as far as whoever opens the screen knows it. */
export type FirstValues = Readonly<Record<string, unknown>>

/** The name of the screen is reserved; until it is built, the shell says so. */
export const notBuilt = 'not built'

export type DrawScreen<Inputs> = (screen: { inputs: Readonly<Inputs>; shell: Shell }) => ReactNode

/** The screens of an area by the names of their routes. */
export type AreaRoutes<Inputs> = {
  readonly [Name in keyof Inputs]: DrawScreen<Inputs[Name]> | typeof notBuilt
}

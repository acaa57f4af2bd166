import type { ComponentType, ReactNode } from 'react'
import type { Again } from '../net/keep/again'
import type { Route, RouteInputs, RouteName } from './areas'

/** What a screen can ask of the shell. */
export interface Shell {
  back: () => void
  open: (route: Route) => void
  /** Whether this application has the screen: menus leave out what it has not. */
  mayShow: (route: Route) => boolean
  /** Opens the sheet in which a person joins another shop's team. */
  joinTeam: () => void
  /** How much of a tab's foot lies under the bottom bar: a list ends with so much room. */
  bottomPad: number
}

/** A route that is opened by its name alone. */
export type NoInputs = object

/** What a new record starts with, as far as whoever opens the screen knows it. */
export type FirstValues = Readonly<Record<string, unknown>>

export interface DrawScreen<Inputs> {
  (screen: { inputs: Readonly<Inputs>; shell: Shell }): ReactNode
  /** The list whose records it shows. */
  readonly list?: RouteName
  /** What its forms send, as far as that may wait for a connection. */
  readonly writes?: readonly string[]
}

/**
 * The screen of one record: where there is room, it stands beside the list that it was opened from.
 *
 *     invoice: recordOf('invoices', ({ inputs, shell }) => <InvoiceScreen … />)
 */
export const recordOf = <Inputs>(list: RouteName, draw: DrawScreen<Inputs>): DrawScreen<Inputs> =>
  Object.assign(draw, { list })

/**
 * A screen with forms that may wait for a connection. What the server refuses of it opens the screen
 * again, with what was typed as its `again`.
 *
 *     rentals: formOf(['POST /rentals', 'PATCH /rentals/{id}'], ({ inputs, shell }) => …)
 */
export const formOf = <Inputs extends { again?: Again }>(
  writes: readonly string[],
  draw: DrawScreen<Inputs>,
): DrawScreen<Inputs> => Object.assign(draw, { writes })

/** The screens of an area by the names of their routes. */
export type AreaRoutes<Inputs> = {
  readonly [Name in keyof Inputs]: DrawScreen<Inputs[Name]>
}

/** What the assistant lays over the screens of the full application. */
export interface AssistantOverlays {
  Guide: ComponentType
  /** Tells the guide how to open screens, which one is on show, and which ones there are. */
  setGuideShell: (open: Shell['open'], top: Route, mayShow: Shell['mayShow']) => void
  VoiceInvoiceScreen: ComponentType<{
    onBack: () => void
    onReview: (voiceDraft: RouteInputs['newInvoice']['voiceDraft']) => void
    onByHand: () => void
  }>
}

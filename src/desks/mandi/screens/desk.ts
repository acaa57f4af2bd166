import type { ReactNode } from 'react'
import type { Again } from '#/net/keep/again'
import type { ArrivalStart } from '../rules/arrivalStart'
import type { MandiMode, ModeName } from '../rules/modes'

/** What a view can ask of the desk that it stands in. */
export interface Desk {
  /** Shows another view; back leads here again. */
  open: (next: MandiMode) => void
  /** The same, and back leads to where this view was opened from. */
  replace: (next: MandiMode) => void
  back: () => void
  /** The list of lots reads them anew, which may stand beside the view. */
  changed: () => void
  /** Opens a bill by its server id; one that was just made is fetched to the phone, too. */
  openBill: (serverId: string, isNew?: boolean) => void
  /** What a new arrival starts with. */
  start: ArrivalStart | undefined
  /** What the server refused of this view's form: it starts with that again. */
  again: Again | undefined
  online: boolean
}

export type ModeOf<Name extends ModeName> = Extract<MandiMode, { mode: Name }>

interface DeskView<Name extends ModeName> {
  draw: (desk: Desk, mode: ModeOf<Name>) => ReactNode
  /** Making one needs the server: it works the amounts out. */
  serverFigures?: true
}

/** The views of some modes. */
export type DeskViews<Names extends ModeName> = {
  readonly [Name in Names]: DeskView<Name>
}

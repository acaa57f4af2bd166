import type { AdvanceSource } from '#/billing/advanceSources'
import { trk } from '#/i18n/tr'

export const MOVE_KINDS = [
  ['GIVE', trk('Given on deposit')],
  ['EXCHANGE', trk('Exchanged empty for full')],
  ['RETURN', trk('Taken back, deposit refunded')],
  ['KEEP', trk('Not returned, deposit kept')],
] as const

export type MoveKind = (typeof MOVE_KINDS)[number][0]

/** What the money is, once the container stays with the customer. */
export const KEEP_AS = [
  ['SALE', trk('The price of the container (a sale)')],
  ['PENALTY', trk('A penalty for not returning it')],
] as const

export type KeepAs = (typeof KEEP_AS)[number][0]

export interface EmptiesMoveBody {
  contactId: string
  kind: MoveKind
  containerName: string
  qty: number
  depositPaise: number
  onDate: string
  /** The day of a deposit that was taken earlier, where somebody typed it: a phone's own clock may be days off. */
  takenOn?: string
  keepAs?: KeepAs
  billRef?: string
  note?: string
  /** How the deposit came, or goes back. */
  source?: AdvanceSource
}

export interface EmptiesMove extends Omit<
  EmptiesMoveBody,
  'keepAs' | 'billRef' | 'note' | 'source' | 'takenOn'
> {
  id: string
  contactName?: string | null
  keepAs?: KeepAs | null
  billRef?: string | null
  note?: string | null
  /** The deposit that came with it. */
  paymentId?: string | null
  /** What the shop has to do about it, in the server's words. */
  review?: string | null
  /** One that was wrong stays there, with the reason. */
  voidedAt?: string | null
  cancelReason?: string | null
}

export interface EmptiesSummary {
  customersHolding: number
  containersHeld: number
  depositHeldPaise: number
}

export interface EmptiesHolding {
  /** Of the customer and the container together. */
  id: string
  contactId: string
  contactName?: string | null
  containerName: string
  qty: number
  depositPaise: number
}

/** How many more of its containers each kind of entry leaves with the customer. */
export const OUT: Readonly<Record<MoveKind, 1 | 0 | -1>> = {
  GIVE: 1,
  EXCHANGE: 0,
  RETURN: -1,
  KEEP: -1,
}

/** Whether money changes hands with it. */
export const movesMoney = (kind: MoveKind): boolean => kind === 'GIVE' || kind === 'RETURN'

/** However it was typed, it is the same container. */
const plain = (name: string): string => name.trim().toLowerCase().replace(/\s+/g, ' ')

/** The customer and the container together, by which a holding is known. */
export const placeOf = ({
  contactId,
  containerName,
}: Pick<EmptiesMoveBody, 'contactId' | 'containerName'>): string =>
  `${contactId} ${plain(containerName)}`

export const MOST_CONTAINERS = 10_000_000
export const MOST_DEPOSIT_PAISE = 2_000_000_000

import { z } from 'zod'
import type { DriverAdvance, PayMode } from '#/desks/transport/fleet/records'
import { paise, text } from '../../frame/input'
import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'

export const payMode = z.enum(['CASH', 'UPI', 'BANK'])

/** Money that a driver got for a trip, and has to account for. */
export interface Advance extends Omit<DriverAdvance, 'id'> {
  tripId: string
  bankAccountId?: string | null
  /** The shift whose drawer the cash came out of. */
  paidFromShiftId?: string | null
}

/** What changed hands when a driver settled. */
export interface Squared {
  returnedPaise: number
  paidPaise: number
  /** Where nothing tells, in cash. */
  mode?: PayMode
  bankAccountId?: string | null
}

/** How a driver accounted for what he got. */
export interface Settlement extends Squared {
  on: string
  /** The moment: what is recorded on the trip after it, he did not pay. */
  at: string
  /** Null for what is recorded of it: where that is put right later, this follows. */
  spentPaise: number | null
  /** What he brought or got on later days, until nothing was left. */
  later?: (Squared & { id: string; on: string })[]
}

export const advances = (shop: Shop): Records<Advance> =>
  shop.records<Advance>('fleetAdvance', 'Advance')

/** The oldest first. */
export const advancesOf = (shop: Shop, tripId: string): Saved<Advance>[] =>
  advances(shop).list({ where: { tripId } })

export const advanceInput = z.object({
  amountPaise: paise.min(1),
  mode: payMode,
  note: text(120).nullish(),
})

export const settleInput = z.object({
  spentPaise: paise.nullish(),
  returnedPaise: paise,
  paidPaise: paise,
  mode: payMode.default('CASH'),
})

/*
 * Works out how a record already held on the phone will read once a waiting write has gone
 * through. effectOf tries the write's path, without its query, against the patterns in EFFECTS,
 * and the row that fits turns the write into new fields. Where the new value depends on the old
 * one, as with the stock left in a lot, the row gives a function instead, to be run on the record
 * later.
 */
import { millisToQtyString, qtyToMillis } from '#/billing/units'
import { isRecord } from '../isRecord'
import type { QueuedWrite } from './model'
import { withoutQuery } from './paths'

type Fields = Readonly<Record<string, unknown>>

/** What a record takes once a waiting write is through. */
interface WriteEffect {
  id: string
  set: Fields | Taking
}

/** Reckons on with what the record says, which must not have counted the write yet. */
type Taking = (record: Fields) => Fields

type Change = (write: QueuedWrite) => Fields | Taking | null

const becomes =
  (status: string): Change =>
  () => ({ status })

export function recordIn(body: string | null): Fields {
  try {
    const value: unknown = JSON.parse(body ?? '{}')
    return isRecord(value) ? value : {}
  } catch {
    return {}
  }
}

const takesStatus: Change = ({ body }) => {
  const { status } = recordIn(body)
  return typeof status === 'string' ? { status } : null
}

/**
 * A missing, non-text or unreadable quantity counts as 0, so it takes nothing off a lot.
 */
const millisOf = (value: unknown): number =>
  typeof value === 'string' ? (qtyToMillis(value) ?? 0) : 0

/** Else the next buyer at the auction would be sold what is gone. */
const takesOfLot: Change = ({ body }) => {
  const sale = recordIn(body)
  const sold = millisOf(sale['quantity'])
  const soldBags = Number(sale['bags'] ?? 0)
  return ({ leftQty, soldQty, bagsLeft, canSell, canReturn }) => {
    if (leftQty === undefined) return {}
    const left = Math.max(0, millisOf(leftQty) - sold)
    // With 12.5 left, a sale of 2.25 leaves 10.25 and PART_SOLD, and a further 10.25 leaves 0 and
    // SOLD. The record's own canSell and canReturn can be turned off here, but not on.
    return {
      leftQty: millisToQtyString(left),
      soldQty: millisToQtyString(millisOf(soldQty) + sold),
      bagsLeft: typeof bagsLeft === 'number' ? Math.max(0, bagsLeft - soldBags) : bagsLeft,
      status: left > 0 ? 'PART_SOLD' : 'SOLD',
      canSell: left > 0 && canSell,
      canReturn: left > 0 && canReturn,
      canEdit: false,
      canCancel: false,
    }
  }
}

const EFFECTS: [pattern: RegExp, change: Change][] = [
  [
    /^\/rentals\/([^/]+)\/return$/,
    ({ at }) => ({ status: 'RETURNED', returnedAt: new Date(at).toISOString() }),
  ],
  [/^\/rentals\/([^/]+)\/status$/, takesStatus],
  [/^\/consignment-notes\/([^/]+)\/status$/, takesStatus],
  [/^\/enrolments\/([^/]+)\/pause$/, becomes('PAUSED')],
  [/^\/enrolments\/([^/]+)\/resume$/, becomes('ACTIVE')],
  [/^\/enrolments\/([^/]+)\/cancel$/, becomes('CANCELLED')],
  [/^\/contract-projects\/([^/]+)\/status$/, takesStatus],
  [
    /^\/mandi\/lots\/([^/]+)\/cancel$/,
    () => ({ status: 'CANCELLED', canSell: false, canEdit: false, canCancel: false }),
  ],
  [/^\/mandi\/lots\/([^/]+)\/sales$/, takesOfLot],
  [
    /^\/mandi\/sales\/([^/]+)\/cancel$/,
    () => ({ status: 'CANCELLED', canEditRate: false, canCancel: false }),
  ],
]

/**
 * A row whose change gives null, such as a status write without a text status, counts as no match.
 */
export function effectOf(write: QueuedWrite): WriteEffect | null {
  const path = withoutQuery(write.path)
  for (const [pattern, change] of EFFECTS) {
    const id = pattern.exec(path)?.[1]
    const set = id === undefined ? null : change(write)
    if (id !== undefined && set) return { id, set }
  }
  return null
}

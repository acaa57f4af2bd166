/*
 * Works out how the kept answers change when a move is recorded or voided on this phone. Recording
 * adds the move to its list, and voiding marks it there. Both then go through moved, which adjusts
 * the totals and the holdings by the same signed amounts, with times as 1 to apply a move and -1
 * to take it back.
 */
import {
  adds,
  type Change,
  changes,
  deskKeep,
  does,
  keptList,
  rewrites,
} from '#/net/keep/rules/effects'
import { isAsked } from '#/net/keep/rules/fits'
import {
  type EmptiesHolding,
  type EmptiesMove,
  type EmptiesMoveBody,
  type EmptiesSummary,
  OUT,
  placeOf,
} from './move'

const moves = keptList<EmptiesMove>({
  route: '/empties/moves',
  fits: (move, { contactId }) => isAsked(contactId, move.contactId),
})

const FIRST_PAGE = '/empties/holdings?page=1'

interface Holdings {
  items: readonly EmptiesHolding[]
  pagination: { total: number; totalPages: number }
}

/** Who holds what after a move, or after it was taken back: an exchange leaves it as it was. */
function holdingsAfter(
  { items, pagination }: Holdings,
  move: EmptiesMove,
  times: 1 | -1,
): Holdings {
  const { contactId, contactName, containerName } = move
  const id = placeOf(move)
  // The sign for count and deposit alike: a return is -1, and voiding it +1. From 1 container and
  // Rs 500, a return of 1 with Rs 300 leaves 0 and Rs 200.
  const way = OUT[move.kind] * times
  const before = items.find((one) => one.id === id)
  const after = {
    ...(before ?? { id, contactId, contactName, containerName }),
    qty: (before?.qty ?? 0) + way * move.qty,
    depositPaise: (before?.depositPaise ?? 0) + way * move.depositPaise,
  }
  const others = items.filter((one) => one !== before)
  // A deposit alone keeps the holding listed, so that its rest can still be given back or kept.
  const isOpen = after.qty > 0 || after.depositPaise > 0
  const now = isOpen ? [after, ...others] : others
  // Goes up by 1 for a new holding, down by 1 for one that closes, and otherwise stays.
  const total = pagination.total + now.length - items.length
  return { items: now, pagination: { ...pagination, total } }
}

const isHolder = ({ items }: Holdings, contactId: string): boolean =>
  items.some((one) => one.contactId === contactId && one.qty > 0)

/**
 * The page given as first must be the one from before the move, because the change in holders is
 * the difference between it and the page after.
 */
function moved(move: EmptiesMove, times: 1 | -1, first: Holdings | undefined): readonly Change[] {
  const way = OUT[move.kind] * times
  const { contactId } = move
  const wasHolder = first && isHolder(first, contactId)
  // Who is not on the first of several pages may hold something all the same.
  const isKnown = first && (wasHolder || first.pagination.totalPages <= 1)
  // Counts customers, not holdings. Returning the last can while a crate is still out gives 1 - 1
  // = 0; returning the last container of all gives 0 - 1 = -1. Where the page cannot tell, the
  // count stays as it was.
  const holders = isKnown
    ? Number(isHolder(holdingsAfter(first, move, times), contactId)) - Number(wasHolder)
    : 0
  return [
    rewrites<EmptiesSummary>('/empties/summary', (now) => ({
      customersHolding: now.customersHolding + holders,
      containersHeld: now.containersHeld + way * move.qty,
      depositHeldPaise: now.depositHeldPaise + way * move.depositPaise,
    })),
    rewrites<Holdings>('/empties/holdings', (now) => holdingsAfter(now, move, times)),
  ]
}

export const empties = deskKeep(['/empties'], {
  'POST /empties/moves': does<EmptiesMoveBody>(({ body, newId, known, answer }) => {
    const move = { ...body, id: newId, contactName: known(body.contactId)?.name }
    return [adds(moves, move), ...moved(move, 1, answer(FIRST_PAGE))]
  }),
  'POST /empties/moves/{id}/void': does<{ reason: string }>(({ id, at, body, find, answer }) => {
    const move = find(moves, id)
    const gone = changes(moves, id, {
      voidedAt: new Date(at).toISOString(),
      cancelReason: body.reason,
    })
    // Without the move itself its kind and amounts are unknown, so the totals and holdings are
    // left alone and just the void is noted.
    return move ? [gone, ...moved(move, -1, answer(FIRST_PAGE))] : gone
  }),
})

import { adds, changes, deskKeep, does, keptList, rewrites } from '#/net/keep/rules/effects'
import { isAsked } from '#/net/keep/rules/fits'
import type { EmptiesHolding, EmptiesMove, EmptiesMoveBody, EmptiesSummary } from './move'

interface Listed extends EmptiesMove {
  voidedAt?: string | null
}

const moves = keptList<Listed>({
  route: '/empties/moves',
  fits: (move, { contactId }) => isAsked(contactId, move.contactId) && !move.voidedAt,
})

/** What is out with a customer after a move: an exchange leaves it as it was. */
function moved(move: EmptiesMove, times: 1 | -1) {
  const way = { GIVE: 1, EXCHANGE: 0, RETURN: -1, KEEP: -1 }[move.kind] * times
  const [qty, depositPaise] = [way * move.qty, way * move.depositPaise]
  const isHis = (one: EmptiesHolding) =>
    one.contactId === move.contactId && one.containerName === move.containerName
  return [
    rewrites<EmptiesSummary>('/empties/summary', (now) => ({
      containersHeld: now.containersHeld + qty,
      depositHeldPaise: now.depositHeldPaise + depositPaise,
    })),
    rewrites<{ items: readonly EmptiesHolding[] }>('/empties/holdings', ({ items }) => {
      const { contactId, contactName, containerName } = move
      const before = items.find(isHis) ?? {
        id: `${contactId} ${containerName}`,
        contactId,
        contactName,
        containerName,
        qty: 0,
        depositPaise: 0,
      }
      const after = {
        ...before,
        qty: before.qty + qty,
        depositPaise: before.depositPaise + depositPaise,
      }
      const others = items.filter((one) => !isHis(one))
      const isOpen = after.qty > 0 || after.depositPaise > 0
      return { items: isOpen ? [after, ...others] : others }
    }),
  ]
}

export const empties = deskKeep(['/empties'], {
  'POST /empties/moves': does<EmptiesMoveBody>(({ body, newId, known }) => {
    const move = { ...body, id: newId, contactName: known(body.contactId)?.name }
    return [adds(moves, move), ...moved(move, 1)]
  }),
  'POST /empties/moves/{id}/void': does(({ id, at, find }) => {
    const move = find(moves, id)
    const gone = changes(moves, id, { voidedAt: new Date(at).toISOString() })
    return move ? [gone, ...moved(move, -1)] : gone
  }),
})

import { adds, changes, deskKeep, does, keptList, rewrites } from '#/net/keep/rules/effects'
import { isAsked } from '#/net/keep/rules/fits'

interface MoveBody {
  contactId: string
  kind: 'GIVE' | 'EXCHANGE' | 'RETURN' | 'KEEP'
  containerName: string
  qty: number
  depositPaise: number
  onDate: string
  keepAs?: 'SALE' | 'PENALTY'
  billRef?: string
  note?: string
}

interface Move extends MoveBody {
  id: string
  contactName?: string | undefined
  voidedAt?: string | null
}

interface Holding {
  contactId: string
  contactName?: string | undefined
  containerName: string
  qty: number
  depositPaise: number
}

interface Summary {
  containersHeld: number
  depositHeldPaise: number
}

const moves = keptList<Move>({
  route: '/empties/moves',
  fits: (move, { contactId }) => isAsked(contactId, move.contactId) && !move.voidedAt,
})

/** What is out with a customer after a move: an exchange leaves it as it was. */
function moved(move: Move, times: 1 | -1) {
  const way = { GIVE: 1, EXCHANGE: 0, RETURN: -1, KEEP: -1 }[move.kind] * times
  const [qty, depositPaise] = [way * move.qty, way * move.depositPaise]
  const isHis = (one: Holding) =>
    one.contactId === move.contactId && one.containerName === move.containerName
  return [
    rewrites<Summary>('/empties/summary', (now) => ({
      containersHeld: now.containersHeld + qty,
      depositHeldPaise: now.depositHeldPaise + depositPaise,
    })),
    rewrites<{ items: readonly Holding[] }>('/empties/holdings', ({ items }) => {
      const { contactId, contactName, containerName } = move
      const before = items.find(isHis) ?? {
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
      return { items: after.qty > 0 ? [after, ...others] : others }
    }),
  ]
}

export const empties = deskKeep(['/empties'], {
  'POST /empties/moves': does<MoveBody>(({ body, newId, known }) => {
    const move = { ...body, id: newId, contactName: known(body.contactId)?.name }
    return [adds(moves, move), ...moved(move, 1)]
  }),
  'POST /empties/moves/{id}/void': does(({ id, at, find }) => {
    const move = find(moves, id)
    const gone = changes(moves, id, { voidedAt: new Date(at).toISOString() })
    return move ? [gone, ...moved(move, -1)] : gone
  }),
})

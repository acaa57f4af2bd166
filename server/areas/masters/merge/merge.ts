import { z } from 'zod'
import { checkJoinedOpenings } from '#server/core/books/openings'
import { products } from '#server/core/items'
import { beforeMerging } from '#server/core/lateEdits'
import { merged } from '#server/core/merged'
import { contacts } from '#server/core/parties'
import { area } from '#server/frame/area'
import { refuse } from '#server/frame/refusal'
import { only } from '#server/frame/rights'
import type { Shop } from '#server/frame/shop'
import { checkItems, itemNotes, mergeItem } from './mergeItem'
import { checkParties, mergeParty, partyNotes, takenOver } from './mergeParty'
import { movesOf, moveRecords } from './moveRecords'

const mergeInput = z.object({
  kind: z.enum(['party', 'item']),
  keepId: z.string(),
  removeId: z.string(),
})

interface Pair {
  keep: { id: string; name: string }
  remove: { id: string; name: string }
  notes: () => string[]
  /** What only the one to be removed knows. */
  taken: object
  before: ReturnType<typeof beforeMerging>
  /** Joins the two records. Gives the further ids that mean others from now on. */
  join: () => [string, string][]
}

function pairOf(shop: Shop, { kind, keepId, removeId }: z.output<typeof mergeInput>): Pair {
  if (keepId === removeId) refuse(422, 'SAME_RECORD', 'Choose two different records.')
  const records = kind === 'party' ? contacts(shop) : products(shop)
  const inUse = [keepId, removeId].every((id) => records.get(id).isActive)
  if (!inUse) refuse(409, 'NOT_IN_USE', 'One of them was deleted or merged already.')
  if (kind === 'party') {
    const [keep, remove] = [contacts(shop).get(keepId), contacts(shop).get(removeId)]
    checkParties(keep, remove)
    checkJoinedOpenings(shop, keep, remove)
    return {
      keep: { id: keepId, name: keep.displayName },
      remove: { id: removeId, name: remove.displayName },
      notes: () => partyNotes(keep, remove),
      taken: takenOver(keep, remove),
      before: beforeMerging(keep, remove),
      join: () => {
        mergeParty(shop, keep, remove)
        return []
      },
    }
  }
  const [keep, remove] = [products(shop).get(keepId), products(shop).get(removeId)]
  checkItems(shop, keep, remove)
  return {
    keep,
    remove,
    notes: () => itemNotes(shop, keep, remove),
    taken: {},
    before: beforeMerging(keep, remove),
    join: () => mergeItem(shop, keep, remove),
  }
}

export const answers = area({
  answers: {
    'POST /merge/preview': only(['owner', 'admin'], ({ shop, body }) => {
      const { keep, remove, notes } = pairOf(shop, body(mergeInput))
      return {
        keep: { name: keep.name },
        remove: { name: remove.name },
        moves: movesOf(shop, remove.id),
        notes: notes(),
      }
    }),

    'POST /merge': only(['owner', 'admin'], ({ shop, body }) => {
      const { keep, remove, taken, before, join } = pairOf(shop, body(mergeInput))
      // Before the kept one changes: an edit of it is older than the merge when it knows nothing of that.
      const how = { keptId: keep.id, taken: Object.keys(taken), before }
      merged(shop).put(remove.id, how, how)
      moveRecords(shop, new Map([[remove.id, keep.id], ...join()]))
      return { id: keep.id, name: keep.name }
    }),
  },

  deeds: {
    'joined two records into one': ['POST /merge'],
  },
})

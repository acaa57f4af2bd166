/*
 * Answers two requests for joining a duplicate party or item into the one that is kept: a preview
 * and the merge itself. Both go through the same function, which refuses unfit pairs, works out
 * what the kept one takes over and hands back the writing step as a function not yet called. The
 * preview never calls it. The merge first files an entry under the removed id, then runs that
 * step, then hands all changed ids to the moving of records.
 */
import { z } from 'zod'
import { checkJoinedOpenings } from '#server/core/books/openings'
import { ownBoxes } from '#server/core/settings/customFields'
import { products } from '#server/core/items/items'
import { beforeMerging } from '#server/core/merging/lateEdits'
import { merged } from '#server/core/merging/merged'
import { movesOf, moveRecords } from '#server/core/merging/moveRecords'
import type { Difference } from '#server/core/merging/rules'
import { contacts } from '#server/core/parties/parties'
import { priceLists } from '#server/core/prices/priceLists'
import { area } from '#server/frame/area'
import { refuse } from '#server/frame/refusal'
import { only } from '#server/frame/rights'
import type { Shop } from '#server/frame/shop'
import { checkItems, joinedItem, mergeItem } from './mergeItem'
import { checkParties, joinedParty, mergeParty, partyAfter } from './mergeParty'

const mergeInput = z.object({
  kind: z.enum(['party', 'item']),
  keepId: z.string(),
  removeId: z.string(),
})

interface Pair {
  keep: { id: string; name: string }
  remove: { id: string; name: string }
  /** What the kept one has from the other, and what cannot stay of either. */
  joined: { taken: object; differences: Difference[]; notes: string[] }
  before: ReturnType<typeof beforeMerging>
  /** Joins the two records. Gives the further ids that mean others from now on. */
  join: () => [string, string][]
}

function pairOf(shop: Shop, { kind, keepId, removeId }: z.output<typeof mergeInput>): Pair {
  // Ids are compared before anything is read: a record joined with itself would end up switched
  // off by its own merge.
  if (keepId === removeId) refuse(422, 'SAME_RECORD', 'Choose two different records.')
  const records = kind === 'party' ? contacts(shop) : products(shop)
  // A merge switches the removed record off, so sending the same pair twice ends here with 409 and
  // no balance is added a second time.
  const inUse = [keepId, removeId].every((id) => records.get(id).isActive)
  if (!inUse) refuse(409, 'NOT_IN_USE', 'One of them was deleted or merged already.')
  if (kind === 'party') {
    const [keep, remove] = [contacts(shop).get(keepId), contacts(shop).get(removeId)]
    checkParties(keep, remove)
    checkJoinedOpenings(shop, [keep, remove], partyAfter(keep, remove))
    const joined = joinedParty(shop, keep, remove)
    return {
      keep: { id: keepId, name: keep.displayName },
      remove: { id: removeId, name: remove.displayName },
      joined,
      before: beforeMerging(keep, remove, Object.keys(joined.taken)),
      // Nothing is written until this is called, which lets the preview share the whole path
      // above. Parties bring no further ids, hence the empty list.
      join: () => {
        mergeParty(shop, keep, remove, joined.taken)
        return []
      },
    }
  }
  const [keep, remove] = [products(shop).get(keepId), products(shop).get(removeId)]
  checkItems(shop, keep, remove)
  const joined = joinedItem(shop, keep, remove)
  return {
    keep,
    remove,
    joined,
    before: beforeMerging(keep, remove, Object.keys(joined.taken)),
    join: () => mergeItem(shop, keep, remove, joined.taken),
  }
}

/** As the shop calls what is known by its id: its own boxes, price lists and articles. */
function named(shop: Shop, { field, stays, goes, ...difference }: Difference): Difference {
  // Gives undefined for other fields and for ids that are not found, so the value itself is shown
  // then.
  const nameOf = (id: unknown) => {
    if (field === 'priceListId') return priceLists(shop).find(String(id))?.name
    const isItem = field === 'parentProductId' || field === 'replacedById'
    return isItem ? products(shop).find(String(id))?.name : undefined
  }
  return {
    ...difference,
    field: ownBoxes(shop).find(({ id }) => id === field)?.label ?? field,
    stays: nameOf(stays) ?? stays,
    goes: nameOf(goes) ?? goes,
  }
}

export const answers = area({
  answers: {
    'POST /merge/preview': only(['owner', 'admin'], ({ shop, body }) => {
      const { keep, remove, joined } = pairOf(shop, body(mergeInput))
      return {
        keep: { name: keep.name },
        remove: { name: remove.name },
        moves: movesOf(shop, remove.id),
        notes: joined.notes,
        differences: joined.differences.map((one) => named(shop, one)),
      }
    }),

    'POST /merge': only(['owner', 'admin'], ({ shop, body }) => {
      const { keep, remove, joined, before, join } = pairOf(shop, body(mergeInput))
      // Before the kept one changes: an edit of it is older than the merge when it knows nothing of that.
      const how = { keptId: keep.id, taken: Object.keys(joined.taken), before }
      merged(shop).put(remove.id, how, how)
      // The map is built before moveRecords is called, so join() has done its writing by then. For
      // an item with one shared batch the map holds two entries: removed item to kept item, and
      // removed batch to kept batch.
      moveRecords(shop, new Map([[remove.id, keep.id], ...join()]))
      return { id: keep.id, name: keep.name }
    }),
  },

  deeds: {
    'joined two records into one': ['POST /merge'],
  },
})

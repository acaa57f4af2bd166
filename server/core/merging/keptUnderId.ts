import type { Kind } from '../../frame/kinds'
import { type RecordRow, saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { withKept } from './merged'
import { APART, BOTH_HOLD, each, EITHER, joined, KEPT, type Rule, type Values } from './rules'

type RuleOfKind = Partial<Record<Kind, Rule>>

/** What tells of a record itself, and stays with it. */
export const OF_ITSELF = ['editTrail', 'conflict'] satisfies Kind[]

const rankOf = (consent: unknown): number =>
  ['granted', 'opted_out'].indexOf(String((consent as Values | undefined)?.['status']))

/** What becomes of what the shop keeps under the ids of two parties; some with more behind it, as in "id:SMS". */
export const KEPT_OF_PARTIES = {
  payoutAccount: each({ accountNumber: { ...KEPT, hasBoth: true } }),
  partyAlerts: each({ transactionAlerts: BOTH_HOLD }),
  // Whoever said no once is not written to.
  contactConsent: {
    join: (own, other) => (rankOf(other) > rankOf(own) ? other : own),
    hasBoth: true,
  },
  // A link that was sent goes on opening, and speaks for the party that has all of it.
  optOutLink: APART,
  // Of parties and items that are in the bin: those are not merged.
  balanceGone: APART,
} satisfies RuleOfKind

/** The same of two items. */
export const KEPT_OF_ITEMS = {
  stockLevels: each({}),
  productImage: KEPT,
  recipe: KEPT,
  combo: KEPT,
  storeEntry: each({ isVisible: EITHER, productId: { ...KEPT, hasBoth: true } }),
  stockGone: APART,
} satisfies RuleOfKind

const dataOf = ({ id: _id, createdAt: _made, updatedAt: _changed, ...data }: Values): Values => data

/** What lies under the duplicate's id, with what the kept record has of it afterwards. */
export function joinedUnderId(shop: Shop, rules: RuleOfKind, keepId: string, removeId: string) {
  const kinds = Object.keys(rules).filter((kind) => rules[kind as Kind] !== APART)
  const rows = shop.rows<RecordRow & { kind: Kind }>(
    `SELECT * FROM records WHERE business_id = :business
       AND kind IN (SELECT value FROM json_each(:kinds)) AND (id = :id OR id LIKE :id || ':%')`,
    { kinds: JSON.stringify(kinds), id: removeId },
  )
  return rows.map((row) => {
    const { kind } = row
    const id = row.id.replace(removeId, keepId)
    const own = shop.records<Values>(kind).find(id)
    const gone = withKept(dataOf(saved<Values>(row)), new Map([[removeId, keepId]]))
    const { values, differences } = joined(
      rules,
      { ...(own && { [kind]: dataOf(own) }) },
      { [kind]: gone },
    )
    const move = () => {
      // What was read is written as it was, or joined of two such records.
      const data = values[kind] as Values
      if (own) shop.records<Values>(kind).replace(id, data)
      else shop.records<Values>(kind).add(data, id)
      shop.records(kind).remove(row.id)
    }
    return { kind, differences, move }
  })
}

/*
 * Lists the pattis with status MADE in the period, each joined with its row figures and its
 * earnings per produce. When one produce is asked for, each patti is then cut down to that
 * produce's part, or dropped if it has none.
 */
import type { Saved } from '#server/frame/records'
import type { Shop } from '#server/frame/shop'
import { isWithin } from '../../books/voucher'
import { sharedBy } from '../../books/sharedBy'
import { earnedOn } from '../earnedOn'
import type { ProduceShare } from '../pattiFigures'
import { type Patti, pattis } from '../pattiRecords'
import { pattiRows } from '../pattis'
import type { Filters } from './read'

const AMOUNTS = ['hamaliPaise', 'netPaise', 'duePaise'] as const

/** The pattis of the period, or what they come to for one produce: by its part of the sale value. */
export function pattisIn(shop: Shop, asked: Filters) {
  const { farmerId, productId } = asked
  const toRow = pattiRows(shop)
  return pattis(shop)
    .list({ where: { status: 'MADE', contactId: farmerId } })
    .filter(({ pattiDate }) => isWithin(pattiDate, asked))
    .map((patti) => ({ ...patti, ...toRow(patti), earned: earnedOn(patti) }))
    .flatMap((patti) => (productId ? partOf(patti, productId) : [patti]))
}

function partOf<Row extends Saved<Patti> & { duePaise: number; earned: ProduceShare[] }>(
  patti: Row,
  productId: string,
): Row[] {
  const { commissionShares: shares } = patti
  const at = shares.findIndex((share) => share.productId === productId)
  const earned = patti.earned.filter((share) => share.productId === productId)
  if (earned.length === 0) return []
  const values = shares.map(({ valuePaise }) => valuePaise)
  // The position found above picks the produce's part of each amount: with sale values of 60000
  // and 40000, a net of 90000 gives 54000 to the first. A position of -1 reads undefined and
  // becomes 0.
  const parts = AMOUNTS.map((field) => [field, sharedBy(values, patti[field])[at] ?? 0])
  return [
    {
      ...patti,
      earned,
      grossPaise: shares[at]?.valuePaise ?? 0,
      ...Object.fromEntries(parts),
    },
  ]
}

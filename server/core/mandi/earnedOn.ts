import { sharedBy } from '../books/sharedBy'
import type { PattiFigures, ProduceShare } from './pattiFigures'

type Earning = Pick<PattiFigures, 'commissionShares' | 'marketFeePaise' | 'credits'>

/** What a patti brought in on each produce, and below zero what the buyers' credits on it gave back. */
export function earnedOn({ commissionShares, marketFeePaise, credits }: Earning): ProduceShare[] {
  const fees = sharedBy(
    commissionShares.map(({ valuePaise }) => valuePaise),
    marketFeePaise,
  )
  return [
    ...commissionShares.map(({ productId, valuePaise, paise }, at) => ({
      productId,
      valuePaise,
      commissionPaise: paise,
      marketFeePaise: fees[at] ?? 0,
    })),
    ...credits.flatMap(({ givenBack }) =>
      givenBack.map((share) => ({
        productId: share.productId,
        valuePaise: 0 - share.valuePaise,
        commissionPaise: 0 - share.commissionPaise,
        marketFeePaise: 0 - share.marketFeePaise,
      })),
    ),
  ]
}

/*
 * Settles the farmer of the first open lot with a patti dated yesterday, and pays money ahead to
 * the farmer of the second. It needs a mandi with at least two open lots, or it writes nothing.
 */
import { indiaDay } from '#/billing/indiaDay'
import { businessOf } from '../core/business/business'
import { payFarmer } from '../core/mandi/farmerMoney'
import { lotsWhere } from '../core/mandi/lots'
import { makePatti } from '../core/mandi/pattis'
import { lotsToSettle } from '../core/mandi/settling'
import type { Shop } from '../frame/shop'

const DAY_MS = 86_400_000

/** The oldest lot was settled yesterday, and the farmer who came after has had money ahead. */
export function seedPattis(shop: Shop): void {
  if (businessOf(shop).industryType !== 'mandi') return
  const [first, next] = lotsWhere(shop, { end: 'OPEN' })
  if (!first || !next) return
  const yesterday = indiaDay(shop.db.now() - DAY_MS)
  // Takes in all lots that lotsToSettle gives for this farmer, not just the first. The cut of 50
  // basis points is half a percent, 50 rupees on 10,000.
  const patti = makePatti(shop, {
    contactId: first.contactId,
    lotIds: lotsToSettle(shop, first.contactId).map(({ lot }) => lot.id),
    pattiDate: yesterday,
    advanceRecoveredPaise: 0,
    deductions: [{ head: 'Kasar (quality cut)', key: 'KASAR', bps: 50 }],
  })
  const paid = { source: 'BANK', paidOn: yesterday } as const
  // This payment names its patti, which must exist by now; the advance below has none to name.
  payFarmer(shop, first.contactId, { ...paid, amountPaise: 50_000_00 }, 'PATTI', patti.id)
  payFarmer(shop, next.contactId, { ...paid, amountPaise: 10_000_00 }, 'ADVANCE')
}

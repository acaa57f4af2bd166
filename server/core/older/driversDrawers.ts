import type { Database } from '../../frame/database'
import { Shop } from '../../frame/shop'
import { paidInTruth, pursesOf } from '../fleet/purses'
import { putBack } from '../till/shiftRecords'

/** Drawers that are open had been told what a settled driver had laid out himself. They read it from the trip now. */
export function forgetDriversParts(db: Database): void {
  const shops = db.rows<{ id: string }>(
    "SELECT DISTINCT business_id AS id FROM records WHERE kind = 'fleetTrip'",
  )
  for (const { id } of shops) {
    const shop = new Shop(db, id)
    for (const purse of pursesOf(shop)) {
      const truly = paidInTruth(purse)
      for (const cost of purse.costs) {
        const laidOutPaise = (truly.get(cost.id) ?? 0) - (purse.paid.get(cost.id) ?? 0)
        if (cost.mode === 'CASH') putBack(shop, cost.drawerShiftId, -laidOutPaise)
      }
    }
  }
}

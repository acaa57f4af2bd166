import type { Database } from '../../frame/database'
import { Shop } from '../../frame/shop'
import { cashPaiseOf, paidInTruth, pursesOf } from '../fleet/purses'
import { trips } from '../fleet/trips'
import { putBack } from '../till/shiftRecords'

function shopsWithTrips(db: Database): Shop[] {
  const shops = db.rows<{ id: string }>(
    "SELECT DISTINCT business_id AS id FROM records WHERE kind = 'fleetTrip'",
  )
  return shops.map(({ id }) => new Shop(db, id))
}

/** Drawers that are open had been told what a settled driver had laid out himself. They read it from the trip now. */
export function forgetDriversParts(db: Database): void {
  for (const shop of shopsWithTrips(db)) {
    for (const purse of pursesOf(shop)) {
      const truly = paidInTruth(purse)
      for (const cost of purse.costs) {
        const laidOutPaise = (truly.get(cost.id) ?? 0) - (purse.paid.get(cost.id) ?? 0)
        if (cost.mode === 'CASH') putBack(shop, cost.drawerShiftId, -laidOutPaise)
      }
    }
  }
}

/** A driver who had settled by what was recorded owed the old sum for ever once a cost was put right. */
export function settleByRecordedCosts(db: Database): void {
  for (const shop of shopsWithTrips(db)) {
    for (const purse of pursesOf(shop)) {
      const { id, settlement } = purse.trip
      if (settlement?.spentPaise !== cashPaiseOf(purse.costs)) continue
      trips(shop).change(id, { settlement: { ...settlement, spentPaise: null } })
    }
  }
}

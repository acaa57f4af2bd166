/*
 * Works out once more, for each shop with advances, which of them its sales returns had told, and
 * stores the list under the id of the return. From then on it can be read instead of derived.
 */
import type { Database } from '../../frame/database'
import { Shop } from '../../frame/shop'
import { advanceTaxes } from '../orders/advanceTax'
import { payments } from '../payments/payments'
import { madeReturns, toldAdvances, toldIn } from '../returns/lateSales'

/** Sales returns did not keep which advances they had told: it followed from the moment when each was entered. */
export function keepToldAdvances(db: Database): void {
  const shops = db.rows<{ id: string }>(
    "SELECT DISTINCT business_id AS id FROM records WHERE kind = 'advance'",
  )
  for (const { id: shopId } of shops) {
    const shop = new Shop(db, shopId)
    for (const { id, ...days } of madeReturns(shop)) {
      // An advance dated on the day it was received counts from the moment its payment was
      // entered, any other from its day. This cameAt serves only the choice and is taken off
      // before storing.
      const told = toldIn(shop, days, (asked) =>
        advanceTaxes(shop, { ...asked, asDated: true }).map((one) => ({
          ...one,
          cameAt:
            one.day === one.receivedOn ? payments(shop).get(one.paymentId).createdAt : one.day,
        })),
      )
      const advances = told.map((one) => {
        const { cameAt: _, ...advance } = one
        return advance
      })
      toldAdvances(shop).put(id, { advances }, { advances })
    }
  }
}

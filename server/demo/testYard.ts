/*
 * Builds an in-memory mandi shop with a farmer, a buyer, wheat and fixed charges, for tests of the
 * farmer's pattis. Lots and their sales go straight into the records, while pattis, payments and
 * the farmer's page go through requests. A test therefore makes lots first and passes their ids on
 * to a patti. Everything happens on one day, which the clock and the records share.
 */
import type { MandiFarmer, MandiPatti } from '#/desks/mandi/types/pattis'
import { lots } from '../core/mandi/lots'
import { sales } from '../core/mandi/sales'
import { mandiSettingsOf, saveMandiSettings } from '../core/mandi/settings'
import { testShop } from './testShop'

export const YARD_DAY = '2026-12-22'

/** A yard with one farmer, whose lots are sold as they come. */
export async function testYard() {
  const desk = testShop('mandi', `${YARD_DAY}T06:00:00Z`)
  const { shop, send, make } = desk
  // Starts with an opening balance of 500 rupees, dated before the yard day, so the farmer's page
  // does not begin at zero.
  const farmer = await make('/contacts', {
    displayName: 'Ramu Patel',
    type: 'VENDOR',
    billingAddress: { city: 'Gondal' },
    openingBalancePaise: 500_00,
    openingBalanceDate: '2026-12-01',
  })
  const buyer = await make('/contacts', {
    displayName: 'Asha Mills',
    billingAddress: { city: 'Anand' },
  })
  const wheat = await make('/products', { name: 'Wheat', hsnCode: '1001', unit: 'QTL' })
  // Settings not named here keep their present values. Fixed rates let a test work out its sums:
  // 2.5 % commission, 1 % market fee, 5 rupees a bag and 2 a quintal.
  saveMandiSettings(shop, {
    ...mandiSettingsOf(shop),
    farmerCommissionBps: 250,
    marketFeeBps: 100,
    marketFeePaidBy: 'FARMER',
    farmerHamaliPerBagPaise: 5_00,
    farmerHamaliPerQtlPaise: 2_00,
  })
  // Counts up within one yard, so its lots are numbered 1, 2, 3.
  let lotNo = 0
  /** Quintals and rupees for one. */
  const lot = (netQtl: number, ...sold: [qtl: number, rate: number, bags?: number][]): string => {
    lotNo += 1
    const nothing = { grossMilli: null, moisturePct: null, sampleCut: null, grade: null }
    const nobody = { vehicleNo: null, vehicleId: null, driverName: null, driverPhone: null }
    const { id } = lots(shop).add({
      lotNo,
      contactId: farmer.id,
      productId: wheat.id,
      unit: 'QTL',
      arrivalDate: YARD_DAY,
      bags: netQtl * 2,
      netMilli: netQtl * 1000,
      tarePerBagGm: 0,
      notes: null,
      ...nothing,
      ...nobody,
      cancelReason: null,
      pattiId: null,
      returned: null,
      carriedOn: null,
      carriedFromLotId: null,
    })
    for (const [qtl, rate, bags = 0] of sold) {
      sales(shop).add({
        lotId: id,
        contactId: buyer.id,
        quantityMilli: qtl * 1000,
        bags,
        saleDate: YARD_DAY,
        ratePaise: rate * 100,
        rateUnit: 'LOT',
        rateTypedPaise: null,
        invoiceId: null,
        amountPaise: qtl * rate * 100,
        cancelReason: null,
      })
    }
    return id
  }
  // No advance is recovered unless more says so.
  const body = (lotIds: string[], more: object = {}) => ({
    contactId: farmer.id,
    lotIds,
    pattiDate: YARD_DAY,
    advanceRecoveredPaise: 0,
    ...more,
  })
  const page = async () => (await send<MandiFarmer>(`GET /mandi/farmers/${farmer.id}`)).data
  const patti = (lotIds: string[], more?: object) =>
    send<MandiPatti>('POST /mandi/pattis', body(lotIds, more))
  // The path after /mandi/ chooses what is paid; it is cash on the yard day.
  const pay = (path: string, amountPaise: number) =>
    send(`POST /mandi/${path}`, { amountPaise, source: 'CASH', paidOn: YARD_DAY })
  return { ...desk, farmer, buyer, wheat, lot, body, page, patti, pay }
}

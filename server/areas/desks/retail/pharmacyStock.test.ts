/*
 * Plays a random but repeatable run of sales, purchases, returns and corrections, then checks that
 * the register of controlled medicines agrees with every other count. The deeds go through the
 * ordinary routes, and some may be refused, which is fine as long as the books still match. At the
 * end each medicine's closing figure is compared with the stock on hand, and its sold and received
 * figures with the separate lists of sales and purchases.
 */
import { expect, test } from 'vitest'
import { bills } from '#server/core/bills/bills'
import { controlledStock } from '#server/core/pharmacy/controlledStock'
import { scheduledPurchases } from '#server/core/pharmacy/scheduledPurchases'
import { scheduledSales } from '#server/core/pharmacy/scheduledSales'
import { onHandOf, signedMillis } from '#server/core/stock/stock'
import { testShop } from '#server/demo/testShop'

/**
 * Has to cover the whole run. Setting up takes 8 requests and the 62 deeds at most two each, so
 * 132 hours at the most, from 2 to 7 December.
 */
const DECEMBER = { from: '2026-12-01', to: '2026-12-31' }
/**
 * H1 is sold and bought below as well but is not asked for, so the register must hold two
 * medicines and not three.
 */
const COUNTED = ['X', 'NDPS'] as const
const HOUR_MS = 3_600_000

/** The same throws for the same seed, so that a failure can be looked at again. */
function dice(seed: number): <Side>(sides: readonly Side[]) => Side {
  let last = seed
  return (sides) => {
    // The product can pass 2 ** 53 and lose its last digits, but it loses the same ones each time,
    // so the sequence still repeats. Seed 1 gives 1103527590, which is 0.51 of the range and picks
    // index 1 of three sides.
    last = (last * 1_103_515_245 + 12_345) % 2 ** 31
    return sides[Math.floor((last / 2 ** 31) * sides.length)]!
  }
}

test.each([1, 5, 8])(
  'whatever happens in a week, no tablet is unaccounted for (%i)',
  async (seed) => {
    const { shop, clock, join } = testShop('pharmacy', '2026-12-02T06:00:00Z')
    const any = dice(seed)
    const send = <Data = { id: string }>(route: string, body: object) => {
      // Each request comes an hour after the last, so no two share a moment. The purchases also
      // take their bill number from this clock, which keeps the numbers apart.
      clock.now += HOUR_MS
      return join(shop).send<Data>(route, body)
    }
    const make = async (path: string, body: object) => (await send(`POST ${path}`, body)).data.id
    const medicines: string[] = []
    for (const drugSchedule of ['X', 'NDPS', 'H1']) {
      const item = { name: drugSchedule, drugSchedule, hsnCode: '3004', unit: 'TAB' }
      const price = { sellingPricePaise: 10_00, defaultGstRateBps: 0 }
      const unitRates = [{ unit: 'STRIP', factor: '10', ratePaise: 90_00 }]
      const productId = await make('/products', {
        ...item,
        ...price,
        unitRates,
        tracksBatches: true,
      })
      medicines.push(productId)
      const opening = { productId, type: 'OPENING', quantityDelta: '400', batchNo: 'OLD' }
      await send('POST /stock-movements', { ...opening, expDate: '2028-01-01' })
    }
    const customer = await make('/contacts', { displayName: 'Kiran Patel' })
    const distributor = await make('/contacts', { displayName: 'Medico', type: 'VENDOR' })
    const sold: string[] = []
    const bought: string[] = []
    // A function and not a constant, so that each line throws the dice anew.
    const line = () => ({
      productId: any(medicines),
      quantity: any(['1', '3']),
      unit: any(['TAB', 'STRIP']),
    })
    const deeds = {
      sell: async () => {
        const invoiceDate = new Date(clock.now).toISOString()
        const id = await make('/invoices', {
          contactId: customer,
          invoiceDate,
          lines: [line(), line()],
          patientName: 'Kiran Patel',
          doctorName: 'Dr. Rao',
          doctorRegNo: 'G-7',
        })
        await send(`POST /invoices/${id}/issue`, {})
        sold.push(id)
      },
      cancel: () => send(`POST /invoices/${any(sold)}/cancel`, { reason: 'Wrong customer' }),
      change: () => send(`PATCH /invoices/${any(sold)}`, { lines: [line()] }),
      takeBack: async () => {
        // Read afresh, because `change` may have replaced the lines since the sale.
        const { id, lines } = bills(shop).get(any(sold))
        const back = [{ originalInvoiceLineId: lines[0]?.id, quantity: '1' }]
        const note = { originalInvoiceId: id, reason: 'Not needed', lines: back }
        const { data } = await send('POST /credit-notes', note)
        // A cancelled bill takes nothing back.
        if (data) await send(`POST /credit-notes/${data.id}/issue`, {})
      },
      buy: async () => {
        // Three strips and one free at ten tablets each: a purchase brings in 40.
        const goods = {
          productId: any(medicines),
          description: 'x',
          quantity: '3',
          freeQuantity: '1',
        }
        const pack = { unit: 'STRIP', unitFactor: '10', batchNo: any(['N1', 'N2']) }
        const billDate = new Date(clock.now).toISOString().slice(0, 10)
        const id = await make('/purchases/bills', {
          billDate,
          contactId: distributor,
          vendorName: 'Medico',
          billNumber: `${clock.now}`,
          lines: [{ ...goods, ...pack, unitCostPaise: 50_00, gstRateBps: 0 }],
        })
        await send(`POST /purchases/bills/${id}/receive`, { serials: [] })
        bought.push(id)
      },
      // Ids stay in `bought` after this, as they do in `sold` after a cancellation, so the same
      // bill can be picked again.
      sendBack: () => send(`DELETE /purchases/bills/${any(bought)}`, { reason: 'Wrong goods' }),
      correct: () =>
        send('POST /inventory/stock-entries', {
          direction: any(['IN', 'OUT']),
          reason: 'DAMAGED',
          lines: [{ productId: any(medicines), quantity: '2' }],
        }),
    }
    // One sale and one purchase come first, because the dice cannot pick from an empty list.
    await deeds.sell()
    await deeds.buy()
    // `sell` is in the list twice, which gives it two chances in eight and the other six deeds one
    // each.
    for (let deed = 0; deed < 60; deed++) await any([deeds.sell, ...Object.values(deeds)])()

    const millisOf = (rows: Iterable<{ productId: string | null; millis: number }>, id: string) =>
      [...rows].reduce((sum, row) => sum + (row.productId === id ? row.millis : 0), 0)
    const stock = controlledStock(shop, DECEMBER, COUNTED)
    expect(stock).toHaveLength(2)
    for (const { productId, entries, ...told } of stock) {
      // A figure that cannot be read becomes NaN, and then the sums below cannot come out equal.
      const [opening, received, out, other, closing] = [
        told.opening,
        told.received,
        told.sold,
        told.other,
        told.closing,
      ].map((text) => signedMillis(text) ?? Number.NaN)
      expect(closing).toBe(onHandOf(shop, productId))
      // `out` is a plain amount and has to be subtracted, while `other` carries its own sign.
      expect(opening! + received! - out! + other!).toBe(closing)
      expect(entries.at(-1)?.balance).toBe(told.closing)
      // Both lists are worked out apart from the register, so cancelled, changed and returned
      // bills must have been treated alike in each.
      expect(millisOf(scheduledSales(shop, DECEMBER, COUNTED), productId)).toBe(out)
      expect(millisOf(scheduledPurchases(shop, DECEMBER, COUNTED), productId)).toBe(received)
    }
  },
)

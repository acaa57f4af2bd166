/*
 * Throws 150 random deeds at a few lots, for each of three seeds, and checks after each deed that
 * no weight is lost or counted twice. Sales, returns, bills, pattis and their cancelling go
 * through the routes, while the checks read the records directly. At the end the sales that count
 * as billed are compared with the bills that still stand.
 */
import { expect, test } from 'vitest'
import { sumOf } from '#/billing/sumOf'
import { type Bill, bills } from '#server/core/bills/bills'
import { lots, withSales } from '#server/core/mandi/lots'
import { pattis } from '#server/core/mandi/pattiRecords'
import { findSales } from '#server/core/mandi/saleList'
import { testYard, YARD_DAY as DAY } from '#server/demo/testYard'

/** The same numbers with every run. */
function dice(seed: number) {
  let state = seed
  return (sides: number): number => {
    // The modulus is prime, so a seed from 1 up to just below it never leads to 0, where the row
    // would stay stuck. The products stay far below 2 to the power of 53 and are therefore exact.
    // With seed 1 the first state is 48271, and a roll of 3 sides gives 1.
    state = (state * 48_271) % 2_147_483_647
    return state % sides
  }
}

test.each([1, 4, 7])(
  'whatever is done in whatever order, a lot’s parts add up, and each sale is on one bill (%i)',
  async (seed) => {
    const { shop, send, buyer, lot, patti } = await testYard()
    const roll = dice(seed)
    // Gives none as the id when there is no record yet, so the request is still sent.
    const one = (records: { list: () => { id: string }[] }): string => {
      const all = records.list()
      return all[roll(all.length || 1)]?.id ?? 'none'
    }
    const any = <Row>(rows: readonly Row[]): Row | undefined => rows[roll(rows.length || 1)]
    const why = { reason: 'Wrong' }
    const aSale = () => any(findSales(shop, {}))?.id
    const sell = () =>
      send(`POST /mandi/lots/${one(lots(shop))}/sales`, {
        contactId: buyer.id,
        quantity: `${1 + roll(4)}.${roll(9)}`,
        bags: roll(5),
        ratePaise: 2000_00 + roll(900),
        saleDate: DAY,
      })
    const deeds = [
      async () => {
        // Lots that were carried on count too. Keeping them few makes the deeds fall on the same
        // lots again and again.
        if (lots(shop).count() < 3) lot(5 + roll(9))
      },
      sell,
      sell,
      () => send(`POST /mandi/sales/${aSale()}/cancel`, why),
      () => send(`PATCH /mandi/sales/${aSale()}/rate`, { ratePaise: 1000_00 + roll(900) }),
      async () => {
        const id = one(lots(shop))
        const { status } = await send(`POST /mandi/lots/${id}/return`, why)
        // A return may be refused, and then it promises nothing. Once accepted, no weight may be
        // left to sell.
        if (status === 200) expect(withSales(shop, [lots(shop).get(id)])[0]?.leftMilli).toBe(0)
      },
      () => send('POST /mandi/buyer-bills', { contactId: buyer.id, day: DAY }),
      () => send(`POST /invoices/${one(bills(shop))}/issue`, {}),
      () => send(`POST /invoices/${one(bills(shop))}/cancel`, why),
      () => patti([one(lots(shop))], roll(2) ? { unsoldPart: 'RETURN' } : {}),
      () => send(`POST /mandi/pattis/${one(pattis(shop))}/cancel`, why),
    ]
    for (let turn = 0; turn < 150; turn++) {
      await any(deeds)?.()
      const all = withSales(shop, lots(shop).list())
      for (const { lot: own, sold, leftMilli, state } of all) {
        // What left the lot without a sale. Of 15 quintals with 10 sold and 5 taken home, the
        // parts are 10000 + 0 + 5000 thousandths.
        const gone = (own.returned?.milli ?? 0) + (own.carriedOn?.milli ?? 0)
        expect(sold.milli + leftMilli + gone).toBe(own.netMilli)
        if (state === 'SETTLED') expect(leftMilli).toBe(0)
      }
      // What was carried on lies in the yard once.
      const carried = all.filter(({ lot: own }) => own.carriedFromLotId)
      expect(sumOf(carried, ({ lot: own }) => own.netMilli)).toBe(
        sumOf(all, ({ lot: own }) => own.carriedOn?.milli ?? 0),
      )
    }
    const billed = findSales(shop, { state: 'billed' })
    // Drafts count as well, since only cancelled bills let go of their sales. A sale that stood on
    // two bills would make this side the larger one.
    const live = bills(shop)
      .list()
      .filter(({ status }: Bill) => status !== 'CANCELLED')
    expect(sumOf(live, ({ farmersPaise = 0 }) => farmersPaise)).toBe(
      sumOf(billed, ({ amountPaise }) => amountPaise),
    )
  },
)

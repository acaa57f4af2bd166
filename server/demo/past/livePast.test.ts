/*
 * Seeds a grocery with its past against a test server, for three chosen days at nine in the
 * morning, India time, and then looks at the result as a user of the shop would. Reports are asked
 * for by path, stock is read straight from its moves, and bills come from their own records. The
 * checks go from sales to stock, books, dues and returns, and end with a new bill in the same
 * shop. The last test seeds without a clock and expects no bill.
 */
import { expect, test } from 'vitest'
import { indiaDay } from '#/billing/indiaDay'
import { daysApart } from '#/billing/lawDays'
import type { BalanceSheet } from '#/books/accounting/client'
import type { DashboardReport, ShopDues } from '#/money/dues/client'
import type { GstFiling } from '#/tax/returns/client'
import { dueDateFor } from '#/tax/returns/rules/returnPeriods'
import { AREAS } from '../../areas/table'
import { bills, createDraft, issueBill } from '../../core/bills/bills'
import { products } from '../../core/items/items'
import { contacts } from '../../core/parties/parties'
import { rateQuestions } from '../../core/returns/rateQuestions'
import { testServer } from '../../frame/testServer'
import { seedShop } from '../seedShop'

test.each(['2027-01-02', '2027-08-15', '2028-02-29'])(
  'on %s the grocer has ten weeks behind it',
  async (today) => {
    // Seeding moves the server's clock through the setter, and null brings it back to the moment
    // read here, before the seeding. Without that, the requests below would be answered for a time
    // in the past.
    const { database, clock, join } = testServer(AREAS, `${today}T09:00:00+05:30`)
    const now = clock.now
    const shop = seedShop(database, 'kirana', (to) => void (clock.now = to ?? now))
    const ask = async <Data>(path: string): Promise<Data> =>
      (await join(shop).send<Data>(`GET ${path}`)).data

    // A set of days, so ten bills on one day count once.
    const sold = new Set(
      bills(shop)
        .list()
        .map(({ invoiceDate }) => indiaDay(invoiceDate)),
    )
    // At least 56 different days need a sale, which leaves room for a few closed ones.
    expect([...sold].filter((day) => daysApart(day, today) <= 60).length).toBeGreaterThan(55)
    const ofToday = `/billing-reports/dashboard?from=${today}&to=${today}`
    const { sales, collected, expenses } = await ask<DashboardReport>(ofToday)
    expect([sales, collected, expenses].map(({ currentPaise }) => currentPaise)).toEqual([0, 0, 0])

    // Nobody sells what isn't there, nor keeps 900 litres of milk.
    const odd = shop.rows(
      `SELECT product_id FROM (
         SELECT product_id, sum(millis) OVER (
           PARTITION BY product_id ORDER BY moved_on, moved_at, rowid) AS held
         FROM stock_moves WHERE business_id = :business) WHERE held NOT BETWEEN 0 AND 200000`,
    )
    // The query adds up each product's moves in the order they happened. A row is left where the
    // sum falls below zero or goes above 200 units, as stock is counted in thousandths.
    expect(odd).toEqual([])
    const { differencePaise } = await ask<BalanceSheet>('/accounting/reports/balance-sheet')
    expect(differencePaise).toBe(0)

    const { items } = await ask<ShopDues>('/billing-reports/dues')
    expect(items.filter(({ daysOverdue }) => daysOverdue > 0)).toHaveLength(2)
    const { filings } = await ask<{ filings: GstFiling[] }>('/gst-returns')
    const due = filings.filter(
      ({ returnType, period }) => dueDateFor(returnType, period)! <= new Date(today),
    )
    // Both kinds of return must be among the due ones; otherwise the next check would pass on an
    // empty list.
    expect(new Set(due.map(({ returnType }) => returnType)).size).toBe(2)
    expect(due.filter(({ status }) => status !== 'FILED')).toEqual([])

    // Whoever tries the till begins with one of these.
    const { id } = createDraft(shop, {
      contactId: contacts(shop).first({ displayName: 'Walk-in customer' })!.id,
      invoiceDate: new Date(now).toISOString(),
      lines: ['Soap', 'Biscuits', 'Sugar, loose'].map((name) => ({
        productId: products(shop).first({ name })!.id,
        quantity: '1',
      })),
    })
    issueBill(shop, id)
    expect(await rateQuestions(shop, today)).toEqual([])
  },
)

test('a grocer without a past has sold nothing', () => {
  const shop = seedShop(testServer(AREAS).database, 'kirana')
  expect(bills(shop).count()).toBe(0)
})

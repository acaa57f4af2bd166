/*
 * Answers the application's sync requests inside the browser with made-up records, so a big shop
 * needs no server filled with them. The records are cut into pages beforehand, and the cursor
 * handed to the application is simply the number of the next page. Bills, payments, buyers and
 * items refer to each other by ids built from their numbers.
 */
import type { BrowserContext } from 'playwright-core'

const PAGE = 1000
const OLD = Date.parse('2024-04-01T06:00:00Z')

const item = (i: number) => ({
  id: `item-${i}`,
  name: `Xylo ${i}`,
  hsnCode: '3401',
  unit: 'PCS',
  defaultGstRateBps: 1800,
  sellingPricePaise: 100 * (i + 1),
  priceIncludesTax: true,
  barcode: `B${i}`,
  gstRateSlabs: null,
  updatedAt: new Date(OLD).toISOString(),
})

/**
 * Lines use only the first 100 items, so a shop with bills needs at least that many. 18% on 10,000
 * paise is 1,800, which gives the line total of 11,800.
 */
const billLine = (bill: number, i: number) => ({
  id: `bill-${bill}-${i}`,
  lineNumber: i,
  productId: `item-${(bill + i) % 100}`,
  sourceName: `Xylo ${(bill + i) % 100}`,
  hsnCode: '3401',
  unit: 'PCS',
  quantity: '1',
  unitPricePaise: 10_000,
  gstRateBps: 1800,
  taxableAmountPaise: 10_000,
  lineTotalPaise: 11_800,
})

/** Half of the sales are to people without a name, as in a shop. */
const buyerOf = (i: number, parties: number): string =>
  i % 2 === 1 && parties > 0 ? `party-${i % parties}` : 'party'

/**
 * The totals are those of three equal lines: 30,000 and 5,400 tax make 35,400. They must change
 * together with billLine.
 */
const bill = (i: number, parties: number) => ({
  id: `bill-${i}`,
  contactId: buyerOf(i, parties),
  status: 'ISSUED',
  documentType: 'TAX_INVOICE',
  invoiceNumber: `INV/${i}`,
  invoiceDate: new Date(OLD + i * 600_000).toISOString(),
  taxableAmountPaise: 30_000,
  totalTaxPaise: 5400,
  totalPaise: 35_400,
  lines: [0, 1, 2].map((line) => billLine(i, line)),
  updatedAt: new Date(OLD).toISOString(),
})

/**
 * Payment i settles bill i in full and has the same buyer and time, so there should be no more
 * payments than bills.
 */
const payment = (i: number, parties: number) => ({
  id: `payment-${i}`,
  contactId: buyerOf(i, parties),
  source: 'CASH',
  status: 'MATCHED',
  amountPaise: 35_400,
  unappliedAmountPaise: 0,
  receivedAt: new Date(OLD + i * 600_000).toISOString(),
  allocations: [{ id: `part-${i}`, invoiceId: `bill-${i}`, amountPaise: 35_400, reversedAt: null }],
  updatedAt: new Date(OLD).toISOString(),
})

const party = (id: string, displayName: string) => ({
  id,
  displayName,
  type: 'CUSTOMER',
  isActive: true,
  updatedAt: new Date(OLD).toISOString(),
})

/**
 * A count of 2,500 gives pages of 1,000, 1,000 and 500, the last beginning at number 2,000. A
 * count of 0 gives no page at all.
 */
const pagesOf = (name: string, count: number, make: (i: number) => object) =>
  Array.from({ length: Math.ceil(count / PAGE) }, (_, page) => ({
    [name]: Array.from({ length: Math.min(PAGE, count - page * PAGE) }, (_, i) =>
      make(page * PAGE + i),
    ),
  }))

/** The phones of this browser are told of a big shop, its items "Xylo 0" and on last of all. */
export async function bigShop(
  context: BrowserContext,
  {
    items,
    bills = 0,
    payments = 0,
    parties = 0,
  }: { items: number; bills?: number; payments?: number; parties?: number },
): Promise<void> {
  const pages = [
    { contacts: [party('party', 'Walk-in customer')] },
    ...pagesOf('contacts', parties, (i) => party(`party-${i}`, `Xenia ${i}`)),
    ...pagesOf('invoices', bills, (i) => bill(i, parties)),
    ...pagesOf('payments', payments, (i) => payment(i, parties)),
    ...pagesOf('products', items, item),
  ]
  // With 10,000 items alone there are 11 pages. Page 10 answers with cursor 11 and no more to
  // come, and asking again from 11 brings an empty change and the same cursor, so later syncs stay
  // quiet.
  await context.route('**/sync/changes?*', async (route) => {
    const asked = new URL(route.request().url()).searchParams
    const page = Number(asked.get('sinceId') ?? 0)
    await route.fulfill({
      json: {
        success: true,
        data: {
          changes: pages[page] ?? {},
          nextCursor: {
            since: new Date(OLD).toISOString(),
            sinceId: String(Math.min(page + 1, pages.length)),
          },
          hasMore: page + 1 < pages.length,
        },
      },
    })
  })
}

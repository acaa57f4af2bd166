/*
 * Tests how money paid ahead is shared out between its own bill, older bills and what stays with
 * the shop, and how that shifts when bills, payments or old gold change. Each test opens a fresh
 * demo shop with one customer and works through the same routes a client uses. In the two tables,
 * a case names what she owes from before, what happens, and the two figures that must come out.
 * The last two tests stand alone: one on matching an advance to the right bill, one on a closed
 * year.
 */
import { expect, test } from 'vitest'
import type { ContactLedger } from '#/masters/parties/client'
import { owedNow } from '#/masters/parties/rules/owedNow'
import type { InvoiceAdvance } from '#/sell/issued/cards/rules/advance'
import type { Bill } from '../../core/bills/bills'
import { balancesAt } from '../../core/books/books'
import { owedInAllBy } from '../../core/figures/owedInAll'
import { taxedTwice } from '../../core/orders/moneyForBills'
import { payments } from '../../core/payments/payments'
import type { Trade } from '../../demo/trades'
import { testShop } from '../../demo/testShop'
import { runClockwork } from '../../frame/clockwork'
import type { Saved } from '../../frame/records'
import { AREAS } from '../table'

const DAY_MS = 86_400_000

/** A shop and its customer, who is told of in rupees. */
async function open(trade: Trade = 'garments', day = '2026-11-14') {
  const { shop, clock, join } = testShop(trade, `${day}T05:00:00Z`)
  const press = async <Data = Saved<Bill>>(route: string, body?: object, headers = {}) => {
    // A minute passes before every request, so no two share a time. The helpers below depend on
    // that order in time.
    clock.now += 60_000
    // A GET goes without a body; other routes send at least an empty object.
    const sent = route.startsWith('GET') ? undefined : (body ?? {})
    const { data, error } = await join(shop).send<Data>(route, sent, headers)
    // The text of the refusal goes into the thrown error, so a test can match on part of it.
    if (error) throw new Error(`${route}: ${error}`)
    return data
  }
  const { id: contactId } = await press('POST /contacts', { displayName: 'Farida' })
  // Makes a product with no GST, so that the total of a bill is exactly the rupees asked for and
  // the sums in the cases stay simple.
  const linesOf = async (rupees: number) => {
    const item = { name: `For ${rupees}`, hsnCode: '6204', defaultGstRateBps: 0 }
    const { id } = await press('POST /products', { ...item, sellingPricePaise: rupees * 100 })
    return [{ productId: id, quantity: '1' }]
  }
  // Since more is spread last, it can replace the lines; sell(0, { lines }) uses that.
  const sell = async (rupees: number, more: object = {}) => {
    const lines = await linesOf(rupees)
    const { id } = await press('POST /invoices', { contactId, lines, ...more })
    return press(`POST /invoices/${id}/issue`)
  }
  // Gives back the path of the order, not its id, so that the helpers below work alike for sales
  // orders, job orders and rentals.
  const order = async (rupees: number, path = '/sales-orders', more: object = {}) => {
    const { id } = await press(`POST ${path}`, { contactId, lines: await linesOf(rupees), ...more })
    return `${path}/${id}`
  }
  // Takes the id from the newest payment in the shop, so it must be read before any other payment
  // is made.
  const payAhead = async (path: string, rupees: number) => {
    await press(`POST ${path}/advance`, { amountPaise: rupees * 100, source: 'UPI' })
    return payments(shop).list({ newestFirst: true })[0]!.id
  }
  const draftOf = async (path: string) =>
    (await press<{ invoiceId: string }>(`POST ${path}/convert-to-invoice`)).invoiceId
  const billOf = async (path: string) => press(`POST /invoices/${await draftOf(path)}/issue`)
  // Two steps: the payment is recorded first, then put on the bill in full, even where the bill
  // needs less.
  const payOn = async ({ id: invoiceId }: Saved<Bill>, rupees: number) => {
    const amountPaise = rupees * 100
    const { id } = await press('POST /payments', { contactId, amountPaise, source: 'CASH' })
    await press(`POST /payments/${id}/allocate`, { allocations: [{ invoiceId, amountPaise }] })
    return id
  }
  // Changes the price of the first line only and sends the others back as they were, so they stay
  // on the bill.
  const correct = ({ id, lines: [first, ...others] }: Saved<Bill>, rupees: number) =>
    press(`PATCH /invoices/${id}`, {
      lines: [{ ...first, unitPricePaise: rupees * 100 }, ...others],
    })
  const exchange = async ({ id, lines }: Saved<Bill>, rupees: number) =>
    press('POST /exchanges', {
      originalInvoiceId: id,
      returnLines: [{ originalInvoiceLineId: lines[0]?.id, quantity: '1' }],
      newBill: { contactId, lines: await linesOf(rupees) },
      reason: 'Size',
    })
  /** Goods that went out and are back. */
  const rent = async (rupees: number) => {
    const service = { name: 'Tent', sacCode: '997319', defaultGstRateBps: 0 }
    const { id } = await press('POST /service-items', {
      ...service,
      sellingPricePaise: rupees * 100,
    })
    // Counts from the clock at the moment of the call, and each request moves that on. If the
    // rental is due out at minute 0, she takes it at minute 2 and returns it at minute 4, well
    // before it is due back at minute 9.
    const at = (minutes: number) => new Date(clock.now + minutes * 60_000).toISOString()
    const path = await order(0, '/rentals', {
      rateBasis: 'FLAT',
      graceHours: 0,
      outAt: at(0),
      dueBackAt: at(9),
      lines: [{ serviceItemId: id, quantity: '1' }],
    })
    await press(`POST ${path}/status`, { status: 'OUT', wentOutAt: at(0) })
    const lines = [{ back: '1', damaged: '0', missing: '0' }]
    await press(`POST ${path}/return`, { lines, returnedAt: at(1) })
    return path
  }
  /** What she is asked for, and what lies with the shop beside that. */
  const stands = async () => {
    // Both figures are turned from paise into rupees. The first is asked of the shop directly, the
    // second comes from the ledger a client would get.
    const ledger = await press<ContactLedger>(`GET /contacts/${contactId}/ledger`)
    return [owedInAllBy(shop, contactId) / 100, owedNow(ledger).heldPaise / 100]
  }
  /** The server's own work of a day has run. */
  const nextDay = () => {
    clock.now += DAY_MS
    runClockwork(shop.db, AREAS)
  }
  runClockwork(shop.db, AREAS)
  const life = { shop, clock, press, linesOf, sell, order, rent, payAhead, draftOf, billOf, payOn }
  return { ...life, correct, exchange, stands, nextDay }
}

type Life = Awaited<ReturnType<typeof open>>

interface Case {
  trade?: Trade
  /** What she owes from before, in rupees. */
  older: number
  happens: (life: Life) => Promise<unknown>
  /** What she is asked for then, and has ahead. */
  stands: readonly [owed: number, ahead: number]
}

const CASES: Record<string, Case> = {
  'whose bill is lowered': {
    older: 250,
    // Of 3,000 ahead, 2,400 pays the bill and 250 the older one, which leaves 350. Lowering the
    // bill by 500 adds that to what is ahead: 850.
    happens: async ({ order, payAhead, billOf, correct, stands }) => {
      const path = await order(2_400)
      await payAhead(path, 3_000)
      const bill = await billOf(path)
      expect(await stands()).toEqual([0, 350])
      await correct(bill, 1_900)
    },
    stands: [0, 850],
  },
  'that turns out to have been more': {
    older: 300,
    // At first the 300 covers half of the bill. Corrected to 1,000, the payment covers the 600,
    // then the older 300, and 100 is left.
    happens: async ({ order, payAhead, billOf, press }) => {
      const path = await order(600)
      const id = await payAhead(path, 300)
      await billOf(path)
      await press(`PATCH /payments/${id}`, { amountPaise: 1_000_00 })
    },
    stands: [0, 100],
  },
  'whose goods are exchanged for others': {
    older: 0,
    // The exchange must find the whole 2,000 again, both the 1,750 on the old bill and the 250
    // beside it, so 2,600 leaves 600 to pay.
    happens: async ({ order, payAhead, billOf, exchange, press }) => {
      const path = await order(1_750)
      await payAhead(path, 2_000)
      await exchange(await billOf(path), 2_600)
      // The exchange must not open the order again: it stays converted, with nothing left to pay.
      const done = { status: 'converted', isDraft: false, balancePaise: 0 }
      expect(await press(`GET ${path}`)).toMatchObject(done)
    },
    stands: [600, 0],
  },
  'beside cash on its bill, some of which is given back': {
    older: 300,
    // The bill is covered twice, by 600 ahead and 600 in cash. Less the 50 given back, 1,150
    // stands against bills of 900, which leaves 250.
    happens: async ({ order, payAhead, billOf, payOn, press }) => {
      const path = await order(600)
      await payAhead(path, 600)
      const cash = await payOn(await billOf(path), 600)
      await press(`POST /payments/${cash}/refund`, { amountPaise: 50_00, reason: 'Too much' })
    },
    stands: [0, 250],
  },
  'that was on a bill typed by hand, which is cancelled': {
    older: 300,
    // After the cancelling, the 700 has to move from the typed bill to the order's own. Bills of
    // 600 and 300 remain, so 200 is still owed.
    happens: async ({ order, payAhead, sell, billOf, press }) => {
      const path = await order(600)
      await payAhead(path, 700)
      const { id: invoiceId } = await sell(600)
      await press(`POST ${path}/apply-advance`, { invoiceId })
      await billOf(path)
      await press(`POST /invoices/${invoiceId}/cancel`, { reason: 'Typed twice' })
    },
    stands: [200, 0],
  },
  'in two payments on a bill typed by hand, which is lowered': {
    older: 0,
    // Both payments lie on the one bill, so lowering it to 300 has to free 700, more than either
    // of them holds.
    happens: async ({ order, payAhead, sell, correct, press }) => {
      const path = await order(1_000)
      await payAhead(path, 500)
      await payAhead(path, 500)
      const bill = await sell(1_000)
      await press(`POST ${path}/apply-advance`, { invoiceId: bill.id })
      await correct(bill, 300)
    },
    stands: [0, 700],
  },
  'whose bill is lowered after some goods came back': {
    older: 0,
    // The credit note takes 400 off a bill of 1,000, so 600 of the 800 is used. Lowering the other
    // line to 500 frees 100 more.
    happens: async ({ linesOf, order, payAhead, billOf, press, correct, stands }) => {
      const lines = [...(await linesOf(600)), ...(await linesOf(400))]
      const path = await order(0, '/sales-orders', { lines })
      await payAhead(path, 800)
      const bill = await billOf(path)
      const back = [{ originalInvoiceLineId: bill.lines[1]?.id, quantity: '1' }]
      const note = { originalInvoiceId: bill.id, reason: 'Too small', lines: back }
      const { id } = await press('POST /credit-notes', note)
      await press(`POST /credit-notes/${id}/issue`)
      expect(await stands()).toEqual([0, 200])
      await correct(bill, 500)
    },
    stands: [0, 300],
  },
  'for a rental, which a phone sends after its bill': {
    trade: 'services',
    older: 590,
    // The time is noted before the rental exists and sent as X-Made-At, so the advance is dated
    // before the bill although it arrives after it. 3,000 less 1,180 and the older 590 leaves
    // 1,230.
    happens: async ({ clock, press, rent, billOf }) => {
      const taken = new Date(clock.now).toISOString()
      const path = await rent(1_180)
      await billOf(path)
      const money = { amountPaise: 3_000_00, source: 'CASH' }
      await press(`POST ${path}/advance`, money, { 'X-Made-At': taken })
    },
    stands: [0, 1_230],
  },
  'beside an insurer, whose bill is lowered': {
    trade: 'automobile',
    older: 300,
    // The insurer bears 7,000 of the 9,400, so her part is 2,400; with the older 300 that leaves
    // 400 of 3,100. At 8,900 the insurer's share stays and hers falls to 1,900, which leaves 900.
    happens: async ({ order, payAhead, billOf, correct, stands }) => {
      const insured = { claimType: 'CASHLESS', insurerName: 'Narmada', insurerSharePaise: 7_000_00 }
      const job = { itemName: 'Swift', problem: 'Bumper', ...insured }
      const path = await order(9_400, '/job-orders', job)
      await payAhead(path, 3_100)
      const bill = await billOf(path)
      expect(await stands()).toEqual([0, 400])
      await correct(bill, 8_900)
    },
    stands: [0, 900],
  },
}

// The key of a case completes the name of its test, so the keys are worded to fit into that
// sentence.
test.each(Object.entries(CASES))(
  'an advance %s pays its own bill, and what is over of it the older one',
  async (_, { trade, older, happens, stands }) => {
    const life = await open(trade)
    // Sold before anything else happens, so that this bill is the older one.
    if (older > 0) await life.sell(older)
    await happens(life)
    expect(await life.stands()).toEqual(stands)
  },
)

/** What stands on a bill for old gold of that worth. */
const gold = (rupees: number) => ({
  tradeFields: { oldMetal: 'GOLD', oldPurity: '22K', oldWt: '4', oldValuePaise: rupees * 100 },
})

const BESIDE_GOLD: Record<string, Case> = {
  'money for an older bill was put on its own': {
    older: 2_500,
    // The gold leaves 27,000 to pay on this bill. All 29,500 is put on it, so the 2,500 too much
    // has to go to the older bill.
    happens: async ({ sell, payOn }) => payOn(await sell(48_000, gold(21_000)), 29_500),
    stands: [0, 0],
  },
  'the gold is worth more after all': {
    older: 0,
    // She paid the 24,000 that was left beside the gold. At 15,500 for the gold only 20,500 is
    // due, so 3,500 comes free.
    happens: async ({ sell, payOn, press, nextDay }) => {
      const bill = await sell(36_000, gold(12_000))
      await payOn(bill, 24_000)
      // The day's own work runs between payment and correction, so the change meets a bill that
      // has already been through it.
      nextDay()
      await press(`PATCH /invoices/${bill.id}`, gold(15_500))
    },
    stands: [0, 3_500],
  },
  'the gold is worth less, and the order had more ahead than its bill': {
    older: 0,
    // The gold is put on the draft, before it is issued. 700 is then due of the 1,200, leaving
    // 500; with the gold at 100 it is 900, leaving 300.
    happens: async ({ order, payAhead, draftOf, press, stands }) => {
      const path = await order(1_000)
      await payAhead(path, 1_200)
      const id = await draftOf(path)
      await press(`PATCH /invoices/${id}`, gold(300))
      await press(`POST /invoices/${id}/issue`)
      expect(await stands()).toEqual([0, 500])
      await press(`PATCH /invoices/${id}`, gold(100))
    },
    stands: [0, 300],
  },
  'the bill is lowered': {
    older: 0,
    // Here the goods get cheaper while the gold keeps its worth: 800 less 300 is 500, so 200 of
    // the 700 is over.
    happens: async ({ sell, payOn, correct }) => {
      const bill = await sell(1_000, gold(300))
      await payOn(bill, 700)
      await correct(bill, 800)
    },
    stands: [0, 200],
  },
  'an order had more ahead than its bill, beside an older one': {
    older: 2_500,
    // Beside the gold 19,000 is due. The 30,000 covers that and the older 2,500, and 8,500 stays
    // ahead.
    happens: async ({ order, payAhead, draftOf, press }) => {
      const path = await order(27_000)
      await payAhead(path, 30_000)
      const id = await draftOf(path)
      await press(`PATCH /invoices/${id}`, gold(8_000))
      await press(`POST /invoices/${id}/issue`)
    },
    stands: [0, 8_500],
  },
}

test.each(Object.entries(BESIDE_GOLD))(
  'old gold pays its part of a bill, and no money does: %s',
  async (_, { older, happens, stands }) => {
    const life = await open('jewellery')
    if (older > 0) await life.sell(older)
    await happens(life)
    expect(await life.stands()).toEqual(stands)
    // The work of another day must leave both figures alone; money that it put in the place of
    // gold would show here.
    life.nextDay()
    expect(await life.stands()).toEqual(stands)
  },
)

test('what is owed for goods since a day before they were ordered again is not what was paid ahead for', async () => {
  const { shop, clock, press, sell, order, payAhead } = await open('services')
  const poster = { name: 'Poster', sacCode: '998391', defaultGstRateBps: 1800 }
  const { id: serviceItemId } = await press('POST /service-items', poster)
  // With 18% GST the 600 comes to 708, the amount paid ahead below.
  const lines = [{ serviceItemId, quantity: '1', unitPricePaise: 600_00 }]
  const advanceOn = async ({ id }: Saved<Bill>) =>
    (await press<{ advance: InvoiceAdvance | null }>(`GET /invoices/${id}/advance`)).advance
  const january = await sell(0, { lines })
  clock.now += 30 * DAY_MS
  // Typed minutes before its order, with another date, it is for that.
  const typed = await sell(0, { lines, invoiceDate: january.invoiceDate })
  await payAhead(await order(0, '/sales-orders', { lines }), 708)
  // Both bills have the same goods, price and date. They differ in when they were entered, 30 days
  // or a few minutes before the order, and only the later one may be offered the advance.
  expect(await advanceOn(january)).toBeNull()
  expect(await advanceOn(typed)).toMatchObject({ availablePaise: 708_00 })
  expect(taxedTwice(shop, '2026-12-31')).toEqual([typed.invoiceNumber])
})

test('what a bill had of an advance in a closed year stays on it', async () => {
  // Opens in March, so that the bill and its advance fall in the year that ends on 31 March 2027.
  const { shop, clock, press, order, payAhead, billOf, payOn } = await open(
    'services',
    '2027-03-10',
  )
  const path = await order(1_180)
  await payAhead(path, 1_180)
  const bill = await billOf(path)
  await press(`POST ${path}/apply-advance`)
  clock.now = Date.parse('2027-05-06T05:00:00Z')
  await press('POST /financial-year/close', { label: '2026-27' })
  // Taken once the year is closed, to be compared with the same day at the end.
  const march = balancesAt(shop, '2027-03-31')
  // Builds the body for both the new debit note and its correction, so that only the price
  // differs.
  const more = (rupees: number) => ({
    reason: 'Short',
    lines: [{ originalInvoiceLineId: bill.lines[0]?.id, additionalUnitPricePaise: rupees * 100 }],
  })
  const { id } = await press('POST /sales-debit-notes', {
    originalInvoiceId: bill.id,
    ...more(354),
  })
  await press(`POST /sales-debit-notes/${id}/issue`)
  await payOn(bill, 354)
  // Paid are 1,180 and 354. With the note at 118 the bill would need only 1,298, so 236 would have
  // to come off it; the change is refused instead.
  await expect(press(`PATCH /sales-debit-notes/${id}`, more(118))).rejects.toThrow('less than was')
  expect(balancesAt(shop, '2027-03-31')).toEqual(march)
})

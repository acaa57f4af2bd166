/*
 * Takes demo shops of ten trades through a year's end and checks that the reports, contact ledgers
 * and tax returns agree with the documents beneath them. `open` seeds a shop behind a test server
 * and returns helpers that share one clock and one session. Its `agree` compares the server's
 * answers with sums that `reckon` and `givenAhead` take straight from the records. One run issues,
 * takes part payment, crosses the year and cancels; the other closes the year and credits each
 * bill. Both hand the same `billed` set to `billAll`, and the last test reads it, so it holds only
 * after they have run.
 */
import { expect, test } from 'vitest'
import type { BalanceSheet, CashFlow, TrialBalance } from '#/books/accounting/client'
import type { PayablesAging, PayablesBySupplier } from '#/documents/purchases/suppliers/client'
import type { ContactLedger } from '#/masters/parties/client'
import type { AdvancesHeld, DashboardReport, ReceivablesAging } from '#/money/dues/client'
import type { Gstr3b, SupplyRow } from '#/tax/returns/client'
import type { Bill } from '../core/bills/bills'
import { fitsOn } from '../core/bills/fitsOn'
import { unpaidBills } from '../core/figures/terms'
import type { Payment } from '../core/payments/payments'
import { NO_SUPPLIER_GSTIN } from '../core/returns/creditQuestions'
import { gstr1Of } from '../core/returns/gstr1'
import { rateQuestions } from '../core/returns/rateQuestions'
import { onHand } from '../core/stock/stock'
import { billAll, CONVERT, DAY, KINDS, type Request } from '../demo/billAll'
import { seedShop } from '../demo/seedShop'
import { creditBill } from '../demo/testCredit'
import type { Trade } from '../demo/trades'
import type { Kind } from '../frame/kinds'
import type { Shop } from '../frame/shop'
import { openBills } from '../core/figures/dues'
import { billsAsked } from '../core/figures/owedInAll'
import { testServer } from '../frame/testServer'
import { AREAS } from './table'

/** Goods that left before there was a bill are here again after its credit note: no bill is made of them anew. */
const CAME_BACK: readonly string[] = ['deliveryChallan', 'diamondSale', 'mandiSale']

/** The demo shops that have them. */
const SHOPS: Trade[] = [
  'kirana',
  'automobile',
  'restaurant',
  'services',
  'transport',
  'jewellery',
  'contractor',
  'mandi',
  'clinic',
  'realty',
]

/**
 * Starts from 0, so a shop without documents of a kind adds nothing instead of failing.
 */
const sum = (numbers: Iterable<number>): number => [...numbers].reduce((all, one) => all + one, 0)
const paiseOf = (parts: readonly { amountPaise: number }[]): number =>
  sum(parts.map(({ amountPaise }) => amountPaise))
/**
 * A tax that the row lacks counts as 0: 90 of CGST and 90 of SGST with no IGST or cess give 180.
 */
const taxOf = (row: Partial<SupplyRow>): number =>
  sum([row.igstPaise, row.cgstPaise, row.sgstPaise, row.cessPaise].map((paise) => paise ?? 0))

type Note = Pick<Bill, 'status' | 'totalPaise' | 'balanceDuePaise'>

/** What the books have to say, added up from the documents alone. */
function reckon(shop: Shop) {
  const all = <Data extends object>(kind: Kind) => shop.records<Data>(kind).list()
  // Drafts and cancelled documents are left out, so cancelling must bring these totals back to
  // what they were.
  const issued = (kind: Kind) => all<Note>(kind).filter(({ status }) => status === 'ISSUED')
  const total = (kind: Kind) => sum(issued(kind).map(({ totalPaise }) => totalPaise))
  const received = all<Payment>('payment').filter(({ status }) => status !== 'CANCELLED')
  // What is left of each payment once its allocations and refunds are off: 900 received, 300
  // allocated and 100 refunded leave 500 waiting. `heldFor` parts the deposits from plain
  // advances, so no payment counts in both.
  const waiting = (isHeld: boolean) =>
    received
      .filter(({ heldFor }) => Boolean(heldFor) === isHeld)
      .map((one) => one.amountPaise - paiseOf(one.allocations) - paiseOf(one.refunds))
  // Vendors' openings are left out, as they are no receivables. A contact without a type counts as
  // a customer.
  const openings = all<{ type?: string; openingBalancePaise?: number }>('contact')
    .filter(({ type }) => type !== 'VENDOR')
    .map(({ openingBalancePaise }) => openingBalancePaise ?? 0)
  // Invoices of 1000, a debit note of 100, credit notes of 200 and allocations of 300 come to 600.
  // An overpaid bill pulls the sum below what the other customers still owe.
  const onBills =
    total('invoice') +
    total('salesDebitNote') -
    total('creditNote') -
    sum(received.map(({ allocations }) => paiseOf(allocations)))
  // The same figure bill by bill. As it stands inside `reckon`, each call for a snapshot is a
  // check as well.
  expect(sum(issued('invoice').map(fitsOn))).toBe(onBills)
  return {
    receivables: onBills + sum(openings),
    onBills,
    advances: sum(waiting(false)),
    deposits: sum(waiting(true)),
  }
}

/** What farmers were given ahead: books take it off what the shop owes, and no list of dues does. */
function givenAhead(shop: Shop): number {
  // A voided advance was never given, as far as the sums go.
  const given = shop
    .records<{ totalPaise: number; farmerPays: string; voidedAt: string | null }>('expense')
    .list({ where: { farmerPays: 'ADVANCE', voidedAt: null } })
  const back = shop
    .records<{ status: string; advanceRecoveredPaise: number }>('mandiPatti')
    .list({ where: { status: 'MADE' } })
  // With 5000 given and 2000 recovered on pattis, 3000 is still ahead.
  return (
    sum(given.map(({ totalPaise }) => totalPaise)) -
    sum(back.map(({ advanceRecoveredPaise }) => advanceRecoveredPaise))
  )
}

async function open(trade: Trade) {
  // Six o'clock UTC is half past eleven in India, so the UTC date that `today` cuts off is the
  // Indian date too.
  const server = testServer(AREAS, `${DAY}T06:00:00Z`)
  const shop = seedShop(server.database, trade)
  let { send } = server.join(shop)
  // Moves the clock and joins the shop anew. `press` and `ask` read `send` when they are called,
  // so they follow to the new session without being made again.
  const goTo = (day: string): void => {
    server.clock.now = Date.parse(`${day}T06:00:00Z`)
    send = server.join(shop).send
  }
  // Hands back the error instead of failing, since some callers expect a refusal. The reason goes
  // along with every press, also where nothing is being corrected.
  const press = <Answer>([path, body = {}]: Request) =>
    send<Answer>(`POST ${path}`, body, { 'X-Edit-Reason': 'Wrong' })
  // For reading, an error always fails the test. The path stands in the compared pair so that the
  // failure names it.
  const ask = async <Answer>(path: string): Promise<Answer> => {
    const { data, error } = await send<Answer>(`GET /${path}`)
    expect([path, error]).toEqual([path, undefined])
    return data
  }
  // Balances are debit less credit: what the shop owns is positive, what it owes is negative.
  // Callers turn the sign for accounts such as 2000 or 2300.
  const balances = async (day: string) => {
    const trial = await ask<TrialBalance>(`accounting/trial-balance?asOf=${day}`)
    expect([day, trial.balanced]).toEqual([day, true])
    return new Map(
      trial.rows.map(({ code, debitPaise, creditPaise }) => [code, debitPaise - creditPaise]),
    )
  }
  const today = () => new Date(server.clock.now).toISOString().slice(0, 10)

  /** Every place that tells of the shop's money says the same, and what the documents come to. */
  async function agree(): Promise<void> {
    const day = today()
    const books = await balances(day)
    // An account without a row in the trial balance stands at 0.
    const told = (code: string) => books.get(code) ?? 0
    const { differencePaise } = await ask<BalanceSheet>(
      `accounting/reports/balance-sheet?asOf=${day}`,
    )
    const flow = await ask<CashFlow>(`accounting/reports/cash-flow?from=2026-04-01&to=${day}`)
    expect([differencePaise, flow.differencePaise]).toEqual([0, 0])

    const { onBills, ...own } = reckon(shop)
    // Written as `0 - x` because `-x` of an empty account is -0, which `toEqual` does not take for
    // 0.
    expect({
      receivables: told('1100'),
      advances: 0 - told('2300'),
      deposits: 0 - told('2310'),
    }).toEqual(own)
    const aging = await ask<ReceivablesAging>('billing-reports/receivables-aging')
    const unpaid = unpaidBills(shop)
    const overpaid = shop
      .records<Bill>('invoice')
      .list({ where: { status: 'ISSUED' } })
      .map((bill) => Math.max(0, -fitsOn(bill)))
    // Parts of a bill that others owe, or that fall due later, are missing from the open balance
    // and must be added back. An open 800 with 200 not asked, beside a bill overpaid by 50, gives
    // 950 on bills.
    const notAsked = unpaid.map(({ othersPaise, laterPaise }) => othersPaise + laterPaise)
    const owed = openBills(shop).map(({ balanceDuePaise }) => balanceDuePaise)
    expect(sum(owed) + sum(notAsked) - sum(overpaid)).toBe(onBills)
    // Whoever has money on account is asked for the rest alone.
    const asked = billsAsked(shop).map(({ balanceDuePaise }) => balanceDuePaise)
    expect(sum(Object.values(aging))).toBe(sum(asked))
    const held = await ask<AdvancesHeld>('billing-reports/advances-held')
    const parts = held.items.map(({ heldPaise }) => heldPaise)
    // What was paid beyond a bill is held for the customer just like an advance, though no payment
    // shows it as unallocated.
    expect(sum(parts)).toBe(own.advances + own.deposits + sum(overpaid))
    const home = await ask<DashboardReport>('billing-reports/dashboard')
    expect(held.totalPaise).toBe(home.advancesHeldPaise)

    const payables = await ask<PayablesBySupplier>('purchases/suppliers/payables')
    const payablesAging = await ask<PayablesAging>('billing-reports/payables-aging')
    expect(payables.totalPayablePaise - givenAhead(shop)).toBe(0 - told('2000'))
    // The aging has no negative dues: balances of 500 and -200 count there as 500.
    expect(payablesAging.totalPayablePaise).toBe(
      sum(payables.items.map(({ payablePaise }) => Math.max(0, payablePaise))),
    )
    const khatas = await Promise.all(
      shop
        .records('contact')
        .list()
        .map(({ id }) => ask<ContactLedger>(`contacts/${id}/ledger?from=2000-01-01&to=${day}`)),
    )
    // Money from nobody in particular sits in account 2300 but in no contact's ledger, so it is
    // taken off by hand. Deposits are in 2310, which this comparison leaves out, hence the filter.
    const ofNobody = shop
      .records<Payment>('payment')
      .list({ where: { contactId: null } })
      .filter(({ heldFor }) => !heldFor)
      .map((one) => one.unappliedAmountPaise)
    expect(sum(khatas.map((khata) => khata.closingBalancePaise)) - sum(ofNobody)).toBe(
      told('1100') + told('2300') + told('2000'),
    )

    // Wide enough for the bills of one financial year and for their cancellations or credit notes
    // in the next.
    const year = { from: '2026-01-01', to: '2027-12-31' }
    const return3b = await ask<Gstr3b>(`billing-reports/gstr-3b?from=${year.from}&to=${year.to}`)
    const sold = taxOf(return3b.outwardTaxableSupplies) + taxOf(return3b.zeroRatedSupplies)
    // Tax on sales and tax the shop owes under reverse charge are both credited to 2100, so only
    // their sum can match.
    expect(sold + return3b.rcmCashPayablePaise).toBe(0 - told('2100'))
    expect(taxOf(return3b.eligibleItc)).toBe(told('1300'))
    const { b2b, b2cl, exp, cdnr, cdnur, b2cs, supeco, advances, adjusted } = gstr1Of(shop, year)
    const taxIn = (rows: readonly { taxes: object }[]) =>
      sum(rows.flatMap(({ taxes }) => Object.values(taxes) as number[]))
    // Credit notes count against the rest: 180 on a bill and 18 on its note leave 162. Under
    // reverse charge the buyer pays the tax, so those rows add nothing to what was sold.
    const ofDocuments = [...b2b, ...b2cl, ...exp, ...cdnr, ...cdnur]
      .filter(({ reverseCharge }) => !reverseCharge)
      .map(({ type, rates }) => (type === 'credit-note' ? -1 : 1) * taxIn(rates))
    // Tax on advances counts when the money comes and is taken off once a bill adjusts it, or it
    // would stand twice.
    expect(sum(ofDocuments) + taxIn([...b2cs, ...supeco, ...advances]) - taxIn(adjusted)).toBe(sold)
  }
  // Looks `send` up anew at each call. Returning `send` itself would tie the caller to the session
  // from before `goTo`.
  const call: typeof send = (...request) => send(...request)
  return { shop, press, call, goTo, balances, agree }
}

const billed = new Set<string>()

test.each(SHOPS)('%s: open work at a year’s end, and all of it cancelled after', async (trade) => {
  const opened = await open(trade)
  const { shop, press, goTo, balances, agree } = opened
  const stock = onHand(shop)
  const drafts = await billAll(opened, billed)
  // Taken with the drafts made but none issued: the state that cancelling has to restore.
  const before = reckon(shop)
  const toCancel: string[] = []
  for (const [invoiceId, path] of drafts) {
    // A draft that is refused stays a draft and is neither paid nor cancelled later.
    if ((await press([`/invoices/${invoiceId}/issue`])).error) continue
    // Where there is one, and it does not come by itself.
    if (path.endsWith(CONVERT)) await press([path.replace(CONVERT, 'apply-advance')])
    // Read after the advance is applied, so that the payment below is reckoned on what is left.
    const bill = shop.records<Bill>('invoice').get(invoiceId)
    toCancel.push(`/invoices/${invoiceId}`)
    // A third, rounded up to whole paise, leaves most bills partly open: 1000 gives 334. A bill
    // already covered gives 0 and gets no payment.
    const amountPaise = Math.ceil(fitsOn(bill) / 3)
    if (amountPaise === 0) continue
    const money = { source: 'UPI', amountPaise, contactId: bill.contactId }
    const { data: payment } = await press<{ id: string }>(['/payments', money])
    const allocations = [{ invoiceId, amountPaise }]
    await press([`/payments/${payment.id}/allocate`, { allocations }])
    // Payments go to the front and bills to the back, so money comes off before its bill is
    // cancelled. Bills A and B end up as payment B, payment A, A, B.
    toCancel.unshift(`/payments/${payment.id}`)
  }
  await agree()
  // A press would "correct" what is right.
  const questioned = await rateQuestions(shop, DAY)
  expect(questioned.map(({ reason, line }) => [line?.item, reason])).toEqual([])

  const closing = await balances(DAY)
  goTo('2027-04-01')
  // Codes are compared as text, which works because they have four digits. Accounts from 3000 on
  // are not expected to open as they closed.
  const isCarried = ([code]: [string, number]) => code < '3000'
  const opening = await balances('2027-04-01')
  expect([...opening].filter(isCarried)).toEqual([...closing].filter(isCarried))

  for (const path of toCancel) {
    const { error } = await press([`${path}/cancel`, { reason: 'Wrong' }])
    expect([path, error]).toEqual([path, undefined])
  }
  await agree()
  // Advances and deposits wait again, and the goods are back.
  expect(reckon(shop)).toEqual(before)
  // An item that had no stock entry at the start is compared with 0.
  const moved = [...onHand(shop)].filter(([id, millis]) => millis !== (stock.get(id) ?? 0))
  expect(moved).toEqual([])
  // Billing everything a second time must offer the same paths again, which shows that the
  // cancelled bills let go of their work.
  const again = new Set((await billAll(opened, billed)).values())
  const cancelled = [...drafts].filter(([id]) => toCancel.includes(`/invoices/${id}`))
  expect(cancelled.filter(([, path]) => !again.has(path))).toEqual([])
})

test.each(SHOPS)(
  '%s: work of a closed year is credited, and free to be billed again',
  async (trade) => {
    const opened = await open(trade)
    const { shop, press, call, goTo, agree } = opened
    const drafts = await billAll(opened, billed)
    const issued: string[] = []
    for (const id of drafts.keys()) {
      if (!(await press([`/invoices/${id}/issue`])).error) issued.push(id)
    }
    goTo('2027-04-01')
    // Expenses without a supplier's GSTIN are given up first.
    const lost = { reasonCode: NO_SUPPLIER_GSTIN }
    await press(['/gst-review/flags/acknowledge-reason', lost])
    expect((await press(['/financial-year/close', { label: '2026-27' }])).error).toBeUndefined()

    for (const invoiceId of issued) {
      // The work tied to this bill, as kind and id. A record let go has another `invoiceId` and
      // drops out.
      const held = () =>
        KINDS.flatMap((kind) =>
          shop
            .records<{ invoiceId: string | null }>(kind)
            .list({ where: { invoiceId } })
            .map(({ id }) => `${kind} ${id}`),
        )
      const before = held()
      const credit = await creditBill(call, shop.records<Bill>('invoice').get(invoiceId))
      const after = before.filter((one) => CAME_BACK.some((kind) => one.startsWith(kind)))
      expect(held()).toEqual(after)

      // After the credit for half, the bill must hold all its work again, in whatever order.
      // `before` stands in the pair only so that a failure names the work.
      expect([before, (await credit(0.5)).error]).toEqual([before, undefined])
      expect(held().toSorted()).toEqual(before.toSorted())
    }
    await agree()
  },
)

test('each kind of work was billed in one of the shops', () => {
  expect(KINDS.filter((kind) => !billed.has(kind))).toEqual([])
})

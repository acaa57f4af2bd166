/*
 * Plays a random year in a shop, with sales, purchases, payments, stock, loans and filed returns,
 * and checks that reports worked out in different ways tell the same figures. A seeded generator
 * picks each deed and its values, and the clock moves on before each one. Deeds act through the
 * HTTP routes but choose their bills and payments straight from the shop's records; a refusal is
 * allowed, an answer of 500 is not. At regular steps the reports are compared with the books and
 * with each other. In the end every deed must have got through at least once, and a restored copy
 * of the shop must show the same customer balances.
 */
import { expect, test } from 'vitest'
import type { BalanceSheet, CashFlow, TrialBalance } from '#/books/accounting/client'
import type { BankAccount } from '#/books/banking/client'
import type { SupplyRow } from '#/tax/returns/client'
import { indiaDay } from '#/billing/indiaDay'
import { restore } from '../../core/backups/restore'
import { recordsOfShop } from '../../core/backups/snapshots'
import { bills } from '../../core/bills/bills'
import { fitsOn } from '../../core/bills/fitsOn'
import { type Business, businessOf } from '../../core/business/business'
import type { Account } from '../../core/books/accounts'
import { balancesAt, paiseOn, sumsOf, vouchersOf } from '../../core/books/books'
import { ALL_DAYS } from '../../core/books/voucher'
import { owedAt, owedBy } from '../../core/figures/figures'
import { profitLoss } from '../../core/figures/statements'
import { tds194qYear } from '../../core/mandi/tds194q'
import { creditNotes } from '../../core/notes/creditNotes'
import { payments } from '../../core/payments/payments'
import { savePreferences } from '../../core/settings/preferences'
import { paidBills } from '../../core/purchases/answers'
import { purchaseBills } from '../../core/purchases/bills'
import { supplierPayments } from '../../core/purchases/payments'
import { payablesBySupplier } from '../../core/purchases/payables'
import { leftBefore } from '../../core/returns/creditLeft'
import { roundingBack } from '../../core/purchases/sendBack'
import { isFiled } from '../../core/returns/filings'
import { gstr3bOf } from '../../core/returns/gstr3b'
import { added as together } from '../../core/returns/monthTax'
import { isOver, monthsOf } from '../../core/returns/periods'
import { reverseCharge } from '../../core/returns/reverseCharge'
import { salesReturn } from '../../core/returns/salesReturn'
import { NOTHING, setOff } from '../../core/returns/setOff'
import { shiftReport } from '../../core/till/shifts'
import { testShop } from '../../demo/testShop'
import { Shop } from '../../frame/shop'
import type { Client } from '../../frame/testServer'

/** TILL_DEEDS=10000 asks for more of them than every run has time for. */
const DEEDS = Number(process.env.TILL_DEEDS ?? 500)

/** The same numbers at every run: a failure can be looked at. */
function dice(seed: number): (sides: number) => number {
  // The state stays a whole number below 2^32: Math.imul keeps the low 32 bits and >>> 0 makes
  // them unsigned. Dividing by 2^32 gives less than 1, so the result runs from 0 to sides - 1.
  // With seed 1 the first state is 1103527590, about 0.257 of the range, so a roll of 6 gives 1.
  let state = seed
  return (sides) => {
    state = (Math.imul(state, 1_103_515_245) + 12_345) >>> 0
    return Math.floor((state / 2 ** 32) * sides)
  }
}

/**
 * The first two digits of a GSTIN are the state. The shop's own begins with 24 as well, so buying
 * from the first mill is trade within the state and from the second trade between states.
 */
const MILL = '24AAACC4175D1Z4'
const FAR_MILL = '27AADCM8810P1ZY'

const sum = (numbers: readonly number[]): number => numbers.reduce((all, one) => all + one, 0)

/**
 * Turns a row of a return into the heads that setOff works with. A head that is missing counts as
 * 0, and cess stays 0 because no request in this test carries any.
 */
const headsOf = ({ igstPaise = 0, cgstPaise = 0, sgstPaise = 0 }: Partial<SupplyRow>) => ({
  igst: igstPaise,
  cgst: cgstPaise,
  sgst: sgstPaise,
  cess: 0,
})

test.each([1, 2])('a random year: every report tells the same (%i)', async (seed) => {
  const { shop, clock, join } = testShop('kirana', '2026-04-01T06:00:00Z')
  // Nothing is in stock at the start, and sales are drawn at random, so stock has to be allowed
  // below zero or many of them would be refused.
  savePreferences(shop, { negativeStockPolicy: 'ALLOW' })
  const roll = dice(seed)
  shop.records<Business>('business').change(shop.id, { gstin: '24AAACC1206D1ZM' })
  // An empty list gives undefined in spite of the type, since roll(0) is 0. That is why the
  // callers read what they picked with "?.".
  const one = <Thing>(things: readonly Thing[]): Thing => things[roll(things.length)]!
  let member: Client = join(shop)
  const done = new Set<string>()
  let deed = ''
  // The route stands beside the status so that a failure names it. A deed counts as done as soon
  // as one of its requests gets through, even if a later one is refused.
  const send = async <Answer>(route: string, body?: object, headers?: Record<string, string>) => {
    const answer = await member.send<Answer>(route, body, { 'X-Device-Id': 'till', ...headers })
    expect([route, answer.status, answer.error]).not.toContain(500)
    if (!answer.error) done.add(deed)
    return answer.data
  }
  // A refused request has no id to give; the empty text lets the deed go on to its next request
  // and not throw here.
  const make = async (path: string, body: object) =>
    (await send<{ id: string } | undefined>(`POST ${path}`, body))?.id ?? ''
  const first = clock.now
  // Up to two days late, and never before the days that are compared.
  const now = () => new Date(Math.max(first, clock.now - roll(3) * 86_400_000)).toISOString()
  // This is the UTC day, which is the same as the day in India or the one before it, so it is
  // never a day still to come.
  const day = () => now().slice(0, 10)
  const why = { 'X-Edit-Reason': 'Typed%20wrongly' }

  // One customer in the shop's own state without a GSTIN and one in another state with one, so
  // that sales bring both CGST with SGST and IGST.
  const customers = [
    await make('/contacts', { displayName: 'Asha', stateCode: '24' }),
    await make('/contacts', { displayName: 'Meher', stateCode: '27', gstin: '27AADCM8810P1ZY' }),
  ]
  const items: string[] = []
  // The prices are chosen so that tax rarely comes out in whole paise: 5% of 1019 paise is 50.95,
  // and 18% of 33333 is 5999.94. The third item bears no tax at all.
  for (const [rupees, gst] of [
    [10.19, 500],
    [333.33, 1800],
    [0.99, 0],
  ] as const) {
    items.push(
      await make('/products', {
        name: `At ${rupees}`,
        hsnCode: '3924',
        defaultGstRateBps: gst,
        sellingPricePaise: Math.round(rupees * 100),
      }),
    )
  }
  const shift = await make('/pos-counter-sessions', { stationName: 'Till' })
  const modes = ['CASH', 'UPI', 'CARD', 'CHEQUE'] as const
  await make('/bank-accounts', { name: 'Till', type: 'CASH' })
  const bank = await make('/bank-accounts', {
    name: 'SBI',
    type: 'BANK',
    openingBalancePaise: 50_000_00,
    openingBalanceDate: '2026-04-01',
  })
  // Asked from the server and not gathered from the two requests above, so that any account the
  // shop has besides them takes part in transfers too.
  const places = (await send<{ accounts: BankAccount[] }>('GET /bank-accounts')).accounts.map(
    ({ id }) => id,
  )
  // One to three lines, and the same product may come twice. One line in three on average has
  // 7.25% off, which forces more rounding.
  const billLines = () =>
    Array.from({ length: 1 + roll(3) }, () => ({
      productId: one(items),
      quantity: `${1 + roll(9)}`,
      discountBps: one([0, 0, 725]),
    }))
  const issued = () => one(bills(shop).list({ where: { status: 'ISSUED' } }))
  const bought = () => one(purchaseBills(shop).list())
  const paid = () => one(payments(shop).list())
  // Cheques received from customers and cheques given to suppliers are in one draw, so clearing
  // and bouncing is tried on both.
  const cheque = () =>
    one([
      ...payments(shop).list({ where: { source: 'CHEQUE' } }),
      ...supplierPayments(shop).list({ where: { mode: 'CHEQUE' } }),
    ])
  // Below zero, fitsOn tells that the bill has taken more than it can hold, so the customer has
  // money to get back. Only issued credit notes of such bills are of use for paying back or
  // keeping credit.
  const owing = () => {
    const isOwed = (id: string) => fitsOn(bills(shop).get(id)) < 0
    const notes = creditNotes(shop).list({ where: { status: 'ISSUED' } })
    return one(notes.filter(({ originalInvoiceId }) => isOwed(originalInvoiceId)))
  }
  const earned = () => profitLoss(shop, { from: '2026-04-01', to: '2027-03-31' }).netProfitPaise
  const loans: string[] = []

  // Takes the money first and then sets the same amount against the bill, as two requests. If the
  // second is refused, the payment stays without a bill, and the reports have to cope with that as
  // well.
  async function payFor(bill: ReturnType<typeof issued>, amountPaise?: number): Promise<void> {
    const payment = await make('/payments', {
      source: one(modes),
      amountPaise,
      contactId: bill?.contactId,
      receivedAt: now(),
      bankAccountId: one([bank, null, null]),
      tdsPaise: one([null, null, 100]),
    })
    const allocations = [{ invoiceId: bill?.id, amountPaise }]
    await send(`POST /payments/${payment}/allocate`, { allocations })
  }

  // The key is the name that is marked as done. An entry with "again" repeats another one, which
  // doubles its chance of being drawn, and it has to succeed under its own name.
  const deeds: Record<string, () => Promise<unknown>> = {
    sell: async () => {
      const invoiceDate = now()
      const contactId = one(customers)
      // Only who has a GSTIN can pay the tax himself.
      const reverseCharge = contactId === customers[1] && roll(6) === 0
      const body = { contactId, invoiceDate, reverseCharge, lines: billLines() }
      const id = await make('/invoices', { ...body, tcsRateBps: one([null, null, 10]) })
      await send(`POST /invoices/${id}/issue`, {})
    },
    'sell again': () => deeds['sell']!(),
    edit: () => send(`PATCH /invoices/${issued()?.id}`, { lines: billLines() }, why),
    // Two times in three nothing is sent, which leaves enough issued bills for the other deeds.
    // Taking back a purchase bill works the same way.
    cancel: async () => roll(3) === 0 && send(`POST /invoices/${issued()?.id}/cancel`, {}, why),
    receive: () => {
      const bill = issued()
      // Half of the time exactly what still fits on the bill, otherwise anything from 1 paisa to
      // 900 rupees, so bills end up part paid, paid in full or offered too much.
      return payFor(bill, roll(2) && bill ? fitsOn(bill) : 1 + roll(900_00))
    },
    'receive again': () => deeds['receive']!(),
    correct: () => send(`PATCH /payments/${paid()?.id}`, { amountPaise: 1 + roll(900_00) }, why),
    'cancel payment': () => send(`POST /payments/${paid()?.id}/cancel`, { reason: 'Twice' }, why),
    refund: () => {
      const payment = paid()
      const amountPaise = roll(2) ? payment?.amountPaise : 1 + roll(99_00)
      return send(`POST /payments/${payment?.id}/refund`, { amountPaise, reason: 'Twice' })
    },
    clear: () => send(`POST /cheques/${cheque()?.id}/clear`, { clearedOn: day() }),
    bounce: () => send(`POST /cheques/${cheque()?.id}/bounce`, { reason: 'No funds' }),
    credit: async () => {
      const bill = issued()
      // Of a bill that is paid the customer gets his money back.
      if (roll(2)) await payFor(bill, bill && fitsOn(bill))
      const lines = [{ originalInvoiceLineId: bill?.lines[0]?.id, quantity: `${1 + roll(3)}` }]
      const id = await make('/credit-notes', {
        originalInvoiceId: bill?.id,
        reason: 'Damaged',
        lines,
      })
      // One in five stays a draft, because "cancel credit" looks only for drafts.
      if (roll(5) > 0) await send(`POST /credit-notes/${id}/issue`, {})
    },
    'pay back': () => send(`POST /credit-notes/${owing()?.id}/pay-back`, { source: 'CASH' }),
    'keep credit': () => send(`POST /store-credit/credit-notes/${owing()?.id}/keep`, {}),
    'cancel credit': () => {
      const drafts = creditNotes(shop).list({ where: { status: 'DRAFT' } })
      return send(`POST /credit-notes/${one(drafts)?.id}/cancel`, {})
    },
    'charge more': async () => {
      const bill = issued()
      const lines = [
        { originalInvoiceLineId: bill?.lines[0]?.id, additionalUnitPricePaise: 1 + roll(500) },
      ]
      const id = await make('/sales-debit-notes', {
        originalInvoiceId: bill?.id,
        reason: 'Short',
        lines,
      })
      await send(`POST /sales-debit-notes/${id}/issue`, {})
    },
    // Freight is 0, 9999 or 19998 paise at 18%: tax on 9999 is 1799.82, so it needs rounding
    // beside that of the goods. Bill numbers come from a million, so two alike are rare.
    buy: () =>
      make('/purchases/bills', {
        billDate: day(),
        vendorName: 'Mill',
        vendorGstin: one([MILL, null, FAR_MILL]),
        billNumber: `B${roll(1e6)}`,
        reverseCharge: roll(6) === 0,
        roundOffPaise: roll(2) * 10,
        tcsPaise: roll(2) * 500,
        freightPaise: roll(3) * 99_99,
        freightGstRateBps: 1800,
        itcDecision: one([null, null, 'BLOCK']),
        lines: [
          {
            description: 'Goods',
            productId: one(items),
            quantity: `${1 + roll(40)}`,
            unitCostPaise: 1 + roll(300_00),
            gstRateBps: one([0, 500, 1800]),
          },
        ],
      }),
    // From then on its return stays as it is, and the next one tells what changes.
    file: async () => {
      // Always the earliest month not yet filed, so months are filed in order and without gaps.
      // While that month is still running nothing is sent, and the deed isn't marked as done.
      const months = monthsOf({ from: '2026-04-01', to: '2027-03-31' })
      const period = months.find(({ key }) => !isFiled(shop, 'GSTR3B', key))?.key
      if (!period || !isOver(period, clock.now)) return
      await send('POST /gst-returns/prepare', { returnType: 'GSTR3B', period })
      await send(`POST /gst-returns/GSTR3B-${period}/mark-filed`, { arn: `AA24${period}1234567` })
    },
    'come by challan': () =>
      make('/restaurant/challans', {
        challanNumber: `C${roll(1e6)}`,
        supplierName: 'Mill',
        lines: [{ productId: one(items), quantity: `${1 + roll(20)}` }],
      }),
    count: async () => {
      const id = await make('/inventory/counts', { scope: 'ALL' })
      const productId = one(items)
      const countedQty = `${roll(60)}`
      const lines = [{ productId, countedQty, countedAt: new Date(clock.now).toISOString() }]
      await send(`PUT /inventory/counts/${id}/lines`, { lines })
      await send(`POST /inventory/counts/${id}/post`, {})
    },
    'take in': () => send(`POST /purchases/bills/${bought()?.id}/receive`, {}),
    // Goods that a customer tries at home are the shop's own, and no loss.
    'take out': async () => {
      // Profit is read right before and after the one request, so nothing else can move it. If the
      // request is refused, both are the same and the check holds as well.
      const before = earned()
      const reason = one(['ON_APPROVAL', 'DAMAGED', 'OWN_USE'])
      const lines = [{ productId: one(items), quantity: `${1 + roll(3)}` }]
      await send('POST /inventory/stock-entries', { direction: 'OUT', reason, lines })
      // What is left and what went out are rounded apart.
      if (reason === 'ON_APPROVAL') expect(Math.abs(earned() - before)).toBeLessThanOrEqual(1)
    },
    'pay supplier': () => {
      // The amount and the bill to pay are drawn separately, so bills are paid too little or
      // offered too much as well as paid exactly.
      const amountPaise = roll(2) ? bought()?.totalPaise : 1 + roll(900_00)
      const body = { amountPaise, mode: one(['CASH', 'UPI', 'CHEQUE']), paidOn: day() }
      return send(`POST /purchases/bills/${bought()?.id}/payments`, body)
    },
    'send back': async () => {
      const bill = bought()
      const line = bill?.lines[0]
      // Either the whole line goes back or a single piece.
      const note = await make('/debit-notes', {
        originalPurchaseBillId: bill?.id,
        purchaseBillLineId: line?.id,
        quantity: one([line?.quantity, '1']),
        reason: 'Torn',
      })
      await send(`POST /debit-notes/${note}/issue`, {})
    },
    'take back': async () => roll(3) === 0 && send(`DELETE /purchases/bills/${bought()?.id}`),
    spend: () =>
      send('POST /finance/expenses', {
        taxablePaise: 1 + roll(900_00),
        gstRateBps: one([0, 1800]),
        expenseDate: now(),
        paymentSource: one(['CASH', 'UPI']),
        category: one(['Repairs', 'Tea & snacks']),
        vendorName: one([null, 'Fast Net']),
      }),
    earn: () =>
      send('POST /finance/other-income', {
        taxablePaise: 1 + roll(900_00),
        gstRateBps: one([0, 1800]),
        incomeDate: now(),
        receiptSource: one(['CASH', 'UPI']),
        category: 'Scrap',
      }),
    move: () =>
      send('POST /bank-accounts/transfers', {
        fromBankAccountId: one(places),
        toBankAccountId: one(places),
        amountPaise: 1 + roll(900_00),
        transferredAt: day(),
      }),
    // One amount stands on both sides, so the entry balances. The key is drawn anew each time, so
    // that entries are not taken for repeats of one another.
    journal: () => {
      const paise = 1 + roll(900_00)
      const idempotencyKey = `${roll(1e9)}`
      return send('POST /accounting/journal', {
        entryDate: day(),
        narration: 'Owner took goods',
        idempotencyKey,
        lines: [
          { accountCode: one(['3000', '6000']), debitPaise: paise },
          { accountCode: one(['1110', '4200']), creditPaise: paise },
        ],
      })
    },
    // At most three loans; after that nothing is sent. The principal lies between 1 lakh and just
    // under 2 lakh rupees.
    borrow: async () => {
      if (loans.length > 2) return
      loans.push(
        await make('/loans', {
          lenderName: 'SBI',
          loanType: 'TERM',
          annualRateBps: 950,
          tenureMonths: 18,
          principalPaise: 1_00_000_00 + roll(1e7),
          startDate: day(),
        }),
      )
    },
    // Two repayments in three are instalments, up to 9,000 rupees each. Until a loan has been
    // taken there is no id to send, so these early tries are refused.
    repay: () =>
      send(`POST /loans/${one(loans)}/${one(['payments', 'payments', 'prepayment'])}`, {
        paymentDate: day(),
        amountPaise: 1 + roll(9_000_00),
        idempotencyKey: `${roll(1e9)}`,
      }),
  }

  /** The registers beside the returns, each against what others tell. */
  function registersAgree(tax: ReturnType<typeof gstr3bOf>): void {
    // What is left of reverse charge is carried from month to month, so only March's rest is added
    // to the twelve months. Adding every month's rest would count the same tax again.
    const reverse = monthsOf({ from: '2026-04-01', to: '2027-03-31' }).map(
      ({ key }) => reverseCharge(shop, key).totals.rcmTaxPaise,
    )
    const { rcmLeftPaise = 0 } = gstr3bOf(shop, { from: '2027-03-01', to: '2027-03-31' })
    expect(sum(reverse) + rcmLeftPaise).toBe(tax.rcmCashPayablePaise + (tax.rcmLeftPaise ?? 0))
    const givenBack = paiseOn(sumsOf(shop, ALL_DAYS, 'all', ['refund']), { account: 'money' })
    // In the books, store credit leaves the bill and comes in again as money on account.
    const kept = payments(shop)
      .list()
      .flatMap((one) => (one.storeCreditOf ? one.amountPaise : []))
    // Money going out is negative in the books. If refunds took 700 paise out and 200 of them were
    // kept as store credit, the shift must show 0 - (-700) - 200 = 500. Starting from 0 also
    // avoids -0, which toBe tells apart from 0.
    expect(shiftReport(shop, shift).refundedPaise).toBe(0 - givenBack - sum(kept))
    for (const { amountPaise, tdsPaise, refunds } of payments(shop).list()) {
      // Tax the customer withheld never reached the shop: of a payment of 1000 paise with 100 of
      // TDS, at most 900 may go back. Parts kept as store credit are no money given back.
      const back = sum(refunds.filter(({ isKept }) => !isKept).map((part) => part.amountPaise))
      expect(back).toBeLessThanOrEqual(amountPaise - (tdsPaise ?? 0))
    }
    // Drafts and cancelled papers are left out. Debit notes add to what was sold and credit notes
    // take away from it, all before tax.
    const sold = (kind: 'invoice' | 'creditNote' | 'salesDebitNote') =>
      sum(
        shop
          .records<{ status: string; taxableAmountPaise: number }>(kind)
          .list({ where: { status: 'ISSUED' } })
          .map(({ taxableAmountPaise }) => taxableAmountPaise),
      )
    expect(tds194qYear(shop).totals.purchasesPaise).toBe(
      sold('invoice') + sold('salesDebitNote') - sold('creditNote'),
    )
  }

  async function agree(): Promise<void> {
    // Without a name of their own, the successful requests below would mark the last deed as done,
    // even if it had been refused.
    deed = 'report'
    const today = indiaDay(clock.now)
    const ask = async <Answer>(path: string) => send<Answer>(`GET ${path}`)
    const trial = await ask<TrialBalance>('/accounting/trial-balance')
    expect(trial).toMatchObject({ balanced: true })
    expect(await ask<BalanceSheet>('/accounting/reports/balance-sheet')).toMatchObject({
      balanced: true,
      differencePaise: 0,
    })
    const flow = await ask<CashFlow>(`/accounting/reports/cash-flow?from=2026-04-01&to=${today}`)
    expect(flow.tiesOut).toBe(true)

    // What the shop holds or is owed is positive here and what it owes is negative. An account
    // without entries may be missing, hence the zeros below.
    const booked = new Map(balancesAt(shop, today).map(({ account, paise }) => [account, paise]))
    const owed = owedAt(shop)
    // The day stands on both sides only so that a failure tells when in the year it happened. The
    // comparisons below do the same with a day, a month or a number.
    expect([today, (booked.get('receivables') ?? 0) + (booked.get('advances') ?? 0)]).toEqual([
      today,
      owed.receivablePaise + owed.openingPaise - owed.advancesPaise,
    ])
    const { accounts } = await ask<{ accounts: BankAccount[] }>('/bank-accounts')
    // A cheque from a customer counts as money in the books before it clears, while the balance of
    // the account leaves it out until then.
    expect(sum(accounts.map((held) => held.balancePaise + held.unclearedInPaise))).toBe(
      booked.get('money'),
    )
    // Goods that went back after they were paid leave the supplier owing, once his other bills are paid with them.
    const { items: suppliers, totalPayablePaise } = payablesBySupplier(shop)
    expect(totalPayablePaise - sum(suppliers.map(({ owesPaise = 0 }) => owesPaise))).toBe(
      0 - (booked.get('payables') ?? 0),
    )
    for (const bill of paidBills(shop)) {
      const isBack = roundingBack(shop, bill) !== 0
      expect([bill.billNumber, isBack]).toEqual([bill.billNumber, false])
    }
    // What filed returns have set off is in no return a second time.
    const setOffIn = (account: Account) =>
      paiseOn(sumsOf(shop, ALL_DAYS, 'all', ['credit-used']), { account })
    const tax = gstr3bOf(shop, { from: '2026-04-01', to: '2027-03-31' })
    const taxOf = (heads: Pick<SupplyRow, 'igstPaise' | 'cgstPaise' | 'sgstPaise'>) =>
      sum([heads.igstPaise ?? 0, heads.cgstPaise ?? 0, heads.sgstPaise ?? 0])
    // Setting off credit lowers the account, and that is undone here: of 1000 paise of input tax
    // with 300 used, the books hold 700, and 700 - (-300) is 1000 again.
    expect([today, taxOf(tax.eligibleItc)]).toEqual([
      today,
      (booked.get('inputGst') ?? 0) - setOffIn('inputGst'),
    ])
    // What a buyer pays to the government himself is in neither return.
    const { netTaxPaise } = salesReturn(shop, { from: '2026-04-01', to: '2027-03-31' })
    expect([today, netTaxPaise]).toEqual([today, taxOf(tax.outwardTaxableSupplies)])
    // Tax on goods that went back waits for the next reverse charge.
    const reversePaise = tax.rcmCashPayablePaise + (tax.rcmLeftPaise ?? 0)
    // The same for tax owed, with the signs turned: 800 paise owed with 300 set off leaves -500 in
    // the books, and 300 - (-500) is 800.
    expect([today, taxOf(tax.outwardTaxableSupplies) + reversePaise]).toEqual([
      today,
      setOffIn('gst') - (booked.get('gst') ?? 0),
    ])
    // Credit is carried on from sums, and every month's return is worked out line by line.
    let left = NOTHING
    const told = { owed: 0, credit: 0 }
    // The months must run in order, because each one starts with the credit the one before left
    // over. That credit is compared first, then the month's own credit is added and set against
    // its tax, and what remains goes on to the next month.
    for (const { key, days } of monthsOf({ from: '2026-04-01', to: '2027-03-31' })) {
      expect([key, leftBefore(shop, days.from).credit]).toEqual([key, left])
      const { outwardTaxableSupplies: out, eligibleItc: credit } = gstr3bOf(shop, days)
      const owed = headsOf(out)
      told.owed += taxOf(out)
      told.credit += taxOf(credit)
      left = setOff(owed, together(headsOf(credit), left)).left
    }
    // Twelve separate returns must add up to the one worked out for the whole year, so rounding or
    // late changes can't fall between two months.
    expect(told).toEqual({
      owed: taxOf(tax.outwardTaxableSupplies),
      credit: taxOf(tax.eligibleItc),
    })
    registersAgree(tax)
    const vouchers = [...vouchersOf(shop, ALL_DAYS)]
    // Double entry: debits are positive and credits negative, so the postings of each voucher come
    // to exactly 0.
    for (const { number, postings } of vouchers) {
      expect([number, sum(postings.map(({ paise }) => paise))]).toEqual([number, 0])
    }
    // Adds up the balances again from single postings, to check the ones that balancesAt gave and
    // that the comparisons above rest on.
    const added = new Map<string, number>()
    for (const { account, paise } of vouchers.flatMap(({ postings }) => postings)) {
      added.set(account, (added.get(account) ?? 0) + paise)
    }
    for (const [account, paise] of booked)
      expect([account, paise]).toEqual([account, added.get(account) ?? 0])
  }

  for (let at = 1; at <= DEEDS; at++) {
    // The steps average half their maximum, so the whole run takes about 350 days whatever the
    // number of deeds. With 500 deeds a step is under 33.6 hours, 16.8 on average, and 500 of
    // those make 350 days.
    clock.now += roll(Math.ceil((2 * 350 * 24 * 3600) / DEEDS)) * 1000
    member = join(shop)
    const names = Object.keys(deeds)
    const undone = names.filter((name) => !done.has(name))
    // What was refused for half the year is tried more often, and so is the credit note that most of it needs.
    deed = one(at > DEEDS / 2 && undone.length > 0 && roll(2) ? [...undone, 'credit'] : names)
    // The name has to be set before the call, because send marks it as done. The order of the
    // draws matters too: one roll more or less changes everything that follows for that seed.
    await deeds[deed]!()
    // With 500 deeds this compares after every 100th, the last one included.
    if (at % Math.ceil(DEEDS / 5) === 0) await agree()
  }
  // A deed that is always refused proves nothing.
  expect(Object.keys(deeds).filter((name) => !done.has(name))).toEqual([])

  // The shop is deleted and comes back into a new one: everybody owes what they owed.
  const next = new Shop(shop.db, 'shop-2')
  // The new shop lives in the same database under its own id and needs its business record before
  // the rest is restored. The transaction keeps a failed restore from leaving half a shop.
  next.records<Business>('business').add(businessOf(shop), next.id)
  shop.db.transaction(() => restore(next, recordsOfShop(shop)))
  // Looks up the same customer ids in both shops, so the restore has to keep the ids as well as
  // the amounts. An advance counts against what the customer owes.
  const owes = (where: Shop) =>
    customers.map((id) => {
      const { receivablePaise, openingPaise, advancesPaise } = owedBy(where, id)
      return receivablePaise + openingPaise - advancesPaise
    })
  expect(owes(next)).toEqual(owes(shop))
})

import { expect, test } from 'vitest'
import { indiaDay } from '#/billing/indiaDay'
import { testShop } from '../../demo/testShop'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { billSource } from '../books/bills'
import {
  balancesAt,
  creditOn,
  keepInBooks,
  paiseOn,
  soldLines,
  sumsOf,
  vouchersOf,
} from '../books/books'
import { ledgerOf, PARTY_ACCOUNTS } from '../books/ledger'
import { addUp } from '../books/sums'
import {
  ALL_DAYS,
  GROUPS,
  isWithin,
  type Amount,
  type Days,
  type Source,
  type Sum,
} from '../books/voucher'
import { bills, createDraft, issueBill } from '../bills/bills'
import { cancelBill } from '../bills/cancel'
import { editIssued } from '../bills/edit'
import { fitsOn } from '../bills/fitsOn'
import type { LineInput } from '../bills/input'
import { products } from '../items/items'
import { contacts, type Contact } from '../parties/parties'
import { allocate } from '../payments/apply'
import { cancelPayment, correctPayment } from '../payments/correct'
import { refundPayment } from '../payments/giveBack'
import { everApplied, payments } from '../payments/payments'
import { takePayment } from '../payments/take'
import { savePreferences } from '../settings/preferences'
import { onHand } from '../stock/stock'
import { advancesHeld, agingOf, billStates, duesByParty, openBills } from './dues'
import { figuresBy, figuresOf, owedAt, owedInAllAt } from './figures'
import { daysAsked, periodBefore, sameDaysBefore } from './periods'
import { profitOf } from './profit'
import { balanceSheet, cashFlow } from './statements'

const MARCH = { from: '2026-03-01', to: '2026-03-31' }
const APRIL = { from: '2026-04-01', to: '2026-04-30' }

/**
 * `more` is spread last, so it replaces the defaults: a party with `stateCode: '08'` is taxed as
 * one in another state, while the default '24' gets CGST and SGST.
 */
const addParty = (shop: Shop, displayName: string, more: Partial<Contact> = {}): string =>
  contacts(shop).add({ displayName, type: 'CUSTOMER', stateCode: '24', isActive: true, ...more }).id

/**
 * Takes rupees and per cent and stores paise and basis points: 250 at 18 becomes 25000 and 1800.
 * Without `bought` the cost is null, which the profit counts as missing.
 */
const addItem = (shop: Shop, name: string, rupees: number, gst: number, bought?: number): string =>
  products(shop).add({
    name,
    hsnCode: '3924',
    sellingPricePaise: rupees * 100,
    defaultGstRateBps: gst * 100,
    purchasePricePaise: bought ? bought * 100 : null,
    isActive: true,
  }).id

interface Sale {
  contactId: string
  /** In India. */
  at: string
  /**
   * A day without a time. If it is left out, the bill has no due date and its lateness counts from
   * the day of the bill itself.
   */
  due?: string
  lines: LineInput[]
}

/**
 * Drafts and issues in one go, since only an issued bill counts in the figures. The offset is
 * written into the time, so the result does not depend on the time zone of the machine.
 */
const sell = (shop: Shop, { contactId, at, due, lines }: Sale): string => {
  const dueDate = due ? `${due}T12:00:00+05:30` : null
  const draft = createDraft(shop, { contactId, invoiceDate: `${at}:00+05:30`, dueDate, lines })
  return issueBill(shop, draft.id).id
}

/**
 * Takes the money first, which leaves it as an advance, and then puts all of it on the bill. The
 * customer is read from the bill, so payment and bill cannot belong to different parties.
 */
function pay(shop: Shop, invoiceId: string, rupees: number, source: 'CASH' | 'UPI', at: string) {
  const { contactId } = bills(shop).get(invoiceId)
  const receivedAt = `${at}:00+05:30`
  const amountPaise = rupees * 100
  const { id } = takePayment(shop, { source, amountPaise, contactId, receivedAt })
  allocate(shop, id, [{ invoiceId, amountPaise }])
  return id
}

interface Note {
  invoiceId: string
  day: string
  netPaise: number
  gstPaise: number
  pieces: number
}

/** A kind of document that the books learn of later: goods that came back. */
const noteSource: Source = {
  type: 'credit-note',
  // `notesOf` is declared further down, but it is read only when the books call this, after the
  // module has loaded.
  vouchers: (shop, days) =>
    notesOf(shop, days).map(({ id, invoiceId, day, netPaise, gstPaise }) => {
      const { contactId } = bills(shop).get(invoiceId)
      // Debits are above zero and credits below, and they must add up to nothing: 250 + 22.50 +
      // 22.50 - 295 = 0. `gstPaise` has to be even, or its halves would not be whole paise.
      const posted: Amount[] = [
        { account: 'salesReturns', paise: netPaise },
        { account: 'gst', paise: gstPaise / 2, tax: 'CGST' },
        { account: 'gst', paise: gstPaise / 2, tax: 'SGST' },
        { account: 'receivables', paise: -netPaise - gstPaise },
      ]
      return {
        type: 'credit-note',
        id,
        day,
        contactId,
        number: null,
        partyName: null,
        narration: null,
        amountPaise: netPaise + gstPaise,
        postings: posted.map((amount) => ({ ...amount, day, contactId })),
      }
    }),
  // Borrows the item and the other details from the first sold line of the original bill and turns
  // amount and quantity below zero, so that a return lowers sales and cost alike. One piece
  // becomes -1000 millis. A note whose bill has no sold line adds nothing.
  sold: (shop, days) =>
    notesOf(shop, days).flatMap(({ invoiceId, day, netPaise, pieces }) => {
      const sold = [...billSource.sold!(shop, ALL_DAYS)].find(
        (line) => line.documentId === invoiceId,
      )
      return sold
        ? { ...sold, type: 'credit-note', day, netPaise: -netPaise, millis: -pieces * 1000 }
        : []
    }),
}
/**
 * The notes lie under a record kind that the shop already knows, and are picked by their own day,
 * not by that of the bill they belong to.
 */
const notesOf = (shop: Shop, days: Days) =>
  shop
    .records<Note>('shelfLabel')
    .list()
    .filter(({ day }) => isWithin(day, days))
keepInBooks(noteSource)

test('two months by hand, with nights on which it is another day in London', () => {
  const { shop } = testShop('kirana', '2026-04-25T06:00:00Z')
  const kiran = addParty(shop, 'Kiran')
  addParty(shop, 'Asha', { openingBalancePaise: 500_00, openingBalanceDate: '2026-04-01' })
  const bucket = addItem(shop, 'Bucket', 250, 18, 160)
  const oats = addItem(shop, 'Oats', 100, 5)
  const buckets = (quantity: string) => [{ productId: bucket, quantity }]
  // Bill a comes to 2 × 250 + 18 % = 590. At 23:20 in India it is still 31 March both there and in
  // London, so it belongs to March either way.
  const a = sell(shop, {
    contactId: kiran,
    at: '2026-03-31T23:20',
    due: '2026-04-15',
    lines: buckets('2'),
  })
  // A quarter past midnight in India is 18:45 on 31 March in UTC. Days cut by UTC would move this
  // bill of 885, and its payment, into March.
  const b = sell(shop, { contactId: kiran, at: '2026-04-01T00:15', lines: buckets('3') })
  pay(shop, b, 885, 'CASH', '2026-04-01T00:15')
  // 10 × 100 less 25 % is 750, and 5 % on that is 37.50. The 787.50 is rounded to a bill of 788,
  // which is why April's sales come to whole rupees while its tax does not.
  const c = sell(shop, {
    contactId: kiran,
    at: '2026-04-10T11:00',
    due: '2026-04-30',
    lines: [{ productId: oats, quantity: '10', discountBps: 2500 }],
  })
  pay(shop, c, 300, 'UPI', '2026-04-10T11:00')
  // Issued and then cancelled, this bill must leave no trace: April still counts two bills and
  // none of its 295.
  cancelBill(
    shop,
    sell(shop, { contactId: kiran, at: '2026-04-14T11:00', lines: buckets('1') }),
    null,
  )

  const back = { netPaise: 250_00, gstPaise: 45_00, pieces: 1 }
  shop.records<Note>('shelfLabel').add({ invoiceId: a, day: '2026-04-16', ...back })
  // The note is only a record of this test, so nothing lowers the bill for it. Its balance is set
  // by hand to 590 - 295, or the open bills would disagree with the receivables in the books.
  bills(shop).change(a, { creditedPaise: 295_00, balanceDuePaise: 295_00 })

  expect(figuresOf(shop, MARCH)).toMatchObject({
    salesPaise: 590_00,
    netSalesPaise: 500_00,
    collectedPaise: 0,
    billCount: 1,
    gst: { cgstPaise: 45_00, sgstPaise: 45_00 },
  })
  // Sales are 885 + 788 - 295 = 1378 with tax, and 750 + 750 - 250 = 1250 without. The tax is 135
  // + 37.50 - 45 = 127.50, half under each head. The return counts in April, though its bill is of
  // March.
  expect(figuresOf(shop, APRIL)).toMatchObject({
    salesPaise: 1378_00,
    returnsPaise: 295_00,
    netSalesPaise: 1250_00,
    collectedPaise: 1185_00,
    billCount: 2,
    gst: { cgstPaise: 63_75, sgstPaise: 63_75 },
    byMode: { CASH: 885_00, UPI: 300_00 },
  })
  // Two buckets sold for 500 and bought for 320 leave 180, which is 36 %.
  expect(profitOf(shop, MARCH, 'item').totals).toMatchObject({
    profitPaise: 180_00,
    marginBps: 3600,
  })
  const april = profitOf(shop, APRIL, 'item')
  // Buckets bring 750 - 480 = 270, and the return takes back 250 - 160 = 90. Oats have no cost, so
  // their whole 750 counts as profit and the line is reported as missing: 270 - 90 + 750 = 930, or
  // 74.4 % of 1250.
  expect(april.totals).toMatchObject({ profitPaise: 930_00, marginBps: 7440 })
  expect(april.lines.missing).toBe(1)
  // Of bill c, 788 - 300 = 488 still has time until 30 April. The 295 left of bill a was due on 15
  // April, ten days before the clock of this shop.
  expect(agingOf(openBills(shop))).toMatchObject({ current: 488_00, days1To30: 295_00 })
  expect(owedAt(shop)).toEqual({ receivablePaise: 783_00, openingPaise: 500_00, advancesPaise: 0 })
  // A look back at 31 March finds bill a whole, without the later return, and no opening balance,
  // since Asha's is dated 1 April.
  expect(owedAt(shop, MARCH.to)).toMatchObject({ receivablePaise: 590_00, openingPaise: 0 })
  // Bill a is overdue but of March, so it is not counted here. Bill b is paid and bill c is
  // pending.
  expect(billStates(shop, APRIL, openBills(shop))).toEqual({
    totalCount: 2,
    paidCount: 1,
    pendingCount: 1,
    overdueCount: 0,
  })
  // Asked for no days, it gives the whole current month, also the days after the 25th that are
  // still to come.
  expect(daysAsked({}, shop.db.now())).toEqual(APRIL)
  // A whole month is held against the whole month before, though April has 30 days and March 31.
  // Other spans are held against as many days just before them: ten days for ten.
  expect(periodBefore(APRIL)).toEqual(MARCH)
  expect(periodBefore({ from: '2026-04-01', to: '2026-04-10' })).toEqual({
    from: '2026-03-22',
    to: '2026-03-31',
  })
})

// The span starts on the first of the month before and ends on the same day number, or on that
// month's last day if it is shorter: 31 December gives 30 November, and 29 March gives 29 February
// only in a leap year.
test.each([
  ['2027-01-02', '2026-12-01', '2026-12-02'],
  ['2026-12-31', '2026-11-01', '2026-11-30'],
  ['2027-02-28', '2027-01-01', '2027-01-28'],
  ['2027-03-01', '2027-02-01', '2027-02-01'],
  ['2027-03-30', '2027-02-01', '2027-02-28'],
  ['2028-03-29', '2028-02-01', '2028-02-29'],
  ['2027-04-01', '2027-03-01', '2027-03-01'],
])('a month so far, on %s, is held against %s to %s', (today, from, to) => {
  expect(sameDaysBefore(today)).toEqual({ from, to })
})

test('a return by hand: each tax under its head, and each bill in its own month', () => {
  const { shop } = testShop('kirana', '2026-06-10T06:00:00Z')
  // Items cost one rupee, so the quantity on a bill is also its taxable amount in rupees.
  const item = (gst: number) => addItem(shop, `At ${gst} %`, 1, gst)
  const [at18, at5] = [item(18), item(5)]
  const gstin = '27AAPFU0939F1ZV'
  const [home, firm, away, awayFirm] = [
    addParty(shop, 'Home'),
    addParty(shop, 'Firm', { gstin: '24AAACC1206D1ZM' }),
    addParty(shop, 'Away', { stateCode: '08' }),
    addParty(shop, 'Away firm', { stateCode: '27', gstin }),
  ]
  const bill = (contactId: string, productId: string, rupees: number, at = '2026-05-12T10:00') =>
    sell(shop, { contactId, at, lines: [{ productId, quantity: String(rupees) }] })
  bill(firm, at18, 24_000)
  // In UTC this is still 30 April, and the bill of 1 June at 00:40 is still 31 May. By Indian days
  // the first belongs to this return and the second does not.
  bill(home, at5, 6000, '2026-05-01T01:10')
  bill(awayFirm, at18, 40_000)
  bill(away, at18, 90_000)
  bill(away, at5, 5000)
  bill(away, at18, 700, '2026-06-01T00:40')

  const may = { from: '2026-05-01', to: '2026-05-31' }
  // Inside the state, 18 % of 24,000 and 5 % of 6000 make 4620, split into two halves of 2310.
  // Across states, 7200 + 16,200 + 250 = 23,650 is all IGST.
  expect(figuresOf(shop, may)).toMatchObject({
    netSalesPaise: 165_000_00,
    gst: { cgstPaise: 2310_00, sgstPaise: 2310_00, igstPaise: 23_650_00, cessPaise: 0 },
  })
  const toFirms = [...soldLines(shop, may)].filter((line) => line.gstin)
  expect(
    toFirms.map((line) => [line.place, line.interState, line.taxablePaise, line.taxes.IGST]),
  ).toEqual([
    ['24', false, 24_000_00, 0],
    ['27', true, 40_000_00, 7200_00],
  ])
})

test('who owes, since when, and what an advance does not change', () => {
  const { shop } = testShop('kirana', '2026-11-14T06:00:00Z')
  const rice = addItem(shop, 'Rice', 1, 0)
  const [a, b, c] = ['A', 'B', 'C'].map((name) => addParty(shop, name)) as [string, string, string]
  const owe = (contactId: string, rupees: number, at: string, due?: string) =>
    sell(shop, { contactId, at, due, lines: [{ productId: rice, quantity: String(rupees) }] })
  // On 14 November this bill is 15 days late, a2 has ten days left and b1 is 105 days late. The
  // bill of C names no due day, so its 65 days run from 10 September.
  const a1 = owe(a, 1652, '2026-10-01T10:00', '2026-10-30')
  const a2 = owe(a, 840, '2026-11-01T10:00', '2026-11-24')
  const b1 = owe(b, 3540, '2026-07-01T10:00', '2026-08-01')
  owe(c, 630, '2026-09-10T10:00')
  const first = pay(shop, a1, 700, 'UPI', '2026-10-05T10:00')
  pay(shop, b1, 540, 'CASH', '2026-07-05T10:00')

  const dues = duesByParty(openBills(shop))
  expect(dues.map((party) => [party.contactId, party.owedPaise, party.daysLate])).toEqual([
    [b, 3000_00, 105],
    [c, 630_00, 65],
    [a, 1792_00, 15],
  ])
  // Relies on the order in which `agingOf` lists its buckets, from current to over 90 days. A's
  // 1792 is split by bill: 840 not yet due, and 1652 - 700 = 952 that is late.
  expect(Object.values(agingOf(openBills(shop)))).toEqual([840_00, 952_00, 0, 630_00, 3000_00])

  // Of 1200, 952 settles a1 and 248 stays an advance. Receivables fall only by what is put on a
  // bill, from 5422 to 4470, and by the other 248 once a2 takes it.
  const { id } = takePayment(shop, { source: 'UPI', amountPaise: 1200_00, contactId: a })
  allocate(shop, id, [{ invoiceId: a1, amountPaise: 952_00 }])
  expect(owedAt(shop)).toMatchObject({ receivablePaise: 4470_00, advancesPaise: 248_00 })
  expect(advancesHeld(shop)).toMatchObject([{ paymentId: id, contactId: a, heldPaise: 248_00 }])
  allocate(shop, id, [{ invoiceId: a2, amountPaise: 248_00 }])
  expect(owedAt(shop)).toMatchObject({ receivablePaise: 4222_00, advancesPaise: 0 })

  // What was given back and paid once more changes nothing of what was owed before.
  const october = owedAt(shop, '2026-10-31')
  // Refund and new payment both fall in November, so the balance at the end of October must still
  // count the full 700 that had been paid by then.
  refundPayment(shop, first, { amountPaise: 100_00, reason: 'Wrong note', reference: null })
  pay(shop, a1, 100, 'CASH', '2026-11-14T10:00')
  expect(owedAt(shop, '2026-10-31')).toEqual(october)
})

/** What each party owed, from every document of all years. */
function owedByParty(shop: Shop, to = ALL_DAYS.to) {
  const sums = sumsOf(shop, { ...ALL_DAYS, to, asDated: true }, 'contact')
  const owedIn = (own: readonly Sum[]) => {
    const openingPaise = paiseOn(own, { types: ['opening-balance'], account: 'receivables' })
    const receivablePaise = paiseOn(own, { account: 'receivables' }) - openingPaise
    return { openingPaise, receivablePaise, advancesPaise: creditOn(own, { account: 'advances' }) }
  }
  return new Map([...Map.groupBy(sums, ({ group }) => group)].map(([id, own]) => [id, owedIn(own)]))
}

/** The same numbers at every run: a failure can be looked at. */
function dice(seed: number): (sides: number) => number {
  let state = seed
  return (sides) => {
    state = (Math.imul(state, 1_103_515_245) + 12_345) >>> 0
    return Math.floor((state / 2 ** 32) * sides)
  }
}

/** What sums say, however they are cut: the database gives several of one group. */
function saidBy(sums: readonly Sum[]): Map<string, number> {
  const said = new Map<string, number>()
  const say = (words: unknown[], number: number) =>
    said.set(words.join(' '), (said.get(words.join(' ')) ?? 0) + number)
  for (const { type, group, count, debitPaise, entries, amounts } of sums) {
    say([type, group, 'count'], count)
    say([type, group, 'debits'], debitPaise)
    for (const [account, moved] of Object.entries(entries)) say([type, group, account, 'n'], moved)
    for (const { account, tax, mode, paise } of amounts)
      say([type, group, account, tax, mode], paise)
  }
  return new Map([...said].filter(([, number]) => number !== 0))
}

test.each([1, 2, 3])('random months agree with themselves, whoever asks (%i)', (seed) => {
  const { shop, clock } = testShop('kirana', '2026-01-05T06:00:00Z')
  // Nothing is ever bought into stock here, so bills could not be issued freely unless stock may
  // fall below zero.
  savePreferences(shop, { negativeStockPolicy: 'ALLOW' })
  const roll = dice(seed)
  // Gives undefined for an empty list, as before the first bill or payment, so callers have to
  // allow for it.
  const one = <Thing>(things: readonly Thing[]): Thing | undefined => things[roll(things.length)]
  // The opening balances are 0, 111.11 and 222.22, together the 333.33 expected below. The third
  // party is in another state, which brings IGST into the mix.
  const parties = ['Asha', 'Kiran', 'Mohan'].map((name, at) => {
    const stateCode = at === 2 ? '27' : '24'
    const gstin = `${stateCode}AAACC4175D1Z4`
    return addParty(shop, name, { openingBalancePaise: at * 111_11, stateCode, gstin })
  })
  const items = [1, 2, 3, 4].map((at) =>
    addItem(shop, `Item ${at}`, at * 33, [0, 5, 18, 40][at - 1]!, at * 20),
  )
  const lines = () =>
    Array.from({ length: 1 + roll(3) }, () => ({
      productId: one(items)!,
      quantity: String(1 + roll(9)),
      discountBps: roll(2) * 750,
      priceIncludesTax: roll(2) === 1,
    }))
  // A random deed may well be forbidden, so a refusal is passed over. Other errors are thrown on
  // and fail the test.
  const tried = (work: () => unknown): void => {
    try {
      shop.db.transaction(work)
    } catch (refusal) {
      if (!(refusal instanceof Error) || refusal.name !== 'Refusal') throw refusal
    }
  }
  const deeds = [
    () => {
      // Dated up to eight days back, so bills also land on days whose sums were already asked for.
      const invoiceDate = new Date(clock.now - roll(9) * 86_400_000).toISOString()
      const header = { contactId: one(parties)!, invoiceDate, reverseCharge: roll(9) === 0 }
      issueBill(shop, createDraft(shop, { ...header, lines: lines() }).id)
    },
    () => {
      const contactId = one([...parties, null])
      takePayment(shop, {
        source: one(['CASH', 'UPI', 'CARD'])!,
        amountPaise: 1 + roll(90_000),
        contactId,
      })
    },
    () => {
      const [payment, bill] = [one(payments(shop).list()), one(bills(shop).list())]
      if (!payment || !bill) return
      const most = Math.min(payment.unappliedAmountPaise, fitsOn(bill))
      // Puts on either all that fits or a smaller part that is still at least 1: with 500
      // possible, a roll of 499 leaves 1. Both dice are thrown each time, whichever case applies.
      allocate(shop, payment.id, [{ invoiceId: bill.id, amountPaise: most - roll(2) * roll(most) }])
    },
    () => {
      const contactId = one(parties)!
      editIssued(shop, one(bills(shop).list())?.id ?? '', { contactId, lines: lines() })
    },
    () => roll(4) === 0 && cancelBill(shop, one(bills(shop).list())?.id ?? '', null),
    () => roll(4) === 0 && cancelPayment(shop, one(payments(shop).list())?.id ?? '', null),
    () => {
      const payment = one(payments(shop).list())
      if (!payment) return
      const amountPaise = 1 + roll(payment.amountPaise)
      refundPayment(shop, payment.id, { amountPaise, reason: 'Paid twice', reference: null })
    },
    () => {
      const receivedAt = new Date(clock.now - roll(40) * 86_400_000).toISOString()
      const changes = { amountPaise: 1 + roll(90_000), receivedAt }
      correctPayment(shop, one(payments(shop).list())?.id ?? '', changes)
    },
  ]
  for (let deed = 0; deed < 400; deed++) {
    // Each step moves the clock by 0 to 11 hours. At 5.5 on average, 400 steps cover about 92
    // days, so the days from 20 January to 20 February looked at below have deeds before, within
    // and after them.
    clock.now += roll(12) * 3_600_000
    // Sums that were asked for in between leave no old ones behind, also where it was all taken back.
    tried(() => {
      one(deeds)!()
      sumsOf(shop, ALL_DAYS)
      onHand(shop)
      // About one deed in nine is undone after its sums were read, which would show up sums kept
      // from a state that no longer holds.
      if (roll(9) === 0) refuse(409, 'NOT_SO', 'Not so.')
    })
  }

  const issued = bills(shop).list({ where: { status: 'ISSUED' } })
  const taken = payments(shop)
    .list()
    .filter(({ status }) => status !== 'CANCELLED')
  const total = (numbers: number[]) => numbers.reduce((sum, number) => sum + number, 0)
  for (const { amountPaise, allocations, unappliedAmountPaise, refunds } of taken) {
    // What was given back counts as used, so a refund out of a bill must also lower what is on
    // that bill: 1000 with 700 applied becomes 600 applied, 100 refunded and 300 free.
    const used = total([...allocations, ...refunds].map((part) => part.amountPaise))
    expect(amountPaise).toBe(used + unappliedAmountPaise)
    expect(unappliedAmountPaise).toBeGreaterThanOrEqual(0)
  }
  const balances = total(issued.map((bill) => fitsOn(bill)))
  const advances = total(taken.map((payment) => payment.unappliedAmountPaise))
  const owed = owedAt(shop)
  // Keeps the comparisons from passing on a shop in which nearly everything was refused or
  // cancelled.
  expect(issued.length).toBeGreaterThan(30)
  expect(Math.min(...issued.map((bill) => fitsOn(bill)))).toBeGreaterThanOrEqual(0)
  expect(owed).toEqual({ receivablePaise: balances, openingPaise: 333_33, advancesPaise: advances })
  expect(total(Object.values(agingOf(openBills(shop))))).toBe(balances)
  expect(total([...owedByParty(shop).values()].map((party) => party.receivablePaise))).toBe(
    balances,
  )
  for (const { contactId, owedPaise } of duesByParty(openBills(shop))) {
    expect(owedByParty(shop).get(contactId)?.receivablePaise).toBe(owedPaise)
  }

  // On any day, every document balances, and the database adds up what one by one comes to.
  const [from, to] = ['2026-01-20', '2026-02-20']
  const dayOf = new Map(issued.map((bill) => [bill.id, indiaDay(bill.invoiceDate)]))
  const billedThen = issued.filter(({ id }) => dayOf.get(id)! <= to)
  // Rebuilds what was on the bills at the end of `to`. Only refunds made after that day are handed
  // on, to count again what they took off later. A part counts if its payment and its bill are
  // both dated by then.
  const paidThen = taken.flatMap(({ receivedAt, allocations, refunds }) =>
    everApplied({
      allocations,
      refunds: refunds.filter((refund) => indiaDay(refund.createdAt) > to),
    }).filter(({ invoiceId }) => indiaDay(receivedAt) <= to && dayOf.get(invoiceId)! <= to),
  )
  expect(owedAt(shop, to).receivablePaise).toBe(
    total(billedThen.map((bill) => bill.totalPaise)) -
      total(paidThen.map((part) => part.amountPaise)),
  )
  expect(total(balancesAt(shop, to).map(({ paise }) => paise))).toBe(0)
  // A voucher may post on more than one day, for instance when an advance meets its bill later. It
  // must balance on each of them, or a balance sheet between those days would not.
  for (const { postings } of vouchersOf(shop, ALL_DAYS)) {
    for (const day of new Set(postings.map((posting) => posting.day))) {
      expect(total(postings.flatMap((one) => (one.day === day ? one.paise : [])))).toBe(0)
    }
  }
  // Holds the sums from the database against the same vouchers added up in code, for each way of
  // grouping and both for all days and for a span that cuts through the deeds.
  for (const days of [ALL_DAYS, { from, to }]) {
    for (const by of GROUPS) {
      expect(saidBy(sumsOf(shop, days, by))).toEqual(
        saidBy(addUp(vouchersOf(shop, days), days, by)),
      )
    }
  }

  expect(balanceSheet(shop, to)).toMatchObject({ balanced: true, differencePaise: 0 })
  expect(cashFlow(shop, { from, to })).toMatchObject({ tiesOut: true })

  // The ledger of a party joins what the sums keep apart: bills plus opening balance, less
  // advances.
  for (const contactId of parties) {
    const owing = owedByParty(shop, to).get(contactId)!
    const { closingPaise } = ledgerOf(shop, { from, to, contactId }, PARTY_ACCOUNTS)
    expect(closingPaise).toBe(owing.receivablePaise + owing.openingPaise - owing.advancesPaise)
  }

  const standing = [...owedByParty(shop, to).values()].map(
    (party) => party.receivablePaise + party.openingPaise - party.advancesPaise,
  )
  // Each party is cut off at zero before adding, since one customer's credit does not pay
  // another's debt: 500 and -200 make 500, not 300.
  expect(owedInAllAt(shop, to)).toBe(total(standing.map((paise) => Math.max(0, paise))))

  const sales = figuresOf(shop, ALL_DAYS)
  expect(sales.salesPaise).toBe(total(issued.map((bill) => bill.totalPaise)))
  expect(total([...figuresBy(shop, ALL_DAYS, 'day').values()].map((day) => day.salesPaise))).toBe(
    sales.salesPaise,
  )
  // Grouping must not change the totals. As text, equal totals fall together in the set, so four
  // groupings leave one entry.
  const profits = (['item', 'bill', 'party', 'category'] as const).map(
    (by) => profitOf(shop, ALL_DAYS, by).totals,
  )
  expect(new Set(profits.map((profit) => JSON.stringify(profit))).size).toBe(1)
  expect(profits[0]?.salesPaise).toBe(sales.netSalesPaise)
  const sold = new Map<string, number>()
  for (const { productId, quantity } of issued.flatMap((bill) => bill.lines)) {
    // With no stock put in, what is on hand is just the sales below zero, in thousandths: 3 pieces
    // give -3000. Items back at zero are filtered out of the stock, since items on no issued bill
    // are missing from this map.
    sold.set(productId!, (sold.get(productId!) ?? 0) - Number(quantity) * 1000)
  }
  expect(new Map([...onHand(shop)].filter(([, millis]) => millis))).toEqual(sold)
})

/*
 * Plays commission through on a test shop with a made-up book: rates are set, work is sold or
 * comes back, people are paid, and what is due is compared. The works lie in one array that the
 * book hands out, so a sale counts at the next look without any bill. The helpers sell, comesBack
 * and pay take rupees and first move the clock on by an hour. Setting a rate does not move it, so
 * a test calls later or sets the clock where the order matters.
 */
import { expect, test } from 'vitest'
import { indiaDay } from '#/billing/indiaDay'
import { testShop } from '../../demo/testShop'
import type { Shop } from '../../frame/shop'
import { balancesAt } from '../books/books'
import { ALL_DAYS, type Days } from '../books/voucher'
import { expenses } from '../expenses/entries'
import type { CommissionBook, Work } from './books'
import { earningsByBill, earningsOf } from './earnings'
import { payCommission } from './pay'
import { renewData } from '../older/steps'
import { addPerson, peopleNow, removePerson, whoIs } from './people'
import { removeRate, setRate } from './rates'

const HOUR = 3_600_000
const MARCH = { from: '2027-03-01', to: '2027-03-31' }
const APRIL = { from: '2027-04-01', to: '2027-04-30' }

function open() {
  const server = testShop('garments', '2027-03-02T06:00:00Z')
  const { shop, clock } = server
  const works: Work[] = []
  const book: CommissionBook = {
    rates: 'lrBranch',
    payouts: 'lrLink',
    category: 'Salesman commission',
    // The id serves as the name, so rows are sorted by it and a refusal shows it.
    nameOf: (_, personId) => personId,
    names: () => [],
    work: () => works,
  }
  /** Time goes on with every deed. */
  const later = (hours = 1) => new Date((clock.now += hours * HOUR)).toISOString()
  // What is passed in more is spread last and wins over the values worked out here.
  const sell = (personId: string, rupees: number, more: Partial<Work> = {}): Work => {
    const at = later()
    const work = { personId, at, day: indiaDay(at), paise: rupees * 100, ...more }
    works.push(work)
    return work
  }
  // A return keeps the moment, group and bill of its sale, so the rate of the sale takes back what
  // it gave; only the day and the sum are new.
  const comesBack = (work: Work, rupees: number) =>
    works.push({ ...work, day: indiaDay(later()), paise: -rupees * 100 })
  const due = (days: Days = ALL_DAYS) =>
    earningsOf(shop, book, days).map(({ personId, duePaise }) => [personId, duePaise])
  const pay = (personId: string, rupees: number) => {
    later()
    return payCommission(shop, book, {
      personId,
      amountPaise: rupees * 100,
      paymentSource: 'CASH',
    })
  }
  return { ...server, book, later, sell, comesBack, due, pay }
}

test('person and group win over the group, that over the person’s own; due is earned less paid', () => {
  const { shop, book, sell, comesBack, due, pay, later } = open()
  setRate(shop, book, { personId: 'Ravi', rateBps: 150 })
  setRate(shop, book, { groupId: 'kurta', rateBps: 200 })
  setRate(shop, book, { personId: 'Ravi', groupId: 'saree', rateBps: 500 })
  // Sarees earn 5 % of 3,000, the kurta its group's 2 % of 1,000, and the belt, without a group
  // rate, Ravi's own 1.5 % of 800.
  const sarees = sell('Ravi', 3_000, { groupId: 'saree', invoiceId: 'bill-1' })
  sell('Ravi', 1_000, { groupId: 'kurta', invoiceId: 'bill-1' })
  sell('Ravi', 800, { groupId: 'belt', invoiceId: 'bill-2' })
  // 150 + 20 + 12
  expect(due()).toEqual([['Ravi', 182_00]])
  // Takes back 5 % of 1,200, which is 60.
  comesBack(sarees, 1_200)
  expect(due()).toEqual([['Ravi', 122_00]])
  expect(() => pay('Ravi', 122.01)).toThrow('Only ₹122.00 of commission is due to Ravi.')
  pay('Ravi', 50)
  // What is due does not depend on the days asked for: April has no sales yet and still shows the
  // 72.
  for (const days of [ALL_DAYS, MARCH, APRIL]) expect(due(days)).toEqual([['Ravi', 72_00]])
  expect(earningsByBill(shop, book, MARCH)).toMatchObject([
    { invoiceId: 'bill-1', salesPaise: 4_000_00, returnsPaise: 1_200_00, commissionPaise: 110_00 },
    { invoiceId: 'bill-2', commissionPaise: 12_00 },
  ])
  expect(balancesAt(shop, '2027-03-31').find(({ account }) => account === 'expenses')?.paise).toBe(
    50_00,
  )

  // The oldest is paid first: of March 72 is open, of April all.
  later(31 * 24)
  sell('Ravi', 1_000, { groupId: 'belt' })
  const unpaid = (days: Days) => earningsOf(shop, book, days)[0]?.unpaidPaise
  expect([unpaid(MARCH), unpaid(APRIL)]).toEqual([72_00, 15_00])
  pay('Ravi', 80)
  // Earned are 137 and paid 130: March's 122 are covered in full, and 7 of April's 15 stay open.
  expect([unpaid(MARCH), unpaid(APRIL), due()]).toEqual([0, 7_00, [['Ravi', 7_00]]])
})

test('a new rate counts for what is not paid yet, and a removed one leaves what was earned', () => {
  const { shop, book, sell, due, pay, later } = open()
  sell('Asha', 1_000)
  const { id } = setRate(shop, book, { personId: 'Asha', rateBps: 5_000 })
  later()
  setRate(shop, book, { personId: 'Asha', rateBps: 500 })
  // 5 % of 1,000: nobody was paid between the two rates, so the 50 % counts for nothing.
  expect(due()).toEqual([['Asha', 50_00]])
  const { expenseId } = pay('Asha', 50)
  later()
  setRate(shop, book, { personId: 'Asha', rateBps: 1_000 })
  sell('Asha', 1_000)
  // The first sale stays at the 5 % by which it was paid, the second earns 10 %: 50 + 100 - 50.
  expect(due()).toEqual([['Asha', 100_00]])
  later()
  removeRate(shop, book, id)
  sell('Asha', 5_000)
  // The 5,000 were sold after the rate was removed and earn nothing.
  expect(due()).toEqual([['Asha', 100_00]])
  // What was cancelled among the expenses was never paid: the last rate counts for it.
  expenses(shop).change(expenseId, { voidedAt: shop.db.stamp() })
  // With no pay-out left, the first sale is no longer held at 5 %: both earn 10 %, and nothing is
  // paid.
  expect(due()).toEqual([['Asha', 200_00]])
})

test('April’s higher rate leaves what March is still to be paid, and a slip is put right', () => {
  const { shop, book, clock, sell, due, pay } = open()
  // Six in the morning UTC is the same day in India, so the day given is the day that counts.
  const on = (day: string) => (clock.now = Date.parse(`2027-${day}T06:00:00Z`))
  const rate = (rateBps: number) => setRate(shop, book, { personId: 'Ravi', rateBps })
  rate(2_000)
  sell('Ravi', 10_000)
  // Nobody was paid by it yet.
  on('04-01')
  // March's sale now earns 200 instead of 2,000, which the next pay-out settles.
  rate(200)
  pay('Ravi', 200)
  sell('Ravi', 10_000)
  on('05-01')
  rate(3_000)
  // April's 10,000 stay at 2 %; the new 30 % would have made 3,000 of them.
  expect(due()).toEqual([['Ravi', 200_00]])
  pay('Ravi', 200)
  sell('Ravi', 10_000)
  on('06-01')
  rate(300)
  // May's sale earns 3 %, not 30 %: May's pay-out was made before that sale.
  expect(due()).toEqual([['Ravi', 300_00]])
})

test('a slip in everybody’s rate is put right after somebody with a rate of his own was paid', () => {
  const { shop, book, clock, sell, due, pay } = open()
  setRate(shop, book, { rateBps: 2_000 })
  setRate(shop, book, { personId: 'Ravi', rateBps: 500 })
  sell('Ravi', 1_000)
  sell('Asha', 1_000)
  clock.now = Date.parse('2027-04-01T06:00:00Z')
  // Paying Ravi must not fix the common rate for Asha, who was not paid: her 1,000 earn 2 %, not
  // 20 %. Ravi keeps his row at 0 because he has sales.
  pay('Ravi', 50)
  setRate(shop, book, { rateBps: 200 })
  expect(due()).toEqual([
    ['Asha', 20_00],
    ['Ravi', 0],
  ])
})

test('a first rate counts from its month on, or ever where the page promises that', () => {
  const { shop, book, clock, sell, due, pay } = open()
  clock.now = Date.parse('2027-09-10T06:00:00Z')
  sell('Meena', 8_000)
  // Half an hour into December, in India.
  clock.now = Date.parse('2027-11-30T18:00:00Z')
  // The hour that sell adds carries this sale from 23:30 to 00:30 in India, so it belongs to
  // December.
  sell('Meena', 3_500)
  clock.now = Date.parse('2027-12-24T06:00:00Z')
  setRate(shop, book, { personId: 'Meena', rateBps: 1_200 })
  // 12 % of 3,500 alone: a rate typed on 24 December reaches back to the first of that month, not
  // to September.
  expect(due()).toEqual([['Meena', 420_00]])
  const promised = earningsOf(shop, { ...book, paysThePast: true }, ALL_DAYS)
  // Here September counts too: 12 % of 11,500.
  expect(promised[0]?.duePaise).toBe(1_380_00)
  pay('Meena', 420)
  const december = { from: '2027-12-01', to: '2027-12-31' }
  expect(earningsOf(shop, book, december)).toMatchObject([{ unpaidPaise: 0, duePaise: 0 }])
})

test('whoever was paid when first rates counted for the past is not paid too much', () => {
  const { shop, database, book, clock, sell, later } = open()
  // Only the kinds of records differ, so this book still hands out the same works.
  const staff = { ...book, rates: 'staffRate', payouts: 'staffPayout' } as const
  sell('Meena', 5_000)
  clock.now = Date.parse('2027-12-24T06:00:00Z')
  sell('Meena', 1_000)
  sell('Asha', 1_000)
  setRate(shop, staff, { rateBps: 1_000 })
  later()
  const paid = { personId: 'Meena', amountPaise: 600_00, paymentSource: 'CASH' } as const
  // 600 is 10 % of all 6,000, March included. Read without that promise, Meena earned only
  // December's 100 and stands at 500 below zero.
  payCommission(shop, { ...staff, paysThePast: true }, paid)
  const owed = () => earningsOf(shop, staff, ALL_DAYS).map(({ duePaise }) => duePaise)
  expect(owed()).toEqual([100_00, -500_00])
  // The second run must change nothing more: Meena stays at 0, and Asha's 100 are untouched.
  for (const _start of ['first', 'second']) renewData(database)
  expect(owed()).toEqual([100_00, 0])
})

test('whoever is removed and added again is the same person', () => {
  const { shop, book, sell, due, pay, later } = open()
  const names = (of: Shop) => peopleNow(of, 'scrapEntry').map(({ name }) => name)
  const { id } = addPerson(shop, 'scrapEntry', { name: 'Dinesh ' })
  setRate(shop, book, { rateBps: 1_200 })
  setRate(shop, book, { personId: 'by the piece', flatPaise: 15_00 })
  const labour = sell(id, 1_500)
  sell(id, 500)
  // 4,000 thousandths are four pieces at ₹15. The 900 do not matter, as his own flat rate wins
  // over everybody's 12 %.
  sell('by the piece', 900, { millis: 4_000 })
  expect(due()).toEqual(
    [
      [id, 240_00],
      ['by the piece', 60_00],
    ].toSorted(([a], [b]) => String(a).localeCompare(String(b))),
  )
  pay(id, 140)
  later()
  removePerson(shop, 'scrapEntry', id)
  expect(names(shop)).toEqual([])
  // A name is looked up as of a moment: it still finds him for work done before he was removed,
  // but not afterwards.
  expect(whoIs(shop, 'scrapEntry')('dinesh', labour.at)).toBe(id)
  expect(whoIs(shop, 'scrapEntry')('dinesh', later())).toBeNull()
  expect(due().find(([personId]) => personId === id)).toEqual([id, 100_00])
  // Capitals and outer spaces do not make another person, so he gets his old id back and keeps
  // what is due to him.
  expect(addPerson(shop, 'scrapEntry', { name: ' DINESH' }).id).toBe(id)
  expect(whoIs(shop, 'scrapEntry')('Dinesh', later())).toBe(id)
})

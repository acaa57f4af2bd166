/*
 * Checks that the terms a desk states for a bill change what its customer is asked for in the
 * reports, the lists and the khata. The one rule registered here answers from a shared map: a test
 * opens a fresh shop, issues a bill, puts terms under its id and reads the sums again. Where a
 * later day matters, the test moves the shop's clock.
 */
import { expect, test } from 'vitest'
import type { BillTerms } from '#/billing/billTerms'
import type { DashboardReport, ReceivablesAging } from '#/money/dues/client'
import type { InterestOverdue } from '#/books/accounting/client'
import { testShop } from '../../demo/testShop'
import { type Bill, bills, issueBill } from '../bills/bills'
import { makeDraft } from '../bills/makeDraft'
import { contactLedger } from './contactLedger'
import { tellTerms, toPayOn } from './terms'

/** What the desks of this test say, by bill. */
const SAID = new Map<string, BillTerms>()
// Rules are added to a list and stay there, and the terms of several rules are summed. Registered
// once per test, this one would count an insurer's share twice or more. It returns the map itself,
// so a later set counts from the next reading.
tellTerms(() => SAID)

const DAY = '2027-01-10'

async function open() {
  // This is 11:30 in India, so the Indian day is the same as DAY.
  const server = testShop('services', `${DAY}T06:00:00Z`)
  const { make, shop, join } = server
  // A session ends while the clock goes on.
  const send = <Data>(route: string, body?: object) => join(shop).send<Data>(route, body)
  const { id: contactId } = await make('/contacts', { displayName: 'Client', stateCode: '24' })
  const { id: serviceItemId } = await make('/service-items', {
    name: 'Work',
    sacCode: '9954',
    gstRateBps: 1800,
    sellingPricePaise: 100_00,
  })
  // With 18 % tax on top, 1_000 rupees make a bill of 1_180_00 paise.
  const bill = (rupees: number) => {
    const price = { unitPricePaise: rupees * 100, priceIncludesTax: false }
    const lines = [{ serviceItemId, quantity: '1', ...price }]
    return issueBill(shop, makeDraft(shop, 'RECURRING', { contactId, lines }).id)
  }
  const told = async () => {
    const { data: aging } = await send<ReceivablesAging>('GET /billing-reports/receivables-aging')
    const { data: home } = await send<DashboardReport>('GET /billing-reports/dashboard')
    const list = await send<{ items: Bill[] }>('GET /invoices?unpaidOnly=true')
    const { duesPaise, closingBalancePaise } = contactLedger(shop, contactId, {})
    // Empty age groups drop out, so an empty list means that nothing is asked for.
    return {
      aging: Object.values(aging).filter(Boolean),
      home: home.receivablePaise,
      list: list.data.items.map(({ balanceDuePaise }) => balanceDuePaise),
      khata: duesPaise,
      ledger: closingBalancePaise,
    }
  }
  return { ...server, send, contactId, bill, told }
}

test('a retention is owed from its own day, and never without one', async () => {
  const { shop, send, clock, bill, told } = await open()
  const { id } = bill(1_000)
  SAID.set(id, { later: [{ amountPaise: 80_00, from: '2027-06-01' }] })
  const whole = { khata: 1_100_00, ledger: 1_180_00 }
  expect(await told()).toEqual({ aging: [1_100_00], home: 1_100_00, list: [1_100_00], ...whole })

  const pay = { source: 'BANK', amountPaise: 1_100_00 }
  const { data: payment } = await send<{ id: string }>('POST /payments', pay)
  const allocations = [{ invoiceId: id, amountPaise: 1_100_00 }]
  await send(`POST /payments/${payment.id}/allocate`, { allocations })
  expect(await told()).toEqual({ aging: [], home: 0, list: [], khata: 0, ledger: 80_00 })
  expect(toPayOn(shop, bills(shop).get(id))).toBe(0)

  // A year at 10 %, from the retention's day and not the bill's.
  await send('PUT /accounting/interest-overdue/settings', { defaultRateBps: 1000 })
  // With 29 February 2028 in between, this is exactly 365 days after 1 June 2027: 80_00 at 10 %
  // gives 8_00.
  clock.now = Date.parse('2028-05-31T06:00:00Z')
  expect(await told()).toMatchObject({ aging: [80_00], home: 80_00, list: [80_00], khata: 80_00 })
  const { data } = await send<InterestOverdue>('GET /accounting/interest-overdue')
  expect(data.totalInterestPaise).toBe(8_00)
  // Without a day the retention is asked for nowhere, though the ledger still carries it.
  SAID.set(id, { later: [{ amountPaise: 80_00, from: null }] })
  expect(await told()).toMatchObject({ aging: [], home: 0, list: [], ledger: 80_00 })
})

test('an insurer’s share is still to come, but no customer is asked for it', async () => {
  const { shop, bill, told } = await open()
  const { id } = bill(1_000)
  // Of 1_180_00 the customer is asked for 680_00, while home and khata count the whole.
  SAID.set(id, { othersPaise: 500_00 })
  const whole = { home: 1_180_00, khata: 1_180_00, ledger: 1_180_00 }
  expect(await told()).toEqual({ aging: [680_00], list: [680_00], ...whole })
  expect(toPayOn(shop, bills(shop).get(id))).toBe(680_00)
})

test('payment terms move the day from which a bill is late', async () => {
  const { send, clock, bill } = await open()
  const { id } = bill(1_000)
  clock.now += 30 * 86_400_000
  const aging = async () =>
    (await send<ReceivablesAging>('GET /billing-reports/receivables-aging')).data
  expect(await aging()).toMatchObject({ current: 0, days1To30: 1_180_00 })
  // The clock stands at 9 February, so a bill due on the 24th is not late yet.
  SAID.set(id, { dueDay: '2027-02-24' })
  expect(await aging()).toMatchObject({ current: 1_180_00, days1To30: 0 })
})

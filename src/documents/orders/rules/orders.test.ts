/*
 * Checks the rules that sales orders follow: the order of work steps, the text sent to a customer,
 * the day-by-day schedule and the printed slips. The functions are called directly on hand-built
 * data, with no screen or server between. The small `order` builder supplies the fields that the
 * schedule and the message read, and each case lays its own values over them.
 */
import { expect, it } from 'vitest'
import { docMessage } from '#/sell/issued/share/docRef'
import { tradeView } from '#/trade/rules/tradeView'
import type { SalesOrder } from '../client'
import { orderSlipHtml } from '../parts/orderSlipHtml'
import { orderDoc } from '../sales/rules/orderDoc'
import { daySchedule } from './daySchedule'
import { nextOrderSteps, orderStepOf, orderStepProblem } from './orderSteps'

it('moves an order forward only', () => {
  // A missing step and a word that is not a step both read as NEW, so an order is never left
  // without one.
  expect([orderStepOf(undefined), orderStepOf('SHIPPED')]).toEqual(['NEW', 'NEW'])
  expect(nextOrderSteps('CONFIRMED', 'draft')).toEqual(['IN_PROGRESS', 'READY', 'DELIVERED'])
  // Nothing follows the last step, and a billed order has no next step even from NEW.
  expect([...nextOrderSteps('DELIVERED', 'draft'), ...nextOrderSteps('NEW', 'converted')]).toEqual(
    [],
  )
  // Null means the move is allowed. Steps may be skipped, as here from NEW straight to READY.
  expect(orderStepProblem('NEW', 'READY', 'draft')).toBeNull()
  expect(orderStepProblem('READY', 'NEW', 'draft')).toBe('An order only moves forward')
  expect(orderStepProblem('NEW', 'READY', 'cancelled')).toBe('A cancelled order cannot be moved')
})

/**
 * `more` is spread last, so it replaces any default, `tradeFields` included.
 */
const order = (id: string, deliver: string | null, fit?: string, more: object = {}) =>
  ({
    id,
    status: 'draft',
    workStep: 'NEW',
    deliveryDueDate: deliver,
    tradeFields: fit ? { fittingOn: fit } : null,
    ...more,
  }) as SalesOrder

it('tells whoever orders a cake all that may be wrong with it', () => {
  // The customer was quoted 640.00 with tax inside, so the message must show that and not 609.52.
  // 1.5 × 640.00 gives the total of 960.00.
  const cake = { sourceName: 'Pineapple Cake', unit: 'KGS', unitPricePaise: 609_52 }
  const mira = order('o', '2027-01-16', undefined, {
    orderNumber: 'SO/26-27/0001',
    customerName: 'Mira Joshi',
    totalPaise: 960_00,
    lines: [{ quantity: '1.5' }],
    pricedLines: [{ ...cake, inclusivePricePaise: 640_00, priceIncludesTax: true }],
    tradeFields: { orderMessage: 'Happy Anniversary' },
    notes: 'No nuts, 6 pm',
    terms: 'The advance is adjusted in the final bill.',
    advancePaise: 350_00,
  })
  const trade = tradeView('kirana', ['sweets'], {})
  expect(docMessage(orderDoc(mira, 'Delivery date: 16 Jan 2027', trade)).split('\n')).toEqual([
    'Sales order SO/26-27/0001 · Mira Joshi · ₹960.00',
    'Pineapple Cake: 1.5 KGS × ₹640.00 incl. GST',
    'Delivery date: 16 Jan 2027',
    'Message on the cake / box: Happy Anniversary',
    'No nuts, 6 pm',
    'Advance taken: ₹350.00',
  ])
  const plain = { ...mira, tradeFields: null, notes: null, advancePaise: 0 }
  expect(orderDoc(plain, '', trade).facts).toEqual([])
})

it('lists each day what is delivered before what is fitted', () => {
  const delivered = { workStep: 'DELIVERED' }
  // 12/05/2025 is not written year first, so that order lands in `undated`.
  const { days, undated } = daySchedule(
    [
      order('both', '2026-12-24T10:00:00Z', '2026-12-24'),
      order('fitted late', null, '2026-12-21', delivered),
      order('to fit', '2026-12-20', '2026-12-24', delivered),
      order('late', '2026-12-21'),
      order('some day', '12/05/2025'),
      order('billed', '2026-12-24', undefined, { status: 'converted' }),
      order('on a draft', '2026-12-26', undefined, { status: 'converted', isDraft: true }),
    ],
    '2026-12-22',
  )
  // One order may give two entries. Once delivered, only its fitting is listed, and a fitting day
  // already past drops out.
  expect(
    days.map(({ day, late, entries }) => [
      day,
      late,
      ...entries.map((one) => `${one.kind} ${one.order.id}`),
    ]),
  ).toEqual([
    ['2026-12-21', true, 'DELIVER late'],
    ['2026-12-24', false, 'DELIVER both', 'FIT both', 'FIT to fit'],
    ['2026-12-26', false, 'DELIVER on a draft'],
  ])
  expect(undated.map(({ id }) => id)).toEqual(['some day'])
})

it('prints what was typed as it was typed, and no items on the box', () => {
  const slip = {
    shop: 'Asha',
    orderNumber: 'SO/1',
    message: 'Happy <3 & "30"',
    notes: 'No nuts',
    lines: [{ name: 'Cake', qty: '1 KGS' }],
  }
  // The box goes to the customer, so items and notes stay off it.
  const [kitchen, box] = [orderSlipHtml(slip, 'kitchen'), orderSlipHtml(slip, 'box')]
  expect(kitchen).toContain('Happy &lt;3 &amp; &quot;30&quot;')
  expect(kitchen).toContain('Cake')
  expect(box).not.toMatch(/Cake|No nuts/)
  expect(orderSlipHtml({ message: '  ' }, 'box')).not.toContain('class="message"')
})

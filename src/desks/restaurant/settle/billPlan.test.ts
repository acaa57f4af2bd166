/*
 * Checks how a typed draft becomes a bill plan, a request body and a choice between phone and
 * server. Everything under test is a plain function, so the cases need no store, screen or
 * network.
 */
import { expect, it } from 'vitest'
import { billPlan, emptyDraft, needsServer, settleBody, type SettleDraft } from './billPlan'

const DISHES = [
  { id: 'thali', qty: '6' },
  { id: 'lassi', qty: '1' },
]

/**
 * Laid over a fresh empty draft, so each case names only what differs; the count stays at two
 * bills.
 */
const draft = (changes: Partial<SettleDraft>): SettleDraft => ({ ...emptyDraft(), ...changes })

it('cuts an order into bills as it was typed', () => {
  expect(billPlan(draft({}), DISHES)).toEqual([
    [
      { itemId: 'thali', qtyMillis: 6000 },
      { itemId: 'lassi', qtyMillis: 1000 },
    ],
  ])
  // What nobody typed of stays on the first bill.
  const byDishes = draft({ split: 'ITEMS', quantities: { thali: ['3', ' 3 '] } })
  // The spaces around the second 3 are trimmed. Lassi defaults to all on the first bill and 0 on
  // the second, where the zero pick is filtered out.
  expect(settleBody(byDishes, DISHES)).toEqual({
    split: 'ITEMS',
    bills: [
      {
        lines: [
          { itemId: 'thali', quantity: '3' },
          { itemId: 'lassi', quantity: '1' },
        ],
      },
      { lines: [{ itemId: 'thali', quantity: '3' }] },
    ],
  })
  // In turn: 3 and 2 make only 5 of the 6 thalis; untyped quantities leave the second bill empty;
  // the second guest has no amount.
  const refusals: [Partial<SettleDraft>, string][] = [
    [{ split: 'ITEMS', quantities: { thali: ['3', '2'] } }, 'Every dish must be on exactly one'],
    [{ split: 'ITEMS' }, 'A bill in the split has no dishes'],
    [{ split: 'AMOUNT', amounts: ['600', ''] }, 'Type what each guest will pay.'],
  ]
  for (const [typed, refusal] of refusals) {
    expect(() => settleBody(draft(typed), DISHES)).toThrow(refusal)
  }
})

it('asks the server for what only the server can do', () => {
  const whole = draft({
    tip: '50',
    packing: '10.5',
    coupon: ' DIWALI ',
    points: '20',
    payMode: 'CASH',
    cash: '500',
  })
  expect(settleBody(whole, DISHES)).toEqual({
    tipPaise: 5000,
    packingChargePaise: 1050,
    couponCode: 'DIWALI',
    loyaltyPointsRedeem: 20,
    payments: [{ mode: 'CASH' }],
    cashTenderedPaise: 50_000,
  })
  // Of a split, what belongs to one bill only is left out.
  expect(settleBody({ ...whole, split: 'EQUAL', count: 3 }, DISHES)).toEqual({
    split: 'EQUAL',
    parts: 3,
    tipPaise: 5000,
    payModes: ['CASH', 'CASH', 'CASH'],
  })
  // A 0 passes the digit pattern but fails the minimum of 1, while 1.5 fails the pattern itself.
  const problems: [Partial<SettleDraft>, string][] = [
    [{ tip: 'ten' }, 'Tip: type a plain amount.'],
    [{ points: '0' }, 'Points: type a whole number.'],
    [{ points: '1.5' }, 'Points: type a whole number.'],
  ]
  for (const [typed, problem] of problems) {
    expect(() => settleBody(draft(typed), DISHES)).toThrow(problem)
  }
  // A tip of 0 still counts, since the text is tested and not the sum. A coupon counts on a whole
  // bill but is ignored in a split.
  expect(
    [
      {},
      { tip: '0' },
      { payMode: 'UPI' as const },
      { coupon: 'X' },
      { coupon: 'X', split: 'EQUAL' as const },
    ].map((typed) => needsServer(draft(typed))),
  ).toEqual([false, true, false, true, false])
})

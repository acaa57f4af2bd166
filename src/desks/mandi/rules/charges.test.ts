/*
 * Checks the commission rules and the GST choices as pure functions, with the application's own
 * rupee and percent converters. The rules are followed from typed rows to the body that is sent
 * and back again.
 */
import { expect, it } from 'vitest'
import { paiseToInput, rupeesToPaise } from '#/billing/units'
import { percentToBps } from '#/billing/typedFields'
import { needsReason, nextChoices } from './chargeGst'
import { newRuleRow, ruleRows, rulesBody } from './commissionRules'

const converters = { rupees: rupeesToPaise, percent: percentToBps, toRupeeText: paiseToInput }
const rule = { ...newRuleRow('FARMER'), slabs: [{ upTo: '', pct: '2' }] }

it('sends commission in slabs, and shows it again as it was typed', () => {
  const slabs = [
    { upTo: '10000', pct: '3' },
    { upTo: '', pct: '2.5' },
  ]
  // 10000 rupees become 1,000,000 paise and 2.5 percent becomes 250 bps; the last slab is sent
  // with a null ceiling and comes back as empty text.
  const body = rulesBody([{ ...rule, slabs }], converters)
  expect(body).toEqual({
    ok: true,
    rules: [
      {
        side: 'FARMER',
        productId: null,
        slabs: [
          { upToPaise: 1_000_000, bps: 300 },
          { upToPaise: null, bps: 250 },
        ],
      },
    ],
  })
  expect(body.ok && ruleRows(body.rules, converters)[0]?.slabs).toEqual(slabs)
})

// The row from newRuleRow fails on its empty percent. In the last case the ceiling of 0 is refused
// because the first slab is compared with 0 and must be above it.
it.each([
  [[newRuleRow('FARMER')], 'Type each commission as a percent from 0 to 20'],
  [[{ ...rule, product: { id: '', name: '' } }], 'Pick the produce for each rule'],
  [[rule, rule], 'Two rules cover the same produce on the same side: keep one'],
  [
    [{ ...rule, slabs: [{ upTo: '0', pct: '3' }, ...rule.slabs] }],
    'Each slab ceiling must be more than the one before it',
  ],
])('says what is wrong with the rules %#', (rows, problem) =>
  expect(rulesBody(rows, converters)).toEqual({ ok: false, problem }),
)

it('asks why only for a GST that is newly chosen by hand', () => {
  const saved = { hamali: 'EXEMPT' } as const
  // AUTO takes the place of the saved EXEMPT and is then filtered out, so hamali is gone from the
  // result.
  expect(nextChoices(saved, { hamali: 'AUTO', commission: 'TAXABLE' })).toEqual({
    commission: 'TAXABLE',
  })
  expect(needsReason(saved, { commission: 'TAXABLE' })).toBe(true)
  expect(needsReason(saved, {})).toBe(false)
  expect(needsReason(saved, saved)).toBe(false)
})

/*
 * Pins the exact wording under a bill's line, using lines written to the database so that the
 * record's own fields are read. The first test covers discounts, missing units and bills without
 * GST; the second covers the reasons for taxing used goods on their margin.
 */
import { expect, it } from 'vitest'
import { invoiceLines, database } from '#/store/database'
import { lineText, marginText } from './lineText'

it('takes off a discount as its price is told, so that the line adds up', async () => {
  const sold = (values: object) =>
    database.write(() =>
      invoiceLines.create({
        name: 'Almonds',
        hsn_code: '0802',
        unit: 'PCS',
        qty: '2',
        gst_rate_bps: 500,
        ...values,
      }),
    )
  // 2 × 105.00 with 5 % in it, less 10 %: 189.00.
  const inclusive = await sold({
    unit_price_paise: 10_500,
    price_includes_tax: true,
    discount_paise: 2000,
    line_subtotal_paise: 18_000,
    line_tax_paise: 900,
    line_total_paise: 18_900,
  })
  // The stored discount is ₹20.00 before tax. Since the price includes 5 %, it is told as ₹21.00:
  // 210.00 less 21.00 gives the total of 189.00.
  expect(lineText(inclusive, 0)).toContain('less ₹21.00 · incl. GST')
  const exclusive = await sold({
    unit_price_paise: 10_000,
    price_includes_tax: false,
    discount_paise: 2000,
    line_subtotal_paise: 18_000,
    line_tax_paise: 900,
    line_total_paise: 18_900,
  })
  // Here the price is before tax, so the discount stays ₹20.00, and the end anchor proves that no
  // "incl. GST" follows.
  expect(lineText(exclusive, 0)).toMatch(/less ₹20\.00$/)
  const haircut = await sold({ unit: '', hsn_code: '', gst_rate_bps: 0, unit_price_paise: 480_00 })
  // An empty unit must not leave two spaces before the sign.
  expect(lineText(haircut, 0)).toBe('2 × ₹480.00')
  const thali = await sold({
    unit: 'PLT',
    hsn_code: '996331',
    gst_rate_bps: 0,
    unit_price_paise: 120_00,
  })
  // The third argument hides the code and the rate, though this line has a code.
  expect(lineText(thali, 0, true)).toBe('2 PLT × ₹120.00')
})

it('says why used goods were taxed on the margin alone', async () => {
  const car = (tradeFields: object) =>
    database.write(() =>
      invoiceLines.create({ name: 'Used car', trade_fields: JSON.stringify(tradeFields) }),
    )
  const margin = { vMarginCostRs: '400000', vMarginSource: 'PRIVATE' }
  expect(marginText(await car({ ...margin, vMarginItc: true }))).toBe(
    'Private person (no GST) · No input tax credit was taken',
  )
  expect(marginText(await car({ ...margin, vMarginWhy: 'Taxi once' }))).toBe(
    'Private person (no GST) · Input tax credit was taken on this purchase · Taxi once',
  )
  // Other vehicle fields alone do not make a margin line.
  expect(marginText(await car({ vChassisNo: 'MA3' }))).toBeNull()
})

import { expect, test } from 'vitest'
import type { ItcStock, LossReversal } from '#/tax/compliance/client'
import type { Gstr3b } from '#/tax/returns/client'
import { testShop } from '../../demo/testShop'

const NOTHING = { taken: 0, scheme: 0, law: 0, hasNote: false }

test.each([
  ['a transporter whose customers pay the GST', 'transport', {}, { scheme: 10_800 }],
  [
    'the same, who has chosen the scheme with credit',
    'transport',
    { itcScheme: 'WITH_ITC' },
    { taken: 10_800, hasNote: true },
  ],
  [
    'a transporter who charges 18 % itself',
    'transport',
    { gtaForwardCharge: true, itcScheme: 'WITH_ITC' },
    { taken: 10_800, hasNote: true },
  ],
  ['a restaurant that never chose', 'restaurant', {}, { scheme: 9000, law: 1800 }],
  ['a shop', 'retail', {}, { taken: 9000, law: 1800, hasNote: true }],
] as const)('%s', async (_, trade, facts, expected) => {
  const { send, make, shop } = testShop(trade, '2026-07-05T06:00:00Z')
  await send(`PATCH /businesses/${shop.id}`, facts)
  const customer = { displayName: 'Mill', stateCode: '24', gstin: '24AAACC4175D1Z4' }
  const { id: contactId } = await make('/contacts', customer)
  const { id: productId } = await make('/products', {
    name: 'Freight',
    hsnCode: '996511',
    sellingPricePaise: 80_000_00,
    defaultGstRateBps: 500,
  })
  const lines = [{ productId, quantity: '1' }]
  const bill = { contactId, invoiceDate: '2026-07-05T06:00:00Z', lines, reverseCharge: true }
  const { id } = await make('/invoices', bill)
  await make(`/invoices/${id}/issue`, {})
  await make('/purchases/bills', {
    vendorName: 'Tyre House',
    vendorGstin: '24AAACC1206D1ZM',
    billDate: '2026-07-05',
    lines: [{ description: 'Tyres', quantity: '4', unitCostPaise: 12_500_00, gstRateBps: 1800 }],
  })
  await make('/contacts', {
    displayName: 'Tyre House',
    type: 'VENDOR',
    stateCode: '24',
    gstin: '24AAACC1206D1ZM',
  })
  await make('/finance/expenses', {
    taxablePaise: 10_000_00,
    gstRateBps: 1800,
    expenseDate: '2026-07-05',
    paymentSource: 'CASH',
    category: 'Tyres',
    vendorName: 'Tyre House',
  })
  const { data } = await send<Gstr3b>('GET /billing-reports/gstr-3b?from=2026-07-01&to=2026-07-31')
  const { eligibleItc: taken, itcBlocked, commonItcReviewNote } = data
  const { scheme = 0, owner = 0 } = itcBlocked.byClause
  expect({
    taken: (taken.cgstPaise + taken.sgstPaise) / 100,
    scheme: scheme / 100,
    law: (itcBlocked.paise - scheme - owner) / 100,
    hasNote: Boolean(commonItcReviewNote),
  }).toEqual({ ...NOTHING, ...expected })
})

const REGISTERED = { vendorGstin: '24AAACC1206D1ZM' }

test.each([
  ['a registered supplier', 'kirana', REGISTERED, 500, { lost: 90, leaving: 210, joining: 210 }],
  ['one without GSTIN', 'kirana', {}, 500, {}],
  ['one who charges no GST', 'kirana', REGISTERED, 0, {}],
  ['one whose credit is given up', 'kirana', { ...REGISTERED, itcDecision: 'BLOCK' }, 500, {}],
  ['a registered one, by a restaurant', 'restaurant', REGISTERED, 500, { joining: 210 }],
] as const)(
  'what a count finds missing pays back what was claimed: goods of %s',
  async (_, trade, terms, gstRateBps, expected) => {
    const { send, make } = testShop(trade, '2026-07-05T06:00:00Z')
    const oil = { name: 'Oil', hsnCode: '1512', defaultGstRateBps: 500 }
    const { id: productId } = await make('/products', oil)
    const goods = { productId, description: 'Oil', quantity: '40', unitCostPaise: 150_00 }
    const bill = await make('/purchases/bills', {
      vendorName: 'Mill',
      ...terms,
      billDate: '2026-07-05',
      lines: [{ ...goods, gstRateBps }],
    })
    await make(`/purchases/bills/${bill.id}/receive`, {})
    const { id } = await make('/inventory/counts', { scope: 'ALL' })
    await send(`PUT /inventory/counts/${id}/lines`, { lines: [{ productId, countedQty: '28' }] })
    await make(`/inventory/counts/${id}/post`, {})

    const july = 'from=2026-07-01&to=2026-07-31'
    const lost = await send<LossReversal>(`GET /billing-reports/gstr-3b/loss-reversal?${july}`)
    const losses = await send<{ itcToReviewPaise: number }>('GET /inventory/reports/losses')
    const onStock = async (kind: string) => {
      const { data } = await send<ItcStock>(
        `GET /billing-reports/itc-stock?kind=${kind}&asOn=2026-07-05`,
      )
      return data.totals.creditPaise / 100
    }
    expect(losses.data.itcToReviewPaise).toBe(lost.data.suggestedPaise)
    expect({
      lost: lost.data.suggestedPaise / 100,
      leaving: await onStock('ITC-03'),
      joining: await onStock('ITC-01'),
    }).toEqual({ lost: 0, leaving: 0, joining: 0, ...expected })
  },
)

test.each([500, null])(
  'a jacket that is lost pays back the 18% at which it was bought, though its item says %s',
  async (defaultGstRateBps) => {
    const { send, make } = testShop('garments', '2026-07-05T06:00:00Z')
    const jacket = { name: 'Jacket', hsnCode: '6201', sellingPricePaise: 2000_00 }
    const { id: productId } = await make('/products', { ...jacket, defaultGstRateBps })
    const goods = { productId, description: 'Jacket', quantity: '5', unitCostPaise: 3000_00 }
    const lines = [{ ...goods, gstRateBps: 1800 }]
    const bill = { vendorName: 'Mill', ...REGISTERED, billDate: '2026-07-05', lines }
    const { id } = await make('/purchases/bills', bill)
    await make(`/purchases/bills/${id}/receive`, {})
    const count = await make('/inventory/counts', { scope: 'ALL' })
    const counted = { lines: [{ productId, countedQty: '3' }] }
    await send(`PUT /inventory/counts/${count.id}/lines`, counted)
    await make(`/inventory/counts/${count.id}/post`, {})
    const july = 'from=2026-07-01&to=2026-07-31'
    const lost = await send<LossReversal>(`GET /billing-reports/gstr-3b/loss-reversal?${july}`)
    const losses = await send<{ itcToReviewPaise: number }>('GET /inventory/reports/losses')
    expect([lost.data.suggestedPaise, losses.data.itcToReviewPaise]).toEqual([1080_00, 1080_00])
  },
)

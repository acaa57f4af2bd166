/*
 * Drives the brand scheme routes through a test shop, from adding schemes to being paid, lapsing
 * and deletion, and then the standing discounts. The steps in a test build on each other, so their
 * order counts.
 */
import { expect, test } from 'vitest'
import type { BrandSchemes } from '#/documents/purchases/suppliers/client'
import { testShop } from '#server/demo/testShop'

test('what a brand owes goes down as it pays, and lapsed money is owed no more', async () => {
  // 06:00 UTC is 11:30 in India on the same day, so a scheme that ended on the 13th is one day
  // overdue.
  const { send, make } = testShop('automobile', '2026-11-14T06:00:00Z')
  const list = async (query = '') => (await send<BrandSchemes>(`GET /brand-schemes${query}`)).data
  const scheme = { brandName: 'Exo', title: 'Diwali', kind: 'SCHEME', expectedRs: '5000' }
  const { id } = await make('/brand-schemes', { ...scheme, toDate: '2026-11-13' })
  const other = await make('/brand-schemes', { ...scheme, brandName: ' EXO ', title: 'Slab' })

  // Two schemes of ₹5,000 under two spellings add up to one brand owing ₹10,000. Only the first
  // has a last day, hence one overdue.
  expect(await list()).toMatchObject({
    summary: { owedPaise: 10_000_00, overdueCount: 1, brands: [{ owedPaise: 10_000_00 }] },
  })
  await send(`PATCH /brand-schemes/${id}`, { receivedRs: '4999.50', notes: '' })
  await send(`PATCH /brand-schemes/${id}`, { status: 'CLAIMED' })
  // 5,000 less 4,999.50 leaves ₹0.50, which is 50 paise.
  expect((await list('?status=CLAIMED')).items).toMatchObject([{ id, owedPaise: 50 }])
  await send(`PATCH /brand-schemes/${id}`, { receivedRs: '5000', notes: 'By credit note' })
  expect((await list('?status=RECEIVED')).items).toMatchObject([{ id, overdue: false }])
  await send(`PATCH /brand-schemes/${other.id}`, { status: 'LAPSED' })
  expect((await list()).summary).toMatchObject({ owedPaise: 0, receivedPaise: 5_000_00 })

  expect((await send(`DELETE /brand-schemes/${id}`)).status).toBe(409)
  expect((await send(`DELETE /brand-schemes/${other.id}`)).status).toBe(200)
  const early = { ...scheme, fromDate: '2026-11-14', toDate: '2026-11-13' }
  expect((await send('POST /brand-schemes', early)).error).toMatch(/before its first/)
})

test('a brand has one standing discount, however it is written, and 0 takes it away', async () => {
  const { send } = testShop('automobile')
  const put = (brandName: string, discountBps: number) =>
    send('PUT /brand-schemes/discounts', { brandName, discountBps })
  const saved = async () => (await send('GET /brand-schemes/discounts')).data
  await put('Asian Paints', 750)
  await put(' asian  PAINTS', 1250)
  expect(await saved()).toMatchObject({ items: [{ brandKey: 'asian paints', discountBps: 1250 }] })
  // One basis point above the limit of 5000.
  expect((await put('Asian Paints', 5001)).status).toBe(400)
  await put('Asian Paints', 0)
  expect(await saved()).toEqual({ items: [] })
})

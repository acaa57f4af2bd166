/*
 * Runs one farmer's milk through a payment cycle against the feed she owes for, then cancels the
 * cycle and expects bill, preview and open dues to be as before. The steps build on each other in
 * one shop: rates, ten pours, a feed bill, its entry as a due, the cycle, the cancelling. Amounts
 * are in paise.
 */
import { expect, test } from 'vitest'
import type { CyclePreviewRow, DairyCycle, DairyDue } from '#/desks/mandi/dairy/rules/milk'
import type { Bill } from '../../core/bills/bills'
import { balancesAt } from '../../core/books/books'
import { testShop } from '../../demo/testShop'

test('milk money pays the feed first, and a cancelled cycle gives all of it back', async () => {
  const { make, send, shop } = testShop('mandi', '2026-06-21T06:00:00Z')
  const { id: farmerContactId } = await make('/contacts', { displayName: 'Kanta', type: 'BOTH' })
  await send('PUT /dairy/settings', {
    cowFatPaise: 310_00,
    cowSnfPaise: 205_00,
    buffaloFatPaise: 0,
    buffaloSnfPaise: 0,
  })
  const pour = (day: number, more = {}) =>
    send<{ id: string }>('POST /dairy/collections', {
      farmerContactId,
      collectedOn: `2026-06-${String(day).padStart(2, '0')}`,
      shift: 'AM',
      milkType: 'COW',
      litresMl: 11_500,
      fatTenths: 42,
      snfTenths: 84,
      ...more,
    })
  // The buffalo rates are 0, and that counts as no rate: the pour is refused, not bought for
  // nothing. It is not among the ten below.
  expect((await pour(1, { milkType: 'BUFFALO' })).details?.code).toBe('NO_RATE')
  const poured = []
  for (let day = 1; day <= 10; day += 1) poured.push((await pour(day)).data.id)

  const feed = await make('/products', {
    name: 'Cattle feed',
    unit: 'BAG',
    defaultGstRateBps: 0,
    hsnCode: '230990',
  })
  const lines = [{ productId: feed.id, quantity: '3', unitPricePaise: 1_400_00 }]
  const draft = await make('/invoices', {
    contactId: farmerContactId,
    invoiceDate: '2026-06-05T06:00:00Z',
    lines,
  })
  await send(`POST /invoices/${draft.id}/issue`, {})
  const bill = async () => (await send<Bill>(`GET /invoices/${draft.id}`)).data
  // The due names the bill by its number, which is read after the issue. Both stand for the same 3
  // bags at 1,400.00, so 4,200.00.
  await make('/dairy/entries', {
    farmerContactId,
    kind: 'FEED',
    itemName: 'Cattle feed',
    amountPaise: 4_200_00,
    billRef: (await bill()).invoiceNumber,
  })
  const preview = async () => {
    const { data } = await send<{ items: CyclePreviewRow[] }>(
      'GET /dairy/cycles/preview?upto=2026-06-10',
    )
    return data.items.find((row) => row.farmerContactId === farmerContactId)
  }
  // Ten pours come to 3,582.30, or 358.23 each. All of it goes to the feed: 4,200.00 less 3,582.30
  // leaves 617.70, and nothing is paid out.
  const due = { milkPaise: 3_582_30, netPaise: 0, dueLeftPaise: 617_70 }
  expect(await preview()).toMatchObject(due)

  // Receivables and payables are added up together, so that setting milk against feed, which moves
  // money between the two, cannot hide or double the milk.
  const owed = () =>
    balancesAt(shop, '2026-12-31')
      .filter(({ account }) => account === 'receivables' || account === 'payables')
      .reduce((sum, { paise }) => sum + paise, 0)
  const before = owed()
  const period = { from: '2026-06-01', to: '2026-06-10' }
  const { data: made } = await send<{ items: DairyCycle[] }>('POST /dairy/cycles', period)
  const cycle = made.items.find(({ farmerName }) => farmerName === 'Kanta')
  // The shop has other farmers whose milk is in the same cycle run, so what they are to get has to
  // be taken off as well.
  const others = made.items.reduce((sum, { netPaise }) => sum + netPaise, 0)
  expect((await bill()).balanceDuePaise).toBe(617_70)
  expect(owed()).toBe(before - 3_582_30 - others)
  // Milk that is in a cycle cannot be voided, or the cycle would pay for litres that are gone.
  const taken = await send(`POST /dairy/collections/${poured[0]}/void`, { reason: 'Spilt' })
  expect(taken.details?.code).toBe('MILK_IN_CYCLE')

  await send(`POST /dairy/cycles/${cycle?.id}/cancel`, { reason: 'Wrong fat' })
  // The whole 4,200.00 is due again, and the preview shows the same sums as before the cycle, so
  // the milk is free for a new one.
  expect((await bill()).balanceDuePaise).toBe(4_200_00)
  expect(await preview()).toMatchObject(due)
  const { data: dues } = await send<{ items: DairyDue[] }>('GET /dairy/entries?status=open')
  expect(dues.items).toMatchObject([{ amountPaise: 4_200_00 }])
})

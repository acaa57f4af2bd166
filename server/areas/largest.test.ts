/*
 * Checks the upper bound on money: one document may come to MOST_PAISE and no further, and the
 * same bound holds for the value of stock. The pages are read last, since they have to add up what
 * the earlier steps left behind.
 */
import { expect, test } from 'vitest'
import { MOST_PAISE } from '#/billing/mostPaise'
import type { Business } from '../core/business/business'
import { testShop } from '../demo/testShop'
import { routesOf } from '../frame/routes'
import { AREAS } from './table'

const DAY = '2026-12-22'

test('no document comes to more than a shop has, and what may be typed breaks no page', async () => {
  const { shop, make, send } = testShop('kirana', `${DAY}T06:00:00Z`)
  shop.records<Business>('business').change(shop.id, { hiddenModules: [] })
  const contactId = (await make('/contacts', { displayName: 'Asha', stateCode: '24' })).id
  const prices = { sellingPricePaise: 490_00, purchasePricePaise: 490_00 }
  const wire = { name: 'Wire', hsnCode: '7217', defaultGstRateBps: 0, ...prices }
  const productId = (await make('/products', wire)).id

  // Both prices are ₹490.00 and GST is nil, so one quantity gives the same total on the selling
  // and the buying side.
  const documents = (quantity: string): [path: string, body: object][] => {
    const lines = [{ productId, quantity }]
    const bought = { productId, description: 'Wire', quantity, unitCostPaise: 490_00 }
    const invoiceTemplate = { lines }
    const plan = { contactId, name: 'Wire', cycle: 'MONTHLY', nextRunAt: DAY, invoiceTemplate }
    return [
      ['/invoices', { contactId, invoiceDate: `${DAY}T05:00:00Z`, lines }],
      ['/estimates', { contactId, lines }],
      ['/sales-orders', { contactId, lines }],
      ['/delivery-challans', { contactId, reason: 'JOB_WORK', lines }],
      ['/recurring/plans', plan],
      [
        '/purchases/bills',
        { vendorName: 'Mill', billDate: DAY, lines: [{ ...bought, gstRateBps: 0 }] },
      ],
      ['/purchase-orders', { vendorName: 'Mill', lines: [bought] }],
    ]
  }
  // Gives the error code, or the status where there is none. A set with one member then shows that
  // the seven kinds of document agree.
  const answers = async (quantity: string) => {
    const all = documents(quantity).map(([path, body]) => send(`POST ${path}`, body))
    return (await Promise.all(all)).map(({ status, details }) => details?.code ?? status)
  }
  expect(new Set(await answers('180000000000'))).toEqual(new Set(['BAD_INPUT']))
  // 999,999,999 × 49,000 paise is 48,999,999,951,000 paise: the quantity passes as input and the
  // total is refused.
  expect(new Set(await answers('999999999'))).toEqual(new Set(['TOTAL_TOO_LARGE']))
  // Rounded down, the total stays within the limit by less than one price. The second round passes
  // too: the limit is on one document, not on their sum.
  const most = String(Math.floor(MOST_PAISE / 490_00))
  expect(new Set([...(await answers(most)), ...(await answers(most))])).toEqual(new Set([200]))

  const sand = (await make('/products', { name: 'Sand' })).id
  const opening = { type: 'OPENING', quantityDelta: '999999999' }
  await make('/stock-movements', { ...opening, productId: sand })
  // The same value is reached from two sides: a quantity for an item with a price, then a price
  // for an item with that quantity.
  const tooDear = [
    await send('POST /stock-movements', { ...opening, productId }),
    await send(`PATCH /products/${sand}`, { purchasePricePaise: 490_00 }),
  ]
  expect(tooDear.map(({ details }) => details?.code)).toEqual(Array(2).fill('TOTAL_TOO_LARGE'))
  await make('/payments', { source: 'CASH', amountPaise: MOST_PAISE, contactId })
  const broken: string[] = []
  for (const { open, method, path } of routesOf(AREAS)) {
    if (open || method !== 'GET' || path.includes('{')) continue
    // Paths are collected, so a failure names each page that broke. An answer in the 400s is
    // allowed.
    if ((await send(`GET ${path.replace('/api/v1', '')}`)).status >= 500) broken.push(path)
  }
  expect(broken).toEqual([])
})

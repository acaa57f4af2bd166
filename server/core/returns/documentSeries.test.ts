import { expect, test } from 'vitest'
import { testShop } from '../../demo/testShop'
import { documentSeries } from './documentSeries'

test('numbers of another format are a list of their own, for the tax office too', async () => {
  const { shop, make, send } = testShop('kirana', '2026-12-26T06:00:00Z')
  const tea = { name: 'Tea', hsnCode: '0902', sellingPricePaise: 100_00, defaultGstRateBps: 500 }
  const { id: productId } = await make('/products', tea)
  const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
  const sell = async () => {
    const { id } = await make('/invoices', { contactId, lines: [{ productId, quantity: '1' }] })
    await make(`/invoices/${id}/issue`, {})
    return id
  }
  const format = (numberFormat: string, nextNumber: number) =>
    send('PUT /numbering-series', {
      documentType: 'invoice',
      fiscalYear: '2026-27',
      numberFormat,
      nextNumber,
    })
  await sell()
  await sell()
  // The count may be the same as the year.
  await format('{N}/{YY}', 25)
  await sell()
  await sell()
  await send(`POST /invoices/${await sell()}/cancel`, { reason: 'Twice' })
  // The year and the count run into one.
  await format('{YY}{N:3}', 99)
  await sell()
  await sell()

  expect(documentSeries(shop, { from: '2026-12-01', to: '2026-12-31' })).toEqual([
    {
      documentType: 'invoice',
      from: 'INV/26-27/0001',
      to: 'INV/26-27/0002',
      count: 2,
      cancelled: 0,
    },
    { documentType: 'invoice', from: '25/26', to: '27/26', count: 3, cancelled: 1 },
    { documentType: 'invoice', from: '26099', to: '26100', count: 2, cancelled: 0 },
  ])
})

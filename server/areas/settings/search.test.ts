/*
 * Fills a demo shop with contacts, a product, an estimate, an issued invoice and a payment, then
 * checks which titles a search brings back and under which scope. The records come first because
 * the expectations after them count on exactly this set. The same kind of question is then put by
 * a captain and a sales member, whose hits and denied scopes must follow their own access.
 */
import { expect, test } from 'vitest'
import type { SearchResult } from '#/settings/account/search/client'
import { testShop } from '../../demo/testShop'

test('finds a record by its parts, as far as the member may look', async () => {
  const { shop, make, send, join } = testShop('kirana')
  const contactId = (await make('/contacts', { displayName: 'Asha 100%', phone: '9825011518' })).id
  // A near miss: were the percent sign of '100%' taken as a wildcard, this contact would turn up
  // beside 'Asha 100%' in the first expectation.
  await make('/contacts', { displayName: 'Asha 1000', stateCode: '24' })
  const tea = { name: 'Green tea', hsnCode: '0902', sellingPricePaise: 100_00 }
  const productId = (await make('/products', { ...tea, defaultGstRateBps: 0 })).id
  const invoiceDate = new Date(shop.db.now()).toISOString()
  const lines = [{ productId, quantity: '1' }]
  await make('/estimates', { contactId, lines })
  await make('/contacts', { displayName: 'रमेश  आज\u093cाद' })
  await make('/contacts', { displayName: 'Tea Traders', type: 'VENDOR', phone: '98250 11519' })
  const { id } = await make('/invoices', { contactId, invoiceDate, lines })
  await send(`POST /invoices/${id}/issue`, {})
  await make('/payments', { source: 'UPI', amountPaise: 50_00, contactId, reference: '778134' })

  // Groups are flattened in the order they were sent, so toEqual checks the order of the scopes as
  // well as the titles.
  const search = async (q: string, who = send, more = '') => {
    const asked = `GET /search?q=${encodeURIComponent(q)}${more}`
    const { groups, deniedScopes } = (await who<SearchResult>(asked)).data
    const hits = groups.flatMap(({ scope, hits: found }) =>
      found.map(({ title }) => `${scope}: ${title}`),
    )
    return { hits, deniedScopes, groups }
  }
  expect((await search('100% ASHA')).hits).toEqual([
    'invoices: INV/26-27/0001',
    'parties: Asha 100%',
    'payments: Asha 100%',
    'quotations: Asha 100%',
  ])
  // The phone was saved as '98250 11519' and is asked for without the space.
  const [supplier] = (await search('9825011519')).groups.flatMap(({ hits }) => hits)
  expect(supplier?.jumpTo).toMatch(/^\/suppliers\//)
  expect((await search('7781')).hits).toEqual(['payments: Asha 100%'])
  expect((await search('tea gre')).hits).toEqual(['items: Green tea'])
  // Gujarati letters find a name in Devanagari, although the query lacks its double space, its
  // first word and its combining dot.
  expect((await search('આજાદ')).hits).toEqual(['parties: रमेश  आज\u093cाद'])
  // Two contacts match 'asha', so a limit of one has to leave one out and say so.
  const cut = await search('asha', send, '&limit=1')
  expect(cut.groups.find(({ scope }) => scope === 'parties')).toMatchObject({ truncated: true })
  const captain = await search('tea', join(shop, 'captain').send)
  expect(captain.hits).toEqual(['items: Green tea'])
  expect(captain.deniedScopes).toContain('payments')
  // Whoever may open a quotation finds it: the licences are another matter.
  const cashier = await search('asha', join(shop, 'sales').send)
  expect(cashier.hits).toContain('quotations: Asha 100%')
  expect(cashier.deniedScopes).toEqual(['purchase_bills', 'purchase_orders', 'expenses'])
  expect((await send('GET /search?q=')).status).toBe(400)
})

/*
 * Checks the table of returned goods on a printed challan, by sending requests to a test shop and
 * reading the paper's HTML. Each case makes a challan, adds three entries, voids the last and asks
 * for the PDF. Goods received must list the two entries that stand; goods sent out must list none.
 */
import { expect, test, vi } from 'vitest'
import type { JwChallanDetail } from '#/desks/jobwork/client'
import { testShop } from '../../demo/testShop'

// What the browser would draw.
vi.mock('../papers/browserPaper', async (original) => ({
  ...(await original<object>()),
  // Handing back the HTML as bytes lets the test read the response as text.
  browserPdf: async (html: string) => new TextEncoder().encode(html),
}))

test.each([
  [
    'IN',
    [
      ['06-02-2027', 'Grey cloth', '215.000 MTR', ''],
      ['08-02-2027', 'Grey cloth', '', '4.500 MTR'],
    ],
  ],
  ['OUT', []],
])('the challan of goods that went %s lists what its owner got back', async (direction, listed) => {
  const { make, send, app, owner } = testShop('manufacturing', '2027-02-09T06:00:00Z')
  const { id: contactId } = await make('/contacts', { displayName: 'Harsh Textiles' })
  const goods = { description: 'Grey cloth', unit: 'MTR', quantity: '340' }
  const sent = { direction, contactId, goodsKind: 'INPUTS', sentOn: '2027-02-01', lines: [goods] }
  const { data: challan } = await send<JwChallanDetail>('POST /manufacturing/jobwork', sent)
  const path = `/manufacturing/jobwork/${challan.id}`
  const entry = async (kind: string, quantity: string, returnedOn: string) => {
    const typed = { lineId: challan.lines[0]?.id, kind, quantity, returnedOn }
    return (await send<JwChallanDetail>(`POST ${path}/entries`, typed)).data
  }
  // Typed with the later day first, so the expected rows also prove that the paper sorts by date.
  await entry('WASTE', '4.5', '2027-02-08')
  await entry('RETURNED', '215', '2027-02-06')
  const { entries } = await entry('RETURNED', '50', '2027-02-07')
  await send(`POST ${path}/entries/${entries.at(-1)?.id}/void`, { reason: 'Miscounted' })

  const headers = { Authorization: `Bearer ${owner.token}` }
  const paper = await (await app.request(`/api/v1${path}/pdf`, { headers })).text()
  // What was given back, and what was lost, each have a column.
  const rows = [...paper.matchAll(/<tr><td>(\d\d-.*?)<\/td><\/tr>/gs)].map(([, row = '']) =>
    row.split(/<\/td>\s*<td[^>]*>/),
  )
  // Goods rows begin with a plain number and the total row with a colspan, so the pattern finds
  // just the rows that begin with a date.
  expect(rows).toEqual(listed)
})

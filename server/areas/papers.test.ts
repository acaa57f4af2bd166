/*
 * Seeds a demo shop for each trade and draws its papers through the test server, looking for the
 * shop's phone number in each PDF answer. The mocked PDF maker hands back the HTML as bytes, which
 * is why that text can be searched. JSON answers met on the way leave their record ids in a map,
 * and later paths take their ids from it, so a list has to be routed before the papers under it.
 * Before any request, the sum on each issued bill is compared with what its payment code asks for.
 */
import { expect, test, vi } from 'vitest'
import { stillToPay } from '#/sell/issued/render/standingRows'
import { bills } from '../core/bills/bills'
import { type Business, businessOf } from '../core/business/business'
import { toAskOn } from '../core/figures/owedInAll'
import { paperOf } from '../core/papers/paperOf'
import { seedShop } from '../demo/seedShop'
import { TRADES } from '../demo/trades'
import { routesOf } from '../frame/routes'
import { testServer } from '../frame/testServer'
import { AREAS } from './table'

// What the browser would draw.
vi.mock('../core/papers/browserPaper', async (original) => ({
  ...(await original<object>()),
  browserPdf: async (html: string) => new TextEncoder().encode(html),
}))

const PHONE = '98250 41736'

/** Codes to cut out, which stand on the tables of the shop itself. */
const IN_THE_SHOP = '/restaurant/tables/qr.pdf'

const PATHS = routesOf(AREAS).flatMap(({ open, method, path }) =>
  open || method !== 'GET' || path.endsWith(IN_THE_SHOP) ? [] : [path.replace('/api/v1', '')],
)

/** The records that an answer lists. */
const idsIn = (answer: unknown): string[] => {
  // Stops at the first id on the way down, so ids nested inside a record are not taken: { items:
  // [{ id: 'a', lines: [{ id: 'b' }] }] } gives only 'a'.
  if (!answer || typeof answer !== 'object') return []
  if ('id' in answer && typeof answer.id === 'string') return [answer.id]
  return Object.values(answer).flatMap(idsIn)
}

/** Addresses with two names: the document and its type, or the paper of a deal. */
const NAMED = [
  ['/billing-deliveries/documents/{type}/{id}/pdf', '/estimates', 'ESTIMATE'],
  ['/billing-deliveries/documents/{type}/{id}/pdf', '/invoices', 'INVOICE'],
  ['/billing-deliveries/documents/{type}/{id}/pdf', '/delivery-challans', 'DELIVERY_CHALLAN'],
  ['/billing-deliveries/documents/{type}/{id}/pdf', '/credit-notes', 'CREDIT_NOTE'],
  ['/vehicle-deals/{id}/paper/{type}', '/vehicle-deals', 'booking-slip'],
] as const

test.each(TRADES)(
  'papers of the trade %s name the shop’s number, and its bills end with what their UPI code asks for',
  async (trade) => {
    const { database, join, app } = testServer(AREAS, '2026-12-22T06:00:00Z')
    const shop = seedShop(database, trade)
    shop.records<Business>('business').change(businessOf(shop).id, { phone: PHONE })
    for (const bill of bills(shop).list({ where: { status: 'ISSUED' } })) {
      const asked = toAskOn(shop, bill)
      // A bill that is asked for at its full total is expected to show 0: of 500_00, asking 500_00
      // gives 0, while asking 200_00 gives 200_00.
      const left = asked === bill.totalPaise ? 0 : asked
      // The number stands on both sides so that a failure names the bill.
      expect([bill.invoiceNumber, stillToPay(paperOf(shop, bill))]).toEqual([
        bill.invoiceNumber,
        left,
      ])
    }

    const headers = { Authorization: `Bearer ${join(shop).token}` }
    const listed = new Map<string, string[]>()
    const papers = new Map<string, boolean>()
    async function look(way: string): Promise<void> {
      const answer = await app.request(`/api/v1${way}`, { headers })
      if (answer.headers.get('Content-Type') === 'application/pdf') {
        papers.set(way, (await answer.text()).includes(PHONE))
      } else if (answer.headers.get('Content-Type')?.includes('json')) {
        listed.set(way, idsIn(await answer.json()))
      }
    }
    for (const path of PATHS) {
      // '/a/{id}/b/{x}/pdf' splits into '/a', '/b' and '/pdf', and joining puts the same id in
      // both gaps. A path without gaps is asked for once, as it is.
      const [list = '', ...rest] = path.split(/\/\{\w+\}/)
      const ids = rest.length === 0 ? [''] : (listed.get(list) ?? []).slice(0, 2)
      for (const id of ids) await look(id ? [list, ...rest].join(`/${id}`) : path)
    }
    for (const [path, list, type] of NAMED) {
      const [id] = listed.get(list) ?? []
      if (id) await look(path.replace('{type}', type).replace('{id}', id))
    }
    // Without this, a shop that drew no paper would pass the next check.
    expect(papers.size).toBeGreaterThan(1)
    expect([...papers].filter(([, hasPhone]) => !hasPhone)).toEqual([])
  },
)

/*
 * Syncs with a test server while a gateway, firewall or sign-in page answers in its place, or an
 * answer gets lost. Work reaches the books in two ways: bills wait in the phone's database,
 * laundry tickets and rental calls as kept requests. Each test swaps `instead` to disturb the line
 * and then compares the server's books with what the phone still holds. A strange answer must
 * neither refuse a record for good nor have it booked twice.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { bills } from '#server/core/bills/bills'
import { bags } from '#server/core/laundry/bags'
import { testShop } from '#server/demo/testShop'
import { api } from '#/net/client'
import { forgetKept, keptWaitingNow } from '#/net/keep/store'
import { newPress } from '#/net/requestHeaders'
import { clearSession, getToken, setSession } from '#/net/session'
import { setNetworkState } from '#/platform/network.node'
import { database, invoices } from '../database'
import { clockProblem } from '../numbers/clockProblem'
import { createLocalInvoice } from '../writes/bills'
import { addProduct } from '../writes/items'
import { addCustomer } from '../writes/parties'
import { forgetBusiness } from './business'
import { retrySync } from './retrySync'
import { pushNowAndWait } from './syncNow'

/**
 * Undefined lets the request through to the test server.
 */
type Instead = (route: string, body: string) => Response | undefined

/** A router that has lost its clock says so, too. */
const PAGE = { headers: { 'Content-Type': 'text/html', Date: 'Thu, 01 Jan 1970 00:00:09 GMT' } }
const page = (status: number) => new Response('<html><h1>Blocked</h1></html>', { ...PAGE, status })
const notFound = () => new Response('default backend - 404', { status: 404 })

let server: ReturnType<typeof testShop>
/** Answers in the server's place, where it gives an answer. */
let instead: Instead

beforeEach(async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined)
  server = testShop('services')
  instead = () => undefined
  vi.stubGlobal('fetch', async (url: string, init: RequestInit & { body?: string }) => {
    const { pathname, search } = new URL(url)
    // A GET of `/api/v1/devices` becomes "GET /devices", the form that `instead` is given.
    const route = `${init.method} ${pathname.slice('/api/v1'.length)}`
    return instead(route, init.body ?? '') ?? server.app.request(pathname + search, init)
  })
  await database.reset()
  forgetBusiness()
  const { accessToken, refreshToken } = server.owner.signIn('phone-1')
  await setSession(accessToken, refreshToken)
  // The first pass has to succeed on a clear line, so that a later failure comes from the test
  // itself.
  expect(await pushNowAndWait()).toBe(true)
})
// The stubs, the network state, the session and the kept requests outlive a test, so each is put
// back here.
afterEach(async () => {
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
  setNetworkState({ connected: true, reachable: true })
  await clearSession()
  await forgetKept()
  server.database.close()
})

const connect = (connected: boolean) => setNetworkState({ connected, reachable: connected })

const sell = async (count: number) => {
  const buyer = await addCustomer({ name: 'Meena' })
  const soap = { name: 'Soap', hsnCode: '3401', unit: 'PCS', sellingPricePaise: 43_00 }
  const product = await addProduct({ ...soap, gstRateBps: 1800 })
  for (let n = 0; n < count; n++) await createLocalInvoice(buyer, [{ product, qty: '1' }])
}
/**
 * The tag is made from the quantity, so tickets of one test need different quantities to get
 * different tags.
 */
const takeIn = async (quantity: number) => {
  const bag = { tagNo: `T${quantity}`, express: false, pickup: false, delivery: false }
  const lines = [{ item: 'Shirt', quantity, ratePaise: 17_00 }]
  await api.post('/laundry/tickets', { ...bag, customerName: 'Meena', lines }, await newPress())
}
/**
 * Reads the server's books, not what the phone believes.
 */
const issued = () => bills(server.shop).list({ where: { status: 'ISSUED' } })

it.each<[string, () => Response]>([
  ['a 404 in plain text', notFound],
  ['a 404 that is JSON of somebody else', () => Response.json({ code: 5 }, { status: 404 })],
  ['a 409 without a body', () => new Response(null, { status: 409 })],
  ['a 403 page of a firewall', () => page(403)],
  ['a 401 page', () => page(401)],
  ['a 200 page of a network that wants a sign-in', () => page(200)],
  [
    'a 502 page',
    () => new Response('<html>', { status: 502, headers: { 'Retry-After': '0.001' } }),
  ],
])('brings all that waits to the books once after %s', async (_, strange) => {
  // Cut off first, so that four bills and six tickets pile up before anything strange answers.
  connect(false)
  await sell(4)
  for (let shirts = 1; shirts <= 6; shirts++) await takeIn(shirts)
  connect(true)
  // The session has run out meanwhile: renewing it meets the same.
  server.clock.now += 3 * 86_400_000
  instead = strange
  expect(await pushNowAndWait()).toBe(false)
  // Nothing is booked and the token is still there: a 401 from a stranger must not sign the user
  // out.
  expect([issued(), await getToken()]).toEqual([[], expect.any(String)])
  // The pages carry a date in 1970, which must not be held against the phone's clock.
  expect(await clockProblem()).toBeNull()

  instead = () => undefined
  // The second pass would show up in the counts below if it sent anything again.
  for (const _pass of ['first', 'second']) await pushNowAndWait()
  const numbers = issued().map(({ invoiceNumber }) => invoiceNumber)
  // Four numbers, all different, and six bags: a bill booked twice would raise the first count, a
  // ticket sent twice the last.
  expect([numbers.length, new Set(numbers).size, bags(server.shop).list().length]).toEqual([
    4, 4, 6,
  ])
  expect(keptWaitingNow('shop-1')).toEqual({ waiting: [], refused: [] })
  expect((await invoices.query().fetch()).map(({ syncError }) => syncError)).toEqual(
    Array.from({ length: 4 }, () => null),
  )
})

it('gives one number to a sale whose answer got lost before a stranger said "not found"', async () => {
  await sell(1)
  let isBooked = false
  instead = (route) => {
    if (isBooked) return notFound()
    // The first issue request still gets through to the server; whatever is asked after it meets
    // the 404.
    isBooked = route.endsWith('/issue')
    return undefined
  }
  // This is the stub from `beforeEach`, so the wrapper below still goes through `instead`.
  const fetchNow = fetch
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
    const answer = await fetchNow(url, init)
    // The server has issued the bill by now, but the phone sees only a failed connection and
    // cannot know of the number.
    if (url.endsWith('/issue') && answer.ok) throw new TypeError('lost')
    return answer
  })
  for (const _pass of ['lost', 'strange']) await pushNowAndWait()
  expect(issued()).toHaveLength(1)
  vi.stubGlobal('fetch', fetchNow)
  instead = () => undefined
  const [bill] = await invoices.query().fetch()
  // Puts the bill back to pending, whatever state the two passes left it in.
  await retrySync(bill!)
  await pushNowAndWait()
  // Counts bills of every status, so a second one left as a draft would be found too.
  expect(bills(server.shop).list()).toHaveLength(1)
  expect(await invoices.query().fetch()).toMatchObject([
    { syncState: 'synced', invoiceNumber: issued()[0]?.invoiceNumber },
  ])
})

it('holds up nothing behind a photo that never gets past the gateway', async () => {
  const { id: contactId } = await server.make('/contacts', { displayName: 'Asha Rao' })
  const { id: serviceItemId } = await server.make('/service-items', {
    name: 'Chair',
    sacCode: '997319',
    sellingPricePaise: 10_00,
    defaultGstRateBps: 1800,
  })
  const booking = {
    contactId,
    rateBasis: 'DAY',
    graceHours: 0,
    outAt: '2026-12-22T16:00:00+05:30',
    dueBackAt: '2026-12-24T16:00:00+05:30',
    lines: [{ serviceItemId, quantity: '9' }],
  }
  const { id } = await server.make('/rentals', booking)
  const large = `data:image/png;base64,${'A'.repeat(50_000)}`
  // The picture data alone has 50,000 characters, and its prefix takes a body with it over the
  // limit.
  instead = (_route, body) => (body.length > 50_000 ? page(413) : undefined)

  connect(false)
  const soap = { name: 'Soap', hsnCode: '3401', unit: 'PCS', sellingPricePaise: 43_00 }
  await addProduct({ ...soap, gstRateBps: 1800, imageDataUrl: large })
  // The status change is made after the photo on the same rental, so it would be stuck if kept
  // requests had to go strictly in order.
  await api.post(`/rentals/${id}/photos`, { imageDataUrl: large }, await newPress())
  await api.post(`/rentals/${id}/status`, { status: 'OUT' }, await newPress())
  await takeIn(3)
  await sell(1)
  connect(true)
  // The pass counts as done although the photo still waits.
  expect(await pushNowAndWait()).toBe(true)

  const there = async () => (await server.send(`GET /rentals/${id}`)).data['status']
  expect([issued().length, bags(server.shop).list().length, await there()]).toEqual([1, 1, 'OUT'])
  // What is done with a signal does not wait for it either.
  const returned = { lines: [{ back: '9', damaged: '0', missing: '0' }] }
  await api.post(`/rentals/${id}/return`, returned, await newPress())
  expect(await there()).toBe('RETURNED')
  // The list must hold the photo alone, still waiting and not dropped.
  expect(keptWaitingNow('shop-1')?.waiting).toMatchObject([{ path: `/rentals/${id}/photos` }])
})

/*
 * Checks that what waits on a floor phone reaches the server once and leaves the phone only when
 * it may. The tests fill the queue file, the held bills or the pending counts, run flushFloor
 * against a test shop, then compare what the server has with what is still on the phone. Several
 * of them cut off the server's answers midway, since a repeat after a lost answer is where a
 * basket or a count could land twice. The last one draws a payment code and reads it back.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { decodedPath } from '#test/decodedPath'
import { openShop } from '#test/shop'
import { getCount } from '#/masters/stock/client'
import { readCounts, writeCounts } from '#/masters/stock/countFile'
import { keptCounts, keptSheet } from '#/masters/stock/countSheetStore'
import { setPending } from '#/masters/stock/rules/countSheets'
import { documents } from '#/platform/files'
import { database, products } from '#/store/database'
import { recallHeldBill } from '../client'
import { holdBillHere, readHeldCarts } from '../held/heldFile'
import { heldForm } from '../rules/heldBills'
import { upiLink } from '../rules/upiLink'
import type { Seat } from '../rules/seats'
import { changeFloor, readFloor, type FloorQueue } from './floorFile'
import { flushFloor } from './flushFloor'
import { qrOf } from './qr'
import { sendBasket } from './sendBasket'

/**
 * The queue is kept under this key; another key has a queue of its own.
 */
const SHOP = 'shop-1'
/**
 * With no counter id, only the label ties this phone to a shift, so tests open theirs with the
 * station name "Front till".
 */
const PHONE: Seat = { kind: 'companion', counterLabel: 'Front till' }

/** An item that this phone and the server both have. */
async function soapIn({ make }: Awaited<ReturnType<typeof openShop>>) {
  // The server's item comes first because the phone's record needs its id. Baskets and labels name
  // the item by the phone's id, stock counts by the server's.
  const { id: serverId } = await make('/products', {
    name: 'Soap',
    hsnCode: '3401',
    sellingPricePaise: 2000,
  })
  const item = await database.write(() =>
    products.create({ name: 'Soap', hsn_code: '3401', unit: 'PCS', server_id: serverId }),
  )
  return { id: item.id, serverId }
}

/**
 * Merges into the queue as it is now: queuing labels leaves the waiting baskets alone.
 */
const queue = (change: Partial<FloorQueue>) => changeFloor(SHOP, (now) => ({ ...now, ...change }))
const basket = (id: string, productId: string) => ({
  id,
  at: '2026-12-22T10:00:00.000Z',
  label: 'From Asha’s phone',
  customerId: null,
  customerName: '',
  lines: [{ productId, qty: '2' }],
})

beforeEach(() => documents.remove('floor-queue.json'))

/** The server does its work, and its answers are lost until this one is called. */
function loseAnswers(path: string): () => void {
  // The real call is awaited before the throw, so the server has done the work by then. TypeError
  // is what fetch itself throws when the network fails. Any address that contains the path is hit,
  // whatever the method.
  const send = globalThis.fetch
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    const answer = await send(url, init)
    if (url.includes(path)) throw new TypeError('Failed to fetch')
    return answer
  })
  return () => vi.stubGlobal('fetch', send)
}

it('sends a basket to its counter’s shift once, though the answer was lost', async () => {
  const shop = await openShop()
  const { id } = await soapIn(shop)
  // This item has no server id, so a basket with it can't be sent and has to stay queued
  // throughout.
  const unsynced = await database.write(() =>
    products.create({ name: 'New', hsn_code: '3401', unit: 'PCS' }),
  )
  await queue({ baskets: [basket('b1', id), basket('b2', unsynced.id)] })
  const left = async () => (await readFloor(SHOP)).baskets.map((one) => one.id)

  // No shift is open yet, so both baskets wait.
  await flushFloor(SHOP, PHONE)
  expect(await left()).toEqual(['b1', 'b2'])

  // A second shift at another station is there to catch a basket that goes to the wrong one.
  const { id: other } = await shop.make('/pos-counter-sessions', { stationName: 'Back till' })
  const { data } = await shop.phone('till-2')<{ id: string }>('POST /pos-counter-sessions', {
    stationName: 'Front till',
  })
  const hearAgain = loseAnswers('/pos/held-bills')
  // The answer is lost, so the phone can't know that the basket arrived and must keep it.
  await flushFloor(SHOP, PHONE)
  expect(await left()).toEqual(['b1', 'b2'])
  hearAgain()
  // Even with answers back, a phone that sits as a counter itself leaves these baskets where they
  // are.
  await flushFloor(SHOP, { kind: 'counter' })
  expect(await left()).toEqual(['b1', 'b2'])
  // Now b1 is sent again and its answer is heard. The single held bill below shows that the repeat
  // added no second one.
  await flushFloor(SHOP, PHONE)
  expect(await left()).toEqual(['b2'])

  const held = async (session: string) =>
    (await shop.send(`GET /pos/held-bills?sessionId=${session}`)).data.heldBills
  expect(await held(data.id)).toMatchObject([{ label: 'From Asha’s phone', itemCount: 1 }])
  expect(await held(other)).toEqual([])
})

it('holds a basket once where its answer was lost and the till has changed its shift since', async () => {
  const shop = await openShop()
  const { id } = await soapIn(shop)
  // Both shifts get the same station name, so the label alone can't tell them apart.
  const open = () => shop.make('/pos-counter-sessions', { stationName: 'Front till' })
  const { id: first } = await open()
  await queue({ baskets: [basket('b1', id)] })
  const hearAgain = loseAnswers('/pos/held-bills')
  await flushFloor(SHOP, PHONE)
  hearAgain()
  // The first shift closes between the try and the repeat, so the repeat meets a different open
  // shift.
  await shop.make(`/pos-counter-sessions/${first}/close`, { closingCashPaise: 0 })
  const { id: next } = await open()
  await flushFloor(SHOP, PHONE)
  const held = await shop.send(`GET /pos/held-bills?sessionId=${next}`)
  // The pattern with one empty object asks for exactly one held bill, whatever is in it.
  expect([held.data.heldBills, (await readFloor(SHOP)).baskets]).toMatchObject([[{}], []])
})

it('hands over what it held before it became the till’s phone', async () => {
  const shop = await openShop()
  const { id } = await soapIn(shop)
  const { id: shift } = await shop.make('/pos-counter-sessions', { stationName: 'Front till' })
  // As a counter the phone holds the bill itself, online or not. The 4000 below is 2 pieces at
  // 2000.
  const send = { shop: SHOP, staffName: 'Asha', online: true, seat: { kind: 'counter' } as const }
  const lines = [{ productId: id, qty: '2' }]
  expect(await sendBasket(send, { customerId: null, lines }, 4000, async () => {})).toEqual({
    text: 'Held on this phone. No other till sees it.',
    bad: false,
  })
  // The same phone is now a companion, so the flush must move its held bills to the till's shift
  // and leave none behind.
  await flushFloor(SHOP, PHONE)
  const held = async () =>
    (await shop.send<{ heldBills: { id: string }[] }>(`GET /pos/held-bills?sessionId=${shift}`))
      .data.heldBills
  expect([await held(), await readHeldCarts()]).toMatchObject([
    [{ label: 'From Asha’s phone', itemCount: 1, totalPaise: 4000 }],
    [],
  ])

  // What a scale had priced costs that at the till, too.
  const own = { unitPricePaise: 1735, priceIncludesTax: true }
  // The line's own price of 1735 differs from the item's 2000, so finding 1735 again shows that
  // the bill kept it.
  const form = heldForm({
    customerId: null,
    lines: [{ key: 'a', productId: id, qty: '1', ...own }],
  })
  await holdBillHere({ id: 'h1', heldAt: '2026-12-22T10:00:00.000Z', customer: '', lines: 1, form })
  await flushFloor(SHOP, PHONE)
  // The first bill carries its total of 4000; the weighed one is found by having none.
  const weighed = (await held()).find((one) => !('totalPaise' in one && one.totalPaise))
  expect((await recallHeldBill(weighed?.id ?? '', shift)).lines).toMatchObject([{ own }])
})

it('keeps why a basket was refused, and what was queued while it was sent', async () => {
  const shop = await openShop()
  const { id } = await soapIn(shop)
  await shop.make('/pos-counter-sessions', { stationName: 'Front till' })
  // The server refuses a quantity that is not a number.
  const refused = { ...basket('b1', id), lines: [{ productId: id, qty: 'two' }] }
  await queue({ baskets: [refused] })
  // Left running on purpose: the labels below are queued while the basket is being sent.
  const running = flushFloor(SHOP, PHONE)
  const label = { clientId: 'l1', productId: id, name: 'Soap', qty: 3 }
  await queue({ labels: [label, { ...label, clientId: 'l2', productId: 'gone' }] })
  // The first flush may have read the queue before the labels came, so a second one has to pick
  // them up.
  await Promise.all([running, flushFloor(SHOP, PHONE)])
  const now = await readFloor(SHOP)
  // The refused basket stays, now with its reason. The labels that came meanwhile must survive the
  // writing of that reason.
  expect(now.baskets).toEqual([{ ...refused, error: expect.stringContaining('quantity') }])
  // The label for an unknown item stays, while the one for the soap goes out.
  expect(now.labels.map(({ clientId }) => clientId)).toEqual(['l2'])
  expect((await shop.send('GET /pos/labels')).data.items).toMatchObject([{ name: 'Soap', qty: 3 }])
  expect(await readFloor('another shop')).toEqual({ labels: [], baskets: [] })
  // Whoever works in two shops comes back to what still waits here.
  await changeFloor('another shop', () => ({ labels: [], baskets: [basket('b9', id)] }))
  // Both shops share one file, so writing the other shop's queue must carry this one along
  // unchanged.
  expect([await readFloor(SHOP), (await readFloor('another shop')).baskets]).toMatchObject([
    now,
    [{ id: 'b9' }],
  ])
})

it('tells whoever sends a basket why the counter does not get it', async () => {
  const shop = await openShop()
  const { id } = await soapIn(shop)
  await shop.make('/pos-counter-sessions', { stationName: 'Front till' })
  // Only the quantity varies, so it alone decides between the refusal and the success.
  const send = (qty: string) =>
    sendBasket(
      { shop: SHOP, seat: PHONE, staffName: 'Asha', online: true },
      { customerId: null, lines: [{ productId: id, qty }] },
      4000,
      async () => {},
    )
  expect(await send('two')).toEqual({
    text: expect.stringMatching(/^Not sent: .*quantity/),
    bad: true,
  })
  expect(await send('2')).toMatchObject({ text: expect.stringMatching(/^Sent\./), bad: false })
})

it('finds the counter’s shift after the owner has renamed the counter', async () => {
  const shop = await openShop()
  const { id } = await soapIn(shop)
  const till = async (deviceId: string) => {
    // Each till registers as a device and opens its shift under the tag that the server gave it.
    const send = shop.phone(deviceId)
    const device = { deviceId, platform: 'MOB', app: 'counter' }
    const { data } = await send<{ id: string; offlineTag: string }>(
      'POST /devices/register',
      device,
    )
    const shift = { stationName: data.offlineTag }
    return {
      ...data,
      shift: (await send<{ id: string }>('POST /pos-counter-sessions', shift)).data,
    }
  }
  // The second till is not used further; its open shift is there as a wrong choice.
  const [front] = [await till('till-1'), await till('till-2')]
  // The rename leaves the shift under the old tag. The seat below brings the counter's id along
  // with that tag.
  await shop.send(`PATCH /devices/${front.id}`, { label: 'Front till' })
  await queue({ baskets: [basket('b1', id)] })
  await flushFloor(SHOP, {
    kind: 'companion',
    counterId: front.id,
    counterLabel: front.offlineTag,
  })
  const held = await shop.send(`GET /pos/held-bills?sessionId=${front.shift.id}`)
  expect(held.data.heldBills).toHaveLength(1)
})

it('gives up typed counts only when their stock count is closed', async () => {
  const shop = await openShop()
  const { serverId } = await soapIn(shop)
  const { id } = await shop.make('/inventory/counts', { scope: 'ALL' })
  // Pending counts are kept by count and then by item.
  const count = (key: string, qty: string) => writeCounts((now) => setPending(now, id, key, qty))
  const pending = async () => (await readCounts()).pending

  // An accepted quantity leaves the pending list and shows up in the kept sheet.
  await count(serverId, '5')
  await flushFloor(SHOP, PHONE)
  expect(await pending()).toEqual({})
  const sheet = await keptSheet(id)
  expect(sheet?.lines).toMatchObject([{ name: 'Soap', countedQty: '5' }])

  // The server does not know this item, but the count is still open, so the typed 7 must not be
  // lost.
  await count('no such item', '7')
  await flushFloor(SHOP, PHONE)
  expect(await pending()).toEqual({ [id]: { 'no such item': '7' } })

  // Posting closes the count and makes the counted 5 the stock. After that the pending 7 has
  // nowhere to go, and the flush drops it with the kept sheet.
  await shop.send(`POST /inventory/counts/${id}/post`, {})
  const stock = await shop.send(`GET /inventory-items/by-product/${serverId}`)
  expect(stock.data.quantityOnHand).toBe('5')
  await flushFloor(SHOP, PHONE)
  expect([await pending(), await keptCounts()]).toEqual([{}, []])
})

it('adds what other phones have counted meanwhile, and its own only once', async () => {
  const shop = await openShop()
  const { serverId } = await soapIn(shop)
  const { id } = await shop.make('/inventory/counts', { scope: 'ALL' })
  const lines = `/inventory/counts/${id}/lines`
  const countHere = (quantity: string) =>
    writeCounts((pending) => setPending(pending, id, serverId, quantity))
  const counted = async () => (await getCount(id)).lines[0]?.countedQty
  // Both calls use the same entry id and start from null, so the later 5 takes the place of the 4
  // and is not added to it.
  const countThere = (from: string | null, countedQty: string) =>
    shop.phone('phone-2')(`PUT ${lines}`, {
      lines: [{ productId: serverId, countedQty, entry: { id: 'phone-2’s', from } }],
    })

  await countThere(null, '4')
  await countHere('7')
  const hearAgain = loseAnswers(lines)
  // The server adds this phone's 7 to the other's 4 and has 11, but this phone never hears of it.
  await flushFloor(SHOP, PHONE)
  expect(await counted()).toBe('11')
  // One more is found here before the answer to the seven is known.
  await countHere('8')
  await countThere(null, '5')
  hearAgain()
  await flushFloor(SHOP, PHONE)
  // 8 from here and 5 from the other phone make 13. Adding the 8 on top of the 7 that had already
  // arrived would give 20.
  expect([await counted(), (await readCounts()).pending]).toEqual(['13', {}])
  // Whoever sees 13 and finds one more types 14.
  await countHere('14')
  await flushFloor(SHOP, PHONE)
  // The 13 is known here by now, so 14 counts as one more and not as 14 more.
  expect(await counted()).toBe('14')
})

it('draws a payment code that a customer’s phone reads', async () => {
  // The shop name is in Hindi to show that letters beyond ASCII come through the link and the code
  // unharmed. The amount is 1,798 rupees in paise.
  const link = upiLink('asha@upi', 'मेहता किराना', 179_800, 'Orvanta')
  const drawn = await qrOf(link)
  expect(drawn && (await decodedPath(drawn))).toBe(link)
  // 5000 letters are more than a QR code can hold; the answer is null and not an exception.
  expect(await qrOf('x'.repeat(5000))).toBeNull()
})

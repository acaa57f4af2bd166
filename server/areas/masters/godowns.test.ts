/*
 * Drives the godown routes of a demo shop through deliveries, loads, sales and returns, and checks
 * how much stands in each godown and how much is on the road. The tests start from the same two
 * empty godowns; they change stock mostly through the routes, while till sales are written
 * straight to the stock movements. After a step, the figures are read back through the routes as
 * one row of numbers and compared with sums done by hand. The last test does a long mixed run
 * instead and compares the row with the shop's total stock.
 */
import { expect, test } from 'vitest'
import { placesOf } from '../../core/stock/godowns'
import { moveStock, onHandOf, signedMillis } from '../../core/stock/stock'
import { testShop } from '../../demo/testShop'

interface Godown {
  id: string
  name: string
  totalQuantity: string
}
interface Load {
  id: string
  lines: { quantity: string }[]
}

/**
 * Neither godown asks to be the main one, so the first one made becomes it. The order matters:
 * Shop has to be made before Store, since the tests expect till sales to come off Shop.
 */
async function twoGodowns() {
  const shop = testShop('kirana', '2026-12-22T20:00:00Z')
  const { make, send } = shop
  const tea = await make('/products', { name: 'Green tea', purchasePricePaise: 145_00 })
  const front = await make('/godowns', { name: 'Shop' })
  const store = await make('/godowns', { name: 'Store' })
  // Spread into a request body, this sets its `lines`, or replaces lines that were spread in
  // before it.
  const line = (quantity: string) => ({ lines: [{ productId: tea.id, quantity }] })
  /** What each place has, the road last. */
  const where = async () => {
    const { data } = await send<{ godowns: Godown[] }>('GET /godowns?includeInactive=true')
    const road = await send<{ transfers: Load[] }>('GET /godowns/transfers?status=IN_TRANSIT')
    const loads = road.data.transfers.flatMap(({ lines }) => lines)
    // Pieces, in the order Shop, Store, road: [12, 20, 10] is 12 in Shop, 20 in Store and 10 on
    // their way. The total is read with its sign, because till sales can take the main godown
    // below zero.
    return [
      ...data.godowns.map(({ totalQuantity }) => signedMillis(totalQuantity)! / 1000),
      loads.reduce((sum, { quantity }) => sum + Number(quantity), 0),
    ]
  }
  // Goes past the routes and names no godown. Stock is counted in thousandths, so selling 5 pieces
  // is a movement of -5000.
  const sell = (pieces: number) =>
    moveStock(shop.shop, {
      productId: tea.id,
      type: 'SALE',
      movedOn: '2026-12-23',
      millis: -pieces * 1000,
    })
  return { ...shop, tea, front, store, line, where, sell }
}

test('a day of green tea: loads change where it is, never how much there is', async () => {
  const { send, tea, front, store, line, where, sell } = await twoGodowns()
  await send('POST /stock-movements', {
    productId: tea.id,
    type: 'OPENING',
    quantityDelta: '12',
  })
  // Opening stock belongs to the shop but stands in no godown yet, so the 12 show up only after
  // place-all.
  expect(await where()).toEqual([0, 0, 0])
  const placed = await send(`POST /godowns/${front.id}/place-all`, {})
  expect([placed.data, await where()]).toEqual([{ placedItems: 1 }, [12, 0, 0]])
  const arrived = { direction: 'IN', godownId: store.id, ...line('30') }
  await send('POST /inventory/stock-entries', arrived)

  const load = { fromGodownId: store.id, toGodownId: front.id, ...line('10') }
  // Store has 30, so a load of 31 is refused; the later spread replaces the ten of `load`. The ten
  // that are sent next leave 20 in Store and 10 on the road.
  expect((await send('POST /godowns/transfers', { ...load, ...line('31') })).status).toBe(409)
  const { data: sent } = await send<Load>('POST /godowns/transfers', load)
  expect(await where()).toEqual([12, 20, 10])
  // The till names no place: what it sells leaves the main godown.
  sell(5)
  expect(await where()).toEqual([7, 20, 10])
  const receive = () => send(`POST /godowns/transfers/${sent.id}/receive`, {})
  // A second receipt answers 200 as well but must not add the ten again: 7 + 10 is 17, not 27.
  expect([(await receive()).status, (await receive()).status]).toEqual([200, 200])
  expect(await where()).toEqual([17, 20, 0])
  expect((await send(`POST /godowns/transfers/${sent.id}/cancel`, {})).status).toBe(409)

  const out = (quantity: string) =>
    send('POST /inventory/stock-entries', {
      direction: 'OUT',
      reason: 'SAMPLE',
      godownId: front.id,
      ...line(quantity),
    })
  // Shop has 17, so 18 is refused and changes nothing, and 2 leaves 15.
  expect([(await out('18')).status, (await out('2')).status]).toEqual([409, 200])
  const { data: value } = await send('GET /inventory-items/stock-value')
  // 15 + 20 pieces at 14500 paise each are 507500 paise.
  expect([await where(), value]).toMatchObject([[15, 20, 0], { stockValuePaise: 5075_00 }])
})

test('what tills have sold stays gone from the godown that was the main one then', async () => {
  const { make, send, front, store, line, where, sell } = await twoGodowns()
  for (const [godownId, had] of [
    [front.id, '100'],
    [store.id, '50'],
  ] as const) {
    await make('/inventory/stock-entries', { direction: 'IN', godownId, ...line(had) })
  }
  sell(60)
  // The 60 were sold while Shop was the main godown, so they stay off Shop: 100 - 60 is 40. If
  // unnamed sales simply followed the present main godown, this would read 100 and -10.
  await send(`PATCH /godowns/${store.id}`, { isDefault: true })
  expect(await where()).toEqual([40, 50, 0])
  sell(5)
  // A godown that is made as the main one needs the same settling as one that is changed to it:
  // the last 5 stay off Store, 50 - 5, and the new one starts at 0.
  await make('/godowns', { name: 'New shop', isDefault: true })
  expect(await where()).toEqual([40, 45, 0, 0])
})

test('goods that nobody had put anywhere leave the godown that their paper names', async () => {
  const { shop, make, send, tea, front, store, line, where } = await twoGodowns()
  const { id: contactId } = await make('/contacts', { displayName: 'Asha' })
  const opening = { productId: tea.id, type: 'OPENING', quantityDelta: '12' }
  await send('POST /stock-movements', opening)
  // Pieces of tea that the shop owns but that stand in no godown.
  const unplaced = () => (placesOf(shop).get(tea.id)?.get('') ?? 0) / 1000
  const { id } = await make('/delivery-challans', {
    contactId,
    reason: 'LINE_SALE',
    ...line('5'),
  })
  await send(`POST /delivery-challans/${id}/dispatch`, { godownId: store.id })
  // Store has nothing, so the five come out of the 12 that were never placed: 7 are left, and
  // Store stays at 0 instead of going to -5.
  expect([await where(), unplaced()]).toEqual([[0, 0, 0], 7])
  // The cancelled five come back into Store, which the dispatch named, so place-all finds only 7
  // for Shop.
  await send(`POST /delivery-challans/${id}/cancel`, { reason: 'Typed wrong' })
  await send(`POST /godowns/${front.id}/place-all`, {})
  expect([await where(), unplaced()]).toEqual([[7, 5, 0], 0])
})

test('a purchase that is taken back leaves the godown to which its goods were carried', async () => {
  const { make, send, tea, front, store, line, where } = await twoGodowns()
  const goods = { description: 'Green tea', productId: tea.id, quantity: '10' }
  const bought = { ...goods, unitCostPaise: 145_00, gstRateBps: 500 }
  const bill = { billDate: '2026-12-20', vendorName: 'Gujarat Mills', lines: [bought] }
  const { id } = await make('/purchases/bills', bill)
  await send(`POST /purchases/bills/${id}/receive`, { godownId: store.id })
  const load = { fromGodownId: store.id, toGodownId: front.id, ...line('7') }
  await send(`POST /godowns/transfers/${(await make('/godowns/transfers', load)).id}/receive`, {})
  expect(await where()).toEqual([7, 3, 0])
  // All ten go back although seven were carried on: 7 leave Shop and 3 leave Store. Taking ten
  // from Store alone would leave 7 and -7.
  await send(`DELETE /purchases/bills/${id}`, undefined, { 'X-Edit-Reason': 'Typed%20twice' })
  expect(await where()).toEqual([0, 0, 0])
})

test('whatever is done, and done twice: all places and the road are the stock of the shop', async () => {
  const { shop, send, tea, front, store, line, where, sell } = await twoGodowns()
  // A fixed seed makes each run take the same steps, so a failure can be repeated. The first pick
  // is 7 * 48271 = 337897, and 337897 % 12 is 1, which makes the first quantity 2. The products
  // stay far below the largest exact integer.
  let seed = 7
  const pick = (most: number) => {
    seed = (seed * 48_271) % 2_147_483_647
    return seed % most
  }
  const places = [front.id, store.id, undefined]
  const loads: string[] = []
  for (let at = 0; at < 150; at++) {
    const some = line(String(1 + pick(12)))
    const from = places[pick(3)]
    // Sends about one request in three again under the same key, which is unique to the step; the
    // repeat has to give the same answer as the first.
    const twice = async (route: string, body: object) => {
      const key = { 'Idempotency-Key': `key-${at}` }
      const first = await send<Load>(route, body, key)
      if (pick(3) === 0) expect((await send<Load>(route, body, key)).data).toEqual(first.data)
      return first
    }
    const entry = (direction: string) =>
      twice('POST /inventory/stock-entries', {
        direction,
        reason: 'OTHER',
        godownId: from,
        ...some,
      })
    // Loads that have ended stay in the list, so this may try to cancel one that was received.
    // Refusals are fine here, as the sums below have to hold either way.
    const end = (how: string) =>
      twice(`POST /godowns/transfers/${loads[pick(loads.length)]}/${how}`, {})
    const deed = pick(9)
    if (deed < 2) await entry('IN')
    else if (deed === 2) await entry('OUT')
    else if (deed === 3) sell(1 + pick(4))
    else if (deed === 4) await twice(`POST /godowns/${store.id}/place`, some)
    else if (deed === 5) await twice(`POST /godowns/${front.id}/place-all`, {})
    else if (deed === 6 && loads.length > 0) await end('receive')
    else if (deed === 7 && loads.length > 0) await end('cancel')
    else {
      const [fromGodownId, toGodownId] = pick(2) ? [front.id, store.id] : [store.id, front.id]
      const sent = await twice('POST /godowns/transfers', { fromGodownId, toGodownId, ...some })
      // A refused load has no id that could be received or cancelled later.
      if (sent.status === 200) loads.push(sent.data.id)
    }
    const unplaced = placesOf(shop).get(tea.id)?.get('') ?? 0
    const all = await where()
    // Starts from the goods in no godown, then adds both godowns and the road; leaving out any of
    // them would break the sum.
    expect(all.reduce((sum, part) => sum + part, unplaced / 1000)).toBe(
      onHandOf(shop, tea.id) / 1000,
    )
    // Only the till may sell what the main godown has not.
    expect(all[1]).toBeGreaterThanOrEqual(0)
  }
  // Makes sure that the run really sent loads, and was not just a row of refusals.
  expect(loads.length).toBeGreaterThan(5)
})

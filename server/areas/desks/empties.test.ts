/*
 * Follows returnable containers and their deposits from handing out to return, keeping or voiding,
 * through the routes and the books behind them. Most steps post a move and then read the holdings,
 * account balances, store credit or cash sheet to see that these agree. Each test starts a shop of
 * its own with a fixed clock, but within a test the moves build on one another, so their order and
 * amounts can't be changed singly. Amounts go in as paise, while some helpers give rupees back.
 */
import { expect, test } from 'vitest'
import type { EmptiesHolding, EmptiesMove, EmptiesSummary } from '#/desks/empties/rules/move'
import { balancesAt } from '../../core/books/books'
import type { Business } from '../../core/business/business'
import { makeReceipt, receiptPage } from '../../core/papers/receipts'
import { testShop } from '../../demo/testShop'
import { chooseAccess } from '../../frame/access'

test('containers and their deposits: who holds what, and what a wrong entry takes back', async () => {
  const { make, send, shop } = testShop('retail', '2026-12-22T06:00:00Z')
  const { id: contactId } = await make('/contacts', { displayName: 'Kavita Tea Stall' })
  const gas = { contactId, containerName: '19 kg cylinder', onDate: '2026-12-22' }
  // Takes the deposit in rupees and sends paise. Whatever is in `more` comes last, so it can
  // replace the container name or add fields such as keepAs.
  const move = (kind: string, qty: number, rupees: number, more = {}) =>
    send<EmptiesMove>('POST /empties/moves', {
      ...gas,
      kind,
      qty,
      depositPaise: rupees * 100,
      ...more,
    })
  // Gives containers out, deposit in rupees and number of holdings, in that order. The first two
  // come from the summary and the third from the list, so a difference between the two routes
  // would show.
  const held = async () => {
    const { data: summary } = await send<EmptiesSummary>('GET /empties/summary')
    const { data } = await send<{ items: EmptiesHolding[] }>('GET /empties/holdings')
    return [summary.containersHeld, summary.depositHeldPaise / 100, data.items.length]
  }
  // An account without entries counts as 0. Credits are negative here: a deposit owed to the
  // customer shows as a minus, cash received as a plus.
  const balance = (account: string) =>
    (balancesAt(shop, '2026-12-31').find((one) => one.account === account)?.paise ?? 0) / 100

  // The input schema lets a GIVE without a deposit through; it is refused later, with 422, unlike
  // the 400 for a GIVE of no containers further down.
  expect((await move('GIVE', 1, 0)).status).toBe(422)
  const { data: given } = await move('GIVE', 3, 6_600)
  // Typed another way it is still the same container.
  await move('EXCHANGE', 2, 999, { containerName: '19  KG Cylinder', billRef: 'G-7' })
  // An exchange swaps empty for full, so 3 stay out. The ₹999 sent with it is set to 0 by the
  // route and the deposit stays at ₹6,600.
  expect(await held()).toEqual([3, 6_600, 1])

  // Both limits are tried just beyond the edge: 4 containers when 3 are out, and one paisa more
  // than the ₹6,600 held.
  expect((await move('RETURN', 4, 0)).details?.code).toBe('MORE_THAN_OUT')
  expect((await move('RETURN', 1, 6_600.01)).details?.code).toBe('MORE_THAN_HELD')
  const { data: back } = await move('RETURN', 1, 2_200)
  const { data: lost } = await move('KEEP', 1, 2_200, { keepAs: 'PENALTY' })
  expect(lost.review).toMatch(/no GST/)
  // Of ₹6,600 taken, ₹2,200 went back in cash and ₹2,200 was kept as a penalty. That leaves 2,200
  // owed as deposit, 2,200 earned, and 6,600 − 2,200 = 4,400 in money.
  expect([balance('deposits'), balance('otherIncome'), balance('money')]).toEqual([
    -2_200, -2_200, 4_400,
  ])

  // Sold: the money waits for the bill of the container.
  const { data: sold } = await move('KEEP', 1, 2_200)
  expect(sold.review).toMatch(/₹2,200.00 waits/)
  const credit = () => send<{ balancePaise: number }>(`GET /store-credit/customers/${contactId}`)
  // No keepAs was sent, so the route took it as a SALE. The deposit is then the customer's store
  // credit, not income.
  expect((await credit()).data.balancePaise).toBe(2_200_00)
  expect(await held()).toEqual([0, 0, 0])

  const voids = (id: string) => send(`POST /empties/moves/${id}/void`, { reason: 'Wrong customer' })
  // The 3 containers given have since come back or been kept, so this entry can't be voided before
  // the later ones are.
  expect((await voids(given.id)).details?.code).toBe('CONTAINERS_BACK')
  // The later moves are voided first, newest to oldest. Voiding the return a second time must
  // change nothing; otherwise its container and ₹2,200 would be counted twice and the holding
  // would exceed 3 and ₹6,600.
  for (const { id } of [sold, lost, back]) await voids(id)
  await voids(back.id)
  expect([await held(), balance('deposits'), balance('otherIncome')]).toEqual([
    [3, 6_600, 1],
    -6_600,
    0,
  ])
  // Voiding the sale also takes back the store credit it had given.
  expect((await credit()).data.balancePaise).toBe(0)
  await voids(given.id)
  expect([await held(), balance('money')]).toEqual([[0, 0, 0], 0])
  // Each stays in the list, and says why it was wrong.
  const { data } = await send<{ items: EmptiesMove[] }>('GET /empties/moves')
  // The exchange was never voided, so it yields an empty array, which flatMap drops. Six void
  // calls were made, one refused and one repeated, which leaves four voided entries.
  const reasons = data.items.flatMap(({ voidedAt, cancelReason }) => (voidedAt ? cancelReason : []))
  expect(reasons).toEqual(Array(4).fill('Wrong customer'))
})

test('what is left of a deposit is given back or kept, once all containers are home', async () => {
  const { make, send } = testShop('retail', '2026-12-31T06:00:00Z')
  const { id: contactId } = await make('/contacts', { displayName: 'Kavita' })
  const can = { contactId, containerName: 'Water can', onDate: '2026-12-31' }
  const move = (kind: string, qty: number, rupees: number) =>
    send('POST /empties/moves', { ...can, kind, qty, depositPaise: rupees * 100 })
  await move('GIVE', 1, 500)
  await move('RETURN', 1, 300)
  const held = async () =>
    (await send<{ items: EmptiesHolding[] }>('GET /empties/holdings')).data.items
  // 500 − 300 leaves ₹200 with no container out. The holding has to stay listed, or nobody would
  // see that money is still owed.
  expect(await held()).toMatchObject([{ qty: 0, depositPaise: 200_00 }])
  // A quantity of 0 is for RETURN and KEEP only, so the schema turns this GIVE away with 400.
  expect((await move('GIVE', 0, 100)).status).toBe(400)
  // The ₹200 is settled in two parts, 150 given back and 50 kept. Only when both container and
  // deposit are at 0 does the holding leave the list.
  expect((await move('RETURN', 0, 150)).error).toBeUndefined()
  expect((await move('KEEP', 0, 50)).error).toBeUndefined()
  expect(await held()).toEqual([])
})

test('the deposit of a customer who was written down twice goes along when the two become one', async () => {
  const { make, send } = testShop('retail', '2026-12-31T06:00:00Z')
  const keepId = (await make('/contacts', { displayName: 'Kavita' })).id
  const removeId = (await make('/contacts', { displayName: 'Kavitaben' })).id
  const can = { containerName: 'Water can', onDate: '2026-12-31', depositPaise: 150_00, qty: 1 }
  for (const contactId of [keepId, removeId]) {
    await make('/empties/moves', { ...can, contactId, kind: 'GIVE' })
  }
  await send('POST /merge', { kind: 'party', keepId, removeId })
  // Neither contact alone had 2 containers or ₹300. The return passes only if the merge has moved
  // the second contact's 1 container and ₹150 to the one that stays.
  const back = { ...can, contactId: keepId, kind: 'RETURN', qty: 2, depositPaise: 300_00 }
  expect((await send('POST /empties/moves', back)).error).toBeUndefined()
})

test('whoever sees only their own is told what a colleague took back', async () => {
  const { make, shop, join } = testShop('retail', '2026-12-31T06:00:00Z')
  const { id: contactId } = await make('/contacts', { displayName: 'Kavita' })
  const can = { contactId, containerName: 'Can', onDate: '2026-12-31', depositPaise: 100_00 }
  const ravi = join(shop, 'staff', 'ravi')
  // Ravi sees only his own records but may enter moves for a customer whom somebody else wrote
  // down.
  chooseAccess(shop, ravi.id, { recordScope: 'OWN', billAnyCustomer: true })
  const given = await ravi.send('POST /empties/moves', { ...can, kind: 'GIVE', qty: 2 })
  expect(given.error).toBeUndefined()
  const held = async () =>
    (await ravi.send<{ items: EmptiesHolding[] }>('GET /empties/holdings')).data.items
  expect(await held()).toMatchObject([{ qty: 2, depositPaise: 100_00 }])
  // This return is entered by the shop's first user, not by Ravi. Were his holdings worked out
  // from his own entries alone, he would still see 2 containers out.
  await make('/empties/moves', { ...can, kind: 'RETURN', qty: 2 })
  expect(await held()).toEqual([])
})

test('an entry whose deposit went back names what stands in its way, and only GST shops hear of GST', async () => {
  const { make, send, shop } = testShop('retail', '2026-12-31T06:00:00Z')
  shop.records<Business>('business').change(shop.id, { registrationType: 'unregistered' })
  const { id: contactId } = await make('/contacts', { displayName: 'Kavita' })
  const can = { contactId, containerName: 'Can', onDate: '2026-12-31', depositPaise: 100_00 }
  const first = await make('/empties/moves', { ...can, kind: 'GIVE', qty: 1 })
  await make('/empties/moves', { ...can, kind: 'GIVE', qty: 1 })
  await make('/empties/moves', { ...can, kind: 'RETURN', qty: 1 })
  // Totals alone would allow this void: 2 given less 1 returned leaves 1 container and ₹100, just
  // what the first entry brought. It is refused all the same, as the return is counted against
  // that entry.
  const voided = await send(`POST /empties/moves/${first.id}/void`, { reason: 'Wrong' })
  expect(voided.details?.code).toBe('CONTAINERS_BACK')
  const kept = { ...can, kind: 'KEEP', keepAs: 'SALE', qty: 1 }
  // The pattern starts at the beginning and has the deposit follow directly on the bill, so a
  // sentence on GST between them would fail it.
  expect((await send('POST /empties/moves', kept)).data['review']).toMatch(
    /^The container is sold: make a bill for it. The deposit of ₹100.00/,
  )
})

test('a household has a paper for the deposit of its cylinders', async () => {
  const { make, send, shop } = testShop('retail', '2026-12-22T06:00:00Z')
  const { id: contactId } = await make('/contacts', { displayName: 'Kavita' })
  const gas = { contactId, containerName: '5 kg cylinder', onDate: '2026-12-22', qty: 3 }
  const given = { ...gas, kind: 'GIVE', depositPaise: 3_450_00 }
  const { data } = await send<EmptiesMove>('POST /empties/moves', given)
  // A move that takes money carries the id of its payment, and the receipt is made from that
  // payment.
  const { id } = makeReceipt(shop, data.paymentId ?? '')
  const page = receiptPage(shop, id, 'A5')
  expect(page).toContain('3 × 5 kg cylinder')
  expect(page).toMatch(/Deposit held, to be given back<\/td><td class="n">₹3,450.00/)
})

test('a deposit of years before the shop came here is in no drawer of today', async () => {
  const { make, send, shop, join } = testShop('retail', '2026-12-22T06:00:00Z')
  await make('/bank-accounts', { name: 'Drawer', type: 'CASH', openingBalancePaise: 5_000_00 })
  const { id: contactId } = await make('/contacts', { displayName: 'Kavita' })
  const can = { contactId, containerName: 'Can', onDate: '2026-12-22', depositPaise: 100_00 }
  const old = { ...can, kind: 'GIVE', qty: 1, takenOn: '2019-05-05' }
  const cash = async () =>
    (await send<{ closingPaise: number }>('GET /bank-accounts/cash-sheet')).data.closingPaise
  // takenOn becomes the day of the entry, in place of the onDate that was sent.
  expect((await send('POST /empties/moves', old)).data).toMatchObject({ onDate: '2019-05-05' })
  expect(await cash()).toBe(5_000_00)
  await make('/empties/moves', { ...can, kind: 'RETURN', qty: 1 })
  // The old deposit never entered this drawer, but giving it back today does take ₹100 out of it:
  // 5,000 − 100 = 4,900.
  expect(await cash()).toBe(4_900_00)

  // Whoever may give no money back can't take today's out of the drawer by another day.
  const ravi = join(shop, 'staff', 'ravi')
  expect((await ravi.send('POST /empties/moves', old)).details?.code).toBe('MONEY_RECEIVED')
  // The shop's clock stands at 2026-12-22, so a takenOn a year ahead is refused.
  const mistyped = await send('POST /empties/moves', { ...old, takenOn: '2027-12-21' })
  expect(mistyped.details?.code).toBe('DAY_TO_COME')
  // A phone whose clock is behind says nothing of the drawer.
  await make('/empties/moves', { ...old, takenOn: undefined, onDate: '2026-12-19' })
  // Only takenOn keeps a deposit out of the drawer. An earlier onDate alone does not, so the ₹100
  // is counted: 4,900 + 100 = 5,000.
  expect(await cash()).toBe(5_000_00)
})

/*
 * Drives the phone's sync against the server's own app, which is called in the same process
 * through a stubbed fetch. A test writes to the phone's database as a screen would, runs one or
 * more passes, and compares the phone's rows with what the server's books say. Through `instead` a
 * test can answer in the server's place or do something while a request is on its way, and `asked`
 * keeps the order of the requests. The phone is emptied before each test, but the server lives as
 * long as the tests do, so they find their records by id or by a name of their own.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import type { Business } from '#server/core/business/business'
import { setOutbox } from '#server/core/alerts/outbox'
import { products as allProducts } from '#server/core/items/items'
import { savePreferences } from '#server/core/settings/preferences'
import { onHandOf } from '#server/core/stock/stock'
import { ratesAsked } from '#server/core/rates/ratesAsked'
import { testShop } from '#server/demo/testShop'
import { chooseAccess } from '#server/frame/access'
import { itemsNeedingGstAnswer, rememberAskCa } from '#/billing/gstAnswers'
import { saveGstAnswer } from '#/billing/saveGstAnswer'
import { cachedSeller, refreshSeller } from '#/billing/seller'
import { ApiError } from '#/net/errors'
import { setDeviceSource, setVersionSources } from '#/net/requestHeaders'
import { clearSession, setSession } from '#/net/session'
import { setNetworkState } from '#/platform/network.node'
import { eq, notEq, oneOf } from '../clauses'
import { customers, database, invoices, payments, products } from '../database'
import { keepOfflineLine } from '../device/offlineLine'
import type { Customer } from '../records/Customer'
import type { Product } from '../records/Product'
import { createLocalInvoice, updateLocalInvoice } from '../writes/bills'
import { installId } from '../installId'
import { registerThisDevice } from '../registerThisDevice'
import { deviceUnsynced } from '../owner/unsynced'
import { wipeLocalShop } from '../owner/wipeLocalShop'
import { soldByOf } from '../writes/giveOfflineNumber'
import type { LocalBillInput } from '../writes/localBill'
import {
  addProduct,
  addProducts,
  deleteProduct,
  restoreProduct,
  updateProduct,
  type ItemInput,
} from '../writes/items'
import { addCustomer, addCustomers, deleteCustomer, updateCustomer } from '../writes/parties'
import { recordCashPayment } from '../writes/payments'
import { baseVersionFor } from './baseVersionFor'
import { syncBlocked } from './blocked'
import { forgetBusiness } from './business'
import { onSyncBusyChange } from './busy'
import { addSyncSteps } from './deskSteps'
import { keptOver } from './keptOver'
import { hasArrived, pulledThrough } from './pullState'
import { retrySync } from './retrySync'
import { pushNowAndWait, syncNow } from './syncNow'

/**
 * Undefined, given at once or as a promise, lets the request go through to the server. A promise
 * also holds the request back until it settles, which gives a test time to act in between.
 */
type Answer = (route: string) => Response | Promise<Response | undefined> | undefined

const server = testShop()
/** Answers in the server's place, where it gives an answer. */
let instead: Answer = () => undefined
/**
 * Method and path of each request in the order sent, without the /api/v1 in front and without the
 * query, so that a route can be compared as plain text.
 */
let asked: string[] = []

/**
 * One piece comes to 2400 in a shop that charges GST: 2000 and 18 percent, which is 360, make
 * 2360, and the bill is rounded to the rupee. Without GST it stays at 2000. Many sums below rest
 * on this.
 */
const soap = {
  name: 'Soap',
  hsnCode: '3401',
  unit: 'PCS',
  sellingPricePaise: 2000,
  gstRateBps: 1800,
} satisfies ItemInput

/**
 * Builds a new Response at each call, because a body can be read only once. The code stands both
 * as the error and among the details, and what a test adds, such as the number expected next, goes
 * beside it.
 */
const refusal = (status: number, code: string, details = {}) =>
  new Response(JSON.stringify({ success: false, error: code, details: { code, ...details } }), {
    status,
  })

// The order matters: the stub has to be there before anything asks the server, the rows and the
// remembered business of the test before have to go before a new sign-in, and the seller is read
// last because that needs the session.
beforeEach(async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined)
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
    const { pathname } = new URL(url)
    const route = `${init.method} ${pathname.slice('/api/v1'.length)}`
    // Noted before `instead` is called, so a test that counts requests in there already counts the
    // one it is asked about.
    asked.push(route)
    // The search is passed on to the server although `asked` leaves it out.
    return (await instead(route)) ?? server.app.request(pathname + new URL(url).search, init)
  })
  asked = []
  instead = () => undefined
  setNetworkState({ connected: true, reachable: true })
  await database.reset()
  forgetBusiness()
  const session = server.owner.signIn('phone-1')
  await setSession(session.accessToken, session.refreshToken)
  await refreshSeller()
})
afterEach(async () => {
  // Put back here and not in the test that fakes them, so that a test which fails halfway leaves
  // no stopped clock to the next one.
  vi.useRealTimers()
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
  await clearSession()
})

/**
 * Reads the row anew, since a pass may have changed it after the test got hold of it. The table is
 * told by the raw row: one that has an hsn_code column is an item, anything else is taken for a
 * customer.
 */
const again = async <R extends Customer | Product>(record: R): Promise<R> =>
  (record.raw && 'hsn_code' in record.raw
    ? await products.find(record.id)
    : await customers.find(record.id)) as R

// Null has to travel as a value here. A price or an answer that was emptied, if it were merely
// left out of the request, would stay in the books and come back with a later pull. The answer
// "packed" belonged to code 1101, so it goes when the code becomes 3401.
it('empties what was emptied, and asks anew what was answered for another code', async () => {
  const pricing = { purchasePricePaise: 1200, unitRates: [] }
  const item = await addProduct({ ...soap, hsnCode: '1101', gstVariant: 'packed', pricing })
  await syncNow()
  const emptied = { ...pricing, purchasePricePaise: null }
  await updateProduct(await again(item), { hsnCode: '3401', gstVariant: null, pricing: emptied })
  await syncNow()
  const kept = { purchasePricePaise: null, gstVariant: null }
  expect(await again(item)).toMatchObject({ ...kept, syncState: 'synced' })
  const { serverId } = await again(item)
  expect((await server.send(`GET /products/${serverId}`)).data).toMatchObject(kept)
})

// The two sides write a supplier's balance with opposite signs: the phone has 5000 rupees as a
// plus for a VENDOR, the server as a minus. Once the type is BOTH the sign can no longer be told
// from the type alone, and the 7000 typed here still has to arrive as minus 7000, not as money the
// customer owes.
it('keeps what the shop owes a supplier on its side, whom another phone made a customer, too', async () => {
  const shah = await addCustomer({ name: 'Shah', type: 'VENDOR', openingBalancePaise: 5000_00 })
  await syncNow()
  const { serverId } = await again(shah)
  const both = { type: 'BOTH', openingBalancePaise: -5000_00 }
  await server.phone('phone-2')(`PATCH /contacts/${serverId}`, both)
  await updateCustomer(await again(shah), { openingBalancePaise: 7000_00 })
  await syncNow()
  const ledger = await server.send(`GET /contacts/${serverId}/ledger`)
  expect(ledger.data).toMatchObject({ closingBalancePaise: -7000_00 })
})

describe('what the server refuses', () => {
  it('holds back what needs it, and lets all of it go once it is put right', async () => {
    // Only the state code is put right below, and the name stays 201 characters long. It is there
    // for the message on the bill, which quotes both the name and the error and is cut at 500
    // characters.
    const buyer = await addCustomer({ name: 'x'.repeat(201), stateCode: '2' })
    const item = await addProduct(soap)
    const bill = await createLocalInvoice(buyer, [{ product: item, qty: '1' }])
    const payment = await recordCashPayment(bill, bill.totalPaise)
    await syncNow()
    const refused = await again(buyer)
    expect(refused).toMatchObject({ syncState: 'error', serverId: null })
    expect((await invoices.find(bill.id)).syncError).toBe(
      `Customer "${buyer.name}" could not sync: ${refused.syncError}`.slice(0, 500),
    )
    // The payment hangs on the bill and the bill on the customer, so one refusal marks all three.
    expect((await payments.find(payment.id)).syncState).toBe('error')

    await updateCustomer(refused, { stateCode: '24' })
    // Neither the bill nor the payment is touched by hand: putting the customer right is enough to
    // send the whole chain, and the money is matched in the same go.
    await pushNowAndWait()
    const sent = await invoices.find(bill.id)
    expect(sent.invoiceNumber).toMatch(/^INV\/26-27\//)
    expect(await payments.find(payment.id)).toMatchObject({
      syncState: 'synced',
      status: 'MATCHED',
      unappliedPaise: 0,
    })
  })

  it('tells a cashier that he may not make an item, and sends its bills once he may', async () => {
    const ravi = server.join(server.shop, 'staff', 'ravi')
    const session = ravi.signIn('phone-1')
    await setSession(session.accessToken, session.refreshToken)
    const item = await addProduct(soap)
    const buyer = await addCustomer({ name: 'Meena' })
    const bill = await createLocalInvoice(buyer, [{ product: item, qty: '1' }])
    await syncNow()
    const mayNot = 'Your role does not allow this. Ask the shop owner.'
    expect((await again(item)).syncError).toBe(mayNot)
    // The bill repeats the reason of the item it waits for and names that item, so the cashier
    // sees what to ask the owner for without opening the item.
    expect((await invoices.find(bill.id)).syncError).toBe(`Item "Soap" could not sync: ${mayNot}`)

    // The role changes on the server alone. What was refused for want of a right has to be tried
    // again by an ordinary pass, without an edit or a retry on the phone.
    await server.send(`PATCH /businesses/team-members/${ravi.id}/role`, { role: 'admin' })
    await syncNow()
    expect((await invoices.find(bill.id)).syncState).toBe('synced')
  })

  it('keeps no bill waiting for the address of a customer of whom the salesman sees the name alone', async () => {
    const meena = server.join(server.shop, 'sales', 'meena')
    // With OWN he sees his own records, yet he may bill anybody, so a customer of someone else
    // reaches his phone with the address left out.
    chooseAccess(server.shop, meena.id, { recordScope: 'OWN', billAnyCustomer: true })
    const session = meena.signIn('phone-1')
    await setSession(session.accessToken, session.refreshToken)
    const billingAddress = { line1: 'Ring Road', city: 'Surat' }
    const { id } = await server.make('/contacts', { displayName: 'Dinkar', billingAddress })
    const fridge = { name: 'Fridge', hsnCode: '8418', sellingPricePaise: 61_300_00 }
    const made = await server.make('/products', { ...fridge, defaultGstRateBps: 1800 })
    await syncNow()
    const [item] = await products.query(eq('server_id', made.id)).fetch()
    const [dinkar] = await customers.query(eq('server_id', id)).fetchSaved()
    expect(dinkar?.billingAddress).toBeNull()
    // A phone with older code takes what is hidden for missing.
    await database.write(async () => dinkar!.update({ custom_fields: null }))
    // This edit rests on an address he could not see. If it were refused and the customer marked
    // with an error, the bill for him would be stuck behind it.
    await updateCustomer(dinkar!, { billingAddress: { line1: '7 Ring Road', city: 'Surat' } })
    const bill = await createLocalInvoice(await again(dinkar!), [{ product: item!, qty: '1' }])
    await syncNow()
    expect((await invoices.find(bill.id)).syncState).toBe('synced')
    // The typed "7 Ring Road" has not replaced what stands in the books, and the phone now shows
    // the address from there.
    expect((await again(dinkar!)).billingAddress).toEqual(billingAddress)
  })

  // A refused edit must not leave the item in error for good, since each bill with that item would
  // then wait. The phone puts back what the server has and keeps a message on the item instead.
  it('undoes a change for which the right is gone, says so, and keeps no bill waiting', async () => {
    const session = server.join(server.shop, 'staff', 'kiran').signIn('phone-1')
    await setSession(session.accessToken, session.refreshToken)
    const { id } = await server.make('/products', { ...soap, defaultGstRateBps: 1800 })
    await syncNow()
    const [item] = await products.query(eq('server_id', id)).fetch()
    if (!item) throw new Error('The item has not come.')
    await updateProduct(item, { sellingPricePaise: 1 })
    // Changed on the server after the phone's last pull, so undoing has to bring the present state
    // of the books, the new name included, and not just the old price.
    await server.send(`PATCH /products/${id}`, { name: 'Neem soap' })
    const buyer = await addCustomer({ name: 'Meena' })
    const bill = await createLocalInvoice(buyer, [{ product: item, qty: '1' }])
    await syncNow()
    const undone = await again(item)
    expect(undone).toMatchObject({
      name: 'Neem soap',
      sellingPricePaise: 2000,
      syncError:
        'Your role does not allow this. Ask the shop owner. What was changed here has been undone.',
    })
    expect((await invoices.find(bill.id)).syncState).toBe('synced')
    // Nothing is left to send after the undoing. A retry therefore has to end with the message
    // gone and the item synced, not with the same refusal again.
    await retrySync(undone)
    await pushNowAndWait()
    expect(await again(item)).toMatchObject({ syncState: 'synced', syncError: null })

    // Without its code it could not be sold here.
    await updateProduct(await again(item), { hsnCode: '3402' })
    await pushNowAndWait()
    // Unlike the price, a code is kept when the right is missing, and without an error: the item
    // goes on being sold here with 3402 while the server does not have it.
    expect(await again(item)).toMatchObject({ hsnCode: '3402', syncError: null })
    // Only the code waits.
    await updateProduct(await again(item), { sellingPricePaise: 1 })
    await server.send(`PATCH /products/${id}`, { name: 'Tulsi soap', sellingPricePaise: 2500 })
    // The two words merely name the rounds. Each pushes and then syncs, so the price is first
    // undone and what the server has set in the meantime is then taken over.
    for (const _ of ['undone', 'pulled']) await pushNowAndWait().then(syncNow)
    const followed = { hsnCode: '3402', name: 'Tulsi soap', sellingPricePaise: 2500 }
    // The price of 1 is gone and the name and price from the books are in, yet the record is still
    // pending because its code has not been accepted.
    expect(await again(item)).toMatchObject({ ...followed, syncState: 'pending' })
    // As soon as the books have a new code of their own, the one that waited here gives way to it
    // and the item is settled.
    await server.send(`PATCH /products/${id}`, { hsnCode: '340111' })
    await syncNow()
    expect(await again(item)).toMatchObject({ hsnCode: '340111', syncState: 'synced' })
  })

  // The item has no code on the server at all, so a pull brings an empty one. That must not wipe
  // the 9405 entered here, nor may the waiting code keep new prices off the phone.
  it('keeps a code that waits where the shop has none, and takes everything else', async () => {
    const session = server.join(server.shop, 'staff', 'kiran').signIn('phone-1')
    await setSession(session.accessToken, session.refreshToken)
    const lamp = { name: 'Lamp', sellingPricePaise: 1650_00, defaultGstRateBps: 1800 }
    const { id } = await server.make('/products', lamp)
    await syncNow()
    const [item] = await products.query(eq('server_id', id)).fetch()
    if (!item) throw new Error('The item has not come.')
    await updateProduct(item, { hsnCode: '9405' })
    await syncNow()
    await server.send(`PATCH /products/${id}`, { sellingPricePaise: 1800_00 })
    await syncNow()
    expect(await again(item)).toMatchObject({ hsnCode: '9405', sellingPricePaise: 1800_00 })
    // Sends the very code that the phone holds, after which nothing is left to wait for and the
    // state goes to synced.
    await server.send(`PATCH /products/${id}`, { hsnCode: '9405', sellingPricePaise: 1900_00 })
    await syncNow()
    expect(await again(item)).toMatchObject({ syncState: 'synced', sellingPricePaise: 1900_00 })
  })

  it('sends money that a cashier might not take once he may', async () => {
    const ravi = server.join(server.shop, 'staff', 'meera')
    const boxes = ['billing.write', 'contacts.write', 'catalog.write']
    // Has the rights for the bill, its customer and its item but not for money, so the refusal
    // falls on the payment alone.
    chooseAccess(server.shop, ravi.id, { boxes })
    const session = ravi.signIn('phone-1')
    await setSession(session.accessToken, session.refreshToken)
    const buyer = await addCustomer({ name: 'Meena' })
    const bill = await createLocalInvoice(buyer, [{ product: await addProduct(soap), qty: '1' }])
    const payment = await recordCashPayment(bill, bill.totalPaise)
    await syncNow()
    expect((await payments.find(payment.id)).syncError).toMatch(/Your role does not allow this/)

    chooseAccess(server.shop, ravi.id, { boxes: [...boxes, 'payments.write'] })
    // The payment was marked with an error before. A pass after the right was given sends it
    // without anybody touching it.
    await syncNow()
    expect((await payments.find(payment.id)).syncState).toBe('synced')
  })

  it('lets go of stock that says nothing, since it would hold the phone for ever', async () => {
    // A batch and an expiry date without a quantity give nothing to book. If they stayed as
    // pending stock, the item would never count as synced and the phone would always seem to hold
    // unsent work.
    const item = await addProduct({ ...soap, stock: { batchNo: 'B1', expDate: '2027-01-01' } })
    await syncNow()
    expect([(await again(item)).syncState, await deviceUnsynced()]).toEqual([
      'synced',
      { bills: 0, other: 0 },
    ])
  })

  it('keeps no bill waiting for an opening stock or a picture that was refused', async () => {
    const item = await addProduct({
      ...soap,
      stock: { openingQty: 'ten', reorderLevel: 'few' },
      imageDataUrl: 'data:image/png;base64,AAAA',
    })
    const buyer = await addCustomer({ name: 'Meena' })
    const bill = await createLocalInvoice(buyer, [{ product: item, qty: '1' }])
    instead = (route) => {
      if (route.startsWith('PATCH /inventory')) return refusal(422, 'NO_LEVEL')
      return route.endsWith('/image') ? refusal(413, 'TOO_LARGE') : undefined
    }
    await syncNow()
    expect((await invoices.find(bill.id)).syncState).toBe('synced')
    // The item exists on the server, which is all the bill needs. Its stock is dropped after the
    // refusal and the message says so in words, with both reasons in one line, while the picture
    // stays marked as not yet sent.
    expect(await again(item)).toMatchObject({
      syncState: 'error',
      syncError: expect.stringMatching(
        /^Item saved, but its opening stock was not recorded: .+ its low stock level was not: NO_LEVEL$/,
      ),
      stockPending: null,
      imagePending: true,
    })
  })

  it('takes a photo off the server again that was removed here', async () => {
    const item = await addProduct({ ...soap, imageDataUrl: 'data:image/png;base64,AAAA' })
    await syncNow()
    const { serverId } = await again(item)
    // Asks for the thumbnail as a till would, with the versions it already has under `kept`, by
    // server id.
    const picture = async (kept = {}) => {
      const { data } = await server.send<{ thumb: string | null; imageVersion: string }[]>(
        'POST /products/thumbs',
        { ids: [serverId], kept },
      )
      return data[0]
    }
    const first = await picture()
    expect(first?.thumb).toBe('data:image/png;base64,AAAA')
    // A till that has it is not sent it again.
    const kept = { [String(serverId)]: first?.imageVersion }
    expect((await picture(kept))?.thumb).toBeNull()
    await updateProduct(await again(item), { imageDataUrl: null })
    await syncNow()
    // Null and the empty text mean different things here: null says that the till's copy is still
    // good, the empty text that there is no picture any more. A till that asks with its old
    // version must get the second, or it would go on showing the removed photo.
    expect([(await picture(kept))?.thumb, (await again(item)).imagePending]).toEqual(['', false])
  })

  // Bills numbered on the phone have to reach the books in the order of their numbers. When the
  // first is refused, the next cannot be issued either, and each has to tell its own reason.
  it('says what became of a number that was printed offline', async () => {
    const { data } = await server.phone('phone-7')<{ offlineLine: unknown }>(
      'POST /devices/register',
      { deviceId: 'phone-7', platform: 'android' },
    )
    await keepOfflineLine(data.offlineLine)
    const [buyer, item] = [await addCustomer({ name: 'Meena' }), await addProduct(soap)]
    await syncNow()
    setNetworkState({ connected: false, reachable: false })
    const lines = [{ product: item, qty: '1' }]
    const first = await createLocalInvoice(buyer, lines)
    const second = await createLocalInvoice(buyer, lines)
    setNetworkState({ connected: true, reachable: true })

    let firstIssue = refusal(422, 'NO_STOCK')
    instead = (route) => {
      if (!route.endsWith('/issue')) return undefined
      const answer = firstIssue
      // The first issue gets NO_STOCK and any later one the gap. A fresh refusal is made each time
      // because the one just handed out will have been read.
      firstIssue = refusal(409, 'OFFLINE_NUMBER_GAP', { expected: 1 })
      return answer
    }
    await syncNow()
    const number = first.displayNumber
    expect(number).toBe('INVM1/26/0001')
    expect((await invoices.find(first.id)).syncError).toBe('NO_STOCK')
    // The server says just that number 1 is expected. The phone looks up which bill bears it and
    // names that bill, since the bare code would not help the person at the counter.
    expect((await invoices.find(second.id)).syncError).toContain(`Bill ${number} has to reach`)

    instead = (route) =>
      route.endsWith('/issue') ? refusal(403, 'OFFLINE_LINE_NOT_YOURS') : undefined
    // Takes the mark of the refusal off the first bill, so that its issue is asked for again and
    // meets the new answer.
    await retrySync(await invoices.find(first.id))
    await pushNowAndWait()
    const stopped = await invoices.find(first.id)
    expect(stopped.syncError).toMatch(/^This phone may no longer use its own bill numbers/)
    // The number is on the customer's paper already, so it stays with the bill even when the phone
    // has lost the right to give out more.
    expect(stopped.displayNumber).toBe(number)
  })
})

// The bill holds the mechanic under the phone's own id, which means nothing to the server. He has
// to be sent before the bill, though he is not its buyer, and his id has to be exchanged for the
// server's on the way out.
it('names a mechanic by whom the server knows, though the bill was written before he got there', async () => {
  const yusuf = await addCustomer({ name: 'Yusuf', tags: ['mechanic'] })
  const [buyer, item] = [await addCustomer({ name: 'Meena' }), await addProduct(soap)]
  const options = { tradeFields: { mechanicContactId: yusuf.id, vehicleRegNo: 'GJ06KD2270' } }
  const bill = await createLocalInvoice(buyer, [{ product: item, qty: '1' }], { options })
  await syncNow()
  const { serverId } = await invoices.find(bill.id)
  expect((await server.send(`GET /invoices/${serverId}`)).data).toMatchObject({
    tradeFields: { ...options.tradeFields, mechanicContactId: (await again(yusuf)).serverId },
  })
})

// Sending in the order of writing would put the dish first, at a time when the cheese has no
// server id yet. The dish has to end up with the server's id for it, not with the phone's.
it('names an add-on by the id that the server knows, though its dish was written first', async () => {
  const [dish, cheese] = [await addProduct(soap), await addProduct({ ...soap, name: 'Cheese' })]
  await updateProduct(dish, { tradeFields: { addOnIds: [cheese.id] } })
  await syncNow()
  const { serverId } = await again(dish)
  expect((await server.send(`GET /products/${serverId}`)).data).toMatchObject({
    tradeFields: { addOnIds: [(await again(cheese)).serverId] },
  })
})

// Forty items with stock are a long queue. What a bill needs has to jump it, for a bill that was
// there at the start and also for one that is written while the pass is running, and still nothing
// may be sent twice.
it('keeps no bill waiting for the rest of a shop that was just brought in', async () => {
  const [buyer, yusuf, ...others] = await addCustomers(
    ['Meena', 'Yusuf', 'Ravi', 'Asha'].map((name) => ({ name })),
  )
  const items = await addProducts(
    Array.from({ length: 40 }, (_, i) => ({
      ...soap,
      name: `Soap ${i}`,
      stock: { openingQty: '5' },
    })),
  )
  // The lists may hold an Error in place of a record that could not be added. The names and items
  // here are plain ones, so the results are taken as records.
  const made = <Made>(one: Made | Error | undefined) => one as Made
  const sell = (at: number) =>
    createLocalInvoice(made(buyer), [{ product: made(items[at]), qty: '1' }], {
      options: { tradeFields: { mechanicContactId: made(yusuf).id } },
      charges: [{ name: 'Delivery', amountPaise: 5000, gstRateBps: 1800 }],
    })
  const first = await sell(30)
  let second: Awaited<ReturnType<typeof sell>> | undefined
  const sent = (what: string) => asked.filter((route) => route === `POST /${what}`).length
  /** How much had gone out before each bill was there. */
  const before: number[][] = []
  instead = async (route) => {
    if (route.endsWith('/issue')) {
      // Looked at when a bill's issue goes out, so it shows what was sent ahead of that bill.
      before.push([sent('contacts'), sent('products'), sent('stock-movements')])
    }
    // Item 39 is near the end of the queue, so without priority its bill would have to wait for
    // nearly all of the others.
    if (!second && sent('products') === 15) {
      second = await sell(39)
      // Not awaited: the running pass cannot end before this request is answered, and waiting for
      // the next pass in here could hold both up.
      void syncNow()
    }
    return undefined
  }
  await syncNow()
  // Two contacts are the buyer and the mechanic, and the one item and one stock entry belong to
  // item 30. The other 39 items and two contacts are still waiting.
  expect(before[0]).toEqual([2, 1, 1])
  expect(before[1]?.[0]).toBe(2 + others.length)
  // The second bill came up at the 15th item, so fewer than 30 shows that it did not wait for the
  // queue to run out.
  expect(before[1]?.[1]).toBeLessThan(30)
  // The stock of the two items sold and no other: entries for goods that nobody has sold yet come
  // after the bills.
  expect(before[1]?.[2]).toBe(2)
  // Each item and each entry went out exactly once, although two bills pulled some of them
  // forward.
  expect([sent('products'), sent('stock-movements')]).toEqual([40, 40])
  for (const { id } of [first, second!]) {
    const { serverId } = await invoices.find(id)
    expect((await server.send(`GET /invoices/${serverId}`)).data).toMatchObject({
      status: 'ISSUED',
      tradeFields: { mechanicContactId: (await again(made(yusuf))).serverId },
    })
  }
  // Lets the pass that was asked for in between come to its end, so that it does not run on into
  // the next test.
  await pushNowAndWait()
})

// With BLOCK the server refuses to sell what is not in stock, so a bill that overtakes its opening
// stock ends in an error. The bills are written while a stock entry is on its way, which is when
// such an overtaking could happen.
it('sends a bill after the stock of its goods, also one that is saved while another is on its way', async () => {
  const buyer = await addCustomer({ name: 'Meena' })
  const strict = { ...soap, pricing: { negativeStockPolicy: 'BLOCK' }, stock: { openingQty: '5' } }
  const [, ...sold] = await addProducts([strict, strict, strict])
  const bills: string[] = []
  instead = async (route) => {
    // The first of the three items is left out of `sold`, so two bills are made, for the last item
    // and then for the one before it. From the third entry on there is nothing to pop.
    const item = route === 'POST /stock-movements' ? sold.pop() : undefined
    if (!item || item instanceof Error) return undefined
    bills.push((await createLocalInvoice(buyer, [{ product: item, qty: '1' }])).id)
    void syncNow()
    return undefined
  }
  await syncNow()
  const sent = await invoices.query(oneOf('id', bills)).fetch()
  expect(sent.map(({ syncState, syncError }) => syncError ?? syncState)).toEqual([
    'synced',
    'synced',
  ])
  await pushNowAndWait()
})

// Cuts the phone off right after the server has booked the 14th request of a kind. The server then
// has a record of which the phone knows nothing, and sending it again must not book it twice. A
// lost answer still lets the phone write down what it knows; a dead phone keeps just what it had
// written before.
it.each([
  ['POST /products', 'the answer gets lost'],
  ['POST /products', 'the phone dies'],
  ['POST /stock-movements', 'the answer gets lost'],
  ['POST /stock-movements', 'the phone dies'],
])('brings a shop in once where at a %s %s', async (last, how) => {
  const name = `${last}, ${how}`
  // All 25 have the same name, so the server cannot tell a repeat by looking at it, and a double
  // would show below as a 26th quantity.
  const items = Array.from({ length: 25 }, () => ({ ...soap, name, stock: { openingQty: '5' } }))
  await addProducts(items)
  const fetchNow = fetch
  let isOver = false
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
    // Passes the request on first and throws afterwards, which is what makes the loss happen on
    // the way back and not on the way out.
    const answer = isOver ? null : await fetchNow(url, init)
    if (asked.filter((route) => route === last).length === 14) isOver = true
    if (!answer || isOver) throw new TypeError('Network request failed')
    return answer
  })
  // Taken before the spy is set; the mock would otherwise call itself.
  const write = database.write.bind(database)
  const dying = vi.spyOn(database, 'write').mockImplementation(async (work) => {
    if (isOver && how === 'the phone dies') throw new Error('Nothing is written any more')
    return write(work)
  })
  await syncNow()
  expect(isOver).toBe(true)
  dying.mockRestore()
  vi.stubGlobal('fetch', fetchNow)
  await pushNowAndWait()
  const there = allProducts(server.shop).list({ where: { name } })
  // Stock is counted in thousandths, so 5 pieces are 5000. An opening entry booked twice would
  // show as 10000.
  expect(there.map(({ id }) => onHandOf(server.shop, id))).toEqual(Array(25).fill(5000))
  // The phone has to agree too: no row may be left unsynced or with stock still to send.
  expect(await products.query(notEq('sync_status', 'synced')).count()).toBe(0)
  expect(await products.query(notEq('stock_pending', null)).count()).toBe(0)
})

// The item is already synced when the question is noted, so nothing on it looks changed. The next
// pass has to carry the question all the same, and the one after must not send it again.
it('sends a question about a GST rate that was kept as its item went out', async () => {
  const item = await addProduct({ ...soap, name: 'Medicated soap' })
  await syncNow()
  const reason = 'It is sold as a medicine'
  await rememberAskCa(item.id, { reason })
  await syncNow()
  expect(ratesAsked(server.shop)).toContainEqual(expect.objectContaining({ reason }))
  asked = []
  await syncNow()
  expect(asked.filter((route) => route.startsWith('PATCH /products'))).toEqual([])
})

it('sends what it had numbered once it is one of the shop’s phones again', async () => {
  // Requests name this phone from here on, by which the server can match it with the device that
  // is registered and later signed out.
  setDeviceSource(installId)
  const { id } = await registerThisDevice()
  const [buyer, item] = [await addCustomer({ name: 'Meena' }), await addProduct(soap)]
  await syncNow()
  setNetworkState({ connected: false, reachable: false })
  // Written offline, so it takes a number of the phone's own, and that number is bound to the
  // registration that ends below.
  const bill = await createLocalInvoice(buyer, [{ product: item, qty: '1' }])
  setNetworkState({ connected: true, reachable: true })

  await server.send(`POST /devices/${id}/sign-out`, {})
  // Puts the new sign-in after the sign-out on the server's clock, so that the two do not fall on
  // the same moment.
  server.clock.now += 1000
  const session = server.owner.signIn('phone-1')
  await setSession(session.accessToken, session.refreshToken)
  await syncNow()
  expect((await invoices.find(bill.id)).syncError).toMatch(/may no longer use its own bill numbers/)
  // Registering again is the whole remedy: the next pass sends the refused bill without a retry by
  // hand.
  await registerThisDevice()
  await syncNow()
  expect((await invoices.find(bill.id)).syncState).toBe('synced')
})

// A refused issue leaves a draft on the server. If somebody cancels that draft in the books, the
// phone's bill points to something that can no longer be issued, though the customer has the paper
// in hand.
it('sends a bill anew whose draft was cancelled in the books, and then those behind it', async () => {
  setDeviceSource(installId)
  const owner = server.phone('phone-1')
  const { data } = await owner<{ offlineLine: unknown }>('POST /devices/register', {
    deviceId: await installId(),
    platform: 'android',
  })
  await keepOfflineLine(data.offlineLine)
  const [buyer, item] = [await addCustomer({ name: 'Meena' }), await addProduct(soap)]
  await syncNow()
  setNetworkState({ connected: false, reachable: false })
  const lines = [{ product: item, qty: '1' }]
  const ids: string[] = []
  for (let i = 0; i < 3; i++) ids.push((await createLocalInvoice(buyer, lines)).id)
  setNetworkState({ connected: true, reachable: true })
  const inPhone = () => Promise.all(ids.map((id) => invoices.find(id)))

  let refusals = 1
  // The count goes down only for an issue, because the left side is checked first. The first one
  // is refused and the rest pass.
  instead = (route) =>
    route.endsWith('/issue') && refusals-- > 0 ? refusal(422, 'NO_STOCK') : undefined
  await syncNow()
  const [first] = await inPhone()
  // Just one refusal was given. The other two are in error because their numbers follow the first
  // and cannot go before it.
  expect((await inPhone()).map(({ syncState }) => syncState)).toEqual(['error', 'error', 'error'])
  await owner(`POST /invoices/${first?.serverId}/cancel`, { reason: 'Not known' })
  // The first retry finds the draft cancelled and says so. The second makes a new draft in its
  // place and clears the error.
  for (const said of ['This bill is cancelled.', null]) {
    await retrySync(await invoices.find(first?.id ?? ''))
    await pushNowAndWait()
    expect((await invoices.find(first?.id ?? '')).syncError).toBe(said)
  }
  const sent = await inPhone()
  // The numbers printed offline are the ones in the books, for the first bill and for the two that
  // had waited behind it.
  expect(sent.map(({ invoiceNumber }) => invoiceNumber)).toEqual(
    sent.map(({ offlineNumber }) => offlineNumber?.number),
  )
})

// The price list takes off 10 percent and is known to the server. Priced anew there, the soap
// would go from 20.00 to 18.00 before GST and the bill would no longer match what the customer
// paid.
it('sends the price that was charged, whatever a price list says by then', async () => {
  server.shop
    .records('priceList')
    .add({ name: 'Festival', isActive: true, defaultOffBps: 1000 }, 'f')
  const [buyer, item] = [await addCustomer({ name: 'Meena' }), await addProduct(soap)]
  const lines = [{ product: item, qty: '1' }]
  const bill = await createLocalInvoice(buyer, lines, { options: { priceListId: 'f' } })
  await syncNow()
  const sent = await invoices.find(bill.id)
  expect([sent.syncState, sent.totalPaise]).toEqual(['synced', bill.totalPaise])
})

// Refuses several side steps of a pass at once, namely putting money on the bill, cancelling or
// skipping, and the restaurant's own step. None of them may end the pass before the bill is
// through, and the refusal of the money has to stay with the payment.
it('goes on with its pass where a person may not do all of it', async () => {
  const [buyer, item] = [await addCustomer({ name: 'Meena' }), await addProduct(soap)]
  const options = { noAutoSend: true }
  const bill = await createLocalInvoice(buyer, [{ product: item, qty: '1' }], { options })
  const payment = await recordCashPayment(bill, bill.totalPaise)
  instead = (route) => {
    if (route.endsWith('/allocate')) return refusal(422, 'CASH_LIMIT')
    return /cancel|skip/.test(route) ? refusal(403, 'FORBIDDEN') : undefined
  }
  addSyncSteps({
    pushRestaurant: async () => {
      throw new ApiError(422, 'Table 4 is closed')
    },
  })
  expect(await pushNowAndWait()).toBe(true)
  // The steps are kept outside the test, so the throwing one is replaced before others run.
  addSyncSteps({ pushRestaurant: async () => undefined })
  expect((await invoices.find(bill.id)).syncState).toBe('synced')
  expect((await payments.find(payment.id)).syncError).toBe('CASH_LIMIT')
})

// 2440 is taken for a bill of 2400. The server can put no more on a bill than is due, so the phone
// has to offer 2400 and keep 40 as not applied, where sending the full sum would be refused.
it('takes a payment that is a few paise more than the bill comes to in the books', async () => {
  const [buyer, item] = [await addCustomer({ name: 'Meena' }), await addProduct(soap)]
  const bill = await createLocalInvoice(buyer, [{ product: item, qty: '1' }])
  const { id } = await recordCashPayment(bill, bill.totalPaise + 40)
  await syncNow()
  const { syncState, unappliedPaise, allocations } = await payments.find(id)
  expect([syncState, unappliedPaise, allocations]).toMatchObject([
    'synced',
    40,
    [{ amountPaise: bill.totalPaise }],
  ])
})

// The phone takes 2400 for a bill of 2400, of which another phone has already settled a part or
// the whole. With 1500 paid elsewhere, 900 still fits and 1500 is over; with 2400 paid elsewhere
// nothing fits and the full 2400 is over.
it('puts on a bill what it still takes, and says what is over, when two phones were paid', async () => {
  const [buyer, item] = [await addCustomer({ name: 'Meena' }), await addProduct(soap)]
  const paid: unknown[] = []
  for (const elsewherePaise of [1500, 2400]) {
    const bill = await createLocalInvoice(buyer, [{ product: item, qty: '1' }])
    // The bill has to be in the books first, since the other phone's money is put on it there.
    await pushNowAndWait()
    // The customer settles an older bill, not a sale of this minute.
    const { id } = await recordCashPayment(bill, 2400)
    await database.write(async () => {
      const payment = await payments.find(id)
      // Moves the payment ten minutes past now, clear of the moment of sale.
      payment.update({ created_at: Date.now() + 600_000 })
    })
    const { serverId: invoiceId } = await invoices.find(bill.id)
    const other = await server.make('/payments', { source: 'UPI', amountPaise: elsewherePaise })
    const allocations = [{ invoiceId, amountPaise: elsewherePaise }]
    await server.make(`/payments/${other.id}/allocate`, { allocations })
    await pushNowAndWait()
    const payment = await payments.find(id)
    const { syncState, unappliedPaise, invoiceId: local } = payment
    // In the second round the payment is no longer tied to the bill, yet the phone still has to
    // know for which bill the money was taken, so that it can say where the surplus came from.
    expect(keptOver(payment)).toEqual({ paise: unappliedPaise, billId: bill.id })
    paid.push([syncState, unappliedPaise, local === bill.id])
  }
  expect(paid).toEqual([
    ['synced', 1500, true],
    ['synced', 2400, false],
  ])
})

it('says what to do with a bill, and money for one, that its maker may no longer see, and books them then', async () => {
  const kiran = server.join(server.shop, 'staff', 'kiran')
  const { id: contactId } = await server.make('/contacts', { displayName: 'Meena' })
  const { id: productId } = await server.make('/products', { ...soap, defaultGstRateBps: 1800 })
  const made = await server.make('/invoices', {
    contactId,
    lines: [{ productId, quantity: '1' }],
  })
  await server.send(`POST /invoices/${made.id}/issue`, {})
  const session = kiran.signIn('phone-1')
  await setSession(session.accessToken, session.refreshToken)
  // Brings the bill, the customer and the item to the phone while Kiran may still see them; the
  // right is narrowed only after that.
  await pushNowAndWait()
  const [bill] = await invoices.query(eq('server_id', made.id)).fetch()
  if (!bill) throw new Error('The bill has not come.')
  // From here the server hides what is not his own. The phone still has the rows, so he can go on
  // writing against them, and the refusal comes when they are sent.
  chooseAccess(server.shop, kiran.id, { recordScope: 'OWN' })
  const { id } = await recordCashPayment(bill, 500)
  const [meena] = await customers.query(eq('server_id', contactId)).fetch()
  const [item] = await products.query(eq('server_id', productId)).fetch()
  const sold = await createLocalInvoice(meena!, [{ product: item!, qty: '1' }])
  await pushNowAndWait()
  expect((await payments.find(id)).syncError).toMatch(/^You may no longer see this bill/)
  expect((await invoices.find(sold.id)).syncError).toMatch(/^You may no longer see this customer/)
  chooseAccess(server.shop, kiran.id, { recordScope: 'ALL' })
  // Just the payment is retried by hand. The bill for the hidden customer has to go out with the
  // pass by itself.
  await retrySync(await payments.find(id))
  await pushNowAndWait()
  expect((await invoices.find(sold.id)).syncState).toBe('synced')
  expect((await payments.find(id)).syncState).toBe('synced')
  const { data } = await server.send<{ balanceDuePaise: number }>(`GET /invoices/${made.id}`)
  // The 500 is on the bill once, neither lost with the first refusal nor booked a second time by
  // the retry.
  expect(data.balanceDuePaise).toBe(bill.totalPaise - 500)
})

// One customer for whom the server breaks down must not block the rest. What a bill needs goes
// ahead of him; what comes after him waits for the next pass, which gets past him.
it('sends all others when the server breaks down at one record', async () => {
  const [buyer, item] = [await addCustomer({ name: 'Meena' }), await addProduct(soap)]
  const odd = await addCustomer({ name: 'Odd' })
  const next = await addCustomer({ name: 'Asha' })
  const bill = await createLocalInvoice(buyer, [{ product: item, qty: '1' }])
  const fetchNow = fetch
  vi.stubGlobal('fetch', async (url: string, init: { body?: string }) => {
    // The real server handles the request before its answer is replaced, so it has the customer
    // while the phone believes that it has not.
    const answer = await fetchNow(url, init)
    return init.body?.includes('"Odd"') ? refusal(405, 'BUG') : answer
  })
  await syncNow()
  expect((await invoices.find(bill.id)).syncState).toBe('synced')
  // Asha was written after the odd one and is still waiting after the first pass, though the bill
  // is through.
  expect((await again(next)).syncState).toBe('pending')
  await pushNowAndWait()
  expect((await again(next)).syncState).toBe('synced')
  expect((await again(odd)).syncState).toBe('pending')
  // The server had it all the same, so that it came back as a record of its own, and was changed.
  const [twin] = await customers.query(eq('name', 'Odd'), notEq('server_id', null)).fetch()
  if (twin) await updateCustomer(twin, { name: 'Even' })
  vi.stubGlobal('fetch', fetchNow)
  await pushNowAndWait()
  const { serverId } = await again(odd)
  const same = await customers.query(eq('server_id', serverId)).fetch()
  // The twin from the server and the customer written here turn out to be one. A single row is
  // left, under the phone's own id so that what refers to it still holds, and with the newer name.
  expect(same.map(({ id, name }) => [id, name])).toEqual([[odd.id, 'Even']])
})

// The deletion is newer than the bill, but it must not overtake it. The item, its opening stock of
// 5 and the bill for 2 have to go first, or the server would refuse the sale under BLOCK.
it('sells an item out of its opening stock though it was deleted before all was sent', async () => {
  const buyer = await addCustomer({ name: 'Meena' })
  const item = await addProduct({
    ...soap,
    pricing: { negativeStockPolicy: 'BLOCK' },
    stock: { openingQty: '5' },
  })
  const bill = await createLocalInvoice(buyer, [{ product: item, qty: '2' }])
  await deleteProduct(item)
  await syncNow()
  expect((await invoices.find(bill.id)).syncError).toBeNull()
  expect(await again(item)).toMatchObject({ syncState: 'synced', stockPending: null })
})

// Of two deleted customers who were never sent, one is named on a bill. He has to be created on
// the server for the bill's sake and deleted again afterwards, while the other is of no use there
// and is not sent at all.
it('sends a party that was deleted before it was sent when a bill names it, and deletes it after', async () => {
  const [used, unused] = [
    await addCustomer({ name: 'Was here' }),
    await addCustomer({ name: 'Never was' }),
  ]
  const bill = await createLocalInvoice(used, [{ product: await addProduct(soap), qty: '1' }])
  await deleteCustomer(used)
  await deleteCustomer(unused)
  await syncNow()
  expect((await invoices.find(bill.id)).syncState).toBe('synced')
  expect(await again(used)).toMatchObject({ syncState: 'synced', pendingOp: null })
  // Still pending and without a server id, so the server has never heard of this one.
  expect(await again(unused)).toMatchObject({ syncState: 'pending', serverId: null })
  const deletion = `DELETE /contacts/${(await again(used)).serverId}`
  // A deletion that was not sent at all has the index -1 and fails here too.
  expect(asked.indexOf(deletion)).toBeGreaterThan(
    asked.findIndex((route) => route.endsWith('/issue')),
  )
})

// A status of 200 with an unreadable body leaves open whether the bill was issued. Until that is
// known the bill is locked, since a change could make it differ from what stands in the books.
it('lets nobody change a bill whose issue may have reached the server', async () => {
  const [buyer, item] = [await addCustomer({ name: 'Meena' }), await addProduct(soap)]
  const bill = await createLocalInvoice(buyer, [{ product: item, qty: '1' }])
  instead = async (route) => {
    if (!route.endsWith('/issue')) return undefined
    // The answer is on no JSON: a gateway's own page.
    return new Response('<html>', { status: 200 })
  }
  await syncNow()
  const change = async () =>
    updateLocalInvoice(await invoices.find(bill.id), buyer, [{ product: item, qty: '2' }])
  await expect(change()).rejects.toThrow('This bill is on its way to your books')

  instead = () => undefined
  await syncNow()
  // Another pass clears up the doubt. The bill is then locked for a different reason, and the
  // message says so.
  await expect(change()).rejects.toThrow('This bill has already been sent and issued')
})

// The barcode comes in a page that finds an unsent edit on the same item, so the page must leave
// the row alone. That edit turns out to change nothing, so the server has no newer version to
// send, and the phone itself has to remember to fetch the item again.
it('comes back to what it had to pass over', async () => {
  const item = await addProduct(soap)
  await syncNow()
  const { serverId } = await again(item)
  await server.phone('phone-2')(`PATCH /products/${serverId}`, { barcode: '8901234567890' })
  instead = async (route) => {
    if (route !== 'GET /sync/changes') return undefined
    // Saved while the page is on its way, and the same as before: the server will see no change.
    await updateProduct(await again(item), { name: soap.name })
    instead = () => undefined
    return undefined
  }
  await syncNow()
  // Still empty after the first pass: the row with the unsent edit was passed over and not
  // overwritten.
  expect((await again(item)).barcode).toBeNull()
  await syncNow()
  expect((await again(item)).barcode).toBe('8901234567890')
})

// The wipe happens after the page was asked for and before it is there. Neither its rows nor the
// note of how far the pull had come may be written, for they belong to a shop that is no longer on
// this phone.
it('writes nothing of a shop that was taken off the phone while its page came in', async () => {
  await addCustomer({ name: 'Meena' })
  instead = async (route) => {
    if (route === 'GET /sync/changes') await wipeLocalShop()
    return undefined
  }
  await syncNow()
  expect([await customers.query().count(), await pulledThrough()]).toEqual([0, null])
})

it('runs one pass at a time, and one more for all that was saved meanwhile', async () => {
  const changes: boolean[] = []
  const stop = onSyncBusyChange((busy) => changes.push(busy))
  const first = syncNow()
  // All three come while the first pass runs and share a single further pass.
  await Promise.all([syncNow(), syncNow(), syncNow()])
  await first
  await pushNowAndWait()
  stop()
  // Three passes for five calls: the first one, one for the three that came meanwhile, and one for
  // the push at the end. Each is seen to go busy and free again before the next begins.
  expect(changes).toEqual([true, false, true, false, true, false])
  setNetworkState({ connected: false, reachable: false })
  // Offline there is no pass to wait for, and the caller is told so by false instead of being left
  // waiting.
  expect(await pushNowAndWait()).toBe(false)
})

describe('on a line that is neither there nor gone', () => {
  // Gives the phone its own line of numbers and sends the buyer and the item ahead, so that later
  // passes have just bills to send. Returns a function that writes one bill for them.
  const ownNumbers = async () => {
    setDeviceSource(installId)
    const { data } = await server.phone(await installId())<{ offlineLine: unknown }>(
      'POST /devices/register',
      { deviceId: await installId(), platform: 'android' },
    )
    await keepOfflineLine(data.offlineLine)
    const [buyer, item] = [await addCustomer({ name: 'Meena' }), await addProduct(soap)]
    await syncNow()
    return (input?: LocalBillInput) =>
      createLocalInvoice(buyer, [{ product: item, qty: '1' }], input)
  }

  // The phone counts as connected but gets no answers. It may give a number itself while the
  // server cannot have given one, and must not do so where a number may exist already, since the
  // bill would then have two.
  it('numbers bills itself until answers come promptly, but none that the server has, or of an earlier day', async () => {
    const sell = await ownNumbers()
    const held: (() => void)[] = []
    // Keeps each request that fits until `answerAll` lets it go. They reach the server only then,
    // so they are late and not lost.
    const holdFrom = (start: RegExp) => {
      instead = async (route) => {
        if (start.test(route)) await new Promise<void>((go) => held.push(go))
        return undefined
      }
    }
    const toFake: ('Date' | 'setTimeout' | 'clearTimeout')[] = [
      'Date',
      'setTimeout',
      'clearTimeout',
    ]
    // The clock and the timeouts can be pushed forward, but go on by themselves as well, so that
    // code which waits for real work does not stand still. Other timers are left as they are.
    vi.useFakeTimers({ toFake, now: Date.now(), shouldAdvanceTime: true })
    const answerAll = async () => {
      // Holding is turned off before the held ones are let go, or the requests that follow from
      // them would be caught in turn.
      instead = () => undefined
      held.splice(0).forEach((go) => go())
      await pushNowAndWait()
    }
    const numberOf = async ({ id }: { id: string }) => (await invoices.find(id)).displayNumber

    holdFrom(/^POST \/invoices$/)
    const first = await sell()
    expect(first.displayNumber).toBe('Number follows')
    void syncNow()
    await vi.advanceTimersByTimeAsync(4000)
    // At 4 seconds the bill still waits for the server's number, and after 1.5 more it has one of
    // the phone's own.
    expect(await numberOf(first)).toBe('Number follows')
    await vi.advanceTimersByTimeAsync(1500)
    // Gets its number at once: having found the line slow, the phone does not make the next
    // customer wait as well.
    const second = await sell()
    // The server alone knows whether that day's year is still open.
    const older = await sell({ invoiceDate: Date.now() - 2 * 86_400_000 })
    expect(older.displayNumber).toBe('Number follows')
    const printed = [await numberOf(first), second.displayNumber]
    expect(printed).toEqual(Array(2).fill(expect.stringMatching(/^INVM\d+\/26\/\d+$/)))
    await answerAll()
    const inBooks = await Promise.all([first, second].map(({ id }) => invoices.find(id)))
    // The request for the first bill was already on its way without a number. The books still have
    // to end with the one that was printed meanwhile.
    expect(inBooks.map(({ invoiceNumber }) => invoiceNumber)).toEqual(printed)
    expect(await numberOf(older)).toMatch(/^INV\/26-27\//)

    // Now the draft gets through and its issue is held. The server may have given a number by
    // then, so the phone gives none, even after 6 seconds.
    holdFrom(/\/issue$/)
    const known = await sell()
    void syncNow()
    await vi.advanceTimersByTimeAsync(6000)
    expect((await invoices.find(known.id)).offlineNumber).toBeNull()
    await answerAll()
    expect(await numberOf(known)).toMatch(/^INV\/26-27\//)
  })

  // A sale made while a page of changes is on its way has to go out before the next page is asked
  // for. Otherwise a long pull would leave the customer waiting for the number.
  it('sends what was sold meanwhile before it reads on', async () => {
    const sell = await ownNumbers()
    instead = async (route) => {
      if (route !== 'GET /sync/changes') return undefined
      instead = () => undefined
      await sell()
      void syncNow()
      return undefined
    }
    asked = []
    await syncNow()
    // Starts behind the first page, during which the bill was written.
    const after = asked.slice(asked.indexOf('GET /sync/changes') + 1)
    expect(after[0]).toBe('POST /invoices')
    expect(after[1]).toMatch(/\/issue$/)
    await pushNowAndWait()
  })
})

it('touches nothing while the phone holds the unsent work of another account', async () => {
  await addCustomer({ name: 'Meena' })
  const own = server.owner.signIn('phone-1')
  // Shaped like a token: the middle part names another person and another shop, and the two outer
  // parts are filler.
  const other = `x.${btoa(JSON.stringify({ sub: 'somebody', businessId: 'shop-2' }))}.x`
  await setSession(other, 'refresh')
  asked = []
  await syncNow()
  // Not a single request went out. Sending would put Meena into a foreign shop, and pulling would
  // mix that shop's records with hers, so the phone says why it stands still.
  expect([asked, syncBlocked()]).toEqual([[], expect.stringContaining("haven't synced")])
  await setSession(own.accessToken, own.refreshToken)
  await syncNow()
  expect(syncBlocked()).toBeNull()
})

describe('when the owner changes the shop while its till runs', () => {
  // Writes straight into the server's records and not through a request, so the phone hears of it
  // with its next pass and not before.
  const change = (changes: Partial<Business>) =>
    server.shop.records<Business>('business').change(server.shop.id, changes)

  it('bills the new way from the next pass on; what is on paper stands in the books as printed', async () => {
    setDeviceSource(installId)
    const { data } = await server.phone(await installId())<{ offlineLine: unknown }>(
      'POST /devices/register',
      { deviceId: await installId(), platform: 'android' },
    )
    await keepOfflineLine(data.offlineLine)
    const [buyer, item] = [await addCustomer({ name: 'Meena' }), await addProduct(soap)]
    await syncNow()
    setNetworkState({ connected: false, reachable: false })
    const printed = await createLocalInvoice(buyer, [{ product: item, qty: '1' }])
    const payment = await recordCashPayment(printed, printed.totalPaise)
    expect([printed.totalPaise, (await invoices.find(printed.id)).documentType]).toEqual([
      2400,
      'TAX_INVOICE',
    ])

    // A composition shop charges no GST, so worked out anew the bill would be 2000. The paper in
    // the customer's hand says 2400 with 360 of tax.
    change({ registrationType: 'composition' })
    const told: string[] = []
    // Collects the messages that the server would send, to see that the owner hears of the tax
    // invoice once.
    setOutbox((_to, text) => told.push(text))
    setNetworkState({ connected: true, reachable: true })
    await syncNow()
    const sent = await invoices.find(printed.id)
    expect(sent).toMatchObject({ totalPaise: 2400, taxPaise: 360, documentType: 'TAX_INVOICE' })
    const { data: bill } = await server.phone('x')(`GET /invoices/${sent.serverId}`)
    expect(bill).toMatchObject({
      documentType: 'TAX_INVOICE',
      totalPaise: 2400,
      balanceDuePaise: 0,
    })
    expect((await payments.find(payment.id)).syncState).toBe('synced')
    expect(told).toEqual([expect.stringContaining('was printed as a tax invoice')])

    const next = await createLocalInvoice(buyer, [{ product: item, qty: '1' }])
    // Written after the pass, so the phone already knows the new registration and leaves out the
    // GST.
    expect(next.totalPaise).toBe(2000)

    // Sold and paid in the minute before the till heard of the next change.
    change({ registrationType: 'regular' })
    await syncNow()
    const sold = await createLocalInvoice(buyer, [{ product: item, qty: '1' }])
    const cash = await recordCashPayment(sold, 2400)
    change({ registrationType: 'unregistered' })
    await syncNow()
    // Written at 2400 under the old registration and booked at 2000 under the new one. Of the 2400
    // in cash, 400 is therefore over and stays with the payment.
    expect((await invoices.find(sold.id)).totalPaise).toBe(2000)
    expect(await payments.find(cash.id)).toMatchObject({ syncState: 'synced', unappliedPaise: 400 })

    // A till says as what it took the money, and its goods needed no code then.
    const options = { soldBy: soldByOf(await cachedSeller()) }
    const broom = await addProduct({ ...soap, name: 'Broom', hsnCode: '', gstRateBps: null })
    // Two pieces at 2000 without GST make the 4000 paid below. The broom has neither code nor
    // rate, with which a regular shop could not sell it.
    const sale = [item, broom].map((product) => ({ product, qty: '1' }))
    const paid = await createLocalInvoice(buyer, sale, { options })
    await recordCashPayment(paid, 4000)
    change({ registrationType: 'regular' })
    await syncNow()
    const { data: kept } = await server.phone('x')(
      `GET /invoices/${(await invoices.find(paid.id)).serverId}`,
    )
    // The bill says as what the shop sold it, so it stays a bill of supply at 4000 although the
    // shop is regular again by the time it arrives.
    expect(kept).toMatchObject({
      documentType: 'BILL_OF_SUPPLY',
      totalPaise: 4000,
      balanceDuePaise: 0,
    })
  })

  // Three bills are written offline with figures that depend on the item, the customer, a coupon
  // and the settings, and a fourth sells a box of pens. Then each of these is changed on the
  // server before the bills get there. What was printed has to be booked as it was, down to the
  // unit and the state.
  it('leaves what is on paper as it is, whatever its owner changes before the bill comes', async () => {
    setDeviceSource(installId)
    const phone = server.phone(await installId())
    const { data } = await phone<{ offlineLine: unknown }>('POST /devices/register', {
      deviceId: await installId(),
      platform: 'android',
    })
    await keepOfflineLine(data.offlineLine)
    const terms = { code: 'DIWALI', kind: 'PERCENT', valueBps: 1000 }
    const { id: couponId } = await server.make('/offers/coupons', terms)
    const box = { unit: 'BOX', factor: '12', ratePaise: 200_30 }
    const buyer = await addCustomer({ name: 'Meena', stateCode: '24' })
    const made = await addProduct({
      ...soap,
      pricing: { unitRates: [box] },
      stock: { openingQty: '100' },
    })
    const cola = { name: 'Cola', hsnCode: '2202', sellingPricePaise: 40_00 }
    const colaId = (
      await server.make('/products', { ...cola, defaultGstRateBps: 4000, defaultCessBps: 1200 })
    ).id
    const khadi = { name: 'Khadi', hsnCode: '6109', sellingPricePaise: 100_00 }
    const khadiId = (await server.make('/products', { ...khadi, defaultGstRateBps: 0 })).id
    const pens = { name: 'Pens', hsnCode: '9608', unit: 'BOX', sellingPricePaise: 120_00 }
    const pensId = (await server.make('/products', { ...pens, defaultGstRateBps: 0 })).id
    await syncNow()
    const item = await products.find(made.id)
    const goods = await products.query(oneOf('server_id', [colaId, khadiId])).fetch()
    setNetworkState({ connected: false, reachable: false })
    const line = { product: item, qty: '2', unitPricePaise: 200_30 }
    // A box holds 12 pieces and is sold at its own rate, so two boxes come to 400.60.
    const boxes = [{ ...line, saleUnit: 'BOX', unitFactor: '12' }]
    const options = { couponCode: 'DIWALI', offersPaise: 40_06 }
    const offered = await createLocalInvoice(buyer, boxes, { options })
    const next = await createLocalInvoice(buyer, [{ product: item, qty: '1' }])
    // 400.60 less 40.06, and 64.90 of GST.
    const taxed = await createLocalInvoice(
      buyer,
      goods.map((product) => ({ product, qty: '1' })),
    )
    const [product] = await products.query(eq('server_id', pensId)).fetch()
    await createLocalInvoice(buyer, product ? [{ product, qty: '1' }] : [])
    // 100 without GST; 40 with 16 of GST and 4.80 of cess.
    expect([offered.totalPaise, next.totalPaise, taxed.totalPaise]).toEqual([425_00, 24_00, 161_00])

    // Sent together with the bills that were written while he was still in state 24.
    await updateCustomer(await customers.find(buyer.id), { stateCode: '27' })
    await server.send(`PUT /offers/coupons/${couponId}`, { ...terms, isActive: false })
    await server.send(`PATCH /products/${item.serverId}`, { unitRates: [] })
    await server.send(`PATCH /products/${colaId}`, { defaultCessBps: 0, hsnCode: '2106' })
    await server.send(`PATCH /products/${khadiId}`, { defaultGstRateBps: 500 })
    // The item's unit goes from the box to the piece, and a box is now 12 of them.
    await server.send(`PATCH /products/${pensId}`, { unit: 'PCS', unitRates: [box] })
    savePreferences(server.shop, { invoiceRoundOffEnabled: false, tcsRateBps: 100 })
    setNetworkState({ connected: true, reachable: true })
    await syncNow()
    // Set back because the tests after this one use the same server.
    savePreferences(server.shop, { invoiceRoundOffEnabled: true, tcsRateBps: null })
    const billOf = async (id: string) =>
      (await phone(`GET /invoices/${(await invoices.find(id)).serverId}`)).data
    // The coupon is off, the box rate is gone and the customer has moved, yet the total, the state
    // 24 and the unit are those of the day of sale.
    expect(await billOf(offered.id)).toMatchObject({
      totalPaise: 425_00,
      placeOfSupplyStateCode: '24',
      lines: [{ quantity: '2', unit: 'BOX', unitFactor: '12' }],
    })
    expect(await billOf(next.id)).toMatchObject({ totalPaise: 24_00 })
    const { lines, ...sums } = await billOf(taxed.id)
    // 100 and 40, with 16 of GST and 4.80 of cess, make 160.80, rounded to 161. Worked out anew
    // there would be 5 percent on the khadi and no cess on the cola.
    expect(sums).toMatchObject({ totalPaise: 161_00, totalTaxPaise: 16_00, cessPaise: 4_80 })
    expect(lines).toContainEqual(expect.objectContaining({ sourceName: 'Cola', hsnCode: '2202' }))
    // 100 pieces less 2 boxes of 12 and 1 single piece are 75, in thousandths.
    expect(onHandOf(server.shop, item.serverId ?? '')).toBe(75_000)
    // There was no opening stock, and the one box sold counts as 12 pieces now that the item is
    // kept by the piece.
    expect(onHandOf(server.shop, pensId)).toBe(-12_000)
  })

  it('sells by name and price without GST, and asks for a rate before the first tax invoice', async () => {
    const broom = { name: 'Broom', hsnCode: '', unit: 'PCS', sellingPricePaise: 50_00 }
    change({ registrationType: 'unregistered' })
    await syncNow()
    const [buyer, item] = [await addCustomer({ name: 'Meena' }), await addProduct(broom)]
    // Reads the item anew for each sale, so that the code and rate set below are taken into
    // account.
    const sell = async () => createLocalInvoice(buyer, [{ product: await again(item), qty: '1' }])
    const bill = await sell()
    await syncNow()
    expect((await invoices.find(bill.id)).syncState).toBe('synced')

    change({ registrationType: 'regular' })
    await syncNow()
    // Refused on the phone itself, at the moment of writing. The same item went through without a
    // word while the shop was unregistered.
    await expect(sell()).rejects.toThrow('"Broom" is missing an HSN code')
    await expect(addProduct(broom)).rejects.toThrow('HSN code must be')
    await updateProduct(await again(item), { hsnCode: '9603' })
    await expect(sell()).rejects.toThrow('Broom: no GST rate on the item')
    await updateProduct(await again(item), { gstRateBps: 500 })
    // 50.00 and 5 percent are 52.50, which is rounded up to 53.
    expect((await sell()).totalPaise).toBe(53_00)
  })

  // No rate is given for the rice, and its code alone does not settle one. That question matters
  // only where GST is charged, so neither the item nor the bill may be held up for it here.
  it('sells without GST what its code would leave open in a shop that charges it', async () => {
    change({ registrationType: 'unregistered' })
    await syncNow()
    const rice = { name: 'Rice', hsnCode: '1006', unit: 'KG', sellingPricePaise: 60_00 }
    const [buyer, item] = [await addCustomer({ name: 'Meena' }), await addProduct(rice)]
    const bill = await createLocalInvoice(buyer, [{ product: item, qty: '1' }])
    await syncNow()
    expect((await again(item)).syncState).toBe('synced')
    expect((await invoices.find(bill.id)).syncState).toBe('synced')
  })

  // An item whose GST question is open stays on the phone at first. A bill or a new price makes it
  // go all the same, with the rate it was given, while the question stays on the list until
  // somebody answers it.
  it('keeps no bill and no new price waiting for an answer about their item, which is asked for all the same', async () => {
    // The override lets the shop sell food without a licence number on file, so that this does not
    // get in the way of what is tested.
    change({ registrationType: 'regular', ruleOverrides: ['FSSAI_MISSING'] })
    await syncNow()
    const rice = { name: 'Rice', hsnCode: '1006', unit: 'KG', sellingPricePaise: 60_00 }
    const [buyer, item] = [
      await addCustomer({ name: 'Meena' }),
      await addProduct({ ...rice, gstRateBps: 500 }),
    ]
    await syncNow()
    // No server id after a full pass: the open question alone has held the item back.
    expect((await again(item)).serverId).toBeNull()
    const bill = await createLocalInvoice(buyer, [{ product: item, qty: '1' }])
    await syncNow()
    expect((await invoices.find(bill.id)).syncState).toBe('synced')
    const sold = async () =>
      (await server.phone('x')(`GET /products/${(await again(item)).serverId}`)).data
    await updateProduct(await again(item), { sellingPricePaise: 62_00 })
    await syncNow()
    expect(await sold()).toMatchObject({ sellingPricePaise: 62_00, defaultGstRateBps: 500 })
    // Being on the server does not count as an answer.
    expect(await itemsNeedingGstAnswer()).toContain(item.id)
    await saveGstAnswer(await again(item), {
      variant: 'loose',
      label: '',
      rateBps: 0,
      exempt: true,
    })
    await syncNow()
    // The answer replaces the 5 percent with which the item had been sold until then.
    expect(await sold()).toMatchObject({ gstVariant: 'loose', defaultGstRateBps: 0 })
  })

  it('sends the bills again that were refused for what the shop lacked', async () => {
    change({ registrationType: 'regular', fssaiNumber: null, ruleOverrides: [] })
    const [buyer, item] = [await addCustomer({ name: 'Meena' }), await addProduct(soap)]
    const bill = await createLocalInvoice(buyer, [{ product: item, qty: '1' }])
    await syncNow()
    // A second pass with nothing changed, after which the refusal still stands.
    await syncNow()
    expect((await invoices.find(bill.id)).syncError).toContain('14-digit FSSAI number')
    change({ fssaiNumber: '10720001000123' })
    // The number is entered for the shop and not on the bill. The phone has to notice that the
    // shop has changed and try again what was refused.
    await syncNow()
    expect((await invoices.find(bill.id)).syncState).toBe('synced')
  })

  // There are two cases. A shop that was read before is good enough to send bills with, even when
  // it cannot be read now. Once it is forgotten the phone does not know what kind of shop it bills
  // for, so bills wait, as pending and not as an error.
  it('goes on with what it knew when the shop cannot be read, and sends no bill before it was', async () => {
    const [buyer, item] = [await addCustomer({ name: 'Meena' }), await addProduct(soap)]
    instead = (route) => (route === 'GET /businesses/me' ? refusal(403, 'NOT_NOW') : undefined)
    const bill = await createLocalInvoice(buyer, [{ product: item, qty: '1' }])
    await syncNow()
    expect((await invoices.find(bill.id)).syncState).toBe('synced')
    forgetBusiness()
    const known = await addCustomer({ name: 'Asha', tradeFields: { visits: 3 } })
    const waiting = await createLocalInvoice(buyer, [{ product: item, qty: '1' }])
    await syncNow()
    expect((await invoices.find(waiting.id)).syncState).toBe('pending')
    instead = () => undefined
    await syncNow()
    expect((await invoices.find(waiting.id)).syncState).toBe('synced')
    const { serverId } = await again(known)
    // Saved while the shop was unknown, and yet the visits have arrived: the extra fields were not
    // dropped for want of knowing the shop.
    expect((await server.phone('x')(`GET /contacts/${serverId}`)).data).toMatchObject({
      tradeFields: { visits: 3 },
    })
  })
})

// The item was changed after 500 payments were added, so a pull in plain order of change would
// bring it behind them. A new till needs its items first and can do without the old payments.
it('sells on a new phone while the old bills are still on their way', async () => {
  const { id } = await server.make('/products', { ...soap, defaultGstRateBps: 1800 })
  for (let n = 0; n < 500; n++) server.shop.records('payment').add({ amountPaise: n })
  await server.phone('office')(`PATCH /products/${id}`, { sellingPricePaise: 25_00 })
  let pages = 0
  const sold: unknown[] = []
  instead = async (route) => {
    if (route !== 'GET /sync/changes' || ++pages < 2) return undefined
    instead = () => undefined
    // An item that came from the server has the server's id as its own here, so it is found by it
    // directly. By the second page it is there with its new price.
    sold.push((await products.find(id)).sellingPricePaise, await hasArrived('products'))
    sold.push(await hasArrived('payments'))
    return undefined
  }
  await syncNow()
  // The payments are incomplete when the second page is asked for and complete once the pass is
  // over.
  expect([sold, await hasArrived('payments')]).toEqual([[25_00, true, false], true])
})

// Reading the shop again takes many pages. Meanwhile a price from another phone has to come in and
// a bill has to go out, and an interruption must not lose the rest of the reading.
it('hears of changes and sends its sales while it reads the shop again for new columns', async () => {
  const { id } = await server.make('/products', {
    ...soap,
    defaultGstRateBps: 1800,
    sku: 'S-1',
  })
  // Enough payments to spread the reading over more than the five pages that the test counts.
  for (let n = 0; n < 1200; n++) server.shop.records('payment').add({ amountPaise: n })
  const buyer = await addCustomer({ name: 'Meena' })
  expect(await pushNowAndWait()).toBe(true)
  const item = await products.find(id)
  // As the step of a new version leaves it, with a column that is still empty.
  await database.write(async ({ kv }) => {
    item.update({ sku: null })
    // The mark that a new reading is due, with nothing read so far.
    await kv.set('sync_read_again_v1', '')
  })
  let pages = 0
  const seen: unknown[] = []
  instead = async (route) => {
    if (route !== 'GET /sync/changes') return undefined
    pages++
    if (pages === 3) {
      await server.phone('office')(`PATCH /products/${id}`, { sellingPricePaise: 27_00 })
      const bill = await createLocalInvoice(buyer, [{ product: item, qty: '1' }])
      void syncNow()
      // Keeps the bill's id for page 5, where it is taken out again and replaced by what is to be
      // compared.
      seen.push(bill.id)
    }
    if (pages !== 5) return undefined
    const bill = await invoices.find(String(seen.pop()))
    seen.push((await again(item)).sellingPricePaise, bill.syncState)
    // Breaks the reading off halfway. The next push has to take it up and finish it, after which
    // the empty column is filled and the mark is gone.
    return new Response('', { status: 502 })
  }
  await syncNow()
  expect(seen).toEqual([27_00, 'synced'])
  expect(await pushNowAndWait()).toBe(true)
  expect((await again(item)).sku).toBe('S-1')
  expect(await database.kv.get('sync_read_again_v1')).toBeNull()
})

describe('an item that two phones change', () => {
  // For each crossing, the fields on which the two sides differ, with the value of each.
  interface Crossed {
    conflicts: { id: string; versions: { server: object; client: object } }[]
  }
  const office = server.phone('office')
  const crossings = async () =>
    (await office<Crossed>('GET /sync/conflicts?resolution=UNRESOLVED')).data.conflicts
  const inBooks = async (item: Product) =>
    (await office(`GET /products/${(await again(item)).serverId}`)).data

  beforeEach(() => {
    // Requests now say on which version a change is based and which phone sends it, by which the
    // server can tell a crossing from a plain change.
    setVersionSources(baseVersionFor, installId)
    // The server keeps crossings from one test to the next, and the counts below need an empty
    // list.
    server.shop
      .records('conflict')
      .list()
      .forEach(({ id }) => server.shop.records('conflict').remove(id))
  })
  // Puts back sources that give nothing, so that other tests send no versions.
  afterEach(() =>
    setVersionSources(
      async () => null,
      async () => null,
    ),
  )

  it('has both changes, and has crossed only where both changed the same field', async () => {
    const item = await addProduct({ ...soap, sellingPricePaise: 310_00 })
    await syncNow()
    const { serverId } = await again(item)
    await office(`PATCH /products/${serverId}`, { sellingPricePaise: 345_00 })
    // The form hands over its whole content, so 310 is in it although nobody touched the price. It
    // equals what the phone had, so it is no change and must not undo the office's 345.
    await updateProduct(await again(item), { hsnCode: '3402', sellingPricePaise: 310_00 })
    await syncNow()
    const both = { hsnCode: '3402', sellingPricePaise: 345_00 }
    expect([await inBooks(item), await again(item)]).toMatchObject([both, both])
    expect(await crossings()).toEqual([])

    await office(`PATCH /products/${serverId}`, { sellingPricePaise: 360_00 })
    // This time the price really differs from what the phone knew, 345, so 330 and 360 stand
    // against each other, while the code goes through untouched.
    await updateProduct(await again(item), { hsnCode: '3401', sellingPricePaise: 330_00 })
    await syncNow()
    const [crossed, ...others] = await crossings()
    expect([crossed?.versions, others]).toEqual([
      { server: { sellingPricePaise: 360_00 }, client: { sellingPricePaise: 330_00 } },
      [],
    ])
    await office(`POST /sync/conflicts/${crossed?.id}/resolve`, { resolution: 'keepServer' })
    await syncNow()
    // Settled for the server, the phone gives up its 330. The code was never in dispute and keeps
    // its new value.
    const settled = { hsnCode: '3401', sellingPricePaise: 360_00 }
    expect([await inBooks(item), await again(item)]).toMatchObject([settled, settled])
  })

  // Two things happen while the new name is on its way: the office sets a price and the phone adds
  // a barcode. The second request must tell of the barcode alone; sending the price the phone
  // still has would take back the 25.00.
  it('tells what was changed while an earlier change was on its way, and no more', async () => {
    const item = await addProduct(soap)
    await syncNow()
    const { serverId } = await again(item)
    await updateProduct(await again(item), { name: 'Bath soap' })
    instead = async (route) => {
      if (!route.startsWith('PATCH')) return undefined
      instead = () => undefined
      await office(`PATCH /products/${serverId}`, { sellingPricePaise: 25_00 })
      await updateProduct(await again(item), { barcode: '8901234567890' })
      return undefined
    }
    await syncNow()
    const all = { name: 'Bath soap', barcode: '8901234567890', sellingPricePaise: 25_00 }
    expect([await inBooks(item), await again(item)]).toMatchObject([all, all])
  })

  // The answer to the phone's own change comes from a version that holds the office's price as
  // well, but the pull that would show this price fails. If the phone then counted itself as up to
  // date, its 22.00 would quietly replace a price it has never seen.
  it('notices what another phone set between its own change and the answer to the next pull', async () => {
    const item = await addProduct(soap)
    await syncNow()
    const { serverId } = await again(item)
    await office(`PATCH /products/${serverId}`, { sellingPricePaise: 25_00 })
    await updateProduct(await again(item), { name: 'Bath soap' })
    instead = (route) => (route === 'GET /sync/changes' ? refusal(500, 'DOWN') : undefined)
    await syncNow()
    await updateProduct(await again(item), { sellingPricePaise: 22_00 })
    instead = () => undefined
    await syncNow()
    expect(await crossings()).toMatchObject([
      { versions: { server: { sellingPricePaise: 25_00 }, client: { sellingPricePaise: 22_00 } } },
    ])
  })

  // Both steps are made between two passes. If just the deletion were sent, the new price would be
  // missing from the books after the restoring.
  it('has what was changed before it was deleted, once it is restored', async () => {
    const item = await addProduct(soap)
    await syncNow()
    await updateProduct(await again(item), { sellingPricePaise: 25_00 })
    await deleteProduct(await again(item))
    await syncNow()
    expect(await inBooks(item)).toMatchObject({ isActive: false })
    await restoreProduct(await again(item))
    await syncNow()
    const all = { isActive: true, sellingPricePaise: 25_00 }
    expect(await inBooks(item)).toMatchObject(all)
  })

  it('loses what was emptied, unless the one who sent it empty may not see it', async () => {
    const codes = { sku: 'S1', barcode: '8901234567890' }
    const item = await addProduct({ ...soap, ...codes, pricing: { purchasePricePaise: 15_00 } })
    await syncNow()
    expect(await inBooks(item)).toMatchObject({ ...codes, purchasePricePaise: 15_00 })
    // An emptied text field on the form is an empty text, while both sides keep it as null.
    const empty = { sku: '', barcode: '' }
    await updateProduct(await again(item), { ...empty, pricing: { purchasePricePaise: null } })
    await syncNow()
    const gone = { sku: null, barcode: null, purchasePricePaise: null }
    expect([await inBooks(item), await again(item)]).toMatchObject([gone, gone])

    const { serverId } = await again(item)
    await office(`PATCH /products/${serverId}`, { purchasePricePaise: 16_00 })
    const ravi = server.join(server.shop, 'staff', 'cashier')
    // Without the right to see the purchase price, the cashier is shown null for it.
    chooseAccess(server.shop, ravi.id, { boxes: ['catalog.read', 'catalog.write'] })
    const hidden = { purchasePricePaise: null }
    expect((await ravi.send(`GET /products/${serverId}`)).data).toMatchObject(hidden)
    // He sends back the null that he was shown. It stands for something hidden and not for
    // something emptied, so the 16.00 has to survive while the name is changed.
    await ravi.send(`PATCH /products/${serverId}`, { name: 'Bath soap', ...hidden })
    expect(await inBooks(item)).toMatchObject({ name: 'Bath soap', purchasePricePaise: 16_00 })
  })

  // The phone has taken over the deletion and then saves a new name from a form that was still
  // open. What it sends must be the name alone; the item's deleted state was not set here and must
  // not be sent back after the office has restored it.
  it('is not deleted a second time by the phone that only changed it', async () => {
    const item = await addProduct(soap)
    await syncNow()
    const { serverId } = await again(item)
    await office(`DELETE /products/${serverId}`)
    await syncNow()
    // Its form was still open.
    await updateProduct(await again(item), { name: 'Bath soap' })
    await office(`POST /products/${serverId}/restore`, {})
    await syncNow()
    expect(await inBooks(item)).toMatchObject({ isActive: true, name: 'Bath soap' })
    expect(await again(item)).toMatchObject({ deletedAt: null, name: 'Bath soap' })
  })

  // Without a record of what the server knows there is nothing to compare with, so the phone
  // cannot tell which fields were changed. It has to send them all, and the other price, written
  // past the usual way, has to arrive with the name.
  it('is sent whole where an older version of the application left it waiting', async () => {
    const item = await addProduct(soap)
    await syncNow()
    await updateProduct(await again(item), { name: 'Bath soap' })
    await database.write(async () =>
      (await again(item)).update({ server_knows: null, mrp_paise: 30_00 }),
    )
    await syncNow()
    expect(await inBooks(item)).toMatchObject({ name: 'Bath soap', mrpPaise: 30_00 })
  })
})

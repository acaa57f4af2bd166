/*
 * Follows a lot of produce from its arrival to its sale, return, carrying on or cancelling, and
 * checks the yard's charges and lorries as well. Each test gets a fresh shop with one farmer, one
 * buyer and wheat. Arrivals go through the routes with all their checks, while sales are mostly
 * put straight into the records, so a test can bring a lot to any state quickly. A lot's status is
 * then read back and must follow from those sales.
 */
import { beforeEach, expect, it } from 'vitest'
import type { MandiLot } from '#/desks/mandi/types/lots'
import { carryOn, lots, lotWithSales } from '#server/core/mandi/lots'
import { type Sale, sales } from '#server/core/mandi/sales'
import { testShop } from '#server/demo/testShop'

type Shop = ReturnType<typeof testShop>
let mandi: Shop
let farmer: string
let buyer: string
let wheat: string

// A new shop for each test, so lot numbers begin at 1 again and nothing carries over from the test
// before.
beforeEach(async () => {
  mandi = testShop('mandi', '2026-04-10T06:00:00Z')
  const { make } = mandi
  const address = { billingAddress: { city: 'Gondal' } }
  farmer = (await make('/contacts', { displayName: 'Ramesh', type: 'VENDOR', ...address })).id
  buyer = (await make('/contacts', { displayName: 'Patel Flour Mill' })).id
  wheat = (await make('/products', { name: 'Wheat', unit: 'QTL', hsnCode: '1001' })).id
})

/**
 * Reads the farmer and the wheat when it is called, so it works only inside a test, after the shop
 * has been made. The table of refused arrivals therefore holds just the changes.
 */
const arrival = (changes: object = {}) => ({
  contactId: farmer,
  productId: wheat,
  bags: 50,
  netQty: '25',
  arrivalDate: '2026-04-10',
  moisturePct: '',
  sampleCut: '',
  grade: '',
  tarePerBagGm: 0,
  driverName: '',
  driverPhone: '',
  ...changes,
})

/**
 * Throws when the arrival is refused, so a broken setup shows here and not in a later check. Tests
 * of a refusal send the request themselves.
 */
async function arrive(changes: object = {}): Promise<MandiLot> {
  const { data, error } = await mandi.send<MandiLot>('POST /mandi/lots', arrival(changes))
  if (error) throw new Error(error)
  return data
}

const lotNow = async (id: string) => (await mandi.send<MandiLot>(`GET /mandi/lots/${id}`)).data

/**
 * Writes the record directly, so nothing checks whether the lot has that much left. The amount
 * follows the standard rate: 10000 thousandths times 250 is 2500000 paise, or 10 quintals at
 * 2500.00. A change of rate must bring its own amount.
 */
const sell = (lotId: string, quantityMilli: number, bags: number, changes: Partial<Sale> = {}) =>
  sales(mandi.shop).add({
    lotId,
    contactId: buyer,
    quantityMilli,
    bags,
    ratePaise: 250_000,
    rateUnit: 'LOT',
    rateTypedPaise: null,
    amountPaise: quantityMilli * 250,
    saleDate: '2026-04-10',
    cancelReason: null,
    invoiceId: null,
    ...changes,
  })

it('takes the empty bags off the gross weight', async () => {
  // 50 bags of 600 g weigh 30 kg, or 0.3 quintal, so the net becomes 25.2 although 25.5 was sent.
  const lot = await arrive({ netQty: '25.5', grossQty: '25.5', tarePerBagGm: 600 })
  expect(lot).toMatchObject({
    lotNo: 1,
    label: 'Lot 1',
    farmerName: 'Ramesh',
    farmerVillage: 'Gondal',
    produce: 'Wheat',
    unit: 'QTL',
    netQty: '25.2',
    grossQty: '25.5',
    bardanaQty: '0.3',
    status: 'ARRIVED',
    bagsLeft: 50,
    canSell: true,
    canCancel: true,
    canReturn: false,
  })
})

// Each row spoils one thing in an arrival that is otherwise good: 50 bags and 25 quintals net. A
// sample of 25.1 is therefore just too much, and the last row gives a weight per bag without a
// gross weight to take it from.
it.each([
  [{ netQty: '0' }, 'The net weight must be more than 0'],
  [{ grossQty: '20' }, 'The gross weight cannot be less than the net weight'],
  [{ sampleCut: '25.1' }, 'Not more than the net weight, up to 3 places'],
  [{ moisturePct: '100.1' }, 'A percent from 0 to 100, like 12.5'],
  [{ bags: 2.5 }, 'Bags must be a whole number'],
  [{ tarePerBagGm: 600 }, 'Type the gross weight: the net is the gross less the bags'],
])('refuses an arrival that cannot be: %o', async (changes, sentence) => {
  expect(await mandi.send('POST /mandi/lots', arrival(changes))).toMatchObject({ error: sentence })
  // The refusal must come before anything is written.
  expect(lots(mandi.shop).count()).toBe(0)
})

it('takes farm produce alone', async () => {
  const chair = await mandi.make('/products', { name: 'Chair', unit: 'PCS', hsnCode: '9403' })
  const { error } = await mandi.send('POST /mandi/lots', arrival({ productId: chair.id }))
  expect(error).toBe('Chair (HSN 9403) is not farm produce: pick the produce the farmer brought')
})

it('undoes nothing that another device has changed since the form was opened', async () => {
  // Both phones send this same time as the version they began from.
  const { id, updatedAt = '' } = await arrive()
  const change = (device: string, netQty: string) =>
    mandi.phone(device)(`PATCH /mandi/lots/${id}`, arrival({ netQty }), {
      'X-Base-Version': updatedAt,
    })
  // Time has to pass before the first change, or the lot's new version would look the same as the
  // one the second phone still holds.
  mandi.clock.now += 60_000
  expect((await change('phone-2', '24')).status).toBe(200)
  expect((await change('phone-1', '26')).error).toMatch(/changed on another device/)
  expect(await lotNow(id)).toMatchObject({ netQty: '24' })

  // Takes the settings as they are now and changes only the commission, so just the version sent
  // along tells whether the form was out of date.
  const charge = async (device: string, farmerCommissionBps: number, began = '') => {
    const { data: now } = await mandi.send<object>('GET /mandi/settings')
    const body = { ...now, farmerCommissionBps }
    return mandi.phone(device)<{ updatedAt: string }>('PUT /mandi/settings', body, {
      'X-Base-Version': began,
    })
  }
  const { data: opened } = await charge('phone-1', 200)
  mandi.clock.now += 60_000
  await charge('phone-2', 300, opened.updatedAt)
  // Began from the same version as the change to 300, which has since been saved, so it is refused
  // as a conflict.
  expect((await charge('phone-1', 250, opened.updatedAt)).status).toBe(409)
})

it('follows from the sales how far a lot is', async () => {
  const { id } = await arrive()
  // 10 of 25 quintals and 20 of 50 bags leave 15 and 30.
  const first = sell(id, 10_000, 20)
  expect(await lotNow(id)).toMatchObject({
    status: 'PART_SOLD',
    soldQty: '10',
    leftQty: '15',
    bagsLeft: 30,
    sales: 1,
    saleValuePaise: 2_500_000,
    canEdit: false,
    canCancel: false,
    canReturn: true,
    salesList: [{ buyerName: 'Patel Flour Mill', quantity: '10', canCancel: true }],
  })
  const refused = await mandi.send(`POST /mandi/lots/${id}/cancel`, { reason: 'twice' })
  expect(refused.error).toBe('This lot has sales: cancel them first, then the lot.')

  // A sale counts as cancelled as soon as it has a cancelReason. The lot then has no live sale,
  // and the same request that was refused above goes through.
  sales(mandi.shop).change(first.id, { cancelReason: 'wrong buyer' })
  await mandi.send(`POST /mandi/lots/${id}/cancel`, { reason: 'twice' })
  expect(await lotNow(id)).toMatchObject({ status: 'CANCELLED', canSell: false, leftQty: '0' })
})

it('is sold once the farmer has taken the rest home', async () => {
  const { id } = await arrive()
  sell(id, 10_000, 20)
  // Returns what is unsold, 25 less 10. Since a part was sold, the lot ends as SOLD and still
  // waits to be settled.
  const { data } = await mandi.send<MandiLot>(`POST /mandi/lots/${id}/return`, { reason: 'price' })
  expect(data).toMatchObject({
    status: 'SOLD',
    leftQty: '0',
    bagsLeft: 0,
    returnedQty: '15',
    returnReason: 'price',
  })
})

it('keeps the unsold part on the yard as a lot of its own', async () => {
  const { id } = await arrive()
  sell(id, 10_000, 20)
  // The old lot keeps its net weight of 25 and has nothing left, while the new one starts with the
  // other 15 quintals and 30 bags and points back to it.
  const carried = carryOn(mandi.shop, lotWithSales(mandi.shop, id), '2026-04-11')
  expect(await lotNow(id)).toMatchObject({ status: 'SOLD', netQty: '25', leftQty: '0' })
  expect(await lotNow(carried.id)).toMatchObject({
    lotNo: 2,
    netQty: '15',
    bags: 30,
    status: 'ARRIVED',
    carriedFromLotId: id,
  })
})

it('lists what is to sell, what waits for a patti, and what is found by a word', async () => {
  const [first, second, third] = [
    await arrive({ vehicleNo: 'GJ05AB7788' }),
    await arrive({ arrivalDate: '2026-04-09' }),
    await arrive(),
  ]
  // Puts the three lots in three states: the first untouched, the second sold out, the third
  // cancelled.
  sell(second.id, 25_000, 50)
  lots(mandi.shop).change(third.id, { cancelReason: 'twice' })
  const listed = async (query: string) => {
    const { data } = await mandi.send<{ items: MandiLot[] }>(`GET /mandi/lots?${query}`)
    return data.items.map(({ lotNo }) => lotNo)
  }
  expect(await listed('status=open')).toEqual([1])
  expect(await listed('status=unsettled')).toEqual([2])
  expect(await listed('status=CANCELLED')).toEqual([3])
  // A day lists its cancelled lots as well, with the highest lot number first.
  expect(await listed('day=2026-04-10')).toEqual([3, 1])
  expect(await listed('search=gj05ab')).toEqual([first.lotNo])
  expect(await listed('search=Lot%202')).toEqual([2])
  // The words may match different fields, here the farmer's village and the produce. The later
  // arrival day comes first, so lot 2, which came a day earlier, is last.
  expect(await listed('search=gondal%20wheat')).toEqual([3, 1, 2])
})

it('keeps six pictures of a lot, and tells how many there are', async () => {
  const { id } = await arrive()
  const photo = { imageDataUrl: 'data:image/png;base64,iVBORw0KGgo=', note: ' wet ' }
  const add = () => mandi.send(`POST /mandi/lots/${id}/photos`, photo)
  // One after another, so each picture is counted before the next one comes.
  for (let n = 0; n < 6; n++) await add()
  expect((await add()).error).toBe('At most 6 pictures are kept for one lot.')
  expect(await lotNow(id)).toMatchObject({ photoCount: 6 })
  const { data } = await mandi.send<{ items: object[] }>(`GET /mandi/lots/${id}/photos`)
  // The note was sent with spaces round it and is kept without them.
  expect(data.items[0]).toMatchObject({ dataUrl: photo.imageDataUrl, note: 'wet' })
})

it('lets the owner alone change the charges', async () => {
  const clerk = mandi.join(mandi.shop, 'staff', 'meena')
  // The clerk may read the charges; only the change is forbidden.
  const { data: settings } = await clerk.send<object>('GET /mandi/settings')
  expect((await clerk.send('PUT /mandi/settings', settings)).status).toBe(403)
  // The ceilings go down, from 10000.00 to 5000.00, so no value could ever reach the second slab.
  const slabs = [
    { upToPaise: 1_000_000, bps: 300 },
    { upToPaise: 500_000, bps: 200 },
  ]
  const wrong = { ...settings, commissionRules: [{ side: 'FARMER', productId: null, slabs }] }
  expect((await mandi.send('PUT /mandi/settings', wrong)).error).toBe(
    'Each slab ceiling must be more than the one before it',
  )
  // The settings go back just as they were read, which shows that the refusal above came from the
  // slabs alone.
  expect((await mandi.send('PUT /mandi/settings', settings)).status).toBe(200)
})

it('keeps a lorry by its number alone, once, and its driver when it goes off the list', async () => {
  const { send } = mandi
  const { data: lorry } = await send<{ id: string }>('POST /mandi/vehicles', {
    vehicleNo: 'gj05 ab 7788',
  })
  // The same number without spaces and in capitals counts as the same lorry, though the first one
  // keeps its spaces as typed.
  const twin = await send('POST /mandi/vehicles', { vehicleNo: 'GJ05AB7788' })
  expect(twin.status).toBe(409)
  await send(`PATCH /mandi/vehicles/${lorry.id}`, { driverName: 'Mukesh', driverPhone: null })
  // Sends isActive alone: what a change does not mention stays, so the driver is still there
  // afterwards.
  const { data } = await send(`PATCH /mandi/vehicles/${lorry.id}`, { isActive: false })
  expect(data).toMatchObject({ vehicleNo: 'GJ05 AB 7788', driverName: 'Mukesh', isActive: false })
})

/*
 * Follows vehicle bookings through a shop's requests: money taken at booking, a financer's loan,
 * the sale bill, cancelling, refunds, enquiries and the places where such money can be typed
 * instead. Every test opens its own shop with openShop and mostly acts through send and make, then
 * compares what the customer owes, what the financer owes and what the books hold. Amounts go in
 * as rupee strings under names ending in Rs and come back in paise, so 92_000_00 is 92,000 rupees.
 * The clock stands still unless a test moves it, which matters wherever one event must come after
 * another.
 */
import { expect, test } from 'vitest'
import { indiaDay } from '#/billing/indiaDay'
import type { TradeReport } from '#/books/reports/client'
import type {
  VehicleDeal,
  VehicleDealList,
  VehicleEnquiryList,
} from '#/desks/vehicles/deals/client'
import { PDI_CHECKS } from '#/desks/vehicles/deals/rules/deal'
import type { Bill } from '#server/core/bills/bills'
import { balancesAt } from '#server/core/books/books'
import { keepConsent } from '#server/core/consents'
import { owedInAllBy } from '#server/core/figures/owedInAll'
import { profitLoss } from '#server/core/figures/statements'
import { contacts } from '#server/core/parties/parties'
import { correctPayment } from '#server/core/payments/correct'
import { payments } from '#server/core/payments/payments'
import { toRemind } from '#server/core/reminders/toRemind'
import { serials } from '#server/core/stock/pieces'
import { creditBill } from '#server/demo/testCredit'
import { chooseAccess } from '#server/frame/access'
import { testShop } from '#server/demo/testShop'
import type { Saved } from '#server/frame/records'

type Id = { id: string }

const DAY = '2026-11-14'
/**
 * Sent along when the amount of a saved payment is corrected.
 */
const WHY = { 'X-Edit-Reason': 'Typed wrong' }
/**
 * The usual booking: 5,000 paid by UPI for a vehicle of 92,000. Many sums below start from these
 * two numbers, such as 92,000 - 5,000 = 87,000 still open on the bill.
 */
const booking = {
  customerName: 'Jignesh Rana',
  customerPhone: '98250 11111',
  bookedOn: DAY,
  make: 'Hero',
  model: 'Splendor',
  bookingRs: '5000',
  bookingMode: 'UPI',
  onRoadRs: '92000',
}

/**
 * Six in the morning UTC is 11:30 in India, so the shop's day is DAY. A test that needs another
 * moment, such as the turn of the financial year, passes its own start.
 */
function openShop(start = `${DAY}T06:00:00Z`) {
  const server = testShop('automobile', start)
  const { send, shop } = server
  // The overrides are spread last, so book({ bookingRs: '0' }) makes a booking without money and
  // keeps the other fields.
  const book = async (more: object = {}) =>
    (await send<VehicleDeal>('POST /vehicle-deals', { ...booking, ...more })).data
  const list = async () => (await send<VehicleDealList>('GET /vehicle-deals')).data
  // Signed paise as the books stand on DAY: money received is positive, an advance owed to a
  // customer negative. An account that is not listed gives undefined.
  const balance = (account: string) =>
    balancesAt(shop, DAY).find((one) => one.account === account)?.paise
  return { ...server, book, list, balance }
}

test('from booking to delivery: booking amount and loan pay the sale bill', async () => {
  const { book, send, make, list, balance, shop } = openShop()
  const { id } = await book()
  // The booking amount is no income yet: the same 5,000 stands as money in hand and as an advance
  // against it.
  expect([balance('money'), balance('advances')]).toEqual([5_000_00, -5_000_00])
  const path = `/vehicle-deals/${id}`
  const early = await send(`POST ${path}/stage`, { to: 'DELIVERED' })
  expect(early).toMatchObject({ status: 409, error: expect.stringMatching(/comes later/) })

  // Typed in small letters here, in capitals and then with a space below. The three must count as
  // one chassis number, or the same vehicle could be promised to two customers.
  await make(`${path}/allot`, { chassisNo: 'mblha10' })
  const second = await book({ customerName: 'Other', bookingRs: '0' })
  const taken = await send(`POST /vehicle-deals/${second.id}/allot`, { chassisNo: 'MBLHA10' })
  expect(taken.error).toBe('MBLHA10 is allotted to Jignesh Rana already.')
  const parted = await send(`POST /vehicle-deals/${second.id}/allot`, { chassisNo: 'MBL HA10' })
  expect(parted.details?.code).toBe('ALLOTTED')
  // The PDI stage is refused until the checks are saved on the booking; the same request passes
  // after the PATCH.
  expect((await send(`POST ${path}/stage`, { to: 'PDI' })).status).toBe(409)
  await send(`PATCH ${path}`, { pdi: PDI_CHECKS, financer: 'Bajaj Finance', loanRs: '70000' })
  await make(`${path}/stage`, { to: 'PDI' })
  // The second booking is still BOOKED, and both count as waiting for registration. No loan money
  // has come, so the financer owes the full 70,000.
  expect((await list()).summary).toMatchObject({
    stages: { BOOKED: 1, PDI: 1 },
    rtoPending: 2,
    financers: [{ financer: 'Bajaj Finance', owedPaise: 70_000_00 }],
  })

  // Half the loan comes before the bill, half after it.
  await make(`${path}/disbursal`, { amountRs: '35000' })
  const item = await make('/products', {
    name: 'Splendor',
    hsnCode: '8711',
    defaultGstRateBps: 0,
    sellingPricePaise: 92_000_00,
  })
  const { data: buyers } = await send<{ items: { id: string; displayName: string }[] }>(
    'GET /contacts?search=Jignesh',
  )
  // Nobody typed this contact: the booking itself made it. Matching a list of one also shows that
  // it was not made twice.
  expect(buyers.items).toMatchObject([{ displayName: 'Jignesh Rana' }])
  const bill = await make('/invoices', {
    contactId: buyers.items[0]?.id,
    invoiceDate: `${DAY}T06:00:00Z`,
    lines: [{ productId: item.id, quantity: '1' }],
  })
  const { data: issued } = await send<Bill>(`POST /invoices/${bill.id}/issue`, {})
  await send(`PATCH ${path}`, { invoiceNumber: issued.invoiceNumber })
  // Nobody reminds the customer of what the financer is still to pay.
  const ownPart = [{ owedPaise: 17_000_00 }]
  // The customer's part is 92,000 - 5,000 booked - 70,000 lent = 17,000. The bill itself is still
  // open for 52,000 at this point, as half the loan is missing, so reminding by the bill's balance
  // would ask for too much.
  expect(toRemind(shop)).toMatchObject(ownPart)
  await make(`${path}/disbursal`, { amountRs: '35000' })
  expect(toRemind(shop)).toMatchObject(ownPart)
  // The two halves make up the 70,000 of the loan, so even one rupee more is refused.
  expect((await send(`POST ${path}/disbursal`, { amountRs: '1' })).status).toBe(422)
  expect((await send<Bill>(`GET /invoices/${bill.id}`)).data).toMatchObject({
    balanceDuePaise: 17_000_00,
  })
  // From PDI the delivery that was refused at the start goes through. A delivered booking can no
  // longer be cancelled.
  await make(`${path}/stage`, { to: 'DELIVERED' })
  expect((await send(`POST ${path}/cancel`, { reason: 'x' })).status).toBe(409)
})

test('what a financer lends less is asked of the customer without the booking amount', async () => {
  const { book, send, make, shop } = openShop()
  const { id } = await book()
  await send(`PATCH /vehicle-deals/${id}`, { financer: 'Bajaj Finance', loanRs: '92000' })
  const price = { hsnCode: '8711', defaultGstRateBps: 0, sellingPricePaise: 92_000_00 }
  const { id: productId } = await make('/products', { ...price, name: 'Splendor' })
  // The shop's first contact is the one the booking made, so the bill goes to the customer whose
  // 5,000 is held.
  const contactId = contacts(shop).list()[0]!.id
  const lines = [{ productId, quantity: '1' }]
  const bill = await make('/invoices', { contactId, invoiceDate: `${DAY}T06:00:00Z`, lines })
  await make(`/invoices/${bill.id}/issue`, {})
  // Loan and booking together exceed the price by 5,000, and the customer is shown as owing
  // nothing, not a negative sum.
  expect(owedInAllBy(shop, contactId)).toBe(0)
  await send(`PATCH /vehicle-deals/${id}`, { loanRs: '80000' })
  // 92,000 - 5,000 - 80,000 leaves 7,000 for the customer. The bill stays open for 87,000, since
  // the loan is agreed but not one rupee of it has been paid.
  expect(owedInAllBy(shop, contactId)).toBe(7_000_00)
  expect((await send<Bill>(`GET /invoices/${bill.id}`)).data.balanceDuePaise).toBe(87_000_00)
  // What comes free later pays it, too.
  const { data } = await send<{ items: { id: string }[] }>('GET /payments')
  await make(`/payments/${data.items[0]?.id}/refund`, { amountPaise: 5_000_00, reason: 'Slip' })
  // The 5,000 went back and the payment is then corrected to 9,000, so 4,000 of it is left to use.
  // It lands on the bill without a further step: 92,000 - 80,000 - 4,000 = 8,000.
  await send(`PATCH /payments/${data.items[0]?.id}`, { amountPaise: 9_000_00 }, WHY)
  expect(owedInAllBy(shop, contactId)).toBe(8_000_00)
})

test('a booking without any money is known by its customer: the bill does not ask them for the loan', async () => {
  const { book, send, make, shop } = openShop()
  const { id } = await book({ bookingRs: '0' })
  await send(`PATCH /vehicle-deals/${id}`, { financer: 'Bajaj Finance', loanRs: '70000' })
  const price = { hsnCode: '8711', defaultGstRateBps: 0, sellingPricePaise: 92_000_00 }
  const { id: productId } = await make('/products', { ...price, name: 'Splendor' })
  // Two contacts share the customer's name and differ in phone. The stranger is billed first and
  // owes the full 92,000; the one with the booking's number, typed there with a space, owes 92,000
  // - 70,000 = 22,000. Matching by name alone would give the loan to the wrong bill.
  for (const [phone, owed] of [
    ['9825022222', 92_000_00],
    ['9825011111', 22_000_00],
  ]) {
    const { id: contactId } = await make('/contacts', { displayName: 'Jignesh Rana', phone })
    const bill = await make('/invoices', { contactId, lines: [{ productId, quantity: '1' }] })
    await make(`/invoices/${bill.id}/issue`, {})
    expect(owedInAllBy(shop, contactId)).toBe(owed)
  }
  // He has a hold on the vehicle, though nobody has written him on its bill.
  const { data } = await send<TradeReport>('GET /insights/trade/hypothecationRegister')
  // One row, and its phone is that of the second contact: the stranger's bill must not appear as
  // financed.
  expect(data.rows).toMatchObject([{ financer: 'Bajaj Finance', phone: '9825011111' }])
})

test('of a bill that names the company the buyer owes all but the loan of his booking', async () => {
  const { book, send, make, shop } = openShop()
  const { id } = await book({ bookingRs: '30000' })
  await send(`PATCH /vehicle-deals/${id}`, { financer: 'Tapti Finance', loanRs: '70000' })
  const price = { hsnCode: '8711', defaultGstRateBps: 0, sellingPricePaise: 1_04_300_00 }
  const { id: productId } = await make('/products', { ...price, name: 'Splendor' })
  const contactId = contacts(shop).list()[0]!.id
  const tradeFields = { emiFinancer: 'Tapti Finance' }
  const lines = [{ productId, quantity: '1' }]
  const bill = await make('/invoices', { contactId, tradeFields, lines })
  await make(`/invoices/${bill.id}/issue`, {})
  // 1,04,300 - 30,000 booked - 70,000 lent = 4,300. If the company named on the bill were taken to
  // owe whatever is open, the answer would be 0 and nobody would ask the buyer for his part.
  expect(owedInAllBy(shop, contactId)).toBe(4_300_00)
})

test('phones hear what a financer pays of a bill, whoever it is written for', async () => {
  const { book, send, make, clock } = openShop()
  const { id } = await book({ bookingRs: '0' })
  await make(`/vehicle-deals/${id}/allot`, { chassisNo: 'MBL1' })
  const price = { hsnCode: '8711', defaultGstRateBps: 0, sellingPricePaise: 92_000_00 }
  const { id: productId } = await make('/products', { ...price, name: 'Splendor' })
  const { id: contactId } = await make('/contacts', { displayName: 'Rana Traders' })
  // The bill is for another contact, so the chassis number on its line is the link to the booking.
  const lines = [{ productId, quantity: '1', tradeFields: { vChassisNo: 'MBL1' } }]
  const bill = await make('/invoices', { contactId, invoiceDate: `${DAY}T06:00:00Z`, lines })
  await make(`/invoices/${bill.id}/issue`, {})
  // Runs one request and returns the payTerms of the bills that a phone would then be sent. The
  // clock moves a minute before since is taken and another before the request, so that earlier
  // changes, such as issuing the bill, stay out of the answer.
  const learnt = async (deed: string, body: object) => {
    const since = new Date((clock.now += 60_000)).toISOString()
    clock.now += 60_000
    await send(deed, body)
    const { data } = await send<{ changes: { invoices: { payTerms: unknown }[] } }>(
      `GET /sync/changes?since=${since}`,
    )
    return data.changes.invoices.map(({ payTerms }) => payTerms)
  }
  const lent = await learnt(`PATCH /vehicle-deals/${id}`, { loanRs: '70000' })
  expect(lent).toMatchObject([{ othersPaise: 70_000_00 }])
  const refused = { reason: 'Loan refused' }
  // Cancelling the booking must send the bill once more, now with null terms. Without that a phone
  // would go on believing that 70,000 is someone else's to pay.
  expect(await learnt(`POST /vehicle-deals/${id}/cancel`, refused)).toEqual([null])
})

test('a bill of two vehicles asks its customer for neither loan', async () => {
  const { book, send, make, shop } = openShop()
  const price = { hsnCode: '8711', defaultGstRateBps: 0, sellingPricePaise: 92_000_00 }
  const { id: productId } = await make('/products', { ...price, name: 'Splendor' })
  const { id: contactId } = await make('/contacts', { displayName: 'Rana Traders' })
  const lines = [{ productId, quantity: '2' }]
  const bill = await make('/invoices', { contactId, invoiceDate: `${DAY}T06:00:00Z`, lines })
  const { data } = await send<Bill>(`POST /invoices/${bill.id}/issue`, {})
  for (const loanRs of ['70000', '80000']) {
    const { id } = await book({ bookingRs: '0' })
    const { invoiceNumber } = data
    await send(`PATCH /vehicle-deals/${id}`, { invoiceNumber, financer: 'Bajaj Finance', loanRs })
  }
  // Two vehicles cost 1,84,000, and both bookings name the same bill. Taking off both loans,
  // 70,000 and 80,000, leaves 34,000; counting one of them alone would ask the customer for far
  // more.
  expect(owedInAllBy(shop, contactId)).toBe(34_000_00)
})

test('money follows the booking to its own bill, and a payment cancelled elsewhere was never booked', async () => {
  const { book, send, make, list } = openShop()
  const { id } = await book()
  const path = `PATCH /vehicle-deals/${id}`
  await send(path, { financer: 'Bajaj Finance', loanRs: '70000' })
  const price = { hsnCode: '8711', defaultGstRateBps: 0, sellingPricePaise: 92_000_00 }
  const item = await make('/products', { ...price, name: 'Splendor' })
  const sell = async (displayName: string) => {
    const { id: contactId } = await make('/contacts', { displayName })
    const lines = [{ productId: item.id, quantity: '1' }]
    const bill = await make('/invoices', { contactId, invoiceDate: `${DAY}T06:00:00Z`, lines })
    return (await send<Saved<Bill>>(`POST /invoices/${bill.id}/issue`, {})).data
  }
  // The order matters: the stranger's bill is first tied to the booking by mistake, receives loan
  // money, and the booking is then moved to its own bill.
  const [others, own] = [await sell('Somebody else'), await sell('Jignesh Rana')]
  await send(path, { invoiceNumber: others.invoiceNumber })
  await make(`/vehicle-deals/${id}/disbursal`, { amountRs: '30000' })
  await send(path, { invoiceNumber: own.invoiceNumber })
  const owed = async (bill: Saved<Bill>) =>
    (await send<Bill>(`GET /invoices/${bill.id}`)).data.balanceDuePaise
  // The 30,000 has left the wrong bill, which is fully open again. The right one has both sums:
  // 92,000 - 5,000 - 30,000 = 57,000.
  expect([await owed(others), await owed(own)]).toEqual([92_000_00, 57_000_00])

  const { data } = await send<{ items: { id: string; source: string }[] }>('GET /payments')
  // The booking amount came by UPI, which tells it apart from the financer's payment in the same
  // list.
  const booking = data.items.find(({ source }) => source === 'UPI')
  await make(`/payments/${booking?.id}/cancel`, { reason: 'It never came' })
  // The payment is cancelled from the payments side, not through the booking. Both the booking and
  // the report must work out the amount from payments that still stand, or they would go on
  // showing 5,000.
  expect((await list()).items).toMatchObject([{ bookingPaise: 0 }])
  const { data: report } = await send(`GET /insights/trade/vehicleBookings?from=${DAY}&to=${DAY}`)
  expect(report).toMatchObject({ rows: [{ amountPaise: 0 }] })
})

test('a booking amount that went back is booked no more, and one put right pays the bill of the vehicle', async () => {
  const { book, send, make, list, shop } = openShop()
  const { id } = await book()
  const booked = async () => (await list()).items[0]?.bookingPaise
  const [payment] = payments(shop).list()
  await make(`/payments/${payment?.id}/refund`, { amountPaise: 5_000_00, reason: 'Pays later' })
  // The whole 5,000 was refunded, so the booking counts as having no money, although the payment
  // record remains.
  expect(await booked()).toBe(0)

  const price = { hsnCode: '8711', defaultGstRateBps: 0, sellingPricePaise: 92_000_00 }
  const { id: productId } = await make('/products', { ...price, name: 'Splendor' })
  const lines = [{ productId, quantity: '1' }]
  const invoiceDate = `${DAY}T06:00:00Z`
  const bill = await make('/invoices', { contactId: payment?.contactId, invoiceDate, lines })
  await make(`/invoices/${bill.id}/issue`, {})
  const owed = async () => (await send<Bill>(`GET /invoices/${bill.id}`)).data.balanceDuePaise
  const change = (bookingRs: string, bookingWhy?: string) =>
    send(`PATCH /vehicle-deals/${id}`, { bookingRs, bookingWhy })
  // Starting from nothing, the new amount passes without a bookingWhy. Raising 7,000 to 8,000
  // afterwards is sent as a typing mistake. Both times the bill follows: 92,000 less 7,000, then
  // less 8,000.
  await change('7000')
  expect([await booked(), await owed()]).toEqual([7_000_00, 85_000_00])
  await change('8000', 'TYPED_WRONG')
  expect([await booked(), await owed()]).toEqual([8_000_00, 84_000_00])
})

test('what is too much on a bill that was lowered is the buyer’s, and not his financer’s', async () => {
  const { book, send, make, shop } = openShop()
  const { id } = await book({ bookingRs: '22000' })
  await send(`PATCH /vehicle-deals/${id}`, { financer: 'Bajaj Finance', loanRs: '70000' })
  await make(`/vehicle-deals/${id}/disbursal`, { amountRs: '70000' })
  // In the order they were made: the booking's 22,000 first, then the 70,000 of the loan. Together
  // they pay the bill of 92,000 in full.
  const [booked, lent] = payments(shop).list()
  const price = { hsnCode: '8711', defaultGstRateBps: 0, sellingPricePaise: 92_000_00 }
  const { id: productId } = await make('/products', { ...price, name: 'Splendor' })
  const lines = [{ productId, quantity: '1' }]
  const bill = await make('/invoices', { contactId: booked?.contactId, lines })
  const { data } = await send<Bill>(`POST /invoices/${bill.id}/issue`, {})
  const lowered = { ...data.lines[0], unitPricePaise: 90_000_00 }
  expect((await send(`PATCH /invoices/${bill.id}`, { lines: [lowered] })).error).toBeUndefined()
  // Lowering the bill to 90,000 leaves 2,000 too much. It must come free from the buyer's own
  // payment, while the loan stays fully applied, since money freed there would belong to the
  // financer.
  const left = [booked, lent].map((one) => payments(shop).get(one!.id).unappliedAmountPaise)
  expect(left).toEqual([2_000_00, 0])
})

test('a booking whose bill was cancelled waits for a new one', async () => {
  const { book, send, make, list } = openShop()
  const { id } = await book({ bookingRs: '0' })
  const price = { hsnCode: '8711', defaultGstRateBps: 0, sellingPricePaise: 92_000_00 }
  const item = await make('/products', { ...price, name: 'Splendor' })
  const { id: contactId } = await make('/contacts', { displayName: 'Jignesh Rana' })
  const lines = [{ productId: item.id, quantity: '1' }]
  const bill = await make('/invoices', { contactId, invoiceDate: `${DAY}T06:00:00Z`, lines })
  const { invoiceNumber } = (await send<Bill>(`POST /invoices/${bill.id}/issue`, {})).data
  await send(`PATCH /vehicle-deals/${id}`, { invoiceNumber })
  // Checked before the bill is cancelled, so that the null below shows a link taken away and not
  // one that was never made.
  expect((await list()).items).toMatchObject([{ invoiceNumber }])
  await make(`/invoices/${bill.id}/cancel`, { reason: 'Wrong colour' })
  expect((await list()).items).toMatchObject([{ invoiceNumber: null }])
})

test('a booking pays the bill of its vehicle, and no helmet; what is sold is allotted to nobody else', async () => {
  const { book, send, make, list } = openShop()
  const chassisNo = 'MBLHA10CGHHA00001'
  const vehicle = { hsnCode: '8711', defaultGstRateBps: 0, sellingPricePaise: 79_500_00 }
  const scooter = await make('/products', { ...vehicle, name: 'Scooter' })
  // Same price and tax as the scooter; the HSN code is what differs. Code 8711 covers motorcycles
  // and 6506 headgear, so the bills below show whether the booking looks at what is sold.
  const helmet = await make('/products', { ...vehicle, name: 'Helmet', hsnCode: '6506' })
  const sell = async (contactId: string, productId: string, tradeFields = {}) => {
    const lines = [{ productId, quantity: '1', tradeFields }]
    const bill = await make('/invoices', { contactId, invoiceDate: `${DAY}T06:00:00Z`, lines })
    return (await send<Saved<Bill>>(`POST /invoices/${bill.id}/issue`, {})).data
  }
  const own = await book()
  // With no phone number, this customer is found by name alone.
  await book({ customerName: 'Hina', customerPhone: '' })
  await make(`/vehicle-deals/${own.id}/allot`, { chassisNo })
  const { data } = await send<{ items: { id: string; displayName: string }[] }>('GET /contacts')
  const idOf = (name: string) =>
    data.items.find(({ displayName }) => displayName === name)?.id ?? ''
  // The helmet bill takes none of the booking's 5,000. The scooter bill that follows does: 79,500
  // - 5,000 = 74,500.
  expect((await sell(idOf('Hina'), helmet.id)).balanceDuePaise).toBe(79_500_00)
  expect((await sell(idOf('Hina'), scooter.id)).balanceDuePaise).toBe(74_500_00)
  // Written for her brother: the chassis says whose booking it is.
  const { id: brother } = await make('/contacts', { displayName: 'Mahesh Rana' })
  const { invoiceNumber, balanceDuePaise } = await sell(brother, scooter.id, {
    vChassisNo: 'MBLHA 10CGHHA00001',
  })
  // The chassis number on the bill has a space in it and still finds the booking, although the
  // bill is for another contact. The booking then takes over the bill's number by itself.
  expect(balanceDuePaise).toBe(74_500_00)
  expect((await list()).items.find(({ id }) => id === own.id)).toMatchObject({ invoiceNumber })

  await make(`/vehicle-deals/${own.id}/cancel`, { reason: 'Typed twice' })
  const allot = async ({ id }: VehicleDeal) =>
    (await send(`POST /vehicle-deals/${id}/allot`, { chassisNo })).details?.code
  // Cancelling the booking freed it, but the vehicle is on a sale bill and stays sold. A new
  // booking gets it only after being tied to that same bill, as the next lines show.
  expect(await allot(await book({ customerName: 'Other' }))).toBe('CHASSIS_SOLD')
  const again = await book({ bookingRs: '0' })
  await send(`PATCH /vehicle-deals/${again.id}`, { invoiceNumber })
  expect(await allot(again)).toBeUndefined()
})

test('a vehicle that is sold is allotted to whoever bought it, and to nobody else', async () => {
  const { book, send, make, shop, clock, join } = openShop()
  const price = { hsnCode: '8711', defaultGstRateBps: 0, sellingPricePaise: 92_000_00 }
  const { id: productId } = await make('/products', { ...price, name: 'Bike', tracksSerials: true })
  // Here the vehicle is a stock piece with a serial number, and the bill names it by serial. No
  // booking has been allotted to it yet, so the refusal below rests on the sale alone.
  serials(shop).add({ productId, serialNo: 'MBLHA10' })
  const { id: contactId } = await make('/contacts', { displayName: 'Jignesh Rana' })
  const lines = [{ productId, quantity: '1', serialNumbers: ['MBLHA10'] }]
  const bill = await make('/invoices', { contactId, invoiceDate: `${DAY}T06:00:00Z`, lines })
  const { data } = await send<Bill>(`POST /invoices/${bill.id}/issue`, {})

  const allot = async ({ id }: VehicleDeal) =>
    (await send(`POST /vehicle-deals/${id}/allot`, { chassisNo: 'MBLHA10' })).error
  expect(await allot(await book({ customerName: 'Other' }))).toBe('MBLHA10 is sold already.')
  // The buyer's own booking is typed after the sale. Naming the bill on it shows that the sold
  // vehicle is his, so the allotment passes.
  const own = await book()
  await send(`PATCH /vehicle-deals/${own.id}`, { invoiceNumber: data.invoiceNumber })
  expect(await allot(own)).toBeUndefined()

  // He hands it in for a new one, and somebody books it.
  const next = await book({ customerName: 'Next' })
  expect(await allot(next)).toBe('MBLHA10 is allotted to Jignesh Rana already.')
  // The vehicle must come back on a later day than the sale. The purchase is dated 15 November,
  // which would be refused as a day ahead if the clock still stood on DAY.
  clock.now += 86_400_000
  const later = join(shop)
  const seller = { source: 'PRIVATE', sellerName: 'Jignesh Rana', purchaseRs: '40000' }
  const papers = { itcClaimed: false, rcReceived: true }
  const used = { ...seller, ...papers, chassisNo: 'MBLHA10', purchasedOn: '2026-11-15' }
  expect((await later.send('POST /used-vehicles', used)).error).toBeUndefined()
  const path = `POST /vehicle-deals/${next.id}/allot` as const
  // The earlier booking and bill still name this chassis number, but the purchase is newer than
  // both, so the vehicle is free to be promised again.
  expect((await later.send(path, { chassisNo: 'MBLHA10' })).error).toBeUndefined()
})

test('a used vehicle that was bought and sold on one day did not come back', async () => {
  const { book, send, make, clock } = openShop()
  const seller = { source: 'PRIVATE', sellerName: 'Amit', purchaseRs: '40000', purchasedOn: DAY }
  const chassisNo = 'MBLHA10'
  await make('/used-vehicles', { ...seller, chassisNo, itcClaimed: false, rcReceived: true })
  // The purchase, the booking and the sale share one calendar day; the clock puts a minute between
  // the purchase and what follows. Going by the day alone, the purchase could pass for a return
  // after the sale.
  clock.now += 60_000
  const { id } = await book()
  await make(`/vehicle-deals/${id}/allot`, { chassisNo })
  const price = { hsnCode: '8711', defaultGstRateBps: 0, sellingPricePaise: 92_000_00 }
  const { id: productId } = await make('/products', { ...price, name: 'Used bike' })
  const { id: contactId } = await make('/contacts', { displayName: 'Jignesh Rana' })
  const bill = await make('/invoices', { contactId, lines: [{ productId, quantity: '1' }] })
  const { invoiceNumber } = (await send<Bill>(`POST /invoices/${bill.id}/issue`, {})).data
  await send(`PATCH /vehicle-deals/${id}`, { invoiceNumber })
  const next = await book({ customerName: 'Next' })
  // The vehicle came in once and went out once, so the first booking keeps it.
  expect((await send(`POST /vehicle-deals/${next.id}/allot`, { chassisNo })).error).toBe(
    'MBLHA10 is allotted to Jignesh Rana already.',
  )
})

test('money that comes after a vehicle went back pays the bill of the next one', async () => {
  const { book, send, make } = openShop()
  const price = { hsnCode: '8711', defaultGstRateBps: 0, sellingPricePaise: 92_000_00 }
  const { id: productId } = await make('/products', { ...price, name: 'Splendor' })
  const { id } = await book()
  await send(`PATCH /vehicle-deals/${id}`, { financer: 'Bajaj Finance', loanRs: '70000' })
  const buyer = (await send<{ items: Id[] }>('GET /contacts?search=Jignesh')).data.items[0]?.id
  // Sells to the booking's customer unless another contact is given, as for the last bill.
  const sell = async (contactId = buyer) => {
    const lines = [{ productId, quantity: '1' }]
    const bill = await make('/invoices', { contactId, invoiceDate: `${DAY}T06:00:00Z`, lines })
    return (await send<Saved<Bill>>(`POST /invoices/${bill.id}/issue`, {})).data
  }
  const loan = (amountRs: string) =>
    send<VehicleDeal>(`POST /vehicle-deals/${id}/disbursal`, { amountRs })
  const first = await sell()
  await make(`/invoices/${first.id}/cancel`, { reason: 'Wrong colour' })
  expect((await loan('20000')).error).toBeUndefined()
  const second = await sell()
  // The loan money arrived while no valid bill stood, and waited. The next bill takes it together
  // with the booking amount: 92,000 - 5,000 - 20,000 = 67,000.
  expect(second.balanceDuePaise).toBe(92_000_00 - 25_000_00)

  await creditBill(send, second)
  const third = await sell()
  // The booking has moved to the third bill without being told its number, since the second was
  // credited.
  expect((await loan('50000')).data.invoiceNumber).toBe(third.invoiceNumber)
  const left = async ({ id: billId }: Id) =>
    (await send<Bill>(`GET /invoices/${billId}`)).data.balanceDuePaise
  // Only the new 50,000 is on this bill: 92,000 - 50,000 = 42,000. The 25,000 that had paid the
  // credited bill is not taken over here.
  expect(await left(third)).toBe(42_000_00)

  // It was to be in his wife's name: her bill has what both of his had.
  await creditBill(send, third)
  const hers = await sell((await make('/contacts', { displayName: 'Hetal Rana' })).id)
  await send(`PATCH /vehicle-deals/${id}`, { invoiceNumber: hers.invoiceNumber })
  // Naming her bill on the booking gathers the whole of it: 5,000 + 20,000 + 50,000 = 75,000,
  // which leaves 17,000 of 92,000.
  expect(await left(hers)).toBe(17_000_00)
})

test('a loan that is put on the sale bill as any payment leaves its buyer all of his own part', async () => {
  const { book, send, make, list, shop } = openShop()
  const price = { hsnCode: '8711', defaultGstRateBps: 0, sellingPricePaise: 92_000_00 }
  const { id: productId } = await make('/products', { ...price, name: 'Splendor' })
  const { id } = await book()
  const contactId = contacts(shop).list()[0]!.id
  const lend = (loanRs: string) =>
    send(`PATCH /vehicle-deals/${id}`, { financer: 'Tapti Finance', loanRs })
  await lend('72000')
  const sell = async (buyerId = contactId) => {
    const sold = { contactId: buyerId, lines: [{ productId, quantity: '1' }] }
    const { id: billId } = await make('/invoices', sold)
    return (await send<Saved<Bill>>(`POST /invoices/${billId}/issue`, {})).data
  }
  const bill = await sell()
  // Records an ordinary payment, not one made through the booking, and puts the same sum on the
  // first bill and on each further one. With one other bill, pay(72_000) is a payment of 1,44,000
  // in two halves.
  const pay = async (rupees: number, source = 'BANK', ...others: Id[]) => {
    const money = { contactId, source, amountPaise: rupees * 100 * (1 + others.length) }
    const payment = await make('/payments', money)
    const parts = [bill, ...others].map((one) => ({
      invoiceId: one.id,
      amountPaise: rupees * 100,
    }))
    await make(`/payments/${payment.id}/allocate`, { allocations: parts })
    return payment.id
  }
  /** What the buyer is asked for, and what the financer. */
  const owed = async () => [
    (toRemind(shop).find((one) => one.contactId === contactId)?.owedPaise ?? 0) / 100,
    (await list()).summary.financerOwesPaise / 100,
  ]
  // The price of 92,000 splits into 5,000 already booked, 72,000 from the financer and 15,000 from
  // the buyer.
  expect(await owed()).toEqual([15_000, 72_000])

  const loan = await pay(72_000)
  // The payment is in the buyer's name and nothing marks it as the loan, yet it settles the
  // financer's part. The buyer is still asked for his full 15,000.
  expect(await owed()).toEqual([15_000, 0])
  const again = await send(`POST /vehicle-deals/${id}/disbursal`, { amountRs: '72000' })
  // The loan counts as received, so typing it again through the booking is refused; otherwise the
  // same money would be in the books twice.
  expect(again.details?.code).toBe('MORE_THAN_LOAN')
  await pay(5_000, 'UPI')
  expect(await owed()).toEqual([10_000, 0])
  await send(`PATCH /payments/${loan}`, { amountPaise: 60_000_00 }, WHY)
  // Correcting the payment to 60,000 opens the missing 12,000 for the financer, and cancelling it
  // opens the full 72,000. The buyer's 10,000 does not move in either case.
  expect(await owed()).toEqual([10_000, 12_000])
  await make(`/payments/${loan}/cancel`, { reason: 'It never came' })
  expect(await owed()).toEqual([10_000, 72_000])
  // The buyer rounds his own part up.
  const rounded = await pay(10_010, 'UPI')
  // The 10 rupees above his part do not make this payment the loan: the buyer owes nothing and the
  // financer still owes 72,000.
  expect(await owed()).toEqual([0, 72_000])
  await make(`/payments/${rounded}/cancel`, { reason: 'It never came' })

  // One transfer for two bills; and the loan is typed last.
  await lend('0')
  const hina = await make('/contacts', { displayName: 'Hina' })
  // The cheque of 1,44,000 covers two bills, and no loan is on record while it is entered. Once
  // the loan is typed, the half on this bill is recognised as the financer's.
  const both = await pay(72_000, 'CHEQUE', await sell(hina.id))
  await lend('72000')
  expect(await owed()).toEqual([10_000, 0])
  // It was the buyer's own money: less was lent.
  await lend('10000')
  // With a loan of 10,000 the 72,000 no longer fits as the financer's money and counts as the
  // buyer's. The 10,000 still open on the bill is then the loan, so the buyer owes nothing; with
  // no loan at all it falls to him.
  expect(await owed()).toEqual([0, 10_000])
  await lend('0')
  expect(await owed()).toEqual([10_000, 0])

  // The vehicle goes back, and the loan is for the next one.
  await make(`/payments/${both}/cancel`, { reason: 'It bounced' })
  await lend('72000')
  await pay(72_000)
  await creditBill(send, bill)
  await sell()
  // The new bill takes over both UPI payments and the loan: 92,000 - 5,000 - 5,000 - 72,000 =
  // 10,000.
  expect(await owed()).toEqual([10_000, 0])
})

test('a booking is not changed over what another device has saved', async () => {
  const { book, phone, clock } = openShop()
  const { id, updatedAt = '' } = await book()
  // Both phones send the version they saw when the booking was made. The first change gives the
  // booking a newer one, so the second phone's request no longer matches.
  const change = (device: string, bookingRs: string) =>
    phone(device)(
      `PATCH /vehicle-deals/${id}`,
      { bookingRs, bookingWhy: 'TYPED_WRONG' },
      { 'X-Base-Version': updatedAt },
    )
  // Moves the clock so that the first change gets a time of its own; on a clock that stands still,
  // old and new version could look the same.
  clock.now += 60_000
  expect((await change('phone-2', '10000')).status).toBe(200)
  expect((await change('phone-1', '5000')).error).toMatch(/changed on another device/)
})

test('a cancelled booking frees its vehicle and is owed until the money is back', async () => {
  const { book, send, make, list, balance, shop } = openShop()
  const { id } = await book()
  const typedWrong = { bookingRs: '6000', bookingWhy: 'TYPED_WRONG' }
  await send(`PATCH /vehicle-deals/${id}`, { ...typedWrong, customerPhone: null })
  // A typing mistake corrects the payment that is there, so the books hold 6,000 and not 5,000 +
  // 6,000.
  expect(balance('money')).toBe(6_000_00)
  await make(`/vehicle-deals/${id}/allot`, { chassisNo: 'MBLHA10' })
  await send(`PATCH /vehicle-deals/${id}`, { financer: 'Bajaj Finance', loanRs: '70000' })
  await make(`/vehicle-deals/${id}/disbursal`, { amountRs: '30000' })
  await make(`/vehicle-deals/${id}/cancel`, { reason: 'Loan refused' })
  const [deal] = (await list()).items
  expect(deal).toMatchObject({ stage: 'CANCELLED', chassisNo: null, refundDuePaise: 6_000_00 })
  // The financer's money is not the customer's.
  expect(deal?.loanBack).toMatchObject([{ amountPaise: 30_000_00 }])
  const loan = { amountPaise: 30_000_00, reason: 'Cancelled' }
  await make(`/payments/${deal?.loanBack[0]?.paymentId}/refund`, loan)
  const booked = deal?.bookingBack[0]
  // Given back, it would leave open again what it has paid of another bill.
  const oil = { description: 'Oil', hsnCode: '2710', gstRateBps: 0, quantity: '1' }
  const lines = [{ ...oil, unitPricePaise: 850_00 }]
  const { contactId } = payments(shop).get(booked?.paymentId ?? '')
  const service = await make('/invoices', { contactId, lines })
  await make(`/invoices/${service.id}/issue`, {})
  // The new bill of 850 was paid out of the 6,000 that is waiting to go back. This request tells
  // how much of the payment is tied up in other bills, before anyone refunds it.
  const paidDebts = await send(`GET /advances/${booked?.paymentId}/give-back`)
  expect(paidDebts.data).toEqual({ paidDebtsPaise: 850_00 })
  const giveBack = (amountPaise: number) =>
    make(`/payments/${booked?.paymentId}/refund`, { amountPaise, reason: 'Cancelled' })
  // 6,000 - 850 = 5,150 is what the customer can still claim, so nothing is due after it. The
  // other 850 stays listed as money that could go back, until that is refunded too.
  await giveBack(5_150_00)
  expect((await list()).items).toMatchObject([
    { refundDuePaise: 0, bookingBack: [{ amountPaise: 850_00 }] },
  ])
  await giveBack(850_00)
  expect((await list()).items).toMatchObject([{ refundDuePaise: 0, bookingBack: [], loanBack: [] }])
  // In came 6,000 and 30,000, out went 30,000, 5,150 and 850.
  expect(balance('money')).toBe(0)
  const next = await book({ customerName: 'Other', bookingRs: '0' })
  expect((await make(`/vehicle-deals/${next.id}/allot`, { chassisNo: 'MBLHA10' })).id).toBe(next.id)
})

test('a loan that is sent back under Expenses is no cost, and the desk holds it no longer', async () => {
  const { book, send, make, list, balance, shop } = openShop()
  const { id } = await book()
  await send(`PATCH /vehicle-deals/${id}`, { financer: 'Tapti Finance', loanRs: '60000' })
  await make(`/vehicle-deals/${id}/disbursal`, { amountRs: '60000' })
  // Enters an expense and returns what became of it: the question or refusal, the name of the
  // party paid back, or 'cost' for an ordinary expense. paysDebt null means the user has not been
  // asked yet, true that he said yes.
  const spend = async (rupees: number, vendorName: string, paysDebt: true | null = null) => {
    const spent = { taxablePaise: rupees * 100, gstRateBps: 0, vendorName, paysDebt }
    const sent = { ...spent, category: 'Loan', expenseDate: DAY, paymentSource: 'BANK' }
    const { data, error } = await send<{ paidTo?: string }>('POST /finance/expenses', sent)
    return error ?? data.paidTo ?? 'cost'
  }
  // Nothing goes back of a booking that stands.
  expect(await spend(100, 'Tapti Finance')).toBe('cost')
  await make(`/vehicle-deals/${id}/cancel`, { reason: 'Loan refused' })
  // The shortened name still finds the financer, and the expense waits for an answer instead of
  // being booked as a cost.
  expect(await spend(60_000, 'Tapti')).toBe(
    'Tapti Finance has ₹60,000.00 with you. Does this give it back?',
  )
  expect(await spend(60_000, 'Tapti', true)).toBe('Tapti Finance')
  const back = { loanBack: [], refundDuePaise: 5_000_00 }
  expect((await list()).items).toMatchObject([back])
  // 5,000 + 60,000 - 100 - 60,000 = 4,900. The loss is the 100 alone, because returning the loan
  // settles a debt. The customer's own 5,000 is still to go back.
  expect(balance('money')).toBe(4_900_00)
  expect(profitLoss(shop, { from: DAY, to: DAY })).toMatchObject({ netProfitPaise: -100_00 })
})

test('a financer owes again what was cancelled or went back to him, and the loan can be called off then', async () => {
  const { book, send, make, list, shop } = openShop()
  const { id } = await book()
  const path = `/vehicle-deals/${id}`
  await send(`PATCH ${path}`, { financer: 'Bajaj Finance', loanRs: '70000' })
  // Returns the id of the payment just made, which is the last in the list, so that the test can
  // cancel or refund that one.
  const pays = async (amountRs: string) => {
    await make(`${path}/disbursal`, { amountRs })
    return payments(shop).list().at(-1)?.id
  }
  const owed = async () => (await list()).summary.financerOwesPaise
  const typedTwice = await pays('30000')
  await pays('40000')
  expect(await owed()).toBe(0)
  await make(`/payments/${typedTwice}/cancel`, { reason: 'Typed twice' })
  // The cancelled 30,000 is owed again, and so it is after the second 30,000 has been refunded
  // below. Either way 40,000 of the loan has really stayed with the shop.
  expect(await owed()).toBe(30_000_00)
  const last = await pays('30000')
  await make(`/payments/${last}/refund`, { amountPaise: 30_000_00, reason: 'Pays cash' })
  expect(await owed()).toBe(30_000_00)
  // The loan may come down to what was really paid and no lower: 39,999 is refused, 40,000 passes
  // and leaves nothing owed.
  expect((await send(`PATCH ${path}`, { loanRs: '39999' })).details?.code).toBe('MORE_DISBURSED')
  await send(`PATCH ${path}`, { loanRs: '40000' })
  expect(await owed()).toBe(0)
})

test('money that comes later is a payment of its own, on its day, and goes back by itself', async () => {
  const { book, send, make, list, shop } = openShop()
  const { id } = await book({ bookingRs: '11000' })
  const change = (more: object) => send<VehicleDeal>(`PATCH /vehicle-deals/${id}`, more)
  const [taken] = payments(shop).list()
  // Moves the first payment to 2 November, so that the later one can be told from it by its day.
  if (taken) correctPayment(shop, taken.id, { receivedAt: '2026-11-02T06:00:00Z' })
  // A higher amount can mean that more money came or that the first was typed wrongly. The two are
  // booked differently, so the change is refused until bookingWhy says which.
  expect((await change({ bookingRs: '36000' })).details?.code).toBe('WHY_MORE')
  await change({ bookingRs: '36000', bookingWhy: 'MORE_CAME', bookingMode: 'CASH' })
  const paid = () =>
    payments(shop)
      .list()
      .map((one) => [one.source, one.amountPaise, indiaDay(one.receivedAt)])
  const first = ['UPI', 11_000_00, '2026-11-02']
  // The extra 25,000 has its own way of payment and its own day; the first payment is untouched.
  expect(paid()).toEqual([first, ['CASH', 25_000_00, DAY]])

  // Of two payments the later one was typed wrongly.
  await change({ bookingRs: '31000' })
  // Lowering the total from 36,000 to 31,000 takes the 5,000 off the later payment, and needs no
  // reason here.
  expect(paid()).toEqual([first, ['CASH', 20_000_00, DAY]])
  await change({ bookingRs: '36000', bookingWhy: 'TYPED_WRONG' })
  await make(`/vehicle-deals/${id}/cancel`, { reason: 'Loan refused' })
  const [deal] = (await list()).items
  expect(deal?.refundDuePaise).toBe(36_000_00)
  // The money to return is listed by payment, 11,000 and 25,000, and each is refunded on its own
  // record.
  for (const { paymentId, amountPaise } of deal?.bookingBack ?? []) {
    await make(`/payments/${paymentId}/refund`, { amountPaise, reason: 'Cancelled' })
  }
  expect(deal?.bookingBack.map(({ amountPaise }) => amountPaise)).toEqual([11_000_00, 25_000_00])
  expect((await list()).items).toMatchObject([{ refundDuePaise: 0, bookingBack: [] }])
})

test('an enquiry is followed up until it is booked, once', async () => {
  const { send, make, book } = openShop()
  const enquiry = { name: 'Hina', source: 'PHONE', enquiredOn: '2026-11-10' }
  const { id } = await make('/vehicle-enquiries', { ...enquiry, followUpOn: DAY })
  await make('/vehicle-enquiries', enquiry)
  // The second enquiry has no follow-up day, so it is open without being due.
  expect((await send('GET /vehicle-enquiries')).data).toMatchObject({
    items: [{ id, followUpDue: true, status: 'OPEN' }, { followUpDue: false }],
    summary: { followUpDue: 1, open: 2 },
  })
  const lost = await send(`PATCH /vehicle-enquiries/${id}`, { status: 'LOST' })
  expect(lost.error).toMatch(/why/)
  const deal = await book({ enquiryId: id })
  expect((await send('GET /vehicle-enquiries')).data).toMatchObject({
    summary: { followUpDue: 0, booked: 1 },
  })
  // The enquiry is booked already, so a second booking from it is refused.
  const twice = await send('POST /vehicle-deals', { ...booking, enquiryId: id })
  expect(twice.status).toBe(409)
  await make(`/vehicle-deals/${deal.id}/cancel`, { reason: 'Loan refused' })
  // Cancelling the booking opens the enquiry again, with its old follow-up day, so it is due at
  // once.
  expect((await send('GET /vehicle-enquiries')).data).toMatchObject({
    summary: { followUpDue: 1, booked: 0 },
  })
  const due = async () =>
    (await send<VehicleEnquiryList>('GET /vehicle-enquiries')).data.summary.followUpDue
  const change = (more: object) => send(`PATCH /vehicle-enquiries/${id}`, more)
  await change({ status: 'LOST', lostReason: 'Too dear' })
  // The follow-up day sent here is the one already stored, so the lost enquiry stays closed and
  // just gains a note. A different day, as further down, is what brings it back.
  await change({ followUpOn: DAY, feedback: 'Wants a loan' })
  expect(await due()).toBe(0)
  // He may have saved enough by now.
  await change({ followUpOn: '2026-11-13' })
  expect(await due()).toBe(1)
  await make('/vehicle-deals', { ...booking, enquiryId: id })
  expect(await due()).toBe(0)
})

test("a number that comes again in April is this year's bill", async () => {
  // 18:20 UTC is 23:50 in India on 31 March, the last minutes of the financial year. The clock
  // later moves to 18:40, which is 00:10 on 1 April.
  const { book, send, make, clock } = openShop('2027-03-31T18:20:00Z')
  for (const fiscalYear of ['2026-27', '2027-28']) {
    // The format has no year in it, so both years start with INV-1 and the number alone does not
    // name one bill.
    const numbers = { documentType: 'invoice', fiscalYear, numberFormat: '{SERIES}-{N}' }
    await send('PUT /numbering-series', numbers)
  }
  const price = { hsnCode: '8711', defaultGstRateBps: 0, sellingPricePaise: 92_000_00 }
  const item = await make('/products', { ...price, name: 'Splendor' })
  const sell = async (contactId: string | undefined) => {
    const invoiceDate = new Date(clock.now).toISOString()
    const lines = [{ productId: item.id, quantity: '1' }]
    const { id } = await make('/invoices', { contactId, invoiceDate, lines })
    await send(`POST /invoices/${id}/issue`, {})
    // Returns a function that reads the bill again later, so that both balances are compared after
    // the second sale and not as they stood when issued.
    return async () => (await send<Saved<Bill>>(`GET /invoices/${id}`)).data
  }
  const old = await sell((await make('/contacts', { displayName: 'Last year' })).id)
  clock.now = Date.parse('2027-03-31T18:40:00Z')
  await book()
  const { data } = await send<{ items: Id[] }>('GET /contacts?search=Jignesh')
  const own = await sell(data.items[0]?.id)
  // The booking's 5,000 went to the bill of the new year; last year's bill of the same number
  // stays open in full.
  expect([await old(), await own()]).toMatchObject([
    { invoiceNumber: 'INV-1', balanceDuePaise: 92_000_00 },
    { invoiceNumber: 'INV-1', balanceDuePaise: 87_000_00 },
  ])
})

test('what a finance company or a buyer pays is no other income, wherever it is typed', async () => {
  const { book, send, make, list, balance, shop, join } = openShop()
  // Types other income and returns the outcome: the question or refusal, the name of the party
  // whose debt was paid, or 'income'. Unless paysDebt is true it is sent as null, the state in
  // which the shop asks.
  const earn = async (rupees: number, payerName: string, category = '', paysDebt = false) => {
    const came = { taxablePaise: rupees * 100, gstRateBps: 0, payerName, category }
    const sent = { ...came, incomeDate: DAY, receiptSource: 'BANK', paysDebt: paysDebt || null }
    const { data, error } = await send<{ paidBy?: string }>('POST /finance/other-income', sent)
    return error ?? data.paidBy ?? 'income'
  }
  for (const [customerName, loanRs] of [
    ['Asha', '50000'],
    ['Binal', '62000'],
  ]) {
    const { id } = await book({ customerName, customerPhone: '', bookingRs: '0' })
    await send(`PATCH /vehicle-deals/${id}`, { financer: 'Tapti Finance', loanRs })
  }
  const { id: contactId } = await make('/contacts', { displayName: 'Chetna' })
  const price = { hsnCode: '8711', defaultGstRateBps: 0, sellingPricePaise: 70_000_00 }
  const { id: productId } = await make('/products', { ...price, name: 'Moped' })
  const tradeFields = { emiFinancer: 'Tapti Finance' }
  const lines = [{ productId, quantity: '1' }]
  const bill = await make('/invoices', { contactId, tradeFields, lines })
  await make(`/invoices/${bill.id}/issue`, {})

  // What the company owes is summed over two bookings and one bill that names it: 50,000 + 62,000
  // + 70,000 = 1,82,000. None of the questions below books anything.
  const owes = 'Tapti Finance owes you ₹1,82,000.00. Does this pay it?'
  // The same company in Latin, Gujarati and Hindi script, and with the usual additions before and
  // after the name.
  for (const name of ['Tapti Finance', 'તાપ્તી ફાઇનાન્સ', 'ताप्ती फाइनेंस', 'M/s Tapti Finance Ltd'])
    expect([name, await earn(62_000, name)]).toEqual([name, owes])
  // The company owes money, but these categories say that it paid for something else, so no
  // question is asked. The last one is the Gujarati word for interest.
  for (const category of ['Commission', 'FD interest', 'વ્યાજ']) {
    expect(await earn(300, 'Tapti Finance', category)).toBe('income')
  }
  // One rupee above the total owed is refused even after a yes, since the rest would belong to no
  // debt.
  expect(await earn(1_82_001, 'Tapti Finance', '', true)).toMatch(/^That is more than/)
  expect(await earn(62_000, 'Tapti', 'Loan', true)).toBe('Tapti Finance')
  const owed = async () => (await list()).items.map((deal) => deal.financerOwesPaise / 100)
  expect(await owed()).toEqual([0, 50_000])
  // 1,20,000 is the 50,000 of loans still open plus the 70,000 of the bill, so one receipt closes
  // debts of both kinds.
  expect(await earn(1_20_000, 'Tapti', '', true)).toBe('Tapti Finance')
  expect(await owed()).toEqual([0, 0])
  expect((await send<Bill>(`GET /invoices/${bill.id}`)).data.balanceDuePaise).toBe(0)

  // Nobody is in the shop's list for a booking without money.
  const takesOff = 'Does the next bill of Asha take this off?'
  for (const name of ['asha', 'આશા', 'Ashaben'])
    expect([name, await earn(4_000, name, 'Down payment')]).toEqual([name, takesOff])
  // The money becomes a booking amount, and the second receipt adds to it: 4,000 + 1,000 = 5,000.
  expect(await earn(4_000, 'asha', 'Down payment', true)).toBe('Asha')
  expect(await earn(1_000, 'Asha', 'Down payment', true)).toBe('Asha')
  const { items } = await list()
  expect(items.find(({ customerName }) => customerName === 'Asha')?.bookingPaise).toBe(5_000_00)
  // 62,000 + 1,20,000 + 5,000 + three times 300 = 1,87,900. The profit takes in just the bill of
  // 70,000 and the 900 of real income.
  expect(balance('money')).toBe(1_87_900_00)
  expect(profitLoss(shop, { from: DAY, to: DAY })).toMatchObject({ netProfitPaise: 70_900_00 })

  // A dash stands for none: it keeps nobody from typing what he has earned.
  const { id } = await book({ customerName: 'Dev', customerPhone: '', bookingRs: '0' })
  await send(`PATCH /vehicle-deals/${id}`, { financer: '-', loanRs: '100' })
  expect(await earn(10, 'Somebody')).toBe('income')

  // A salesman who sees his own bookings alone is told nothing of what is owed for others.
  const { id: dharas } = await book({ customerName: 'Dhara', customerPhone: '', bookingRs: '0' })
  await send(`PATCH /vehicle-deals/${dharas}`, { financer: 'Tapti Finance', loanRs: '50000' })
  const salesman = join(shop, 'staff')
  // His scope covers his own records, and these bookings were made by someone else. He gets no
  // question, because the question itself would tell him what is owed; the same entries sent by
  // the first user are asked about.
  chooseAccess(shop, salesman.id, {
    boxes: ['finance.write', 'payments.write'],
    recordScope: 'OWN',
  })
  const came = { taxablePaise: 500_00, gstRateBps: 0, incomeDate: DAY, receiptSource: 'BANK' }
  for (const payerName of ['Tapti Finance', 'Dhara']) {
    const sent = { ...came, payerName, paysDebt: null }
    expect((await salesman.send('POST /finance/other-income', sent)).error).toBeUndefined()
    expect((await send('POST /finance/other-income', sent)).details?.code).toBe('PAYS_DEBT')
  }
})

test('a booking that is typed as income tells of too much cash, too', async () => {
  const { book, send } = openShop()
  await book({ bookingRs: '0' })
  const came = { taxablePaise: 2_00_000_00, gstRateBps: 0, payerName: booking.customerName }
  // With paysDebt true the entry becomes a booking payment at once. The cash warning must still
  // come back in that reply, although the money was typed as income.
  const sent = { ...came, incomeDate: DAY, receiptSource: 'CASH', paysDebt: true }
  const { data } = await send('POST /finance/other-income', sent)
  expect(data).toMatchObject({
    paidBy: booking.customerName,
    cashWarning: { code: 'CASH_RECEIPT_LINE', todayPaise: 2_00_000_00 },
  })
})

test('the guide knows who waits for a vehicle, and whose registration is still open', async () => {
  const { book, send, shop, owner } = openShop()
  // Consent is kept before the first question is put to the guide.
  keepConsent(shop, owner.id, 'AI_PROCESSING', true)
  const hers = await book({ customerName: 'Hina', model: 'Pleasure' })
  await send(`POST /vehicle-deals/${hers.id}/allot`, { chassisNo: 'MBLHA10' })
  await send(`PATCH /vehicle-deals/${hers.id}`, { pdi: PDI_CHECKS })
  // The stages are sent one after the other, since delivery is accepted only from PDI.
  for (const to of ['PDI', 'DELIVERED']) await send(`POST /vehicle-deals/${hers.id}/stage`, { to })
  await book()
  // The first line of the answer is a heading; what is compared are the lines after it, one for
  // each booking.
  const say = async (message: string) =>
    (await send<{ say: string }>('POST /agent/guide/ask', { message })).data.say
      .split('\n')
      .slice(1)
  const [his, her] = ['Jignesh Rana · Hero Splendor', 'Hina · Hero Pleasure']
  // Asked in Gujarati how many bookings are pending: the delivered one is left out.
  expect(await say('કેટલા બુકિંગ બાકી છે?')).toEqual([his])
  await send(`PATCH /vehicle-deals/${hers.id}`, { financer: 'Tapti Finance', loanRs: '60000' })
  const owes = { message: 'તાપ્તી ફાઇનાન્સ પાસે કેટલા લેવાના?' }
  expect((await send('POST /agent/guide/ask', owes)).data['say']).toContain(
    'Tapti Finance પાસેથી ₹60,000',
  )
  // Asked in Hindi how many vehicles have registration pending. Delivery does not settle that, so
  // both bookings are named.
  expect(await say('आरटीओ कितनी गाड़ी का बाकी है')).toEqual([his, her])
})

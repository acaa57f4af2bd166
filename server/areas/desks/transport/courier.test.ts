/*
 * Tests the courier desk through its routes, from the quote for a parcel to delivery, cash taken
 * for the sender, the bill and the report. Each test opens a shop with the same rate chart and
 * fees, so the expected paise can be worked out by hand from the settings. Within a test the steps
 * build on each other: a parcel's status decides what is held, waiting or billed later, so moving
 * a step changes the sums after it. Some checks go past the routes and read the books or bills of
 * the shop directly.
 */
import { expect, test } from 'vitest'
import {
  type CourierParcel,
  type CourierQuote,
  type CourierReport,
  payWithGst,
} from '#/desks/transport/courier/rules/parcel'
import { type Bill, bills } from '#server/core/bills/bills'
import { balancesAt, paiseOn, sumsOf } from '#server/core/books/books'
import { ALL_DAYS } from '#server/core/books/voucher'
import { testShop } from '#server/demo/testShop'

/**
 * upToGrams is the heaviest weight the slab still takes. Money is in paise, written so that the
 * rupees stand out: 110_00 is 110.00.
 */
const slab = (upToGrams: number, ratePaise: number) => ({ upToGrams, ratePaise })

async function open() {
  // The clock is fixed at 11:30 in India on 22 December 2026; the day in the bill lines and the
  // dates asked of the books and the report rest on it.
  const { make, send, shop } = testShop('transport', '2026-12-22T06:00:00Z')
  // The slabs are sent out of order, so picking the first that fits would charge 251 grams as
  // 2000. The commission is 12.5 %, and the fee for cash on delivery 1.5 % but at least 40.00.
  await send('PUT /courier/settings', {
    chart: {
      zones: [
        {
          name: 'North',
          slabs: [slab(2000, 110_00), slab(250, 35_00), slab(1000, 70_00)],
          extraStepGrams: 500,
          extraStepPaise: 27_50,
        },
      ],
    },
    commissionBps: 1250,
    codFeeBps: 150,
    codFeeMinPaise: 40_00,
  })
  return { make, send, shop }
}

test('the lightest slab that fits, and each begun step above the last', async () => {
  const { send } = await open()
  // The zone is asked for in small letters while the chart says North, so the match must ignore
  // case.
  const quote = async (grams: number, codPaise = 0) =>
    (
      await send<CourierQuote>(
        `GET /courier/quote?zone=north&weightGrams=${grams}&codPaise=${codPaise}`,
      )
    ).data
  const freight = await Promise.all([250, 251, 1600, 3100].map((grams) => quote(grams)))
  // 250 grams still fits the first slab and 251 needs the next. 3100 is 1100 above the last slab,
  // which begins three steps of 500: 110.00 + 3 x 27.50 = 192.50.
  expect(freight.map(({ freightPaise }) => freightPaise)).toEqual([35_00, 70_00, 110_00, 192_50])
  // 1.5 % of 2400.00 is 36.00, so the least fee of 40.00 applies.
  expect((await quote(250, 2_400_00)).codFeePaise).toBe(40_00)
  // 1.5 % of 3130.50 is 46.9575, above the least fee and rounded to the nearest paisa.
  expect((await quote(250, 3_130_50)).codFeePaise).toBe(46_96)
})

test('cash of a receiver is held until it is handed on, and the sender is billed once', async () => {
  const { make, send, shop } = await open()
  const phone = '9825041188'
  const sender = await make('/contacts', { displayName: 'Anand Sarees', stateCode: '27', phone })
  const parcel = {
    consignorName: 'Anand Sarees',
    consignorContactId: sender.id,
    consigneeName: 'Rupal',
    zone: 'North',
    pieces: 1,
  }
  const first = await make('/courier/consignments', {
    ...parcel,
    weightGrams: 3100,
    codPaise: 900_00,
  })
  const second = await make('/courier/consignments', { ...parcel, weightGrams: 200 })
  const elsewhere = { ...parcel, zone: 'Moon', weightGrams: 200 }
  // The chart has no such zone and no freight was typed, so there is nothing to charge by. The
  // next parcel shows that a typed freight wins over the chart's 35.00.
  expect((await send('POST /courier/consignments', elsewhere)).details?.code).toBe('NO_FREIGHT')
  const told = { ...parcel, weightGrams: 200, freightPaise: 50_00 }
  expect(await make('/courier/consignments', told)).toMatchObject({
    freightPaise: 50_00,
    freightTyped: true,
  })
  const move = (body: object) =>
    send<CourierParcel>(`POST /courier/consignments/${first.id}/status`, body)
  // With cash to collect, delivery needs the name of whoever paid it.
  expect((await move({ status: 'DELIVERED' })).details?.code).toBe('NO_PAYER')
  const { data: delivered } = await move({ status: 'DELIVERED', receiverName: 'Rupal' })
  // The commission is taken on the freight alone: 12.5 % of 192.50 is 24.0625, so 24.06. The fee
  // for the cash isn't part of it.
  expect([delivered.codCollectedPaise, delivered.commissionPaise]).toEqual([900_00, 24_06])
  // A delivered parcel doesn't go back by a status call; it stays DELIVERED. Cancelling its
  // payment, further down, does take it back.
  expect((await move({ status: 'IN_TRANSIT' })).data.status).toBe('DELIVERED')

  // Somebody pressed it at the wrong door: the cash was never paid.
  const wrong = await make('/courier/consignments', {
    ...parcel,
    weightGrams: 200,
    codPaise: 70_00,
  })
  const paid = { status: 'DELIVERED', receiverName: 'Nobody' }
  await send(`POST /courier/consignments/${wrong.id}/status`, paid)
  const { data: money } = await send<{ items: { id: string; amountPaise: number }[] }>(
    'GET /payments',
  )
  // The amount singles out the payment, as the other one so far is 900.00.
  const payment = money.items.find(({ amountPaise }) => amountPaise === 70_00)
  await send(`POST /payments/${payment?.id}/cancel`, { reason: 'Wrong parcel' })
  const waiting = await send<{ items: CourierParcel[] }>(
    `GET /courier/consignments?status=cod&search=${phone}`,
  )
  // The parcels were sent without a phone, so the search has to reach the number of the sender's
  // contact. The parcel whose payment was cancelled no longer counts as holding cash.
  expect(waiting.data.items.map(({ id }) => id)).toEqual([first.id])
  // It is still to be delivered, and its cash to be taken.
  const again = () => send<CourierParcel>(`GET /courier/consignments/${wrong.id}`)
  expect((await again()).data).toMatchObject({ status: 'IN_TRANSIT', receiverName: null })
  const later = { status: 'DELIVERED', receiverName: 'Kamla' }
  await send(`POST /courier/consignments/${wrong.id}/status`, { ...later, mode: 'UPI' })
  expect((await again()).data).toMatchObject({ ...later, codCollectedPaise: 70_00 })
  // It is in the bank, and no drawer is to have it.
  const moneyBy = (mode: string) => paiseOn(sumsOf(shop, ALL_DAYS), { account: 'money', mode })
  // The cancelled 70.00 must leave CASH again, or it would show 970.00 here.
  expect(['CASH', 'UPI'].map(moneyBy)).toEqual([900_00, 70_00])

  // Cash held for senders lies in deposits. An account with no balance may be absent from the
  // list, hence the zero used in its place.
  const held = () => balancesAt(shop, '2026-12-31').find(({ account }) => account === 'deposits')
  const before = held()?.paise ?? 0
  const handOn = () => send('POST /courier/remittances', { ids: [first.id], toName: 'Anand' })
  expect((await handOn()).status).toBe(200)
  // Handing the money on debits deposits, so the balance rises by 900.00. A second try finds no
  // cash left for that parcel.
  expect((held()?.paise ?? 0) - before).toBe(900_00)
  expect((await handOn()).details?.code).toBe('NO_CASH')

  const ids = [first.id, second.id]
  const { data: made } = await send<{ invoiceId: string }>('POST /courier/bill', { ids })
  const { data: bill } = await send<Bill>(`GET /invoices/${made.invoiceId}`)
  // 192.50 + 40 + 35 = 267.50, with 18 % 315.65, rounded as the shop rounds.
  // The sender has no GSTIN: the parcel is supplied where it was handed over.
  expect([bill.totalPaise, bill.igstPaise]).toEqual([316_00, 0])
  const unbilled = async () => {
    const path = 'GET /courier/consignments?status=unbilled'
    const { data } = await send<{ items: CourierParcel[] }>(path)
    // Narrowed to the two billed parcels, because others made earlier in this test are unbilled
    // too.
    return data.items.filter(({ id }) => ids.includes(id)).length
  }
  // A draft doesn't make its parcels billed; issuing it does.
  expect(await unbilled()).toBe(2)
  await send(`POST /invoices/${made.invoiceId}/issue`, {})
  expect(await unbilled()).toBe(0)

  // Its draft has the fee for cash that never comes: 70 + 40, with 18 % 129.80.
  const cod = { ...parcel, weightGrams: 300, codPaise: 500_00 }
  const back = await make('/courier/consignments', cod)
  const { data: draft } = await send<{ invoiceId: string }>('POST /courier/bill', {
    ids: [back.id],
  })
  const total = async () => (await send<Bill>(`GET /invoices/${draft.invoiceId}`)).data.totalPaise
  // Read before the parcel is returned, since total asks for the invoice afresh each time.
  const billed = await total()
  const refused = { status: 'RETURNED', reason: 'Nobody home' }
  await send(`POST /courier/consignments/${back.id}/status`, refused)
  // Returning the parcel takes the fee of 40.00 off the draft: 70.00 with 18 % is 82.60, rounded
  // to 83.00.
  expect([billed, await total()]).toEqual([130_00, 83_00])
  const { data } = await send<CourierReport>('GET /courier/report?from=2026-12-22')
  // The 70.00 waiting is the parcel paid by UPI, which was never handed on. The returned parcel's
  // 500.00 counts in neither sum.
  expect(data).toMatchObject({ codRemittedPaise: 900_00, codWaitingPaise: 70_00 })
})

test('somebody who walks in is billed what he was told, and known customers as before', async () => {
  const { make, send, shop } = await open()
  const [walkIn, anand] = [
    await make('/contacts', { displayName: 'Cash customer' }),
    await make('/contacts', { displayName: 'Anand Sarees' }),
  ]
  const parcel = await make('/courier/consignments', {
    consignorName: 'Somebody',
    consigneeName: 'Rupal',
    zone: 'North',
    weightGrams: 200,
    pieces: 1,
    freightPaise: 75_00,
    codPaise: 3_000_00,
  })
  const ids = [parcel.id]
  // The parcel names no contact as its sender, so the bill needs a contactId in the call.
  expect((await send('POST /courier/bill', { ids })).details?.code).toBe('NO_CUSTOMER')
  const billFor = async (id: string, contactId: string) => {
    const { data } = await send<{ invoiceId: string }>('POST /courier/bill', {
      ids: [id],
      contactId,
    })
    return bills(shop).get(data.invoiceId)
  }
  const bill = await billFor(parcel.id, walkIn.id)
  const terms = { chargesGst: true, includesGst: false, roundsOff: true }
  // 1.5 % of 3000.00 is 45.00, above the least fee. 75.00 + 45.00 = 120.00, with 18 % 141.60,
  // rounded to 142.00.
  expect([bill.totalPaise, bill.contactId]).toEqual([142_00, walkIn.id])
  // payWithGst, given the same amounts and terms, must reach the total the server billed.
  expect(payWithGst([75_00, 45_00], terms).totalPaise).toBe(bill.totalPaise)
  // The draft follows its parcel, and still knows whom it is for.
  await send(`POST /courier/consignments/${parcel.id}/status`, { status: 'RETURNED', reason: 'No' })
  // Without the fee, 75.00 with 18 % is 88.50, and the half rounds up to 89.00.
  expect(bills(shop).get(bill.id)).toMatchObject({
    contactId: walkIn.id,
    totalPaise: 89_00,
  })

  const known = { consignorName: 'Anand Sarees', consignorContactId: anand.id }
  const sent = { ...known, consigneeName: 'Rupal', zone: 'North', weightGrams: 200, pieces: 1 }
  const other = await make('/courier/consignments', sent)
  // The parcel's own sender wins over the contactId in the call.
  expect((await billFor(other.id, walkIn.id)).contactId).toBe(anand.id)
})

test('a firm’s month is one bill, whose lines it can check', async () => {
  const { make, send, shop } = await open()
  const firm = await make('/contacts', { displayName: 'Jyoti Bearings' })
  const parcel = {
    consignorName: 'Jyoti Bearings',
    consignorContactId: firm.id,
    consigneeName: 'Kiran Motors',
    zone: 'City',
    weightGrams: 650,
    pieces: 1,
    freightPaise: 45_00,
  }
  const withNumber = await make('/courier/consignments', { ...parcel, partnerAwb: 'RX7140' })
  const ids = [withNumber.id]
  // Made one after another, not at once, so that the parcel numbers follow the order of ids. The
  // freight is typed because City isn't on the chart.
  while (ids.length < 130) ids.push((await make('/courier/consignments', parcel)).id)
  const { data } = await send<{ invoiceId: string }>('POST /courier/bill', { ids })
  const { totalPaise, lines } = bills(shop).get(data.invoiceId)
  // 130 x 45.00 = 5850.00, with 18 % 6903.00. Each parcel keeps a line of its own, with none
  // merged or cut off.
  expect([totalPaise, lines.length]).toEqual([6_903_00, 130])
  // The partner's number stands in the text just where the parcel has one; without it no gap or
  // stray comma is left.
  expect(lines.slice(0, 2).map(({ sourceName }) => sourceName)).toEqual([
    'Parcel CP-00001, RX7140, 22 Dec 2026, Kiran Motors, City, 0.65 kg',
    'Parcel CP-00002, 22 Dec 2026, Kiran Motors, City, 0.65 kg',
  ])
})

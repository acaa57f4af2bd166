/*
 * Runs the pharmacy's routes against a demo shop and checks the answers: refills falling due,
 * prescriptions, doctors, brands of one salt, patients, the inspector's register and what
 * distributors still owe. One helper opens a shop at a fixed moment and returns shorthands for
 * adding a medicine, a contact and an issued bill. Each test builds its data with these, changes
 * it through returns, corrections or payments, and reads the same list again. Dates matter
 * throughout, because what is due or lapsed is measured against the shop's clock.
 */
import { expect, test } from 'vitest'
import { bills } from '#server/core/bills/bills'
import { reissue } from '#server/core/bills/reissue'
import type { Refill } from '#server/core/pharmacy/refills'
import { testShop } from '#server/demo/testShop'

/**
 * The two lists the refill route answers with. With the clock at 22 December, a refill due on the
 * 20th is still among `items`, while one due on the 12th has moved to `lapsed`.
 */
interface Refills {
  items: Refill[]
  lapsed: Refill[]
}

/**
 * All tests here use the default start. Moving it would shift which refills are open or lapsed,
 * and the day on which returns are booked.
 */
async function pharmacy(start = '2026-12-22T06:00:00Z') {
  const server = testShop('pharmacy', start)
  const { make, send } = server
  const medicine = async (name: string, more: object = {}) =>
    (
      await make('/products', {
        name,
        hsnCode: '3004',
        defaultGstRateBps: 500,
        sellingPricePaise: 100_00,
        ...more,
      })
    ).id
  const person = async (displayName: string, more: object = {}) =>
    (await make('/contacts', { displayName, ...more })).id
  // Makes a draft and issues it at once. A line counts one piece unless it brings its own
  // quantity, and `more` adds fields of the bill itself, such as the patient or the doctor. The
  // result carries the ids of the bill's lines, which credit notes have to name.
  const sell = async (day: string, contactId: string, lines: object[], more: object = {}) => {
    const invoiceDate = `${day}T06:00:00.000Z`
    const { id } = await make('/invoices', {
      contactId,
      invoiceDate,
      lines: lines.map((line) => ({ quantity: '1', ...line })),
      ...more,
    })
    const { data, error } = await send<{ lines: { id: string }[]; invoiceNumber: string }>(
      `POST /invoices/${id}/issue`,
      {},
    )
    // `send` hands a refusal back as `error` instead of throwing. Without this line, a bill that
    // was not issued would only show up later as a puzzling list.
    if (error) throw new Error(error)
    return { id, ...data }
  }
  return { ...server, medicine, person, sell }
}

test('a refill is asked for until the medicine is bought again, given back or marked', async () => {
  const { send, medicine, person, sell } = await pharmacy()
  const saltComposition = 'Metformin 500 mg'
  const [metformin, telma] = [
    await medicine('Metformin', { saltComposition }),
    await medicine('Telma'),
  ]
  // Shares its salt with Metformin, which is what lets it stand in for Metformin when Lata buys
  // again.
  const otherBrand = await medicine('Glycomet', { saltComposition })
  const kiran = await person('Kiran Patel', { phone: '9825010011' })
  const [lata, rekha] = [await person('Lata Joshi'), await person('Rekha Rathod')]
  const nobody = await person('Walk-in customer')
  // A month's supply: bought on 20 November, it is due on 20 December.
  const month = (productId: string) => ({ productId, refillDays: 30 })

  // Due on 9 November and never bought again, so it has to turn up as lapsed.
  await sell('2026-10-10', rekha, [month(telma)])
  // Due on 19 November, but Lata buys Metformin again on the 21st, so this one may appear in
  // neither list.
  await sell('2026-10-20', lata, [month(metformin)])
  await sell('2026-11-12', lata, [month(telma)])
  // The last line is Telma once more, without a number of days. It must not cancel the refill that
  // the line before it asks for.
  await sell('2026-11-20', kiran, [month(metformin), month(telma), { productId: telma }])
  await sell('2026-11-21', lata, [month(metformin)], { patientName: 'Her mother' })
  // Nobody can be reminded behind a walk-in customer, so this bill must leave no refill.
  await sell('2026-11-22', nobody, [month(metformin)])
  const returned = await sell('2026-11-22', rekha, [month(metformin)])

  const due = async (period = '?') => (await send<Refills>(`GET /pharmacy/refills${period}`)).data
  const told = ({ items }: Refills) =>
    items.map(({ customerName, item, dueOn, status }) => [customerName, item, dueOn, status])
  const first = await due()
  expect(told(first)).toEqual([
    ['Kiran Patel', 'Metformin', '2026-12-20', 'OPEN'],
    ['Kiran Patel', 'Telma', '2026-12-20', 'OPEN'],
    ['Lata Joshi', 'Metformin', '2026-12-21', 'OPEN'],
    ['Rekha Rathod', 'Metformin', '2026-12-22', 'OPEN'],
  ])
  // The patient's name comes from the bill and the phone from the contact. Lata was added without
  // a number, hence null.
  expect(first.items[2]).toMatchObject({ patientName: 'Her mother', phone: null })
  expect(first.lapsed.map((line) => [line.customerName, line.dueOn])).toEqual([
    ['Rekha Rathod', '2026-11-09'],
    ['Lata Joshi', '2026-12-12'],
  ])
  // Both ends of the period count: from and to are the same day, and the refill due on it is
  // found.
  expect((await due('?from=2026-12-21&to=2026-12-21')).items).toHaveLength(1)

  const { data: note } = await send<{ id: string }>('POST /credit-notes', {
    originalInvoiceId: returned.id,
    reason: 'Doctor changed the medicine',
    lines: [{ originalInvoiceLineId: returned.lines[0]?.id, quantity: '1' }],
  })
  await send(`POST /credit-notes/${note.id}/issue`, {})
  // Bought again as another brand, without a word about the next time.
  await sell('2026-12-22', lata, [{ productId: otherBrand }])
  const [one, other] = first.items
  // The ids were read before the return and the new purchase, and still name Kiran's two refills.
  // Marking changes the status only, so even a refill that is DONE stays in the list.
  await send('POST /pharmacy/refills/mark', { lineIds: [one?.lineId], status: 'REMINDED' })
  await send('POST /pharmacy/refills/mark', { lineIds: [other?.lineId], status: 'DONE' })
  expect(told(await due())).toEqual([
    ['Kiran Patel', 'Metformin', '2026-12-20', 'REMINDED'],
    ['Kiran Patel', 'Telma', '2026-12-20', 'DONE'],
  ])
  // Lata's refill ended when she bought the other brand, so its line can no longer be marked.
  const gone = { lineIds: [first.items[2]?.lineId], status: 'REMINDED' }
  expect((await send('POST /pharmacy/refills/mark', gone)).details?.['code']).toBe('NO_REFILL')
})

test('whoever gave the next strip back, or never got it, is asked again', async () => {
  const { make, send, medicine, person, sell } = await pharmacy()
  const [telma, cotton] = [await medicine('Telma'), await medicine('Cotton')]
  const [kiran, lata] = [await person('Kiran Patel'), await person('Lata Joshi')]
  for (const one of [kiran, lata]) {
    // Due on 22 December, the very day the shop's clock shows.
    await sell('2026-11-22', one, [{ productId: telma, refillDays: 30 }])
  }
  // Telma has to stand first, because the return below credits `lines[0]`. It names no refill days
  // and still answers the refill from November.
  const lines = [{ productId: telma }, { productId: cotton }]
  const [wrong, returned] = [
    await sell('2026-12-20', kiran, lines),
    await sell('2026-12-20', lata, lines),
  ]
  const asked = async () =>
    (await send<Refills>('GET /pharmacy/refills?')).data.items.map((line) => line.customerName)
  expect(await asked()).toEqual([])
  // The corrected bill keeps only the cotton. Kiran never got the strip, so his November refill
  // opens again.
  await send(`PATCH /invoices/${wrong.id}`, { lines: [{ productId: cotton, quantity: '1' }] })
  const { data: note } = await send<{ id: string }>('POST /credit-notes', {
    originalInvoiceId: returned.id,
    reason: 'Side effects',
    lines: [{ originalInvoiceLineId: returned.lines[0]?.id, quantity: '1' }],
  })
  await send(`POST /credit-notes/${note.id}/issue`, {})
  expect(await asked()).toEqual(['Kiran Patel', 'Lata Joshi'])

  // The next strip was sent home with a challan, and billed by that.
  const { id: challan } = await make('/delivery-challans', {
    contactId: kiran,
    reason: 'SUPPLY_ON_APPROVAL',
    lines: [{ productId: telma, quantity: '1' }],
  })
  // The goods leave with the challan, and the invoice is made from it afterwards. Once that is
  // issued, it has to count as a purchase of Telma like one typed in at the counter.
  await make(`/delivery-challans/${challan}/dispatch`, {})
  const toBill = `POST /delivery-challans/${challan}/convert-to-invoice`
  const { invoiceId } = (await send<{ invoiceId: string }>(toBill)).data
  await make(`/invoices/${invoiceId}/issue`, {})
  expect(await asked()).toEqual(['Lata Joshi'])
})

test('a bill that is made anew for its tax keeps its prescription, and whose sale it was', async () => {
  const { send, medicine, person, shop, join } = await pharmacy()
  // No stock is entered for this medicine, so its policy has to allow a balance below zero for the
  // two pieces to be sold.
  const productId = await medicine('Alprax', { drugSchedule: 'H1', negativeStockPolicy: 'ALLOW' })
  // Ravi makes and issues the first bill, but the new one is made and issued outside his login.
  // The commission must not move with that.
  const ravi = join(shop, 'sales', 'Ravi')
  const { data: draft } = await ravi.send<{ id: string }>('POST /invoices', {
    contactId: await person('Kiran Patel'),
    invoiceDate: '2026-12-22T06:00:00Z',
    lines: [{ productId, quantity: '2' }],
    patientName: 'Kiran',
    doctorName: 'Dr. Rao',
    doctorRegNo: 'R-7',
  })
  await ravi.send(`POST /invoices/${draft.id}/issue`, {})
  const imageDataUrl = 'data:image/png;base64,AAAA'
  // The photo is stored under the id of the first bill, so it can be read under the new id only if
  // `reissue` takes it along.
  await send(`PUT /pharmacy/prescriptions/${draft.id}`, { imageDataUrl, consent: true })
  await send('PUT /garments/commission-rates', { userId: ravi.id, rateBps: 200 })

  const lineId = bills(shop).get(draft.id).lines[0]!.id
  const anew = reissue(shop, draft.id, lineId, { gstRateBps: 1200 }, 'Wrong rate')
  await send(`POST /invoices/${anew.id}/issue`, {})
  expect((await send(`GET /pharmacy/prescriptions/${anew.id}`)).data).toEqual({ imageDataUrl })
  // 200 basis points are 2 %: two pieces at 100.00 make 200.00 before tax, and 4.00 for Ravi. The
  // new tax rate does not touch that sum.
  expect((await send('GET /garments/commission')).data).toMatchObject({
    items: [{ userId: ravi.id, commissionPaise: 4_00 }],
  })
})

test('a doctor is listed once, with the bills that leave the number out', async () => {
  const { send, make, medicine, person, sell } = await pharmacy()
  const [productId, contactId] = [await medicine('Telma'), await person('Kiran Patel')]
  const doctor = { name: 'Dr. Amit Shah', clinic: null, phone: null, commissionBps: 725 }
  const { id } = await make('/pharmacy/doctor-master', { ...doctor, regNo: 'G-100' })
  // The second bill spells the listed doctor in small letters with two spaces and no number, and
  // counts as his. The third has his name but another number, so it is another doctor. Dr. Rao's
  // two bills become one entry, which takes its number from the bill that has it.
  for (const [doctorName, doctorRegNo] of [
    ['Dr. Amit Shah', 'G-100'],
    ['dr. amit  shah', undefined],
    ['Dr. Amit Shah', 'G-999'],
    ['Dr. Rao', undefined],
    ['Dr. Rao', 'R-7'],
  ]) {
    await sell('2026-12-20', contactId, [{ productId }], { doctorName, doctorRegNo })
  }
  const { data } = await send<{ items: Record<string, unknown>[] }>('GET /pharmacy/doctors')
  expect(data.items.map(({ name, regNo, source, bills }) => [name, regNo, source, bills])).toEqual([
    ['Dr. Amit Shah', 'G-100', 'master', 2],
    ['Dr. Rao', 'R-7', 'bills', 2],
    ['Dr. Amit Shah', 'G-999', 'bills', 1],
  ])
  const again = await send('POST /pharmacy/doctor-master', { ...doctor, regNo: 'G-100' })
  expect(again.details?.['code']).toBe('DOCTOR_THERE')
  await send(`PATCH /pharmacy/doctor-master/${id}`, { ...doctor, regNo: 'G-100', clinic: 'Civil' })
  await send(`DELETE /pharmacy/doctor-master/${id}`)
  // With the master entry deleted, doctors are still listed from the bills that name them.
  const left = await send<{ items: { source: string }[] }>('GET /pharmacy/doctors')
  expect(left.data.items.every(({ source }) => source === 'bills')).toBe(true)
})

test('the brands of a salt stand by their price, and patients by their last visit', async () => {
  const { send, medicine, person, sell } = await pharmacy()
  const saltComposition = 'Paracetamol 650 mg'
  const priced = (sellingPricePaise: number | null, mrpPaise: number | null) => ({
    saltComposition,
    sellingPricePaise,
    mrpPaise,
  })
  const dolo = await medicine('Dolo 650', priced(33_60, 33_60))
  // Calpol has no selling price, so it is compared by its MRP of 30.10. Its salt differs in
  // capitals and spacing, and must still fall into the same group as Dolo.
  await medicine('Calpol 650', { ...priced(null, 30_10), saltComposition: 'paracetamol  650MG' })
  await medicine('P-650', priced(null, null))
  await medicine('Crocin', { saltComposition: 'Paracetamol 500 mg' })
  interface Found {
    items: { salt: string; items: { name: string; moreThanCheapestPaise: number | null }[] }[]
  }
  const search = async (q: string) =>
    (await send<Found>(`GET /pharmacy/generic-search?q=${q}`)).data.items.map(({ salt, items }) => [
      salt,
      ...items.map(({ name, moreThanCheapestPaise }) => `${name} ${moreThanCheapestPaise}`),
    ])
  // A brand's name leads to the whole group of its salt, cheapest first. Dolo at 33.60 is 350
  // paise dearer than Calpol at 30.10. P-650 has no price at all, so it has no difference and
  // stands last.
  expect(await search('dolo')).toEqual([
    [saltComposition, 'Calpol 650 0', 'Dolo 650 350', 'P-650 null'],
  ])
  // One letter is too little to search by, although several names contain it. A salt without its
  // strength finds both groups, 650 mg and 500 mg; with the strength it finds one.
  expect(await search('p')).toEqual([])
  expect(await search('PARACETAMOL')).toHaveLength(2)
  expect(await search('paracetamol%20650%20mg')).toHaveLength(1)

  const tradeFields = { patientAge: 61, allergy: 'Penicillin', chronicMeds: 'Telma 40' }
  const kiran = await person('Kiran Patel', { phone: '9825010011', tradeFields })
  await person('Medico', { type: 'VENDOR' })
  const lata = await person('Lata Joshi')
  await person('Walk-in customer')
  await sell('2026-12-01', kiran, [{ productId: dolo }], { doctorName: 'Dr. Rao' })
  await sell('2026-12-21', kiran, [{ productId: dolo }])
  interface Patients {
    items: { name: string }[]
  }
  const { data } = await send<Patients>('GET /pharmacy/patients?')
  // The vendor and the walk-in customer are no patients. Lata has not bought anything yet and is
  // listed all the same, after Kiran.
  expect(data.items).toEqual([
    expect.objectContaining({ name: 'Kiran Patel', age: 61, visits: 2, lastVisit: '2026-12-21' }),
    expect.objectContaining({ id: lata, age: null, allergy: null, visits: 0, lastVisit: null }),
  ])
  expect((await send<Patients>('GET /pharmacy/patients?q=98250')).data.items).toHaveLength(1)
  const visits = await send<{ items: object[] }>(`GET /pharmacy/patients/${kiran}/visits`)
  // Latest visit first. The medicine costs 33.60 before tax and 35.28 with 5 %, which the bill
  // rounds to 35.00.
  expect(visits.data.items).toEqual([
    expect.objectContaining({ date: '2026-12-21', doctor: null, medicines: ['Dolo 650'] }),
    expect.objectContaining({ date: '2026-12-01', doctor: 'Dr. Rao', totalPaise: 35_00 }),
  ])
})

test('the inspector’s page follows each batch from its distributor to the patient and back', async () => {
  const { send, make, medicine, person, sell } = await pharmacy()
  // Stock is kept in tablets and a strip holds ten, so the figures expected below are tablets even
  // where a bill speaks of strips.
  const strips = { unit: 'TAB', unitRates: [{ unit: 'STRIP', factor: '10' }], tracksBatches: true }
  const productId = await medicine('Alprazolam', { drugSchedule: 'H1', ...strips })
  const tradeFields = { drugLicenceNo: 'GJ-20B-77' }
  const contactId = await person('Medico', { type: 'VENDOR', tradeFields })
  // Four strips paid for and one free bring 40 and 10 tablets into batch A1.
  const bill = await make('/purchases/bills', {
    billDate: '2026-12-02',
    billNumber: 'M/1',
    vendorName: 'Medico',
    contactId,
    lines: [
      {
        productId,
        description: 'Alprazolam',
        quantity: '4',
        freeQuantity: '1',
        unit: 'STRIP',
        unitFactor: '10',
        unitCostPaise: 20_00,
        gstRateBps: 500,
        batchNo: 'A1',
        batchExpDate: '2027-12-31',
      },
    ],
  })
  await send(`POST /purchases/bills/${bill.id}/receive`, { serials: [] })
  const doctor = { patientName: 'Kiran', doctorName: 'Dr. Rao', doctorRegNo: 'R-7' }
  const sold = await sell(
    '2026-12-10',
    await person('Kiran Patel'),
    [{ productId, quantity: '2', unit: 'STRIP' }],
    doctor,
  )
  await sell('2026-12-11', await person('City Clinic', { tradeFields }), [
    { productId, quantity: '5' },
  ])
  // A return counts in the unit of the line it refers to: one strip here, so ten tablets come
  // back.
  const { data: note } = await send<{ id: string }>('POST /credit-notes', {
    originalInvoiceId: sold.id,
    reason: 'Not needed any more',
    lines: [{ originalInvoiceLineId: sold.lines[0]?.id, quantity: '1' }],
  })
  await send(`POST /credit-notes/${note.id}/issue`, {})

  const { data } = await send(`GET /pharmacy/inspector/${productId}?from=2026-12-01&to=2026-12-31`)
  // Sold is 20 + 5 - 10 = 15, which leaves 35 of the 50. The return has a row of its own with a
  // minus, dated by the shop's clock and not by the sale.
  expect(data).toMatchObject({
    schedule: 'H1',
    totals: { bought: '50', sold: '15', onHand: '35' },
    batches: [{ batchNo: 'A1', quantityInStock: '35', supplier: 'Medico', boughtOn: '2026-12-02' }],
    purchases: [{ quantity: '40', freeQuantity: '10', supplierLicenceNo: 'GJ-20B-77' }],
    sales: [
      { date: '2026-12-10', patient: 'Kiran', doctor: 'Dr. Rao', batchNo: 'A1', quantity: '20' },
      { patient: null, buyer: 'City Clinic', buyerLicenceNo: 'GJ-20B-77', quantity: '5' },
      { date: '2026-12-22', patient: 'Kiran', quantity: '-10' },
    ],
  })
  // Bought and sold follow the days asked for, but `onHand` does not: it is 35 even for a month
  // before the first purchase.
  const none = await send(`GET /pharmacy/inspector/${productId}?from=2026-11-01&to=2026-11-30`)
  expect(none.data).toMatchObject({ totals: { bought: '0', sold: '0', onHand: '35' }, sales: [] })
})

test('what a distributor gives back is noted once, and never more than the return was worth', async () => {
  const { send, make, medicine, person } = await pharmacy()
  const productId = await medicine('Syrup')
  const contactId = await person('Medico', { type: 'VENDOR' })
  const bill = await make('/purchases/bills', {
    billDate: '2026-12-02',
    billNumber: 'M/1',
    vendorName: 'Medico',
    contactId,
    lines: [
      { productId, description: 'Syrup', quantity: '5', unitCostPaise: 100_00, gstRateBps: 500 },
    ],
  })
  const { data: received } = await send<{ lines: { id: string }[] }>(
    `POST /purchases/bills/${bill.id}/receive`,
    { serials: [] },
  )
  // Two pieces at 100.00 with 5 % tax make this return worth 210.00, the ceiling for the receipts
  // below.
  const { data: draft } = await send<{ id: string }>('POST /debit-notes', {
    originalPurchaseBillId: bill.id,
    purchaseBillLineId: received.lines[0]?.id,
    quantity: '2',
    reason: 'Near expiry',
  })
  const path = `/pharmacy/credit-claims/${draft.id}/receipts`
  const noted = (amountPaise: number, headers = {}) =>
    send<{ id: string }>(`POST ${path}`, { amountPaise, mode: 'BANK' }, headers)
  expect((await noted(1_00)).details?.['code']).toBe('RETURN_NOT_ISSUED')
  await send(`POST /debit-notes/${draft.id}/issue`, {})

  // The claims are read under `/auto` while the receipts are noted under `/pharmacy`, so both have
  // to work on the same records.
  const claims = async (open: boolean) => (await send(`GET /auto/credit-claims?open=${open}`)).data
  const key = { 'Idempotency-Key': 'one-press' }
  const { data: first } = await noted(200_00, key)
  // The same key gives back the first receipt instead of adding another. The next line proves it:
  // 210.00 less one 200.00 leaves 10.00, and 10.01 is a paisa too much.
  expect((await noted(200_00, key)).data).toEqual(first)
  expect((await noted(10_01)).error).toBe('Only ₹10.00 is still to come for this return.')
  expect(await claims(true)).toMatchObject({
    totals: { outstandingPaise: 10_00, claims: 1 },
    suppliers: [{ supplier: 'Medico', claims: 1, outstandingPaise: 10_00 }],
    items: [{ status: 'PART', expiry: true, daysWaiting: 0, receipts: [{ mode: 'BANK' }] }],
  })
  await noted(10_00)
  expect(await claims(true)).toMatchObject({ totals: { claims: 0 }, suppliers: [], items: [] })
  expect(await claims(false)).toMatchObject({ items: [{ status: 'SETTLED' }] })
  // Only the second receipt of 10.00 is left, so 200.00 is outstanding and the settled claim is
  // open again.
  await send(`DELETE /pharmacy/credit-claims/receipts/${first.id}`)
  expect(await claims(true)).toMatchObject({ totals: { outstandingPaise: 200_00 } })
})

test('what one distributor owes is one sum, whatever name stands on the bills', async () => {
  const { send, make, medicine, person } = await pharmacy()
  const productId = await medicine('Syrup')
  const contactId = await person('Medico', { type: 'VENDOR' })
  // Both bills belong to one contact under two vendor names, and each sends back one piece worth
  // 100.00 without tax.
  for (const vendorName of ['Medico', 'Medico Pharma']) {
    const bill = await make('/purchases/bills', {
      billDate: '2026-12-02',
      billNumber: vendorName,
      vendorName,
      contactId,
      lines: [
        { productId, description: 'Syrup', quantity: '5', unitCostPaise: 100_00, gstRateBps: 0 },
      ],
    })
    const { data } = await send<{ lines: { id: string }[] }>(
      `POST /purchases/bills/${bill.id}/receive`,
      { serials: [] },
    )
    const draft = await make('/debit-notes', {
      originalPurchaseBillId: bill.id,
      purchaseBillLineId: data.lines[0]?.id,
      quantity: '1',
      reason: 'Near expiry',
    })
    await send(`POST /debit-notes/${draft.id}/issue`, {})
  }
  const { data } = await send('GET /pharmacy/credit-claims?open=true')
  // `toMatchObject` wants arrays of the same length, so this also proves that there is one
  // supplier and not two.
  expect(data).toMatchObject({ suppliers: [{ claims: 2, outstandingPaise: 200_00 }] })
})

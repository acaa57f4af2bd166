/*
 * Follows a clinic's care from price list to plan, visit and bill, and checks the money, the tax,
 * the doctor named and the patients expected back. A visit has to be completed before it can be
 * billed, and the bill has to be issued before the visit stops counting as unbilled. The tests go
 * through the same requests a desk would send and set the shop's clock themselves, since what is
 * late or due depends on the day. The last test needs no plan: it works from ordinary bills that
 * carry a date to return.
 */
import { expect, test } from 'vitest'
import type { TradeReport } from '#/books/reports/client'
import { type CareDueVisit, type CarePlan, gstOnTop } from '#/desks/care/rules/plan'
import type { Bill } from '../../core/bills/bills'
import { testShop } from '../../demo/testShop'

test('visits have the price of their planning, and those that are done go on one bill', async () => {
  const { make, send } = testShop('clinic', '2026-12-22T06:00:00Z')
  const { id: contactId } = await make('/contacts', { displayName: 'Ravi Desai' })
  // Each price becomes one more procedure of the same name, so two prices make the duplicate that
  // is refused.
  const list = (...prices: number[]) =>
    send('PUT /care/settings/physio', {
      procedures: prices.map((ratePaise) => ({
        section: 'physio',
        name: 'Shoulder',
        ratePaise,
        sac: null,
      })),
    })
  expect((await list(320_00, 450_00)).details?.code).toBe('NAME_TWICE')
  await list(320_00)
  // The name is matched without regard to capitals: "shoulder" takes the ₹320 of "Shoulder".
  const visit = { plannedOn: '2026-12-20', procedure: 'shoulder' }
  const { id } = await make('/care/plans', {
    section: 'physio',
    patientName: 'Ravi Desai',
    visits: [visit],
  })
  // The later price of ₹900 must not reach the visit already planned at ₹320.
  await list(900_00)
  // Taping is not on the list, so the plan cannot be repeated until a price is sent with it. Two
  // times, two days apart, gives 30 December and 1 January.
  const more = { procedure: 'Taping', startOn: '2026-12-30', everyDays: 2, times: 2 }
  const repeat = (sent: object) => send<CarePlan>(`POST /care/plans/${id}/repeat`, sent)
  expect((await repeat(more)).details?.code).toBe('NO_PRICE')
  const { data: plan } = await repeat({ ...more, ratePaise: 110_00 })
  expect(plan.visits?.map(({ plannedOn, ratePaise }) => [plannedOn, ratePaise])).toEqual([
    ['2026-12-20', 320_00],
    ['2026-12-30', 110_00],
    ['2027-01-01', 110_00],
  ])
  // Seven days from 22 December end on the 29th, which leaves out the visit of the 30th. The one
  // of the 20th is still listed, as late.
  const due = await send<{ items: CareDueVisit[] }>('GET /care/due?section=physio&days=7')
  expect(due.data.items.filter(({ planId }) => planId === id)).toMatchObject([{ late: true }])

  const [first, second, third] = plan.visits?.map((one) => one.id) ?? []
  const complete = (of: string | undefined, body: object) =>
    send(`POST /care/visits/${of}/complete`, body)
  await complete(first, { status: 'DONE', doneOn: '2026-12-22' })
  await complete(second, { status: 'DONE', doneOn: '2026-12-22' })
  // Skipping a visit that is already done has no effect: it is billed below and counted among the
  // two done.
  await complete(second, { status: 'SKIPPED' })
  const bill = (visitIds: unknown[]) =>
    send<{ invoiceId: string }>(`POST /care/plans/${id}/bill`, { visitIds, contactId })
  // One visit not yet done is enough to refuse the whole bill.
  expect((await bill([first, third])).details?.code).toBe('NOT_DONE')
  const { data: made } = await bill([first, second])
  const { data } = await send<Bill>(`GET /invoices/${made.invoiceId}`)
  // ₹320 and ₹110, each at the price of its planning, with no tax.
  expect([data.totalPaise, data.totalTaxPaise]).toEqual([430_00, 0])
  const unbilled = async () =>
    (await send<{ items: CarePlan[] }>('GET /care/plans?section=physio&status=unbilled')).data.items
  // A draft bill leaves the plan among the unbilled; issuing it takes the plan off.
  expect(await unbilled()).toMatchObject([{ id }])
  await send(`POST /invoices/${made.invoiceId}/issue`, {})
  expect(await unbilled()).toEqual([])
  const { data: closed } = await send<CarePlan>(`POST /care/plans/${id}/close`, {})
  // Closing leaves nothing planned, although the third visit was not done.
  expect([closed.status, closed.done, closed.planned, closed.unbilled]).toEqual(['CLOSED', 2, 0, 0])
})

test('care that only makes look better bears GST, which the patient is told before', async () => {
  const { make, send, shop } = testShop('clinic', '2026-12-22T06:00:00Z')
  const { id: contactId } = await make('/contacts', {
    displayName: 'Ravi Desai',
    phone: '9825044102',
    tradeFields: { allergy: 'Penicillin' },
  })
  const animal = { animalName: 'Tommy', species: 'DOG' }
  /** Bills one visit, of a plan as a phone sends it, or as it was kept before GST was told. */
  async function billed(
    section: string,
    name: string,
    ratePaise: number,
    sac: string | null,
    isOld = false,
  ) {
    const procedures = [{ section, name, ratePaise, sac }]
    await send(`PUT /care/settings/${section}`, { procedures })
    const sent = {
      ...(section === 'vet' && animal),
      section,
      patientName: 'Ravi',
      contactId,
      visits: [{ plannedOn: '2026-12-22', procedure: name }],
    }
    const { data: plan } = await send<CarePlan>('POST /care/plans', sent)
    const [visit] = plan.visits ?? []
    // A plan made now already settles its tax, so the visit is changed in the records to stand for
    // one kept from before.
    if (isOld) shop.records('careVisit').change(visit!.id, { withoutGst: false })
    await send(`POST /care/visits/${visit?.id}/complete`, { status: 'DONE', doneOn: '2026-12-22' })
    const bill = { visitIds: [visit?.id] }
    // The phone and allergy were not sent with the plan; they come from the contact.
    expect(plan).toMatchObject({ phone: '9825044102', allergy: 'Penicillin' })
    const { data } = await send<{ invoiceId: string }>(`POST /care/plans/${plan.id}/bill`, bill)
    const { data: made } = await send<Bill>(`GET /invoices/${data.invoiceId}`)
    const { totalPaise, totalTaxPaise } = made
    // Whoever comes with an animal is no patient.
    expect(made).toMatchObject(
      section === 'vet' ? { tradeFields: { petName: 'Tommy' } } : { patientName: 'Ravi' },
    )
    // The tax told to the patient beforehand must equal the tax on the bill.
    if (!isOld) expect(gstOnTop(ratePaise, visit!)).toBe(totalTaxPaise)
    return [totalPaise, totalTaxPaise]
  }
  // 18% of ₹650 is ₹117, added on top.
  expect(await billed('vet', 'Grooming', 650_00, '999799')).toEqual([767_00, 117_00])
  // 5% of ₹3,600 is ₹180, added on top.
  expect(await billed('dental', 'Whitening', 3600_00, '999722')).toEqual([3780_00, 180_00])
  expect(await billed('vet', 'Check-up', 300_00, null)).toEqual([300_00, 0])
  expect(await billed('vet', 'Vaccine', 450_00, '998351')).toEqual([450_00, 0])
  // For an older visit the tax lies inside the price: ₹3,780 divided by 1.05 is ₹3,600, so the
  // patient still pays what he was told.
  expect(await billed('dental', 'Whitening', 3780_00, '999722', true)).toEqual([3780_00, 180_00])
})

const VORA = { doctorName: 'Dr Nisha Vora', doctorRegNo: 'A-1234' }
const RAO = { doctorName: 'Dr Amit Rao', doctorRegNo: 'A-77' }
const HERS = 'Dr Nisha Vora A-1234'

// Each row gives the doctors on earlier bills, the patient's regular doctor and the text expected
// on the new bill. A doctor counts if an earlier bill had his registration number. The patient's
// own is matched despite capitals and double spaces; a sole doctor is taken just where the patient
// has none.
test.each([
  ['the only doctor of the clinic', [VORA], '', HERS],
  ['of two, the patient’s own', [VORA, RAO], 'dr Nisha  Vora', HERS],
  ['of two, nobody', [VORA, RAO], '', ''],
  ['nobody who merely sent a sample', [{ doctorName: 'Dr Shah' }], '', ''],
  ['nobody in place of the patient’s own', [VORA], 'Dr Shah', ''],
])('a bill for treatment names %s', async (_who, doctors, regularDoctor, named) => {
  const { make, send } = testShop('clinic', '2027-02-09T06:00:00Z')
  const { id: others } = await make('/contacts', { displayName: 'Ravi Desai' })
  const work = { description: 'Check-up', hsnCode: '999312', gstRateBps: 0, unitPricePaise: 300_00 }
  // The clinic has no list of doctors here: they become known through issued bills, made out to
  // another contact so that they say nothing of this patient.
  for (const doctor of doctors) {
    const lines = [{ ...work, quantity: '1' }]
    const { id } = await make('/invoices', { ...doctor, contactId: others, lines })
    await send(`POST /invoices/${id}/issue`, {})
  }
  const patientName = 'Harsh Mehta'
  const patient = { displayName: patientName, tradeFields: { regularDoctor } }
  const { id: contactId } = await make('/contacts', patient)
  const visit = { plannedOn: '2027-02-09', procedure: 'Crown', ratePaise: 3600_00 }
  const sent = { section: 'dental', patientName, contactId, visits: [visit] }
  const { data: plan } = await send<CarePlan>('POST /care/plans', sent)
  const visitIds = plan.visits?.map(({ id }) => id) ?? []
  const done = { status: 'DONE', doneOn: '2027-02-09' }
  await send(`POST /care/visits/${visitIds[0]}/complete`, done)
  const bill = await send<{ invoiceId: string }>(`POST /care/plans/${plan.id}/bill`, { visitIds })
  const { invoiceId } = bill.data
  await send(`POST /invoices/${invoiceId}/issue`, {})
  const { data: paper } = await send<{ slip: { tradePairs: [string, string][] } }>(
    `GET /billing-deliveries/documents/INVOICE/${invoiceId}/preview`,
  )
  // Name and number are separate pairs, joined here by a space; with no doctor the result is an
  // empty text.
  const pairs = paper.slip.tradePairs.filter(([label]) => label.startsWith('Doctor'))
  expect(pairs.map(([, text]) => text).join(' ')).toBe(named)
})

test('whoever is told on the bill to come again is expected until the next visit', async () => {
  const { make, shop, join, clock } = testShop('clinic', '2027-01-13T06:00:00Z')
  const { id: walkIn } = await make('/contacts', { displayName: 'Walk-in customer' })
  const { id: father } = await make('/contacts', { displayName: 'Ravi Desai', phone: '9825011111' })
  const { id: serviceItemId } = await make('/service-items', {
    name: 'Consultation',
    sacCode: '999312',
    defaultGstRateBps: 0,
    sellingPricePaise: 400_00,
  })
  // The bill is dated by the test's clock, so moving the clock is what puts one visit after
  // another.
  const visit = async (contactId: string, patientName: string, comeAgainOn?: string) => {
    const { send } = join(shop)
    const { data } = await send<Bill & { id: string }>('POST /invoices', {
      contactId,
      patientName,
      invoiceDate: new Date(clock.now).toISOString(),
      lines: [{ serviceItemId, quantity: '1' }],
      ...(comeAgainOn && { tradeFields: { comeAgainOn } }),
    })
    await send(`POST /invoices/${data.id}/issue`, {})
  }
  const expected = async () => {
    const { data } = await join(shop).send<TradeReport>('GET /insights/trade/clinicFollowUps')
    return data.rows.map(({ day, customer, phone }) => [day, customer, phone])
  }
  await visit(walkIn, 'Hetal', '2027-01-27')
  await visit(father, 'Mira', '2027-01-20')
  // Father and daughter share a contact, so patients have to be told apart by name.
  await visit(father, 'Ravi Desai', '2027-03-20')
  // Her medicine, an hour later.
  clock.now += 3_600_000
  // A second bill on the same day does not count as coming again, so Hetal is still expected.
  await visit(walkIn, 'Hetal')
  clock.now += 86_400_000
  // Another walk-in customer does not answer for Hetal, though both are billed to the same
  // contact.
  await visit(walkIn, 'Jignesh')
  // This bill goes to the father's contact without a patient name and leaves Mira expected.
  await visit(father, '')
  const [hetal, mira] = [
    ['2027-01-27', 'Hetal', null],
    ['2027-01-20', 'Mira', '9825011111'],
  ]
  // The earlier day comes first, and the walk-in contact has no phone to show.
  expect(await expected()).toEqual([mira, hetal])
  clock.now = Date.parse('2027-02-05T06:00:00Z')
  // "hetal " is taken as Hetal despite the small letter and the space, so her row goes. Mira, 16
  // days late, stays.
  await visit(walkIn, 'hetal ')
  expect(await expected()).toEqual([mira])
  clock.now = Date.parse('2027-02-20T06:00:00Z')
  // By now Mira is 31 days late and is no longer listed.
  expect(await expected()).toEqual([])
})

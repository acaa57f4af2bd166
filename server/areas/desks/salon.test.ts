/*
 * Drives the salon desk by its routes and checks what visits, wallets, vouchers and packages do to
 * bills, stock, reminders and staff pay. Each test calls open for a shop with one client, adds
 * services, saves visits or sells passes, issues the bills and reads the outcome back. The steps
 * of a test build on one another, so a moved line changes the sums after it. Amounts are in paise,
 * written so that 1_100_00 is 1,100 rupees. Where a code of refusal is expected the call goes
 * through send, whose reply carries it in details.
 */
import { expect, test } from 'vitest'
import type { StaffSheet } from '#/desks/jobs/people/client'
import type { SalonPass, SalonReport, TouchUpDue } from '#/desks/salon/rules/salon'
import type { Bill } from '../../core/bills/bills'
import { reissue } from '../../core/bills/reissue'
import type { Business } from '../../core/business/business'
import { owedInAllBy } from '../../core/figures/owedInAll'
import { earnedIn, profitLoss } from '../../core/figures/statements'
import { toRemind } from '../../core/reminders/toRemind'
import { saveTrustSettings } from '../../core/settings/trust'
import { onHandOf } from '../../core/stock/stock'
import { creditBill } from '../../demo/testCredit'
import { testShop } from '../../demo/testShop'

/**
 * The rate is in basis points: 500 is 5%, so a service priced at 400.00 is billed at 420.00.
 */
const SERVICE = { sacCode: '999721', defaultGstRateBps: 500, isGstExempt: false, isActive: true }

/**
 * Gives a test its shop, a client and two helpers. The clock starts at 06:00 UTC, which is 11:30
 * in India, so 22 December is today by either reckoning. The server's own parts are spread into
 * the result, which is how tests reach shop, clock and join.
 */
async function open() {
  const server = testShop('services', '2026-12-22T06:00:00Z')
  const { make, send } = server
  const { id: contactId } = await make('/contacts', {
    displayName: 'Hetal Joshi',
    stateCode: '27',
  })
  // The price is given before tax, and only the id comes back, since visits and packages refer to
  // a service by it.
  const service = async (name: string, sellingPricePaise: number) =>
    (await make('/service-items', { ...SERVICE, name, sellingPricePaise })).id
  // The invoice is read again after it is issued, so a test checks the stored bill and not the
  // reply to the issuing.
  const issue = async (invoiceId: string) => {
    await send(`POST /invoices/${invoiceId}/issue`, {})
    return (await send<Bill & { id: string }>(`GET /invoices/${invoiceId}`)).data
  }
  return { ...server, contactId, service, issue }
}

test('a visit is priced by hair and tier, its wallet pays, and the products are taken off', async () => {
  const { make, send, contactId, service, issue } = await open()
  const [spa, facial] = [await service('Hair spa', 1_100_00), await service('Clean-up', 800_00)]
  const cream = await make('/products', {
    name: 'Cream',
    unit: 'KGS',
    purchasePricePaise: 1_400_00,
  })
  // The client below fits both rates, as a woman and by her long hair. The one for LONG is taken:
  // 1,600.00, and neither 1,350.00 nor the plain 1,100.00.
  const rates = [
    { variant: 'WOMEN', pricePaise: 1_350_00 },
    { variant: 'LONG', pricePaise: 1_600_00 },
  ]
  await send(`PUT /salon/services/${spa}/rates`, { rates })
  // At 1,400.00 a kilogram, 0.045 of the cream costs 63.00, which is what the margin below is
  // short of the earnings.
  const usage = [{ productId: cream.id, quantity: '0.045' }]
  await send(`PUT /salon/services/${spa}/setup`, { touchUpDays: 10, usage })
  // 750 basis points take 7.5% off the whole visit, the service without rates of its own included.
  const { id: tierId } = await make('/salon/tiers', { name: 'Silver', discountBps: 750 })
  const file = { gender: 'WOMEN', hairLength: 'LONG', tierId, notes: null }
  await send(`PUT /salon/clients/${contactId}`, file)

  const visit = {
    contactId,
    day: '2026-12-15',
    lines: [
      { serviceItemId: spa, stylist: 'Rekha' },
      { serviceItemId: facial, stylist: 'Meena' },
    ],
    tipPaise: 101,
    makeBill: true,
  }
  const { data: made } = await send<{ invoiceId: string }>('POST /salon/sittings', visit)
  // 1,600.00 and 800.00 make 2,400.00. Less 7.5% that is 2,220.00, and 5% tax of 111.00 brings the
  // bill to 2,331.00. The tip is not on it.
  const bill = await issue(made.invoiceId)
  // She is from Mumbai, and her hair was cut here.
  expect([bill.totalPaise, bill.igstPaise]).toEqual([2_331_00, 0])

  const money = { contactId, amountPaise: 1_800_00, source: 'CASH' }
  const wallet = await make('/salon/passes/wallet', { ...money, amountPaise: 1_000_00 })
  // Topped up, it is the same one.
  const more = await make('/salon/passes/wallet', { ...money, amountPaise: 800_00 })
  expect(more.id).toBe(wallet.id)
  const pay = (pass: string) =>
    send<SalonPass>(`POST /salon/passes/${pass}/use`, { invoiceId: bill.id })
  // Both top-ups, 1,800.00 together, go to the bill and 531.00 stays due. A wallet that is empty
  // is closed, so using it again is refused below.
  expect((await pay(wallet.id)).data).toMatchObject({ balancePaise: 0, open: false })
  const due = async () => (await send<Bill>(`GET /invoices/${bill.id}`)).data.balanceDuePaise
  expect(await due()).toBe(531_00)
  expect((await pay(wallet.id)).details?.code).toBe('PASS_CLOSED')
  // Setting contactId to undefined overrides the one from the spread, so the voucher belongs to a
  // name and to no client. It still pays this client's bill: 1,800.00 less 531.00 leaves 1,269.00.
  const voucher = await make('/salon/passes/voucher', {
    ...money,
    contactId: undefined,
    holderName: 'Ravi',
  })
  expect((await pay(voucher.id)).data.balancePaise).toBe(1_269_00)
  expect(await due()).toBe(0)
  const giveBack = async (amount: object) =>
    (await send<SalonPass>(`POST /salon/passes/${voucher.id}/give-back`, amount)).data
  expect((await giveBack({ amountPaise: 269_00, source: 'CASH' })).balancePaise).toBe(1_000_00)
  // Without an amount, whatever is left is given back, here 1,000.00, and the voucher closes.
  expect(await giveBack({ source: 'UPI' })).toMatchObject({ balancePaise: 0, open: false })

  const report = async () =>
    (await send<SalonReport>('GET /salon/report?from=2026-12-15&to=2026-12-15')).data
  const { visits, tipsByPerson } = await report()
  // Earnings are counted without tax and tip, hence 2,220.00. The cream for 63.00 comes off to
  // give the margin of 2,157.00.
  expect(visits).toMatchObject([{ earnedPaise: 2_220_00, marginPaise: 2_157_00 }])
  // She was not satisfied, and paid for half of it.
  await creditBill(send, bill, 0.5)
  // Half of the earnings go, but the cream stays used up in full: 1,110.00 less 63.00 is 1,047.00.
  expect((await report()).visits).toMatchObject([{ earnedPaise: 1_110_00, marginPaise: 1_047_00 }])
  // A tip of 101 paise cannot be halved evenly, so the odd paisa goes to the stylist of the first
  // line.
  expect(tipsByPerson).toEqual([
    { name: 'Rekha', paise: 51 },
    { name: 'Meena', paise: 50 },
  ])
  const touchUps = async () =>
    (await send<{ items: TouchUpDue[] }>('GET /salon/clients/due?ahead=3')).data.items
  // The spa was on 15 December and is due again after 10 days. With ahead=3, counted from the
  // 22nd, the 25th is the last day that can still show.
  const her = [{ name: 'Hetal Joshi', dueOn: '2026-12-25' }]
  expect(await touchUps()).toMatchObject(her)
  // Whoever has a time for it needs no reminder; one for a haircut is another matter.
  const book = (serviceItemId?: string) =>
    make('/salon/appointments', {
      day: '2026-12-26',
      startTime: '11:00',
      walkIn: false,
      contactId,
      serviceItemId,
    })
  await book(await service('Haircut', 400_00))
  expect(await touchUps()).toMatchObject(her)
  // Both times are booked before the loop begins. The first round therefore checks them together,
  // and the second checks that a booking which names no service is enough to silence the reminder.
  // Each is cancelled after its check.
  for (const { id } of [await book(spa), await book()]) {
    expect(await touchUps()).toEqual([])
    await send(`PATCH /salon/appointments/${id}`, { status: 'CANCELLED' })
  }
})

test('a wallet pays on its last day, and no longer', async () => {
  const { make, shop, join, clock, contactId, service, issue } = await open()
  // The last day falls on the day after the visit, so the wallet can be tried on both sides of its
  // end by moving the clock.
  const money = { contactId, amountPaise: 900_00, source: 'CASH', validTill: '2026-12-23' }
  const wallet = await make('/salon/passes/wallet', money)
  const serviceItemId = await service('Haircut', 400_00)
  const visit = { contactId, day: '2026-12-22', lines: [{ serviceItemId }], makeBill: true }
  // The two visits are saved side by side. Promise.all keeps the order of its input, so bills[0]
  // and bills[1] are settled whichever ends first.
  const bills = await Promise.all(
    [1, 2].map(async () => {
      const { data } = await join(shop).send<{ invoiceId: string }>('POST /salon/sittings', visit)
      return issue(data.invoiceId)
    }),
  )
  const pay = (at: number) =>
    join(shop).send<SalonPass>(`POST /salon/passes/${wallet.id}/use`, { invoiceId: bills[at]?.id })
  // 18:00 UTC is 23:30 in India, still the last day. The bill is 420.00 with tax, which leaves
  // 480.00 of the 900.00.
  clock.now = Date.parse('2026-12-23T18:00:00Z')
  expect((await pay(0)).data).toMatchObject({ balancePaise: 480_00, open: true })
  // An hour later it is 00:30 on the 24th in India, though the date in UTC is still the 23rd. The
  // wallet has money enough for the second bill, so only its date can refuse it.
  clock.now = Date.parse('2026-12-23T19:00:00Z')
  expect((await pay(1)).details?.code).toBe('PASS_CLOSED')
})

test('whose wallet pays all that they owe is reminded of nothing, and whose does not of all of it', async () => {
  const { shop, clock, contactId, service, join } = await open()
  // The day is fixed at 22 December, so the visit added after the clock has moved is an old one
  // too.
  const visit = async (serviceItemId: string) => {
    const body = { contactId, day: '2026-12-22', lines: [{ serviceItemId }], makeBill: true }
    const { data } = await join(shop).send<{ invoiceId: string }>('POST /salon/sittings', body)
    await join(shop).send(`POST /invoices/${data.invoiceId}/issue`, {})
  }
  const threading = await service('Threading', 300_00)
  const keratin = await service('Keratin', 2_000_00)
  await visit(threading)
  // Fifty days later the unpaid 300.00 with its 5% tax is up for a reminder.
  clock.now = Date.parse('2027-02-10T06:00:00Z')
  const reminded = () => toRemind(shop).map(({ owedPaise }) => owedPaise)
  expect(reminded()).toEqual([315_00])
  // The wallet holds more than the 315.00 owed now and less than the 2,415.00 owed once the second
  // bill is there. It is still valid on the day the clock stands at.
  const money = { contactId, amountPaise: 1_687_00, source: 'CASH', validTill: '2027-02-20' }
  await join(shop).send('POST /salon/passes/wallet', money)
  expect(reminded()).toEqual([])
  const link = await join(shop).send('POST /messaging/remind-all/link', { contactId })
  expect(link.error).toBe('Their wallet pays all that they owe.')
  // The wallet only holds the reminder back. Nothing has been paid from it yet, so the client
  // still owes the full 315.00.
  expect(owedInAllBy(shop, contactId)).toBe(315_00)
  const dues = () =>
    join(shop).send<{ isInWallet: boolean }>(`GET /billing-reports/dues/${contactId}`)
  expect((await dues()).data.isInWallet).toBe(true)

  await visit(keratin)
  // 315.00 and 2,100.00 are asked for in full. The 1,687.00 in the wallet is not taken off, which
  // would have left 728.00.
  expect(reminded()).toEqual([2_415_00])
  expect((await dues()).data.isInWallet).toBe(false)
})

test('sessions are given once the package is billed, and a second one on a day is asked about', async () => {
  const { send, shop, contactId, service, issue } = await open()
  const serviceItemId = await service('Massage', 900_00)
  const sold = { contactId, name: '2 massages', serviceItemId, sessions: 2, pricePaise: 1_500_00 }
  const sell = async () =>
    (await send<{ id: string; invoiceId: string }>('POST /salon/passes/package', sold)).data
  const { id, invoiceId } = await sell()
  const tick = (body = {}) => send<SalonPass>(`POST /salon/passes/${id}/use`, body)
  // Selling the package only makes a draft, and no session is given before that is issued.
  expect((await tick()).details?.code).toBe('BILL_NOT_ISSUED')
  const bill = await issue(invoiceId)
  expect(bill.totalPaise).toBe(1_575_00)
  // Its sessions are paid by the bill that takes the place of a wrong one.
  const anew = reissue(shop, invoiceId, bill.lines[0]!.id, { hsnCode: '999722' }, 'Wrong code')
  await issue(anew.id)
  // The reply is kept because the undo further down needs the id of this first use.
  const { data: first } = await tick()
  expect((await tick()).details?.code).toBe('SESSION_ALREADY_TODAY')
  // Confirmed, the second session of the day is given; it is also the last of the two, so the
  // package closes.
  expect((await tick({ confirmDuplicate: true })).data).toMatchObject({
    sessionsLeft: 0,
    open: false,
  })
  // Undoing the first use brings the count from 0 back to 1. Cancelling the bill afterwards leaves
  // that session on the package but closes it, so sessionsLeft alone does not tell whether one can
  // be given.
  await send(`POST /salon/passes/${id}/uses/${first.uses[0]?.id}/undo`, {})
  await send(`POST /invoices/${anew.id}/cancel`, { reason: 'Wrong client' })
  const { data } = await send<{ items: SalonPass[] }>('GET /salon/passes?kind=PACKAGE')
  expect(data.items.find((pass) => pass.id === id)).toMatchObject({
    sessionsLeft: 1,
    status: 'CANCELLED',
    open: false,
  })
})

test('the sessions of a package that are paid back are not given', async () => {
  const { send, contactId, service, issue } = await open()
  const serviceItemId = await service('Hair spa', 900_00)
  // 4,725.00 over six sessions is exactly 787.50, so the bill has six pieces. 5,000.00 over six is
  // 833.33 and a remainder, so it has one piece at the full price.
  const pack = { contactId, name: '6 spas', serviceItemId, sessions: 6 }
  // What does not come to its price by the session is billed as one, of which a part comes back.
  for (const [pricePaise, quantity, eachPaise] of [
    [4_725_00, 6, 787_50],
    [5_000_00, 1, 5_000_00],
  ]) {
    const { data } = await send<{ id: string; invoiceId: string }>('POST /salon/passes/package', {
      ...pack,
      pricePaise,
    })
    const bill = await issue(data.invoiceId)
    expect(bill.taxableAmountPaise).toBe(pricePaise)
    expect(bill.lines).toMatchObject([{ unitPricePaise: eachPaise }])
    expect(Number(bill.lines[0]?.quantity)).toBe(quantity)
    // Five sixths of the money is five of the six sessions, also where the bill has a single
    // piece. One session is left to give.
    await creditBill(send, bill, 5 / 6)
    const tick = () =>
      send<SalonPass>(`POST /salon/passes/${data.id}/use`, { confirmDuplicate: true })
    // The single session that was not paid back is given, and the next is refused although only
    // two were ever asked for.
    expect((await tick()).data).toMatchObject({ sessionsLeft: 0, open: false })
    expect((await tick()).details?.code).toBe('PASS_CLOSED')
  }
})

test('a session pays for a visit until all the money of its package went back', async () => {
  const { send, contactId, service, issue } = await open()
  const serviceItemId = await service('Hair spa', 900_00)
  const pack = { contactId, name: '4 spas', serviceItemId, sessions: 4, pricePaise: 3_200_00 }
  const { data: sold } = await send<{ invoiceId: string }>('POST /salon/passes/package', pack)
  const bill = await issue(sold.invoiceId)
  const visited = { contactId, lines: [{ serviceItemId }], makeBill: false }
  // Saving the visit uses a session of the package for its one line, with no bill made. That is
  // why billing it is refused at first.
  const { data: visit } = await send<{ id: string }>('POST /salon/sittings', visited)
  const billed = () => send<{ invoiceId: string }>(`POST /salon/sittings/${visit.id}/bill`, {})
  // Who gives back two has paid for the one that was used.
  await creditBill(send, bill, 1 / 2)
  expect((await billed()).details?.code).toBe('PAID_BY_SESSIONS')
  await creditBill(send, bill, 1 / 2)
  // With the second half gone, no session is paid for any more. The visit is now charged at the
  // service's own price: 900.00 and 5% make 945.00, not the 800.00 of a session.
  expect((await issue((await billed()).data.invoiceId)).totalPaise).toBe(945_00)
})

test('a stylist who is taken is asked about, and a walk-in gets the next token', async () => {
  const { make, send } = await open()
  const day = '2027-01-05'
  const booking = { day, walkIn: false, startTime: '15:00', clientName: 'Asha', stylist: 'Rekha' }
  const { id } = await make('/salon/appointments', booking)
  // Twenty minutes after the other start, and with the name in small letters: the clash is found
  // by overlap and without regard to case.
  const close = { ...booking, startTime: '15:20', stylist: 'rekha' }
  expect((await send('POST /salon/appointments', close)).details?.code).toBe('APPOINTMENT_CLASH')
  const move = (status: string) => send(`PATCH /salon/appointments/${id}`, { status })
  // A booked time is not set to DONE by a plain change of status.
  expect((await move('DONE')).details?.code).toBe('APPOINTMENT_MOVED')
  await move('CANCELLED')
  // The same booking goes through once the first is cancelled, so a cancelled time no longer holds
  // its stylist.
  expect((await send('POST /salon/appointments', close)).status).toBe(200)
  const walkIn = { day, walkIn: true, clientName: 'Ravi' }
  const { data } = await send<{ tokenNo: number }>('POST /salon/appointments', walkIn)
  // Two timed bookings already exist on this day, one of them cancelled, and the walk-in still
  // gets number 1: they take no token.
  expect(data.tokenNo).toBe(1)
})

test('a visit is saved once, and billed again once its bill is cancelled', async () => {
  const { make, send, contactId, service } = await open()
  const serviceItemId = await service('Haircut', 300_00)
  const { id: appointmentId } = await make('/salon/appointments', {
    day: '2026-12-22',
    walkIn: true,
    contactId,
  })
  const visit = { contactId, lines: [{ serviceItemId }], appointmentId, makeBill: true }
  const save = () => send<{ id: string; invoiceId: string }>('POST /salon/sittings', visit)
  // Another phone was wrong: the client is there.
  await send(`PATCH /salon/appointments/${appointmentId}`, { status: 'CANCELLED' })
  const { data: saved } = await save()
  // The first save took the cancelled appointment all the same. The second finds it already used
  // by a visit, which keeps a repeated request from making another visit and bill.
  expect((await save()).details?.code).toBe('APPOINTMENT_MOVED')
  const bill = async () =>
    (await send<{ invoiceId: string }>(`POST /salon/sittings/${saved.id}/bill`, {})).data.invoiceId
  // While the bill stands, asking for one again gives the same invoice. Only after the cancelling
  // below is a new one made.
  expect(await bill()).toBe(saved.invoiceId)
  await send(`POST /invoices/${saved.invoiceId}/cancel`, { reason: 'Wrong price' })
  expect(await bill()).not.toBe(saved.invoiceId)
})

test('an allergy that only the duplicate of a client knew is still known', async () => {
  const { make, send, contactId } = await open()
  const { id: twin } = await make('/contacts', { displayName: 'Hetal J.' })
  // A file with nothing in it, spread into the two below so that each client knows what the other
  // does not.
  const file = { gender: null, hairLength: null, tierId: null, notes: null }
  await send(`PUT /salon/clients/${contactId}`, { ...file, gender: 'WOMEN', notes: 'Likes tea' })
  await send(`PUT /salon/clients/${twin}`, { ...file, hairLength: 'LONG', notes: 'No ammonia' })
  await send('POST /merge', { kind: 'party', keepId: contactId, removeId: twin })
  const read = async () => (await send(`GET /salon/clients/${contactId}`)).data
  // Merging fills the gaps of the client that is kept: gender was known there, and the hair length
  // comes from the duplicate.
  expect(await read()).toMatchObject({ gender: 'WOMEN', hairLength: 'LONG' })
  // The two lookaheads accept the notes in either order, and the s flag lets them stand on
  // separate lines.
  expect(await read()).toMatchObject({ notes: expect.stringMatching(/(?=.*ammonia)(?=.*tea)/s) })
  // An empty file saved after the merge really clears the fields; what came from the duplicate
  // does not show through again.
  await send(`PUT /salon/clients/${contactId}`, file)
  expect(await read()).toMatchObject({ hairLength: null, notes: null })
})

test('a client’s own page tells of an allergy, and whoever is deleted is not reminded', async () => {
  const { send, contactId, service } = await open()
  const serviceItemId = await service('Hair colour', 1_600_00)
  // Ten days after 15 December is the 25th, which the list reaches from the 22nd even when the
  // call names no ahead.
  await send(`PUT /salon/services/${serviceItemId}/setup`, { touchUpDays: 10, usage: [] })
  const visit = { contactId, day: '2026-12-15', lines: [{ serviceItemId }], makeBill: false }
  await send('POST /salon/sittings', visit)
  // The allergy is written to the contact, not to the salon's file, and must still show when the
  // client is read there.
  await send(`PATCH /contacts/${contactId}`, { tradeFields: { allergy: 'Ammonia' } })
  expect((await send(`GET /salon/clients/${contactId}`)).data).toMatchObject({ allergy: 'Ammonia' })
  const due = async () =>
    (await send<{ items: TouchUpDue[] }>('GET /salon/clients/due')).data.items.length
  expect(await due()).toBe(1)
  await send(`DELETE /contacts/${contactId}`)
  expect(await due()).toBe(0)
})

test('a facial of a half-used package costs nothing, and a wallet is offered for the rest', async () => {
  const { make, send, contactId, service, issue } = await open()
  const facial = await service('Facial', 1_200_00)
  // With 5% tax this comes to 1,415.9985, and the bill shows 1,416.00.
  const threading = await service('Threading', 1_348_57)
  const pack = { contactId, name: 'Facials', serviceItemId: facial, sessions: 4, pricePaise: 0 }
  const sold = await make('/salon/passes/package', pack)
  // A package sold for nothing has no bill to wait for, so its sessions can be used at once.
  expect(sold).toMatchObject({ invoiceId: null })
  const visit = async (lines: object[]) => {
    const body = { contactId, lines, makeBill: true }
    return (await send<{ id: string; invoiceId: string }>('POST /salon/sittings', body)).data
  }
  const left = async () =>
    (await send<{ items: SalonPass[] }>('GET /salon/passes?kind=PACKAGE')).data.items[0]
      ?.sessionsLeft
  const alone = await visit([{ serviceItemId: facial }])
  // The one line of this visit is paid by a session, so nothing is left to bill. The package goes
  // from four to three.
  expect([alone.invoiceId, await left()]).toEqual([null, 3])
  const again = await send(`POST /salon/sittings/${alone.id}/bill`, {})
  expect(again.details?.code).toBe('PAID_BY_SESSIONS')

  // Ticked off by hand before the visit is written down, it is one session.
  await send(`POST /salon/passes/${sold.id}/use`, { confirmDuplicate: true })
  const both = await visit([{ serviceItemId: facial }, { serviceItemId: threading }])
  // The count went from three to two by hand, and the visit takes over that use instead of adding
  // its own. Only the threading is left for the bill.
  expect(await left()).toBe(2)
  const bill = await issue(both.invoiceId)
  expect(bill.totalPaise).toBe(1_416_00)

  const money = { contactId, amountPaise: 1_800_00, source: 'CASH' }
  const wallet = await make('/salon/passes/wallet', money)
  const offer = async () =>
    (await send<{ advance: object | null }>(`GET /invoices/${bill.id}/advance`)).data.advance
  // The wallet is offered because 1,800.00 covers the 1,416.00. After it is used the bill is paid,
  // the offer is null and 384.00 remains.
  expect(await offer()).toMatchObject({ sourceId: wallet.id, stillDuePaise: 0 })
  await send(`POST /invoices/${bill.id}/advance`, { sourceId: wallet.id })
  expect(await offer()).toBeNull()
  const { data } = await send<{ items: SalonPass[] }>('GET /salon/passes?kind=WALLET')
  expect(data.items).toMatchObject([{ balancePaise: 384_00 }])

  // She keeps her session for another day: the draft asks for the facial.
  const kept = await visit([{ serviceItemId: facial }, { serviceItemId: threading }])
  const { data: packs } = await send<{ items: SalonPass[] }>('GET /salon/passes?kind=PACKAGE')
  // This finds the use made by the visit just saved. The list is read before the undo, so at(-2)
  // further down still means the use before it, which belongs to the issued bill and is refused as
  // BILLED.
  const useId = packs.items[0]?.uses.findLast(({ voided }) => !voided)?.id
  const undo = (id?: string) => send(`POST /salon/passes/${sold.id}/uses/${id}/undo`, {})
  await undo(useId)
  expect((await undo(packs.items[0]?.uses.at(-2)?.id)).details?.code).toBe('BILLED')
  // The draft has the facial again at its full price: 1,200.00 and 1,348.57 with 5% tax come to
  // 2,676.00.
  expect((await issue(kept.invoiceId)).totalPaise).toBe(2_676_00)

  // Somebody wants it on the bill all the same.
  const charged = await visit([{ serviceItemId: facial, isCharged: true }])
  expect((await issue(charged.invoiceId)).totalPaise).toBe(1_260_00)
  // The charged facial took no session. Two are left because the undo gave one back.
  expect(await left()).toBe(2)
})

test('what a visit uses up leaves the shelf, and is back once its bill is cancelled', async () => {
  const { shop, join, make, send, clock, contactId, service, issue } = await open()
  // Without registration the bills carry no tax, so the 1,200.00 of a visit is earned in full and
  // the sums below stay plain.
  const without = { registrationType: 'unregistered', gstin: null, gstRegisteredOn: null } as const
  shop.records<Business>('business').change(shop.id, without)
  const spa = await service('Hair spa', 1_200_00)
  const item = async (name: string) =>
    (await make('/products', { name, hsnCode: '3305', purchasePricePaise: 360_00 })).id
  const [cream, uncounted] = [await item('Cream'), await item('Gloves')]
  // Only the cream is counted into stock. The gloves are used by the same visits but were never
  // taken in, so they stay at zero and add no cost.
  const lines = [{ productId: cream, quantity: '24' }]
  await make('/inventory/stock-entries', { direction: 'IN', lines })
  const usage = [cream, uncounted].map((productId) => ({ productId, quantity: '0.5' }))
  await send(`PUT /salon/services/${spa}/setup`, { touchUpDays: null, usage })
  const visit = async (makeBill: boolean) => {
    const body = { contactId, lines: [{ serviceItemId: spa }], makeBill }
    return (await send<{ id: string; invoiceId: string }>('POST /salon/sittings', body)).data
  }
  // Stock is kept in thousandths, so the cream is divided by 1000 to read in whole units.
  const left = () => [onHandOf(shop, cream) / 1000, onHandOf(shop, uncounted)]
  // Checks on each call that the quick figure and the profit and loss agree for the day, then
  // gives that figure.
  const earned = () => {
    const days = { from: '2026-12-22', to: '2026-12-22' }
    const inBooks = profitLoss(shop, days).netProfitPaise
    expect(earnedIn(shop, days).paise).toBe(inBooks)
    return inBooks
  }
  const [first, second] = [await visit(true), await visit(true)]
  await visit(false)
  const bill = await issue(first.invoiceId)
  await issue(second.invoiceId)
  // Three visits used 0.5 each, the one without a bill included, so 24 becomes 22.5. Two bills
  // earn 2,400.00, and 1.5 of the cream at 360.00 costs 540.00, which leaves 1,860.00.
  expect([left(), earned()]).toEqual([[22.5, 0], 1_860_00])

  await send(`POST /invoices/${second.invoiceId}/cancel`, { reason: 'Typed twice' })
  // The cancelled bill takes its 1,200.00 with it and puts 0.5 worth 180.00 back: 1,860.00 becomes
  // 840.00.
  expect([left(), earned()]).toEqual([[23, 0], 840_00])
  // She has her money back, and the cream is in her hair.
  await creditBill(send, bill, 1)
  // A credit gives back the money but not the goods, so the stock stays and only the cost of two
  // visits remains, 360.00.
  expect([left(), earned()]).toEqual([[23, 0], -360_00])

  const again = await send<{ invoiceId: string }>(`POST /salon/sittings/${second.id}/bill`, {})
  // The new bill is still a draft, and a draft takes nothing off the shelf. Issuing it adds
  // 1,200.00 and costs 180.00, so -360.00 becomes 660.00.
  expect(left()).toEqual([23, 0])
  await issue(again.data.invoiceId)
  expect([left(), earned()]).toEqual([[22.5, 0], 660_00])

  // The year of that visit is over, and its figures stay.
  clock.now = Date.parse('2027-04-05T06:00:00Z')
  const later = join(shop)
  const late = await later.send<{ invoiceId: string }>(`POST /salon/sittings/${first.id}/bill`, {})
  const closed = await later.send('POST /financial-year/close', { label: '2026-27' })
  expect(closed.error).toBeUndefined()
  await later.send(`POST /invoices/${late.data.invoiceId}/cancel`, { reason: 'Not to be paid' })
  // Cancelling that draft puts the cream of the first visit back, 22.5 to 23, yet the day in the
  // closed year keeps its 660.00.
  expect([left(), earned()]).toEqual([[23, 0], 660_00])
})

test('whoever gives the sessions of a package earns on its price', async () => {
  const { make, send, contactId, service, issue } = await open()
  const [spa, cleanUp] = [await service('Hair spa', 1_200_00), await service('Clean-up', 800_00)]
  for (const name of ['Pooja', 'Neha']) await send('PUT /staff', { name })
  await send('PUT /staff/rates', { mode: 'PERCENT', rateBps: 1200 })
  // The draft is rewritten before it is issued so that its line can carry doneBy, the person who
  // sold the package. Six times 950.00 keeps the price at 5,700.00.
  const sell = async (client: string, tradeFields: object = {}) => {
    const pack = { name: '6 spas', serviceItemId: spa, sessions: 6, pricePaise: 5_700_00 }
    const sold = { ...pack, contactId: client }
    const { data } = await send<{ invoiceId: string }>('POST /salon/passes/package', sold)
    const line = { serviceItemId: spa, quantity: '6', unitPricePaise: 950_00, tradeFields }
    await send(`PATCH /invoices/${data.invoiceId}`, { lines: [line] })
    expect((await issue(data.invoiceId)).taxableAmountPaise).toBe(5_700_00)
  }
  // The visit is saved with makeBill, but a session alone leaves nothing to bill and the invoice
  // id is then null.
  const give = async (client: string, stylist: string, ...others: object[]) => {
    const lines = [{ serviceItemId: spa, stylist }, ...others]
    const visit = { contactId: client, lines, makeBill: true }
    return (await send<{ invoiceId: string | null }>('POST /salon/sittings', visit)).data.invoiceId
  }
  const sheet = async () => {
    const { data } = await send<StaffSheet>('GET /staff/commission?month=2026-12')
    return data.items.map(({ name, lines, commissionPaise }) => [name, lines, commissionPaise])
  }
  await sell(contactId)
  await give(contactId, 'Pooja')
  await give(contactId, 'Pooja')
  const withCleanUp = await give(contactId, 'Neha', { serviceItemId: cleanUp, stylist: 'Neha' })
  await issue(withCleanUp ?? '')
  // A session counts as a sixth of the price, 950.00, and 12% of that is 114.00. Pooja gave two,
  // 228.00. Neha gave one and a clean-up of 800.00, so 114.00 and 96.00 make 210.00.
  expect(await sheet()).toEqual([
    ['Neha', 2, 210_00],
    ['Pooja', 2, 228_00],
  ])
  // Each is one piece, with a bill or without.
  await send('PUT /staff/rates', { mode: 'FLAT', flatPaise: 50_00 })
  expect(await sheet()).toEqual([
    ['Neha', 2, 100_00],
    ['Pooja', 2, 100_00],
  ])
  // Of a package that Pooja has sold, the sale has paid for all of them.
  await send('PUT /staff/rates', { mode: 'PERCENT', rateBps: 1200 })
  const { id: other } = await make('/contacts', { displayName: 'Ila', stateCode: '24' })
  await sell(other, { doneBy: 'Pooja' })
  await give(other, 'Neha')
  // Pooja gets 12% of 5,700.00, which is 684.00, for the sale. The session Neha gave from that
  // package adds neither a line nor money to hers, or it would be paid for twice.
  expect(await sheet()).toEqual([
    ['Neha', 2, 210_00],
    ['Pooja', 3, 228_00 + 684_00],
  ])
})

test('who did the work is put right, also once it is paid', async () => {
  const { shop, make, send, contactId, service, issue } = await open()
  const [spa, cleanUp] = [await service('Hair spa', 1_200_00), await service('Clean-up', 800_00)]
  for (const name of ['Pooja', 'Neha']) await send('PUT /staff', { name })
  await send('PUT /staff/rates', { mode: 'PERCENT', rateBps: 1200 })
  // Both services start out under Neha's name, so a correction can be seen as pay moving from her
  // to Pooja.
  const visit = async (more: object) => {
    const lines = [spa, cleanUp].map((serviceItemId) => ({ serviceItemId, stylist: 'Neha' }))
    const body = { contactId, lines, makeBill: true, ...more }
    return (await send<{ id: string; invoiceId: string }>('POST /salon/sittings', body)).data
  }
  const earned = async () => {
    const { data } = await send<StaffSheet>('GET /staff/commission?month=2026-12')
    return Object.fromEntries(
      data.items.map(({ name, commissionPaise }) => [name, commissionPaise]),
    )
  }
  const tips = async () => (await send<SalonReport>('GET /salon/report')).data.tipsByPerson
  // The stylists are matched to the lines of the visit by position, and null leaves a line with
  // nobody.
  const correct = (id: string, stylists: (string | null)[]) =>
    send(`PATCH /salon/sittings/${id}`, { note: 'Likes tea', stylists })

  const { id, invoiceId } = await visit({ tipPaise: 200_00 })
  const bill = await issue(invoiceId)
  const { id: paymentId } = await make('/payments', {
    contactId,
    amountPaise: bill.totalPaise,
    source: 'UPI',
  })
  const allocations = [{ invoiceId, amountPaise: bill.totalPaise }]
  await send(`POST /payments/${paymentId}/allocate`, { allocations })
  const paid = (await send<Bill>(`GET /invoices/${invoiceId}`)).data
  // 12% of 1,200.00 and 800.00 together.
  expect(await earned()).toEqual({ Neha: 240_00 })
  // The bill is fully paid by now, and the correction is still accepted.
  expect((await correct(id, ['Neha', 'Pooja'])).error).toBeUndefined()
  // The clean-up moves to Pooja with its 96.00, and Neha keeps 144.00 for the spa. The tip of
  // 200.00 follows, now shared evenly between the two.
  expect([await earned(), await tips()]).toEqual([
    { Neha: 144_00, Pooja: 96_00 },
    [
      { name: 'Neha', paise: 100_00 },
      { name: 'Pooja', paise: 100_00 },
    ],
  ])
  const { totalPaise, paidPaise, balanceDuePaise, invoiceNumber } = paid
  expect(balanceDuePaise).toBe(0)
  // Moving the work to someone else must not touch the money or the number of the bill.
  expect((await send(`GET /invoices/${invoiceId}`)).data).toMatchObject({
    totalPaise,
    paidPaise,
    balanceDuePaise,
    invoiceNumber,
  })

  // Who is paid changes by the rules for a finished bill, and a note does not.
  saveTrustSettings(shop, { requireEditReason: true })
  // Pooja for both lines would change who is paid, and no reason is given. The next call repeats
  // the present names, so it changes nothing but the note and passes.
  expect((await correct(id, ['Pooja', 'Pooja'])).details?.code).toBe('CONFIRM_REQUIRED')
  expect((await correct(id, ['Neha', 'Pooja'])).error).toBeUndefined()
  expect(await earned()).toEqual({ Neha: 144_00, Pooja: 96_00 })

  // A draft follows, and a share that was typed goes to whoever is named now.
  const shares = [{ name: 'Neha', paise: 50_00 }]
  const draft = await visit({ tipPaise: 50_00, tipSplit: shares })
  // This bill is not issued yet, so the change needs no reason even with the setting on.
  await correct(draft.id, ['Pooja', null])
  await issue(draft.invoiceId)
  // Pooja adds 144.00 for the spa to her 96.00. The clean-up has nobody, so its 96.00 goes to no
  // one and Neha stays where she was.
  expect(await earned()).toEqual({ Neha: 144_00, Pooja: 240_00 })
  // The 50.00 typed for Neha went to Pooja, on top of her 100.00 from the first visit.
  expect(await tips()).toContainEqual({ name: 'Pooja', paise: 150_00 })
})

/*
 * Runs the manpower routes against a test shop and checks which rates, days and posts a month's
 * bill rests on. Each test makes a contract, writes man-days for a month and reads the month back,
 * whose bill holds the total before tax. Several then change the contract or the clock, to show
 * that a billed month keeps its figures while an unbilled one follows the contract. Post ids come
 * from the server and must be read before man-days can be saved.
 */
import { expect, test } from 'vitest'
import {
  daysGone,
  type ManpowerContract,
  type ManpowerMonth,
  overworked,
} from '#/desks/manpower/rules/contract'
import type { Bill } from '../../core/bills/bills'
import { reissue } from '../../core/bills/reissue'
import { testShop } from '../../demo/testShop'
import type { Client } from '../../frame/testServer'

test('man-days belong to their post, and a billed month stays as it was billed', async () => {
  const { make, send, shop } = testShop('services', '2026-12-22T06:00:00Z')
  const { id: contactId } = await make('/contacts', { displayName: 'Silver Heights' })
  const guard = { post: 'Guard', shift: 'Day', heads: 3, rateMonthPaise: 15_080_00 }
  const head = { post: 'Supervisor', shift: 'Day', heads: 1, rateMonthPaise: 19_760_00 }
  const terms = {
    contactId,
    siteName: 'Gate 2',
    kind: 'SECURITY',
    workingDays: 26,
    pfBps: 1200,
    esiBps: 325,
    bonusBps: 833,
    serviceChargeBps: 800,
    reverseCharge: false,
  }
  const made = await make('/manpower/contracts', { ...terms, posts: [guard, head] })
  const path = `/manpower/contracts/${made.id}`
  const read = async (month: string) =>
    (await send<ManpowerMonth>(`GET ${path}/month?month=${month}`)).data
  const posts = (await read('2026-12')).contract.posts.map(({ id }) => id)
  // Man-days and post ids run side by side, so the number at each place belongs to the post at the
  // same place.
  const save = (month: string, mandays: number[], of = posts) =>
    send(`PUT ${path}/month`, { month, mandays, posts: of })
  await save('2026-12', [90, 26])
  await save('2026-11', [90, 0])
  // Sent by a phone that had them the other way round.
  await save('2026-12', [26, 90], [...posts].reverse())
  // 90 guard days at ₹580 and 26 supervisor days at ₹760 are ₹71,960. PF, ESI and bonus bring this
  // to ₹88,928.17, and the 8 % service charge to ₹96,042.42. Had the numbers been swapped between
  // posts, the total would differ.
  expect((await read('2026-12')).bill?.totalPaise).toBe(96_042_42)

  const bill = async (month: string) => {
    const body = { contractId: made.id, month }
    const { data } = await send<{ invoiceId: string }>('POST /manpower/bill', body)
    return (await send<Bill & { id: string }>(`GET /invoices/${data.invoiceId}`)).data
  }
  const december = await bill('2026-12')
  // ₹96,042.42 with 18 % on top is ₹1,13,330.06, and the bill stands at whole rupees.
  expect(december.totalPaise).toBe(1_13_330_00)
  expect((await save('2026-12', [1, 1])).details?.code).toBe('MONTH_BILLED')

  // The contract now holds the supervisor alone, at a higher rate. Sending the old id keeps it the
  // same post, so its man-days stay with it.
  const dearer = [{ ...head, id: posts[1], rateMonthPaise: 26_000_00 }]
  const changed = await send<ManpowerContract>(`PUT ${path}`, { ...terms, posts: dearer })
  expect(changed.data.posts).toMatchObject([{ id: posts[1] }])
  expect((await read('2026-12')).bill?.totalPaise).toBe(96_042_42)
  // The guards are gone, and their days in November are still to be billed.
  expect((await read('2026-11')).mandays).toEqual([0, 90])
  // Billing a month again gives back the bill it already has, not a second one.
  expect((await bill('2026-12')).id).toBe(december.id)
  // Made anew for another reason, it still bills what was worked then.
  await send(`POST /invoices/${december.id}/issue`, {})
  reissue(shop, december.id, december.lines[0]!.id, { hsnCode: '998529' }, 'Wrong code')
  expect((await read('2026-12')).bill?.totalPaise).toBe(96_042_42)

  const own = { ...terms, posts: dearer, reverseCharge: true }
  await send(`PUT ${path}`, own)
  // The contact was made with just a name. Under reverse charge the month names the lack of a
  // GSTIN as its problem.
  expect((await read('2026-11')).problem).toMatch(/GSTIN/)
})

test('a raise that is typed as April is billed can hold for April, or from May on', async () => {
  const { make, send, shop, clock, join } = testShop('services', '2026-04-02T06:00:00Z')
  const { id: contactId } = await make('/contacts', { displayName: 'Silver Heights' })
  const terms = {
    contactId,
    siteName: 'Gate 2',
    kind: 'SECURITY',
    workingDays: 26,
    pfBps: 0,
    esiBps: 0,
    bonusBps: 0,
    serviceChargeBps: 0,
    reverseCharge: false,
  }
  const guard = { post: 'Guard', shift: 'Day', heads: 2, rateMonthPaise: 13_000_00 }
  const { id: contractId } = await make('/manpower/contracts', { ...terms, posts: [guard] })
  const path = `/manpower/contracts/${contractId}`
  const { data: march } = await send<ManpowerMonth>(`GET ${path}/month?month=2026-03`)
  const id = march.contract.posts[0]?.id
  // 52 man-days are two guards for 26 days. March is then billed and issued, while April stays
  // open for the raise.
  for (const month of ['2026-03', '2026-04']) {
    await send(`PUT ${path}/month`, { month, mandays: [52], posts: [id] })
  }
  const bill = { contractId, month: '2026-03' }
  const { data: draft } = await send<{ invoiceId: string }>('POST /manpower/bill', bill)
  await send(`POST /invoices/${draft.invoiceId}/issue`, {})

  clock.now = Date.parse('2026-05-03T06:00:00Z')
  // Signs in anew, since the clock has moved on by a month.
  const owner = join(shop)
  await owner.send(`PUT ${path}`, {
    ...terms,
    posts: [{ ...guard, id, rateMonthPaise: 15_600_00 }],
  })
  const april = async (rates = '') =>
    (await owner.send<ManpowerMonth>(`GET ${path}/month?month=2026-04${rates}`)).data
  const changed = { month: '2026-05', rates: 'BEFORE' }
  // Without a choice April keeps the old rate: 52 days at ₹500 are ₹26,000. At the new ₹600 they
  // are ₹31,200.
  expect(await april()).toMatchObject({ changed, bill: { totalPaise: 26_000_00 } })
  expect((await april('&rates=NEW')).bill?.totalPaise).toBe(31_200_00)
  await owner.send('POST /manpower/bill', { contractId, month: '2026-04', rates: 'NEW' })
  // Once April is billed at the new rate there is nothing left to choose, so changed is null and
  // the plain read shows the billed total.
  expect(await april()).toMatchObject({ changed: null, bill: { totalPaise: 31_200_00 } })
})

test('31 working days are every day of the month, and an older bill stays as it was', async () => {
  const { make, send, shop } = testShop('services', '2027-03-02T06:00:00Z')
  const { id: contactId } = await make('/contacts', { displayName: 'Silver Heights' })
  const guard = { post: 'Guard', shift: 'Night', heads: 4, rateMonthPaise: 16_500_00 }
  const terms = { siteName: 'Gate 2', kind: 'SECURITY', workingDays: 31, reverseCharge: false }
  const onTop = { pfBps: 0, esiBps: 0, bonusBps: 0, serviceChargeBps: 0 }
  const contract = { contactId, ...terms, ...onTop, posts: [guard] }
  const { id: contractId } = await make('/manpower/contracts', contract)
  const path = `/manpower/contracts/${contractId}`
  // Gives the month's total, after saving man-days if any are passed. Posts are read first because
  // saving needs their ids.
  const wages = async (month: string, mandays?: number) => {
    const asked = `${path}/month`
    const { data } = await send<ManpowerMonth>(`GET ${asked}?month=${month}`)
    if (mandays === undefined) return data.bill?.totalPaise
    const posts = data.contract.posts.map(({ id }) => id)
    const saved = await send<ManpowerMonth>(`PUT ${asked}`, { month, mandays: [mandays], posts })
    return saved.data.bill?.totalPaise
  }
  expect(await wages('2026-11', 120)).toBe(66_000_00)
  expect(await wages('2026-12', 124)).toBe(66_000_00)
  // With 31 working days the rate is divided by the real length of the month. Four guards on every
  // day earn ₹66,000 in November (120 of 30) and December (124 of 31); February's 110 days over 28
  // give ₹64,821.43.
  expect(await wages('2027-02', 110)).toBe(64_821_43)

  const { data } = await send<{ invoiceId: string }>('POST /manpower/bill', {
    contractId,
    month: '2026-11',
  })
  const { data: bill } = await send<Bill>(`GET /invoices/${data.invoiceId}`)
  expect(bill.lines[0]?.unitPricePaise).toBe(66_000_00)
  const months = shop.records<{ month: string; billedAs: object }>('manpowerMonth')
  const { id, billedAs } = months.first({ month: '2026-11' })!
  // Takes the month's length out of what the bill was made on. The total then falls back to
  // dividing by 31: 120 days of ₹16,500 / 31 are ₹63,870.97.
  months.change(id, { billedAs: { ...billedAs, monthDays: undefined } })
  expect(await wages('2026-11')).toBe(63_870_97)

  const { data: february } = await send<ManpowerMonth>(`GET ${path}/month?month=2027-02`)
  const posts = [{ ...guard, id: february.contract.posts[0]?.id }]
  await send(`PUT ${path}`, { ...contract, posts, workingDays: 30 })
  // 30 is a fixed divisor, also in February: 112 days at ₹550 are ₹61,600, less than four full
  // months' pay although nobody missed a day.
  expect(await wages('2027-02', 112)).toBe(61_600_00)
})

/**
 * Makes a contract on the given day and hands back what the tests on the month to bill need: on
 * moves the clock, and toBill reads which month the first contract in the list asks for.
 */
async function writtenDown(day: string) {
  const { make, join, shop, clock } = testShop('services', `${day}T06:00:00Z`)
  const { id: contactId } = await make('/contacts', { displayName: 'Silver Heights' })
  const guard = { post: 'Guard', shift: 'Night', heads: 4, rateMonthPaise: 9_000_00 }
  const terms = { siteName: 'Gate 2', kind: 'SECURITY', workingDays: 26, reverseCharge: false }
  const onTop = { pfBps: 0, esiBps: 0, bonusBps: 0, serviceChargeBps: 0 }
  const contract = { contactId, ...terms, ...onTop, posts: [guard] }
  const { id: contractId } = await make('/manpower/contracts', contract)
  // A phone signs in again on another day.
  const send: Client['send'] = (...request) => join(shop).send(...request)
  const toBill = async () =>
    (await send<{ items: ManpowerContract[] }>('GET /manpower/contracts')).data.items[0]?.toBill
  const on = (later: string) => void (clock.now = Date.parse(`${later}T06:00:00Z`))
  return { send, contractId, toBill, on }
}

// The first two rows differ in the day of writing: on 31 July a contract of 10 June still asks for
// June, one of 25 June does not. The next two differ in the day of opening: June is asked for on 8
// July, July on the 11th. The last row shows that the 10th still belongs to June.
test.each([
  ['2026-06-25', '2026-07-31', '2026-07'],
  ['2026-06-10', '2026-07-31', '2026-06'],
  ['2026-07-03', '2026-07-08', '2026-06'],
  ['2026-07-03', '2026-07-11', '2026-07'],
  ['2026-06-25', '2026-07-10', '2026-06'],
])('a contract of %s, opened on %s, asks for %s', async (written, today, month) => {
  const { toBill, on } = await writtenDown(written)
  on(today)
  expect(await toBill()).toBe(month)
})

test('a contract opens on the last month that is not billed', async () => {
  const { send, contractId, toBill, on } = await writtenDown('2027-01-01')
  expect(await toBill()).toBe('2026-12')
  const path = `/manpower/contracts/${contractId}/month`
  const { data } = await send<ManpowerMonth>(`GET ${path}?month=2026-12`)
  const posts = data.contract.posts.map(({ id }) => id)
  // Man-days written for December keep it waiting: at the end of January it is still the month
  // asked for.
  await send(`PUT ${path}`, { month: '2026-12', mandays: [101], posts })
  on('2027-01-31')
  expect(await toBill()).toBe('2026-12')
  const december = { contractId, month: '2026-12' }
  const { data: draft } = await send<{ invoiceId: string }>('POST /manpower/bill', december)
  on('2027-03-02')
  // A draft does not count as billed, so December is asked for until the bill is issued.
  expect(await toBill()).toBe('2026-12')
  await send(`POST /invoices/${draft.invoiceId}/issue`, {})
  expect(await toBill()).toBe('2027-02')
  on('2027-01-31')
  // The clock goes back to January, and with December issued the running month is asked for.
  expect(await toBill()).toBe('2027-01')

  // On the first of a month four guards cannot have worked for 101 days.
  const worked = { posts: data.contract.posts, mandays: [101] }
  const tooMany = (month: string) => overworked(worked, daysGone(month, '2027-01-01')).length
  // In December four guards can work 4 × 31 = 124 man-days, so 101 fit. On 1 January the new month
  // has room for four at most.
  expect([tooMany('2026-12'), tooMany('2027-01')]).toEqual([0, 1])
})

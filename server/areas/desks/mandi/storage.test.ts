/*
 * Runs the storage desk's routes against a test shop with a clock that can be set, and checks
 * rent, loans, interest and the refusals around them. The tests build up a lot through entries of
 * bags and money, then read it back, often for another day by asOn. Amounts are in paise and
 * refusals are recognised by the code in details. Within a test the order of requests matters,
 * since each entry changes what the next one may do.
 */
import { expect, test } from 'vitest'
import type { StorageLot, StorageSummary } from '#/desks/mandi/storage/rules/lot'
import type { Bill } from '#server/core/bills/bills'
import { testShop } from '#server/demo/testShop'
import type { Client } from '#server/frame/testServer'

/**
 * Amounts are grouped so that the last two digits are paise: rent is ₹110 a bag and the loan limit
 * ₹150 a bag. 1200 basis points are 12 % a year.
 */
const LOT = {
  commodity: 'Potatoes',
  goodsKind: 'VEGETABLES',
  season: '2026-27',
  ratePerBagPaise: 110_00,
  loanPerBagPaise: 150_00,
  interestBps: 1200,
}

test('a new interest rate counts from the day on which it was agreed', async () => {
  const { clock, make, shop, join } = testShop('mandi', '2026-07-01T06:00:00Z')
  // A phone signs in again on another day.
  const send: Client['send'] = (...request) => join(shop).send(...request)
  const { id: depositorContactId } = await make('/contacts', { displayName: 'Ravi Farms' })
  const { id } = await make('/warehouse/lots', { ...LOT, depositorContactId })
  const entry = (body: object) =>
    send(`POST /warehouse/lots/${id}/entries`, { onDate: '2026-07-01', ...body })
  await entry({ kind: 'IN', bags: 800 })
  await entry({ kind: 'LOAN', amountPaise: 1_20_000_00 })
  clock.now = Date.parse('2026-09-12T06:00:00Z')
  // Both rates are set on the same day, so 36 % holds for no day at all and only the later 18 %
  // may show in the interest.
  for (const interestBps of [3600, 1800]) await send(`PATCH /warehouse/lots/${id}`, { interestBps })
  const dueOn = async (day: string) =>
    (await send<StorageLot>(`GET /warehouse/lots/${id}?asOn=${day}`)).data.interestDuePaise
  // 73 days at 12 %, then 73 at 18 %.
  expect([await dueOn('2026-09-12'), await dueOn('2026-11-24')]).toEqual([2_880_00, 7_200_00])
})

test('a cashier lends nothing on a lot, and takes back what was lent without taking it out again', async () => {
  // Ten minutes before midnight in India, so that a small step of the clock reaches the next day.
  const { make, send, shop, join, clock } = testShop('mandi', '2026-07-01T23:50:00+05:30')
  const { id: depositorContactId } = await make('/contacts', { displayName: 'Ravi Farms' })
  const { id } = await make('/warehouse/lots', { ...LOT, depositorContactId })
  const cashier = join(shop, 'staff')
  const entry = (kind: string, more: object) =>
    [`POST /warehouse/lots/${id}/entries`, { kind, onDate: '2026-07-01', ...more }] as const
  await send(...entry('IN', { bags: 100 }))
  // The later onDate overrides the default in entry, which puts this loan a year ahead.
  const mistyped = await send(...entry('LOAN', { amountPaise: 1_000_00, onDate: '2027-07-01' }))
  expect(mistyped.details?.code).toBe('DAY_TO_COME')
  // The same request goes out twice: the cashier is refused with 403, and the owner then lends the
  // ₹5,000.
  const loan = entry('LOAN', { amountPaise: 5_000_00 })
  expect([(await cashier.send(...loan)).status, (await send(...loan)).status]).toEqual([403, 200])
  // Dated to yesterday, today's drawer would not miss the cash. What was typed then did lie in yesterday's.
  const waited = { 'X-Made-At': new Date(clock.now).toISOString() }
  // It is now 00:10 on 2 July, so an entry dated 1 July lies in yesterday. The time in waited was
  // taken before this step and still says 23:50.
  clock.now += 20 * 60_000
  const some = entry('REPAY', { amountPaise: 1_000_00 })
  expect((await cashier.send(...some)).details?.code).toBe('MONEY_RECEIVED')
  // Money that came through the bank may be dated to yesterday by the cashier, unlike the cash
  // just refused.
  const banked = await cashier.send(...entry('REPAY', { amountPaise: 1_000_00, source: 'BANK' }))
  expect([banked.error, (await cashier.send(...some, waited)).error]).toEqual([
    undefined,
    undefined,
  ])
  const today = { amountPaise: 3_000_00, onDate: '2026-07-02' }
  const repaid = await cashier.send<StorageLot>(...entry('REPAY', today))
  // ₹5,000 less ₹1,000 by bank, ₹1,000 typed in time and ₹3,000 today leaves nothing. The refused
  // entries did not count.
  expect(repaid.data.principalPaise).toBe(0)
  const last = repaid.data.entries?.at(-1)?.id
  const undo = [`POST /warehouse/entries/${last}/void`, { reason: 'Typed twice' }] as const
  // Taking back a repayment would let the cashier undo money received, so it is refused. The owner
  // may do it, and the ₹3,000 is owed again.
  expect((await cashier.send(...undo)).details?.code).toBe('MONEY_RECEIVED')
  expect((await send<StorageLot>(...undo)).data.principalPaise).toBe(3_000_00)
})

test('rent, loan and interest of a lot, and no bag billed twice', async () => {
  const { make, send } = testShop('mandi', '2027-03-01T06:00:00Z')
  const { id: depositorContactId } = await make('/contacts', { displayName: 'Ravi Farms' })
  const { id } = await make('/warehouse/lots', { ...LOT, depositorContactId })
  const entry = (kind: string, onDate: string, more: object) =>
    send<StorageLot>(`POST /warehouse/lots/${id}/entries`, { kind, onDate, ...more })
  const lot = async (asOn = '2027-03-01') =>
    (await send<StorageLot>(`GET /warehouse/lots/${id}?asOn=${asOn}`)).data
  await entry('IN', '2026-07-01', { bags: 800 })
  // 800 bags at ₹150 carry at most ₹1,20,000. This asks for one paisa more, and the next loan hits
  // the limit exactly.
  const tooMuch = await entry('LOAN', '2026-07-01', { amountPaise: 1_20_000_01 })
  expect(tooMuch.details?.code).toBe('LOAN_TOO_HIGH')
  await entry('LOAN', '2026-07-01', { amountPaise: 1_20_000_00 })
  expect((await lot('2026-09-12')).interestDuePaise).toBe(2_880_00)
  // ₹28,800 is typed where ₹2,880 is due; interest beyond what is due is refused.
  const typo = await entry('REPAY', '2026-09-12', { interestPaise: 28_800_00 })
  expect(typo.details?.code).toBe('MORE_THAN_DUE')
  await entry('REPAY', '2026-09-12', { amountPaise: 40_000_00, interestPaise: 2_880_00 })
  // After the repayment ₹80,000 is still lent. From 12 September to 5 February are 146 days, and
  // at 12 % these come to ₹3,840.
  expect((await lot('2027-02-05')).interestDuePaise).toBe(3_840_00)

  expect((await entry('OUT', '2027-02-05', { bags: 801 })).details?.code).toBe('MORE_THAN_INSIDE')
  const { data } = await entry('OUT', '2027-02-05', { bags: 250 })
  const wrong = data.entries?.at(-1)?.id
  expect(data.rentDelivered).toEqual({ bags: 250, paise: 27_500_00 })
  // Gives the refusal code, or the total and tax of the bill that was made, so both outcomes can
  // be compared in one line.
  const bill = async (basis: string) => {
    const { data: made, details } = await send<{ invoiceId: string }>(
      `POST /warehouse/lots/${id}/bill`,
      { basis },
    )
    if (details) return details.code
    const { totalPaise, totalTaxPaise } = (await send<Bill>(`GET /invoices/${made.invoiceId}`)).data
    return [totalPaise, totalTaxPaise]
  }
  expect(await bill('DELIVERED')).toEqual([27_500_00, 0])
  expect(await bill('DELIVERED')).toBe('NO_RENT')
  // The 250 delivered bags are billed already, so the season's end bills the other 550 at ₹110,
  // which is ₹60,500. A second try finds no rent left.
  expect(await bill('SEASON_END')).toEqual([60_500_00, 0])
  expect(await bill('SEASON_END')).toBe('NO_RENT')
  const close = () => send(`POST /warehouse/lots/${id}/close`, {})
  expect((await close()).details?.code).toBe('BAGS_INSIDE')
  await entry('OUT', '2027-02-06', { bags: 550 })
  expect((await close()).details?.code).toBe('LOAN_OUT')
  // Voiding the first delivery puts its 250 bags back inside, although the lot had just been
  // emptied.
  const undone = await send<StorageLot>(`POST /warehouse/entries/${wrong}/void`, {
    reason: 'Typed twice',
  })
  expect(undone.data.bagsBalance).toBe(250)

  await entry('OUT', '2027-02-06', { bags: 250 })
  await entry('REPAY', '2027-02-06', { amountPaise: 80_000_00 })
  // The whole principal is repaid, but interest has run since September. That alone still blocks
  // closing until the same amount is sent as forgiven.
  const { interestDuePaise: forgivenPaise } = await lot()
  expect((await close()).details?.code).toBe('LOAN_OUT')
  await send(`POST /warehouse/lots/${id}/close`, { forgivenPaise })
  expect(await lot()).toMatchObject({ status: 'CLOSED', interestDuePaise: 0 })
})

test('rent on a draft is not billed yet, also once the lot is closed', async () => {
  const { make, send } = testShop('mandi', '2027-01-06T06:00:00Z')
  const { id: depositorContactId } = await make('/contacts', { displayName: 'Ravi Farms' })
  const { id } = await make('/warehouse/lots', {
    ...LOT,
    ratePerBagPaise: 22_00,
    depositorContactId,
  })
  const entry = (kind: string, bags: number) =>
    send(`POST /warehouse/lots/${id}/entries`, { kind, bags, onDate: '2027-01-06' })
  await entry('IN', 180)
  await entry('OUT', 70)
  const { data } = await send<{ invoiceId: string }>(`POST /warehouse/lots/${id}/bill`, {
    basis: 'DELIVERED',
  })
  const unbilled = async () =>
    (await send<StorageSummary>('GET /warehouse/summary')).data.rentUnbilledPaise
  // All 180 bags at ₹22 make ₹3,960. The 70 delivered ones are on a draft of ₹1,540 and still
  // count as unbilled.
  expect(await unbilled()).toBe(3_960_00)
  const { data: lot } = await send<StorageLot>(`GET /warehouse/lots/${id}`)
  expect(lot.rentDraft).toEqual({ paise: 1_540_00, invoiceId: data.invoiceId })
  await entry('OUT', 110)
  await send(`POST /warehouse/lots/${id}/close`, {})
  expect(await unbilled()).toBe(3_960_00)
  await send(`POST /invoices/${data.invoiceId}/issue`, {})
  // Issuing the draft takes its ₹1,540 off, which leaves ₹2,420 for the other 110 bags, though the
  // lot is closed.
  expect(await unbilled()).toBe(2_420_00)
})

test('bags that a loan or billed rent rests on are not taken back', async () => {
  const { make, send } = testShop('mandi', '2026-07-01T06:00:00Z')
  const { id: depositorContactId } = await make('/contacts', { displayName: 'Ravi Farms' })
  const { id } = await make('/warehouse/lots', {
    ...LOT,
    loanPerBagPaise: null,
    depositorContactId,
  })
  const entry = async (body: object) => {
    const day = { onDate: '2026-07-01', ...body }
    const { data } = await send<StorageLot>(`POST /warehouse/lots/${id}/entries`, day)
    return data.entries?.at(-1)?.id
  }
  // Voids an entry and gives the refusal code, or else the count of bags brought in that remains.
  const takeBack = async (entryId: string | undefined) => {
    const reason = { reason: 'Typed twice' }
    const { data, details } = await send<StorageLot>(
      `POST /warehouse/entries/${entryId}/void`,
      reason,
    )
    return details?.code ?? data.bagsIn
  }
  const bags = await entry({ kind: 'IN', bags: 100 })
  const loan = await entry({ kind: 'LOAN', amountPaise: 5_000_00 })
  // Without a limit per bag the loan still needs bags behind it, and these 100 are the only ones.
  expect(await takeBack(bags)).toBe('BAGS_LENT_ON')
  await send(`PATCH /warehouse/lots/${id}`, { loanPerBagPaise: 50_00 })
  const right = await entry({ kind: 'IN', bags: 99 })
  // Taking back the 100 would leave 99 bags, which at ₹50 carry ₹4,950, less than the ₹5,000 lent.
  expect(await takeBack(bags)).toBe('BAGS_LENT_ON')
  await takeBack(loan)

  const { data: billed } = await send<{ invoiceId: string }>(`POST /warehouse/lots/${id}/bill`, {
    basis: 'SEASON_END',
  })
  expect(await takeBack(right)).toBe('BAGS_BILLED')
  // A cancelled bill frees its bags, so both entries can now be taken back: first 99 remain, then
  // none.
  await send(`POST /invoices/${billed.invoiceId}/cancel`, { reason: 'Typed twice' })
  expect([await takeBack(bags), await takeBack(right)]).toEqual([99, 0])
})

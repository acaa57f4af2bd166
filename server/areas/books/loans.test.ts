/*
 * Drives the loan routes of a demo shop from end to end and checks schedules, interest, bank and
 * drawer balances, and the books. Amounts are paise with Indian digit grouping, so 2_40_000_00 is
 * ₹2,40,000.00. Each test has its own shop and a clock that it may move; after a jump of days the
 * tests join the shop again and send through the new member. Expected figures depend on the order
 * of the payments and on the clock at that moment.
 */
import { expect, test } from 'vitest'
import type { Loan, LoanSchedule, RepaymentResult } from '#/books/loans/client'
import { balancesAt } from '../../core/books/books'
import { testShop } from '../../demo/testShop'

/**
 * 950 basis points are 9.5% a year, so a month's interest on 2,40,000 is 2,40,000 × 0.095 / 12 =
 * 1,900. Tests spread these terms and override what they need.
 */
const terms = { lenderName: 'SBI', loanType: 'TERM', annualRateBps: 950, tenureMonths: 18 }

test('a loan by hand: its instalments, a month paid in two parts, a lump sum, and its end', async () => {
  const { clock, join, shop } = testShop('kirana', '2026-06-20T06:00:00Z')
  let { send } = join(shop)
  const post = async <Answer>(path: string, body: object) => send<Answer>(`POST ${path}`, body)
  const loan = await post<Loan>('/loans', {
    ...terms,
    principalPaise: 2_40_000_00,
    startDate: '2026-06-05',
  })
  expect(loan.data.emiPaise).toBe(14_358_51)
  const path = `/loans/${loan.data.id}`
  const plan = (await send<LoanSchedule>(`GET ${path}/schedule`)).data
  expect(plan.original.rows).toHaveLength(18)
  expect(plan.original.rows[0]).toMatchObject({ dueDate: '2026-07-05', interestPaise: 1_900_00 })
  // The last instalment is four paise smaller because it takes up the rounding. 17 × 14,358.51 +
  // 14,358.47 = 2,58,453.14, which is the 2,40,000 borrowed plus the 18,453.14 interest checked
  // below.
  expect(plan.original.rows.at(-1)).toMatchObject({ dueDate: '2027-12-05', totalPaise: 14_358_47 })
  expect(plan.remaining?.totalInterestPaise).toBe(18_453_14)

  // The key is built from kind, day and amount, so calling this twice with the same arguments
  // repeats one request, while another amount on the same day is a new payment.
  const pay = async (paymentDate: string, amountPaise: number, kind = 'payments') => {
    const idempotencyKey = `${kind}:${paymentDate}:${amountPaise}`
    return post<RepaymentResult>(`${path}/${kind}`, { paymentDate, amountPaise, idempotencyKey })
  }
  // Two days early, and in two parts: the month's interest is taken once.
  clock.now = Date.parse('2026-07-03T06:00:00Z')
  send = join(shop).send
  // Interest is served first: the 1,000 is less than the 1,900 due, so nothing reaches the
  // principal.
  expect((await pay('2026-07-03', 1_000_00)).data.repayment).toMatchObject({
    interestPaise: 1_000_00,
    principalPaise: 0,
  })
  const second = (await pay('2026-07-03', 13_358_51)).data
  // The second part pays the 900 of interest still open, and the other 12,458.51 brings 2,40,000
  // down to 2,27,541.49.
  expect(second.repayment).toMatchObject({ interestPaise: 900_00, principalPaise: 12_458_51 })
  expect(second.balance.outstandingPaise).toBe(2_27_541_49)
  expect((await pay('2026-07-03', 13_358_51)).data).toEqual(second)
  const owners = send
  // Another member sending the same key is told that it is a duplicate, and the balance shows that
  // no second sum was taken.
  send = join(shop, 'accountant').send
  expect((await pay('2026-07-03', 13_358_51)).data).toMatchObject({
    duplicate: true,
    balance: { outstandingPaise: 2_27_541_49 },
  })
  send = owners

  // The month's interest is already paid, so the whole lump sum lowers the principal, to
  // 1,27,541.49.
  expect((await pay('2026-07-03', 1_00_000_00, 'prepayment')).data.repayment.interestPaise).toBe(0)
  const left = (await send<LoanSchedule>(`GET ${path}/schedule`)).data
  // The lump sum shortens the loan and leaves the instalment as it is: 1,27,541.49 at 14,358.51 a
  // month needs nine full instalments and a smaller tenth.
  expect(left.remaining?.rows).toHaveLength(10)
  // More than is still owed is refused.
  expect(await pay('2026-07-03', 5_00_000_00, 'prepayment')).toMatchObject({ status: 422 })
  // In turn: a day after the clock's today, a day before the loan began, and a date that June does
  // not have.
  for (const day of ['2026-07-04', '2026-06-04', '2026-06-31']) {
    expect((await pay(day, 100_00)).status).toBeGreaterThanOrEqual(400)
  }

  await post(`${path}/close`, {})
  const trial = await send<{ rows: { code: string }[] }>('GET /accounting/trial-balance')
  // What was borrowed and given back is gone from the books; the interest is left.
  expect(trial.data.rows.map(({ code }) => code)).toEqual(['1110', '2400', '6100'])
  // Money is down by the 1,900 of interest alone. The loan account 2400 is still listed, with
  // nothing left on its credit side.
  expect(trial.data.rows).toMatchObject([{ creditPaise: 1_900_00 }, { creditPaise: 0 }, {}])
  expect(await pay('2026-07-03', 1_00)).toMatchObject({ status: 409 })
})

test('instalments bear the same interest in whatever order they are entered', async () => {
  const { send, make } = testShop('kirana', '2026-11-20T06:00:00Z')
  const borrow = { ...terms, annualRateBps: 1200, tenureMonths: 12, principalPaise: 1_20_000_00 }
  // Each run takes a new loan in the same shop. The position in the key keeps two equal payments
  // on one day from passing as a repeat, which the last case below needs.
  const paidIn = async (days: readonly string[]) => {
    const { id } = await make('/loans', { ...borrow, startDate: '2026-07-15' })
    const amountPaise = 10_661_85
    for (const [at, paymentDate] of days.entries()) {
      await make(`/loans/${id}/payments`, {
        paymentDate,
        amountPaise,
        idempotencyKey: `${id} ${at}`,
      })
    }
    const { data } = await send<{ data: Loan[] }>('GET /loans')
    return data.data.find((loan) => loan.id === id)?.balance.interestPaidPaise
  }
  const days = ['2026-08-15', '2026-09-15', '2026-10-15']
  // On 1,20,000, 1,10,538.15 and 1,00,981.68.
  expect(await paidIn(days)).toBe(3_315_20)
  // Entered backwards, the interest must still be 1,200.00 + 1,105.38 + 1,009.82, so it has to be
  // worked out by payment date and not by order of entry.
  expect(await paidIn(days.toReversed())).toBe(3_315_20)
  // August bears 1,200.00 and the first September payment 1,105.38; the second one on that day
  // bears none.
  expect(await paidIn(['2026-09-15', '2026-09-15', '2026-08-15'])).toBe(2_305_38)
})

test('an instalment that was entered by mistake is taken back, as if it had never been there', async () => {
  const { send, make, clock } = testShop('kirana', '2026-11-20T06:00:00Z')
  const borrow = { ...terms, annualRateBps: 1200, tenureMonths: 12, principalPaise: 1_20_000_00 }
  const taken = async (entered: readonly (readonly [day: string, paise: number])[]) => {
    const { id } = await make('/loans', { ...borrow, startDate: '2026-07-15' })
    const ids: string[] = []
    for (const [paymentDate, amountPaise] of entered) {
      // Both loans below get payments with equal keys, so a key has to count within its own loan.
      const idempotencyKey = `${paymentDate}:${amountPaise}`
      const body = { paymentDate, amountPaise, idempotencyKey }
      const { data } = await send<RepaymentResult>(`POST /loans/${id}/payments`, body)
      ids.push(data.repayment.id)
    }
    const balance = async () => (await send<LoanSchedule>(`GET /loans/${id}/schedule`)).data.balance
    return { id, ids, balance }
  }
  const [august, september] = [
    ['2026-08-15', 10_661_85],
    ['2026-09-15', 10_661_85],
  ] as const
  const right = await taken([august, september])
  // The mistake is 53,309.25, entered before September's instalment, so taking it back must also
  // change how September's splits into interest and principal.
  const wrong = await taken([august, ['2026-08-16', 1_06_618_50 / 2], september])
  const undo = (of: string) => send(`POST /loans/${wrong.id}/payments/${of}/void`, {})
  // A payment of one loan cannot be taken back through the path of another.
  expect((await undo(right.ids[0]!)).status).toBe(404)
  // Shows that the mistake did change the balance; without this the equality after the undo would
  // prove little.
  expect(await wrong.balance()).not.toEqual(await right.balance())
  // Taking it back a second time is answered with 200 as well and changes nothing more.
  for (const _twice of [1, 2]) expect((await undo(wrong.ids[1]!)).status).toBe(200)
  expect(await wrong.balance()).toEqual(await right.balance())

  const trial = await send<{ rows: { code: string; creditPaise: number }[] }>(
    'GET /accounting/trial-balance',
  )
  // Both loans stand in account 2400 and now owe the same, hence twice the balance of one.
  const { outstandingPaise } = await right.balance()
  expect(trial.data.rows.find(({ code }) => code === '2400')?.creditPaise).toBe(
    2 * outstandingPaise,
  )
  // The same may be entered after all, and a closed loan stays as it is.
  const again = {
    paymentDate: '2026-08-16',
    amountPaise: 53_309_25,
    idempotencyKey: '2026-08-16:5330925',
  }
  // Same loan, day, amount and key as the payment taken back: a voided payment must not make this
  // one a duplicate.
  const { data } = await send<RepaymentResult>(`POST /loans/${wrong.id}/payments`, again)
  expect(data.duplicate).toBe(false)
  clock.now += 1000
  await send(`POST /loans/${wrong.id}/close`, {})
  expect((await undo(data.repayment.id)).details?.['code']).toBe('LOAN_CLOSED')
})

test('a loan in notes comes into the drawer, and what is paid in notes leaves it', async () => {
  const { send } = testShop('kirana', '2026-08-20T06:00:00Z')
  const post = <Answer>(path: string, body: object) => send<Answer>(`POST ${path}`, body)
  for (const [name, type] of [
    ['Drawer', 'CASH'],
    ['HDFC', 'BANK'],
  ]) {
    await post('/bank-accounts', { name, type })
  }
  // Gives the balances in the order the accounts were made: drawer first, then bank.
  const held = async () => {
    const { data } = await send<{ accounts: { balancePaise: number }[] }>('GET /bank-accounts')
    return data.accounts.map(({ balancePaise }) => balancePaise)
  }
  // Without interest, 18,000 over 18 months is 1,000 a month, so the balances below are plain
  // sums.
  const loan = { ...terms, annualRateBps: 0, principalPaise: 18_000_00, startDate: '2026-08-01' }
  await post('/pos-counter-sessions', { stationName: 'M1', openingFloatPaise: 5_000_00 })
  const { data } = await post<Loan>('/loans', { ...loan, isCash: true })
  expect(await held()).toEqual([18_000_00, 0])
  const paid = { amountPaise: 1_000_00, paymentDate: '2026-08-20' }
  await post(`/loans/${data.id}/payments`, { ...paid, idempotencyKey: 'notes', isCash: true })
  // Without isCash the payment comes out of the bank, even though the loan itself came in notes.
  await post(`/loans/${data.id}/payments`, { ...paid, idempotencyKey: 'bank' })
  expect(await held()).toEqual([17_000_00, -1_000_00])
  // The till was opened on the 20th, long after the loan came.
  const { data: shifts } = await send<object[]>('GET /pos-counter-sessions')
  // The float of 5,000 less the 1,000 paid in notes; the 18,000 borrowed is not expected in this
  // till.
  expect(shifts).toMatchObject([{ expectedCashPaise: 4_000_00 }])
  await post(`/loans/${data.id}/close`, {})
  // Closing pays the remaining 16,000 from the drawer, 17,000 − 16,000, and leaves the bank alone.
  expect(await held()).toEqual([1_000_00, -1_000_00])
})

// The bank was counted at 1,00,000 on 15 August, after the loan of 1 August, so the 5,00,000
// borrowed is not added again. Closing on the day of entry leaves the count as it is; closing 31
// days later takes the principal out, 1,00,000 − 5,00,000 = −4,00,000.
test.each([
  ['the same day', 0, 1_00_000],
  ['a month later', 31, -4_00_000],
])('a loan from before the bank was counted, closed on %s', async (_, days, rupees) => {
  const { make, shop, join, clock } = testShop('kirana', '2026-08-20T06:00:00Z')
  const bank = { name: 'HDFC', type: 'BANK', openingBalancePaise: 1_00_000_00 }
  await make('/bank-accounts', { ...bank, openingBalanceDate: '2026-08-15' })
  const typed = { ...terms, principalPaise: 5_00_000_00, startDate: '2026-08-01' }
  const { id } = await make('/loans', typed)
  clock.now += days * 86_400_000
  const { send } = join(shop)
  await send(`POST /loans/${id}/close`, {})
  const { data } = await send<{ accounts: object[] }>('GET /bank-accounts')
  expect(data.accounts).toMatchObject([{ balancePaise: rupees * 100 }])
})

test('a loan that ran before the shop came stands against the owner, with what was paid of it', async () => {
  const { send, make, shop, join, clock } = testShop('kirana', '2027-01-20T06:00:00Z')
  const truck = {
    lenderName: 'Tata Finance',
    loanType: 'VEHICLE',
    annualRateBps: 1100,
    tenureMonths: 36,
    principalPaise: 9_60_000_00,
    startDate: '2026-08-12',
  }
  // From 12 August, five instalments have fallen due by 20 January; the sixth is due on 12
  // February and cannot have been paid yet.
  expect((await send('POST /loans', { ...truck, paidMonths: 6 })).status).toBe(422)
  // Debits are positive and credits negative. Accounts at zero are dropped, so an empty object
  // means that nothing is left in the books.
  const balances = () =>
    Object.fromEntries(
      balancesAt(shop, '2027-03-31')
        .filter(({ paise }) => paise !== 0)
        .map(({ account, paise }) => [account, paise]),
    )
  const { data } = await send<Loan>('POST /loans', { ...truck, paidMonths: 5 })
  expect(data.balance.outstandingPaise).toBe(8_44_760_72)
  expect(balances()).toEqual({ borrowings: -8_44_760_72, equity: 8_44_760_72 })
  // Typed anew, one of them is as old as before.
  const { data: known } = await send<{ data: { id: string }[] }>(`GET /loans/${data.id}/payments`)
  await make(`/loans/${data.id}/payments/${known.data[0]?.id}/void`, {})
  const january = { paymentDate: '2027-01-12', amountPaise: 31_429_17, idempotencyKey: 'anew' }
  await make(`/loans/${data.id}/payments`, january)
  expect(balances()).toEqual({ borrowings: -8_44_760_72, equity: 8_44_760_72 })
  // Closed on the day it was entered, the loan takes its entry against the owner with it, and no
  // money moves.
  await make(`/loans/${data.id}/close`, {})
  expect(balances()).toEqual({})

  // The bank's balance was counted for a day before: from then on the books go back to it.
  const openingBalanceDate = '2026-12-01'
  await make('/bank-accounts', {
    name: 'SBI',
    type: 'BANK',
    openingBalancePaise: 0,
    openingBalanceDate,
  })
  const second = await make('/loans', { ...truck, paidMonths: 5 })
  // The instalments of 12 December and 12 January fall after the bank's opening day, so those two
  // go through money, with interest of 8,171.98 + 7,958.79 = 16,130.77. The three before it do
  // not.
  expect(balances()).toMatchObject({ money: -2 * 31_429_17, interest: 16_130_77 })
  clock.now = Date.parse('2027-02-12T06:00:00Z')
  const february = { paymentDate: '2027-02-12', amountPaise: 31_429_17, idempotencyKey: 'feb' }
  const { data: paid } = await join(shop).send<RepaymentResult>(
    `POST /loans/${second.id}/payments`,
    february,
  )
  // One month at 11% a year on 8,44,760.72, the principal left after five instalments.
  expect(paid.repayment.interestPaise).toBe(7_743_64)
})

test('an instalment that was forgotten is named, once its day and the bank’s own are past', async () => {
  const start = { principalPaise: 2_40_000_00, annualRateBps: 1100, startDate: '2027-02-07' }
  const { make, shop, join, clock } = testShop('kirana', '2027-02-07T06:00:00Z')
  // Nobody pays it by the month, as far as the books know.
  await make('/loans', { ...terms, ...start, loanType: 'GOLD' })
  const { id } = await make('/loans', { ...terms, ...start })
  // Moves the clock before asking, so calls must follow the calendar; the awaits inside the array
  // literals below run from left to right and keep that order. Each call also checks that the gold
  // loan is never named.
  const missed = async (day: string) => {
    clock.now = Date.parse(`${day}T06:00:00Z`)
    const { data } = await join(shop).send<{ data: Loan[] }>('GET /loans')
    expect(data.data.find(({ loanType }) => loanType === 'GOLD')?.missedOn).toBeNull()
    return data.data.find((loan) => loan.id === id)?.missedOn
  }
  const pay = async (paymentDate: string, amountPaise = 14_524_00) => {
    clock.now = Date.parse(`${paymentDate}T06:00:00Z`)
    const body = { paymentDate, amountPaise, idempotencyKey: paymentDate }
    return join(shop).send(`POST /loans/${id}/payments`, body)
  }
  // The bank may take the first one weeks later.
  expect([await missed('2027-03-08'), await missed('2027-03-25')]).toEqual([null, '2027-03-07'])
  await pay('2027-03-26')
  // March's was paid on the 26th, so April's is not named on the 20th, but is on the 27th, once
  // that day of the month has passed.
  expect([await missed('2027-04-20'), await missed('2027-04-27')]).toEqual([null, '2027-04-07'])
  // Two at once.
  await pay('2027-05-08', 29_048_00)
  // 29,048 is two instalments of 14,524 and settles April and May, so June is next. The last
  // payment came on the 8th, so June's is named from the 9th.
  expect([await missed('2027-06-08'), await missed('2027-06-09')]).toEqual([null, '2027-06-07'])
  await pay('2027-06-10')
  // On the due day itself nothing is missed yet.
  expect(await missed('2027-07-07')).toBeNull()
})

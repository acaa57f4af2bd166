/*
 * Works a recharge counter through its routes and checks that wallet, till, bank and books tell
 * the same story. A job takes its face value and fee from the customer, in cash or online, and may
 * be paid out of the wallet; fees and commissions are later put on invoices. The shop already has
 * entries of its own, so tests compare with a state read beforehand or pick out their own jobs.
 * The order of the steps counts, because later figures build on the earlier jobs, top-ups and
 * cancellations.
 */
import { expect, test } from 'vitest'
import type { BankAccount, Reconciliation } from '#/books/banking/client'
import type { RechargeDay, RechargeUnbilled } from '#/desks/recharge/rules/job'
import type { Bill } from '../../core/bills/bills'
import { balancesAt, sumsOf, vouchersOf } from '../../core/books/books'
import { addUp } from '../../core/books/sums'
import { ALL_DAYS } from '../../core/books/voucher'
import { testShop } from '../../demo/testShop'
import { statementOf } from '../../demo/testStatement'
import { chooseAccess } from '../../frame/access'

/**
 * The usual job: paid out of the wallet, settled in cash, without a fee. Tests spread it and
 * override what matters to them.
 */
const JOB = { kind: 'MOBILE', provider: 'Tarang', useWallet: true, payMode: 'CASH', feePaise: 0 }

test('a day at the counter: wallet, till and books agree, and each fee is billed once', async () => {
  const { make, send, shop, join } = testShop('services', '2026-12-22T06:00:00Z')
  const customer = await make('/contacts', { displayName: 'Hetal Joshi' })
  const provider = await make('/contacts', { displayName: 'Tarang' })
  const day = async () => (await send<RechargeDay>('GET /recharge/day')).data
  // Read before anything is done, because the checks below look at differences and not at totals.
  const before = await day()
  const wallet = (kind: string, amountPaise: number, cash = true) =>
    send('POST /recharge/wallet', { kind, amountPaise, cash })
  await wallet('TOPUP', 4_000_00, false)
  await make('/recharge/jobs', { ...JOB, facePaise: 399_00, commissionPaise: 12_00 })
  await make('/recharge/jobs', {
    ...JOB,
    facePaise: 666_00,
    feePaise: 5_00,
    commissionPaise: 20_00,
    payMode: 'ONLINE',
  })
  const water = await make('/recharge/jobs', {
    ...JOB,
    kind: 'BILL',
    contactId: customer.id,
    customerName: 'Hetal Joshi',
    facePaise: 870_00,
    feePaise: 15_00,
    commissionPaise: 0,
    useWallet: false,
  })
  await wallet('TOPUP', 600_00)
  await wallet('WITHDRAW', 250_00)
  const clerk = join(shop, 'staff', 'clerk')
  chooseAccess(shop, clerk.id, { boxes: ['billing.read', 'billing.write'] })
  const taken = { kind: 'TOPUP', amountPaise: 500_00, cash: true }
  // The rights to read and write bills are not enough to move money in or out of the wallet.
  expect((await clerk.send('POST /recharge/wallet', taken)).status).toBe(403)
  const { walletPaise, figures } = await day()
  // 4,000 + 600 topped up, 250 withdrawn, 399 and 666 spent, and 32 of commission left in: ₹3,317.
  // The water bill did not go through the wallet.
  expect(walletPaise - before.walletPaise).toBe(3_317_00)
  // Cash in is 399 for the first job, 885 for the water bill with its fee, and 250 from the
  // wallet; 600 went out for the top-up. That leaves ₹934. The online job and the first top-up
  // don't touch the till.
  expect(figures.expectedCashPaise - before.figures.expectedCashPaise).toBe(934_00)
  expect((await wallet('WITHDRAW', 99_999_00)).details?.code).toBe('WALLET_SHORT')

  const on = (name: string) =>
    balancesAt(shop, '2026-12-31').find(({ account }) => account === name)?.paise
  // The books hold the wallet as an advance given, and the two must be equal in full, not just by
  // what this test added.
  expect(on('advancesGiven')).toBe(walletPaise)
  const { data: waiting } = await send<RechargeUnbilled>('GET /recharge/unbilled')
  expect(waiting.commissions.map(({ commissionPaise }) => commissionPaise)).toContain(20_00)

  const asked = { what: 'fees', contactId: customer.id, ids: [water.id] }
  const { data: made } = await send<{ invoiceId: string }>('POST /recharge/bill', asked)
  await send(`POST /invoices/${made.invoiceId}/issue`, {})
  const { data: bill } = await send<Bill>(`GET /invoices/${made.invoiceId}`)
  // The fee was paid at the counter along with the job, so its bill has nothing left to pay once
  // it is issued. From then on the job can't be cancelled.
  expect([bill.totalPaise, bill.balanceDuePaise]).toEqual([15_00, 0])
  expect((await send(`POST /recharge/jobs/${water.id}/cancel`, {})).status).toBe(409)

  // Of somebody without a name.
  const online = waiting.fees.find(({ feePaise }) => feePaise === 5_00)
  // The job has no contact, so the bill is made out to one that is chosen now. The payment taken
  // with the job must still be found.
  const nameless = { ...asked, contactId: provider.id, ids: [online?.id] }
  const { data: other } = await send<{ invoiceId: string }>('POST /recharge/bill', nameless)
  await send(`POST /invoices/${other.invoiceId}/issue`, {})
  const { data: paid } = await send<Bill>(`GET /invoices/${other.invoiceId}`)
  expect([paid.totalPaise, paid.balanceDuePaise]).toEqual([5_00, 0])

  const commission = waiting.commissions.find(({ commissionPaise }) => commissionPaise === 20_00)
  const of = { what: 'commission', contactId: provider.id, ids: [commission?.id], sac: '997119' }
  const { data: left } = await send<{ invoiceId: string }>('POST /recharge/bill', of)
  const drafts = async () => (await send<RechargeUnbilled>('GET /recharge/unbilled')).data.drafts
  // ₹20.00 of commission with 18 % GST is ₹23.60. The fee bills are already issued, so this is the
  // one draft left in the list.
  const draft = { ...left, what: 'commission', customerName: 'Tarang', totalPaise: 23_60 }
  expect(await drafts()).toMatchObject([draft])
  await send(`POST /invoices/${left.invoiceId}/issue`, {})
  expect(await drafts()).toEqual([])

  const wrong = await make('/recharge/jobs', { ...JOB, facePaise: 100_00, commissionPaise: 3_00 })
  await send(`POST /recharge/jobs/${wrong.id}/cancel`, {})
  // Cancelling gives back the face value and takes back the commission. The figure from before the
  // billing still holds, so billing fees and commission did not move the wallet either.
  expect((await day()).walletPaise).toBe(walletPaise)
  expect(on('advancesGiven')).toBe(walletPaise)
})

test('what recharges and the wallet move in cash is in the drawer of the till that counts its shift', async () => {
  const { make, send } = testShop('services', '2026-12-22T06:00:00Z')
  const float = { stationName: 'Counter 1', openingFloatPaise: 1_000_00 }
  await make('/pos-counter-sessions', float)
  const drawer = async () => {
    const { data } = await send<{ expectedCashPaise: number }[]>('GET /pos-counter-sessions')
    return data[0]?.expectedCashPaise
  }
  const job = { ...JOB, facePaise: 399_00, feePaise: 10_00, commissionPaise: 12_00 }
  await send('POST /recharge/wallet', { kind: 'TOPUP', amountPaise: 700_00, cash: true })
  const { id } = await make('/recharge/jobs', job)
  await make('/recharge/jobs', { ...job, payMode: 'ONLINE' })
  // From the float of ₹1,000 the top-up takes 700, and the cash job brings 399 and its fee of 10.
  // The same job paid online adds nothing.
  expect(await drawer()).toBe(709_00)
  await send(`POST /recharge/jobs/${id}/cancel`, {})
  await send('POST /recharge/wallet', { kind: 'WITHDRAW', amountPaise: 200_00, cash: true })
  // The cancelled job takes its 409 out again, and the withdrawal adds 200: 709 − 409 + 200.
  expect(await drawer()).toBe(500_00)
})

test('the till begins with the change that stays in it overnight', async () => {
  const { clock, join, shop } = testShop('services', '2026-12-22T06:00:00Z')
  // Signs in anew for each request, because the clock moves on a day in between.
  const ask = async (route: string, body?: object) =>
    (await join(shop).send<RechargeDay>(route, body)).data
  const { figures } = await ask('GET /recharge/day')
  // `told` carries the opening cash when it is given; without it the field is not sent at all.
  const count = (day: string, countedCashPaise: number, told = {}) =>
    ask('PUT /recharge/close', { day, countedCashPaise, ...told })
  // The opening of 850 is given along with the count and raises the expected cash by as much.
  // Counting just 835 more than before is therefore ₹15 short.
  const { close } = await count('2026-12-22', figures.expectedCashPaise + 835_00, {
    openingCashPaise: 850_00,
  })
  expect(close?.differencePaise).toBe(-15_00)
  clock.now += 86_400_000
  await ask('POST /recharge/jobs', { ...JOB, facePaise: 249_00, commissionPaise: 0 })
  // The next day begins with the 850 that was told, not with what was counted. The job of 249
  // brings it to ₹1,099.
  expect((await ask('GET /recharge/day')).figures).toMatchObject({
    openingCashPaise: 850_00,
    expectedCashPaise: 1_099_00,
  })
  expect((await count('2026-12-23', 1_099_00)).close?.differencePaise).toBe(0)
  // An opening told for the 22nd must not reach back to the day before it.
  expect((await ask('GET /recharge/day?day=2026-12-21')).figures.openingCashPaise).toBe(0)
})

test('a month of commission is one line for all that is alike, and free again when that is taken off', async () => {
  const { make, send } = testShop('services', '2026-12-22T06:00:00Z')
  const { id: contactId } = await make('/contacts', { displayName: 'Tarang' })
  const job = { ...JOB, facePaise: 199_00, commissionPaise: 5_97 }
  const ids: string[] = []
  for (let nth = 0; nth < 44; nth += 1) {
    // 40 jobs of one kind and 4 of another, alike in all else, so that the bill has to group them
    // by kind.
    ids.push((await make('/recharge/jobs', { ...job, kind: nth < 40 ? 'MOBILE' : 'DTH' })).id)
  }
  // Narrowed to the jobs of this test, since others may be waiting in the shop as well.
  const waiting = async () =>
    (await send<RechargeUnbilled>('GET /recharge/unbilled')).data.commissions
      .map(({ id }) => id)
      .filter((id) => ids.includes(id))
  const asked = { what: 'commission', contactId, ids }
  const { invoiceId } = (await send<{ invoiceId: string }>('POST /recharge/bill', asked)).data
  const { lines } = (await send<Bill>(`GET /invoices/${invoiceId}`)).data
  // 40 × ₹5.97 is ₹238.80, and 4 × ₹5.97 is ₹23.88.
  expect(lines.map((line) => [line.sourceName, line.taxableAmountPaise])).toEqual([
    ['Commission: Mobile recharge · Tarang · 40 jobs', 238_80],
    ['Commission: DTH · Tarang · 4 jobs', 23_88],
  ])
  expect(await waiting()).toEqual([])
  const [{ id, sourceName, unitPricePaise }] = lines as [Bill['lines'][number]]
  const kept = { id, description: sourceName, quantity: '1', unitPricePaise, gstRateBps: 1800 }
  await send(`PATCH /invoices/${invoiceId}`, { lines: [{ ...kept, hsnCode: '998599' }] })
  // The save keeps the first line, by its id, and drops the second. The 4 jobs behind the dropped
  // line wait for a bill again, while the 40 stay taken.
  expect((await waiting()).toSorted()).toEqual(ids.slice(40).toSorted())
})

test('each transfer of a recharge is found in the statement of the bank that it went through', async () => {
  const shopHere = testShop('services', '2026-12-22T06:00:00Z')
  const { make, send, shop } = shopHere
  await make('/bank-accounts', { name: 'SBI', type: 'BANK' })
  const { id } = await make('/bank-accounts', { name: 'Dena', type: 'BANK' })
  const online = { ...JOB, payMode: 'ONLINE', commissionPaise: 12_00 }
  await make('/recharge/jobs', { ...online, facePaise: 399_00, feePaise: 5_00 })
  await make('/recharge/jobs', { ...online, facePaise: 666_00 })
  await make('/recharge/jobs', { ...JOB, facePaise: 120_00, commissionPaise: 3_00 })
  const bill = { ...JOB, kind: 'BILL', provider: 'Torrent', commissionPaise: 0, useWallet: false }
  const paid = await make('/recharge/jobs', { ...bill, facePaise: 870_00, payMode: 'ONLINE' })
  await send('POST /recharge/wallet', { kind: 'TOPUP', amountPaise: 4_000_00, cash: false })

  const path = `/bank-accounts/${id}`
  // Lines with CR are money in, the others money out. The cash job of 120 is in none of them, and
  // ₹404 is one transfer for a job of 399 and its fee of 5.
  const lines = ['UPI 1,666.00,CR', 'UPI 2,870.00,CR', 'TORRENT POWER,870.00', 'WALLET,4000.00']
  await statementOf(shopHere, path, '2026-12-22')(...lines, 'UPI 3,404.00,CR')
  const found = async () =>
    (await send<Reconciliation>(`GET ${path}/reconciliation?status=all`)).data
  const { lines: seen, unmatchedBook } = await found()
  for (const { id: lineId, suggestion, creditPaise } of seen) {
    // The fee is a payment of its own.
    const parts = unmatchedBook.filter(({ inPaise }) => inPaise === 399_00 || inPaise === 5_00)
    // The credit of 404 is matched by hand with two entries. For the other lines the suggestion
    // has to be right.
    const entries = (creditPaise === 404_00 ? parts : (suggestion?.entries ?? [])).map((entry) => ({
      kind: entry.kind,
      id: entry.id,
    }))
    await send(`POST ${path}/reconciliation/match`, { lineId, entries })
  }
  // In came 666, 870 and 404, out went 870 and 4,000: −₹2,930. The other bank stays at zero, so a
  // transfer is booked to the bank in whose statement it was matched.
  expect((await found()).summary).toMatchObject({ matched: 5, booksBalancePaise: -2_930_00 })
  const { accounts } = (await send<{ accounts: BankAccount[] }>('GET /bank-accounts')).data
  expect(accounts.map(({ balancePaise }) => balancePaise)).toEqual([0, -2_930_00])
  // The sums by account are worked out in two ways, by `sumsOf` and by adding up the vouchers, and
  // must agree for the whole time and day by day. The amounts are sorted first because their order
  // carries no meaning.
  for (const by of ['all', 'day'] as const) {
    const own = vouchersOf(shop, ALL_DAYS).filter(({ type }) => type === 'recharge')
    const sorted = (sums: ReturnType<typeof addUp>) =>
      sums.map((sum) => ({
        ...sum,
        amounts: sum.amounts
          .map(({ account, mode, paise, bankAccountId }) =>
            [account, mode, bankAccountId, paise].join(' '),
          )
          .toSorted(),
      }))
    expect(sorted(sumsOf(shop, ALL_DAYS, by, ['recharge']))).toEqual(
      sorted(addUp(own, ALL_DAYS, by)),
    )
  }

  // What came for it, and what the provider got, are to be looked at again.
  await send(`POST /recharge/jobs/${paid.id}/cancel`, {})
  const later = await send<{ accounts: BankAccount[] }>('GET /bank-accounts')
  // The job had 870 coming in and 870 going out, each matched with a line of its own, so both
  // lines are open again.
  expect(later.data.accounts[1]?.reconciliation).toMatchObject({ unmatchedLines: 2 })
})

test('what waited on a phone until its year was closed leaves that year’s cash as it is', async () => {
  const { make, shop, clock, join } = testShop('services', '2027-03-31T06:00:00Z')
  await make('/recharge/jobs', { ...JOB, facePaise: 399_00, commissionPaise: 12_00 })
  clock.now += 86_400_000
  const owner = join(shop)
  await owner.send('POST /financial-year/close', { label: '2026-27' })
  const closed = balancesAt(shop, '2027-03-31')
  const late = { ...JOB, facePaise: 249_00, commissionPaise: 7_00 }
  // The header says when the job was taken on the phone, which decides its year, not the time it
  // arrives.
  const take = (madeAt: string) => owner.send('POST /recharge/jobs', late, { 'X-Made-At': madeAt })
  // 15:00 UTC is 20:30 in India, still 31 March and so in the closed year. The next one, at 10:30
  // on 1 April, falls into the new year and is accepted.
  expect((await take('2027-03-31T15:00:00Z')).details?.code).toBe('YEAR_CLOSED')
  expect((await take('2027-04-01T05:00:00Z')).error).toBeUndefined()
  // Compared after one late job was refused and the other taken, so neither has moved the closing
  // balances.
  expect(balancesAt(shop, '2027-03-31')).toEqual(closed)
})

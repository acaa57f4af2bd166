/*
 * Runs the mandi's payments against the bank's side of the books, through the same HTTP routes a
 * client would call. Statement lines are loaded into a bank account, each is read as a debt, an
 * advance or a cost, and the tests then compare payables, account balances, profit and the
 * reconciliation counts. The first test is one long story in which each step starts from the
 * balances the last one left, so its steps cannot be reordered. Amounts are in paise, written as
 * rupees_paise: 300_00 is ₹300.
 */
import { expect, test } from 'vitest'
import type { ProfitLoss } from '#/books/accounting/client'
import type { BankAccount, LineDraft, Reconciliation } from '#/books/banking/client'
import type { MandiPayouts } from '#/desks/mandi/types/bills'
import type { PayablesBySupplier } from '#/documents/purchases/suppliers/client'
import { statementOf } from '#server/demo/testStatement'
import { testYard, YARD_DAY as DAY } from '#server/demo/testYard'

test('a bank line pays a farmer’s patti, his earlier balance and whole payment cycles, and is no cost', async () => {
  const { app, owner, send, make, page, patti, lot } = await testYard()
  await make('/bank-accounts', { name: 'SBI', type: 'BANK', openingBalancePaise: 90_000_00 })
  const { id } = await make('/bank-accounts', { name: 'Dena', type: 'BANK' })
  const { netPaise } = (await patti([lot(12, [12, 2_150, 24])])).data
  const { id: kanta } = await make('/contacts', { displayName: 'Kanta Ben' })
  // Ten litres are poured each time, so a rate of rupees * 10 paise a litre makes the whole pour
  // worth that many rupees: 445 gives 4,450 paise a litre, and 10 litres come to ₹445.
  const pour = (day: string, rupees: number) =>
    send('POST /dairy/collections', {
      farmerContactId: kanta,
      collectedOn: day,
      shift: 'AM',
      milkType: 'COW',
      litresMl: 10_000,
      fatTenths: 42,
      snfTenths: 84,
      ratePaise: rupees * 10,
    })
  await pour('2026-12-11', 445)
  // The cycle ends on the 20th, so it takes in the ₹445 pour and leaves the ₹380 one of the 21st
  // outside any cycle.
  await send('POST /dairy/cycles', { from: '2026-12-11', to: '2026-12-20' })
  await pour('2026-12-21', 380)

  const path = `/bank-accounts/${id}`
  const bankSays = statementOf({ app, owner }, path, DAY)
  // The first line pays the whole patti and ₹300 of the ₹500 the shop owed the farmer from before,
  // which leaves the ₹200 checked below.
  await bankSays(
    `NEFT RAMU PATEL,${(netPaise + 300_00) / 100}`,
    'UPI KANTA BEN,445.00',
    'IMPS KANTA BEN,380.00',
  )

  const get = async <Answer>(of: string) => (await send<Answer>(`GET ${of}`)).data
  const profit = async () =>
    (await get<ProfitLoss>('/accounting/reports/profit-loss')).netProfitPaise
  const before = await profit()
  // Enters one statement line the way a user would: find it by a word of its narration, read the
  // draft, and post it with the debts the draft proposes. It returns what was owed, how many parts
  // the payment was split into, and the error code, which is undefined when the posting went
  // through.
  const save = async (words: string) => {
    const found = await get<Reconciliation>(`${path}/reconciliation?status=all`)
    const line = found.lines.find(({ narration }) => narration.includes(words))
    const own = `${path}/reconciliation/lines/${line?.id}`
    const { reading } = await get<LineDraft>(`${own}/draft`)
    // A draft that does not read as debts leaves settles undefined, and the line is posted as a
    // plain expense.
    const owed = reading.kind === 'debts' ? reading : undefined
    const { details } = await send(`POST ${own}/post`, { kind: 'expense', settles: owed })
    return [owed?.owedPaise, owed?.parts.length, details?.['code']]
  }
  // The order matters. The ₹380 line is tried while both pours are unpaid, so ₹825 is owed, but it
  // fits no whole cycle and is refused. The refusal changes nothing: the ₹445 line after it still
  // sees ₹825 and settles the one cycle.
  expect([await save('RAMU'), await save('IMPS'), await save('UPI')]).toEqual([
    [netPaise + 500_00, 2, undefined],
    // That milk is in no cycle yet.
    [825_00, 0, 'PAID_WHOLE'],
    [825_00, 1, undefined],
  ])
  expect(await profit()).toBe(before)
  expect(await page()).toMatchObject({
    earlier: { remainingPaise: 200_00 },
    pattis: [{ duePaise: 0 }],
  })
  const owed = await get<PayablesBySupplier>('/purchases/suppliers/payables')
  expect(owed.totalPayablePaise).toBe(200_00 + 380_00)
  const { accounts } = await get<{ accounts: BankAccount[] }>('/bank-accounts')
  // The first account is untouched. The second began at nothing and fell by the two lines that
  // were posted; the refused ₹380 is not in it.
  expect(accounts.map(({ balancePaise }) => balancePaise)).toEqual([
    90_000_00,
    0 - netPaise - 300_00 - 445_00,
  ])
  const { summary } = await get<Reconciliation>(`${path}/reconciliation?status=all`)
  // All three lines are counted: two were posted, and the refused one stays open.
  expect(summary).toMatchObject({ matched: 2, unmatched: 1 })

  // It was another Kanta's: the milk waits to be paid, and the line to be entered.
  const { items } = await get<{ items: { id: string }[] }>('/dairy/cycles?status=PAID')
  const cycle = `/dairy/cycles/${items[0]?.id}`
  // Unpaying a second time must give the same answer and not add the ₹445 to the debt again, which
  // the payables below confirm.
  for (const _twice of [1, 2]) {
    expect((await send(`POST ${cycle}/unpay`, {})).data).toMatchObject({ status: 'MADE' })
  }
  expect((await get<PayablesBySupplier>('/purchases/suppliers/payables')).totalPayablePaise).toBe(
    200_00 + 380_00 + 445_00,
  )
  // Unpaying also lets go of the bank line: it is unmatched again, and its ₹445 is out of the
  // books' balance.
  expect((await get<Reconciliation>(`${path}/reconciliation?status=all`)).summary).toMatchObject({
    matched: 1,
    unmatched: 2,
    booksBalancePaise: 0 - netPaise - 300_00,
  })
  // Paid in cash this time, so the debt falls by ₹445 without any bank line being used.
  await send(`POST ${cycle}/pay`, { source: 'CASH' })
  expect((await get<PayablesBySupplier>('/purchases/suppliers/payables')).totalPayablePaise).toBe(
    200_00 + 380_00,
  )

  // ₹200 are left of his balance, and then nothing: the rest his next patti takes back.
  await bankSays('RTGS RAMU PATEL,1450.00', 'CMS RAMU PATEL,835.00', 'UPI RAMU PATEL WAGES,600.00')
  // Of ₹1,450, ₹200 clears the balance and ₹1,250 becomes an advance, hence two parts. The ₹835
  // then finds nothing owed and is an advance as a whole, in one part.
  expect([await save('RTGS'), await save('CMS')]).toEqual([
    [200_00, 2, undefined],
    [0, 1, undefined],
  ])
  expect(await page()).toMatchObject({ advanceLeftPaise: 1_250_00 + 835_00 })
  expect(await profit()).toBe(before)
  await save('WAGES')
  // Wages to the same man are a cost, unlike the payments before, so profit falls by exactly this
  // line.
  expect(await profit()).toBe(before - 600_00)
})

test('a loan on stored goods is found in the bank that paid it', async () => {
  const { app, owner, send, make, buyer } = await testYard()
  await make('/bank-accounts', { name: 'SBI', type: 'BANK' })
  const { id } = await make('/bank-accounts', { name: 'Dena', type: 'BANK' })
  const path = `/bank-accounts/${id}`
  const lot = await make('/warehouse/lots', {
    depositorContactId: buyer.id,
    commodity: 'Potatoes',
    goodsKind: 'VEGETABLES',
    season: '2026-27',
    ratePerBagPaise: 110_00,
  })
  const entry = (body: object) =>
    send(`POST /warehouse/lots/${lot.id}/entries`, { onDate: DAY, ...body })
  await entry({ kind: 'IN', bags: 200 })
  // The loan has the same amount as the bank line loaded next, ₹25,000, and that line has to lead
  // back to it.
  await entry({ kind: 'LOAN', amountPaise: 25_000_00, source: 'CHEQUE' })
  await statementOf({ app, owner }, path, DAY)('CHQ 104 RAVI,25000.00')
  const found = async () =>
    (await send<Reconciliation>(`GET ${path}/reconciliation?status=all`)).data
  const { lines } = await found()
  const [line] = lines
  // Only kind and id are sent back: they are enough to point at the entry the suggestion found.
  const entries = line?.suggestion?.entries.map(({ kind, id: entryId }) => ({ kind, id: entryId }))
  await send(`POST ${path}/reconciliation/match`, { lineId: line?.id, entries })
  expect((await found()).summary).toMatchObject({ matched: 1, booksBalancePaise: -25_000_00 })
  const { accounts } = (await send<{ accounts: BankAccount[] }>('GET /bank-accounts')).data
  expect(accounts.map(({ balancePaise }) => balancePaise)).toEqual([0, -25_000_00])
})

test('pattis that were in the bank’s file are paid once, and one that was made since stays due', async () => {
  const { send, patti, lot, page } = await testYard()
  // Each call makes a patti of its own on a fresh lot and gives back its number.
  const made = async () => (await patti([lot(10, [10, 2_000])])).data.number
  const numbers = [await made(), await made(), await made()]
  // Made after the list was drawn up, so record never names it.
  const later = await made()
  const record = () => send('POST /mandi/payouts/paid', { numbers })
  expect((await record()).data).toEqual({ pattis: 3 })
  // Sending the same numbers again pays nothing: the answer counts pattis paid by this call, not
  // pattis named in it.
  expect((await record()).data).toEqual({ pattis: 0 })
  const due = (await page()).pattis.filter(({ duePaise }) => duePaise > 0)
  expect(due.map(({ number }) => number)).toEqual([later])
  const { data } = await send<MandiPayouts>('GET /mandi/payouts')
  // An array in toMatchObject must have the same length, so this also proves that the three paid
  // pattis have left the payout list.
  expect(data.rows).toMatchObject([{ number: later }])
})

/*
 * Proves that no strike-out is redundant. The books get one entry for each rule's sum, the bank's
 * statements go in beside them, and the suggester then runs twice per line: with all rules it must
 * propose nothing, with that one rule left out it must propose the wrong entry.
 */
import { expect, test } from 'vitest'
import { testShop } from '../../demo/testShop'
import { statementOf } from '../../demo/testStatement'
import { takePayment } from '../payments/take'
import { noonOf } from './debt'
import { besideBank } from './reconcile'
import { STRIKE_OUTS } from './strikeOuts'
import { suggester } from './suggest'

const MONTH = '2026-06'

/** What the books have of the sums that the lines tell. */
async function books() {
  const { app, owner, make, shop } = testShop('kirana', `${MONTH}-15T06:00:00Z`)
  const { id: till } = await make('/bank-accounts', { name: 'Till', type: 'CASH' })
  const { id: bank } = await make('/bank-accounts', { name: 'SBI', type: 'BANK' })
  const { id: asha } = await make('/contacts', { displayName: 'Asha Traders' })
  await make('/contacts', { displayName: 'Kiran Patel' })
  // The sums differ, so a line can reach only its own entry. Days matter too: the 3rd is nine days
  // before the 12th, past CLOSE_DAYS but within FURTHEST_DAYS. The 105 falls on the 13th because
  // batches are sought only on a line's day and before; earlier, the PAYTM line would get it as a
  // batch.
  for (const [day, source, rupees, contactId] of [
    ['03', 'BANK', 101],
    ['10', 'BANK', 110],
    ['11', 'UPI', 103],
    ['12', 'BANK', 102, asha],
    ['12', 'CHEQUE', 104],
    ['12', 'CHEQUE', 106],
    ['12', 'BANK', 107],
    ['12', 'BANK', 111, asha],
    ['13', 'UPI', 105],
  ] as const) {
    const paid = { source, amountPaise: rupees * 100, contactId: contactId ?? null }
    takePayment(shop, { ...paid, receivedAt: noonOf(`${MONTH}-${day}`) })
  }
  const rent = { category: 'Rent', taxablePaise: 108_00, gstRateBps: 0, paymentSource: 'BANK' }
  await make('/finance/expenses', { ...rent, expenseDate: `${MONTH}-12` })
  await make('/bank-accounts/transfers', {
    fromBankAccountId: till,
    toBankAccountId: bank,
    amountPaise: 109_00,
    transferredAt: `${MONTH}-12`,
    idempotencyKey: 'deposit',
  })
  const bankSays = (day: string, ...rows: string[]) =>
    statementOf({ app, owner }, `/bank-accounts/${bank}`, `${MONTH}-${day}`)(...rows)
  return { shop, bank, bankSays }
}

test('each rule keeps a line from an entry that is not it, and no other rule does', async () => {
  const { shop, bank, bankSays } = await books()
  // Gives the 110 payment a line on its own day, so the one of the 12th is struck.
  await bankSays('10', 'BY TRANSFER OF ITS DAY,110.00,CR')
  await bankSays('12', ...STRIKE_OUTS.map(({ line }) => line))
  // Without this line naming Asha, nothing would hold her 111 back from S K JAIN.
  await bankSays('13', 'NEFT ASHA TRADERS,111.00,CR')
  const { lines, left } = besideBank(shop, bank)
  for (const rule of STRIKE_OUTS) {
    const [narration] = rule.line.split(',')
    const line = lines.find((one) => one.narration === narration)!
    const proposed = (rules: typeof STRIKE_OUTS) =>
      suggester(shop, left, lines, rules)(line)?.entries.map(({ paise }) => paise)
    const others = STRIKE_OUTS.filter((one) => one !== rule)
    // Money out is negative: the 108.00 line, without CR, expects -10800.
    expect([rule.line, proposed(STRIKE_OUTS), proposed(others)]).toEqual([
      rule.line,
      undefined,
      [line.creditPaise - line.debitPaise],
    ])
  }
})

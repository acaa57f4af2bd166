/*
 * Opens a cash drawer and a bank account, and gives a shop that has neither some banking to look
 * at. openAccounts stands by itself, so that a longer past can open the same two with other sums.
 * seedBanking calls it first, since the deposit, the statement and the cheque refer to the ids it
 * returns. Days are counted from the shop's clock.
 */
import { indiaDay } from '#/billing/indiaDay'
import { type MoneyAccount, moneyAccounts } from '../core/banking/accounts'
import { writeCheque } from '../core/banking/cheques'
import { openWith } from '../core/banking/openings'
import { takeLines } from '../core/banking/statementLines'
import { moveMoney } from '../core/banking/transfers'
import type { Shop } from '../frame/shop'

const DAY_MS = 86_400_000

/** A drawer and a bank account, with what was counted in them. */
export function openAccounts(
  shop: Shop,
  openingDay: string,
  counted = { cashPaise: 12_000_00, bankPaise: 84_500_00 },
): { cash: string; bank: string } {
  // Fills in what an account leaves out; the spread comes last so that given values win. The
  // opening is zero and uncounted here because openWith enters the counted sum afterwards.
  const add = (account: Pick<MoneyAccount, 'name' | 'type'> & Partial<MoneyAccount>): string =>
    moneyAccounts(shop).add({
      bankName: null,
      branch: null,
      accountNumber: null,
      ifsc: null,
      openingDay,
      openingPaise: 0,
      isCounted: false,
      switchedOffOn: null,
      ...account,
    }).id
  const cash = add({ name: 'Counter cash', type: 'CASH' })
  const bank = add({
    name: 'HDFC Current',
    type: 'BANK',
    bankName: 'HDFC Bank',
    branch: 'Anand',
    accountNumber: '50200012348821',
    ifsc: 'HDFC0000456',
  })
  openWith(shop, cash, { countedPaise: counted.cashPaise, openingDay })
  openWith(shop, bank, { countedPaise: counted.bankPaise, openingDay })
  return { cash, bank }
}

/** Both with a statement, cash that was brought to the bank, a cheque for next month. */
export function seedBanking(shop: Shop): void {
  // A shop with a past has brought its own.
  if (moneyAccounts(shop).count() > 0) return
  const dayAt = (days: number): string => indiaDay(shop.db.now() + days * DAY_MS)
  const { cash, bank } = openAccounts(shop, dayAt(-14))
  // Amount, day and slip number agree with the deposit in the statement below, so the two can be
  // matched.
  moveMoney(shop, {
    fromId: cash,
    toId: bank,
    amountPaise: 7_000_00,
    day: dayAt(-3),
    reference: 'Deposit slip 118',
  })
  // Must equal the default bank sum of openAccounts, which is called without sums here. The
  // balance then runs 84,482.30, 91,482.30 and 85,482.30 rupees.
  let balancePaise = 84_500_00
  const lines = (
    [
      [-10, 'SMS CHARGES SEP QTR INCL GST', null, -17_70],
      [-3, 'CASH DEPOSIT ANAND BR SLIP 118', null, 7_000_00],
      [0, 'UPI-SHAKTI SOAP AGENCY-4402118', '4402118', -6_000_00],
    ] as const
  ).map(([age, narration, reference, paise]) => ({
    txnDate: dayAt(age),
    narration,
    reference,
    balancePaise: (balancePaise += paise),
    creditPaise: Math.max(paise, 0),
    debitPaise: Math.max(-paise, 0),
  }))
  takeLines(shop, bank, { lines, skipped: 0, errors: [] })
  writeCheque(shop, {
    direction: 'INBOUND',
    chequeNumber: '004512',
    chequeDate: dayAt(21),
    amountPaise: 15_000_00,
    partyName: 'Mahesh Desai',
    bankAccountId: bank,
  })
}

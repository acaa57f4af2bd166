/*
 * Sorts the pattis still due by how their farmers can be paid, writes the bank transfers to a CSV
 * file, and records them once the bank has paid. Summary and file both draw on payoutsOf, so they
 * agree on who can be paid by bank. Making the file records no payment: its pattis stay due until
 * payoutsPaid is called with their numbers.
 */
import { indiaDay } from '#/billing/indiaDay'
import type { MandiPayouts } from '#/desks/mandi/types/bills'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { contacts } from '../parties/parties'
import { payoutAccounts } from '../payments/payoutAccounts'
import { sheetFile } from '../sheets/writeSheet'
import { payFarmer } from './farmerMoney'
import { duePattis } from './pattis'

interface Payout {
  number: string
  duePaise: number
  farmerName: string
  account: string | null
  ifsc: string | null
  method: 'BANK' | 'UPI' | 'MISSING'
}

/**
 * Empty text becomes null as well, so the fallback to the farmer's display name works for a blank
 * account name.
 */
const textOf = (value: unknown): string | null => (typeof value === 'string' && value) || null

function payoutsOf(shop: Shop): Payout[] {
  const accounts = new Map(
    payoutAccounts(shop)
      .list()
      .map(({ id, accountNumber }) => [id, accountNumber]),
  )
  return duePattis(shop).map(({ number, duePaise, contactId }) => {
    const farmer = contacts(shop.whole).get(contactId)
    const account = accounts.get(contactId) ?? null
    const ifsc = textOf(farmer['payoutIfsc'])
    // A bank transfer needs both account and IFSC. With an account but no IFSC, the row falls to
    // UPI if the farmer has a UPI id, otherwise to MISSING.
    const other = farmer['payoutUpiId'] ? 'UPI' : 'MISSING'
    return {
      number,
      duePaise,
      account,
      ifsc,
      method: account && ifsc ? 'BANK' : other,
      farmerName: textOf(farmer['payoutAccountName']) ?? farmer.displayName,
    }
  })
}

/** How each farmer who still waits for money can get it. */
export function mandiPayouts(shop: Shop): MandiPayouts {
  const rows = payoutsOf(shop)
  // A row has exactly one method, so the three totals together make up all that is due.
  const due = (method: Payout['method']): number =>
    rows.reduce((sum, row) => sum + (row.method === method ? row.duePaise : 0), 0)
  return {
    rows: rows.map(({ method, farmerName, number, duePaise }) => ({
      method,
      farmerName,
      number,
      duePaise,
    })),
    totals: {
      bankPaise: due('BANK'),
      upiOnlyPaise: due('UPI'),
      missingPaise: due('MISSING'),
      bankPattis: rows.filter(({ method }) => method === 'BANK').length,
    },
    upiPayout: { reason: UPI_REASON },
  }
}

/** Shown by the application through its own translations. */
const UPI_REASON = 'Paying by UPI from here needs a payout service, which is not set up.'

/** One line for each patti, as net banking takes many transfers at once. */
export function payoutFile(shop: Shop): Response {
  const rows = payoutsOf(shop).filter(({ method }) => method === 'BANK')
  if (rows.length === 0) refuse(409, 'NOTHING_TO_PAY', 'No patti is waiting to be paid by bank')
  const head = ['Beneficiary name', 'Account number', 'IFSC', 'Amount', 'Remarks']
  const lines = rows.map((row) => [
    row.farmerName,
    row.account,
    row.ifsc,
    { paise: row.duePaise },
    `Patti ${row.number}`,
  ])
  return sheetFile('farmer-bank-transfer', [head, ...lines], 'csv')
}

/** The bank has paid these pattis: what is still due on each of them. What was recorded before is not paid again. */
export function payoutsPaid(shop: Shop, numbers: readonly string[]): { pattis: number } {
  const paidOn = indiaDay(shop.madeAt())
  // The amounts come from what is due now, not from the file: if 200 of 500 was paid since, 300 is
  // recorded. Numbers that are unknown or already settled are passed over, so the count returned
  // can be lower than the count sent.
  const paid = duePattis(shop).filter(({ number }) => numbers.includes(number))
  for (const { id, contactId, duePaise: amountPaise } of paid) {
    payFarmer(shop, contactId, { amountPaise, source: 'BANK', paidOn }, 'PATTI', id)
  }
  return { pattis: paid.length }
}

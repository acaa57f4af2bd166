import type { Kind } from '../../frame/kinds'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { Saved } from '../../frame/records'
import { wageSheets } from '../projects/wageSheets'
import type { Entry, Expense } from './entries'

/** What is paid by an expense, and names it: a wage sheet, somebody's commission, a lorry's hire. */
const PAID_BY_EXPENSE: readonly Kind[] = [
  'wageSheet',
  'jobWork',
  'staffPayout',
  'salesmanPayout',
  'garmentAgentPayout',
  'commissionPayout',
  'diamondSale',
  'diamondJob',
  'hallmarkBatch',
  'karigarJob',
  'fleetHire',
]

/** Where it came from may be put right; whom it went to, and how much, is what it has paid. */
export const isSamePayment = (before: Entry, after: Entry): boolean =>
  after.totalPaise === before.totalPaise &&
  after.partyName === before.partyName &&
  after.category === before.category

/** Wages are a cost of the site on which they were earned; what was not sent is no change. */
export function checkStaysOnSite(
  shop: Shop,
  { id, contractProjectId }: Saved<Expense>,
  projectId: string | null | undefined,
): void {
  if (projectId === undefined || projectId === contractProjectId) return
  if (wageSheets(shop.whole).count({ expenseId: id }) > 0) {
    refuse(
      409,
      'WAGES_OF_SITE',
      'These are the wages of a site, and stay a cost of that site. Cancel them here if they were paid by mistake.',
    )
  }
}

/** The wages on a sheet would be paid still, and the cash beside them could go home with somebody. */
export function checkPaysNothing(shop: Shop, { id }: Saved<Expense>): void {
  const paid = shop.whole.row(
    `SELECT 1 FROM records WHERE business_id = :business
       AND kind IN (SELECT value FROM json_each(:kinds)) AND instr(data, :id) > 0 LIMIT 1`,
    { id, kinds: JSON.stringify(PAID_BY_EXPENSE) },
  )
  if (paid) {
    refuse(
      409,
      'PAYS_RECORD',
      'This has paid something, such as a wage sheet. Cancel it here, and pay it again where that was done.',
    )
  }
}

import type { Kind } from '../../frame/kinds'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { Saved } from '../../frame/records'
import { type Expense } from './entries'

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
export const isSamePayment = (
  before: Expense,
  after: { totalPaise: number; partyName: string | null; category?: string | null | undefined },
): boolean =>
  after.totalPaise === before.totalPaise &&
  after.partyName === before.partyName &&
  (after.category ?? before.category) === before.category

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

import { categoryKey } from '#/documents/purchases/expenses/rules/categories'
import type { PayMode } from '#/documents/purchases/rules/payModes'
import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { TaxHead } from '../books/voucher'
import type { PaidDebt } from './taxPaid'

/** What both kinds have. A cancelled one stays on record with its reason, and counts nowhere. */
export interface Entry {
  day: string
  category: string | null
  /** What the bank wrote, of an entry that was made from its statement. */
  notes?: string | null
  partyName: string | null
  mode: PayMode
  /** The account that the money left, or came into. */
  bankAccountId?: string | null
  taxablePaise: number
  gstRateBps: number
  gstPaise: number
  taxes: Record<TaxHead, number>
  totalPaise: number
  voidedAt: string | null
  voidReason: string | null
  /** Whoever got it was owed money, or who paid it owed some, and somebody has said that this was for something new. */
  isNew?: true | null
  /** The question to which they have said so. */
  notFor?: string
}

/** As it was typed: a new one has no id yet. */
export type Typed<Kind extends Entry> = Kind & { id?: string }

/** Tax that the shop kept back from whom it paid, and what it was worked out on. */
export interface KeptBack {
  tdsPaise: number
  tdsSection: string | null
  tdsRateBps: number | null
  tdsBasePaise: number | null
  tdsDeclaration: string | null
  tdsDeclarationPan: string | null
  tdsOverrideCode: string | null
  tdsOverrideReason: string | null
}

export interface Expense extends Entry, KeptBack {
  vendorGstin: string | null
  bankAccountId: string | null
  itcDecision: 'ALLOW' | 'BLOCK' | null
  contractProjectId: string | null
  vehicleNo: string | null
  /** Of a payment to the government, or to the owner: the part that was owed, or theirs, and costs nothing by itself. */
  paidDebt?: PaidDebt | null
  /** Money to a farmer, which settles what he is owed and costs nothing by itself. */
  farmerId?: string
  farmerPays?: 'PATTI' | 'ADVANCE' | 'EARLIER'
  pattiId?: string
  /** The shift whose drawer paid it, where somebody was paid at a till. */
  drawerShiftId?: string
  /** The number of the farmer's voucher. */
  reference?: string
}

export interface Income extends Entry {
  /** The owner has put it in: nobody has earned it. */
  isPutIn?: boolean
  /** The shift into whose drawer the cash went, where it came at a till. */
  intoShiftId?: string | null
}

export const cashIn = ({ mode, totalPaise }: Entry): number => (mode === 'CASH' ? totalPaise : 0)

/** “Other” says no more of what was paid for than no category at all. */
export const saysWhatFor = (category: string | null): boolean =>
  !['', 'other'].includes(categoryKey(category ?? ''))

/** Of money that is given before there is a bill. */
export const saysAhead = (category: string | null): boolean =>
  /advance|bayana|peshgi|एडवांस|बयाना|पेशगी|એડવાન્સ|બાનું/i.test(category ?? '')

export const expenses = (shop: Shop): Records<Expense> =>
  shop.records<Expense>('expense', 'Expense')

/** Money that came in and is no sale. */
export const otherIncome = (shop: Shop): Records<Income> =>
  shop.records<Income>('otherIncome', 'Income')

const newestDayFirst = <Kind extends Entry>(entries: readonly Saved<Kind>[]): Saved<Kind>[] =>
  entries.toSorted((a, b) => (a.day === b.day ? 0 : a.day < b.day ? 1 : -1))

/** Those that count, the newest day first. */
export const counting = <Kind extends Entry>(records: Records<Kind>): Saved<Kind>[] =>
  newestDayFirst(
    records.list({
      where: { voidedAt: null } as Partial<Record<keyof Kind, null>>,
      newestFirst: true,
    }),
  )

/** The cancelled ones, too. */
export const everRecorded = <Kind extends Entry>(records: Records<Kind>): Saved<Kind>[] =>
  newestDayFirst(records.list({ newestFirst: true }))

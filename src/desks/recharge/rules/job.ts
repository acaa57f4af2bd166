import { trk } from '#/i18n/tr'

export const RECHARGE_KINDS = [
  ['MOBILE', trk('Mobile recharge')],
  ['DTH', trk('DTH')],
  ['BILL', trk('Bill payment')],
  ['CSC', trk('CSC / online service')],
  ['CYBER', trk('Cyber cafe work')],
] as const

export type RechargeKind = (typeof RECHARGE_KINDS)[number][0]

/** In English; a kind that a newer server knows is shown as it comes. */
export const kindWord = (kind: string): string =>
  RECHARGE_KINDS.find(([one]) => one === kind)?.[1] ?? kind

/** What a provider's commission is billed as. */
export const COMMISSION_SACS = [
  ['998599', trk('9985 Support services')],
  ['997119', trk('9971 Financial services')],
] as const

export type CommissionSac = (typeof COMMISSION_SACS)[number][0]

export interface NewRechargeJob {
  kind: RechargeKind
  provider: string
  /** The mobile, card or consumer number. */
  target?: string
  refNo?: string
  contactId?: string
  customerName?: string
  /** What the provider gets: never the shop's sale. */
  facePaise: number
  feePaise: number
  /** What the provider pays the shop. */
  commissionPaise: number
  useWallet: boolean
  payMode: 'CASH' | 'ONLINE'
}

export interface RechargeJob extends Omit<NewRechargeJob, 'contactId'> {
  id: string
  number: string
  onDate: string
  contactId?: string | null
  status: 'DONE' | 'CANCELLED'
  feeInvoiceId: string | null
  commissionInvoiceId: string | null
}

export interface WalletMove {
  kind: 'TOPUP' | 'WITHDRAW'
  amountPaise: number
  /** Through the cash till. */
  cash: boolean
}

export interface RechargeClose {
  /** What lay in the till before the first job; none on older ones. */
  openingCashPaise?: number
  countedCashPaise: number
  expectedCashPaise: number
  differencePaise: number
}

/** Without an opening it is the one that was told last. */
export interface TillCount {
  day: string
  openingCashPaise?: number | undefined
  countedCashPaise: number
}

export interface RechargeDay {
  day: string
  walletPaise: number
  figures: {
    jobs: number
    /** As it was told last: change for the next day stays in the till. A copy that was kept before has none. */
    openingCashPaise?: number
    cashJobsPaise: number
    cashTopupsPaise: number
    cashWithdrawnPaise: number
    expectedCashPaise: number
    commissionPaise: number
    feePaise: number
  }
  entries: RechargeJob[]
  close: RechargeClose | null
}

/** There may be thousands of them, and the phone gets them all. */
export type WaitingJob = Pick<
  RechargeJob,
  | 'id'
  | 'number'
  | 'provider'
  | 'customerName'
  | 'contactId'
  | 'onDate'
  | 'feePaise'
  | 'commissionPaise'
>

/** The bill of some jobs that nobody has issued yet. */
export interface RechargeDraft {
  invoiceId: string
  what: RechargeBill['what']
  customerName: string
  madeOn: string
  totalPaise: number
}

export interface RechargeUnbilled {
  fees: WaitingJob[]
  commissions: WaitingJob[]
  /** Kept answers of an earlier version have none. */
  drafts?: RechargeDraft[]
}

export interface RechargeBill {
  what: 'fees' | 'commission'
  contactId: string
  ids: readonly string[]
  sac?: CommissionSac
}

/** On one bill. */
export const MOST_JOBS = 1000

export const MOST_PAISE = 2_000_000_000

/** What somebody typed cannot be saved yet for one of these reasons. */
export function jobProblem({
  facePaise,
  feePaise,
  useWallet,
}: Pick<NewRechargeJob, 'facePaise' | 'feePaise' | 'useWallet'>): string | null {
  if (facePaise + feePaise === 0) return trk('Type the amount or your fee.')
  return useWallet && facePaise === 0
    ? trk('The wallet pays nothing without an amount: switch it off.')
    : null
}

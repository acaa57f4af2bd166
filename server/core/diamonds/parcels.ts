import { timesOver } from '#/billing/rounding'
import type {
  DiamondKind,
  DiamondParcel as SentParcel,
  DiamondSale as SentSale,
  NewParcel,
} from '#/desks/jewellery/diamonds/client'
import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { contacts } from '../parties/parties'

type Words = Pick<
  NewParcel,
  'shape' | 'sizeLabel' | 'clarity' | 'colour' | 'labName' | 'certificateNo' | 'supplierName'
>

/** Diamonds that came in together and are sold by the carat. */
export interface DiamondParcel extends Words {
  number: string
  kind: DiamondKind
  points: number
  pieces?: number
  costPerCaratPaise: number
  askPerCaratPaise: number
  receivedOn: string
  removeReason: string | null
}

/** What was charged by the carat: a sale, or work on somebody else's stones. */
export interface Charged {
  contactId: string
  points: number
  ratePerCaratPaise: number
  amountPaise: number
  termDays: number | null
  brokerName: string | null
  brokerBps: number
  /** The expenses by which the broker had his commission, and on what; below zero for what came back after it. */
  brokerPaid?: readonly { expenseId: string; basePaise: number }[]
  /** It was once all that told this. */
  brokerExpenseId?: string | null
  voidReason: string | null
  invoiceId: string | null
}

export interface DiamondSale extends Charged {
  parcelId: string
  soldOn: string
}

export interface DiamondJob extends Charged {
  process: string
  lotRef: string | null
  jobOn: string
}

export const parcels = (shop: Shop): Records<DiamondParcel> =>
  shop.records<DiamondParcel>('diamondParcel', 'Parcel')
export const diamondSales = (shop: Shop): Records<DiamondSale> =>
  shop.records<DiamondSale>('diamondSale', 'Sale')
export const diamondJobs = (shop: Shop): Records<DiamondJob> =>
  shop.records<DiamondJob>('diamondJob', 'Job')

export const GST_BPS: Readonly<Record<DiamondKind, number>> = { POLISHED: 150, ROUGH: 25 }

export const valueOf = (points: number, ratePerCaratPaise: number): number =>
  timesOver(points, ratePerCaratPaise, 100)

export const partyOf = ({ whole }: Shop, { contactId }: Charged): string =>
  contacts(whole).find(contactId)?.displayName ?? ''

export function sentParcel(
  { removeReason: _why, ...parcel }: Saved<DiamondParcel>,
  sold: number,
): SentParcel {
  return {
    ...parcel,
    soldPoints: sold,
    leftPoints: parcel.points - sold,
    gstBps: GST_BPS[parcel.kind],
  }
}

/** What a sale and a job tell alike. */
export const sentCharge = (shop: Shop, charged: Saved<Charged>) => ({
  id: charged.id,
  party: partyOf(shop, charged),
  points: charged.points,
  ratePerCaratPaise: charged.ratePerCaratPaise,
  amountPaise: charged.amountPaise,
  invoiceId: charged.invoiceId,
  ...(charged.termDays !== null && { termDays: charged.termDays }),
  ...(charged.brokerName !== null && {
    brokerName: charged.brokerName,
    brokerBps: charged.brokerBps,
  }),
})

export const sentSale = (shop: Shop, sale: Saved<DiamondSale>): SentSale => ({
  ...sentCharge(shop, sale),
  soldOn: sale.soldOn,
  voided: sale.voidReason !== null,
})

import { timesOver } from '#/billing/rounding'
import { caratText } from '#/trade/rules/typedUnits'
import type {
  DiamondKind,
  DiamondParcel as SentParcel,
  DiamondSale as SentSale,
  NewParcel,
} from '#/desks/jewellery/diamonds/client'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { contacts } from '../parties'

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
  /** The expense by which the broker had his commission. */
  brokerExpenseId: string | null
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

/** How many points of each parcel are sold, whoever sold them. */
export function soldPoints({ whole }: Shop): ReadonlyMap<string, number> {
  const sold = new Map<string, number>()
  for (const { parcelId, points, voidReason } of diamondSales(whole).list()) {
    if (voidReason === null) sold.set(parcelId, (sold.get(parcelId) ?? 0) + points)
  }
  return sold
}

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

export function sellFrom(shop: Shop, parcelId: string, sale: Omit<DiamondSale, 'parcelId'>) {
  const { number, points, removeReason } = parcels(shop).get(parcelId)
  if (removeReason !== null) refuse(409, 'PARCEL_GONE', `Parcel ${number} was removed.`)
  const left = points - (soldPoints(shop).get(parcelId) ?? 0)
  if (sale.points > left) {
    refuse(
      409,
      'MORE_THAN_LEFT',
      `Only ${caratText(left)} ct are left in parcel ${number}. Check the weight.`,
    )
  }
  return diamondSales(shop).add({ ...sale, parcelId })
}

export function removeParcel(shop: Shop, parcel: Saved<DiamondParcel>, reason: string): void {
  if ((soldPoints(shop).get(parcel.id) ?? 0) > 0) {
    refuse(
      409,
      'PARCEL_SOLD',
      `Diamonds of parcel ${parcel.number} are sold. Cancel the sales first.`,
    )
  }
  parcels(shop).change(parcel.id, { removeReason: reason })
}

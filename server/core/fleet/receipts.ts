import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { milliKg } from '#/desks/transport/rules/freight'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { lorryReceipts, type Receipt } from '../transport/lorryReceipts'
import { sentReceipts } from '../transport/sentReceipts'

type Lr = Saved<Receipt>

/** A trip is the whole shop's, also for who sees only the receipts that he wrote. */
export const findLr = (shop: Shop, id: string): Lr | null => lorryReceipts(shop.whole).find(id)

export const isLive = ({ status }: Lr): boolean => status !== 'CANCELLED'

/** A trip sheet is often written after the run, and never a season later. */
const RECENT_DAYS = 60

export const isRecent = (shop: Shop, { status, lrDate }: Lr): boolean =>
  status !== 'DELIVERED' || lrDate >= (addDays(indiaDay(shop.db.now()), -RECENT_DAYS) ?? '')

/** Its weight in grams; 0 where none was typed. */
export const gramsOf = ({ weightKg }: Lr): number => Number(milliKg(weightKg) ?? 0n)

/** What people know a consignment by. */
export const consignments = (shop: Shop, lrs: readonly Lr[]) =>
  sentReceipts(shop.whole, lrs).map((lr) => ({
    id: lr.id,
    number: lr.number,
    totalPaise: lr.totalPaise ?? lr.freightPaise,
    fromPlace: lr.fromPlace,
    toPlace: lr.toPlace,
    vehicleNo: lr.vehicleNo ?? null,
    consignorName: lr.consignorName ?? null,
    consigneeName: lr.consigneeName ?? null,
  }))

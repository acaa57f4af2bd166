/*
 * Groups the open receipts by truck and works out for each truck what it carries and whether e-way
 * bills are lacking. openReceipts reads them in date order, byTruck groups them, and sheetOf
 * splits a group into receipts within one state and those judged against the general limit.
 */
import { millisToQtyString } from '#/billing/units'
import type { TruckSheet } from '#/desks/transport/client'
import { EWAY_LIMIT_PAISE, ewayExempt, goodsValuePaise } from '#/desks/transport/rules/eway'
import { milliKg } from '#/desks/transport/rules/freight'
import { type RecordRow, type Saved, saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { contacts } from '../parties/parties'
import type { Receipt } from './lorryReceipts'

type Lr = Saved<Receipt>

/** What is booked or on the road. */
export const openReceipts = (shop: Shop): Lr[] =>
  shop
    .rows<RecordRow>(
      `SELECT * FROM records WHERE business_id = :business AND kind = 'consignmentNote'
         AND json_extract(data, '$.status') IN ('BOOKED', 'IN_TRANSIT')
       ORDER BY json_extract(data, '$.lrDate'), created_at, rowid`,
    )
    .map((row) => saved<Receipt>(row))

/** Within one state that state's own limit counts. Pin codes of two regions are never in one. */
function isWithinState(shop: Shop, lr: Lr): boolean {
  // Compares the first digits: 380001 and 411001 start with 3 and 4, so the journey is not within
  // one state. If a pin is missing or the digits agree, the parties' state codes decide.
  if (lr.fromPin && lr.toPin && lr.fromPin[0] !== lr.toPin[0]) return false
  const [from, to] = [lr.consignorContactId, lr.consigneeContactId].map(
    (id) => contacts(shop).find(id)?.stateCode,
  )
  // Two unknown states would be equal as undefined, so the first has to be known as well.
  return Boolean(from) && from === to
}

const sum = (numbers: readonly number[]): number => numbers.reduce((all, one) => all + one, 0)

/**
 * Receipts within one state are set apart for their own check, and exempt goods are not judged.
 * Count, packages and weight still cover everything on the truck.
 */
function sheetOf(shop: Shop, vehicleNo: string, receipts: readonly Lr[]): TruckSheet {
  const inside = receipts.filter((lr) => isWithinState(shop, lr))
  const judged = receipts.filter((lr) => !inside.includes(lr) && !ewayExempt(lr.goodsHsn ?? ''))
  const valuePaise = sum(judged.map((lr) => goodsValuePaise(lr) ?? 0))
  const withoutEway = judged.filter(({ ewayBillNo }) => !ewayBillNo).map(({ number }) => number)
  // The warning needs both a judged value above the limit, not just equal to it, and a judged
  // receipt without an e-way bill number. Goods of unknown value add 0 to that sum, which is why
  // valueUnknown reports how many there are.
  return {
    vehicleNo,
    count: receipts.length,
    valuePaise,
    withoutEway,
    packages: sum(receipts.map(({ packages = 0 }) => packages)),
    weightKg: millisToQtyString(sum(receipts.map((lr) => Number(milliKg(lr.weightKg) ?? 0n)))),
    valueUnknown: judged.filter((lr) => goodsValuePaise(lr) === null).length,
    lrs: receipts.map(({ number, ewayBillNo = null }) => ({ number, ewayBillNo })),
    stateRuleCheck: inside.map(({ number }) => number),
    warning: valuePaise > EWAY_LIMIT_PAISE && withoutEway.length > 0,
  }
}

/** The receipts of each truck, however its number was written. */
export const byTruck = (receipts: readonly Lr[]): Map<string, Lr[]> =>
  Map.groupBy(
    receipts.filter(({ truck }) => truck),
    ({ truck }) => truck ?? '',
  )

export function truckSheets(shop: Shop): { trucks: TruckSheet[]; noVehicle: number } {
  const receipts = openReceipts(shop)
  // Grouping keeps the order of the query, so the number shown for a truck is spelled as on its
  // earliest receipt.
  const trucks = [...byTruck(receipts).values()]
  return {
    trucks: trucks.map((own) => sheetOf(shop, own[0]?.vehicleNo ?? '', own)),
    noVehicle: receipts.filter(({ truck }) => !truck).length,
  }
}

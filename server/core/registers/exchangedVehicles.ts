import { bareNumber } from '#/billing/bareNumber'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { isYearClosed } from '../books/closedYears'
import { calledSo } from '../parties/calledSo'
import { contacts } from '../parties/parties'
import { fieldOf } from '../reports/trade/billFacts'
import { putBack } from '../till/shiftRecords'
import { type OldItem, oldItems, standingItems } from './oldItems'
import { standingVehicles, type UsedVehicle, usedVehicles } from './usedVehicles'

/** Whoever hands in a vehicle for a new one is written down twice: on its bill, and as who sold the old one. */
const isSame = (shop: Shop, item: Saved<OldItem>, vehicle: UsedVehicle): boolean => {
  if (item.source !== 'BILL' || item.kind !== 'ITEM' || vehicle.source !== 'PRIVATE') return false
  const bill = bills(shop).find(item.invoiceId ?? '')
  if (item.identifier) {
    if (bareNumber(item.identifier) === bareNumber(vehicle.chassisNo)) return true
    // A number that only a deleted vehicle gave it was typed wrong there, and is now entered anew.
    const isKnown = usedVehicles(shop)
      .list()
      .some(({ exchanged }) => exchanged?.oldItemId === item.id)
    if (isKnown || (bill && fieldOf(bill, 'oldImei'))) return false
  }
  if (item.valuePaise !== vehicle.purchasePaise) return false
  const buyer = contacts(shop).find(bill?.contactId ?? '')
  return calledSo(buyer ? [buyer] : [], vehicle.sellerName).length > 0
}

/** From now on a sale of the vehicle is one of the old item, which has its cost. */
function join(
  shop: Shop,
  { id, invoiceNumber = null }: Saved<OldItem>,
  vehicle: Saved<UsedVehicle>,
) {
  oldItems(shop).change(id, { identifier: vehicle.chassisNo })
  putBack(shop, vehicle.paidFromShiftId, vehicle.purchasePaise)
  usedVehicles(shop).change(vehicle.id, {
    exchanged: { oldItemId: id, invoiceNumber },
    paidFromShiftId: null,
  })
}

/** A vehicle that paid a part of its owner's new one was not bought with money, too. */
export function joinVehicle({ whole: shop }: Shop, id: string): void {
  const vehicle = usedVehicles(shop).get(id)
  const item = standingItems(shop).find(
    (one) => one.status === 'HELD' && isSame(shop, one, vehicle),
  )
  if (item) join(shop, item, vehicle)
}

/** The same where the vehicle was entered before the bill. */
export function joinOldItem({ whole: shop }: Shop, id: string): void {
  const item = oldItems(shop).get(id)
  // The first bill may have been cancelled, and written anew.
  const isFree = ({ exchanged }: UsedVehicle) =>
    !exchanged || oldItems(shop).find(exchanged.oldItemId)?.status === 'VOID'
  const isMeant = (vehicle: Saved<UsedVehicle>) =>
    isFree(vehicle) && !isYearClosed(shop, vehicle.purchasedOn) && isSame(shop, item, vehicle)
  if (!usedVehicles(shop).list().some(isMeant)) return
  const vehicle = standingVehicles(shop).find((one) => !one.sale && isMeant(one))
  if (vehicle) join(shop, item, vehicle)
}

/** The bill stands without the vehicle: if the shop has it all the same, it was bought with money. */
export function partVehicle({ whole: shop }: Shop, itemId: string): void {
  const vehicle = usedVehicles(shop)
    .list()
    .find(({ exchanged }) => exchanged?.oldItemId === itemId)
  if (vehicle) usedVehicles(shop).change(vehicle.id, { exchanged: null })
}

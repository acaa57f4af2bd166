import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { lots, lotWithSales, returnUnsold } from './lots'

/** A lot that was entered by mistake. Sent again after a lost answer, it changes nothing. */
export function cancelLot(shop: Shop, id: string, reason: string): void {
  const { lot, state } = lotWithSales(shop, id)
  if (state === 'CANCELLED') return
  if (state === 'SETTLED') {
    const { number } = shop.records<{ number: string }>('mandiPatti').get(lot.pattiId!)
    refuse(
      409,
      'LOT_SETTLED',
      `This lot is settled in patti ${number}: cancel that patti first, then its sales, then the lot`,
    )
  }
  if (state !== 'ARRIVED') {
    refuse(409, 'LOT_SOLD', 'This lot has sales: cancel them first, then the lot.')
  }
  lots(shop).change(id, { cancelReason: reason })
}

/** The farmer takes home what nobody bought. */
export function sendLotBack(shop: Shop, id: string, reason: string): void {
  const sold = lotWithSales(shop, id)
  if (sold.lot.returned && sold.leftMilli === 0) return
  if (sold.state !== 'PART_SOLD') {
    refuse(409, 'NOTHING_TO_RETURN', 'Only the unsold part of a lot that is partly sold goes back.')
  }
  returnUnsold(shop, sold, reason)
}

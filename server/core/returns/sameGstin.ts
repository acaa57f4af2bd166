import { accessOf } from '../../frame/access'
import type { Role, Shop } from '../../frame/shop'
import { shopsUnderGstin } from '../documents/underOneGstin'

/**
 * The other shops of this registration whose returns a member may see as well: there is one return for all of them.
 * Anybody can type a stranger's GSTIN, and is told nothing by it.
 */
export function sharedReturns(shop: Shop, userId: string): Shop[] {
  return shopsUnderGstin(shop).filter((other) => {
    const member = other.row<{ role: Role }>(
      'SELECT role FROM members WHERE business_id = :business AND user_id = :userId',
      { userId },
    )
    const access = member && accessOf(other, userId, member.role)
    return access?.recordScope === 'ALL' && access.boxes.includes('gst.read')
  })
}

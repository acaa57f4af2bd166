import { chosenAccess } from '../../frame/access'
import type { Kind } from '../../frame/kinds'
import type { Role, Shop } from '../../frame/shop'

interface Source {
  kind: Kind
  id: string
}

/**
 * A bill that the clock makes, or that takes another one's place, is made by whoever wrote what it comes from: he has
 * sold it, and sees it where he sees only his own.
 */
export function takeMakerOf(shop: Shop, invoiceId: string, { kind, id }: Source): void {
  shop.run(
    `UPDATE records SET made_by = (SELECT made_by FROM records
       WHERE business_id = :business AND kind = :kind AND id = :id)
     WHERE business_id = :business AND kind = 'invoice' AND id = :invoiceId`,
    { invoiceId, kind, id },
  )
}

/**
 * The salesman who wrote what a bill is made from has sold it, also where the office bills it: else he would find
 * neither the bill nor what his customer owes on it, and the sale would be the office's. He is named whoever asks, since
 * a change of the customer writes the office's draft anew. What others of the team wrote down is sold by whoever bills it.
 */
export function salesmanOfSource(shop: Shop, { kind, id }: Source): string | undefined {
  const maker = shop.whole.row<{ userId: string; role: Role }>(
    `SELECT user_id AS userId, role FROM records
     JOIN members ON members.business_id = records.business_id AND user_id = made_by
     WHERE records.business_id = :business AND kind = :kind AND id = :id`,
    { kind, id },
  )
  if (!maker) return undefined
  const sells = maker.role === 'sales' || chosenAccess(shop, maker.userId).recordScope === 'OWN'
  return sells ? maker.userId : undefined
}

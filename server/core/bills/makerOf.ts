import type { Kind } from '../../frame/kinds'
import type { Shop } from '../../frame/shop'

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

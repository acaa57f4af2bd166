/*
 * Leaves the demo database with the archive of a shop that is gone. A new shop gets a business, a
 * customer and a product, is archived for the demo owner's email, and then loses its records, all
 * within one transaction.
 */
import { randomUUID } from 'node:crypto'
import type { Business } from '../core/business/business'
import { allArchives, archiveShop } from '../core/farewell/archives'
import { products } from '../core/items/items'
import { contacts } from '../core/parties/parties'
import { businessOfTrade } from './seedShop'
import type { Database } from '../frame/database'
import { Shop } from '../frame/shop'
import { derivedToken } from '../frame/tokens'
import { OWNER } from './signIn'

/** A shop that the demo's owner had before and has deleted: it can be asked for again. */
export function archiveOldShop(db: Database, secret: string): void {
  // One archive of whatever shop is enough to stop here, so a second run adds nothing.
  if (allArchives(db).length > 0) return
  db.transaction(() => {
    const shop = new Shop(db, randomUUID())
    const names = { legalName: 'Mehta Tea Depot', tradeName: 'Mehta Tea Depot' }
    // The names are spread last, to replace those that the trade's business may bring.
    shop.records<Business>('business').add({ ...businessOfTrade('kirana'), ...names }, shop.id)
    contacts(shop).add({ displayName: 'Hotel Ashirwad', type: 'CUSTOMER', isActive: true })
    products(shop).add({
      name: 'Assam tea 5 kg',
      hsnCode: '0902',
      unit: 'PCS',
      sellingPricePaise: 1850_00,
      defaultGstRateBps: 500,
      isActive: true,
    })
    // Has to come before the delete below, while the shop still has records to archive.
    archiveShop(shop, (name) => derivedToken(name, secret), [OWNER.email])
    shop.run('DELETE FROM records WHERE business_id = :business')
  })
}

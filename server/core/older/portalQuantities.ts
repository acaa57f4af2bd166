/*
 * Rounds the quantities in the kept portal files of reviewed GSTR1 filings, shop by shop, and
 * leaves filings of another status as they are.
 */
import type { Database } from '../../frame/database'
import { Shop } from '../../frame/shop'
import { filings } from '../returns/filings'
import { portalQuantity } from '../returns/portalFile'
import { keptSales } from '../returns/salesReturn'

interface File {
  hsn: Record<string, { qty: number }[]>
}

/** Files that were prepared for the portal, and not filed yet, had quantities with three decimals. */
export function roundPortalQuantities(db: Database): void {
  for (const { id: shopId } of db.rows<{ id: string }>(
    "SELECT DISTINCT business_id AS id FROM records WHERE kind = 'gstFilingSales'",
  )) {
    const shop = new Shop(db, shopId)
    const open = { returnType: 'GSTR1', status: 'REVIEWED' } as const
    for (const { id } of filings(shop).list({ where: open })) {
      // Kept sales share the id of their filing. One without a file is passed over.
      const file = keptSales(shop).find(id)?.file as File | undefined
      if (!file) continue
      // Only qty is replaced: the other fields of a row, the other lists and the rest of the file
      // are copied over.
      const hsn = Object.entries(file.hsn).map(([name, rows]) => [
        name,
        rows.map((row) => ({ ...row, qty: portalQuantity(row.qty) })),
      ])
      keptSales(shop).change(id, { file: { ...file, hsn: Object.fromEntries(hsn) } })
    }
  }
}

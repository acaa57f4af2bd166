/*
 * Builds a JSON copy of the shop from the records held on this phone, without invoices.
 * `deviceCopy` reads the items and parties and flattens them to plain fields; `backupOf` adds the
 * legal name and a file name. `scheduledCopy` finds that legal name itself and then goes the same
 * way.
 */
import { preferences } from '#/billing/preferences'
import { cachedSeller } from '#/billing/seller'
import { sortBy } from '#/store/clauses'
import { customers, products } from '#/store/database'
import { noGstReason } from '#/store/numbers/documentKind'
import { getBusiness } from '#/store/sync/business'
import { notDeleted } from '#/store/writes/bills'
import { signedInShop } from '#/net/session'
import { taxInPrice } from '../bring-in/rules/withTax'
import { backupFilename, backupToJson, buildBackup } from '../rules/backup'
import type { BackupItem, BackupParty, PartyType } from '../rules/sheets'

/**
 * Null and any unknown type are written as `CUSTOMER`.
 */
const typeOf = (type: string | null): PartyType =>
  type === 'VENDOR' || type === 'BOTH' ? type : 'CUSTOMER'

/** The shop's items and parties as they stand on this phone. */
export async function deviceCopy(): Promise<{ items: BackupItem[]; customers: BackupParty[] }> {
  // The four reads run side by side, and one that fails makes the whole copy fail rather than come
  // out short.
  const [items, parties, usual, seller] = await Promise.all([
    products.query(notDeleted, sortBy('name')).fetch(),
    customers.query(notDeleted, sortBy('name')).fetch(),
    preferences.kept(),
    cachedSeller(),
  ])
  // Facts of the whole shop that `taxInPrice` weighs with each item's own flag. A preference that
  // was never kept counts as prices without tax.
  const terms = {
    usual: usual?.priceIncludesTaxDefault === true,
    isTaxed: noGstReason(seller) === null,
  }
  // Fields are named one by one, so a new column reaches the backup only when it is added here.
  return {
    items: items.map((item) => ({
      name: item.name,
      hsnCode: item.hsnCode,
      unit: item.unit,
      sellingPricePaise: item.sellingPricePaise,
      priceIncludesTax: taxInPrice(item.priceIncludesTax, terms),
      gstRateBps: item.gstRateBps,
      variantSize: item.variantSize,
      variantColour: item.variantColour,
      tracksBatches: item.tracksBatches,
      isLiquor: item.isLiquor,
      tradeFields: item.tradeFields,
    })),
    customers: parties.map(({ name, phone, gstin, type }) => ({
      name,
      phone,
      gstin,
      type: typeOf(type),
    })),
  }
}

/** The file from which `Bring in my old shop` fills another phone. */
export async function backupOf(legalName: string | null): Promise<{ name: string; body: string }> {
  const copy = await deviceCopy()
  // One moment serves both the file name and the content, so the two cannot disagree around
  // midnight.
  const now = Date.now()
  const business = { legalName, gstin: null, industryType: null }
  return {
    name: backupFilename(legalName, now, 'json', await signedInShop()),
    body: backupToJson(buildBackup({ now, business, ...copy, invoices: [] })),
  }
}

export async function scheduledCopy(): Promise<{ name: string; body: string }> {
  // A failed lookup must not cost the shop its backup; the copy is then made without a legal name.
  const business = await getBusiness().catch(() => null)
  return backupOf(business?.legalName ?? null)
}

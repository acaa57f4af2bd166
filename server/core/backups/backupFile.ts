import { backupFilename, backupToJson, buildBackup } from '#/settings/data/rules/backup'
import { bills } from '../bills/bills'
import { chargesGst } from '../bills/chargesGst'
import { businessOf } from '../business/business'
import { gstInPrice } from '../items/gstInPrice'
import { products } from '../items/items'
import { contacts } from '../parties/parties'
import type { Shop } from '../../frame/shop'

/**
 * Anything but text becomes '', which the callers turn into null with `|| null`: a variant size
 * stored as the number 42 and one never filled in both come out as null.
 */
const shown = (text: unknown): string => (typeof text === 'string' ? text : '')

/** The shop's customers, items and bills in the file that the application brings in again. */
export function backupFile(shop: Shop): { name: string; bytes: Uint8Array } {
  const now = shop.db.now()
  const { legalName, gstin, industryType } = businessOf(shop)
  // With GST charged, isInPrice answers for each item. Without it, only a stored true survives:
  // false and absent both become null, which means not yet decided.
  const isTaxed = chargesGst(shop)
  const isInPrice = gstInPrice(shop)
  // Bills in DRAFT give an empty list and so vanish in flatMap, while other statuses, cancelled
  // ones included, stay and carry their status along.
  const document = buildBackup({
    now,
    business: { legalName, gstin, industryType },
    items: products(shop)
      .list({ where: { isActive: true } })
      .map((item) => ({
        name: item.name,
        hsnCode: item.hsnCode ?? '',
        unit: item.unit ?? '',
        sellingPricePaise: item.sellingPricePaise ?? 0,
        // A shop that charges no GST is asked for it on the day on which it begins to.
        priceIncludesTax: isTaxed ? isInPrice(item) : item.priceIncludesTax || null,
        gstRateBps: item.defaultGstRateBps ?? null,
        variantSize: shown(item.variantSize) || null,
        variantColour: shown(item.variantColour) || null,
        tracksBatches: item.tracksBatches ?? false,
        isLiquor: item.isLiquor ?? false,
        tradeFields: item.tradeFields ?? null,
      })),
    customers: contacts(shop)
      .list({ where: { isActive: true } })
      .map(({ displayName, phone = null, gstin: number = null, type = 'CUSTOMER' }) => ({
        name: displayName,
        phone,
        gstin: number,
        type,
      })),
    invoices: bills(shop)
      .list()
      .flatMap((bill) =>
        bill.status === 'DRAFT'
          ? []
          : {
              number: bill.invoiceNumber ?? '',
              dateIso: bill.invoiceDate,
              customerName: shown(bill.buyerSnapshot['displayName']) || null,
              totalPaise: bill.totalPaise,
              status: bill.status,
              lines: bill.lines.map((line) => ({
                description: line.description || line.sourceName,
                hsnCode: line.hsnCode,
                qty: line.quantity,
                unitPricePaise: line.unitPricePaise,
                gstRateBps: line.gstRateBps,
              })),
            },
      ),
  })
  return {
    name: backupFilename(legalName, now, 'json', shop.id),
    bytes: new TextEncoder().encode(backupToJson(document)),
  }
}

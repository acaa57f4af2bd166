/*
 * Lists the headings by which a column of a foreign file can be recognised, field by field. A
 * field has its usual names, words that count only as the whole heading, and a pattern that rules
 * a heading out although it has a fitting name. Some words stand under several fields:
 * "particular" is a party and an item, "balance" is money owed and stock. The table alone
 * therefore does not settle such a heading. Fields may be left out, so whoever looks one up has to
 * expect `undefined`.
 */
import type { ImportField } from '../tools/rules/importFields'

/** How the lists of other applications and of shops themselves head a column, in the words of `plainHeading`. */
export interface ColumnNames {
  /** The surest first, with commas between them. */
  names: string
  /** Words that say it only where they stand alone. */
  alone?: string
  /** Words by which a heading that has such a name is of something else: a "GST type" is no kind of party. */
  not?: RegExp
}

/** Sizes and colours are columns on the phone alone, and a pack size is a field of some trades. */
export type ColumnField = ImportField | 'size' | 'colour' | 'packSize'

/**
 * The patterns are in small letters and have no `i` flag, so they fit only headings already in
 * small letters. "gst rate" has the word "rate", but the pattern of `sellingPriceRupees` rules it
 * out, which leaves it to `gstRatePercent`. That first alternative has no `\b` at its end because
 * "%" is no word character: with one, "gst %" would slip through. In the same way "stock value" is
 * no `openingStock`. A new name goes in at the place that fits how sure it is, and a broad one
 * such as "rate" mostly needs words in `not` as well.
 */
export const COLUMN_NAMES: Readonly<Partial<Record<ColumnField, ColumnNames>>> = {
  displayName: {
    names:
      'party name, customer name, ledger name, supplier name, vendor name, particular, party, customer, supplier, vendor, ledger, account name, account, client, member',
    not: /\b(type|group|number|code|id|gstin|balance)\b/,
  },
  phone: {
    names: 'mobile, phone number, mobile number, contact, phone, whatsapp',
    not: /\b(type|label|person|name)\b/,
  },
  gstin: {
    names: 'gst number, gstin uin, tin, gst',
    not: /\b(type|treatment|status|date)\b/,
  },
  type: { names: 'party type, type', not: /\b(gst|gstin|tax|discount|registration|label)\b/ },
  addressLine1: { names: 'billing address, address line 1', not: /\bemail\b/ },
  city: { names: 'village, town' },
  email: { names: 'email address, email id', not: /\b(type|label)\b/ },
  pincode: { names: 'pin, pin code, postal code' },
  paymentTermsDays: { names: 'payment term, credit period' },
  openingBalanceRupees: {
    names:
      'net due, balance due, total due, total balance, total outstanding, closing balance, opening balance, current balance, balance, outstanding, amount due, due amount, due, pending, remaining, udhar',
    not: /\b(date|day|on|since|limit|point|loyalty|reward|fine|gold|silver|metal|gm)\b/,
  },

  name: {
    names:
      'product name, stock item, name of item, name, product, item, particular, description of good, good, material',
    not: /\b(code|id|number|group|category|type|location|balance|serial)\b/,
  },
  sku: { names: 'sku, item code, product code, code', not: /\b(hsn|sac|pin|barcode)\b/ },
  hsnCode: { names: 'hsn, hsn code, hsn sac, sac' },
  unit: {
    names: 'base unit, primary unit, unit, uom, packing',
    alone: 'per',
    not: /\b(price|rate|cost|mrp|value|secondary)\b/,
  },
  sellingPriceRupees: {
    names:
      'sale price, sale rate, standard price, retail price, retail rate, full price, full rate, price, rate',
    alone: 'retail, sale, basic, full',
    not: /\b(gst|tax|cess) (rate|price|%)|\b(discount|old|updated|last|wholesale|balance|stock|mrp|type)\b/,
  },
  purchasePriceRupees: {
    names: 'purchase price, purchase rate, cost price, landing cost, cost, purchase',
    alone: 'landing',
    not: /\b(type|date|quantity|value|amount|inclusive)\b/,
  },
  gstRatePercent: {
    names: 'gst %, gst, tax rate, tax %, tax, igst, tax category',
    not: /\b(cgst|sgst|utgst|cess|with|without|include|included|inclusive|type|amount|value|taxable|applicable|number|price|purchase)\b/,
  },
  priceIncludesTax: {
    names: 'inclusive of tax, tax inclusive, price include tax, gst inclusive, inclusive of gst',
  },
  mrpRupees: { names: 'mrp', not: /\bdisc(ount)?\b/ },
  category: { names: 'item category, stock group, group', not: /\b(gst|tax)\b/ },
  barcode: { names: 'ean' },
  saltComposition: { names: 'salt, composition, generic name' },
  drugSchedule: { names: 'schedule' },
  openingStock: {
    names:
      'total stock, total quantity, total pair, total pcs, stock on hand, opening stock, current stock, closing stock, stock quantity, closing quantity, balance quantity, opening quantity, stock left, stock, quantity, balance, opening balance, on hand, available, remaining',
    alone: 'pcs, piece, pair, strip, closing',
    not: /\b(value|amount|worth|alert|low|min(imum)?|re ?order|order|free|sold|purchase|pack|reserved|date|group|wholesale)\b/,
  },
  batchNo: { names: 'batch, lot number' },
  expiryDate: { names: 'expiry, best before' },
  reorderLevel: {
    names: 'low stock level, minimum stock, reorder level, min stock, reorder',
  },
  // "10 TAB" or "1*15".
  packSize: { names: '', alone: 'packing, packing size, pack, pkg' },
  size: { names: '' },
  colour: { names: '' },
}

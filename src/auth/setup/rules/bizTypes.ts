/*
 * Lists the kinds of business a new shop can choose from and links the shop search to them. A
 * searched `ShopType` leads by its trade to one `BizType`, and a stored label leads back to its
 * entry through `findBizType`. Trades that `tradeOffered` turns down are left out once, when the
 * module loads.
 */
import { getLang, tr, trk } from '#/i18n/tr'
import { TRADE_LABELS } from '#/trade/data/labels'
import { tradeOffered } from '#/trade/rules/templateFor'
import type { TradeKey } from '#/trade/rules/tradeKeys'
import { findShopTypes } from './findShopTypes'
import type { ShopType } from './shopTypes'
import { tileFor } from './tradeTexts'

/** What a new business can be. Its texts are read in the language of the moment. */
export interface BizType {
  readonly label: string
  readonly sub: string
  readonly industry: TradeKey
  /** Such a business must give its GSTIN. */
  readonly gstRequired: boolean
}

/**
 * `unregistered` is both the label and the sign that no GSTIN is needed: the second `retail` entry
 * passes "Retail without GST" and so gets `gstRequired` false, while the first takes its label
 * from `TRADE_LABELS`.
 */
const bizType = (industry: TradeKey, sub: string, unregistered?: string): BizType => ({
  industry,
  gstRequired: !unregistered,
  // Getters, since the list is built once: a plain value would keep the language of that moment.
  get label() {
    return tr(unregistered ?? TRADE_LABELS[industry])
  },
  get sub() {
    // The trade's own tile text goes first. An unregistered type skips it, or both `retail`
    // entries could show the same line.
    return (!unregistered && tileFor(industry, getLang())) || tr(sub)
  },
})

export const BIZ_TYPES: readonly BizType[] = [
  bizType('kirana', trk('Loose goods, daily essentials & udhaar')),
  bizType('retail', trk('Packaged goods, barcode & MRP')),
  bizType('retail', trk('Small shop — no GSTIN needed'), trk('Retail without GST')),
  bizType('garments', trk('Cloth, readymade, tailoring')),
  bizType('restaurant', trk('Café, hotel, catering')),
  bizType('pharmacy', trk('Clinic, pharmacy')),
  bizType('automobile', trk('Parts, workshop & vehicles')),
  bizType('services', trk('Salon, beauty parlour, spa')),
  bizType('transport', trk('Lorry receipts and freight bills')),
  bizType('jewellery', trk('Gold, silver — daily rate, HUID, old gold')),
  bizType('contractor', trk('Projects, BOQ and RA bills')),
  bizType('mandi', trk('Arrivals, auction, buyer bills and pattis')),
  bizType('clinic', trk('Patients, visits and consultation bills')),
  bizType('realty', trk('Units, bookings and stage bills')),
  bizType('manufacturing', trk('Recipes, production and wastage')),
  bizType('other', trk('Something else')),
].filter(({ industry }) => tradeOffered(industry))

/** The chosen type is held by its label, as it is shown. */
export const findBizType = (label: string | null | undefined): BizType | undefined =>
  BIZ_TYPES.find((type) => type.label === label)

/**
 * A blank query gives no rows here, though `findShopTypes` would answer it with the whole list.
 */
export const shopTypeRows = (query: string): ShopType[] =>
  query.trim() === '' ? [] : findShopTypes(query, (label) => tr(label))

/**
 * `gstRequired` settles which of the two `retail` entries is meant: the registered one. Undefined
 * when the trade is not offered.
 */
export const bizTypeForShop = ({ trade }: ShopType): BizType | undefined =>
  BIZ_TYPES.find(({ industry, gstRequired }) => industry === trade && gstRequired)

/** Null: the sections that a new shop of the trade starts with. */
export const sectionsForShop = ({ sections }: ShopType): string[] | null =>
  sections.length > 0 ? [...sections] : null

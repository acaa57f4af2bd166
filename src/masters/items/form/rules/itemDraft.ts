import { itemCodeIn } from '#/devices/scan/rules/gs1'
import type { AskCaDraft } from '#/billing/legalRate'
import { paiseToInput } from '#/billing/units'
import type { Product } from '#/store/records/Product'
import { variantName } from '#/store/rules/variants'
import { type ItemExtras, itemExtrasOf } from '#/masters/items/catalogue/rules/itemExtras'
import { EMPTY_ROW, pricingFrom, type PricingText } from './pricingText'
import type { StockText } from './stockText'
import { DEFAULT_TABLETS_PER_STRIP } from './strips'

/** The answer to a code's GST question. With another code it says nothing. */
export interface GstAnswer {
  code: string
  variant: string
}

/** An item as its form holds it: texts as typed, which are read when it is saved. */
export interface ItemDraft {
  name: string
  size: string
  colour: string
  sku: string
  barcode: string
  hsn: string
  price: string
  /** Per cent. */
  cess: string
  unit: string
  /** The user chose the unit: it follows the name no longer. */
  isUnitPicked: boolean
  pricing: PricingText
  extras: ItemExtras
  /** The rate that somebody chose; the law's or an answer's goes before it. */
  rateBps: number | null
  /** The code, as far as it was typed, when they chose it; null for a rate that is left from another item. */
  rateCode: string | null
  answer: GstAnswer | null
  /** Whether the item's name may answer the GST question. */
  nameMayAnswer: boolean
  askCa: AskCaDraft | null
  /** Packed and loose: the second item follows the first. */
  isBothWays: boolean
  isLiquor: boolean
  photo: string | null
  tracksBatches: boolean
  tracksSerials: boolean
  /** The user chose that: it follows the code no longer. */
  isSerialPicked: boolean
  stock: StockText
  tabletsPerStrip: string
  /** What changes here changes on the item's sizes and colours too. */
  withSizes: boolean
}

export type ChangeDraft = (changes: Partial<ItemDraft>) => void

const NO_STOCK: StockText = {
  openingQty: '',
  openingDate: '',
  batchNo: '',
  mfgDate: '',
  expDate: '',
  reorderLevel: '',
}

/** What whoever opens the form knows of a new item. */
export interface ItemStart {
  name?: string | undefined
  unit?: string | undefined
  hsn?: string | undefined
  barcode?: string | undefined
  pricePaise?: number | undefined
  purchasePaise?: number | undefined
  mrpPaise?: number | undefined
  unitRates?: readonly { unit: string; factor: string }[] | undefined
}

/** What the shop and its trade start a new item with. */
export interface ShopStart {
  unit: string
  tracksBatches: boolean
  today: string
  dish: { hsn: string; gstBps: number } | null
  /** Most of what a jeweller sells is gold. */
  isJeweller: boolean
  notForSale: boolean
}

const NEW_ORNAMENT = { metal: 'GOLD', purity: '22K' }

const moneyText = (paise: number | null | undefined): string =>
  paise === null || paise === undefined ? '' : paiseToInput(paise)

const rowsOf = (packs: ItemStart['unitRates'] = []) =>
  packs.map(({ unit, factor }) => ({ ...EMPTY_ROW, unit: unit.toUpperCase(), factor }))

export const newDraft = (start: ItemStart, shop: ShopStart): ItemDraft => ({
  name: start.name ?? '',
  size: '',
  colour: '',
  sku: '',
  barcode: itemCodeIn(start.barcode ?? ''),
  hsn: start.hsn ?? shop.dish?.hsn ?? '',
  price: moneyText(start.pricePaise),
  cess: '',
  unit: start.unit?.toUpperCase() || shop.unit,
  isUnitPicked: Boolean(start.unit),
  pricing: {
    ...pricingFrom(),
    purchase: moneyText(start.purchasePaise),
    mrp: moneyText(start.mrpPaise),
    rates: rowsOf(start.unitRates),
  },
  extras: {
    ...itemExtrasOf(),
    notForSale: shop.notForSale,
    tradeFields: shop.isJeweller ? NEW_ORNAMENT : null,
  },
  rateBps: shop.dish?.gstBps ?? null,
  rateCode: null,
  answer: null,
  nameMayAnswer: true,
  askCa: null,
  isBothWays: false,
  isLiquor: false,
  photo: null,
  tracksBatches: shop.tracksBatches,
  tracksSerials: false,
  isSerialPicked: false,
  stock: { ...NO_STOCK, openingDate: shop.today },
  tabletsPerStrip: DEFAULT_TABLETS_PER_STRIP,
  withSizes: false,
})

/** A size or colour starts as its main item, without codes and stock of its own. */
export const variantDraft = (main: Product, shop: ShopStart): ItemDraft => ({
  ...savedDraft(main),
  name: '',
  size: '',
  colour: '',
  sku: '',
  barcode: '',
  photo: null,
  tracksBatches: false,
  tracksSerials: false,
  isSerialPicked: false,
  stock: { ...NO_STOCK, openingDate: shop.today },
})

export function savedDraft(item: Product, addUnit?: { unit: string; factor: string }): ItemDraft {
  const { hsnCode, gstVariant, ownCessRateBps } = item
  const pricing = pricingFrom(item)
  const isKnown = pricing.rates.some(({ unit }) => unit === addUnit?.unit.toUpperCase())
  return {
    name: item.name,
    size: item.variantSize ?? '',
    colour: item.variantColour ?? '',
    sku: item.sku ?? '',
    barcode: item.barcode ?? '',
    hsn: hsnCode,
    price: moneyText(item.sellingPricePaise),
    cess: ownCessRateBps ? String(ownCessRateBps / 100) : '',
    unit: item.unit,
    isUnitPicked: true,
    pricing:
      addUnit && !isKnown
        ? { ...pricing, rates: [...pricing.rates, ...rowsOf([addUnit])] }
        : pricing,
    extras: itemExtrasOf(item),
    rateBps: item.ownGstRateBps,
    rateCode: hsnCode,
    answer: gstVariant ? { code: hsnCode, variant: gstVariant } : null,
    nameMayAnswer: true,
    askCa: null,
    isBothWays: false,
    isLiquor: item.isLiquor,
    photo: item.imageUrl,
    tracksBatches: item.tracksBatches,
    tracksSerials: item.tracksSerials,
    isSerialPicked: true,
    stock: NO_STOCK,
    tabletsPerStrip: DEFAULT_TABLETS_PER_STRIP,
    withSizes: false,
  }
}

/** The form after an item was added: what the next one probably shares with it stays. */
export const nextDraft = (saved: ItemDraft, shop: ShopStart): ItemDraft => ({
  ...newDraft({ unit: saved.isUnitPicked ? saved.unit : undefined }, shop),
  isUnitPicked: saved.isUnitPicked,
  tabletsPerStrip: saved.tabletsPerStrip,
  stock: { ...NO_STOCK, openingDate: saved.stock.openingDate },
  isLiquor: saved.isLiquor,
  rateBps: shop.dish?.gstBps ?? saved.rateBps,
})

/** The name under which the draft is saved. */
export const draftName = ({ name, size, colour }: ItemDraft, main: Product | undefined): string =>
  main ? variantName(main.name, size, colour) : name.trim()

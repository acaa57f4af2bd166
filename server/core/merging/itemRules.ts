import { DRUG_SCHEDULES } from '#/desks/retail/pharmacy/rules/registerRows'
import { isValueObject } from '#/trade/rules/cleanTradeFields'
import type { ITEM_FIELDS } from '#/trade/data/fields/item'
import type { Product } from '../items/items'
import {
  APART,
  beside,
  BOTH_LISTS,
  bothTexts,
  each,
  EITHER,
  joined,
  KEPT,
  PRICE,
  type Rule,
  saysNothing,
  stricter,
  union,
} from './rules'

type InColumns = 'brand' | 'articleNo' | 'season' | 'gender' | 'saltComposition' | 'drugSchedule'

const OF_TRADE = {
  foodMark: KEPT,
  addOnIds: BOTH_LISTS,
  notePresets: BOTH_LISTS,
  tracksStock: EITHER,
  fabric: KEPT,
  designNo: KEPT,
  quality: KEPT,
  modelNo: KEPT,
  warrantyMonths: KEPT,
  rack: KEPT,
  manufacturer: KEPT,
  packSize: KEPT,
  coldChain: EITHER,
  expiryOn: KEPT,
  lotOnly: EITHER,
  coverSqft: KEPT,
  finish: bothTexts(', '),
  madeSize: KEPT,
  shadeNo: KEPT,
  calibre: KEPT,
  grade: KEPT,
  ratings: KEPT,
  isiNo: KEPT,
  freeServices: KEPT,
  publisher: KEPT,
  licenceNo: KEPT,
  lensType: KEPT,
  lensIndex: KEPT,
  lensCoating: KEPT,
  lensPower: KEPT,
  replaceDays: KEPT,
  frameSize: KEPT,
  frameColour: KEPT,
  frameMaterial: KEPT,
  tagNo: KEPT,
  // An ornament is priced by all of these together.
  metal: KEPT,
  purity: beside('metal'),
  grossWt: beside('metal'),
  stoneWt: beside('metal'),
  netWt: beside('metal'),
  makingMode: beside('metal'),
  making: beside('metal'),
  stoneValue: beside('metal'),
  huid: beside('metal'),
  wastage: beside('metal'),
  makingDisc: beside('metal'),
} satisfies Record<Exclude<keyof typeof ITEM_FIELDS, InColumns>, Rule>

/** A part is asked for by any of its numbers: those of the duplicate are further ones. */
const PART_NUMBER: Rule = { ...KEPT, hasBoth: true }
const OF_PART = {
  partNo: PART_NUMBER,
  oemNo: PART_NUMBER,
  otherNos: {
    join: (own, other, keep, remove) => {
      const known = [keep['partNo'] || remove['partNo'], keep['oemNo'] || remove['oemNo']]
      const numbers = union(own, other, [remove['partNo'], remove['oemNo']])
      return numbers.filter((one) => !saysNothing(one) && !known.includes(one))
    },
    hasBoth: true,
  },
  fits: BOTH_LISTS,
  rack: KEPT,
  warrantyMonths: KEPT,
} satisfies Record<string, Rule>

const packsIn = (list: unknown) => (Array.isArray(list) ? list : []).filter(isValueObject)

/** Packs that both have, such as a box of 12 here and of 10 there. */
export const samePacks = (own: unknown, other: unknown) =>
  packsIn(own).flatMap((kept) => {
    const gone = packsIn(other).find(({ unit }) => unit === kept['unit'])
    return gone ? [{ kept, gone }] : []
  })

/** A waiting draft of 2 boxes takes what is in them only while the item knows its boxes. */
const PACKS: Rule = {
  join: (own, other) => {
    const both = new Map(samePacks(own, other).map(({ kept, gone }) => [kept, gone]))
    const further = packsIn(other).filter((pack) => ![...both.values()].includes(pack))
    return [...packsIn(own).map((pack) => joined({}, pack, both.get(pack)).values), ...further]
  },
  hasBoth: true,
}

/** What becomes of each field of two items that become one. */
export const ITEM_RULES = {
  isActive: APART,
  name: APART,
  aliases: APART,
  // Their stock is one number afterwards: these have to be the same, else the two are refused.
  unit: APART,
  tracksBatches: APART,
  tracksSerials: APART,
  hsnCode: KEPT,
  gstVariant: beside('hsnCode'),
  defaultGstRateBps: beside('hsnCode'),
  defaultCessBps: beside('hsnCode'),
  isLiquor: beside('hsnCode'),
  sellingPricePaise: PRICE,
  priceIncludesTax: beside('sellingPricePaise'),
  purchasePricePaise: PRICE,
  mrpPaise: PRICE,
  minSellingPricePaise: PRICE,
  // One of them is set.
  defaultDiscountBps: beside('defaultDiscountBps', 'defaultDiscountPaise'),
  defaultDiscountPaise: beside('defaultDiscountBps', 'defaultDiscountPaise'),
  unitRates: PACKS,
  negativeStockPolicy: KEPT,
  // Whoever sells the one would not find it any more.
  notForSale: { join: (own, other) => Boolean(own && other) },
  sku: KEPT,
  barcode: KEPT,
  categoryId: KEPT,
  description: KEPT,
  parentProductId: KEPT,
  variantSize: beside('parentProductId'),
  variantColour: beside('parentProductId'),
  brand: KEPT,
  articleNo: KEPT,
  season: KEPT,
  gender: KEPT,
  saltComposition: KEPT,
  drugSchedule: stricter(DRUG_SCHEDULES),
  autoPart: each(OF_PART),
  customFields: each({}),
  tradeFields: each(OF_TRADE),
} satisfies Record<keyof Product, Rule>

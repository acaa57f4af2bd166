import { kindOf } from '#/billing/gstQuestions'
import { rateAmong } from '#/billing/legalRate'
import { timesOver } from '#/billing/rounding'
import { formatPaise } from '#/billing/units'
import { hsnDigitsOf } from '#/masters/items/gst/rules/hsnDigitsOf'
import {
  type BookedRate,
  bookedFrom,
  compareRates,
  ratesByRow,
} from '#/settings/data/bring-in/rules/checkRates'
import {
  importPricePaise,
  importStockQty,
  mainKey,
  nameKey,
  plainHsn,
} from '#/settings/data/bring-in/rules/cells'
import {
  plainQuantity,
  plainRate,
  plainUnit,
  withoutUnit,
} from '#/settings/data/bring-in/rules/plainCells'
import {
  planItems,
  type ReadyItem,
  type SkippedRow,
} from '#/settings/data/bring-in/rules/planItems'
import {
  isWithTax,
  somePassMrp,
  passesMrp,
  taxInPrice,
} from '#/settings/data/bring-in/rules/withTax'
import type { SheetRow } from '#/settings/data/bring-in/rules/listIn'
import { paiseToRupeeString } from '#/settings/data/rules/csvCell'
import type { RateAnswers } from '#/settings/data/tools/rules/rateReview'
import { fieldsAt } from '#/trade/rules/fieldsAt'
import { prefOn } from '#/trade/rules/prefOn'
import { FIRST_BATCH, startsInBatches } from '#/trade/rules/startsInBatches'
import type { TradeProfile } from '#/trade/rules/tradeProfile'
import { chargesGst } from '../bills/chargesGst'
import { businessOf } from '../business/business'
import { type Product, products } from '../items/items'
import { preferencesOf } from '../settings/preferences'
import { rateHere } from '../rates/rateHere'
import { QUESTIONS } from '../rates/rateBookTable'
import { onHand, signedMillis, signedQuantity, type StockMove } from '../stock/stock'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { profileOf } from '../business/profileOf'
import { isOfParts } from './fields'
import { knownArticles } from './knownArticles'
import { namesInUse } from './namesInUse'
import { type Planned, readOr, type RowProblem } from './planned'
import { type DataImport, madeByLists } from './records'
import {
  type Cell,
  codeIn,
  expiryIn,
  filled,
  oneOf,
  priceIn,
  quantityIn,
  textIn,
  toPaisa,
  tradeFieldIn,
  wholeIn,
  yesIn,
} from './values'

export interface NewItem {
  item: Product
  /** What tells it in its list. */
  article?: string | undefined
  category: string | null
  reorderLevel: string | null
  /** One for each batch. */
  openings: Opening[]
  /** What the list says of the GST in this price. */
  saysWithTax: boolean | null
}

export interface ItemPlan extends Planned<NewItem> {
  /** Whether prices of which the list says nothing have GST in them; null where there are none. */
  hasTaxInPrices: boolean | null
  /** How many rows have no code of their own. */
  needHsn: number
}

type Opening = Omit<StockMove, 'productId' | 'type' | 'movedOn' | 'costPaise'> & {
  /** Of a batch that was bought at another price than the first one. */
  paidPaise?: number | null
}

/** Where each field stands in a row that was put in order for the common rules. */
const ORDER = { name: 0, hsn: 1, price: 2, gst: 3, unit: 4, stock: 5 } as const

function bookedRate(shop: Shop, code: string): BookedRate | null {
  const found = rateHere(shop, code)
  return found && bookedFrom(found)
}

/** Nothing can be set here for all rows at once. */
const ALONE: Readonly<Record<string, string>> = {
  'No HSN, and no default set': 'No HSN code',
  'No GST rate, and no default set': 'No GST rate',
}

const percentOf = (bps: string): string => (/^\d+$/.test(bps) ? String(Number(bps) / 100) : bps)

const typedRate = (cell: Cell): string =>
  plainRate(cell('gstRatePercent')) || percentOf(cell('defaultGstRateBps'))

/** A file without rates gets those of the law. Of a code that has two the shop is asked. */
function rateCell(shop: Shop, cell: Cell, defaultHsn: string): string {
  const typed = typedRate(cell)
  const booked = typed ? null : bookedRate(shop, plainHsn(cell('hsnCode') || defaultHsn))
  return booked && !booked.twoRates ? String(rateAmong(booked.rates, null) / 100) : typed
}

function priceCell(cell: Cell): string {
  const paise = cell('sellingPricePaise')
  if (/^\d{1,13}$/.test(paise)) return paiseToRupeeString(Number(paise))
  const typed = toPaisa(withoutUnit(cell('sellingPriceRupees')))
  const isOpen = typed === '' || importPricePaise(typed) === 0
  // Many have a price only where it is not the MRP.
  return (isOpen && toPaisa(withoutUnit(cell('mrpRupees')))) || typed
}

const orderedRow = (shop: Shop, cell: Cell, defaultHsn: string): string[] => [
  cell('name').replace(/\s+/g, ' '),
  cell('hsnCode'),
  // An ornament has the price of its metal.
  priceCell(cell) || (cell('metal') && '0'),
  rateCell(shop, cell, defaultHsn),
  plainUnit(cell('unit')).toUpperCase(),
  plainQuantity(cell('openingStock')),
]

const SCHEDULES = [
  ['H1', /^(sch(edule|d)?[-. ]*)?h[- ]?1$/i],
  ['H', /^(sch(edule|d)?[-. ]*)?h$/i],
  ['X', /^(sch(edule|d)?[-. ]*)?x$/i],
  ['NDPS', /^ndps$/i],
] as const
const GENDERS = [
  ['Women', /^(women|woman|female|ladies|girls?|f|महिला|મહિલા)$/i],
  ['Men', /^(men|man|male|gents?|boys?|m|पुरुष|પુરુષ)$/i],
  ['Kids', /^(kids?|child(ren)?|infants?|बच्चे|બાળકો)$/i],
] as const

/** A parts shop keeps these together, other trades among the fields of their own. */
function partOf(cell: Cell) {
  const otherNos = cell('otherNos')
    .split(/[,;/]/)
    .flatMap((number) => number.trim() || [])
  const part = {
    partNo: codeIn(cell('partNo')),
    oemNo: codeIn(cell('oemNo')),
    otherNos: otherNos.length > 0 ? otherNos : null,
    rack: textIn(cell('rack')),
    warrantyMonths: wholeIn(cell('warrantyMonths')) || null,
  }
  return Object.values(part).some((value) => value !== null) ? part : null
}

function tradeFieldsOf(profile: TradeProfile, cell: Cell) {
  const fields = fieldsAt(profile, 'item').filter(
    ({ key, store }) =>
      !store?.startsWith('column:') &&
      !(isOfParts(profile) && (key === 'rack' || key === 'warrantyMonths')),
  )
  const values = fields.flatMap((field) => {
    const value = tradeFieldIn(field, cell(field.key))
    return value === null ? [] : [[field.key, value] as const]
  })
  return values.length > 0 ? Object.fromEntries(values) : null
}

function newItem(
  { name, hsnCode, unit, sellingPricePaise, gstRateBps, gstVariant, openingQty }: ReadyItem,
  cell: Cell,
  profile: TradeProfile,
  inBatches: boolean,
): NewItem {
  const expDate = expiryIn(cell('expiryDate'))
  const typedNo = textIn(cell('batchNo'))
  const tracksBatches =
    yesIn(cell('tracksBatches')) ??
    (typedNo !== null || expDate !== null || (inBatches && kindOf(hsnCode) === 'HSN'))
  // Goods without a number on them are a batch all the same, else their date would be lost.
  const batchNo = typedNo ?? (expDate || tracksBatches ? FIRST_BATCH : null)
  const mrpPaise = priceIn(cell('mrpRupees'), cell('mrpPaise'))
  const millis = openingQty === null ? null : signedMillis(openingQty)
  return {
    item: {
      name,
      hsnCode,
      unit,
      sellingPricePaise,
      defaultGstRateBps: gstRateBps,
      isActive: true,
      tracksBatches,
      ...filled({
        gstVariant,
        mrpPaise,
        purchasePricePaise: priceIn(cell('purchasePriceRupees'), cell('purchasePricePaise')),
        sku: codeIn(cell('sku')),
        barcode: codeIn(cell('barcode')),
        aliases: textIn(cell('aliases')),
        description: textIn(cell('description')),
        brand: textIn(cell('brand')),
        saltComposition: textIn(cell('saltComposition')),
        articleNo: textIn(cell('articleNo')),
        season: textIn(cell('season')),
        drugSchedule: oneOf(cell('drugSchedule').replace(/^(otc|none|no)$/i, ''), SCHEDULES),
        gender: oneOf(cell('gender'), GENDERS),
        autoPart: isOfParts(profile) ? partOf(cell) : null,
        tradeFields: tradeFieldsOf(profile, cell),
      }),
    },
    category: textIn(cell('category')),
    reorderLevel: quantityIn(cell('reorderLevel')),
    openings: millis ? [{ millis, batchNo, expDate, mrpPaise: batchNo ? mrpPaise : null }] : [],
    saysWithTax: isWithTax(cell('priceIncludesTax')),
  }
}

/**
 * A corrected list comes in a second time, or one for goods that were sold before it came: nothing of it is taken over,
 * and the shop has to know what it says.
 */
function otherFigure(known: Product, millis: number, row: readonly string[]): string | null {
  const kept = known.sellingPricePaise ?? 0
  const listed = importPricePaise(row[ORDER.price] ?? '')
  if (listed && listed !== kept) {
    return `Already in your shop, at ${formatPaise(kept)}. This row says ${formatPaise(listed)}.`
  }
  const quantity = importStockQty(row[ORDER.stock] ?? '')
  if (millis > 0 || !quantity || !signedMillis(quantity)) return null
  return `Already in your shop, with ${signedQuantity(millis)} in stock. This row says ${quantity}.`
}

/** What a further row of an item holds of another batch of it; null for a row that says nothing new. */
function nextBatch({ item, openings }: NewItem, cell: Cell): Opening | null {
  const batchNo = textIn(cell('batchNo'))
  const quantity = quantityIn(plainQuantity(cell('openingStock')))
  const millis = quantity && signedMillis(quantity)
  if (!item.tracksBatches || !batchNo || !millis) return null
  if (openings.some((one) => one.batchNo === batchNo)) return null
  const eachPaise = priceIn(cell('purchasePriceRupees'), cell('purchasePricePaise'))
  return {
    millis,
    paidPaise: eachPaise && timesOver(millis, eachPaise, 1000),
    batchNo,
    expDate: expiryIn(cell('expiryDate')),
    mrpPaise: priceIn(cell('mrpRupees'), cell('mrpPaise')),
  }
}

/** What the prices mean, by what the list says of each, else by what holds for all others. */
function setTaxInPrices(
  ready: readonly NewItem[],
  { isTaxed, ...terms }: { chosen: boolean | null; usual: boolean; isTaxed: boolean },
): boolean | null {
  const priced = ready.map(({ item, saysWithTax }) => {
    const { sellingPricePaise, defaultGstRateBps: rateBps = null, mrpPaise = null } = item
    return { item, saysWithTax, pricePaise: sellingPricePaise ?? 0, rateBps, mrpPaise }
  })
  const unsaid = priced.filter(({ saysWithTax }) => saysWithTax === null)
  const usual = terms.chosen ?? (terms.usual || somePassMrp(unsaid))
  for (const { item, saysWithTax, ...price } of priced) {
    const said = saysWithTax ?? (passesMrp(price) || null)
    item.priceIncludesTax = taxInPrice(said, { usual, isTaxed })
  }
  return isTaxed && unsaid.length > 0 ? usual : null
}

/** What the shop says of rows that don't say it themselves. */
type SaidOfAll = Pick<DataImport, 'hasTaxInPrices' | 'defaultHsn'>

/** Which rows of a file become items of the shop, at which GST rates, and why the others do not. */
export function planNewItems(
  shop: Shop,
  rows: readonly SheetRow[],
  cellOf: (row: SheetRow) => Cell,
  answers: RateAnswers,
  { hasTaxInPrices: chosenTax = null, defaultHsn = '' }: SaidOfAll,
): ItemPlan {
  const profile = profileOf(shop)
  const business = businessOf(shop)
  const hasGst = business.registrationType !== 'unregistered'
  const { priceIncludesTaxDefault, tradePrefs } = preferencesOf(shop)
  const inBatches = startsInBatches(profile, (key) => prefOn(profile, tradePrefs, key))
  const cells = rows.map(cellOf)
  const ordered = cells.map((cell) => orderedRow(shop, cell, defaultHsn))
  const kept = products(shop).list()
  const byLists = madeByLists(shop)
  const listed = cells.map((cell, at) => ({
    name: ordered[at]?.[ORDER.name] ?? '',
    article: rows[at]?.article,
    cell,
  }))
  const known = knownArticles(kept, byLists, listed)
  // Under the name that its list gives it now an article would be in stock twice.
  for (const { at, one } of known) ordered[at]![ORDER.name] = one.name
  const there = namesInUse(kept, byLists, new Set(known.map(({ one }) => one.id)))
  const plan = planItems(ordered, ORDER, {
    existingNames: [...there.keys()],
    defaultHsn,
    defaultUnit: 'PCS',
    hasGst,
    hsnDigits: hsnDigitsOf(business),
    isJewel: (row) => Boolean(cells[row - 2]?.('metal')),
    questions: hasGst ? QUESTIONS : [],
    answers,
  })
  // The common rules count the heading as row 1.
  const rowOf = (counted: number): number => rows[counted - 2]?.row ?? 0
  const errors: RowProblem[] = []
  const asListed = plan.ready.map((item) => {
    const cell = cells[item.row - 2]
    return cell && typedRate(cell) ? item : { ...item, gstRateBps: null }
  })
  const compared = compareRates(asListed, (code) => bookedRate(shop, code))
  const { unchecked, shared } = compared
  const corrected = [...plan.changed, ...compared.corrected]
  const legal = ratesByRow({ corrected, shared })
  const ready = plan.ready.flatMap((item) => {
    const cell = cells[item.row - 2]
    if (!cell) return []
    const rate = legal.get(item.row) ?? item.gstRateBps
    return readOr(
      () => ({
        ...newItem({ ...item, gstRateBps: rate }, cell, profile, inBatches),
        article: rows[item.row - 2]?.article,
      }),
      (error) => errors.push({ row: rowOf(item.row), error }),
    )
  })
  // Lists of medicines have a row for each batch.
  const byName = new Map(ready.map((one) => [nameKey(one.item.name), one]))
  const alike = Map.groupBy(there.values(), ({ name }) => mainKey(name))
  const knownAs = ({ row, name, reason }: SkippedRow): Saved<Product> | undefined => {
    const named = there.get(nameKey(name))
    if (named || reason !== 'Already in your shop') return named
    // Of several packs it is most likely the one at this price.
    const paise = importPricePaise(ordered[row - 2]?.[ORDER.price] ?? '')
    const packs = alike.get(mainKey(name))
    return packs?.find(({ sellingPricePaise }) => sellingPricePaise === paise) ?? packs?.[0]
  }
  const stock = plan.skipped.some(knownAs) ? onHand(shop) : null
  const before: Saved<Product>[] = []
  for (const left of plan.skipped) {
    const { row, name, reason } = left
    const leaveOut = (error: string) => errors.push({ row: rowOf(row), error })
    const known = knownAs(left)
    if (known) {
      before.push(known)
      leaveOut(otherFigure(known, stock?.get(known.id) ?? 0, ordered[row - 2] ?? []) ?? reason)
      continue
    }
    const [first, cell] = [byName.get(nameKey(name)), cells[row - 2]]
    const [batch] = first && cell ? readOr(() => nextBatch(first, cell), leaveOut) : [null]
    if (batch) first?.openings.push(batch)
    else if (batch === null) leaveOut(ALONE[reason] ?? reason)
  }
  const failed = new Set(errors.map(({ row }) => row))
  const coming = <Row extends { row: number }>(all: readonly Row[]): Row[] =>
    all
      .map((one) => ({ ...one, row: rowOf(one.row) }))
      .filter(({ row }) => !failed.has(row))
      .toSorted((a, b) => a.row - b.row)
  const [changed, unknown] = [coming(corrected), coming(unchecked)]
  const sharedCodes = shared
    .map((code) => ({ ...code, items: coming(code.items) }))
    .filter(({ items }) => items.length > 0)
  // What was answered for the first list holds for the next one.
  const hadTax =
    before.filter(({ priceIncludesTax }) => priceIncludesTax).length * 2 > before.length
  const hasTaxInPrices = setTaxInPrices(ready, {
    chosen: chosenTax,
    usual: priceIncludesTaxDefault === true || hadTax,
    isTaxed: chargesGst(shop),
  })
  return {
    ready,
    hasTaxInPrices,
    needHsn: plan.needHsn,
    errors: errors.toSorted((a, b) => a.row - b.row),
    rateReview: {
      correctedCount: changed.length,
      corrected: changed,
      uncheckedCount: unknown.length,
      unchecked: unknown,
      questions: plan.asked.map(({ code, question, rows: asking }) => ({
        code,
        rowCount: asking.length,
        question: question.question ?? '',
        options: question.options,
      })),
      shared: hasGst ? sharedCodes : [],
    },
  }
}

import { landPart } from '#/billing/landDeduction'
import { computeLine, type LineInput as PricedInput } from '#/billing/computeLine'
import { MARGIN_RATE_STD_BPS } from '#/billing/marginScheme'
import { inBaseUnit, packPaise } from '#/billing/packUnits'
import { withSlabRate } from '#/billing/priceSlabs'
import { TABLE_SERVICE_SAC } from '#/billing/tableService'
import { HSN_RE } from '#/billing/taxCodes'
import { qtyToMillis } from '#/billing/units'
import { isJewelItem } from '#/trade/rules/jewels/jewelLine'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type Product, products, services } from '../items/items'
import { gramsOfPiece, type OrnamentPrices, weighedLine } from '../jewellery/ornamentPrices'
import { cutBy, onList } from '../prices/priceLists'
import { slabsOf } from '../rates/rateBook'
import { rateOfDay } from '../rates/rateChanges'
import type { LineInput } from './input'

/** One line of goods or work: what is sold, and how it goes into the pricing. */
export interface SoldLine {
  sent: LineInput
  productId: string | null
  serviceItemId: string | null
  name: string
  code: string
  unit: string | null
  /** How many of the item's own units one unit sold holds; null for the item's own unit. */
  unitFactor: string | null
  mrpPaise: number | null
  /** What the item itself costs today, or its customer by an agreement on the MRP. */
  ownPricePaise: number | null
  drugSchedule: string | null
  isLiquor: boolean
  /** On a bill without GST, which does not tell: whether the item itself bears none. */
  isExempt?: boolean
  pricing: PricedInput
}

/** What the lines of one document are priced by, where they bring no price of their own. */
export interface PricedBy {
  priceListId?: string | null | undefined
  ornaments: OrnamentPrices
  /** The day whose GST rates count. */
  taxedOn: string
  /** Its customer has the paper: see `marginPart`. */
  isBilled?: boolean | undefined
  keepsUnits?: boolean | undefined
}

export function sell(shop: Shop, typed: LineInput, untaxed: boolean, by: PricedBy): SoldLine {
  const { productId, serviceItemId } = typed
  if (productId && serviceItemId) {
    return refuse(422, 'BAD_LINE', 'A bill line is one item or one service.')
  }
  if (productId) return sellProduct(shop, typed, products(shop).get(productId), untaxed, by)
  const sent = withListPrice(shop, typed, by.priceListId)
  return serviceItemId
    ? sellService(shop, sent, serviceItemId, untaxed, by)
    : sellText(sent, untaxed)
}

/** A line that brings a price of its own keeps it. What a list says is without GST. */
export function withListPrice(shop: Shop, sent: LineInput, priceListId?: string | null): LineInput {
  const { productId, serviceItemId } = sent
  if (!priceListId || sent.unitPricePaise != null) return sent
  const item = productId ? products(shop).get(productId) : null
  const box = item && packSold(item, sent)
  const factor = box && String(box.factor)
  const listed = onList(shop, priceListId, {
    productId,
    serviceItemId,
    qtyMillis: inBaseUnit(qtyToMillis(sent.quantity) ?? 0, factor),
    brand: item?.['brand'],
  })
  if (!listed) return sent
  if ('pricePaise' in listed) {
    // A list names the price of the item's own unit: a box has as many of them as pieces.
    const unitPricePaise = packPaise(listed.pricePaise, factor)
    return { ...sent, unitPricePaise, priceIncludesTax: false }
  }
  const own =
    box?.ratePaise ??
    item?.sellingPricePaise ??
    services(shop).find(serviceItemId ?? '')?.sellingPricePaise
  return own == null ? sent : { ...sent, unitPricePaise: cutBy(own, listed.offBps) }
}

function packSold({ unit: own, unitRates }: Product, { unit, unitFactor }: LineInput) {
  if (!unit || unit === own) return undefined
  const pack = unitRates?.find((one) => one.unit === unit)
  return unitFactor ? { ratePaise: pack?.ratePaise, unit, factor: unitFactor } : pack
}

/** Whether a line can be priced without anybody typing anything. */
export function hasPrice(shop: Shop, line: LineInput, priceListId?: string | null): boolean {
  const item = products(shop).find(line.productId ?? '')
  if (!item || isJewelItem(item.tradeFields)) return true
  const { unitPricePaise } = withListPrice(shop, line, priceListId)
  return (unitPricePaise ?? packSold(item, line)?.ratePaise ?? item.sellingPricePaise) != null
}

function sellProduct(
  shop: Shop,
  typed: LineInput,
  product: Saved<Product>,
  untaxed: boolean,
  by: PricedBy,
): SoldLine {
  const sell = (sent: LineInput) => sellGoods(shop, sent, product, untaxed, by)
  // Neither its selling price nor a price list counts for an ornament.
  if (isJewelItem(product.tradeFields)) return sell(weighedLine(product, typed, by.ornaments))
  const sent = withListPrice(shop, typed, by.priceListId)
  const listed = sell(sent)
  if (sent === typed || packSold(product, typed)?.ratePaise == null) return listed
  // A box may cost less by itself than its pieces do by the list.
  const own = sell(typed)
  return computeLine(own.pricing).taxablePaise < computeLine(listed.pricing).taxablePaise
    ? own
    : listed
}

/**
 * A margin bears the rate of the day. Phones with older code, and bills that were written with it, have a lower one: what
 * is on paper keeps that, or its customer would owe the difference.
 */
function marginPart(
  line: Parameters<typeof landPart>[0],
  untaxed: boolean,
  { gstRateBps }: LineInput,
  { taxedOn, isBilled }: PricedBy,
) {
  const part = landPart(line, untaxed, taxedOn)
  const isOlder = isBilled && part.gstRateBps && gstRateBps === MARGIN_RATE_STD_BPS
  return isOlder ? { ...part, gstRateBps } : part
}

function sellGoods(
  shop: Shop,
  sent: LineInput,
  product: Saved<Product>,
  untaxed: boolean,
  by: PricedBy,
): SoldLine {
  const pack = packSold(product, sent)
  const factorMillis = pack ? Math.round(Number(pack.factor) * 1000) : 1000
  const code = sent.tableService ? TABLE_SERVICE_SAC : sent.hsnCode || product.hsnCode || ''
  const isLiquor = sent.isLiquor ?? product.isLiquor === true
  const gstVariant = product.gstVariant ?? null
  const rateBps = rateOfDay(shop, product, by.taxedOn)
  const land = marginPart(
    { product: { hsnCode: code, gstVariant }, tradeFields: sent.tradeFields },
    untaxed,
    sent,
    by,
  )
  // The rate of the day of sale, which the bill may carry on paper already.
  const gstRateBps = sent.gstRateBps ?? rateBps
  // What is free of GST bears no cess. A margin has a rate of its own, which says nothing of the goods.
  const isFree = (land.gstRateBps === undefined ? gstRateBps : rateBps) === 0
  const priced = pricedLine(sent, product.name, {
    price: pack?.ratePaise ?? product.sellingPricePaise,
    gstRateBps,
    // What is served with a meal is no goods: a cola takes its rate, and no cess.
    cessRateBps: sent.tableService ? 0 : (sent.cessBps ?? (isFree ? 0 : product.defaultCessBps)),
    untaxed: untaxed || isLiquor,
    land,
  })
  const slabs = untaxed || gstRateBps === 0 || sent.tableService ? null : slabsOf(code)
  return {
    sent,
    productId: product.id,
    serviceItemId: null,
    name: product.name,
    code,
    unit: pack?.unit ?? (by.keepsUnits ? sent.unit : null) ?? product.unit ?? 'PCS',
    unitFactor: pack ? String(pack.factor) : gramsOfPiece(product, sent.tradeFields),
    mrpPaise: product.mrpPaise ?? null,
    ownPricePaise: product.sellingPricePaise ?? null,
    drugSchedule: typeof product.drugSchedule === 'string' ? product.drugSchedule : null,
    isLiquor,
    ...(untaxed && { isExempt: isLiquor || rateBps === 0 }),
    pricing: withSlabRate(priced, slabs, factorMillis, millisOf(sent.freeQuantity)),
  }
}

/** Work, and what is mere text, at the rate that its line names for what one of it is worth. */
function pricedWork(sent: LineInput, name: string, terms: Terms): PricedInput {
  const { gstRateSlabs } = sent
  const gstRateBps = terms.gstRateBps ?? gstRateSlabs?.[0]?.rateBps
  const priced = pricedLine(sent, name, { ...terms, gstRateBps })
  return terms.untaxed ? priced : withSlabRate(priced, gstRateSlabs)
}

function sellService(
  shop: Shop,
  sent: LineInput,
  id: string,
  untaxed: boolean,
  { taxedOn }: PricedBy,
): SoldLine {
  const service = services(shop).get(id)
  const rateBps = rateOfDay(shop, service, taxedOn)
  return {
    sent,
    productId: null,
    serviceItemId: id,
    name: service.name,
    code: service.sacCode,
    unit: service.unit,
    unitFactor: null,
    mrpPaise: null,
    ownPricePaise: null,
    drugSchedule: null,
    isLiquor: false,
    ...(untaxed && { isExempt: rateBps === 0 }),
    pricing: pricedWork(sent, service.name, {
      price: service.sellingPricePaise,
      gstRateBps: sent.gstRateBps ?? rateBps,
      cessRateBps: 0,
      untaxed,
      land: landPart({ service }, untaxed),
    }),
  }
}

/** The highest GST rate that there is. */
const MOST_GST_BPS = 4000

/** A fare, a fee, labour: what it is called, its code and its rate stand on the line alone. */
function sellText(sent: LineInput, untaxed: boolean): SoldLine {
  const name = sent.description?.trim()
  if (!name) return refuse(422, 'NO_TEXT', 'Write what this line is for.')
  const code = sent.hsnCode ?? ''
  if (!HSN_RE.test(code)) {
    refuse(422, 'NO_CODE', `"${name}" needs its HSN or SAC code: 4, 6 or 8 digits.`)
  }
  if ((sent.gstRateBps ?? 0) > MOST_GST_BPS) {
    refuse(422, 'BAD_GST_RATE', `"${name}": there is no such GST rate.`)
  }
  return {
    sent: { ...sent, description: null },
    productId: null,
    serviceItemId: null,
    name,
    code,
    unit: sent.unit?.trim() || null,
    unitFactor: null,
    mrpPaise: null,
    ownPricePaise: null,
    drugSchedule: null,
    isLiquor: false,
    pricing: pricedWork(sent, name, {
      price: null,
      gstRateBps: sent.gstRateBps,
      cessRateBps: sent.cessBps,
      untaxed,
      land: landPart({ product: { hsnCode: code, gstVariant: sent.gstVariant ?? null } }, untaxed),
    }),
  }
}

interface Terms {
  price: number | null | undefined
  gstRateBps: number | null | undefined
  cessRateBps: number | null | undefined
  untaxed: boolean
  land: ReturnType<typeof landPart>
}

function pricedLine(sent: LineInput, name: string, terms: Terms): PricedInput {
  const qtyMillis = qtyToMillis(sent.quantity)
  if (!qtyMillis) return refuse(422, 'BAD_QUANTITY', `Invalid quantity for "${name}"`)
  const unitPricePaise = sent.unitPricePaise ?? terms.price
  if (unitPricePaise == null) return refuse(422, 'NO_PRICE', `Type a price for "${name}"`)
  const gstRateBps = terms.untaxed ? 0 : terms.gstRateBps
  if (gstRateBps == null) {
    return refuse(
      422,
      'NO_GST_RATE',
      sent.productId || sent.serviceItemId
        ? `${name}: no GST rate on the item. Set it under Inventory, then bill it.`
        : `"${name}" needs its GST rate.`,
    )
  }
  return {
    qtyMillis,
    unitPricePaise,
    gstRateBps,
    cessRateBps: terms.untaxed ? 0 : (terms.cessRateBps ?? 0),
    discountBps: sent.discountBps ?? 0,
    discountPaise: sent.discountPaise ?? 0,
    priceIncludesTax: sent.priceIncludesTax ?? false,
    ...terms.land,
  }
}

/** What leaves the shelf for a line, free pieces too, in thousandths of the item's own unit. */
export function goodsMillis(line: {
  quantity: string
  freeQuantity: string | null
  unitFactor: string | null
}) {
  const sold = millisOf(line.quantity) + millisOf(line.freeQuantity)
  return inBaseUnit(sold, line.unitFactor)
}

const millisOf = (text: string | null | undefined): number => qtyToMillis(text ?? '') ?? 0

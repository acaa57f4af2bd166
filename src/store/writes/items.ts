/*
 * Checks and writes items in the local products table, and marks them for the sync. Apart from
 * setProductBatchTracking, which asks the server first, the exported functions wait for
 * claimThisDevice before they open a write block. Adding and updating check the input against the
 * shop's registration and trade, then build the row from the values of itemValues.ts. Updates,
 * deletions and restores read the row again inside the block, because the record that the caller
 * holds may be older than what is stored. Helpers that write, such as create and mark, open no
 * block of their own and rely on their caller's.
 */
import { cachedSeller } from '#/billing/seller'
import { HSN_RE } from '#/billing/taxCodes'
import { tr } from '#/i18n/tr'
import { isRecord } from '#/net/isRecord'
import { api } from '#/net/client'
import { needsCode } from '#/trade/rules/needsCode'
import { needsPrice } from '#/trade/rules/needsPrice'
import { eq } from '../clauses'
import { database, products } from '../database'
import { claimThisDevice } from '../device/claimThisDevice'
import { markedPending, type PendingOp } from '../pendingOp'
import { hasGst } from '../numbers/documentKind'
import type { Product } from '../records/Product'
import { SYNC_PENDING } from '../schema'
import {
  extraValues,
  plainPricingValues,
  pricingValues,
  type ItemExtras,
  type ItemPricing,
} from './itemValues'
import { given, isWholeFrom, madeOrWhyNot, trimmedOrNull } from './values'
import { variantAttrsError } from '../rules/variants'

/** Waits on the phone until the item is on the server. */
export interface OpeningStock {
  openingQty?: string
  openingDate?: string
  batchNo?: string
  mfgDate?: string
  expDate?: string
  reorderLevel?: string
}

interface ItemFields extends ItemExtras {
  gstRateBps?: number | null
  gstVariant?: string | null
  sku?: string | null
  barcode?: string | null
  variantSize?: string | null
  variantColour?: string | null
  /** The photo as a data URL. */
  imageDataUrl?: string | null
  pricing?: ItemPricing | null
}

export interface ItemInput extends ItemFields {
  name: string
  hsnCode: string
  unit: string
  sellingPricePaise: number
  tracksBatches?: boolean
  tracksSerials?: boolean
  stock?: OpeningStock
  parentProductId?: string | null
}

/** A field that is absent stays as it is. */
export interface ItemChanges extends ItemFields {
  name?: string
  hsnCode?: string
  unit?: string
  sellingPricePaise?: number
  reorderLevel?: string
}

/**
 * Turns a rule's answer into an exception: null means that nothing is wrong, and a text is
 * translated and thrown.
 */
const refuse = (problem: string | null): void => {
  if (problem) throw new Error(tr(problem))
}

/** A shop without a GST registration needs no codes; the first tax invoice asks for them. */
async function shopOfItems(): Promise<ItemShop> {
  const seller = await cachedSeller()
  return { needsCode: hasGst(seller), trade: seller.industryType }
}

/**
 * Read once per call and handed to the checks, so that an import does not ask for the seller again
 * at every row.
 */
interface ItemShop {
  needsCode: boolean
  trade: string | null | undefined
}

/**
 * A code that is typed must have the right form even where none is needed; an empty one passes
 * only if isNeeded is false. Liquor skips the check, since extraValues stores an empty code for
 * it.
 */
function checkHsn(text: string, isLiquor: boolean | undefined, isNeeded: boolean): void {
  const code = text.trim()
  if (!isLiquor && (isNeeded || code) && !HSN_RE.test(code)) {
    throw new Error(tr('HSN code must be 4, 6 or 8 digits'))
  }
}

/** What is never sold at a price of its own may have none, which is stored as 0. */
function checkPrice(
  pricePaise: number,
  item: Pick<ItemFields, 'tradeFields' | 'notForSale'>,
  { trade }: ItemShop,
): void {
  // The lowest price is 1 paisa where the trade needs a price for the item, and 0 otherwise.
  if (!isWholeFrom(needsPrice(trade, item) ? 1 : 0, pricePaise)) {
    throw new Error(tr('Price must be a positive amount'))
  }
}

const codeValues = ({ sku, barcode }: ItemFields) => ({
  sku: given(sku, trimmedOrNull),
  barcode: given(barcode, trimmedOrNull),
})

/**
 * Throws at the first problem and writes nothing, so it has to run before create, which checks
 * nothing itself.
 */
function checkNew(input: ItemInput, shop: ItemShop): void {
  checkHsn(input.hsnCode, input.isLiquor, shop.needsCode && needsCode(shop.trade, input))
  checkPrice(input.sellingPricePaise, input, shop)
  refuse(variantAttrsError(Boolean(input.parentProductId), input.variantSize, input.variantColour))
}

/** Inside a write block. */
function create(input: ItemInput): Product {
  const now = Date.now()
  const { stock, imageDataUrl, parentProductId } = input
  // The order of the spreads matters: extraValues follows the plain fields so that liquor's empty
  // code and zero rate replace the input's. Opening stock is kept as JSON only if it has at least
  // one key, so {} writes none. Size and colour are written only together with a parent.
  return products.create({
    name: input.name.trim(),
    hsn_code: input.hsnCode.trim(),
    unit: input.unit,
    selling_price_paise: input.sellingPricePaise,
    gst_rate_bps: input.gstRateBps,
    tracks_batches: input.tracksBatches || undefined,
    tracks_serials: input.tracksSerials || undefined,
    gst_variant: input.gstVariant || undefined,
    ...codeValues(input),
    stock_pending: stock && Object.keys(stock).length > 0 ? JSON.stringify(stock) : undefined,
    ...extraValues(input),
    ...pricingValues(input.pricing, null),
    ...(parentProductId
      ? {
          parent_product_id: parentProductId,
          variant_size: trimmedOrNull(input.variantSize),
          variant_colour: trimmedOrNull(input.variantColour),
        }
      : {}),
    ...(imageDataUrl ? { image_url: imageDataUrl, image_pending: true } : {}),
    sync_status: SYNC_PENDING,
    created_at: now,
    updated_at: now,
  })
}

export async function addProduct(input: ItemInput): Promise<Product> {
  await claimThisDevice()
  // Checked before the block opens, so a refused item never starts a write.
  checkNew(input, await shopOfItems())
  return database.write(() => create(input))
}

/** Many at once, for an import: each is saved, or says why it cannot be. */
export async function addProducts(inputs: readonly ItemInput[]): Promise<(Product | Error)[]> {
  await claimThisDevice()
  const shop = await shopOfItems()
  // One write block for the whole import. The result has one entry per input in the same order, so
  // a caller can match an error to its row by index.
  return database.write(() =>
    inputs.map((input) =>
      madeOrWhyNot(
        () => checkNew(input, shop),
        () => create(input),
      ),
    ),
  )
}

function checkChanges(item: Product, changes: ItemChanges, shop: ItemShop): void {
  // Fills in the stored values, so that a new price is judged by the item as it will be. If only
  // the price changes to 0, the stored notForSale and trade fields go into the decision.
  const { tradeFields = item.tradeFields, notForSale = item.notForSale } = changes
  if (changes.hsnCode !== undefined) {
    const isNeeded = shop.needsCode && needsCode(shop.trade, { notForSale })
    checkHsn(changes.hsnCode, changes.isLiquor, isNeeded)
  }
  if (changes.sellingPricePaise !== undefined) {
    checkPrice(changes.sellingPricePaise, { tradeFields, notForSale }, shop)
  }
  if (changes.name !== undefined && !changes.name.trim()) {
    throw new Error(tr('An item needs a name'))
  }
  if (item.parentProductId) {
    // Only an absent field takes the stored value. Null counts as cleared, so the rule sees size
    // and colour as they would be after the change.
    const { variantSize = item.variantSize, variantColour = item.variantColour } = changes
    refuse(variantAttrsError(true, variantSize, variantColour))
  }
}

function photoValues(item: Product, photo: string | null | undefined) {
  // Undefined means that the photo was not touched, while null or an empty text removes it. A
  // photo equal to the stored one writes nothing, so it is not marked as pending again.
  if (photo === undefined || (photo || null) === item.imageUrl) return {}
  // Of an item that the server has not got yet, it has no picture that could be removed.
  return { image_url: photo || null, image_pending: Boolean(photo || item.serverId) }
}

function stockValues(item: Product, reorderLevel: string | undefined) {
  if (reorderLevel === undefined) return {}
  // Adds to what is already waiting instead of replacing it, or opening stock that was not sent
  // yet would be lost: {"openingQty":"5"} with a level of " 3 " becomes
  // {"openingQty":"5","reorderLevel":"3"}.
  const waiting = isRecord(item.stockPending) ? item.stockPending : {}
  return { stock_pending: JSON.stringify({ ...waiting, reorderLevel: reorderLevel.trim() }) }
}

export async function updateProduct(item: Product, changes: ItemChanges): Promise<void> {
  await claimThisDevice()
  checkChanges(item, changes, await shopOfItems())
  // Trimmed before it is compared with the stored code, so that added spaces do not clear the
  // slabs: " 8708 " over "8708" keeps them, "8714" sets them to null.
  const hsnCode = changes.hsnCode?.trim()
  await database.write(async () => {
    // The form may have been open while a sync passed.
    const now = await products.find(item.id)
    // Whatever depends on the present row, such as the photo, waiting stock, packs and pending
    // mark, is worked out from now and not from item. extraValues follows the code, slabs and rate
    // so that a change to liquor overrides them.
    item.update({
      name: changes.name?.trim(),
      hsn_code: hsnCode,
      // The price slabs belong to the code that the item had.
      gst_rate_slabs: hsnCode === undefined || hsnCode === now.hsnCode ? undefined : null,
      unit: changes.unit,
      selling_price_paise: changes.sellingPricePaise,
      gst_rate_bps: changes.gstRateBps,
      gst_variant: changes.gstVariant,
      ...codeValues(changes),
      ...(now.parentProductId
        ? {
            variant_size: given(changes.variantSize, trimmedOrNull),
            variant_colour: given(changes.variantColour, trimmedOrNull),
          }
        : {}),
      ...photoValues(now, changes.imageDataUrl),
      ...stockValues(now, changes.reorderLevel),
      ...extraValues(changes),
      ...pricingValues(changes.pricing, now),
      ...markedPending(now, 'update', Date.now()),
    })
  })
}

/**
 * Deleted sizes are left out, so neither a copied price nor a second deletion touches them.
 */
const liveVariantsOf = (item: Product): Promise<Product[]> =>
  products.query(eq('parent_product_id', item.id), eq('deleted_at', null)).fetch()

export interface SizeChanges {
  sellingPricePaise?: number
  /** Copied along with a price only. */
  gstRateBps?: number | null
  pricing?: ItemPricing
  extras?: ItemExtras
}

/** Copies a main item's changes to all its sizes and colours; gives how many there are. */
export async function applyToSizes(item: Product, changes: SizeChanges): Promise<number> {
  await claimThisDevice()
  const { sellingPricePaise, gstRateBps, pricing, extras } = changes
  return database.write(async () => {
    // Looked up inside the block, so that the sizes found are the ones stored when the changes are
    // written.
    const variants = await liveVariantsOf(item)
    const now = Date.now()
    for (const variant of variants) {
      variant.update({
        ...(sellingPricePaise === undefined
          ? {}
          : { selling_price_paise: sellingPricePaise, gst_rate_bps: gstRateBps }),
        ...plainPricingValues(pricing ?? {}),
        ...extraValues(extras ?? {}),
        ...markedPending(variant, 'update', now),
      })
    }
    return variants.length
  })
}

/** The server decides first: stock that is already counted cannot change its ways. */
export async function setProductBatchTracking(
  item: Product,
  tracksBatches: boolean,
): Promise<void> {
  if (!item.serverId) {
    throw new Error(
      tr('Save this item to the server first - connect to the internet and try again'),
    )
  }
  // If this call throws, the line after it is not reached and the local row keeps its setting.
  await api.patch(`/products/${item.serverId}`, { tracksBatches })
  // Carries no pending mark, because the server has been given this value already.
  await database.write(() => item.update({ tracks_batches: tracksBatches }))
}

/** Inside a write block. */
async function mark(item: Product, action: PendingOp, deletedAt: number | null): Promise<void> {
  // Only whether the two times are null is compared below, so deleting a deleted item or restoring
  // a live one ends without a write.
  const now = await products.find(item.id)
  // Deleted twice, it would look as if the server had not heard of it yet.
  if ((now.deletedAt === null) === (deletedAt === null)) return
  item.update({ deleted_at: deletedAt, ...markedPending(now, action, Date.now()) })
}

/** A main item takes its sizes and colours along. */
export async function deleteProduct(item: Product): Promise<void> {
  await claimThisDevice()
  await database.write(async () => {
    // One time for the main item and its sizes, so they carry the same deletion mark.
    const now = Date.now()
    // A size has no sizes of its own, so deleting one takes nothing else along.
    const variants = item.parentProductId ? [] : await liveVariantsOf(item)
    for (const each of [item, ...variants]) await mark(each, 'delete', now)
  })
}

/**
 * Marks just the item that is given; the sizes that deleteProduct took along are not touched here.
 */
export async function restoreProduct(item: Product): Promise<void> {
  await claimThisDevice()
  await database.write(() => mark(item, 'restore', null))
}

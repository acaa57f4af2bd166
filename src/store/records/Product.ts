import { gstRateOn, type GstRateChange, type GstRateInForce } from '../../billing/gstRates'
import { indiaDay } from '../../billing/indiaDay'
import { parseRateChanges } from '../parseRateChanges'
import { parseSlabs, type StoredSlab } from '../parseSlabs'
import { StoredRecord } from '../engine/StoredRecord'
import {
  jsonItems,
  jsonObject,
  jsonObjectOrNull,
  jsonValue,
  strOpt,
  tradeFieldsOf,
} from './reading'

export class Product extends StoredRecord<'products'> {
  get name(): string {
    return this.raw.name
  }
  get hsnCode(): string {
    return this.raw.hsn_code
  }
  get unit(): string {
    return this.raw.unit
  }
  get description(): string {
    return this.raw.description ?? ''
  }
  get sellingPricePaise(): number {
    return this.raw.selling_price_paise
  }
  get ownGstRateBps(): number | null {
    return this.raw.gst_rate_bps
  }
  get ownCessRateBps(): number {
    return this.raw.cess_rate_bps ?? 0
  }
  get imageUrl(): string | null {
    return strOpt(this.raw.image_url)
  }
  get parentProductId(): string | null {
    return strOpt(this.raw.parent_product_id)
  }
  get variantSize(): string | null {
    return strOpt(this.raw.variant_size)
  }
  get variantColour(): string | null {
    return strOpt(this.raw.variant_colour)
  }
  get gstVariant(): string | null {
    return strOpt(this.raw.gst_variant)
  }
  get sku(): string | null {
    return strOpt(this.raw.sku)
  }
  get barcode(): string | null {
    return strOpt(this.raw.barcode)
  }
  get categoryId(): string | null {
    return strOpt(this.raw.category_id)
  }
  get aliases(): string | null {
    return strOpt(this.raw.aliases)
  }
  get negativeStockPolicy(): string | null {
    return strOpt(this.raw.negative_stock_policy)
  }
  get saltComposition(): string | null {
    return strOpt(this.raw.salt_composition)
  }
  get drugSchedule(): string | null {
    return strOpt(this.raw.drug_schedule)
  }
  get articleNo(): string | null {
    return strOpt(this.raw.article_no)
  }
  get brand(): string | null {
    return strOpt(this.raw.brand)
  }
  get season(): string | null {
    return strOpt(this.raw.season)
  }
  get gender(): string | null {
    return strOpt(this.raw.gender)
  }
  get pendingOp(): string | null {
    return strOpt(this.raw.pending_op)
  }
  get serverId(): string | null {
    return strOpt(this.raw.server_id)
  }
  get syncError(): string | null {
    return strOpt(this.raw.sync_error)
  }
  get imagePending(): boolean {
    return this.raw.image_pending ?? false
  }
  get tracksBatches(): boolean {
    return this.raw.tracks_batches ?? false
  }
  get tracksSerials(): boolean {
    return this.raw.tracks_serials ?? false
  }
  get notForSale(): boolean {
    return this.raw.not_for_sale ?? false
  }
  get isLiquor(): boolean {
    return this.raw.is_liquor ?? false
  }
  get priceIncludesTax(): boolean | null {
    return this.raw.price_includes_tax
  }
  get purchasePricePaise(): number | null {
    return this.raw.purchase_price_paise
  }
  get mrpPaise(): number | null {
    return this.raw.mrp_paise
  }
  get minSellingPricePaise(): number | null {
    return this.raw.min_selling_price_paise
  }
  get defaultDiscountBps(): number | null {
    return this.raw.default_discount_bps
  }
  get defaultDiscountPaise(): number | null {
    return this.raw.default_discount_paise
  }
  get deletedAt(): number | null {
    return this.raw.deleted_at
  }
  get customFields(): Record<string, unknown> {
    return jsonObject(this.raw.custom_fields)
  }
  get tradeFields(): Record<string, unknown> {
    return tradeFieldsOf(this.raw)
  }
  get unitRates(): unknown[] {
    return jsonItems(this.raw.unit_rates)
  }
  get autoPart(): Record<string, unknown> | null {
    return jsonObjectOrNull(this.raw.auto_part)
  }
  get stockPending(): unknown {
    return jsonValue(this.raw.stock_pending)
  }
  get syncState(): string {
    return this.raw.sync_status
  }

  get gstRateChanges(): GstRateChange[] | null {
    return parseRateChanges(this.raw.gst_rate_changes)
  }
  /** Undefined while nothing about the item's slabs has reached the phone, null where it has none. */
  get gstRateSlabs(): StoredSlab[] | null | undefined {
    return parseSlabs(this.raw.gst_rate_slabs)
  }
  get gstRateToday(): GstRateInForce {
    const { ownGstRateBps, gstRateChanges } = this
    return gstRateOn({ defaultGstRateBps: ownGstRateBps, gstRateChanges }, indiaDay())
  }
  get gstRateBps(): number | null {
    return this.gstRateToday.rateBps
  }
  get cessRateBps(): number {
    return this.gstRateToday.exempt ? 0 : this.ownCessRateBps
  }

  get variantLabel(): string {
    return [this.variantSize, this.variantColour].filter((part) => part !== null).join(' · ')
  }
  /** What the item is also found by. */
  get searchNames(): string | null {
    return [this.aliases, this.saltComposition].filter((part) => part !== null).join(',') || null
  }
}

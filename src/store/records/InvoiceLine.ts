import { StoredRecord } from '../engine/StoredRecord'
import { jsonItems, strOpt, tradeFieldsOf } from './reading'

export class InvoiceLine extends StoredRecord<'invoice_lines'> {
  get invoiceId(): string {
    return this.raw.invoice_id
  }
  get productId(): string {
    return this.raw.product_id
  }
  get name(): string {
    return this.raw.name
  }
  get hsnCode(): string {
    return this.raw.hsn_code
  }
  get unit(): string {
    return this.raw.unit
  }
  get qty(): string {
    return this.raw.qty
  }
  get unitPricePaise(): number {
    return this.raw.unit_price_paise
  }
  get gstRateBps(): number {
    return this.raw.gst_rate_bps
  }
  get lineSubtotalPaise(): number {
    return this.raw.line_subtotal_paise
  }
  get discountPaise(): number {
    return this.raw.discount_paise ?? 0
  }
  get lineTaxPaise(): number {
    return this.raw.line_tax_paise
  }
  get lineTotalPaise(): number {
    return this.raw.line_total_paise
  }
  get discountBps(): number {
    return this.raw.discount_bps ?? 0
  }
  get flatDiscountPaise(): number {
    return this.raw.flat_discount_paise ?? 0
  }
  get batchNo(): string | null {
    return strOpt(this.raw.batch_no)
  }
  get freeQty(): string | null {
    return strOpt(this.raw.free_qty)
  }
  get unitFactor(): string | null {
    return strOpt(this.raw.unit_factor)
  }
  get schemeId(): string | null {
    return strOpt(this.raw.scheme_id)
  }
  get drugSchedule(): string | null {
    return strOpt(this.raw.drug_schedule)
  }
  get batchExpDate(): number | null {
    return this.raw.batch_exp_date
  }
  get mrpPaise(): number | null {
    return this.raw.mrp_paise
  }
  get refillDays(): number | null {
    return this.raw.refill_days
  }
  get priceIncludesTax(): boolean {
    return this.raw.price_includes_tax ?? false
  }
  get isLiquor(): boolean {
    return this.raw.is_liquor ?? false
  }
  get isCharge(): boolean {
    return this.raw.is_charge ?? false
  }
  get tradeFields(): Record<string, unknown> {
    return tradeFieldsOf(this.raw)
  }
  get serialNumbers(): unknown[] {
    return jsonItems(this.raw.serial_numbers)
  }
}

/*
 * Gives the restaurant tables' rows typed, read-only properties in camel case. The getters read
 * the raw row at the moment of the call and keep nothing themselves. Optional text passes through
 * strOpt and JSON columns through jsonList or jsonObject; required text, numbers, times and
 * booleans are handed on as stored. The classes refer to one another by id alone, so finding the
 * order of an item, say, is the caller's work.
 */
import { StoredRecord } from '../engine/StoredRecord'
import { jsonList, jsonObject, strOpt } from '../fields/reading'

export class RestArea extends StoredRecord<'rest_areas'> {
  get name(): string {
    return this.raw.name
  }
  get sortOrder(): number {
    return this.raw.sort_order
  }
  /**
   * Areas, tables and stations carry a time of deletion in the row, so a record in hand may be a
   * deleted one. Orders, items and KOTs below have no such getter.
   */
  get deletedAt(): number | null {
    return this.raw.deleted_at
  }
}

export class RestTable extends StoredRecord<'rest_tables'> {
  /**
   * Null for a table that names no area, so a list grouped by area needs a place for it.
   */
  get areaId(): string | null {
    return strOpt(this.raw.area_id)
  }
  get name(): string {
    return this.raw.name
  }
  get seats(): number {
    return this.raw.seats
  }
  get sortOrder(): number {
    return this.raw.sort_order
  }
  get deletedAt(): number | null {
    return this.raw.deleted_at
  }
}

export class RestStation extends StoredRecord<'rest_stations'> {
  get name(): string {
    return this.raw.name
  }
  /**
   * The ids share one text column as a JSON list, so whatever writes it has to encode the whole
   * list again.
   */
  get categoryIds(): string[] {
    return jsonList(this.raw.category_ids)
  }
  get isDefault(): boolean {
    return this.raw.is_default
  }
  get deletedAt(): number | null {
    return this.raw.deleted_at
  }
}

export class RestOrder extends StoredRecord<'rest_orders'> {
  get orderType(): string {
    return this.raw.order_type
  }
  get status(): string {
    return this.raw.status
  }
  get source(): string {
    return this.raw.source
  }
  /**
   * Comes from the column sync_status, and is separate from status above: one is about sending the
   * order, the other about the order itself.
   */
  get syncState(): string {
    return this.raw.sync_status
  }
  get tableId(): string | null {
    return strOpt(this.raw.table_id)
  }
  get customerName(): string | null {
    return strOpt(this.raw.customer_name)
  }
  get customerPhone(): string | null {
    return strOpt(this.raw.customer_phone)
  }
  get deliveryAddress(): string | null {
    return strOpt(this.raw.delivery_address)
  }
  get mergedIntoId(): string | null {
    return strOpt(this.raw.merged_into_id)
  }
  get syncError(): string | null {
    return strOpt(this.raw.sync_error)
  }
  get tokenNumber(): number | null {
    return this.raw.token_number
  }
  get deviceTag(): string | null {
    return strOpt(this.raw.device_tag)
  }
  get guests(): number | null {
    return this.raw.guests
  }
  get billPrintedAt(): number | null {
    return this.raw.bill_printed_at
  }
  get billedAt(): number | null {
    return this.raw.billed_at
  }
  /**
   * In basis points: 500 is 5%, and 10000 would be the whole amount.
   */
  get serviceChargeBps(): number {
    return this.raw.service_charge_bps
  }
  /**
   * A discount can stand as a rate here or as an amount in discountPaise. Both are plain numbers,
   * and this class neither combines them nor picks one.
   */
  get discountBps(): number {
    return this.raw.discount_bps
  }
  get discountPaise(): number {
    return this.raw.discount_paise
  }
  get openedAt(): number {
    return this.raw.opened_at
  }
  get updatedAt(): number {
    return this.raw.updated_at
  }
  get invoiceIds(): string[] {
    return jsonList(this.raw.invoice_ids)
  }
  /** How much of each dish is on the bills that this phone has made, by the dish's id. */
  get billedDishes(): Record<string, unknown> {
    // The values are typed unknown because they come out of stored JSON: check one before
    // calculating with it.
    return jsonObject(this.raw.billed_dishes)
  }
}

export class RestItem extends StoredRecord<'rest_items'> {
  get orderId(): string {
    return this.raw.order_id
  }
  get productId(): string {
    return this.raw.product_id
  }
  get name(): string {
    return this.raw.name
  }
  /**
   * Text, unlike the price. Convert it before adding, since "1" + "2" gives "12".
   */
  get qty(): string {
    return this.raw.qty
  }
  get status(): string {
    return this.raw.status
  }
  get source(): string {
    return this.raw.source
  }
  get syncState(): string {
    return this.raw.sync_status
  }
  get note(): string | null {
    return strOpt(this.raw.note)
  }
  get comesOn(): string | null {
    return strOpt(this.raw.comes_on)
  }
  /**
   * Null where the item belongs to no KOT, so grouping by KOT must allow for it.
   */
  get kotId(): string | null {
    return strOpt(this.raw.kot_id)
  }
  get stationId(): string | null {
    return strOpt(this.raw.station_id)
  }
  get voidReason(): string | null {
    return strOpt(this.raw.void_reason)
  }
  get syncError(): string | null {
    return strOpt(this.raw.sync_error)
  }
  get unitPricePaise(): number {
    return this.raw.unit_price_paise
  }
  get createdAt(): number {
    return this.raw.created_at
  }
  get updatedAt(): number {
    return this.raw.updated_at
  }
  /**
   * Kept beside status, not derived from it: a change of one does not move the other, so a writer
   * has to set both.
   */
  get sentAt(): number | null {
    return this.raw.sent_at
  }
  get readyAt(): number | null {
    return this.raw.ready_at
  }
}

export class RestKot extends StoredRecord<'rest_kots'> {
  get orderId(): string {
    return this.raw.order_id
  }
  get status(): string {
    return this.raw.status
  }
  get syncState(): string {
    return this.raw.sync_status
  }
  get stationId(): string | null {
    return strOpt(this.raw.station_id)
  }
  /**
   * Required here, whereas an order's tokenNumber may be null.
   */
  get kotNumber(): number {
    return this.raw.kot_number
  }
  get deviceTag(): string | null {
    return strOpt(this.raw.device_tag)
  }
  get createdAt(): number {
    return this.raw.created_at
  }
  get updatedAt(): number {
    return this.raw.updated_at
  }
  get printedAt(): number | null {
    return this.raw.printed_at
  }
  get readyAt(): number | null {
    return this.raw.ready_at
  }
}

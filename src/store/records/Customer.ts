import { StoredRecord } from '../engine/StoredRecord'
import { jsonItems, jsonList, jsonObject, jsonValue, strOpt, tradeFieldsOf } from './reading'

export class Customer extends StoredRecord<'customers'> {
  get name(): string {
    return this.raw.name
  }
  get phone(): string | null {
    return strOpt(this.raw.phone)
  }
  get type(): string | null {
    return strOpt(this.raw.type)
  }
  get gstin(): string | null {
    return strOpt(this.raw.gstin)
  }
  get email(): string | null {
    return strOpt(this.raw.email)
  }
  get pan(): string | null {
    return strOpt(this.raw.pan)
  }
  get stateCode(): string | null {
    return strOpt(this.raw.state_code)
  }
  get openingBalanceDate(): string | null {
    return strOpt(this.raw.opening_balance_date)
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
  get aliases(): string | null {
    return strOpt(this.raw.aliases)
  }
  get msmeType(): string | null {
    return strOpt(this.raw.msme_type)
  }
  get udyamNumber(): string | null {
    return strOpt(this.raw.udyam_number)
  }
  get tcsSection(): string | null {
    return strOpt(this.raw.tcs_section)
  }
  get priceListId(): string | null {
    return strOpt(this.raw.price_list_id)
  }
  get billingAddress(): unknown {
    return jsonValue(this.raw.billing_address)
  }
  get shippingAddress(): unknown {
    return jsonValue(this.raw.shipping_address)
  }
  get creditLimitPaise(): number | null {
    return this.raw.credit_limit_paise
  }
  get paymentTermsDays(): number | null {
    return this.raw.payment_terms_days
  }
  get openingBalancePaise(): number | null {
    return this.raw.opening_balance_paise
  }
  get deletedAt(): number | null {
    return this.raw.deleted_at
  }
  get tcsRateBps(): number | null {
    return this.raw.tcs_rate_bps
  }
  get syncState(): string {
    return this.raw.sync_status
  }
  get tags(): string[] {
    return jsonList(this.raw.tags)
  }
  get contactPersons(): unknown[] {
    return jsonItems(this.raw.contact_persons)
  }
  get tradeFields(): Record<string, unknown> {
    return tradeFieldsOf(this.raw)
  }
  get customFields(): Record<string, unknown> {
    return jsonObject(this.raw.custom_fields)
  }
  /** Two characters that stand for the party where there is no picture. */
  get initials(): string {
    const [first = '', second] = this.name
      .trim()
      .split(/\s+/)
      .map((word) => Array.from(word))
    return `${first[0] ?? ''}${second?.[0] ?? first[1] ?? ''}`.toUpperCase()
  }
}

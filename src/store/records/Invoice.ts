import { decodeOptions, type OfflineNumber } from '../../billing/billOptions'
import { tr } from '../../i18n/tr'
import { SYNC_ERROR } from '../schema'
import { StoredRecord } from '../engine/StoredRecord'
import { jsonValue, strOpt } from './reading'

export class Invoice extends StoredRecord<'invoices'> {
  get updatedAt(): number {
    return this.raw.updated_at
  }
  get invoiceDate(): number {
    return this.raw.invoice_date
  }
  get subtotalPaise(): number {
    return this.raw.subtotal_paise
  }
  get taxPaise(): number {
    return this.raw.tax_paise
  }
  get cessPaise(): number {
    return this.raw.cess_paise ?? 0
  }
  get totalPaise(): number {
    return this.raw.total_paise
  }
  get debitedPaise(): number {
    return this.raw.debited_paise ?? 0
  }
  get creditedPaise(): number {
    return this.raw.credited_paise ?? 0
  }
  get roundOffPaise(): number {
    return this.raw.round_off_paise ?? 0
  }
  get tcsPaise(): number {
    return this.raw.tcs_paise ?? 0
  }
  get localNumber(): string {
    return this.raw.local_number
  }
  get customerId(): string {
    return this.raw.customer_id
  }
  get invoiceNumber(): string | null {
    return strOpt(this.raw.invoice_number)
  }
  get billOptions(): string | null {
    return strOpt(this.raw.bill_options)
  }
  get documentType(): string | null {
    return strOpt(this.raw.document_type)
  }
  get sellerRegistrationType(): string | null {
    return strOpt(this.raw.seller_registration_type)
  }
  get placeOfSupply(): string | null {
    return strOpt(this.raw.place_of_supply)
  }
  get notes(): string | null {
    return strOpt(this.raw.notes)
  }
  get terms(): string | null {
    return strOpt(this.raw.terms)
  }
  get syncError(): string | null {
    return strOpt(this.raw.sync_error)
  }
  get serverId(): string | null {
    return strOpt(this.raw.server_id)
  }
  get deletedAt(): number | null {
    return this.raw.deleted_at
  }
  get dueDate(): number | null {
    return this.raw.due_date
  }
  get reverseCharge(): boolean {
    return this.raw.reverse_charge
  }
  get isEstimate(): boolean {
    return this.raw.is_estimate
  }
  get shipTo(): unknown {
    return jsonValue(this.raw.ship_to)
  }
  get syncState(): string {
    return this.raw.sync_status
  }

  get offlineNumber(): OfflineNumber | null {
    return decodeOptions(this.raw.bill_options).offline ?? null
  }
  get displayNumber(): string {
    const number = this.invoiceNumber ?? this.offlineNumber?.number
    return number ?? tr(this.syncState === SYNC_ERROR ? 'No number yet' : 'Saving…')
  }
}

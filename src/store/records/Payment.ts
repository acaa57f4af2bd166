import { StoredRecord } from '../engine/StoredRecord'
import { jsonItems, strOpt } from './reading'

export class Payment extends StoredRecord<'payments'> {
  get serverId(): string | null {
    return strOpt(this.raw.server_id)
  }
  get contactId(): string | null {
    return strOpt(this.raw.contact_id)
  }
  get invoiceId(): string | null {
    return strOpt(this.raw.invoice_id)
  }
  get syncError(): string | null {
    return strOpt(this.raw.sync_error)
  }
  get reference(): string | null {
    return strOpt(this.raw.reference)
  }
  get payerName(): string | null {
    return strOpt(this.raw.payer_name)
  }
  get counterSessionId(): string | null {
    return strOpt(this.raw.counter_session_id)
  }
  get syncState(): string {
    return this.raw.sync_status
  }
  get source(): string {
    return this.raw.source
  }
  get status(): string {
    return this.raw.status
  }
  get amountPaise(): number {
    return this.raw.amount_paise
  }
  get unappliedPaise(): number {
    return this.raw.unapplied_paise
  }
  get receivedAt(): number {
    return this.raw.received_at
  }
  get deletedAt(): number | null {
    return this.raw.deleted_at
  }
  get allocations(): unknown[] {
    return jsonItems(this.raw.allocations)
  }
}

/*
 * Adds to the bill's mapped fields the number that people see, using the one kept in the bill's
 * options until the record has its own.
 */
import { decodeOptions, type OfflineNumber } from '#/billing/billOptions'
import { tr } from '#/i18n/tr'
import { BILL_FIELDS } from '../fields/bill'
import { recordWith } from '../fields/Field'
import { SYNC_ERROR } from '../schema'

export class Invoice extends recordWith<'invoices', typeof BILL_FIELDS>(BILL_FIELDS) {
  get offlineNumber(): OfflineNumber | null {
    return decodeOptions(this.raw.bill_options).offline ?? null
  }
  get displayNumber(): string {
    // Without either number, a failed sync reads differently from one still to come.
    const number = this.invoiceNumber ?? this.offlineNumber?.number
    return number ?? tr(this.syncState === SYNC_ERROR ? 'No number yet' : 'Number follows')
  }
}

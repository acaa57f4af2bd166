/*
 * Gives bill lines their accessors from the shared field table alone.
 */
import { LINE_FIELDS } from '../fields/billLine'
import { recordWith } from '../fields/Field'

export class InvoiceLine extends recordWith<'invoice_lines', typeof LINE_FIELDS>(LINE_FIELDS) {}

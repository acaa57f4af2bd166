/*
 * Gives payments their accessors from the shared field table alone.
 */
import { recordWith } from '../fields/Field'
import { PAYMENT_FIELDS } from '../fields/payment'

export class Payment extends recordWith<'payments', typeof PAYMENT_FIELDS>(PAYMENT_FIELDS) {}

import type { Bill } from './bills'

/** With GST, after its credit and debit notes. */
export const worthOf = ({
  totalPaise,
  creditedPaise,
  debitedPaise,
}: Pick<Bill, 'totalPaise' | 'creditedPaise' | 'debitedPaise'>): number =>
  totalPaise + debitedPaise - creditedPaise

import type { Bill } from './bills'

/** Whether notes may have taken something back: what was free brings no money with it. */
export const mayBeCredited = ({
  creditedPaise,
  lines,
}: {
  creditedPaise: number
  lines: readonly { lineTotalPaise: number }[]
}): boolean => creditedPaise > 0 || lines.some(({ lineTotalPaise }) => lineTotalPaise === 0)

/** With GST, after its credit and debit notes. */
export const worthOf = ({
  totalPaise,
  creditedPaise,
  debitedPaise,
}: Pick<Bill, 'totalPaise' | 'creditedPaise' | 'debitedPaise'>): number =>
  totalPaise + debitedPaise - creditedPaise

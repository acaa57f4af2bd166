import { rupeesToPaise } from '#/billing/units'
import { type TdsPayer, TDS_TABLE, tdsRow } from '#/books/banking/rules/tdsSections'
import type { BaseChoice } from '#/documents/purchases/rules/tdsValue'

/** What is chosen and typed about the tax of one payment. */
export interface TdsDraft {
  isOn: boolean
  payer: TdsPayer
  showsOthers: boolean
  section: string
  rate: string
  /** Null until somebody has chosen: then the bills decide. */
  base: BaseChoice | null
  amount: string
  isDeclared: boolean
  pan: string
  reason: string
}

/** A section with its usual rate. */
export function ofSection(code: string): Pick<TdsDraft, 'section' | 'rate'> {
  const { rateBps } = tdsRow(code) ?? TDS_TABLE[0]!
  return { section: code, rate: String(rateBps / 100) }
}

export const startTds = (): TdsDraft => ({
  isOn: false,
  payer: 'other',
  showsOthers: false,
  ...ofSection('194C'),
  base: null,
  amount: '',
  isDeclared: false,
  pan: '',
  reason: '',
})

/** Null for nothing typed, undefined for what cannot be read. */
export function typedTds({ amount }: TdsDraft): number | null | undefined {
  if (amount.trim() === '') return null
  return rupeesToPaise(amount) ?? undefined
}

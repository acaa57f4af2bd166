import { rupeesToPaise } from '#/billing/units'
import { CONTRACT_TDS } from '#/books/banking/rules/contractTds'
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

/** Of a contractor who is a person or HUF less is kept back. */
const CONTRACT = '194C'

/**
 * A section with its usual rate.
 * @param ofPerson whether it is kept back from a person or HUF
 */
export function ofSection(code: string, ofPerson = false): Pick<TdsDraft, 'section' | 'rate'> {
  const { rateBps } = tdsRow(code) ?? TDS_TABLE[0]!
  const bps = ofPerson && code === CONTRACT ? CONTRACT_TDS.personBps : rateBps
  return { section: code, rate: String(bps / 100) }
}

export const startTds = (): TdsDraft => ({
  isOn: false,
  payer: 'other',
  showsOthers: false,
  ...ofSection(CONTRACT),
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

import type { EnrolmentFields } from './enrolment'

interface Row {
  tradeFields: EnrolmentFields | null
}

const FACTS = ['memberNo', 'studentName', 'classBatch', 'accountNo', 'area'] as const

/** By what a row is known beside its customer. */
export const tradeFacts = ({ tradeFields }: Row): string =>
  FACTS.flatMap((key) => tradeFields?.[key]?.trim() || []).join(' · ')

export const areaOf = ({ tradeFields }: Row): string => tradeFields?.['area']?.trim() ?? ''

export const classOf = ({ tradeFields }: Row): string => tradeFields?.['classBatch'] ?? ''

/** Those that some row has. */
export const areasOf = (rows: readonly Row[]): string[] =>
  [...new Set(rows.map(areaOf))].filter(Boolean).sort((a, b) => a.localeCompare(b))

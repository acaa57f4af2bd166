import type { PaidPart } from '../types'

/** What a client keeps back of a builder's bill: it pays the bill, and nobody has received it. */
export interface KeptBack extends PaidPart {
  as: 'CESS' | 'GST_TDS' | 'DAMAGES' | 'ADVANCE'
}

export const KEPT_LABELS: Readonly<Record<KeptBack['as'], string>> = {
  CESS: 'Labour welfare cess, kept back',
  GST_TDS: 'GST TDS, kept back',
  DAMAGES: 'Damages, kept back',
  ADVANCE: 'Advance recovered',
}

/** What came in as money: told with the rest, cess would read “Paid by OTHER”. */
export function withoutKept(paid: readonly PaidPart[], kept: readonly KeptBack[] = []): PaidPart[] {
  return paid.flatMap(({ source, amountPaise }) => {
    const own = kept.filter((part) => part.source === source)
    const left = own.reduce((paise, part) => paise - part.amountPaise, amountPaise)
    return left > 0 ? { source, amountPaise: left } : []
  })
}

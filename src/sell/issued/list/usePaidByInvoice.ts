import { useMemo, useState } from 'react'
import { paidByInvoice, type PaidMap } from '../../../billing/paymentState'
import { isRecord } from '../../../net/isRecord'
import { like, notEq, notLike } from '../../../store/clauses'
import { payments } from '../../../store/database'
import { useTotals } from '../../../store/useTotals'
import { notDeleted } from '../../../store/writes/bills'

const COUNTED = [notDeleted, notEq('status', 'CANCELLED'), notEq('status', 'REFUNDED')] as const

/** Money that the server has put against bills, by how it is divided among them. */
const divided = () => payments.query(...COUNTED, like('allocations', '[{%')).totalsBy('allocations')

/** Money that only this phone knows yet, by its bill. */
const waiting = () =>
  payments
    .query(...COUNTED, notLike('allocations', '[{%'), notEq('sync_status', 'error'))
    .totalsBy('invoice_id', 'amount_paise')

type Part = Readonly<Record<string, unknown>>

function partsOf(text: string): readonly Part[] {
  try {
    const parts: unknown = JSON.parse(text)
    return Array.isArray(parts) ? parts.filter(isRecord) : []
  } catch {
    return []
  }
}

/**
 * What was paid against each bill, by its own id or the server's; nothing until it is known. A shop
 * has as many payments as bills: SQLite groups them, and a new one costs no reading of the others.
 */
export function usePaidByInvoice(): PaidMap | undefined {
  const [known] = useState(() => new Map<string, readonly Part[]>())
  const byDivision = useTotals(divided)
  const byBill = useTotals(waiting)
  return useMemo(() => {
    if (!byDivision || !byBill) return undefined
    const counted = { deletedAt: null, syncState: 'synced', invoiceId: null, allocations: [] }
    const parts: Part[] = []
    for (const [text, { count }] of byDivision) {
      if (text === null) continue
      const read = known.get(text) ?? partsOf(text)
      known.set(text, read)
      // Equal ones are two payments: their bill was paid in two equal parts.
      for (let times = 0; times < count; times++) parts.push(...read)
    }
    return paidByInvoice([
      { ...counted, allocations: parts },
      ...[...byBill].map(([invoiceId, { amount_paise: amountPaise }]) => ({
        ...counted,
        invoiceId,
        amountPaise,
      })),
    ])
  }, [byDivision, byBill, known])
}

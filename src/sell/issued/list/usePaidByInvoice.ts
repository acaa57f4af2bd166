import { useMemo, useState } from 'react'
import { paidByInvoice, type PaidMap } from '#/billing/paymentState'
import { isRecord } from '#/net/isRecord'
import { like, notEq, notLike } from '#/store/clauses'
import { payments } from '#/store/database'
import { useTotals } from '#/store/useTotals'
import { notDeleted } from '#/store/writes/bills'

const COUNTED = [notDeleted, notEq('status', 'CANCELLED'), notEq('status', 'REFUNDED')] as const

/** Money that the server has put against bills: how many payments are divided among them alike. */
const divided = () => payments.query(...COUNTED, like('allocations', '[{%')).totalsBy('allocations')

/** Money that only this phone knows yet, by its bill. */
const waiting = () =>
  payments
    .query(...COUNTED, notLike('allocations', '[{%'), notEq('sync_status', 'error'))
    .totalsBy('invoice_id', 'amount_paise')

type Divided = ReadonlyMap<string | null, { readonly count: number }>

interface Added {
  from: Divided
  paid: PaidMap
}

function partsOf(text: string | null): readonly Readonly<Record<string, unknown>>[] {
  try {
    const parts: unknown = JSON.parse(text ?? '')
    return Array.isArray(parts) ? parts.filter(isRecord) : []
  } catch {
    return []
  }
}

/** Reads only what has changed since: a shop has as many payments as bills. */
function addedUp(from: Divided, last: Added | undefined): Added {
  const paid = new Map(last?.paid)
  const add = (text: string | null, times: number) => {
    for (const { invoiceId, amountPaise } of partsOf(text)) {
      if (typeof invoiceId !== 'string' || typeof amountPaise !== 'number') continue
      paid.set(invoiceId, (paid.get(invoiceId) ?? 0) + times * amountPaise)
    }
  }
  for (const [text, { count }] of from) {
    const more = count - (last?.from.get(text)?.count ?? 0)
    if (more !== 0) add(text, more)
  }
  for (const [text, { count }] of last?.from ?? []) if (!from.has(text)) add(text, -count)
  return { from, paid }
}

function adder(): (from: Divided) => PaidMap {
  let last: Added | undefined
  return (from) => {
    last = addedUp(from, last)
    return last.paid
  }
}

/** What was paid against each bill, by its own id or the server's; nothing until it is known. */
export function usePaidByInvoice(): PaidMap | undefined {
  const [addUp] = useState(adder)
  const byDivision = useTotals(divided)
  const byBill = useTotals(waiting)
  return useMemo(() => {
    if (!byDivision || !byBill) return undefined
    const paid = addUp(byDivision)
    const here = paidByInvoice(
      [...byBill].map(([invoiceId, { amount_paise: amountPaise }]) => ({
        deletedAt: null,
        syncState: 'synced',
        allocations: [],
        invoiceId,
        amountPaise,
      })),
    )
    const both = new Map(paid)
    for (const [id, paise] of here) both.set(id, (both.get(id) ?? 0) + paise)
    return Object.assign(both, { waiting: here.waiting })
  }, [byDivision, byBill, addUp])
}

import { type Dispatch, type SetStateAction, useEffect, useRef, useState } from 'react'
import { mandiCreditSuggest } from '#/desks/mandi/client'
import type { CreditLineRow } from '#/documents/rules/creditLine'
import type { BillToReturn } from '#/documents/sales/notes/client'
import { isMandiBill, mergeSuggested } from '../rules/mandi'

const TYPING_MS = 400

interface Suggested {
  bill: BillToReturn
  rows: readonly CreditLineRow[]
  setRows: Dispatch<SetStateAction<readonly CreditLineRow[]>>
}

/**
 * On a commission agent's bill, commission and market fee follow the produce that is credited. Gives what
 * is to be told of each quantity that is typed.
 */
export function useMandiCharges({ bill, rows, setRows }: Suggested): (lineId: string) => void {
  // Read when an answer comes: a fee may be typed while it is on its way.
  const typedByHand = useRef(new Set<string>())
  const [hasProduce, setHasProduce] = useState(false)
  const isMandi = isMandiBill(bill.origin)
  const produce = new Set(
    bill.lines.flatMap(({ id, productId, isCharge }) => (productId && !isCharge ? id : [])),
  )
  const asked = rows.flatMap(({ originalInvoiceLineId, qty }) =>
    produce.has(originalInvoiceLineId) && qty.trim()
      ? { originalInvoiceLineId, quantity: qty.trim() }
      : [],
  )
  const question = JSON.stringify(asked)
  const chargeIds = bill.lines.flatMap(({ id, isCharge }) => (isCharge ? id : []))

  useEffect(() => {
    if (!isMandi || !hasProduce) return
    let isOver = false
    const take = (lines: Parameters<typeof mergeSuggested>[1]) => {
      if (isOver) return
      setRows((now) => {
        const typed = Object.fromEntries(now.map((row) => [row.originalInvoiceLineId, row.qty]))
        const merged = mergeSuggested(typed, lines, typedByHand.current, chargeIds)
        return now.map((row) =>
          chargeIds.includes(row.originalInvoiceLineId)
            ? { ...row, qty: merged[row.originalInvoiceLineId] ?? '' }
            : row,
        )
      })
    }
    const ask = async () => {
      if (asked.length === 0) return take([])
      const answer = await mandiCreditSuggest(bill.id, asked).catch(() => null)
      if (answer) take(answer.lines)
    }
    const timer = setTimeout(() => void ask(), TYPING_MS)
    return () => {
      isOver = true
      clearTimeout(timer)
    }
    // The quantities are in the question; the rest belongs to the bill.
  }, [question, isMandi, hasProduce]) // oxlint-disable-line react/exhaustive-deps

  return (lineId) => {
    if (!isMandi) return
    if (chargeIds.includes(lineId)) typedByHand.current.add(lineId)
    else setHasProduce(true)
  }
}

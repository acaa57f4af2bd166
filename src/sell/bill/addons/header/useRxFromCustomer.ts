import { useEffect, useRef } from 'react'
import type { FieldValues } from '#/trade/rules/withField'
import { findLocalCustomer } from '#/sell/bill/localFinders'
import type { BillTradePlan } from '#/sell/bill/rules/billTradePlan'
import { rxPrefill, withoutRxOf } from '#/sell/bill/rules/rxPrefill'

type SetHeader = (change: (header: FieldValues) => FieldValues) => void

/**
 * Puts the customer's own prescription on a document that has none. With another customer it goes
 * again: spectacles would be made for the wrong eyes.
 */
export function useRxFromCustomer(
  plan: Pick<BillTradePlan, 'rx'>,
  customerId: string | null | undefined,
  setHeader: SetHeader,
  skip = false,
): void {
  const id = customerId ?? null
  const isOn = plan.rx.length > 0 && !skip
  const latest = useRef({ plan, setHeader })
  useEffect(() => {
    latest.current = { plan, setHeader }
  })
  /** Whose prescription may be on the document. */
  const last = useRef<string | null>(null)

  useEffect(() => {
    if (!isOn || last.current === id) return undefined
    let isWanted = true
    const find = (one: string | null) => (one === null ? null : findLocalCustomer(one))
    const fill = async () => {
      const [before, now] = await Promise.all([find(last.current), find(id)])
      if (!isWanted) return
      last.current = id
      latest.current.setHeader((header) => {
        const rest = withoutRxOf(latest.current.plan, header, before?.tradeFields)
        return rxPrefill(latest.current.plan, rest, now?.tradeFields) ?? rest
      })
    }
    // Without the customer's record the prescription is typed.
    fill().catch(() => {})
    return () => {
      isWanted = false
    }
  }, [isOn, id])
}

import { useEffect, useRef } from 'react'
import { findLocalCustomer } from '#/sell/bill/localFinders'
import { withAgentOf } from '#/sell/bill/rules/agentOf'
import type { BillTradePlan } from '#/sell/bill/rules/billTradePlan'
import type { FieldValues } from '#/trade/rules/withField'

type SetHeader = (change: (header: FieldValues) => FieldValues) => void

/**
 * Puts the customer's own agent on a document that asks for one: left empty, he would earn nothing on it. With another
 * customer he changes, too.
 * @param isSaved It has the agent that it was saved with until its customer changes.
 */
export function useAgentFromCustomer(
  { agent }: Pick<BillTradePlan, 'agent'>,
  customerId: string | null | undefined,
  setHeader: SetHeader,
  isSaved = false,
): void {
  const id = customerId ?? null
  const isOn = agent.some(({ key }) => key === 'agentName')
  const latest = useRef(setHeader)
  useEffect(() => {
    latest.current = setHeader
  })
  /** Whose agent may be on the document; undefined before anybody was looked at. */
  const last = useRef<string | null>(undefined)

  useEffect(() => {
    if (!isOn || last.current === id) return undefined
    if (isSaved && !last.current) {
      last.current = id
      return undefined
    }
    let isWanted = true
    const find = (one: string | null | undefined) => (one ? findLocalCustomer(one) : null)
    const fill = async () => {
      const [before, now] = await Promise.all([find(last.current), find(id)])
      if (!isWanted) return
      last.current = id
      latest.current((header) => withAgentOf(header, before?.tradeFields, now?.tradeFields))
    }
    // Without the customer's record the agent is typed.
    fill().catch(() => {})
    return () => {
      isWanted = false
    }
  }, [isOn, id, isSaved])
}

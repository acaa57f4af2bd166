import { useCallback, useEffect, useRef } from 'react'
import type { TradeValues } from '#/trade/rules/tradeField'
import type { FieldValues } from '#/trade/rules/withField'
import type { BillDraft } from '#/sell/bill/draft/BillDraft'
import type { ChangeBill } from '#/sell/bill/draft/changeBill'

/** The trade values of the bill's header. Whatever is wrong with a stored one, the save tells. */
export const headerOf = ({ options }: Pick<BillDraft, 'options'>): FieldValues =>
  options.tradeFields as TradeValues | undefined

/** Changes them, also by what they are at the time of a late answer. */
export function useBillHeader(draft: BillDraft, change: ChangeBill) {
  const latest = useRef(draft)
  useEffect(() => {
    latest.current = draft
  })
  const write = useCallback(
    (values: FieldValues) =>
      change({ do: 'options', values: { tradeFields: values ?? undefined } }),
    [change],
  )
  const changeHeader = useCallback(
    (next: (header: FieldValues) => FieldValues) => {
      const header = headerOf(latest.current)
      const changed = next(header)
      if (changed !== header) write(changed)
    },
    [write],
  )
  return { header: headerOf(draft), write, changeHeader }
}

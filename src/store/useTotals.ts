import { useEffect, useState } from 'react'
import type { Totals } from './engine/Totals'
import { sameInputs } from './sameInputs'

/**
 * Sums of the local database, kept current; undefined until they are known. The question is built again
 * when one of the inputs changes, and what answered the last one is then gone.
 */
export function useTotals<Answer>(
  build: () => Totals<Answer>,
  inputs: readonly unknown[] = [],
): Answer | undefined {
  const [asked, setAsked] = useState(() => ({ inputs, totals: build() }))
  if (!sameInputs(asked.inputs, inputs)) setAsked({ inputs, totals: build() })

  const { totals } = asked
  const [told, setTold] = useState<{ totals: Totals<Answer>; answer: Answer }>()
  useEffect(() => totals.observe((answer) => setTold({ totals, answer })), [totals])
  return told?.totals === totals ? told.answer : undefined
}

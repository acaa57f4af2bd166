import { useState } from 'react'
import { indiaDay } from '#/billing/indiaDay'
import { fyRange } from '#/desks/mandi/rules/fyRange'

type Since = 'today' | 'month' | 'year'

function firstDay(since: Since, today: string): string {
  if (since === 'today') return today
  return since === 'month' ? `${today.slice(0, 8)}01` : fyRange(today).from
}

/** The days of one report, up to today at first; an end that was cleared is the server's to choose. */
export function usePeriodEnds(since: Since) {
  const [days, setDays] = useState(() => {
    const today = indiaDay(Date.now())
    return { from: firstDay(since, today), to: today }
  })
  return { ...days, onChange: (from: string, to: string) => setDays({ from, to }) }
}

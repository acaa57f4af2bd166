import { useState } from 'react'
import { indiaDay } from '#/billing/indiaDay'
import { percentToBps } from '#/billing/typedFields'
import { rupeesToPaise } from '#/billing/units'
import { errText } from '#/ui/doc/errText'
import { useLoad } from '#/ui/page/useLoad'
import { usePaused } from '#/ui/page/usePaused'
import { previewMandiPatti } from '#/desks/mandi/client'
import type { MandiFarmer, MandiPattiBody } from '#/desks/mandi/types/pattis'
import { type DeductionRow, deductionsToSend } from '#/desks/mandi/rules/deductions'
import { plainNumber } from '#/desks/mandi/rules/quantities'

const paiseOf = (typed: string): number | null => rupeesToPaise(plainNumber(typed))

/**
 * What is typed of a patti, the body that it makes, and the server's figures for it.
 * @param isSent it may have been made already: reckoned again, its own lots would be missing
 */
export function usePattiDraft(contactId: string, farmer: MandiFarmer, isSent: boolean) {
  const [unticked, setUnticked] = useState<ReadonlySet<string>>(new Set())
  const [pattiDate, setPattiDate] = useState(() => indiaDay(Date.now()))
  const [rows, setRows] = useState<readonly DeductionRow[]>([])
  const [advance, setAdvance] = useState('')
  const [unsold, setUnsold] = useState<'CARRY' | 'RETURN'>('CARRY')

  const ticked = farmer.lotsToSettle.filter(({ id }) => !unticked.has(id))
  const { lines: deductions, invalid } = deductionsToSend(rows, paiseOf, percentToBps)
  const advancePaise = advance.trim() ? paiseOf(advance) : 0
  const body: MandiPattiBody | null =
    invalid || advancePaise === null || ticked.length === 0
      ? null
      : {
          contactId,
          lotIds: ticked.map(({ id }) => id),
          pattiDate,
          advanceRecoveredPaise: advancePaise,
          ...(deductions.length > 0 && { deductions }),
          ...(unsold === 'RETURN' && { unsoldPart: unsold }),
        }
  const { preview, problem } = usePreview(isSent ? null : body)
  return {
    pattiDate,
    setPattiDate,
    rows,
    setRows,
    invalid,
    advance,
    setAdvance,
    advancePaise,
    unsold,
    setUnsold,
    body,
    preview,
    problem,
    isTyped: rows.length > 0 || advance.trim() !== '',
    isTicked: (id: string) => !unticked.has(id),
    turn: (id: string) =>
      setUnticked((now) => {
        const next = new Set(now)
        if (!next.delete(id)) next.add(id)
        return next
      }),
    /** A patti that the server has reckoned for these very lots, and has nothing against. */
    canMake: body !== null && preview?.lots.length === ticked.length && !preview.problems.length,
    hasPartSold: ticked.some(({ status }) => status === 'PART_SOLD'),
  }
}

/** What the server makes of it. Its figures stand only under what they were reckoned from. */
function usePreview(body: MandiPattiBody | null) {
  const typed = body ? JSON.stringify(body) : ''
  const question = usePaused(typed)
  const ask = question ? () => previewMandiPatti(JSON.parse(question) as MandiPattiBody) : null
  const { data, error } = useLoad(ask, [question])
  const isCurrent = question === typed
  return {
    preview: isCurrent ? data : undefined,
    problem: isCurrent && error ? errText(error) : '',
  }
}

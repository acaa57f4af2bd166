import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { isUnanswered } from '#/net/refusals'
import { errorText, isForbidden } from '#/ui/form/failures'
import {
  acknowledgeFlagReason,
  closeFinancialYear,
  type FinancialYear,
  reopenFinancialYear,
} from '../client'

export interface YearActions {
  busy: boolean
  /** The sentence of the last action that went through. */
  done: string
  problem: string
  close: (label: string) => Promise<boolean>
  mark: (reasonCode: string) => Promise<boolean>
  reopen: (year: FinancialYear, reason: string) => Promise<boolean>
}

/** What changes the state of a year. Each can be pressed again: a closed year closes to the same. */
export function useYearActions(onChanged: () => void): YearActions {
  const [busy, setBusy] = useState(false)
  const [done, setDone] = useState('')
  const [problem, setProblem] = useState('')

  async function run(work: () => Promise<string>, refused: string): Promise<boolean> {
    setBusy(true)
    setProblem('')
    try {
      setDone(await work())
      return true
    } catch (error) {
      setProblem(
        isForbidden(error)
          ? refused
          : isUnanswered(error)
            ? tr('The answer got lost, so this is not confirmed yet. Press again: that is safe.')
            : errorText(error),
      )
      return false
    } finally {
      setBusy(false)
      onChanged()
    }
  }

  return {
    busy,
    done,
    problem,
    close: (label) =>
      run(async () => {
        await closeFinancialYear(label)
        return trf('{0} is closed. No new bill or payment can be dated in it.', label)
      }, tr('Only the owner or your accountant can close a year.')),
    mark: (reasonCode) =>
      run(
        async () =>
          trf('Marked {0} as not claimable.', (await acknowledgeFlagReason(reasonCode)).count),
        tr('Only the owner or your accountant can close a year.'),
      ),
    reopen: ({ id, label }, reason) =>
      run(async () => {
        await reopenFinancialYear(id, reason)
        return trf('{0} is open again. Your reason is on the record.', label)
      }, tr('Only the owner can reopen a closed year.')),
  }
}

/*
 * Closes a year, marks a flagged reason and reopens a year, with one shared way of sending,
 * reporting and refreshing. Each action goes through run, which books the request, sets the
 * success sentence if there is an answer and then tells the caller to load again.
 */
import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { errorText, isForbidden } from '#/ui/form/failures'
import { asBooked, useBooking } from '#/ui/page/useBooking'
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
  /**
   * This and the two below resolve to true only when the action went through, which callers use to
   * decide whether to put their question away.
   */
  close: (label: string) => Promise<boolean>
  mark: (reasonCode: string) => Promise<boolean>
  reopen: (year: FinancialYear, reason: string) => Promise<boolean>
}

/**
 * Takes the words for a refusal first and returns the function that explains an error: a forbidden
 * request gets those words, other errors get their own text.
 */
const whyNot =
  (refused: string) =>
  (error: unknown): string =>
    isForbidden(error) ? refused : errorText(error)

/** What changes the state of a year. */
export function useYearActions(onChanged: () => void): YearActions {
  const [done, setDone] = useState('')
  // Reopening has a booking of its own because its refusal names the owner alone, while closing
  // and marking share the other one.
  const owner = useBooking({
    form: 'reopen a year',
    why: whyNot(tr('Only the owner can reopen a closed year.')),
  })
  const books = useBooking({
    form: 'close a year',
    why: whyNot(tr('Only the owner or your accountant can close a year.')),
  })

  // Null from book means that it didn't go through, so send must resolve to something other than
  // null to count as done. The caller is told to reload in both cases.
  async function run<T>(
    { book }: typeof owner,
    step: string,
    send: (keyed: Keyed) => Promise<T>,
    words: (answer: T) => string,
  ): Promise<boolean> {
    const answer = await book(send, { step, change: asBooked })
    if (answer !== null) setDone(words(answer))
    onChanged()
    return answer !== null
  }

  return {
    busy: owner.busy || books.busy,
    done,
    problem: owner.problem || books.problem,
    close: (label) =>
      run(
        books,
        `close ${label}`,
        (keyed) => closeFinancialYear(label, keyed),
        () => trf('{0} is closed. No new bill or payment can be dated in it.', label),
      ),
    mark: (reasonCode) =>
      run(
        books,
        `mark ${reasonCode}`,
        (keyed) => acknowledgeFlagReason(reasonCode, keyed),
        ({ count }) => trf('Marked {0} as not claimable.', count),
      ),
    // The year's id serves as the step, so each year is booked as a separate one.
    reopen: ({ id, label }, reason) =>
      run(
        owner,
        id,
        (keyed) => reopenFinancialYear(id, reason, keyed),
        () => trf('{0} is open again. Your reason is on the record.', label),
      ),
  }
}

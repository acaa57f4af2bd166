/*
 * Holds the list of suggestions and what the owner is doing with it: which is open, which is being
 * confirmed, and the notes and failures by id. `decide` books one answer at a time; success takes
 * the suggestion out of the list and the kept copy, while `failed` sorts refusals into three
 * kinds. A role that may not decide turns the screen read-only, a replaced suggestion leads on to
 * its successor, and anything else becomes a message on the card.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { ApiError, codeOf } from '#/net/errors'
import { isRecord } from '#/net/isRecord'
import { is403 } from '#/net/refusals'
import { syncNow } from '#/store/sync/syncNow'
import { useBooking } from '#/ui/page/useBooking'
import { approveCaSuggestion, rejectCaSuggestion } from '../client'
import {
  type CaSuggestion,
  keepSuggestions,
  keptSuggestions,
  listCaSuggestions,
} from '../keptAnswers'
import { useKeptAnswer } from './useKeptAnswer'

export type SuggestionsState = ReturnType<typeof useSuggestions>

/**
 * The time is taken before the request goes out, so `savedAt` is not later than the list it
 * describes.
 */
const seenNow = async () => ({
  savedAt: new Date().toISOString(),
  list: await listCaSuggestions(),
})

/** The role may not decide, though it may read. */
const isNotAllowed = (error: unknown): boolean =>
  is403(error) && ['NOT_ALLOWED', 'LOOK_ONLY'].includes(String(codeOf(error.details)))

/** What the accountant suggests by now instead of what was decided here. */
function replacementIn(error: unknown): string | null {
  const details = error instanceof ApiError ? error.details : null
  const id = isRecord(details) ? details['replacedBy'] : null
  // Anything but a text counts as no replacement, so an unexpected answer is handled as an
  // ordinary failure.
  return typeof id === 'string' ? id : null
}

/** What professionals suggest, and the shop's answer to each. */
export function useSuggestions() {
  const seen = useKeptAnswer(keptSuggestions, seenNow)
  const { online, setData } = seen
  const [isReadOnly, setReadOnly] = useState(false)
  const [open, setOpen] = useState<string | null>(null)
  const [confirming, setConfirming] = useState<string | null>(null)
  const { running: deciding, book } = useBooking({ form: 'suggestions', doing: tr('decide this') })
  const [notes, setNotes] = useState<Readonly<Record<string, string>>>({})
  const [failures, setFailures] = useState<Readonly<Record<string, string>>>({})

  function takeOut(id: string): void {
    const without = (list: readonly CaSuggestion[]) =>
      list.filter(({ proposal }) => proposal.id !== id)
    // When no fresh answer has come in yet, the kept list is the starting point. `savedAt` is
    // carried over, since removing an entry does not make the rest any newer.
    setData((now) => {
      const before = now ?? seen.data
      const list = without(before?.list ?? [])
      void keepSuggestions(list)
      return { savedAt: before?.savedAt ?? new Date().toISOString(), list }
    })
    setConfirming(null)
    setOpen(null)
  }

  function failed(id: string, why: string, error: unknown): void {
    // No message is stored for this case, and nothing here sets `isReadOnly` back to false.
    if (isNotAllowed(error)) {
      setReadOnly(true)
      setConfirming(null)
      return
    }
    const newer = replacementIn(error)
    // The reason goes to the card that will be open. If 'a' was replaced by 'b', it is stored
    // under 'b', where the owner is taken next.
    setFailures((now) => ({ ...now, [newer ?? id]: why }))
    if (!newer) return
    // Closes the question about the old suggestion, so the newer one has to be read and approved
    // by itself; the reload brings it into the list.
    setConfirming(null)
    setOpen(newer)
    void seen.reload()
  }

  async function decide(id: string, isApproved: boolean): Promise<void> {
    // While one decision runs, a press on another card does nothing.
    if (!online || deciding) return
    // An empty text hides the earlier failure while the new attempt runs.
    setFailures((now) => ({ ...now, [id]: '' }))
    const note = notes[id]?.trim()
    const answer = isApproved ? approveCaSuggestion : rejectCaSuggestion
    const decided = await book((keyed) => answer(id, note, keyed), {
      step: id,
      failed: (why, error) => failed(id, why, error),
    })
    // `failed` has dealt with it by now; the suggestion stays in the list and its note is kept.
    if (!decided) return
    takeOut(id)
    // The bill owes another amount now, on this phone too.
    if (isApproved) void syncNow()
  }

  return {
    ...seen,
    isReadOnly,
    open,
    confirming,
    deciding,
    notes,
    failures,
    setConfirming,
    decide,
    // Folding or switching cards also drops an open question, so it cannot reappear later on a
    // card nobody has just read.
    toggle: (id: string) => {
      setOpen((now) => (now === id ? null : id))
      setConfirming(null)
    },
    note: (id: string, text: string) => setNotes((now) => ({ ...now, [id]: text })),
  }
}

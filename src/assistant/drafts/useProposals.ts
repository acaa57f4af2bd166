/*
 * Holds the list of drafts, the owner's limits and the state that the cards share: which one is
 * open, being confirmed, being decided or failed. A decision runs through book; success puts the
 * returned proposal into the list and folds the card, and failure goes through failed.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { ApiError, codeOf } from '#/net/errors'
import { is403 } from '#/net/refusals'
import { errorText } from '#/ui/form/failures'
import { useBooking } from '#/ui/page/useBooking'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { approveProposal, getGuardrails, listProposals, rejectProposal } from './client'

export type ProposalsState = ReturnType<typeof useProposals>

const codeIn = (error: unknown): unknown =>
  error instanceof ApiError ? codeOf(error.details) : undefined

/** What the assistant has drafted, and the answer of whoever reads it. */
export function useProposals() {
  const drafts = useLoadOnline(async () => (await listProposals()).data, [])
  const { online, setData, reload } = drafts
  const limits = useLoadOnline(getGuardrails, [])
  // Set by a refusal and not reset in this hook, so it lasts as long as the hook stays mounted.
  const [isReadOnly, setReadOnly] = useState(false)
  const [open, setOpen] = useState<string | null>(null)
  const [confirming, setConfirming] = useState<string | null>(null)
  const { running: deciding, book } = useBooking({
    form: 'decide drafts',
    why: (error) => errorText(error, tr('That did not go through.')),
  })
  const [failures, setFailures] = useState<Readonly<Record<string, string>>>({})

  const fail = (id: string, why: string) => setFailures((now) => ({ ...now, [id]: why }))

  function failed(id: string, why: string, error: unknown): void {
    const code = codeIn(error)
    // The refusal concerns the person and not this one draft, so it turns the whole list read-only
    // and leaves no message on the card.
    if (is403(error) && (code === 'NOT_ALLOWED' || code === 'LOOK_ONLY')) {
      setReadOnly(true)
      setConfirming(null)
      return
    }
    fail(id, why)
    // Somebody else was faster, or it went stale meanwhile: the list says so.
    if (code === 'DECIDED' || code === 'EXPIRED') void reload()
  }

  async function decide(id: string, isApproved: boolean): Promise<void> {
    if (!online) return
    // Clears the message of an earlier attempt; readers treat '' as no failure.
    fail(id, '')
    const decided = await book(
      (keyed) => (isApproved ? approveProposal : rejectProposal)(id, keyed),
      { step: id, failed: (why, error) => failed(id, why, error) },
    )
    // Without a decided proposal the card stays open and its confirmation stays as it was, so the
    // person can try again.
    if (!decided) return
    setData((now) => (now ?? []).map((one) => (one.id === id ? decided : one)))
    setConfirming(null)
    setOpen(null)
  }

  function toggle(id: string): void {
    setOpen((now) => (now === id ? null : id))
    // Opening or folding any card drops a half-given approval, so it cannot reappear when that
    // card is opened again.
    setConfirming(null)
  }

  const state = { isReadOnly, open, confirming, deciding, failures }
  return { drafts, limits, online, ...state, decide, toggle, setConfirming }
}

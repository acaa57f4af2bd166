import { useRef, useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import type { Again } from '#/net/keep/again'
import type { Keyed } from '#/net/requestHeaders'
import { alert } from '#/platform/alert'
import { confirm } from '#/ui/doc/confirm'
import { useBooking } from '#/ui/page/useBooking'
import { listMandiLots } from '#/desks/mandi/client'
import { factsOf, firstProblem, lotBody, type LotDraft } from '#/desks/mandi/rules/lotForm'
import { sameArrival } from '#/desks/mandi/rules/lots'
import type { MandiLot, MandiLotBody } from '#/desks/mandi/types/lots'
import { lotWord } from '#/desks/mandi/rules/lotWord'

export type LotSent = Omit<MandiLotBody, 'arrivalDate'>

export interface LotSave<Saved> {
  /** Of a lot that is changed. */
  lotId?: string | undefined
  again: Again | undefined
  /** The day is that of a new lot: a change leaves it as it is. */
  send: (lot: LotSent, keyed: Keyed, day: string) => Promise<Saved>
  /** What an earlier press has booked, as the desk calls it. */
  tell?: (saved: Saved) => string
  onSaved: (saved: Saved) => void
}

/** The lot that this arrival repeats. Without a list nobody is held up. */
async function twinOf(lot: LotSent, day: string): Promise<MandiLot | null> {
  try {
    const { items } = await listMandiLots({ day, contactId: lot.contactId })
    return sameArrival(items, lot)
  } catch {
    return null
  }
}

export function useLotSave<Saved>({
  lotId,
  again,
  send,
  tell = () => tr('the arrival'),
  onSaved,
}: LotSave<Saved>) {
  const booking = useBooking<Saved>({
    form: `lot ${lotId ?? 'new'}`,
    doing: tr('save the lot'),
    tell,
    again,
  })
  const [isLooking, setLooking] = useState(false)
  /** A press after a lost answer would find its own lot. */
  const lookedAt = useRef('')

  async function book(lot: LotSent, day: string): Promise<void> {
    const saved = await booking.book((keyed) => send(lot, keyed, day))
    if (saved !== null) onSaved(saved)
  }

  async function save(draft: LotDraft): Promise<void> {
    const facts = factsOf(draft)
    const problem = firstProblem(draft, facts)
    if (problem) {
      const [title, text] = problem
      return alert(tr(title), trf(text, draft.produce?.name ?? ''))
    }
    const { day } = draft
    const lot = lotBody(draft, facts)
    const text = JSON.stringify([lot, day])
    if (!lotId && lookedAt.current !== text) {
      setLooking(true)
      const twin = await twinOf(lot, day)
      setLooking(false)
      if (twin) {
        return confirm(
          tr('Same lot again?'),
          trf(
            '{0} of this farmer already has the same produce, bags and weight on this day. Is this the same lot entered twice?',
            lotWord(twin.lotNo),
          ),
          tr('Save it anyway'),
          () => {
            lookedAt.current = text
            void book(lot, day)
          },
        )
      }
      lookedAt.current = text
    }
    await book(lot, day)
  }
  return { busy: booking.busy || isLooking, problem: booking.problem, save }
}

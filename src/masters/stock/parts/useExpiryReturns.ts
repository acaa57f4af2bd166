import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { serverSentence } from '#/net/serverSentence'
import { useBooking } from '#/ui/page/useBooking'
import type { ExpiryRow } from '../client'
import { draftExpiryDeskReturns } from '../inventory/client'

type Answer = Awaited<ReturnType<typeof draftExpiryDeskReturns>>

/** How many drafts there are now, where they wait, and what could not go back. */
function outcomeOf({ items }: Answer): string {
  // What goes to one supplier is on one note.
  const made = new Set(items.flatMap(({ debitNoteId }) => debitNoteId ?? [])).size
  return [
    made === 1 ? tr('1 draft return made') : trf('{0} draft returns made', made),
    made > 0 && tr('They wait under Returns › From suppliers, for you to check and issue.'),
    ...items.flatMap(({ error }) => (error ? serverSentence(error, tr, trf) : [])),
  ]
    .filter(Boolean)
    .join('\n')
}

/** What is picked to go back, and how much of it. */
export function useExpiryReturns(reload: () => Promise<void>, send = draftExpiryDeskReturns) {
  const [picked, setPicked] = useState<ReadonlySet<string>>(new Set())
  const [quantities, setQuantities] = useState<Readonly<Record<string, string>>>({})
  const [made, setMade] = useState('')
  const [hasDrafts, setHasDrafts] = useState(false)
  /** The supplier whose button was pressed: the answer stands there, and not out of sight at the top. */
  const [pressedAt, setPressedAt] = useState<string | null>(null)
  const done = (answer: Answer, sent = picked) => {
    setMade(outcomeOf(answer))
    setHasDrafts(answer.items.some(({ debitNoteId }) => debitNoteId))
    // What another supplier brought waits for its own press.
    setPicked((now) => new Set([...now].filter((key) => !sent.has(key))))
    void reload()
  }
  const { busy, problem, book } = useBooking<Answer>({
    form: 'returns of expired goods',
    doing: tr('make the returns'),
    tell: outcomeOf,
    onFound: (answer) => done(answer),
  })

  async function draft(
    rows: readonly Pick<ExpiryRow, 'kind' | 'key'>[],
    at: string | null = null,
  ): Promise<void> {
    setMade('')
    setHasDrafts(false)
    setPressedAt(at)
    const items = rows.map(({ kind, key }) => {
      const quantity = quantities[key]?.trim()
      return {
        ...(kind === 'batch' ? { batchId: key } : { productId: key }),
        ...(quantity && { quantity }),
      }
    })
    const answer = await book((keyed) => send(items, keyed))
    if (answer) done(answer, new Set(rows.map(({ key }) => key)))
  }
  return {
    picked,
    quantities,
    busy,
    draft,
    outcome: made || problem,
    /** Something waits to be checked and issued. */
    hasDrafts,
    pressedAt,
    toggle: (key: string) =>
      setPicked(
        (now) => new Set(now.has(key) ? [...now].filter((one) => one !== key) : [...now, key]),
      ),
    type: (key: string, text: string) => setQuantities((now) => ({ ...now, [key]: text })),
  }
}

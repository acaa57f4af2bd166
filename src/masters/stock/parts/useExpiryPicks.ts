/*
 * Keeps which expiring rows are picked and the quantity typed for each, and turns rows into draft
 * returns to suppliers. `draft` sends the rows through `useBooking`; an answer, whether it comes
 * back directly or through `onFound`, goes to `take`, which words the outcome, clears the picks
 * and tells the caller.
 */
import { useState } from 'react'
import { qtyToMillis } from '../../../billing/units'
import { tr, trf } from '../../../i18n/tr'
import { serverSentence } from '../../../net/serverSentence'
import { useBooking } from '../../../ui/page/useBooking'
import type { ExpiryRow } from '../client'
import { draftExpiryDeskReturns, type ExpiryReturn } from '../inventory/client'

type Drafted = Awaited<ReturnType<typeof draftExpiryDeskReturns>>

/** Nothing typed stands for all that is there. */
export function isReturnQuantity(typed: string, { quantityInStock }: ExpiryRow): boolean {
  // Text that cannot be read as a quantity fails, and so does more than is in stock: with 5 there,
  // "2.5" passes and "6" does not. A stock that cannot be read counts as 0.
  const text = typed.trim()
  const millis = qtyToMillis(text)
  return text === '' || (millis !== null && millis <= (qtyToMillis(quantityInStock) ?? 0))
}

const madeWords = ({ items }: Drafted): string => {
  const made = items.filter(({ debitNoteId }) => debitNoteId).length
  return made === 1 ? tr('1 draft return made') : trf('{0} draft returns made', made)
}

function outcomeWords(drafted: Drafted): string {
  const where = tr('They wait under + › Debit Note › From suppliers, for you to check and issue.')
  const errors = drafted.items.flatMap(({ error }) => (error ? serverSentence(error, tr, trf) : []))
  // Where to look is said only if at least one draft exists; otherwise just the count and the
  // errors remain.
  const isAny = drafted.items.some(({ debitNoteId }) => debitNoteId)
  return [`${madeWords(drafted)}.`, isAny && where, ...errors].filter(Boolean).join(' ')
}

/** What is picked to go back to its supplier, and how much of each. */
export function useExpiryPicks(onDrafted: () => void) {
  const [picked, setPicked] = useState<ReadonlySet<string>>(new Set())
  const [typed, setTyped] = useState<Readonly<Record<string, string>>>({})
  const [outcome, setOutcome] = useState('')

  function take(drafted: Drafted): void {
    setOutcome(outcomeWords(drafted))
    setPicked(new Set())
    onDrafted()
  }
  const { busy, problem, book } = useBooking<Drafted>({
    doing: tr('make the returns'),
    tell: madeWords,
    onFound: take,
  })
  const quantityOf = ({ key }: ExpiryRow): string => typed[key] ?? ''

  // A problem from the booking takes precedence over the words of an earlier success.
  return {
    ...{ busy, outcome: problem || outcome, isProblem: problem !== '', quantityOf },
    isPicked: ({ key }: ExpiryRow) => picked.has(key),
    type: ({ key }: ExpiryRow, text: string) => setTyped((now) => ({ ...now, [key]: text })),
    // A new set is built each time, because React would not redraw for the same set changed in
    // place.
    toggle: ({ key }: ExpiryRow) =>
      setPicked(
        (now) => new Set(now.has(key) ? [...now].filter((one) => one !== key) : [...now, key]),
      ),
    draft: async (rows: readonly ExpiryRow[]): Promise<void> => {
      setOutcome('')
      // A blank quantity is left out of the request rather than sent as an empty string. The row's
      // key goes as a batch id for batches and as a product id for everything else.
      const goods = rows.map((row): ExpiryReturn => {
        const quantity = quantityOf(row).trim()
        return {
          ...(row.kind === 'batch' ? { batchId: row.key } : { productId: row.key }),
          ...(quantity && { quantity }),
        }
      })
      const drafted = await book((keyed) => draftExpiryDeskReturns(goods, keyed))
      if (drafted) take(drafted)
    },
  }
}

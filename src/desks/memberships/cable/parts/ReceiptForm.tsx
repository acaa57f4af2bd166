import { useEffect, useState } from 'react'
import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf, trk } from '#/i18n/tr'
import { isQueued } from '#/net/keep/model'
import { sends } from '#/net/keep/paths'
import { useKeptWaiting } from '#/trade/parts/useKeptWaiting'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Note } from '#/ui/doc/Note'
import { dotted } from '#/ui/dotted'
import { FormLabel } from '#/ui/form/FormLabel'
import { Words } from '#/ui/Words'
import { RECEIPT } from '../../rules/cableBoxes'
import type { DoorReceipt, ReceiptBook } from '../../rules/cableDesk'
import { collectionList } from '../../client'
import { collectAtDoor } from '../client'
import { SubscriberPick } from './SubscriberPick'

function resultText(taken: DoorReceipt): string {
  const { bookLabel, receiptNo, amountPaise, customerName, applied, advancePaise, problem } = taken
  const lines = [
    bookLabel ? trf('Receipt {0} of {1}', receiptNo ?? '', bookLabel) : tr('Receipt taken'),
    trf('{0} from {1}.', formatPaise(amountPaise), customerName ?? ''),
    ...applied.map((part) =>
      trf('{0} against bill {1}', formatPaise(part.amountPaise), part.invoiceNumber || '—'),
    ),
    advancePaise > 0 && trf('{0} stays on their account.', formatPaise(advancePaise)),
    problem && tr(problem),
  ]
  return lines.filter(Boolean).join('\n')
}

export const SENDS = 'POST /member-desk/cable/collect'

const WAITS = trk(
  'Saved on this phone — the receipt is recorded once you are back online. Keep the paper receipt you wrote.',
)

interface Door {
  enrolmentId: string
  amountPaise: number
  bookId: string | undefined
  /** The book stays chosen at the next door, or the cash would count for somebody else. */
  onBook: (bookId: string | undefined) => void
  /** What became of it: the form is gone by then. */
  tell: (result: string) => void
}

interface ReceiptFormProps {
  books: readonly ReceiptBook[]
  /** Whose money it is, where somebody stands at that door. Without it the subscriber is looked for. */
  door?: Door
}

/** Money of one subscriber, as it is written in the paper book. */
export function ReceiptForm({ books, door }: ReceiptFormProps) {
  const [note, setNote] = useState('')
  const { kept } = useKeptWaiting()
  useEffect(() => {
    // On the round there may be no signal: the phone then finds each door in this sheet.
    collectionList(todayIso().slice(0, 7)).catch(() => undefined)
  }, [])
  // Once it is sent, or refused, it is no longer true.
  const waits = kept?.waiting.some((write) => sends(SENDS, write)) ?? false
  const form = useDeskForm({
    sends: SENDS,
    // After an answer that got lost, the next door would open with this one's name and sum.
    record: door?.enrolmentId ?? 'new',
    fields: RECEIPT,
    start: door && {
      enrolmentId: door.enrolmentId,
      amountPaise: door.amountPaise,
      ...(door.bookId && { bookId: door.bookId }),
    },
    isEntry: true,
    keeps: ['source', 'bookId'],
    doing: tr('take payments'),
    send: async ({ bookId, receiptNo, ...receipt }, keyed) => {
      setNote('')
      const book = bookId && {
        bookId,
        ...(receiptNo !== undefined && { receiptNo: String(receiptNo) }),
      }
      const taken = await collectAtDoor({ ...receipt, ...book }, keyed)
      door?.onBook(bookId)
      if (isQueued(taken)) door?.tell(tr(WAITS))
      return taken
    },
    tell: ({ amountPaise }) => formatPaise(amountPaise),
    onSaved: (taken, close) => {
      if (!door) return setNote(resultText(taken))
      close()
      door.tell(resultText(taken))
    },
  })
  const chosen = form.of('bookId').value
  const book = books.find(({ id }) => id === chosen)
  return (
    <Card gap={4} label={tr('Take a receipt')}>
      {!door && <SubscriberPick {...form.of('enrolmentId')} />}
      <TextBox {...form.of('amountPaise')} example="350" />
      <Boxes of={form} names={['source']} />
      {books.length > 0 && (
        <>
          <FormLabel>{tr('Receipt book')}</FormLabel>
          <Chips
            options={[
              ['', tr('No book')],
              ...books.map(
                ({ id, label, collectorName }) => [id, dotted([label, collectorName])] as const,
              ),
            ]}
            value={book?.id ?? ''}
            onChange={(bookId) => form.put({ bookId: bookId || null, receiptNo: null })}
          />
        </>
      )}
      {book && (
        <>
          <TextBox {...form.of('receiptNo')} example={String(book.nextNo)} />
          <Words tone="quiet">
            {trf('Empty = the next number, {0}. {1} left in this book.', book.nextNo, book.left)}
          </Words>
        </>
      )}
      <Words tone="quiet">
        {tr(
          "The money goes against this subscriber's oldest bills first. Anything more stays on their account.",
        )}
      </Words>
      <FormFoot form={form} label={tr('Take the receipt')} />
      {waits && !door && <Note whole>{tr(WAITS)}</Note>}
      {note !== '' && <Note whole>{note}</Note>}
    </Card>
  )
}

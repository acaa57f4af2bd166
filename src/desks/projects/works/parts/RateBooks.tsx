/*
 * Lists the rate books, opens one for searching, and loads a new one from pasted text. An opened
 * book takes the place of the whole list, with the loading form in it, so opening goes through the
 * place that Here shares with the parts below. The pasted rows are read while typing to show
 * whether they can be loaded.
 */
import { useState } from 'react'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Input } from '#/ui/doc/Input'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { Here, usePlace } from '#/ui/page/leaving'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { listRateBooks, saveRateBook, setRateBookActive } from '../../client'
import { Titled } from '../../parts/Titled'
import type { RateBook } from '../../types/works'
import { RATE_BOOK } from '../rules/fields'
import { rateRowsOf } from '../rules/rateRows'
import { RateBookView } from './RateBookView'

/** The schedules of rates that clients work to. */
export function RateBooks() {
  const load = useLoad(listRateBooks)
  // Keeps the book as it was in the list when it was pressed; null means that the list is shown.
  const [open, setOpen] = useState<RateBook | null>(null)
  const place = usePlace()
  // Stands after the hooks, which must run whether a book is open or not. It also unmounts
  // LoadBook, and that is why opening asks place.leave first.
  if (open) return <RateBookView book={open} onBack={() => setOpen(null)} />
  return (
    <Here value={place}>
      <Answer load={load} rows={3}>
        {({ items }) => (
          <>
            {items.length === 0 && (
              <Note>
                {tr('No rate book loaded yet. Load the schedule of rates your client works to.')}
              </Note>
            )}
            {items.map((book) => (
              <BookCard key={book.id} book={book} onOpen={() => place.leave(() => setOpen(book))} />
            ))}
          </>
        )}
      </Answer>
      <LoadBook />
    </Here>
  )
}

/**
 * One button serves both ways: it sends the opposite of the present isActive, and its label
 * follows the same flag.
 */
function BookCard({ book, onOpen }: { book: RateBook; onOpen: () => void }) {
  const { id, name, kind, authority, effectiveFrom, itemCount, isActive } = book
  // The count is made a string because the filter below drops a bare 0 but keeps "0", so an empty
  // book still shows its count. A missing kind, authority or day simply leaves no gap.
  const facts = [kind, authority, effectiveFrom && fmtDay(effectiveFrom), String(itemCount)]
  return (
    <Card gap={8} label={name}>
      <Titled
        title={name}
        sub={facts.filter(Boolean).join(' · ')}
        tag={isActive ? { label: tr('On'), tone: 'done' } : { label: tr('Off'), tone: 'off' }}
      />
      <Btn kind="ghost" label={tr('Search the rates')} onPress={onOpen} />
      <DeedButton
        label={isActive ? tr('Switch off') : tr('Switch on')}
        sends={`POST /contract-projects/gov/rate-books/${id}/active`}
        doing={tr('load rate books')}
        send={(keyed) => setRateBookActive(id, !isActive, keyed)}
      />
    </Card>
  )
}

/**
 * Makes new books and never edits one, hence the fixed record name and the null given to
 * saveRateBook.
 */
function LoadBook() {
  const form = useDeskForm({
    sends: 'POST /contract-projects/gov/rate-books',
    record: 'new',
    fields: RATE_BOOK,
    keeps: ['kind', 'authority'],
    doing: tr('load rate books'),
    // The book goes out as the form hands it over; the rows read below are not used for sending.
    send: (book, keyed) => saveRateBook(null, book, keyed),
    tell: ({ name }) => name,
  })
  // This field is drawn by hand and not through Boxes, because it needs a tall box with its count
  // or problem beneath.
  const rates = form.of('items')
  // Read again on each render, so the words under the box follow the text. Forty good rows say
  // that 40 are ready, a problem takes the place of the count, and a blank box says nothing.
  const { rows, problem } = rateRowsOf(rates.value)
  return (
    <>
      <Section>{tr('Load a rate book')}</Section>
      <Card gap={4} label={tr('Load a rate book')}>
        <Boxes of={form} names={['name', 'kind', 'authority']} />
        <Input
          multiline
          name=""
          placeholder={rates.label}
          value={rates.value}
          onChangeText={rates.onChange}
          style={{ height: 150 }}
        />
        {rates.value.trim() !== '' && (
          <Words tone={problem === null ? 'success' : 'danger'}>
            {problem ?? trf('{0} rows are ready to load.', rows.length)}
          </Words>
        )}
        <FormFoot form={form} label={tr('Load the book')} />
      </Card>
    </>
  )
}

/*
 * Lets the user open a panel, pick a rate book, search it and hand one of its rates to the caller.
 * The books are asked for when the panel is first opened, and only active ones are passed on to
 * Books. Books then loads the rates of one book for the last submitted search. Using a rate does
 * not close the panel, so several can be taken one after another.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { Note } from '#/ui/doc/Note'
import { useLoad } from '#/ui/page/useLoad'
import { listRateBooks, rateBookItems } from '../../client'
import { Titled } from '../../parts/Titled'
import type { RateBook, RateBookItem } from '../../types/works'

interface RateBookPickProps {
  onUse: (rate: RateBookItem) => void
}

/** The government's rates, from which a line is taken as it stands in the book. */
export function RateBookPick({ onUse }: RateBookPickProps) {
  const [isOpen, setOpen] = useState(false)
  // Goes to true on the first opening and never back. The load hangs on this and not on isOpen, so
  // closing and opening the panel again does not change its dependency.
  const [wasOpen, setWasOpen] = useState(false)
  const books = useLoad(wasOpen ? listRateBooks : null, [wasOpen])
  return (
    <>
      <BtnRow>
        <Btn
          flex={1}
          kind="ghost"
          label={isOpen ? tr('Close the rate book') : tr('Add from a rate book')}
          onPress={() => {
            setWasOpen(true)
            setOpen(!isOpen)
          }}
        />
      </BtnRow>
      {isOpen && (
        <Card gap={8}>
          <Answer load={books} rows={1}>
            {({ items }) => (
              <Books books={items.filter(({ isActive }) => isActive)} onUse={onUse} />
            )}
          </Answer>
        </Card>
      )}
    </>
  )
}

/**
 * A limit on drawing, not on loading: of 120 matching rates the first 50 are shown, and a narrower
 * search is the way to the rest.
 */
const MOST_SHOWN = 50

function Books({ books, onUse }: RateBookPickProps & { books: readonly RateBook[] }) {
  const [chosen, setChosen] = useState('')
  const [search, setSearch] = useState('')
  // The search that was submitted, by the button or the keyboard. Typing changes only search, so
  // the rates are not loaded again at each letter.
  const [asked, setAsked] = useState('')
  // Until a chip is pressed, nothing matches and the first book is used. The same fallback serves
  // when the chosen book is no longer in the list; book is undefined only when there are no books.
  const book = books.find(({ id }) => id === chosen) ?? books[0]
  const rates = useLoad(book ? () => rateBookItems(book.id, asked) : null, [book?.id, asked])
  if (!book) {
    return (
      <Note>
        {tr('No rate book is loaded yet. Paste your DSR or SOR book under Government works.')}
      </Note>
    )
  }
  return (
    <>
      {books.length > 1 && (
        <Chips
          options={books.map(({ id, name }) => [id, name] as const)}
          value={book.id}
          onChange={(id) => {
            // The three are set together so that a new book starts with all its rates, not with
            // the search made in the book before.
            setChosen(id)
            setSearch('')
            setAsked('')
          }}
        />
      )}
      <Input
        placeholder={tr('Code or words')}
        name=""
        value={search}
        onChangeText={setSearch}
        returnKeyType="search"
        onSubmitEditing={() => setAsked(search)}
      />
      <Btn kind="ghost" label={tr('Search')} onPress={() => setAsked(search)} />
      <Answer load={rates}>
        {({ items }) => (
          <>
            {items.length === 0 && <Note>{tr('No rate matches.')}</Note>}
            {items.slice(0, MOST_SHOWN).map((rate) => (
              <Card key={rate.id} gap={6}>
                <Titled
                  title={`${rate.code} · ${formatPaise(rate.ratePaise)} / ${rate.unit}`}
                  sub={rate.description}
                />
                <Btn kind="ghost" label={tr('Use')} onPress={() => onUse(rate)} />
              </Card>
            ))}
          </>
        )}
      </Answer>
    </>
  )
}

/*
 * Shows the receipt books, each with a button to close it, and below them a form that gives out a
 * new one. The books come from the parent, while the people who can be given one are loaded here.
 * The form appears only when that list has arrived and has somebody in it. Giving out or closing a
 * book does not touch `books` here, so a changed list has to come in through the prop.
 */
import { StyleSheet, View } from 'react-native'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { dotted } from '#/ui/dotted'
import { FormLabel } from '#/ui/form/FormLabel'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { ActRow } from '../../parts/ActRow'
import { NEW_BOOK } from '../../rules/cableBoxes'
import type { ReceiptBook } from '../../rules/cableDesk'
import { closeReceiptBook, createReceiptBook, listCollectors } from '../client'
import { Hint } from '../../parts/Hint'

/** The paper books that collectors write receipts in. */
export function BooksCard({ books }: { books: readonly ReceiptBook[] }) {
  // Loaded apart from the books, so their rows stand there while this is under way; Answer wraps
  // only the form.
  const people = useLoad(listCollectors)
  return (
    <>
      <Hint>
        {tr(
          'Give each collector a numbered book. Each receipt takes the next number; a number is never used twice.',
        )}
      </Hint>
      {books.length > 0 && (
        <Card>
          {books.map((book, at) => (
            <BookRow key={book.id} book={book} first={at === 0} />
          ))}
        </Card>
      )}
      <Answer load={people} rows={1}>
        {({ items }) => (items.length > 0 ? <BookForm people={items} /> : null)}
      </Answer>
    </>
  )
}

function BookRow({ book, first }: { book: ReceiptBook; first: boolean }) {
  // The next number and how many are left come with the book; neither is reckoned here from the
  // first and last number.
  const { id, label, collectorName, fromNo, toNo, nextNo, left } = book
  return (
    <ActRow
      first={first}
      title={dotted([label, collectorName])}
      sub={dotted([
        trf('Numbers {0} to {1}', fromNo, toNo),
        trf('Next {0} · {1} left', nextNo, left),
      ])}
    >
      <DeedButton
        label={tr('Close the book')}
        sends={`POST /member-desk/cable/books/${id}/close`}
        doing={tr('change receipt books')}
        tell={() => label}
        send={(keyed) => closeReceiptBook(id, keyed)}
      />
    </ActRow>
  )
}

/**
 * Both ends count, so the difference must stay below this: 1 to 2001 differs by 2000 and passes, 1
 * to 2002 differs by 2001 and does not. The message below spells the number out and has to change
 * with it.
 */
const MOST_NUMBERS = 2001

function BookForm({ people }: { people: readonly { userId: string; name: string }[] }) {
  const form = useDeskForm({
    sends: 'POST /member-desk/cable/books',
    record: 'new',
    fields: NEW_BOOK,
    isEntry: true,
    keeps: ['collectorUserId'],
    doing: tr('change receipt books'),
    // Looks at both ends together, which the rule of a single box cannot do. While one is missing
    // it has no objection and leaves that to the boxes. A book from 100 to 99 is refused; from 100
    // to 100 it has one number and passes.
    check: ({ fromNo, toNo }) =>
      fromNo && toNo && (toNo < fromNo || toNo - fromNo >= MOST_NUMBERS)
        ? tr('A book has 1 to 2001 numbers, the last not below the first.')
        : null,
    send: (book, keyed) => createReceiptBook(book, keyed),
    // This handler closes nothing, so the card stays below the list after a book is given out.
    onSaved: () => undefined,
  })
  // Chips work with text and the form with null: no choice is shown as the first chip, and
  // pressing that chip sets null again. The problem is drawn by hand below the chips, because this
  // field is not among those given to Boxes.
  const collector = form.of('collectorUserId')
  return (
    <Card gap={4} label={tr('Give the book')}>
      <FormLabel>{tr('Collector')}</FormLabel>
      <Chips
        options={[
          ['', tr('— pick a person —')],
          ...people.map(({ userId, name }) => [userId, name] as const),
        ]}
        value={collector.value ?? ''}
        onChange={(userId) => collector.onChange(userId || null)}
      />
      {collector.problem !== undefined && <Words tone="danger">{collector.problem}</Words>}
      <Boxes of={form} names={['label']} />
      <View style={styles.row}>
        <View style={styles.half}>
          <Boxes of={form} names={['fromNo']} />
        </View>
        <View style={styles.half}>
          <Boxes of={form} names={['toNo']} />
        </View>
      </View>
      <FormFoot form={form} kind="ghost" label={tr('Give the book')} />
    </Card>
  )
}

/**
 * Equal flex splits the row in two, and a minimum width of 0 lets each half shrink below its
 * content, so a wide box does not push the other out.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  half: { flex: 1, minWidth: 0 },
})

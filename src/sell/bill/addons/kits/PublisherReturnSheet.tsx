/*
 * Lists books by publisher, collects a quantity for each, and asks the server for draft returns.
 * What is typed is kept by product id, apart from the list, so it outlives a new search. An answer
 * goes through `showMade`, which writes the results, clears what was drafted, tells the parent and
 * starts a new round of reading. The list, the chosen books and the button are all derived from
 * that state at each render.
 */
import { useCallback, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { serverSentence } from '#/net/serverSentence'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/page/Btn'
import { problemText } from '#/ui/page/failures'
import { Field } from '#/ui/page/Field'
import { Note } from '#/ui/page/Note'
import { useBooking } from '#/ui/page/useBooking'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetList } from '#/ui/surfaces/SheetList'
import { Words } from '#/ui/Words'
import { BookCard, isWrong } from './BookCard'
import { type PublisherBook, type PublisherReturn, returnBooksToPublisher } from './client'
import { usePublisherBooks } from './usePublisherBooks'

interface PublisherReturnSheetProps {
  onClose: () => void
  /** Draft returns were made. */
  onMade: () => void
}

interface BookResult {
  productId: string
  text: string
  isRefused: boolean
}

/** Sends unsold books back to those who published them. */
export function PublisherReturnSheet({ onClose, onMade }: PublisherReturnSheetProps) {
  const { online } = useConnection()
  const [publisher, setPublisher] = useState('')
  // A missing id and a blank text mean the same: the book is not going back.
  const [typed, setTyped] = useState<Readonly<Record<string, string>>>({})
  // Goes up by one after each answer and is handed to `usePublisherBooks`, so that the stock is
  // read again once drafts have changed it.
  const [round, setRound] = useState(0)
  const [results, setResults] = useState<readonly BookResult[]>([])
  const { books, error: unread } = usePublisherBooks(publisher, online, round)

  const qtyOf = ({ productId }: PublisherBook): string => typed[productId] ?? ''
  // Goes by the books now listed. A quantity typed under another search stays in `typed`, but is
  // neither checked nor sent until its book is listed again.
  const chosen = (books ?? []).filter((book) => qtyOf(book).trim() !== '')
  // One wrong quantity stops the whole return, not just its own book.
  const canMake = online && chosen.length > 0 && !chosen.some((book) => isWrong(book, qtyOf(book)))

  const nameOf = (id: string) => books?.find(({ productId }) => productId === id)?.name ?? '?'
  // Runs after a fresh answer and also as `onFound`, so it must rest on the answer alone and not
  // on what `make` had sent.
  const showMade = ({ items }: { items: readonly PublisherReturn[] }) => {
    setResults(
      items.map(({ productId, returned, error }) => {
        // The name comes from the list on the screen; a product that is not in it shows as '?'.
        const name = nameOf(productId)
        const text = error
          ? `${name}: ${serverSentence(error, tr, trf)}`
          : trf('{0}: {1} drafted for return.', name, returned ?? 0)
        // Any error colours the line as refused, even if a part was drafted. That is a looser test
        // than the one below, which decides what stays typed.
        return { productId, text, isRefused: Boolean(error) }
      }),
    )
    // A book refused whole stays typed, to be mended; one drafted in part would go back twice.
    const done = new Set(
      items.filter((one) => !one.error || Number(one.returned)).map((one) => one.productId),
    )
    // Returned '2' without an error goes, and '1' with an error goes too; '0' with an error stays,
    // as `Number('0')` is falsy. Starting from the latest state keeps what was typed for other
    // books while the answer was on its way.
    setTyped((last) => Object.fromEntries(Object.entries(last).filter(([id]) => !done.has(id))))
    onMade()
    setRound((last) => last + 1)
  }
  const { busy, problem, book } = useBooking({
    form: 'return to publisher',
    doing: tr('return books'),
    // Puts the answer into words, such as 'Algebra × 2'; a missing count reads as 0.
    tell: ({ items }: { items: PublisherReturn[] }) =>
      items.map(({ productId, returned }) => `${nameOf(productId)} × ${returned ?? 0}`).join(', '),
    onFound: showMade,
  })
  const make = async () => {
    // Trimmed here because the check lets spaces around a number pass, and `typed` holds the text
    // just as it was entered.
    const goingBack = chosen.map((one) => ({
      productId: one.productId,
      quantity: qtyOf(one).trim(),
    }))
    const made = await book((keyed) => returnBooksToPublisher(goingBack, keyed))
    // Without a result nothing is cleared, so the same quantities can be sent again.
    if (made) showMade(made)
  }
  // The empty list of dependencies is sound because the change starts from `last` and not from
  // `typed`. A new function at each render would undo the `memo` of `BookCard`.
  const type = useCallback(
    (id: string, text: string) => setTyped((last) => ({ ...last, [id]: text })),
    [],
  )
  return (
    <Sheet visible title={tr('Return unsold books to the publisher')} onClose={onClose}>
      <SheetList
        items={books ?? []}
        keyOf={({ productId }) => productId}
        renderItem={({ item }) => <BookCard book={item} typed={qtyOf(item)} onType={type} />}
      >
        <>
          {!online && (
            <Note tone="warning">
              {tr('Returning books needs the internet. Connect and try again.')}
            </Note>
          )}
          <Words tone="quiet">
            {tr(
              'Pick the books going back. A draft return is made for each purchase bill they came in on; check and issue it under Drafts.',
            )}
          </Words>
          <View style={styles.search}>
            <Field
              label={tr('Publisher')}
              placeholder={tr('Part of the name, e.g. Sunrise')}
              value={publisher}
              onChangeText={setPublisher}
            />
          </View>
          {online && !books && <Words tone="quiet">{tr('Reading…')}</Words>}
          {books?.length === 0 && !unread && (
            <Words>
              {tr(
                'No books in stock name this publisher. Type the publisher on the book (Add item › Publisher).',
              )}
            </Words>
          )}
          {unread ? <Note tone="warning">{problemText(unread, tr('the books'))}</Note> : null}
        </>
      </SheetList>
      {problem !== '' && <Note tone="warning">{problem}</Note>}
      {results.length > 0 && (
        <ScrollView style={styles.results}>
          {results.map(({ productId, text, isRefused }) => (
            <Words key={productId} tone={isRefused ? 'danger' : 'success'} alert={isRefused}>
              {text}
            </Words>
          ))}
        </ScrollView>
      )}
      <Btn
        label={busy ? tr('Making…') : tr('Make draft returns')}
        disabled={!canMake || busy}
        onPress={() => void make()}
      />
    </Sheet>
  )
}

const styles = StyleSheet.create({
  search: { marginBottom: 14 },
  // In sight however many books there are, and never taller than a few lines.
  results: { flexGrow: 0, maxHeight: 96, marginTop: 8 },
})

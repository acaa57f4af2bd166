import { useEffect, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '../../../../i18n/tr'
import { useConnection } from '../../../../store/useConnection'
import { dotted } from '../../../../ui/dotted'
import { Btn } from '../../../../ui/page/Btn'
import { Card } from '../../../../ui/page/Card'
import { problemText } from '../../../../ui/page/failures'
import { Field } from '../../../../ui/page/Field'
import { Note } from '../../../../ui/page/Note'
import { Sheet } from '../../../../ui/surfaces/Sheet'
import { SheetScroll } from '../../../../ui/surfaces/SheetScroll'
import { fonts, useTheme } from '../../../../ui/theme/theme'
import { Words } from '../../line/Words'
import { isBookQuantity } from './bookQuantity'
import { getPublisherStock, type PublisherBook, returnBooksToPublisher } from './client'

const PAUSE_MS = 250

type Books = readonly PublisherBook[]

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

interface BooksRead {
  /** Undefined while they are read. */
  books: Books | undefined
  error: unknown
}

const READING: BooksRead = { books: undefined, error: null }

/** The books in stock of the publisher that is typed, read again with every round. */
function useBooks(publisher: string, online: boolean, round: number): BooksRead {
  const [read, setRead] = useState(READING)
  useEffect(() => {
    if (!online) return undefined
    let isWanted = true
    setRead(READING)
    const ask = async () => {
      const answer = await getPublisherStock(publisher).then(
        ({ items }): BooksRead => ({ books: items, error: null }),
        (error: unknown): BooksRead => ({ books: [], error }),
      )
      if (isWanted) setRead(answer)
    }
    const timer = setTimeout(() => void ask(), PAUSE_MS)
    return () => {
      isWanted = false
      clearTimeout(timer)
    }
  }, [publisher, online, round])
  return read
}

const factsOf = ({ publisher, onHand, returnable, supplier }: PublisherBook): string =>
  dotted([
    publisher,
    trf('{0} in stock', onHand),
    trf('{0} can go back', returnable),
    supplier && trf('Bought from {0}', supplier),
  ])

const isWrong = ({ returnable }: PublisherBook, typed: string): boolean =>
  typed.trim() !== '' && (!isBookQuantity(typed) || Number(typed) > Number(returnable))

/** Sends unsold books back to those who published them. */
export function PublisherReturnSheet({ onClose, onMade }: PublisherReturnSheetProps) {
  const t = useTheme()
  const { online } = useConnection()
  const [publisher, setPublisher] = useState('')
  const [typed, setTyped] = useState<Readonly<Record<string, string>>>({})
  const [round, setRound] = useState(0)
  const [isBusy, setBusy] = useState(false)
  const [failure, setFailure] = useState<string | null>(null)
  const [results, setResults] = useState<readonly BookResult[]>([])
  const { books, error: unread } = useBooks(publisher, online, round)

  const qtyOf = ({ productId }: PublisherBook): string => typed[productId] ?? ''
  const chosen = (books ?? []).filter((book) => qtyOf(book).trim() !== '')
  const canMake = online && chosen.length > 0 && !chosen.some((book) => isWrong(book, qtyOf(book)))

  const make = async () => {
    setBusy(true)
    setFailure(null)
    try {
      const { items } = await returnBooksToPublisher(
        chosen.map((book) => ({ productId: book.productId, quantity: qtyOf(book).trim() })),
      )
      setResults(
        items.map(({ productId, returned, error }) => {
          const name = chosen.find((book) => book.productId === productId)?.name ?? '?'
          const text = error
            ? `${name}: ${error}`
            : trf('{0}: {1} drafted for return.', name, returned ?? 0)
          return { productId, text, isRefused: Boolean(error) }
        }),
      )
      // A book refused whole stays typed, to be mended; one drafted in part would go back twice.
      const done = new Set(
        items.filter((one) => !one.error || Number(one.returned)).map((one) => one.productId),
      )
      setTyped((last) => Object.fromEntries(Object.entries(last).filter(([id]) => !done.has(id))))
      onMade()
      setRound((last) => last + 1)
    } catch (error) {
      setFailure(problemText(error, tr('the returns')))
    }
    setBusy(false)
  }
  return (
    <Sheet visible title={tr('Return unsold books to the publisher')} onClose={onClose}>
      <SheetScroll>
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
        {books?.map((book) => (
          <Card key={book.productId}>
            <Text style={[styles.name, { color: t.textPrimary }]}>{book.name}</Text>
            <Words tone="quiet">{factsOf(book)}</Words>
            <Field
              label={trf('Books of {0} going back', book.name)}
              danger={isWrong(book, qtyOf(book))}
              editable={Number(book.returnable) > 0}
              keyboardType="decimal-pad"
              value={qtyOf(book)}
              onChangeText={(text) => setTyped({ ...typed, [book.productId]: text })}
            />
          </Card>
        ))}
        {unread ? <Note tone="warning">{problemText(unread, tr('the books'))}</Note> : null}
        {failure !== null && <Note tone="warning">{failure}</Note>}
        {results.map(({ productId, text, isRefused }) => (
          <Words key={productId} tone={isRefused ? 'danger' : 'success'} alert={isRefused}>
            {text}
          </Words>
        ))}
      </SheetScroll>
      <Btn
        label={isBusy ? tr('Making…') : tr('Make draft returns')}
        disabled={!canMake || isBusy}
        onPress={() => void make()}
      />
    </Sheet>
  )
}

const styles = StyleSheet.create({
  search: { marginBottom: 14 },
  name: { fontFamily: fonts.semibold, fontSize: 14.5 },
})

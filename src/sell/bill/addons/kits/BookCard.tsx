/*
 * Shows one book with its stock facts and a box for the quantity going back. The typed text
 * belongs to the parent, which gets every change through `onType`; the same check that marks the
 * box here is exported for the parent's button.
 */
import { memo } from 'react'
import { StyleSheet, Text } from 'react-native'
import { trf } from '#/i18n/tr'
import { dotted } from '#/ui/dotted'
import { Card } from '#/ui/page/Card'
import { Field } from '#/ui/page/Field'
import { fonts, useTheme } from '#/ui/theme/theme'
import { Words } from '#/ui/Words'
import { isBookQuantity } from './bookQuantity'
import type { PublisherBook } from './client'

/**
 * A null supplier is handed on as it is, so no 'Bought from' is made without a name.
 */
const factsOf = ({ publisher, onHand, returnable, supplier }: PublisherBook): string =>
  dotted([
    publisher,
    trf('{0} in stock', onHand),
    trf('{0} can go back', returnable),
    supplier && trf('Bought from {0}', supplier),
  ])

/** No quantity, or more than can go back. */
export const isWrong = ({ returnable }: PublisherBook, typed: string): boolean =>
  typed.trim() !== '' && (!isBookQuantity(typed) || Number(typed) > Number(returnable))

interface BookCardProps {
  book: PublisherBook
  typed: string
  /**
   * Takes the product's id so that one function can serve all the cards. It must stay the same
   * function between renders, or `memo` would draw every card at each key.
   */
  onType: (productId: string, text: string) => void
}

/** A key draws its own book, and not the whole shelf. */
export const BookCard = memo(function BookCard({ book, typed, onType }: BookCardProps) {
  // With '9' returnable, '9' passes, '10' is marked, and a blank box is not wrong. A book of which
  // nothing can go back has its box locked.
  const t = useTheme()
  return (
    <Card>
      <Text style={[styles.name, { color: t.textPrimary }]}>{book.name}</Text>
      <Words tone="quiet">{factsOf(book)}</Words>
      <Field
        label={trf('Books of {0} going back', book.name)}
        danger={isWrong(book, typed)}
        editable={Number(book.returnable) > 0}
        keyboardType="decimal-pad"
        value={typed}
        onChangeText={(text) => onType(book.productId, text)}
      />
    </Card>
  )
})

const styles = StyleSheet.create({ name: { fontFamily: fonts.semibold, fontSize: 14.5 } })

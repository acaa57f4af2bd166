/*
 * Searches the rates inside one rate book. What is being typed and what was last asked are held
 * apart, and only the second one drives the load. The Search button and the keyboard's search key
 * both copy the one into the other.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Lines } from '#/desks/kit/Lines'
import { tr } from '#/i18n/tr'
import { useBackGuard } from '#/shell/backGuards'
import { Btn } from '#/ui/doc/Btn'
import { Input } from '#/ui/doc/Input'
import { Section } from '#/ui/doc/Section'
import { useLoad } from '#/ui/page/useLoad'
import { rateBookItems } from '../../client'
import type { RateBook } from '../../types/works'

interface RateBookViewProps {
  book: RateBook
  onBack: () => void
}

/** The rates of one book, by code or words. */
export function RateBookView({ book, onBack }: RateBookViewProps) {
  const [search, setSearch] = useState('')
  // Starts empty, so the first load runs with no search words. Typing "brick" changes nothing in
  // the list until it is submitted.
  const [asked, setAsked] = useState('')
  // Submitting the same words again leaves this dependency unchanged and so starts no new load by
  // itself.
  const load = useLoad(() => rateBookItems(book.id, asked), [book.id, asked])
  // Registers the same way out as the button above, so that going back leads to the list of books.
  useBackGuard(true, onBack)
  return (
    <>
      <Btn kind="ghost" label={tr('← Back')} onPress={onBack} />
      <Section>{book.name}</Section>
      <Input
        placeholder={tr('Code or words')}
        name=""
        value={search}
        onChangeText={setSearch}
        returnKeyType="search"
        onSubmitEditing={() => setAsked(search)}
        style={{ marginBottom: 8 }}
      />
      <Btn kind="ghost" label={tr('Search')} onPress={() => setAsked(search)} />
      <Answer load={load}>
        {({ items }) => (
          <Lines
            items={items}
            none={tr('No rate matches.')}
            lineOf={({ code, description, unit, ratePaise }) => ({
              title: `${code} · ${formatPaise(ratePaise)} / ${unit}`,
              sub: description,
            })}
          />
        )}
      </Answer>
    </>
  )
}

/*
 * Lets the user try a page count against the slabs of a list and see the price it would get. The
 * choices come from the rows passed in, but the price is worked out by the server. The answer is
 * dropped as soon as the item or the count changes, so the amount on the screen belongs to what is
 * chosen and typed.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { useAsking } from '#/ui/page/useAsking'
import { CardTitle } from './CardTitle'
import { type PriceListItem, priceSlabQuote, type SlabQuote } from '../client'
import { fromQuantity } from '../rules/fromQuantity'
import { slabChoices } from '../rules/slabChoices'

interface SlabCheckProps {
  listId: string
  items: readonly PriceListItem[]
}

function quoteText({ quantity, unitPricePaise, amountPaise, slab }: SlabQuote): string {
  // A missing slab or amount means that the list has no price for this count, which is an answer
  // and not a failure.
  if (!slab || unitPricePaise === null || amountPaise === null) {
    return tr("No price on this list reaches that many pages, so the item's own price is used.")
  }
  return trf(
    '{0} pages: {1} a page (from {2} pages) = {3} before GST',
    quantity,
    formatPaise(unitPricePaise),
    slab.minQuantity,
    formatPaise(amountPaise),
  )
}

/** Which slab a job reaches, before it is billed. */
export function SlabCheck({ listId, items }: SlabCheckProps) {
  const choices = slabChoices(items)
  const [key, setKey] = useState('')
  const [pages, setPages] = useState('')
  const [quote, setQuote] = useState<SlabQuote | null>(null)
  const { busy, problem, ask, clear } = useAsking(tr('change price lists'))
  // Until a chip is pressed, or when the chosen item is no longer in the list, the first choice
  // stands in.
  const chosen = choices.find((one) => one.key === key) ?? choices[0]
  // Allows nine digits in place of the usual six. Blank text, "0" and "1.5" give null, which keeps
  // the button disabled.
  const count = fromQuantity(pages, 9)
  if (!chosen) return null

  async function check(quantity: number, { thing }: NonNullable<typeof chosen>): Promise<void> {
    // Takes the old answer away while the new one is on its way.
    setQuote(null)
    setQuote(await ask(() => priceSlabQuote(listId, quantity, thing)))
  }
  return (
    <Card gap={8}>
      <CardTitle>{tr('Check a page count')}</CardTitle>
      <Words>
        {tr(
          'The whole job takes the price of the highest "from quantity" its pages reach. Amounts are before GST.',
        )}
      </Words>
      {choices.length > 1 ? (
        <Chips
          options={choices.map((one) => [one.key, one.name] as const)}
          value={chosen.key}
          onChange={(next) => {
            // An answer that is on its way is about the item that it was asked for.
            clear()
            setKey(next)
            setQuote(null)
          }}
        />
      ) : (
        <Words>{chosen.name}</Words>
      )}
      <Input
        placeholder={tr('Pages')}
        keyboardType="number-pad"
        value={pages}
        editable={!busy}
        onChangeText={(text) => {
          setPages(text)
          setQuote(null)
        }}
      />
      <Btn
        label={tr('Check')}
        disabled={busy || count === null}
        onPress={() => void (count !== null && check(count, chosen))}
      />
      {quote && <Words>{quoteText(quote)}</Words>}
      {problem ? (
        <Words tone="danger" alert>
          {problem}
        </Words>
      ) : null}
    </Card>
  )
}

/*
 * Lets the user pick which ornament new pieces belong to, from the products in the local store.
 * The live products are narrowed to ornaments that the server knows and that are not sold by the
 * gram, then by the search text, and the first dozen are shown as chips. The choice itself is held
 * by the parent and comes back in as value; only the search text is kept here. Loading, having no
 * ornaments and finding none are three different states, and the first two return early.
 */
import { useState } from 'react'
import { nameText, searchText } from '#/billing/searchText'
import { tr } from '#/i18n/tr'
import { sortBy } from '#/store/clauses'
import { products } from '#/store/database'
import { useQuery } from '#/store/useQuery'
import { notDeleted } from '#/store/writes/bills'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { FormLabel } from '#/ui/form/FormLabel'
import { Body } from '#/ui/page/Body'
import { isJewelItem } from '#/trade/rules/jewels/jewelLine'

interface OrnamentFieldProps {
  /** The item's id on the server. */
  value: string | null
  /**
   * Gets the first half of a chip's pair, which is the server id and not the local one. AddPieces
   * sends it on as productId.
   */
  onChange: (productId: string) => void
}

/**
 * Kept outside the component so that useQuery is handed the same function at every render, and not
 * a new one each time.
 */
const liveItems = () => products.query(notDeleted, sortBy('name'))

/** More than these are looked for by their name. */
const IN_SIGHT = 12

/** The ornament that pieces are of. What is sold by the gram has no pieces. */
export function OrnamentField({ value, onChange }: OrnamentFieldProps) {
  // Both hooks have to stay above the early returns below, because React needs them called in the
  // same order at every render.
  const [search, setSearch] = useState('')
  const items = useQuery(liveItems, [], ['updated_at'])
  // No list yet means it is still being read. An empty list is truthy and goes on to the message
  // about metals, so the two must not be merged into one test.
  if (!items) return <Body dim>{tr('Loading…')}</Body>
  // Filters and reshapes in one pass: an item that fits becomes one [id, name] pair, and any other
  // gives an empty array, which flatMap drops. An item without a serverId is left out because the
  // id is what the form sends. The unit is compared in capitals, so 'gms' and 'GMS' are both
  // passed over. The name order of the query is kept.
  const ornaments = items.flatMap(({ serverId, name, unit, tradeFields }) =>
    serverId && isJewelItem(tradeFields) && unit.toUpperCase() !== 'GMS'
      ? [[serverId, name] as const]
      : [],
  )
  // This tests the ornaments before the search is applied, so the advice to fill in metals does
  // not appear merely because a search matched nothing.
  if (ornaments.length === 0) {
    return (
      <Body dim>
        {tr('No ornament has a metal yet. Give each ornament its metal, purity and weight first.')}
      </Body>
    )
  }
  // The typed text goes through searchText and the names through nameText. The two belong
  // together: comparing with a raw string on either side could miss names that should match.
  const sought = searchText(search.trim())
  // The ornament already chosen passes whatever is searched for, so a search that does not fit its
  // name does not filter it out. The cut to IN_SIGHT comes after this: of 30 ornaments with 20
  // found, the first 12 by name are shown. With 12 ornaments or fewer the search box does not
  // appear at all.
  const found = ornaments.filter(([id, name]) => id === value || nameText(name).includes(sought))
  const searchWords = tr('Find an ornament')
  return (
    <>
      <FormLabel>{tr('Ornament')}</FormLabel>
      {ornaments.length > IN_SIGHT && (
        <Input
          placeholder={searchWords}
          aria-label={searchWords}
          value={search}
          onChangeText={setSearch}
        />
      )}
      <Chips options={found.slice(0, IN_SIGHT)} value={value ?? ''} onChange={onChange} />
    </>
  )
}

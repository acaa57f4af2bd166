/*
 * Edits two id lists of the layout: the favourites, which are ordered, and the hidden items. One
 * search field feeds two rows of suggestions, each leaving out what its own list already has. The
 * component keeps only the search text; each pick, removal or reordering goes to the parent as a
 * new list through onChange.
 */
import { useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { nameText, searchText } from '#/billing/searchText'
import { tr } from '#/i18n/tr'
import { sortBy } from '#/store/clauses'
import { products } from '#/store/database'
import type { Product } from '#/store/records/Product'
import { useQuery } from '#/store/useQuery'
import { notDeleted } from '#/store/writes/bills'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Field } from '#/ui/page/Field'
import { Row } from '#/ui/page/Row'
import { layoutId } from '#/sell/till/rules/counterItems'
import { POS_MAX_FAVOURITES, type PosLayout } from '#/sell/till/rules/posConfig'
import { CardTitle } from './CardTitle'
import { OrderedList } from './OrderedList'

interface ItemPicksProps {
  layout: PosLayout
  onChange: (changes: Partial<PosLayout>) => void
}

/**
 * Applies to each row of suggestions separately, after the filtering, and the items come sorted by
 * name.
 */
const MOST_OFFERED = 6
const liveItems = () => products.query(notDeleted, sortBy('name'))

/** Which items stand first at the counter, and which not at all. */
export function ItemPicks({ layout, onChange }: ItemPicksProps) {
  const { favourites, hidden } = layout
  // server_id is watched along with the name because the lookup below is keyed by it too; an item
  // that gets its server id later must become findable under it.
  const items = useQuery(liveItems, [], ['name', 'server_id'])
  const [search, setSearch] = useState('')
  /** By either id: a layout may be older than an item's place on the server. */
  const byId = useMemo(() => {
    // Both keys lead to the same Product object, which the duplicate test in offered relies on.
    const all = new Map<string, Product>()
    for (const item of items ?? []) {
      all.set(item.id, item)
      if (item.serverId) all.set(item.serverId, item)
    }
    return all
  }, [items])
  // An id in the layout may have no live item here, for instance after a deletion. It still gets a
  // row with this text, so it can be taken off the list.
  const nameOf = (id: string) => byId.get(id)?.name ?? tr('Item not on this phone')

  const sought = searchText(search.trim())
  // An empty or blank search offers nothing, so the rows appear only once something is typed. The
  // two lists are checked apart, so an item that is a favourite can still be offered for hiding.
  const offered = (taken: readonly string[]): Product[] => {
    if (!sought) return []
    // Compares objects and not ids. If an item has id a and server id s, a favourites list holding
    // either a or s leads to the same object, and the item is not offered twice. Ids without an
    // item add undefined to the set, which matches nothing.
    const known = new Set(taken.map((id) => byId.get(id)))
    return (items ?? [])
      .filter((item) => nameText(item.name).includes(sought) && !known.has(item))
      .slice(0, MOST_OFFERED)
  }
  return (
    <View style={styles.part}>
      <CardTitle>{tr('Favourite items (shown first)')}</CardTitle>
      {favourites.length === 0 && <Body dim>{tr('No favourites yet.')}</Body>}
      <OrderedList
        ids={favourites}
        nameOf={nameOf}
        onChange={(ids) => onChange({ favourites: ids })}
      />
      <Field label={tr('Find an item to add or hide')} value={search} onChangeText={setSearch} />
      <Offer
        title={tr('Add to favourites')}
        items={offered(favourites)}
        disabled={favourites.length >= POS_MAX_FAVOURITES}
        onPick={(item) => onChange({ favourites: [...favourites, layoutId(item)] })}
      />
      <Offer
        title={tr('Hide at the counter')}
        items={offered(hidden)}
        onPick={(item) => onChange({ hidden: [...hidden, layoutId(item)] })}
      />
      {hidden.length > 0 && (
        <View style={styles.part}>
          <CardTitle>{tr('Hidden at the counter')}</CardTitle>
          {hidden.map((id, at) => (
            <Row key={id} first={at === 0}>
              <Body strong style={styles.wide}>
                {nameOf(id)}
              </Body>
              <Btn
                small
                ghost
                label={tr('Show again')}
                onPress={() => onChange({ hidden: hidden.filter((one) => one !== id) })}
              />
            </Row>
          ))}
        </View>
      )}
    </View>
  )
}

interface OfferProps {
  title: string
  items: readonly Product[]
  disabled?: boolean
  onPick: (item: Product) => void
}

/**
 * Draws nothing without matches, title included. When the favourites are full the chips stay
 * visible but disabled, so the search still shows what it found.
 */
function Offer({ title, items, disabled = false, onPick }: OfferProps) {
  if (items.length === 0) return null
  return (
    <View style={styles.offer}>
      <Body strong>{title}</Body>
      <Chips>
        {items.map((item) => (
          <Chip key={item.id} label={item.name} disabled={disabled} onPress={() => onPick(item)} />
        ))}
      </Chips>
    </View>
  )
}

const styles = StyleSheet.create({
  part: { marginTop: 16 },
  offer: { marginTop: 12 },
  wide: { flex: 1 },
})

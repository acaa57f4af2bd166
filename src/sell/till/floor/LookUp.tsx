/*
 * Chooses the one thing to show under the search: loading rows, an item's card, a code that was
 * not found, the matches, or a hint. The hub holds all the state, and the order of the checks in
 * `LookUp` settles which part of it wins. Picking a match sets the hub's item, which brings the
 * card up in place of the list.
 */
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'
import { Btn } from '#/ui/compact/Btn'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Note } from '#/ui/compact/Note'
import { priceText } from '../shelf/shelfPrice'
import { ItemCard } from './ItemCard'
import { ListCard } from './ListCard'
import { ListRow } from './ListRow'
import type { Hub } from './useFloorHub'
import type { FloorHubInputs } from './FloorHub'

/** What the search or the camera has found. */
export function LookUp({ inputs, hub }: { inputs: FloorHubInputs; hub: Hub }) {
  const canCheck = hub.tools.includes('priceCheck')
  // The order below is a ranking. Loading comes first, since a search over unread items would look
  // like a failed one. A picked item hides a missing code, and both hide the matches even if
  // search text remains.
  if (canCheck && !hub.items) return <LoadingRows rows={5} />
  if (hub.item) return <ItemCard item={hub.item} hub={hub} inputs={inputs} />
  // Compared with null and not by truthiness, so that an empty code would still count as one not
  // found.
  if (hub.missing !== null) return <Missing code={hub.missing} hub={hub} />
  if (hub.search.trim()) return <Hits hub={hub} />
  if (!canCheck) return null
  return (
    <Note>
      {hub.canScan
        ? tr('Scan an item, or type its name, to see its price and what you can do with it.')
        : tr('Type an item’s name or code to see its price and what you can do with it.')}
    </Note>
  )
}

function Missing({ code, hub }: { code: string; hub: Hub }) {
  // Decides between two ways on: with the `addItem` tool a button opens the form with this code
  // filled in, and without it the text tells the user to ask the counter.
  const canAdd = hub.tools.includes('addItem')
  return (
    <View style={styles.missing}>
      <Note>
        {[
          trf('No item has the code {0}.', code),
          !canAdd && tr('Ask the counter to add it in Orvanta.'),
        ]
          .filter(Boolean)
          .join(' ')}
      </Note>
      {canAdd && (
        <Btn
          label={tr('Add this item')}
          onPress={() => hub.open({ is: 'itemForm', barcode: code })}
          style={styles.button}
        />
      )}
      {hub.canScan && (
        <Btn
          kind="ghost"
          label={tr('Scan again')}
          onPress={() => hub.open({ is: 'scan' })}
          style={styles.button}
        />
      )}
    </View>
  )
}

/** Most articles have the size and the colour in their names already. */
function nameOf({ name, variantSize, variantColour }: Product): string {
  // An item without size and colour gives an empty text, and `endsWith` is true for that, so the
  // name comes back unchanged. "Shirt M Blue" with M and Blue also stays as it is, while plain
  // "Shirt" becomes "Shirt · M Blue".
  const variant = [variantSize, variantColour].filter(Boolean).join(' ')
  return name.endsWith(variant) ? name : `${name} · ${variant}`
}

function Hits({ hub }: { hub: Hub }) {
  // Reached only when the trimmed search is not empty, so no hits here means that nothing matched,
  // not that nothing was typed.
  if (hub.hits.length === 0) {
    return <Note>{tr('Nothing matches. Check the spelling or scan the code.')}</Note>
  }
  return (
    <ListCard>
      {hub.hits.map((item) => (
        <ListRow
          key={item.id}
          title={nameOf(item)}
          sub={priceText(item, hub.pricing)}
          onPress={() => hub.pick(item)}
        />
      ))}
    </ListCard>
  )
}

const styles = StyleSheet.create({
  missing: { gap: 10 },
  button: { minHeight: 54 },
})

/*
 * Draws one part that fits the chosen vehicle, with its brand, first number, rack, price and
 * stock, and a button to remove the tag. When the part has been replaced by another one in the
 * list, a further line names that one and its stock, so the shop can offer it instead. Removing is
 * left to the parent, which does the write.
 */
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { usePickerStock } from '#/sell/bill/pickers/usePickerStock'
import { stockWords } from '#/sell/bill/rules/stockWords'
import type { Product } from '#/store/records/Product'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { partOf } from '#/desks/vehicles/parts/partOf'
import { numbersOf } from '#/desks/vehicles/rules/partNumbers'
import { PartRow } from './PartRow'

interface FittingPartProps {
  first: boolean
  item: Product
  /** Among them is the one that replaces it. */
  items: readonly Product[]
  busy: boolean
  onRemove: () => void
}

/** A part that the vehicle takes, and whether the shop has it. */
export function FittingPart({ first, item, items, busy, onRemove }: FittingPartProps) {
  const stock = usePickerStock()
  const { rack, replacedById } = partOf(item)
  // Gives no words when the stock has not been read or the item has no server id, because stock is
  // kept under that id. When both are there, an item missing from the stock counts as '0' and is
  // not left blank.
  const stockOf = ({ serverId }: Product) =>
    stock && serverId ? stockWords(stock.get(serverId) ?? '0') : null
  // The stored id may be a server id or a local one, so both are compared. When nothing matches,
  // the line about the replacement is left out.
  const newer = replacedById
    ? items.find(({ id, serverId }) => serverId === replacedById || id === replacedById)
    : undefined
  return (
    <PartRow first={first}>
      <Body strong>{item.name}</Body>
      <Body dim>
        {dotted([
          item.brand,
          numbersOf(item.autoPart)[0],
          rack,
          formatPaise(item.sellingPricePaise ?? 0),
          stockOf(item),
        ])}
      </Body>
      {newer && <Body dim>{dotted([`${tr('Replaced by')} ${newer.name}`, stockOf(newer)])}</Body>}
      <View style={styles.buttons}>
        <Btn small ghost busy={busy} label={tr('Remove from this vehicle')} onPress={onRemove} />
      </View>
    </PartRow>
  )
}

const styles = StyleSheet.create({ buttons: { flexDirection: 'row', marginTop: 6 } })

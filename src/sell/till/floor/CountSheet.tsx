/*
 * Takes a typed quantity for one item and adds it to an open stock count. Three views follow from
 * the state: an explanation while the item has no server id, the choice of a count while none is
 * chosen, then the number pad. The pad's save goes through the add of useOpenCounts and passes the
 * new total on to the caller.
 */
import { qtyText } from '#/billing/units'
import { StyleSheet } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { Words } from '../parts/Words'
import { CountChoice } from './CountChoice'
import { NumPad } from './NumPad'
import { useOpenCounts } from './useOpenCounts'
import { countName } from '#/masters/stock/rules/countName'
import type { Product } from '#/store/records/Product'

interface CountSheetInputs {
  shop: string
  item: Product
  online: boolean
  onClose: () => void
  /** With the item's new total. */
  onCounted: (total: string) => void
}

/** Adds what somebody counts of an item to one of the shop's open stock counts. */
export function CountSheet({ shop, item, online, onClose, onCounted }: CountSheetInputs) {
  const { serverId, name } = item
  // Called before the early return below, since React needs the same hooks on each render; the
  // server id may therefore still be missing here.
  const counts = useOpenCounts(shop, online, serverId)
  if (!serverId) {
    return (
      <Sheet visible title={name} onClose={onClose}>
        <Words>
          {tr('This item has not reached the server yet. It can be counted after the next sync.')}
        </Words>
        <Btn kind="ghost" label={tr('Close')} onPress={onClose} style={styles.button} />
      </Sheet>
    )
  }
  if (!counts.chosen) {
    return (
      <Sheet visible title={tr('Stock count')} onClose={onClose}>
        <SheetScroll>
          <CountChoice counts={counts} categoryId={item.categoryId} online={online} />
        </SheetScroll>
        <Btn kind="ghost" label={tr('Close')} onPress={onClose} style={styles.button} />
      </Sheet>
    )
  }
  const { sofar } = counts
  return (
    <NumPad
      title={name}
      lines={[
        countName(counts.chosen.name),
        sofar
          ? trf('Counted so far: {0}. What you type is added to it.', qtyText(sofar))
          : tr('Not counted yet. Type how many you counted here.'),
      ]}
      start=""
      saveLabel={tr('Add to count')}
      onSave={async (typed) => {
        // Adding gives either a problem or a total. The problem's text goes back to the pad and
        // the caller hears nothing; on success the caller gets the total as text and the pad gets
        // null.
        const added = await counts.add(typed)
        if ('problem' in added) return added.problem
        onCounted(qtyText(added.total))
        return null
      }}
      onClose={onClose}
    />
  )
}

const styles = StyleSheet.create({
  button: { minHeight: 52, marginTop: 12 },
})

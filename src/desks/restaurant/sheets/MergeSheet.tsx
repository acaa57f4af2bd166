/*
 * Lists the other live orders and merges this one into the order that is tapped. Orders from
 * delivery apps are left out, and the rest are sorted by the same placeOf text that their rows
 * show. The filter makes a new array, so the sort in place does not disturb the one from
 * useLiveOrders. Before the choice, one note warns of terms that stay behind, and another appears
 * when both this order and one on the list have a phone number.
 */
import { tr, trf } from '#/i18n/tr'
import type { RestOrder } from '#/store/records/restaurant'
import { Body } from '#/ui/page/Body'
import { Note } from '#/ui/page/Note'
import { Row } from '#/ui/page/Row'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { mergeOrders } from '../orders/mergeOrders'
import { useLiveOrders } from '../orders/useLiveOrders'
import { isAppSource } from '../rules/deliveryApps'
import { hasTerms } from '../rules/discountProblem'
import { naturalCompare } from '../rules/floorOrder'
import { placeOf } from '../rules/placeOf'
import { minutesSince } from '../rules/shopClock'
import { useStep } from './useStep'

/**
 * Until the live orders are read there are no rows and no note about the phone number, but the
 * sheet itself already shows.
 */
export interface MergeSheetProps {
  visible: boolean
  order: RestOrder
  /** "?" for a table that is not on this phone. */
  tableName: (tableId: string | null) => string
  onClose: () => void
}

/** Puts two orders on one bill. */
export function MergeSheet({ visible, order, tableName, onClose }: MergeSheetProps) {
  const { run } = useStep()
  // What a delivery app pays for is on nobody else's bill.
  const others = useLiveOrders()
    ?.filter(({ id, source }) => id !== order.id && !isAppSource(source))
    .sort((a, b) => naturalCompare(placeOf(a, tableName), placeOf(b, tableName)))
  // The direction matters: order is the one that closes, and into keeps its place and takes the
  // dishes.
  const merge = async (into: RestOrder) => {
    if (await run(tr('That did not work'), () => mergeOrders(order, into))) onClose()
  }
  return (
    <Sheet visible={visible} title={tr('Merge this order into…')} onClose={onClose}>
      <Body dim>{tr('Every dish moves to the order you pick; this one closes.')}</Body>
      {hasTerms(order) && (
        <Note tone="warning">
          {tr('Its discount and service charge do not go along. Give them again on that order.')}
        </Note>
      )}
      {order.customerPhone && others?.some(({ customerPhone }) => customerPhone) && (
        <Note whole>
          {tr('The bill is for the customer of the order you pick, where it has a phone number.')}
        </Note>
      )}
      <SheetScroll>
        {others?.map((into, at) => (
          <Row key={into.id} first={at === 0} onPress={() => void merge(into)}>
            <Body strong style={{ flex: 1 }}>
              {placeOf(into, tableName)}
            </Body>
            {/* Two phones may have opened the same table. */}
            <Body dim>{trf('{0} min', minutesSince(into.openedAt, Date.now()))}</Body>
          </Row>
        ))}
      </SheetScroll>
    </Sheet>
  )
}

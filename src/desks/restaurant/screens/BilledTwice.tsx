import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Note } from '#/ui/page/Note'
import { useTableNames } from '../orders/useTableNames'
import { placeOf } from '../rules/placeOf'
import type { RestaurantFloor } from '../types/floor'

interface BilledTwiceProps {
  tables: NonNullable<RestaurantFloor['billedTwice']>
  onBills: () => void
}

/** Two tills without a signal have billed the same table: somebody has to cancel one of the bills. */
export function BilledTwice({ tables, onBills }: BilledTwiceProps) {
  const tableName = useTableNames()
  if (tables.length === 0) return null
  return (
    <Card>
      {tables.map((order) => (
        <Note key={order.orderId} tone="warning">
          {trf(
            '{0} was billed twice, on two devices: {1}. Keep the one that was paid, and cancel the other.',
            placeOf(order, tableName),
            order.papers.join(', '),
          )}
        </Note>
      ))}
      <Btn small ghost label={tr('Open the bills')} onPress={onBills} />
    </Card>
  )
}

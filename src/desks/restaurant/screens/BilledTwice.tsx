/*
 * Warns of tables that were billed on two devices and leads to their bills. Each entry shows the
 * place and its papers, and its button sends the bill ids through billsHere and hands the result
 * to onBills. When that lookup fails, nothing opens and the warning stays.
 */
import { Fragment } from 'react'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Note } from '#/ui/page/Note'
import { billsHere } from '../bills/billsHere'
import { useTableNames } from '../orders/useTableNames'
import { placeOf } from '../rules/placeOf'
import type { RestaurantFloor } from '../types/floor'

interface BilledTwiceProps {
  tables: NonNullable<RestaurantFloor['billedTwice']>
  /** With the bills' ids on this phone. */
  onBills: (billIds: readonly string[]) => void
}

/** Two tills without a signal have billed the same table: somebody has to cancel one of the bills. */
export function BilledTwice({ tables, onBills }: BilledTwiceProps) {
  // Called before the early return, because React needs the same hooks on every render, an empty
  // list included.
  const tableName = useTableNames()
  if (tables.length === 0) return null
  return (
    <Card>
      {tables.map((order) => (
        <Fragment key={order.orderId}>
          <Note tone="warning">
            {trf(
              '{0} was billed twice, on two devices: {1}. Keep the one that was paid, and cancel the other.',
              placeOf(order, tableName),
              order.papers.join(', '),
            )}
          </Note>
          <Btn
            small
            ghost
            label={tr('Open the bills')}
            onPress={() => void billsHere(order.billIds).then(onBills, () => undefined)}
          />
        </Fragment>
      ))}
    </Card>
  )
}

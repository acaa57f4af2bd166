import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { BillViewInputs } from '../inputs'
import { FloatTop } from '../look/FloatTop'
import { useSteady } from '../look/useSteady'
import { BillFoot } from './BillFoot'
import { BillLines } from './BillLines'
import { CustomerBox } from './CustomerBox'

/** Between the floating head and the first line. */
const HEAD_GAP = 10

/** The bill in the making. It changes nothing itself: the sale screen keeps the cart. */
export function BillView(bill: BillViewInputs) {
  const { head, preview, customerId } = bill
  const onCustomer = useSteady(bill.onCustomer)
  const [headHeight, setHeadHeight] = useState(0)
  const customer = <CustomerBox customerId={customerId} disabled={preview} onPick={onCustomer} />
  if (!head) {
    return (
      <View style={styles.column}>
        <View style={styles.customer}>{customer}</View>
        <BillLines {...bill} top={0} />
        <View style={styles.foot}>
          <BillFoot {...bill} />
        </View>
      </View>
    )
  }
  return (
    <View style={styles.column}>
      <FloatTop onHeight={setHeadHeight}>
        {head}
        {customer}
      </FloatTop>
      {headHeight > 0 ? (
        <BillLines {...bill} top={headHeight + HEAD_GAP} />
      ) : (
        <View style={styles.column} />
      )}
      <View style={styles.foot}>
        <BillFoot {...bill} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  column: { flex: 1 },
  customer: { paddingHorizontal: 12, paddingTop: 12, paddingBottom: 10 },
  foot: { paddingHorizontal: 12, paddingBottom: 12 },
})

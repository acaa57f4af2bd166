import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Words } from '#/sell/till/parts/Words'
import { rowOn } from '#/trade/rules/templateFor'
import { useTemplate } from '#/trade/useTemplate'
import { Btn } from '#/ui/compact/Btn'
import { useWay } from '#/ui/page/ways'
import { advanceWords } from '../rules/advanceWaiting'
import type { Payment } from './usePayment'

interface AdvanceTakenProps {
  pay: Payment
  /** Empties the cart. Tells whether it did: a manager may have to allow it. */
  onClear: () => Promise<boolean>
  onClose: () => void
}

/** What the customer has paid ahead on an order or a booking, and where that comes off. */
export function AdvanceTaken({ pay: { advance, saving }, onClear, onClose }: AdvanceTakenProps) {
  const template = useTemplate()
  const toOrders = useWay({ name: 'salesOrders' })
  const toJobs = useWay({ name: 'jobOrders' })
  if (!advance) return null
  const words = <Words tone="danger">{advanceWords(advance)}</Words>
  if (advance.isBooking) return words
  /** Left in the cart, its goods would be billed a second time by whoever comes back to it. */
  const leave = (open: () => void) => {
    if (saving) return
    const go = async (isFor: boolean) => {
      onClose()
      if (!isFor || (await onClear())) open()
    }
    alert(
      tr('Is this sale for that order?'),
      tr('Then this bill is emptied. Scan again what is not of that order.'),
      [
        { text: tr('No'), style: 'cancel', onPress: () => void go(false) },
        { text: tr('Yes'), onPress: () => void go(true) },
      ],
    )
  }
  const ways = [
    { label: tr('Sale orders'), open: rowOn(template, 'salesOrders') && toOrders },
    { label: tr('Job orders'), open: rowOn(template, 'jobOrders') && toJobs },
  ]
  return (
    <>
      {words}
      <View style={styles.ways}>
        {ways.map(
          ({ label, open }) =>
            open && (
              <Btn
                key={label}
                kind="ghost"
                label={label}
                onPress={() => leave(open)}
                style={styles.way}
              />
            ),
        )}
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  ways: { flexDirection: 'row', gap: 8 },
  way: { flex: 1 },
})

import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Words } from '#/sell/till/parts/Words'
import { rowOn } from '#/trade/rules/templateFor'
import { useTemplate } from '#/trade/useTemplate'
import { Btn } from '#/ui/compact/Btn'
import { useWay } from '#/ui/page/ways'
import type { Payment } from './usePayment'

interface AdvanceTakenProps {
  pay: Payment
  /** Empties the cart. Tells whether it did: a manager may have to allow it. */
  onClear: () => Promise<boolean>
  onClose: () => void
}

/** An advance comes off the bill of its own order alone: who sells its goods at the till would take all of their price. */
export function AdvanceTaken({ pay: { advance, saving }, onClear, onClose }: AdvanceTakenProps) {
  const template = useTemplate()
  const toOrders = useWay({ name: 'salesOrders' })
  const toJobs = useWay({ name: 'jobOrders' })
  if (!advance) return null
  const { paise, takenFor, isBooking } = advance
  if (isBooking) {
    return (
      <Words tone="danger">
        {trf(
          '{0} advance taken on {1}. If this sale is for it, put that much on credit: the advance pays it by itself.',
          formatPaise(paise),
          takenFor,
        )}
      </Words>
    )
  }
  /** Left in the cart, its goods would be billed a second time by whoever comes back to it. */
  const leave = (open: () => void) => {
    if (saving) return
    const go = async (isFor: boolean) => {
      onClose()
      if (!isFor || (await onClear())) open()
    }
    alert(
      tr('Is this sale for that order?'),
      tr('Then its goods go off this bill, and come on the bill that you make there.'),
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
      <Words tone="danger">
        {trf(
          '{0} advance taken on {1}. If this sale is for it, make the bill there: only the rest is to pay.',
          formatPaise(paise),
          takenFor,
        )}
      </Words>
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

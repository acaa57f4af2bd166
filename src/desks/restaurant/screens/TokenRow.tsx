/*
 * Shows one open takeaway or delivery as a pressable card, with its place name, a line of facts
 * and its total. The caller supplies the order, its total and the clock; the row only chooses what
 * to show. Whether the order came from a delivery app decides both the first fact and whether a
 * total appears.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import type { RestOrder } from '#/store/records/restaurant'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { useTheme } from '#/ui/theme/theme'
import { appLabel } from '../apps/appLabel'
import type { RestOrderExtras } from '../orders/extras'
import { isAppSource } from '../rules/deliveryApps'
import { NOT_IN_KITCHEN } from '../rules/kitchen'
import { placeOf } from '../rules/placeOf'
import { minutesSince } from '../rules/shopClock'
import type { RestaurantAggregator } from '../types/apps'

interface TokenRowProps {
  order: RestOrder
  extras: RestOrderExtras | undefined
  apps: readonly RestaurantAggregator[]
  /**
   * Undefined until it is worked out, and shown as an ellipsis meanwhile.
   */
  totalPaise: number | undefined
  isUnheard: boolean
  now: number
  onPress: () => void
}

/** A takeaway or a delivery that is still open. */
export function TokenRow({
  order,
  extras,
  apps,
  totalPaise,
  isUnheard,
  now,
  onPress,
}: TokenRowProps) {
  const t = useTheme()
  // For an app's order the row leaves out the total and names the app instead.
  const isFromApp = isAppSource(order.source)
  // Entries that are false, null or empty drop out before joining. A walk-in without name or
  // phone, opened 12 minutes ago, shows just "12 min".
  const facts = [
    isFromApp && [appLabel(order.source, apps), extras?.ref].filter(Boolean).join(' '),
    order.customerName,
    order.customerPhone,
    trf('{0} min', minutesSince(order.openedAt, now)),
  ]
  return (
    <Pressable role="button" onPress={onPress}>
      <Card style={styles.card}>
        <View style={styles.words}>
          <Body strong>{placeOf(order, () => '')}</Body>
          <Body dim>{facts.filter(Boolean).join(' · ')}</Body>
          {isUnheard && <Body style={{ color: t.danger }}>{tr(NOT_IN_KITCHEN)}</Body>}
        </View>
        {!isFromApp && (
          <Body strong>{totalPaise === undefined ? '…' : formatPaise(totalPaise)}</Body>
        )}
      </Card>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 10, marginBottom: 8 },
  words: { flex: 1, gap: 2 },
})

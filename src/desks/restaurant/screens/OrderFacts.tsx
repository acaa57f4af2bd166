/*
 * Lists the customer, address, delivery person and discount reason of an order, leaving out what
 * is unknown, and draws no card at all when nothing is left.
 */
import { View } from 'react-native'
import { tr } from '#/i18n/tr'
import type { RestOrder } from '#/store/records/restaurant'
import { KV } from '#/ui/doc/KV'
import { dotted } from '#/ui/dotted'
import { Card } from '#/ui/page/Card'
import type { RestOrderExtras } from '../orders/extras'

interface OrderFactsProps {
  order: RestOrder
  extras: RestOrderExtras
}

/** What was written down about an order beside its dishes. */
export function OrderFacts({ order, extras }: OrderFactsProps) {
  // A customer without a phone number gives an empty text here, so a name alone makes no row.
  const facts = [
    [tr('Customer'), order.customerPhone && dotted([order.customerName, order.customerPhone])],
    [tr('Delivery address'), order.deliveryAddress],
    [tr('Delivery person'), extras.person],
    [tr('Why the discount was given'), extras.reason],
  ] as const
  // Drops null, undefined and empty texts alike.
  const known = facts.filter(([, text]) => text)
  if (known.length === 0) return null
  return (
    <Card>
      <View style={{ gap: 5 }}>
        {known.map(([label, text]) => (
          <KV key={label} label={label} value={text ?? ''} />
        ))}
      </View>
    </Card>
  )
}

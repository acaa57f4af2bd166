import { View } from 'react-native'
import { tr } from '#/i18n/tr'
import type { RestOrder } from '#/store/records/restaurant'
import { KV } from '#/ui/doc/KV'
import { Card } from '#/ui/page/Card'
import type { RestOrderExtras } from '../orders/extras'
import { bringTo } from '../rules/bringTo'

interface OrderFactsProps {
  order: RestOrder
  extras: RestOrderExtras
}

/** What was written down about an order beside its dishes. */
export function OrderFacts({ order, extras }: OrderFactsProps) {
  const facts = [
    [order.orderType === 'DELIVERY' ? tr('Ship to') : tr('Customer'), bringTo(order)],
    [tr('Delivery person'), extras.person],
    [tr('Why the discount was given'), extras.reason],
  ] as const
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

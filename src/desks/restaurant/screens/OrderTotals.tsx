/*
 * Turns a priced order into rows of money, from the dishes down to the total. Amounts are in paise
 * until they are formatted for a row. Rows that would say nothing are left out, and an order from
 * a delivery app gets a sentence in place of the total.
 */
import { View } from 'react-native'
import { formatPaise, formatRoundOff } from '#/billing/units'
import { useNoGst } from '#/billing/useSeller'
import { tr } from '#/i18n/tr'
import { KV } from '#/ui/doc/KV'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import type { PricedOrder } from '../bills/priceOrder'
import { billFigures } from '../slips/guestBill'

/** What an order comes to so far. */
export function OrderTotals({ order, isFromApp }: { order: PricedOrder; isFromApp: boolean }) {
  const figures = billFigures(order)
  // With GST in use the row shows even at zero. Without it, the row shows only if the order still
  // carries some tax.
  const hasGst = !useNoGst()
  // Rounding can go up or down, so its row is tested against zero, not for being above it.
  const { discountPaise, serviceChargePaise, roundOffPaise } = figures
  return (
    <Card>
      <View style={{ gap: 5 }}>
        <KV label={tr('Dishes')} value={formatPaise(figures.subtotalPaise)} />
        {discountPaise > 0 && (
          <KV label={tr('Discount')} value={`-${formatPaise(discountPaise)}`} />
        )}
        {serviceChargePaise > 0 && (
          <KV label={tr('Service charge')} value={formatPaise(serviceChargePaise)} />
        )}
        {(hasGst || figures.taxPaise > 0) && (
          <KV label={tr('GST')} value={formatPaise(figures.taxPaise)} />
        )}
        {roundOffPaise !== 0 && (
          <KV label={tr('Round off')} value={formatRoundOff(roundOffPaise)} />
        )}
        {isFromApp ? (
          <Body dim>
            {tr('The GST above is paid by the app. The bill is worked out when you settle it.')}
          </Body>
        ) : (
          <KV strong label={tr('Total so far')} value={formatPaise(figures.totalPaise)} />
        )}
      </View>
    </Card>
  )
}

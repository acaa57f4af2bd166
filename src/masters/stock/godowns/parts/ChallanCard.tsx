/*
 * Draws one delivery challan as a card: the buyer, a line with number, date and vehicle, then a
 * row for each item sent. What it shows about the goods comes from the `challan` prop, and the
 * card keeps no state of its own. Its one action leads to the challans page, opened at this
 * challan.
 */
import { StyleSheet, Text, View } from 'react-native'
import { getLang, tr, trf } from '#/i18n/tr'
import type { DeliveryChallan } from '#/documents/sales/client'
import { partyName } from '#/documents/sales/rules/partyName'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { dateText } from '#/ui/dates'
import { useWay } from '#/ui/page/ways'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { inUnit } from '#/masters/stock/rules/inUnit'

/** Goods that are with a customer and not billed. */
export function ChallanCard({ challan }: { challan: DeliveryChallan }) {
  const t = useTheme()
  // Can be empty, and then the button at the foot of the card is not drawn.
  const open = useWay({ name: 'challans', openId: challan.id })
  const { buyerSnapshot, challanNumber, dispatchedAt, challanDate, vehicleNumber, lines } = challan
  // The dispatch date comes first, and the challan's own date stands in when there is none.
  // Without a vehicle number the third part is empty, so the line ends at the date with no loose
  // dot.
  return (
    <Card style={styles.card}>
      <Text style={[styles.buyer, { color: t.textPrimary }]}>
        {partyName(buyerSnapshot, tr('a customer'))}
      </Text>
      <Words>
        {trf(
          '{0} · sent {1}{2}',
          challanNumber ?? tr('Not numbered'),
          dateText(dispatchedAt ?? challanDate, getLang(), { yy: true }),
          vehicleNumber ? ` · ${vehicleNumber}` : '',
        )}
      </Words>
      {lines.map(({ id, sourceName, quantity, unit }) => (
        <View key={id} style={styles.line}>
          <Text style={[styles.item, { color: t.textPrimary }]}>{sourceName}</Text>
          <Text style={[styles.amount, { color: t.textPrimary }]}>{inUnit(quantity, unit)}</Text>
        </View>
      ))}
      {open && <Btn kind="ghost" label={tr('Open the challan')} onPress={open} />}
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { gap: 6, marginBottom: 10 },
  buyer: { fontFamily: fonts.bold, fontSize: 15 },
  line: { flexDirection: 'row', gap: 10 },
  item: { flex: 1, minWidth: 0, fontFamily: fonts.medium, fontSize: textSize.body },
  amount: { fontFamily: fonts.semibold, fontSize: textSize.body },
})

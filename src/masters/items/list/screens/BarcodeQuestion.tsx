/*
 * Shows a card with a yes-or-no question about barcodes for as long as useBarcodeQuestion says it
 * is due, and nothing otherwise. Both buttons hand their answer to that hook, which also supplies
 * the error shown above them. The component keeps no state of its own.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { useBarcodeQuestion } from '#/masters/items/barcodeAnswer'

/** Asks whoever runs the shop, once, so that a shop without barcodes is not shown their fields. */
export function BarcodeQuestion() {
  const t = useTheme()
  const { due, answer, error } = useBarcodeQuestion()
  // This return has to stay below the hooks: React needs the same hooks to run on each render,
  // whether or not the card shows.
  if (!due) return null
  return (
    <Card style={styles.card}>
      <Text style={[styles.title, { color: t.textPrimary }]}>
        {tr('Do your items have barcodes?')}
      </Text>
      <Words>
        {tr(
          'Without them the barcode fields stay out of your way. You can change this in Settings.',
        )}
      </Words>
      {error && <Words tone="danger">{error}</Words>}
      <View style={styles.row}>
        <Btn label={tr('Yes')} onPress={() => void answer(true)} style={styles.button} />
        <Btn
          label={tr('No')}
          kind="ghost"
          onPress={() => void answer(false)}
          style={styles.button}
        />
      </View>
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { gap: 8, marginBottom: 12 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.body },
  row: { flexDirection: 'row', gap: 8 },
  button: { flex: 1 },
})

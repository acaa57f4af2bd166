import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { canGoBack } from '#/masters/stock/rules/canGoBack'
import { daysLeftWords } from '#/masters/stock/rules/daysLeftWords'
import { originWords } from '#/masters/stock/rules/originWords'
import { shortDate } from '#/ui/dates'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Field } from '#/ui/page/Field'
import { PickRow } from '#/ui/signin/PickRow'
import { useTheme } from '#/ui/theme/theme'
import { type ExpiringBatch, setShortExpiry } from '#/desks/retail/pharmacy/client'
import { useBooking } from '#/ui/page/useBooking'

interface BatchRowProps {
  batch: ExpiringBatch
  on: boolean
  onToggle: () => void
  quantity: string
  onQuantity: (text: string) => void
  /** Its mark has changed on the server. */
  onMarked: () => Promise<void>
}

/** One batch that expires soon, to be ticked when it goes back. */
export function BatchRow({ batch, on, onToggle, quantity, onQuantity, onMarked }: BatchRowProps) {
  const t = useTheme()
  const { productName, batchNo, expired, quantityInStock, returnable } = batch
  return (
    <View style={[styles.row, { borderTopColor: t.divider }]}>
      <PickRow on={on} disabled={!returnable} onToggle={onToggle}>
        <View style={styles.facts}>
          <Body strong>{dotted([productName, batchNo])}</Body>
          <Body style={expired && { color: t.danger }}>{factsOf(batch)}</Body>
        </View>
      </PickRow>
      {on && (
        <Field
          label={tr('Quantity to return')}
          placeholder={tr('All of it')}
          keyboardType="decimal-pad"
          value={quantity}
          onChangeText={onQuantity}
          danger={!canGoBack(quantity, quantityInStock)}
        />
      )}
      {!expired && <ShortExpiry batch={batch} onMarked={onMarked} />}
    </View>
  )
}

const factsOf = (batch: ExpiringBatch): string =>
  dotted([
    batch.expired ? tr('EXPIRED') : trf('Expires {0}', shortDate(batch.expDate)),
    daysLeftWords(batch.daysLeft),
    trf('{0} in stock', batch.quantityInStock),
    batch.valuePaise != null && formatPaise(batch.valuePaise),
    originWords(batch),
  ])

function wordsOf({ shortExpiry, shortExpiryTicked }: ExpiringBatch): string {
  if (shortExpiryTicked) return tr('Short expiry - untick')
  return shortExpiry ? tr('Short expiry') : tr('Mark short expiry')
}

/** Marked, the batch is offered first on the bill. */
function ShortExpiry({ batch, onMarked }: Pick<BatchRowProps, 'batch' | 'onMarked'>) {
  const { busy, book } = useBooking({
    form: `short expiry ${batch.batchId}`,
    doing: tr('change stock'),
    failed: tr('That did not work'),
  })
  async function mark(): Promise<void> {
    const marked = await book(
      (keyed) => setShortExpiry(batch.batchId, !batch.shortExpiryTicked, keyed),
      { replaces: true },
    )
    if (marked) await onMarked()
  }
  return (
    <View style={styles.mark}>
      <Btn small ghost label={wordsOf(batch)} busy={busy} onPress={() => void mark()} />
    </View>
  )
}

const styles = StyleSheet.create({
  row: { borderTopWidth: StyleSheet.hairlineWidth, paddingVertical: 10, marginTop: 10 },
  facts: { flex: 1 },
  mark: { flexDirection: 'row', marginTop: 8 },
})

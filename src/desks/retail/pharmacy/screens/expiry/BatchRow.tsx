/*
 * Draws one row in the list of expiring stock: the facts of a batch, a tick where stock may be
 * returned, a quantity box while it is ticked, and a button for the short expiry mark. The tick
 * and the typed quantity belong to the caller and travel back through onToggle and onQuantity, so
 * the row keeps no state of its own for them. The mark takes another path: its button sends the
 * change through setShortExpiry without the caller.
 */
import { StyleSheet, View } from 'react-native'
import { DeedButton } from '#/desks/kit/DeedButton'
import { TextBox } from '#/desks/kit/TextBox'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { canGoBack } from '#/masters/stock/rules/canGoBack'
import { daysLeftWords } from '#/masters/stock/rules/daysLeftWords'
import { originWords } from '#/masters/stock/rules/originWords'
import { shortDate } from '#/ui/dates'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { PickRow } from '#/ui/signin/PickRow'
import { useTheme } from '#/ui/theme/theme'
import { type ExpiringBatch, setShortExpiry } from '#/desks/retail/pharmacy/client'

interface BatchRowProps {
  /** Else it is only read. */
  mayReturn: boolean
  batch: ExpiringBatch
  /**
   * Ticked for return. The quantity box is drawn only while this is true.
   */
  on: boolean
  onToggle: () => void
  /**
   * The raw text as typed. canGoBack judges it against the stock at every draw, and a refusal puts
   * the stock count under the box.
   */
  quantity: string
  onQuantity: (text: string) => void
}

/** One batch that expires soon, to be ticked when it goes back. */
export function BatchRow({ batch, mayReturn, on, onToggle, quantity, onQuantity }: BatchRowProps) {
  const t = useTheme()
  const { batchId, productName, batchNo, expired, quantityInStock, returnable } = batch
  // Built once because it stands either inside the tick row or bare, depending on mayReturn.
  const facts = (
    <View style={styles.facts}>
      <Body strong>{dotted([productName, batchNo])}</Body>
      <Body style={expired && { color: t.danger }}>{factsOf(batch)}</Body>
    </View>
  )
  return (
    <View style={[styles.row, { borderTopColor: t.divider }]}>
      {mayReturn ? (
        <PickRow on={on} disabled={!returnable} onToggle={onToggle}>
          {facts}
        </PickRow>
      ) : (
        facts
      )}
      {on && (
        <TextBox
          label={tr('Quantity to return')}
          example={tr('All of it')}
          field={{ kind: 'decimal' }}
          value={quantity}
          onChange={onQuantity}
          problem={
            canGoBack(quantity, quantityInStock) ? undefined : trf('{0} in stock', quantityInStock)
          }
        />
      )}
      {!expired && (
        // Marked, the batch is offered first on the bill.
        <View style={styles.mark}>
          <DeedButton
            label={wordsOf(batch)}
            sends={`PUT /pharmacy/batches/${batchId}/short-expiry`}
            doing={tr('change stock')}
            send={(keyed) => setShortExpiry(batchId, !batch.shortExpiryTicked, keyed)}
            tell={() => wordsOf(batch)}
          />
        </View>
      )}
    </View>
  )
}

/**
 * The value is tested against null and not for truth, so a batch worth 0 paise still shows its
 * amount, and only a missing value yields false in place of text.
 */
const factsOf = (batch: ExpiringBatch): string =>
  dotted([
    batch.expired ? tr('EXPIRED') : trf('Expires {0}', shortDate(batch.expDate)),
    daysLeftWords(batch.daysLeft),
    trf('{0} in stock', batch.quantityInStock),
    batch.valuePaise != null && formatPaise(batch.valuePaise),
    originWords(batch),
  ])

/**
 * The tick is tested before shortExpiry, because a press sends the opposite of shortExpiryTicked.
 * With shortExpiry true and shortExpiryTicked false the button reads 'Short expiry', and pressing
 * it sends true.
 */
function wordsOf({ shortExpiry, shortExpiryTicked }: ExpiringBatch): string {
  if (shortExpiryTicked) return tr('Short expiry - untick')
  return shortExpiry ? tr('Short expiry') : tr('Mark short expiry')
}

const styles = StyleSheet.create({
  row: { borderTopWidth: StyleSheet.hairlineWidth, paddingVertical: 10, marginTop: 10 },
  facts: { flex: 1 },
  mark: { alignItems: 'flex-start', marginTop: 8 },
})

/*
 * Shows the boxes for percent off, rupees off and free quantity on an open line. The texts live in
 * the draft's row: each keystroke is sent there as typed, even when it cannot be read, and the
 * colours are worked out from the row on the next render.
 */
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { nameOf } from '../draft/billRow'
import { percentOff, rupeesOff } from '../estimate/billLine'
import type { LineProps } from './LineProps'
import { NumberBox } from './NumberBox'

export function Discounts({ row, view, setting, change }: LineProps) {
  const { rowId, product, unit, pct, discount, free, showFree } = row
  const name = nameOf(row)
  // Set only when the line has both a product and a unit; then the free box names the unit and
  // takes double width.
  const pack = product && unit
  // Both texts are judged together, so one that cannot be read turns the other red too if it is
  // filled. An empty box stays plain.
  const isRead = percentOff(row) !== null && rupeesOff(row) !== null
  const stateOf = (text: string) => (text === '' ? 'plain' : isRead ? 'accent' : 'danger')
  // What a line has already is never hidden.
  const hasDiscount = setting.sections.lineDiscount || pct !== '' || discount !== ''
  if (!hasDiscount && !showFree) return null
  // Free quantities take up to three decimals: 2.125 passes, while 2.1255 and .5 turn red. The
  // offer's own free quantity is merely the placeholder and is not written to the row.
  return (
    <GuideAnchor id="newInvoice.discount">
      <View style={styles.row}>
        {hasDiscount && (
          <>
            <NumberBox
              label={trf('Percent off {0}', name)}
              before="−%"
              value={pct}
              onChange={(text) => change({ do: 'row', rowId, values: { pct: text } })}
              placeholder="0"
              state={stateOf(pct)}
            />
            <NumberBox
              label={trf('Discount on {0}', name)}
              before="−₹"
              value={discount}
              onChange={(text) => change({ do: 'row', rowId, values: { discount: text } })}
              placeholder="0"
              state={stateOf(discount)}
            />
          </>
        )}
        {showFree && (
          <NumberBox
            label={trf('Free quantity of {0}', name)}
            before={pack ? `${tr('Free')} (${pack})` : tr('Free')}
            // Else a narrow phone has no room for the number.
            flex={pack ? 2 : 1}
            value={free}
            onChange={(text) => change({ do: 'row', rowId, values: { free: text } })}
            placeholder={view.offer.free || '0'}
            state={free === '' || /^\d+(\.\d{1,3})?$/.test(free) ? 'plain' : 'danger'}
          />
        )}
      </View>
    </GuideAnchor>
  )
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 8 } })

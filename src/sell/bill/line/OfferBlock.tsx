/*
 * Shows what a product line has on offer and, in pharmacy mode, its schedule, its refill choices
 * and the same-salt chip. It keeps no state of its own: each press sends a change to the bill, and
 * what is lit or shown is read back from the row and its view.
 */
import { StyleSheet, View } from 'react-native'
import { qtyText } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Chip } from '#/ui/doc/Chip'
import { Link } from '#/ui/Link'
import { newRow } from '../draft/billRow'
import type { LineProps } from './LineProps'
import { SameSalt } from './SameSalt'
import { Words } from '#/ui/Words'

/**
 * Null is a choice of its own, shown as "No refill" and lit while the row's refill is null.
 */
const REFILLS = [null, 7, 15, 30]

/** The offer on the item, and in a pharmacy its schedule and when the customer needs it again. */
export function OfferBlock(line: LineProps) {
  const { row, view, setting, change } = line
  const { product, rowId, refill } = row
  const { name, isReached, toAdd } = view.offer
  if (!product) return null
  const addFree = () => {
    // The free pieces become a line of their own at 100 percent off, so the paid line keeps its
    // quantity. The three values after the spread win over what newRow put there, and the gift
    // reads its price with or without tax just as the paid line does.
    const gift = newRow(product, toAdd, row.inclusive)
    change({ do: 'add', rows: [{ ...gift, inclusive: row.inclusive, pct: '100', discount: '' }] })
  }
  return (
    <>
      {name !== null && (
        <Words tone="accent">
          {isReached ? trf('Scheme: {0}', name) : trf('Scheme: {0} (not reached yet)', name)}
        </Words>
      )}
      {toAdd !== '' && (
        <Link label={trf('Add {0} {1} free', qtyText(toAdd), product.unit)} onPress={addFree} />
      )}
      {setting.modes.pharmacy && (
        <View style={styles.chips} role="radiogroup">
          {product.drugSchedule && (
            <Words tone="warning">{trf('Schedule {0}', product.drugSchedule)}</Words>
          )}
          {REFILLS.map((days) => (
            <Chip
              key={days}
              role="radio"
              isOn={refill === days}
              label={days === null ? tr('No refill') : trf('Refill {0} days', days)}
              onPress={() => change({ do: 'row', rowId, values: { refill: days } })}
            />
          ))}
          <SameSalt {...line} />
        </View>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 7 },
})

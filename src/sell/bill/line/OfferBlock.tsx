import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Chip } from '#/ui/doc/Chip'
import type { LineProps } from './LineProps'
import { SameSalt } from './SameSalt'
import { Words } from '#/ui/Words'

const REFILLS = [null, 7, 15, 30]

/** The offer on the item, and in a pharmacy its schedule and when the customer needs it again. */
export function OfferBlock(line: LineProps) {
  const { row, view, setting, change } = line
  const { product, rowId, refill } = row
  const { name, isReached } = view.offer
  if (!product) return null
  return (
    <>
      {name !== null && (
        <Words tone="accent">
          {isReached ? trf('Scheme: {0}', name) : trf('Scheme: {0} (not reached yet)', name)}
        </Words>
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

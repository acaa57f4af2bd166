/*
 * Lets the user type how many tablets a strip holds and, by one press, set the item up for sale
 * both ways. Typing changes only tabletsPerStrip in the draft; the press passes the draft through
 * withStrips and applies what comes back. The success line reads the stored rates instead, so it
 * tells what is set and not what is being typed.
 */
import { StyleSheet, View } from 'react-native'
import { wholeTyped } from '#/billing/typedFields'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Chip } from '#/ui/doc/Chip'
import { Input } from '#/ui/doc/Input'
import { STRIP_UNIT, stripPresetOn, tabletsPerStripOk } from '../rules/strips'
import { withStrips } from '../rules/withStrips'
import type { ItemFormState } from '../useItemForm'

/** Whose price it is: of a strip it must not be taken for that of a tablet. */
const priceWords = (isStrip: boolean): string =>
  isStrip
    ? tr('The price above is for one STRIP. Press the button if you sell loose tablets, too.')
    : tr(
        "The price above is for ONE tablet. Type the strip's own selling rate in the STRIP row — nothing is worked out for you.",
      )

/** Sets a medicine up for sale by the strip and by the tablet. */
export function StripBox({ form: { draft, change } }: { form: ItemFormState }) {
  const { unit, pricing, tabletsPerStrip } = draft
  // One check serves twice: it enables the chip and decides whether the hint explains the price or
  // asks for a proper count.
  const isGood = tabletsPerStripOk(tabletsPerStrip)
  // Found by its name, whatever the case or the spaces around it. The success line takes the
  // factor from this row: with "10" stored and "15" just typed, it goes on saying 10 until the
  // chip is pressed.
  const strip = pricing.rates.find((row) => row.unit.trim().toUpperCase() === STRIP_UNIT)
  return (
    <>
      {stripPresetOn(unit, pricing.rates) && (
        <Words tone="success">
          {trf('Set: 1 STRIP = {0} tablets. Stock is kept in tablets (PCS).', strip?.factor ?? '')}
        </Words>
      )}
      <View style={styles.row}>
        <Input
          placeholder={tr('Tablets in one strip')}
          keyboardType="number-pad"
          maxLength={4}
          value={tabletsPerStrip}
          onChangeText={(text) => change({ tabletsPerStrip: wholeTyped(text) })}
          style={styles.count}
        />
        <Chip
          label={tr('Sold by strip, also loose tablets')}
          disabled={!isGood}
          onPress={() => change(withStrips(draft))}
        />
      </View>
      <Words tone="quiet">
        {isGood
          ? priceWords(unit.trim().toUpperCase() === STRIP_UNIT)
          : tr('Type how many tablets are in one strip, 2 to 1000.')}
      </Words>
    </>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  count: { flexGrow: 1, flexBasis: 120 },
})

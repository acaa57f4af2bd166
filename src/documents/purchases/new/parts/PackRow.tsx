/*
 * Lets the user type a pack as an equation, such as 1 BOX = 12 PCS, and comments on it below. The
 * row itself belongs to the parent: both boxes show its fields and send back each keystroke. The
 * note compares the typed pack with what the chosen item already says, and offers to keep it on
 * the item or warns when the two differ.
 */
import { StyleSheet, Text, View } from 'react-native'
import { baseUnitOf, packOptions } from '#/billing/packUnits'
import { tr, trf } from '#/i18n/tr'
import { Link } from '#/ui/Link'
import { canDo } from '#/settings/team/rules/canDo'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { Words } from '#/ui/Words'
import { Input } from '#/ui/doc/Input'
import { fonts, useTheme } from '#/ui/theme/theme'
import { type PurchaseRow, typedPack } from '../rules/purchaseRow'

interface PackRowProps {
  line: PurchaseRow
  /** The number of pieces is to be looked at. */
  ringed: boolean
  /**
   * Never gets an empty text: a cleared box sends a single space.
   */
  onUnit: (unit: string) => void
  /**
   * Gets digits and dots only, so "12 pcs" arrives as "12". More than one dot can still come
   * through.
   */
  onPack: (pieces: string) => void
  onKeep: () => void
}

/** How many pieces a bought box holds, beside what the item says of it. */
export function PackRow({ line, ringed, onUnit, onPack, onKeep }: PackRowProps) {
  const t = useTheme()
  // The smallest counting unit, shown at the end of the equation and handed to the note so that
  // both speak of the same one.
  const base = baseUnitOf(line.product)
  const word = [styles.word, { color: t.textPrimary }]
  return (
    <View style={styles.column}>
      <View style={styles.line}>
        <Text style={word}>1</Text>
        <Input
          name=""
          aria-label={tr('Unit on the paper')}
          autoCapitalize="characters"
          maxLength={10}
          value={line.packUnit}
          // An empty unit would take the boxes away that are being typed in.
          onChangeText={(unit) => onUnit(unit || ' ')}
          style={styles.unit}
        />
        <Text style={word}>=</Text>
        <Input
          name=""
          placeholder={tr('Pieces in one pack')}
          keyboardType="decimal-pad"
          value={line.pack}
          onChangeText={(text) => onPack(text.replace(/[^\d.]/g, ''))}
          style={[styles.pieces, ringed && { borderColor: t.warning }]}
        />
        <Text style={word}>{base}</Text>
      </View>
      <PackNote line={line} base={base} onKeep={onKeep} />
    </View>
  )
}

/**
 * Says nothing until typedPack yields a pack. After that there are four answers: a new item, a
 * unit the item lacks, the same number, or another number.
 */
function PackNote({ line, base, onKeep }: { line: PurchaseRow; base: string; onKeep: () => void }) {
  // Contains a hook, so it must stay above the early returns.
  const mayChange = canDo(useMyBoxes(), 'catalog.write')
  const pack = typedPack(line)
  if (!pack) return null
  const { unit, factor } = pack
  if (!line.product) {
    return (
      <Words>
        {trf(
          'As a new item it will count in {0} and also sell by the {1}. You set the {1} selling rate.',
          base,
          unit,
        )}
      </Words>
    )
  }
  // Units are matched by their exact text. Where the item lacks this one, the link to keep it is
  // shown only to people who may write the catalogue; others see nothing.
  const own = packOptions(line.product).find((option) => option.unit === unit)
  if (!own) {
    return mayChange ? (
      <Link
        label={trf('Keep “1 {0} = {1} {2}” on this item', unit, factor, base)}
        onPress={onKeep}
      />
    ) : null
  }
  // Compared as numbers, so "12" and "12.0" agree.
  return Number(own.factor) === Number(factor) ? (
    <Words>{trf('This item already has 1 {0} = {1} {2}.', unit, factor, base)}</Words>
  ) : (
    <Words tone="warning">
      {trf(
        'Your item says 1 {0} = {1} {2}, not {3}. Check which is right.',
        unit,
        own.factor,
        base,
        factor,
      )}
    </Words>
  )
}

const styles = StyleSheet.create({
  column: { gap: 6 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  word: { fontFamily: fonts.semibold, fontSize: 13.5 },
  unit: { flex: 1, minWidth: 0 },
  pieces: { flex: 2, minWidth: 0 },
})

/*
 * Asks for a size run: one box for each size and one for the number of sets. Both values belong to
 * the caller and stay text as typed, so a half-typed or wrong number can stand in its box while it
 * is corrected. Each box is checked by itself for its colour, and the sentence underneath judges
 * run and sets together through runProblem.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { Words } from '#/ui/Words'
import {
  runProblem,
  runSetPieces,
  runPieces,
  runSets,
  type SizeRun,
} from '#/sell/bill/rules/sizeRun'
import { SmallBox } from './SmallBox'

interface SizeRunBoxesProps {
  sizes: readonly string[]
  /**
   * Text by size; a size that nobody has typed may be missing and is read as an empty string.
   */
  run: SizeRun
  sets: string
  /**
   * Gets the whole run and not just the changed size: typing 2 under M in { S: '1' } gives { S:
   * '1', M: '2' }.
   */
  onRun: (run: SizeRun) => void
  onSets: (sets: string) => void
}

/**
 * One sentence at a time, for the problem that runProblem names. The default branch also takes its
 * null, so the pieces are counted only when none of the three problems stands.
 */
function runWords(run: SizeRun, sets: string): string {
  switch (runProblem(run, sets)) {
    case 'sets':
      return tr('Sets must be a whole number from 1 to 999.')
    case 'ratio':
      return tr('Pieces in a set must be whole numbers up to 99.')
    case 'empty':
      return tr('Type the pieces of each size in one set.')
    default:
      return trf('{0} pieces in a set.', runSetPieces(run))
  }
}

/** How many pieces of each size make a set, and how many sets are wanted. */
export function SizeRunBoxes({ sizes, run, sets, onRun, onSets }: SizeRunBoxesProps) {
  const t = useTheme()
  const label = [styles.label, { color: t.textSecondary }]
  return (
    <View style={styles.column}>
      <Text style={[styles.title, { color: t.textPrimary }]}>
        {tr('Size run — pieces of each size in one set')}
      </Text>
      <View style={styles.row}>
        {sizes.map((size) => (
          <View key={size} style={styles.cell}>
            <Text style={label} numberOfLines={1}>
              {size}
            </Text>
            <SmallBox
              label={trf('Pieces of size {0} in a set', size)}
              value={run[size] ?? ''}
              onChange={(text) => onRun({ ...run, [size]: text })}
              keyboardType="number-pad"
              isBad={runPieces(run[size] ?? '') === null}
            />
          </View>
        ))}
        <View style={styles.cell}>
          <Text style={label}>{tr('Sets')}</Text>
          <SmallBox
            label={tr('Number of sets')}
            value={sets}
            onChange={onSets}
            keyboardType="number-pad"
            isBad={runSets(sets) === null}
          />
        </View>
      </View>
      <Words>{runWords(run, sets)}</Words>
    </View>
  )
}

const styles = StyleSheet.create({
  column: { gap: 8, marginTop: 8 },
  title: { fontFamily: fonts.semibold, fontSize: 13 },
  // Gujarati labels are higher than letters: the boxes share a line.
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', gap: 6 },
  cell: { alignItems: 'center', gap: 4 },
  label: { fontFamily: fonts.semibold, fontSize: textSize.label },
})

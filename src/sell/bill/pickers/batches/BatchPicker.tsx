/*
 * Says in one line which batch is sold from and unfolds the list under it when there is something
 * to change. The choice belongs to the caller: `picked` and `auto` come in, a tap goes out through
 * onPick, and only whether the list is open is kept here. The warnings below do not depend on the
 * list being open.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { batchChoices, sellFirstNote } from '#/sell/till/rules/batches'
import { inkOf, Words } from '#/ui/Words'
import type { FefoChoice, StockBatch } from '#/sell/bill/rules/fefoPick'
import { BatchList } from './BatchList'
import { batchSummary, sellFirstWords } from './batchWords'

interface BatchPickerProps {
  batches: readonly StockBatch[]
  /** Chosen by hand. */
  picked: string | null
  /** Sold from when nobody chooses. */
  auto: FefoChoice | null
  /** Null goes back to the automatic choice. */
  onPick: (batchId: string | null) => void
}

/** The batch that a medicine sells from, and the list to choose another. */
export function BatchPicker({ batches, picked, auto, onPick }: BatchPickerProps) {
  const t = useTheme()
  const [isOpen, setOpen] = useState(false)
  const choices = batchChoices(batches)
  // A picked id that is not among the choices finds nothing, and the row then speaks of the
  // automatic batch.
  const chosen = choices.find(({ batchId }) => batchId === picked)
  // A batch chosen by hand decides alone; the automatic one counts only when there is none.
  const isExpired = chosen ? chosen.expired : auto?.expired === true
  // Even a single batch can be changed if it was picked by hand, since the list then offers the
  // way back to the automatic choice.
  const canChange = choices.length > 1 || chosen !== undefined
  const note = sellFirstNote(batches, picked)
  const pick = (batchId: string | null) => {
    onPick(batchId)
    setOpen(false)
  }
  return (
    <View style={styles.column}>
      {/* The whole row: the word alone is too small for a thumb. */}
      <Pressable
        disabled={!canChange}
        onPress={() => setOpen(!isOpen)}
        style={canChange && styles.row}
        {...(canChange && { role: 'button', 'aria-expanded': isOpen })}
      >
        <Text
          style={[styles.summary, { color: inkOf(t, isExpired ? 'danger' : 'quiet') }]}
          {...(isExpired && { role: 'alert' })}
        >
          {batchSummary(chosen, auto, batches)}
          {canChange && (
            <Text style={[styles.change, { color: t.accentInk }]}>{`  ${tr('change')}`}</Text>
          )}
        </Text>
      </Pressable>
      {isOpen && <BatchList choices={choices} hasPicked={chosen !== undefined} onPick={pick} />}
      {note && <Words tone="warning">{sellFirstWords(note)}</Words>}
      {chosen?.expired && (
        <Words tone="danger" alert>
          {tr('Expired medicine cannot be sold. Pick another batch.')}
        </Words>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  column: { gap: 4 },
  row: { minHeight: 44, justifyContent: 'center' },
  summary: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 20 },
  change: { fontFamily: fonts.semibold },
})

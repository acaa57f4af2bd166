/*
 * Draws one row of a draft card: an input while the card is live, plain text once it is not. It
 * holds no state; typing and leaving the field are passed up, and the typed text and the verdict
 * on it come back as props.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Input } from '#/ui/doc/Input'
import { KV } from '#/ui/doc/KV'
import { Words } from '#/ui/Words'
import { type DraftRow, isNumber } from '../rules/draftRows'

interface DraftFieldProps {
  row: DraftRow
  /** What somebody is typing there. */
  typed: string | undefined
  /** The text cannot stand there. */
  isWrong: boolean
  /**
   * False once the card is closed, saved or declined; the row can then no longer be typed in.
   */
  live: boolean
  onType: (text: string) => void
  onLeave: () => void
}

/** One field of a party or an item: put right where it stands. */
export function DraftField({ row, typed, isWrong, live, onType, onLeave }: DraftFieldProps) {
  const { key, label, before, after, raw } = row
  const was = before === undefined ? '' : `${before} →`
  if (!live) return <KV label={tr(label)} value={was ? `${was} ${after}` : after} />
  // `creditDays` is numeric but not an amount, so it gets the hint about whole numbers.
  const isMoney = isNumber(key) && key !== 'creditDays'
  // `typed` falls back to `raw` through `??`, so a field that has been emptied stays empty. With
  // `||` the old value would jump back in while somebody is clearing it.
  return (
    <View style={styles.field}>
      <View style={styles.row}>
        {was ? <Words>{was}</Words> : null}
        <Input
          placeholder={tr(label)}
          value={typed ?? raw}
          onChangeText={onType}
          onBlur={onLeave}
          {...(isNumber(key) && { keyboardType: 'decimal-pad' })}
          style={styles.grow}
        />
      </View>
      {isWrong && (
        <Words alert tone="danger">
          {typed?.trim() === ''
            ? tr('Fill this in.')
            : isMoney
              ? tr('Type the amount in rupees, like 1500 or 1500.50.')
              : tr('Type a whole number, like 26.')}
        </Words>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  field: { gap: 3 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  grow: { flex: 1 },
})

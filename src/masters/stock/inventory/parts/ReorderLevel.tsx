/*
 * Edits one of two warning levels of a stock row, the reorder level or the overstock level. The
 * kind picks the stored value, the label and the server call; the rest is shared. The typed text
 * is checked as it changes, and a finished save reports the new level to the parent, which owns
 * the row.
 */
import { qtyText } from '#/billing/units'
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Field } from '#/ui/compact/Field'
import { QTY_RE, setReorderLevel, type StockRow } from '#/masters/stock/client'
import { useBooking } from '#/ui/page/useBooking'
import { setOverstockLevel } from '../client'
import { quantityTyped } from '#/masters/stock/rules/quantityTyped'

interface ReorderLevelProps {
  row: StockRow
  unit: string | undefined
  online: boolean
  /** Null when the level was taken off. */
  onSaved: (level: string | null) => void
  /**
   * Set to 'overstock', the same card edits the upper limit.
   */
  kind?: 'reorder' | 'overstock'
}

/** Below which the shop is warned, or above which there is too much. */
export function ReorderLevel({ row, unit, online, onSaved, kind = 'reorder' }: ReorderLevelProps) {
  const stored = kind === 'reorder' ? row.reorderLevel : row.overstockLevel
  // The stored level as the field shows it. Save compares the typed text with this, so an
  // untouched field cannot be saved.
  const current = stored ? qtyText(stored) : ''
  // useState takes this on the first render alone. Where the row or the kind can change in place,
  // the parent has to give the card a new key, or the old text stays.
  const [typed, setTyped] = useState(current)
  const { busy, problem, book } = useBooking({
    form: `${kind} level of ${row.id}`,
    doing: tr('set reorder levels'),
  })
  const level = typed.trim()
  // Blank is valid on purpose: it is how a level is taken off.
  const isValid = level === '' || QTY_RE.test(level)
  const inUnit = unit ? ` (${unit})` : ''
  const set = kind === 'reorder' ? setReorderLevel : setOverstockLevel
  // Blank is sent as null, which removes the level. "0" is a non-empty text and so goes out as
  // "0", not as null. If the booking does not succeed, the parent is not told and the typed text
  // stays beside the problem. The level goes by the id of the row, not by that of the product.
  const save = async () => {
    const isDone = await book((keyed) => set(row.id, level || null, keyed), { replaces: true })
    if (isDone) onSaved(level || null)
  }
  return (
    <Card style={styles.card}>
      <Field
        label={
          kind === 'reorder' ? trf('WARN ME BELOW{0}', inUnit) : trf('TOO MUCH ABOVE{0}', inUnit)
        }
        placeholder={tr('No level')}
        keyboardType="decimal-pad"
        value={typed}
        onChangeText={(text) => setTyped(quantityTyped(text))}
      />
      {!isValid && (
        <Words tone="danger">{tr('A quantity like 10 or 2.5, up to 3 decimals.')}</Words>
      )}
      {problem !== '' && (
        <Words tone="danger" alert>
          {problem}
        </Words>
      )}
      <Btn
        kind="ghost"
        label={tr('Save')}
        disabled={!online || !isValid || level === current}
        busy={busy}
        onPress={() => void save()}
      />
      {!online && <Words tone="quiet">{tr('Saving needs a connection.')}</Words>}
    </Card>
  )
}

const styles = StyleSheet.create({ card: { marginTop: 10, gap: 6 } })

/*
 * Corrects the expiry or the MRP of one purchased row. It is a link until tapped; then typed holds
 * the two boxes, and null closes them again. What was typed is compared with what the row already
 * has, and only a real change is sent. After a save the boxes close before the parent is told to
 * read the bill again.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { paiseToInput, rupeesToPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { formatExpiry, parseExpiry } from '#/sell/bill/rules/batchExpiry'
import { saidByServer } from '#/net/errors'
import { humanBillError } from '#/store/sync/refusalWords'
import { Btn } from '#/ui/doc/Btn'
import { Input } from '#/ui/doc/Input'
import { errorText } from '#/ui/form/failures'
import { Link } from '#/ui/Link'
import { useBooking } from '#/ui/page/useBooking'
import { Words } from '#/ui/Words'
import { correctPack } from '#/documents/purchases/client'
import type { NameItemProps } from './NameItem'

/** For a date or an MRP that was typed wrong: neither moves goods or money, so it can be put right at any time. */
export function CorrectPack({ billId, line, onNamed: onSaved }: NameItemProps) {
  const { id: lineId, batchExpDate, mrpPaise } = line
  // The row's present values as box text. They fill the boxes and also serve as the measure of
  // what has changed; an unknown value starts as an empty box.
  const start = {
    expiry: formatExpiry(batchExpDate ? Date.parse(batchExpDate) : null) ?? '',
    mrp: mrpPaise ? paiseToInput(mrpPaise) : '',
  }
  const [typed, setTyped] = useState<typeof start | null>(null)
  const { busy, problem, book } = useBooking({
    form: `pack of purchased row ${lineId}`,
    why: (failure) => humanBillError(errorText(failure), saidByServer(failure)),
  })
  if (!typed) return <Link label={tr('Correct expiry or MRP')} onPress={() => setTyped(start)} />

  // An emptied box counts as unchanged, so a value can be replaced here but not removed.
  const isOther = (box: keyof typeof start) =>
    typed[box].trim() !== '' && typed[box].trim() !== start[box]
  const expiresAt = isOther('expiry') ? parseExpiry(typed.expiry) : null
  const newMrp = isOther('mrp') ? rupeesToPaise(typed.mrp) : null
  // A changed box has to be readable. An MRP of 0 is refused as well, because the test is for a
  // truthy amount.
  const isBad = (isOther('expiry') && expiresAt === null) || (isOther('mrp') && !newMrp)
  // With the expiry untouched and the MRP changed to 120, expiresAt is null and newMrp is 12000:
  // ready, and only the MRP goes out with the line's id.
  const isReady = !isBad && (expiresAt !== null || newMrp !== null)
  const save = async () => {
    const printed = {
      lineId,
      ...(expiresAt !== null && { batchExpDate: new Date(expiresAt).toISOString() }),
      ...(newMrp && { mrpPaise: newMrp }),
    }
    // On failure the boxes stay open with what was typed.
    if (!(await book((keyed) => correctPack(billId, printed, keyed)))) return
    setTyped(null)
    onSaved()
  }
  return (
    <View style={styles.boxes}>
      <Input
        placeholder={tr('Expiry (MM/YYYY)')}
        value={typed.expiry}
        editable={!busy}
        onChangeText={(expiry) => setTyped({ ...typed, expiry })}
      />
      <Input
        placeholder={tr('MRP ₹')}
        keyboardType="decimal-pad"
        value={typed.mrp}
        editable={!busy}
        onChangeText={(mrp) => setTyped({ ...typed, mrp })}
      />
      {problem !== '' && (
        <Words tone="danger" alert>
          {problem}
        </Words>
      )}
      <Btn
        label={busy ? tr('Saving…') : tr('Save')}
        disabled={busy || !isReady}
        onPress={() => void save()}
      />
      <Btn kind="ghost" label={tr('Cancel')} disabled={busy} onPress={() => setTyped(null)} />
    </View>
  )
}

const styles = StyleSheet.create({ boxes: { gap: 8, marginTop: 8 } })

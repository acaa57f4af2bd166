import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '../../../i18n/tr'
import { Btn } from '../../../ui/compact/Btn'
import { Confirm } from '../../../ui/form/Confirm'
import { ErrorNote } from '../../../ui/form/ErrorNote'
import { errorText, isForbidden } from '../../../ui/form/failures'
import { Field } from '../../../ui/form/Field'
import { acknowledgeFlag, type LineFlag } from '../client'

const SHORTEST_NOTE = 3
const LONGEST_NOTE = 2000

interface ResolveFlagProps {
  flag: LineFlag
  onDone: (sentence: string) => void
}

/** The owner says that a line was billed rightly, and why. */
export function ResolveFlag({ flag, onDone }: ResolveFlagProps) {
  const { id, engineRateBps, line, invoice } = flag
  const [open, setOpen] = useState(false)
  const [note, setNote] = useState('')
  const [busy, setBusy] = useState(false)
  const [problem, setProblem] = useState('')
  const bill = invoice?.invoiceNumber ?? tr('this bill')
  const isReady = note.trim().length >= SHORTEST_NOTE

  async function keep(): Promise<void> {
    if (!isReady) return
    setBusy(true)
    setProblem('')
    try {
      await acknowledgeFlag(id, note.trim())
      onDone(trf('Kept {0} as issued. Your note is on the record.', bill))
    } catch (error) {
      setProblem(
        isForbidden(error) ? tr('Only the owner can resolve a GST flag.') : errorText(error),
      )
      setBusy(false)
    }
  }

  if (!open) {
    return (
      <Btn
        kind="ghost"
        label={tr('It was right')}
        onPress={() => setOpen(true)}
        style={styles.open}
      />
    )
  }
  return (
    <Confirm
      text={trf(
        'Keep {0} exactly as issued, at {1}%? The GST engine said {2}. Your note explaining why goes on the record for your CA.',
        bill,
        line.invoicedRateBps / 100,
        engineRateBps === null ? tr('otherwise') : `${engineRateBps / 100}%`,
      )}
      confirmLabel={tr('Keep as issued')}
      busy={busy}
      onConfirm={() => void keep()}
      onCancel={() => setOpen(false)}
    >
      <View style={styles.open}>
        <Field
          multiline
          label={tr('WHY IT WAS RIGHT (REQUIRED)')}
          maxLength={LONGEST_NOTE}
          value={note}
          onChangeText={setNote}
          error={isReady ? undefined : tr('Write a short note first.')}
        />
        <ErrorNote message={problem} />
      </View>
    </Confirm>
  )
}

const styles = StyleSheet.create({ open: { marginTop: 12 } })

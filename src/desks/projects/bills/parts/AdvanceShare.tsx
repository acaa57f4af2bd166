/*
 * Turns a typed percentage into an advance amount by asking the server for a preview of the bill
 * with that share. The result goes to the parent through `onShare`, and this component keeps only
 * the typed text and the sentence shown below it. Editing the percentage clears that sentence but
 * leaves an amount already handed over untouched.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { percentToBps } from '#/billing/typedFields'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/doc/Btn'
import { Input } from '#/ui/doc/Input'
import { Words } from '#/ui/Words'
import { useAsking } from '#/ui/page/useAsking'
import { previewRaBill } from '../../client'
import { bpsText } from '../../rules/retention'
import type { RaPreviewBody } from '../../types/raBills'

interface AdvanceShareProps {
  projectId: string
  /** As it is typed, without an advance; null while nothing can be worked out of it. */
  body: RaPreviewBody | null
  /** Null where there is nothing to recover. */
  onShare: (paise: number | null) => void
}

/** Recovers a share of the bill instead of an amount. */
export function AdvanceShare({ projectId, body, onShare }: AdvanceShareProps) {
  const { online } = useConnection()
  const [percent, setPercent] = useState('')
  const [message, setMessage] = useState('')
  const { busy, problem, ask, clear } = useAsking(tr('measure RA bills'))
  // In basis points: 10 percent is 1000. An unreadable or zero share is falsy, which disables the
  // button and stops `workOut`.
  const bps = percentToBps(percent)

  // Clears the old sentence first, because `message` is shown in preference to `problem` and would
  // hide a new failure.
  async function workOut(): Promise<void> {
    if (!bps || !body) return
    setMessage('')
    const answer = await ask(() => previewRaBill(projectId, { ...body, advancePercentBps: bps }))
    if (!answer) return
    // Null and zero mean different things here: null says no share could be worked out, so the
    // parent is not told anything, while zero is a real answer.
    const paise = answer.suggestedAdvancePaise ?? null
    if (paise === null) {
      setMessage(tr('Measure the work first; then the share of this bill can be worked out.'))
      return
    }
    // Zero is handed on as null, the parent's sign for nothing to recover: 250000 stays 250000, 0
    // becomes null.
    onShare(paise || null)
    setMessage(
      paise > 0
        ? trf('{0}% of this bill (after retention) is {1}.', bpsText(bps), formatPaise(paise))
        : tr('No advance is left to recover.'),
    )
  }

  return (
    <>
      <View style={styles.row}>
        <Words>{tr('Or recover')}</Words>
        <Input
          name=""
          aria-label={tr('% of this bill')}
          placeholder="10"
          keyboardType="decimal-pad"
          value={percent}
          onChangeText={(text) => {
            // The sentence and the problem both belong to the former percentage, so they go with
            // the first changed character.
            setPercent(text)
            setMessage('')
            clear()
          }}
          style={styles.box}
        />
        <Words>{tr('% of this bill')}</Words>
        <Btn
          kind="ghost"
          label={busy ? tr('Working it out…') : tr('Work it out')}
          disabled={busy || !bps || !body || !online}
          onPress={() => void workOut()}
        />
      </View>
      {(message || problem) !== '' && <Words>{message || problem}</Words>}
    </>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  box: { width: 76 },
})

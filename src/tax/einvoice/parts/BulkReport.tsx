/*
 * Draws the button that gets IRNs for the ticked bills in one request and tells below it how that
 * went. The page owns the ticks; `onDone` lets it react once an answer has come.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { said } from '#/net/said'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Note } from '#/ui/compact/Note'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { useBooking } from '#/ui/page/useBooking'
import { bulkGenerateIrn, type BulkReported } from '../client'

interface BulkReportProps {
  ticked: readonly string[]
  sample: boolean
  onDone: () => void
}

/**
 * Three made and one failed gives "3 reported, 1 failed — A-7: reason". A failure without an error
 * text is counted but not listed, and one without an invoice number shows its reason alone.
 */
function toldOf({ generated, failed, results }: BulkReported): string {
  const errors = results.flatMap(({ ok, error, invoiceNumber }) =>
    ok || !error ? [] : [invoiceNumber, said(error)].filter(Boolean).join(': '),
  )
  const told = trf('{0} reported, {1} failed', generated, failed)
  return failed > 0 ? `${told} — ${errors.join('; ')}` : told
}

/** Reports all ticked bills to the portal at once. */
export function BulkReport({ ticked, sample, onDone }: BulkReportProps) {
  const [message, setMessage] = useState('')
  const { busy, problem, book } = useBooking<BulkReported>({
    form: 'report many bills',
    doing: tr('file e-invoices'),
    tell: toldOf,
    onFound: onDone,
  })

  async function run(): Promise<void> {
    // In sample mode no request is sent and `onDone` is not called, so the ticks are left as they
    // are.
    if (sample) {
      setMessage(tr('Not connected — add your key'))
      return
    }
    // Clears the last result first, so that it does not stand beside a new problem.
    setMessage('')
    const answer = await book((keyed) => bulkGenerateIrn(ticked, keyed))
    // Without an answer there is nothing to tell here: `problem` has its own note below, and the
    // page is not told that it is done.
    if (!answer) return
    setMessage(toldOf(answer))
    onDone()
  }

  return (
    <>
      <GuideAnchor id="einvoice.generate">
        <Btn
          label={
            ticked.length > 0
              ? trf('Get IRN for {0} ticked bills', ticked.length)
              : tr('Tick bills to get IRNs together')
          }
          disabled={ticked.length === 0}
          busy={busy}
          onPress={() => void run()}
        />
      </GuideAnchor>
      <View style={styles.told}>
        {message !== '' && <Note whole>{message}</Note>}
        {problem !== '' && <Note tone="danger">{problem}</Note>}
      </View>
    </>
  )
}

const styles = StyleSheet.create({ told: { marginTop: 10, marginBottom: -6 } })

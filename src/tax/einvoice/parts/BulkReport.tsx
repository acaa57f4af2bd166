import { useState } from 'react'
import { tr, trf } from '../../../i18n/tr'
import { Btn } from '../../../ui/compact/Btn'
import { Note } from '../../../ui/compact/Note'
import { useSave } from '../../../ui/compact/useSave'
import { GuideAnchor } from '../../../ui/page/GuideAnchor'
import { bulkGenerateIrn } from '../client'

interface BulkReportProps {
  ticked: readonly string[]
  sample: boolean
  onDone: () => void
}

/** Reports all ticked bills to the portal at once. */
export function BulkReport({ ticked, sample, onDone }: BulkReportProps) {
  const [message, setMessage] = useState('')
  const { busy, problem, save } = useSave(tr('file e-invoices'))

  function run(): void {
    if (sample) {
      setMessage(tr('Not connected — add your key'))
      return
    }
    setMessage('')
    save(async () => {
      const { generated, failed, results } = await bulkGenerateIrn(ticked)
      const errors = results.flatMap(({ ok, error }) => (ok || !error ? [] : error))
      const told = trf('{0} reported, {1} failed', generated, failed)
      setMessage(failed > 0 ? `${told} — ${errors.join('; ')}` : told)
      onDone()
    })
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
          onPress={run}
        />
      </GuideAnchor>
      {message !== '' && <Note>{message}</Note>}
      {problem !== '' && <Note tone="danger">{problem}</Note>}
    </>
  )
}

import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { tr, trf, trk } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { importUpkeep } from '../client'
import type { UpkeepImportResult } from '../records'
import type { Choices } from '../rules/fleetWords'
import { Choice } from './Choice'
import { Small } from './Small'
import { useRunner } from './useRunner'
import { useTypedForm } from './useTypedForm'

type Kind = 'TOLL' | 'FUEL'

const KINDS: Choices<Kind> = [
  ['TOLL', trk('FASTag (tolls)')],
  ['FUEL', trk('Fuel card')],
]
const MOST_SKIPPED = 30

/** Tolls and fuel from what the tag's or the card's issuer has written. */
export function StatementImport({ onKept }: { onKept: () => Promise<void> }) {
  const [kind, setKind] = useState<Kind>('TOLL')
  const [csv, setCsv] = useState('')
  const [result, setResult] = useState<UpkeepImportResult | null>(null)
  const { busy, run } = useRunner(async () => undefined)
  const isKept = result?.committed === true
  useTypedForm({ csv: isKept ? '' : csv }, () => setCsv(''))
  const send = async (commit: boolean) => {
    const done = await run(commit ? 'keep' : 'check', async () =>
      setResult(await importUpkeep({ kind, csv, commit })),
    )
    if (done && commit) await onKept()
  }
  return (
    <>
      <Section>{tr('Import a FASTag or fuel-card statement')}</Section>
      <Note>
        {tr(
          'Paste the statement (CSV) from your FASTag or fuel-card account. Each line needs a date, the vehicle number and the amount (and the litres for fuel). The same statement can be imported again without doubling anything.',
        )}
      </Note>
      <Card gap={8}>
        <Choice
          of={KINDS}
          value={kind}
          onChange={(next) => {
            setKind(next)
            setResult(null)
          }}
        />
        <Input
          placeholder={tr('Statement text')}
          value={csv}
          onChangeText={(text) => {
            setCsv(text)
            setResult(null)
          }}
          multiline
          numberOfLines={6}
          autoCapitalize="none"
        />
        <Btn
          kind="ghost"
          label={tr('Check the statement')}
          disabled={busy || csv.trim() === ''}
          onPress={() => void send(false)}
        />
      </Card>
      {result && (
        <Card gap={4}>
          <Small strong>
            {trf('{0} lines can come in, {1}', result.comingIn, formatPaise(result.totalPaise))}
          </Small>
          {result.skipped.slice(0, MOST_SKIPPED).map(({ line, reason }) => (
            <Small key={line}>{trf('Line {0}: {1}', line, tr(reason))}</Small>
          ))}
          {result.committed && <Small strong>{tr('Kept.')}</Small>}
          {!result.committed && result.comingIn > 0 && (
            <Btn
              label={trf('Keep these {0} lines', result.comingIn)}
              disabled={busy}
              onPress={() => void send(true)}
            />
          )}
        </Card>
      )}
    </>
  )
}

/*
 * Takes a pasted toll or fuel statement in two steps: a check that tells how many lines can come
 * in, then a button that keeps them. Both steps call `importUpkeep` with the kind and text in
 * state; the check passes null where the keeping passes its key. Either answer lands in `result`,
 * and its `committed` flag decides between the button and the word that it is kept. A change of
 * kind or text drops the result, so a new check has to come before keeping.
 */
import { useState } from 'react'
import { said } from '#/net/said'
import { formatPaise } from '#/billing/units'
import { Choices } from '#/desks/kit/Choices'
import { Err } from '#/desks/kit/Err'
import { useDeed } from '#/desks/kit/useDeed'
import { tr, trf, trk } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { useHeld } from '#/ui/page/leaving'
import { useAsking } from '#/ui/page/useAsking'
import { importUpkeep } from '../client'
import type { UpkeepImportResult } from '../records'
import type { Choices as Words } from '../rules/fleetWords'
import { Small } from './Small'

type Kind = 'TOLL' | 'FUEL'

const KINDS: Words<Kind> = [
  ['TOLL', trk('FASTag (tolls)')],
  ['FUEL', trk('Fuel card')],
]
/**
 * Bounds the card for a long statement: of 45 skipped lines the first 30 are drawn with their
 * reasons.
 */
const MOST_SKIPPED = 30

/** Tolls and fuel from what the tag's or the card's issuer has written. */
export function StatementImport() {
  const [kind, setKind] = useState<Kind>('TOLL')
  const [csv, setCsv] = useState('')
  const [result, setResult] = useState<UpkeepImportResult | null>(null)
  const doing = tr('add an entry')
  const asking = useAsking(doing)
  const keeping = useDeed({
    sends: 'POST /fleet/upkeep/import',
    record: 'statement',
    doing,
    // The answer to the keeping replaces that of the check. Its `committed` flag takes the button
    // away and lets go of the hold on leaving.
    onSaved: (kept: UpkeepImportResult) => setResult(kept),
  })
  // One flag for both requests, so that neither button can be pressed while the other's request is
  // under way.
  const busy = asking.busy || keeping.busy
  // Text of nothing but spaces does not hold the page. Once the lines are kept the text may stay
  // in the box without holding it, but the next edit clears the result and the hold is back.
  useHeld(csv.trim() !== '' && !result?.committed ? 'typed' : null)
  /** What was read says nothing of another statement. */
  const restart = () => {
    asking.clear()
    keeping.clear()
    setResult(null)
  }
  const check = async () => {
    // Clearing first takes the old counts and problems off the screen while the statement is being
    // read.
    restart()
    setResult(await asking.ask(() => importUpkeep({ kind, csv }, null)))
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
        <Choices
          label=""
          field={{ words: KINDS, meaning: '' }}
          value={kind}
          onChange={(next) => {
            // The same text read as the other kind is a different import, so its counts cannot
            // stand.
            restart()
            setKind(next)
          }}
        />
        <Input
          placeholder={tr('Statement text')}
          value={csv}
          onChangeText={(text) => {
            // Runs on every keystroke: after a change of one character the keep button is gone
            // until the statement is checked again.
            restart()
            setCsv(text)
          }}
          multiline
          numberOfLines={6}
          autoCapitalize="none"
        />
        <Err text={asking.problem || keeping.problem} />
        <Btn
          kind="ghost"
          label={tr('Check the statement')}
          disabled={busy || csv.trim() === ''}
          onPress={() => void check()}
        />
      </Card>
      {result && (
        <Card gap={4}>
          <Small strong>
            {trf('{0} lines can come in, {1}', result.comingIn, formatPaise(result.totalPaise))}
          </Small>
          {result.skipped.slice(0, MOST_SKIPPED).map(({ line, reason }) => (
            <Small key={line}>{trf('Line {0}: {1}', line, said(reason))}</Small>
          ))}
          {result.committed && <Small strong>{tr('Kept.')}</Small>}
          {!result.committed && result.comingIn > 0 && keeping.mayDo && (
            <Btn
              label={trf('Keep these {0} lines', result.comingIn)}
              disabled={busy}
              onPress={() => void keeping.run((keyed) => importUpkeep({ kind, csv }, keyed))}
            />
          )}
        </Card>
      )}
    </>
  )
}

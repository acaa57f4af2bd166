/*
 * Shows what the client withheld on RA bills, what was released and when the rest falls due, and
 * opens a sheet to record a release. The limits come from the rules in projectMoney: they list the
 * bills that still hold something and cap the amount by the chosen bill or the whole project. Past
 * releases are listed with their release notes as papers to share.
 */
import { useState } from 'react'
import { todayIso } from '#/billing/calendarDay'
import { formatPaise, paiseOrDash } from '#/billing/units'
import { depositAccountFor } from '#/books/banking/rules/depositAccount'
import { DatePick } from '#/desks/kit/DatePick'
import { FormFoot } from '#/desks/kit/FormFoot'
import { FormSheet } from '#/desks/kit/FormSheet'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { FormLabel } from '#/ui/form/FormLabel'
import { Note } from '#/ui/doc/Note'
import { Words } from '#/ui/Words'
import { releaseProjectRetention, retentionReleasePdfSource } from '../../client'
import { PaperButton } from '../../parts/PaperButton'
import { bpsText } from '../../rules/retention'
import type { ContractProject, RetentionRelease } from '../../types/project'
import { heldOn, moreThanHeld, mostReleased, RELEASE, stillToCome } from '../rules/projectMoney'
import { CameBy, useAccounts } from './CameBy'

interface RetentionSectionProps {
  project: ContractProject
}

/** What the client holds back of issued RA bills, and has paid since. */
export function RetentionSection({ project }: RetentionSectionProps) {
  const { figures, retentionReleases = [], retentionBps, retentionDueOn, retentionDue } = project
  const [isOpen, setOpen] = useState(false)
  // Null means the figure is not available to this viewer, which differs from zero: nothing is
  // drawn, instead of a false "none released".
  if (figures.retentionReleasedPaise === null) return null
  // Only a true zero with no releases hides the section. A withheld figure of null passes this
  // test and is drawn as a dash.
  if (figures.retentionWithheldPaise === 0 && retentionReleases.length === 0) return null
  return (
    <>
      <Section>{tr('Retention')}</Section>
      <Card gap={5}>
        <KV
          label={trf('Withheld on RA bills ({0})', `${bpsText(retentionBps)}%`)}
          value={paiseOrDash(figures.retentionWithheldPaise)}
        />
        <KV
          label={tr('Released by the client')}
          value={paiseOrDash(figures.retentionReleasedPaise)}
        />
        <KV
          strong
          label={tr('Still held by the client')}
          value={formatPaise(figures.retentionHeldPaise)}
        />
        <KV
          label={tr('Falls due on')}
          value={retentionDueOn ? fmtDay(retentionDueOn) : tr('Not set')}
        />
        {retentionDue === 'OVERDUE' && (
          <Words tone="warning">
            {tr('This retention is overdue: ask the client to release it.')}
          </Words>
        )}
        {retentionDue === 'DUE_TODAY' && (
          <Words tone="warning">{tr('This retention falls due today.')}</Words>
        )}
        {retentionReleases.map((release) => (
          <Release key={release.id} release={release} />
        ))}
        {figures.retentionOutstandingPaise > 0 && (
          <Btn kind="ghost" label={tr('Release retention')} onPress={() => setOpen(true)} />
        )}
      </Card>
      {isOpen && (
        <FormSheet title={tr('Release retention')} onClose={() => setOpen(false)}>
          <RecordRelease project={project} />
        </FormSheet>
      )}
    </>
  )
}

function Release({ release }: { release: RetentionRelease }) {
  const { id, number, amountPaise, releasedOn, bills } = release
  // A bill without an RA label yields an empty array, which flatMap drops, so the joined text has
  // no empty places between commas. If no bill has a label the whole text is empty and is filtered
  // out below.
  const labels = bills.flatMap(({ ra }) => ra || []).join(', ')
  const what = trf('{0} released on {1}', formatPaise(amountPaise), fmtDay(releasedOn))
  return (
    <PaperButton
      about={[what, number, labels].filter(Boolean).join(' · ')}
      label={tr('Release note (PDF)')}
      name={number}
      source={() => retentionReleasePdfSource(id)}
    />
  )
}

function RecordRelease({ project }: RetentionSectionProps) {
  const { id } = project
  const today = todayIso()
  // Loaded when the sheet opens, as this component is mounted only then. Until the list arrives it
  // is empty, and no account chips are drawn.
  const accounts = useAccounts()
  // Issued bills with retention above zero. The choice of bill is drawn only for two or more of
  // them.
  const held = heldOn(project)
  const form = useDeskForm({
    sends: `POST /contract-projects/${id}/retention-release`,
    fields: RELEASE,
    start: { releasedOn: today },
    doing: tr('record retention'),
    // Unlike the advance, amount and source stay inside `release` and travel in one object. Day
    // and account follow the same rule there as here: sent only when the day is not today and an
    // account was found.
    send: ({ releasedOn, bankAccountId: chosen, ...release }, keyed) => {
      const bankAccountId = depositAccountFor(release.source, accounts, chosen)
      return releaseProjectRetention(
        id,
        {
          ...release,
          ...(releasedOn !== today && { releasedOn }),
          ...(bankAccountId && { bankAccountId }),
        },
        keyed,
      )
    },
    // The amount is checked first, so the day's message appears only once the amount fits. With
    // 50000 paise held on the chosen bill, 50000 passes and 50001 is refused. An empty amount
    // counts as 0 here and is left to the field's own `needed` rule. A chosen bill that no longer
    // holds anything gives a limit of 0.
    check: ({ amountPaise, raBillId, releasedOn }) =>
      moreThanHeld(amountPaise, mostReleased(project, raBillId)) ?? stillToCome(releasedOn, today),
    tell: ({ code }) => code,
  })
  // Both are read again on each render, so the "Up to" example follows the picked bill. The chips
  // use an empty string for all bills where the form uses null; the handler turns one into the
  // other, and null makes mostReleased take the project's total.
  const [released, raBill] = [form.of('releasedOn'), form.of('raBillId')]
  return (
    <>
      <TextBox
        {...form.of('amountPaise')}
        example={trf('Up to {0}', formatPaise(mostReleased(project, raBill.value)))}
      />
      <DatePick {...released} onChange={(day) => released.onChange(day || today)} />
      <CameBy form={form} accounts={accounts} />
      {held.length > 1 && (
        <>
          <FormLabel>{tr('For which RA bill')}</FormLabel>
          <Chips
            options={[
              ['', tr('All bills, oldest first')] as const,
              ...held.map(
                ({ id: raId, ra, retentionHeldPaise }) =>
                  [raId, trf('{0} — {1} held', ra, paiseOrDash(retentionHeldPaise))] as const,
              ),
            ]}
            value={raBill.value ?? ''}
            onChange={(picked) => raBill.onChange(picked || null)}
          />
        </>
      )}
      <Note>
        {tr(
          'The client pays back retention it held. It is recorded as a payment against the RA bills and gets a numbered release note. No GST is charged again: GST was charged on the whole bill.',
        )}
      </Note>
      <FormFoot form={form} label={tr('Record release')} />
    </>
  )
}

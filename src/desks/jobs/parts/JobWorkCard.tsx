/*
 * Draws a form for handing out work, a register of jobs that can be filtered, and a ledger of what
 * each worker holds and is owed. The register and the ledger are two separate loads, so a change
 * of filter asks for the register again and leaves the ledger alone. The kind goes to the form and
 * picks the headings, but neither load is asked with it.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { useFirst } from '#/books/reports/parts/useFirst'
import { Answer } from '#/desks/kit/Answer'
import { ExportRow } from '#/desks/kit/ExportRow'
import { Lines } from '#/desks/kit/Lines'
import { tr, trc, trf } from '#/i18n/tr'
import { dotted } from '#/ui/dotted'
import { Chips } from '#/ui/doc/Chips'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Here, usePlace } from '#/ui/page/leaving'
import { Section } from '#/ui/page/Section'
import { useLoad } from '#/ui/page/useLoad'
import {
  exportJobWorkRegister,
  type JobWorkKind,
  type JobWorkLedgerRow,
  jobWorkLedger,
  listJobWork,
} from '../workers/client'
import { GiveMaterial } from '../workers/parts/GiveMaterial'
import { JobRow } from '../workers/parts/JobRow'

/**
 * The empty string stands for "All" and is turned into undefined before the server is asked.
 */
type Filter = 'OPEN' | 'CLOSED' | ''

/**
 * A negative due means that the worker was overpaid. With duePaise at -5000 this line says ₹50.00
 * too much, while the right side of the row, held at zero by Math.max, shows nothing due. A worker
 * who holds nothing gets a dash.
 */
const ledgerWords = ({ holding, duePaise }: JobWorkLedgerRow): string =>
  dotted([
    `${tr('Material held')}: ${holding.map(({ qty, unit }) => `${qty} ${unit}`).join(', ') || '—'}`,
    duePaise < 0 && trf('The worker was paid {0} too much.', formatPaise(-duePaise)),
  ])

interface JobWorkCardProps {
  /** Goods that a karigar works on, or a part of a site that somebody else builds. */
  kind: JobWorkKind
}

/** What is with outside workers, and what they are owed: the clothes shop and the projects show it. */
export function JobWorkCard({ kind }: JobWorkCardProps) {
  const [filter, setFilter] = useState<Filter>('OPEN')
  const register = useLoad(() => listJobWork(filter || undefined), [filter])
  // Hooks cannot be called inside the render function given to Answer, so this runs before the
  // data is there and takes an empty list until then.
  const { first, more } = useFirst(register.data?.items ?? [])
  const ledger = useLoad(jobWorkLedger)
  // One place serves both the rows and the chips: Here hands it to the rows below, and the chips
  // change the filter through its leave, not directly. A direct setFilter would swap the rows
  // without passing through it.
  const rows = usePlace()
  const isSite = kind === 'SUB_CONTRACT'
  return (
    <>
      <Section>{isSite ? tr('New sub-contract job') : tr('Give material to a worker')}</Section>
      <GiveMaterial kind={kind} />

      <Section>{isSite ? tr('Sub-contractor jobs') : tr('Job work register')}</Section>
      {isSite && (
        <Body dim style={{ marginBottom: 10 }}>
          {tr(
            'To charge a payment to its site, or to enter the TDS that you kept back from it, correct it under “Expenses”.',
          )}
        </Body>
      )}
      <Chips<Filter>
        options={[
          ['OPEN', trc('jobs', 'Open')],
          ['CLOSED', tr('Closed')],
          ['', tr('All')],
        ]}
        value={filter}
        onChange={(next) => rows.leave(() => setFilter(next))}
      />
      <ExportRow name="job-work-register" get={exportJobWorkRegister} />
      <Here value={rows}>
        <Answer load={register}>
          {({ items }) => (
            <Card>
              {items.length === 0 && <Body dim>{tr('No jobs here yet.')}</Body>}
              {first.map((job, at) => (
                <JobRow key={job.id} job={job} first={at === 0} />
              ))}
              {more}
            </Card>
          )}
        </Answer>
      </Here>

      <Section>{tr('Worker ledger')}</Section>
      <Answer load={ledger}>
        {({ items }) => (
          <Lines
            items={items}
            none={tr('Nothing yet.')}
            lineOf={(row) => ({
              title: row.workerName,
              sub: ledgerWords(row),
              right: `${trc('owed', 'Due')} ${formatPaise(Math.max(0, row.duePaise))}`,
            })}
          />
        )}
      </Answer>
    </>
  )
}

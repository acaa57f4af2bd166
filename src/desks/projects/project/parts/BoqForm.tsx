/*
 * Edits a contract's work lines as one list and saves that list in one request. The saved active
 * lines seed the desk form; from then on the form's `lines` value is the single source for the
 * cards, and typing, adding and removing each hand it a whole new array. The cards get stable
 * callbacks that read the newest rows through a ref, while the locks come from a snapshot of the
 * lines as they were when the form opened. The head shows saved figures, so its totals stay put
 * while someone types.
 */
import { useCallback, useEffect, useRef, useState } from 'react'
import { useServices } from '#/billing/services'
import { formatPaise } from '#/billing/units'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { Words } from '#/ui/Words'
import { saveBoq } from '../../client'
import { Titled } from '../../parts/Titled'
import {
  BOQ,
  type BoqRow,
  isLocked,
  newBoqRow,
  repeatWords,
  rowFromBook,
} from '../../rules/boqForm'
import { boqRowFromRate } from '../../rules/boqRows'
import type { ContractProject } from '../../types/project'
import type { RateBookItem } from '../../types/works'
import { BoqLineCard } from './BoqLineCard'
import { RateBookPick } from './RateBookPick'

/** A longer list stands folded: hundreds of open lines would hold up a phone for seconds. */
const MOST_OPEN = 10

/** The work of a contract, line by line. */
export function BoqForm({ project }: { project: ContractProject }) {
  const { id, boq, boqUpdatedAt } = project
  const services = useServices()
  // Inactive lines stay out of the form, so they are neither shown as cards nor part of what is
  // sent.
  const active = boq.filter(({ isActive }) => isActive)
  const [unitNote, setUnitNote] = useState('')
  // A line without a service or a site state is seeded without that key at all, not with null:
  // spreading a falsy value adds nothing.
  const form = useDeskForm({
    sends: `PUT /contract-projects/${id}/boq`,
    fields: BOQ,
    start: {
      lines: active.map(({ serviceItemId, siteStateCode, ...line }) => ({
        ...line,
        ...(serviceItemId && { serviceItemId }),
        ...(siteStateCode && { siteStateCode }),
      })),
    },
    began: boqUpdatedAt ?? undefined,
    doing: tr('change projects'),
    send: ({ lines }, keyed) => saveBoq(id, lines, keyed),
    tell: ({ name }) => name,
  })
  const { value: rows, onChange } = form.of('lines')

  // The cards keep these for good: a key typed into one line draws that line alone.
  const latest = useRef({ rows, onChange })
  // With no dependency list this runs after each render, so the ref holds the rows last drawn.
  // Without it the callbacks below would go on editing the rows of the first render.
  useEffect(() => {
    latest.current = { rows, onChange }
  })
  // Rows other than the typed one keep their object identity, which is what lets the memoised
  // cards skip drawing.
  const type = useCallback((key: string, changes: Partial<BoqRow>) => {
    const now = latest.current
    now.onChange(now.rows.map((row) => (row.key === key ? { ...row, ...changes } : row)))
  }, [])
  const remove = useCallback((key: string) => {
    const now = latest.current
    now.onChange(now.rows.filter((row) => row.key !== key))
  }, [])

  // The note is overwritten on each pick, so a rate that yields no unit note clears the warning
  // left by an earlier one.
  function addFromRate(rate: RateBookItem): void {
    const row = boqRowFromRate(rate)
    setUnitNote(row.unitNote ?? '')
    onChange([...rows, rowFromBook(row)])
  }
  // Built once, by line id, and looked up by `row.key`. A new row finds nothing in it and so
  // counts as neither billed nor ordered.
  const [saved] = useState(() => new Map(active.map((line) => [line.id, line])))
  // Counts the saved lines, not the rows: with 10 saved the cards start open, with 11 they start
  // folded, and a new row opens in either case.
  const isShort = saved.size <= MOST_OPEN
  const repeats = repeatWords(rows)
  return (
    <>
      <Head project={project} />
      <GuideAnchor id="projects.boq">
        {rows.length === 0 && (
          <Note>{tr('List the work: what, the unit, the contract quantity and the rate.')}</Note>
        )}
        {repeats !== '' && <Note>{repeats}</Note>}
        {rows.map((row, at) => {
          const line = saved.get(row.key)
          return (
            <BoqLineCard
              key={row.key}
              no={at + 1}
              row={row}
              billedQty={line && isLocked(line) ? line.billedQty : null}
              isOrdered={Boolean(line?.variationId)}
              startsOpen={row.isNew || isShort}
              services={services ?? null}
              onType={type}
              onRemove={remove}
            />
          )
        })}
      </GuideAnchor>
      <Btn
        kind="ghost"
        label={tr('+ Add a line')}
        disabled={form.busy}
        onPress={() => onChange([...rows, newBoqRow()])}
      />
      <RateBookPick onUse={addFromRate} />
      {unitNote !== '' && (
        <Note>
          {trf(
            'The book gives the unit "{0}", which this form does not have. Check the unit on the new line.',
            unitNote,
          )}
        </Note>
      )}
      <Words tone="quiet">
        {tr(
          "The rate is per unit, before GST. The GST rate is the law's for the service's SAC code.",
        )}
      </Words>
      {rows.length > 0 && (
        <FormFoot form={form} label={tr('Save bill of quantities')} guide="projects.saveBoq" />
      )}
    </>
  )
}

/** As it was saved last: it does not follow what is typed. */
function Head({ project: { name, figures } }: { project: ContractProject }) {
  const { contractValuePaise, boqTotalPaise, boqOverContractPaise } = figures
  return (
    <Card gap={5}>
      <Titled title={trf('Bill of quantities — {0}', name)} />
      <KV label={tr('Contract value')} value={formatPaise(contractValuePaise)} />
      {boqTotalPaise > 0 && (
        <KV label={tr('Bill of quantities total (as saved)')} value={formatPaise(boqTotalPaise)} />
      )}
      {boqOverContractPaise > 0 && (
        <Words tone="warning">
          {trf(
            'The bill of quantities is {0} more than the contract value. Check the rates and quantities, or the contract value.',
            formatPaise(boqOverContractPaise),
          )}
        </Words>
      )}
    </Card>
  )
}

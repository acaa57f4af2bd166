/*
 * Shows the material lost on one project's site against the share the contract allows, with a form
 * to write down more. One load feeds it all: the summary gives a card for each material and unit,
 * and the items give the rows below. Quantities, shares and losses are drawn as they arrive;
 * nothing is added up here. A closed project loses the form but keeps its summary and rows, and a
 * cancelled row stays in view, faded and with its reason.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { useFirst } from '#/books/reports/parts/useFirst'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { DatePick } from '#/desks/kit/DatePick'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trc, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { addWastage, cancelWastage, listWastage } from '../../client'
import { Titled } from '../../parts/Titled'
import type { ContractProject } from '../../types/project'
import type { WastageEntry, WastageList } from '../../types/works'
import { WASTAGE, wastageProblem } from '../rules/fields'

interface WastageProps {
  project: ContractProject
}

/**
 * Shares are held in basis points, a hundredth of a percent: 250 gives "2.5%".
 */
const percent = (bps: number): string => `${bps / 100}%`

/** How much of the material was lost on the site, against what the contract lets it lose. */
export function Wastage({ project }: WastageProps) {
  // The loader reads project.id, so the id is listed as what it depends on; without it, another
  // project would be shown with the rows of the one before.
  const load = useLoad(() => listWastage(project.id), [project.id])
  return (
    <>
      <View style={{ marginBottom: 8 }}>
        <Words>
          {tr(
            'Write down the material issued to this project and the part that was wasted. The allowance is the share the contract lets you lose.',
          )}
        </Words>
      </View>
      <Answer load={load} rows={3}>
        {(list) => (
          <>
            <Summary list={list} />
            {project.status !== 'CLOSED' && <AddWastage projectId={project.id} />}
            <Entries items={list.items} />
          </>
        )}
      </Answer>
    </>
  )
}

/**
 * The amounts of loss can be absent. They are tested by type and not by truth, so a loss of 0 is
 * still written out while a missing one hides its line. The loss above the allowance is shown only
 * when it is more than zero.
 */
function Summary({ list: { summary, totalLossPaise, overLossPaise } }: { list: WastageList }) {
  // The key needs both parts: cement in bags and cement in kg are two rows of the summary, and the
  // material alone would give them the same key.
  return (
    <>
      {summary.map((row) => (
        <Card key={`${row.material} ${row.unit}`} gap={5}>
          <Titled
            title={row.material}
            tag={
              row.over
                ? { label: trf('{0} {1} over', row.overQty, row.unit), tone: 'bad' }
                : { label: tr('Within the allowance'), tone: 'done' }
            }
          />
          <KV label={trc('material', 'Issued')} value={`${row.issuedQty} ${row.unit}`} />
          <KV label={trc('site', 'Wasted')} value={`${row.wastedQty} ${row.unit}`} />
          <KV label={trc('site', 'Wastage')} value={percent(row.wastageBps)} />
          <KV
            label={tr('Allowed')}
            value={`${percent(row.allowedBps)} · ${row.allowedQty} ${row.unit}`}
          />
          {typeof row.lossPaise === 'number' && (
            <KV label={trc('site', 'Loss')} value={formatPaise(row.lossPaise)} />
          )}
        </Card>
      ))}
      {summary.length > 0 && typeof totalLossPaise === 'number' && (
        <Card gap={5}>
          <KV strong label={tr('Total loss')} value={formatPaise(totalLossPaise)} />
          {(overLossPaise ?? 0) > 0 && (
            <KV label={tr('Loss above the allowance')} value={formatPaise(overLossPaise ?? 0)} />
          )}
        </Card>
      )}
    </>
  )
}

function AddWastage({ projectId }: { projectId: string }) {
  // todayIso is passed and not called, so it runs once. The starting day and the fallback of the
  // picker stay the same day even if the form is left open past midnight.
  const [today] = useState(todayIso)
  const form = useDeskForm({
    sends: `POST /contract-projects/${projectId}/wastage`,
    fields: WASTAGE,
    start: { day: today },
    keeps: ['day', 'material', 'unit', 'allowedBps', 'ratePaise'],
    doing: tr('write down wasted material'),
    check: wastageProblem,
    // allowedBps is split off so that the key can be left out of the body when no share was typed.
    send: ({ allowedBps, ...entry }, keyed) =>
      addWastage(projectId, { ...entry, ...(allowedBps && { allowedBps }) }, keyed),
  })
  // The onChange below has to follow the spread to replace the field's own. It turns a cleared
  // date into today, so the day, which is needed, is never left empty by the picker.
  const day = form.of('day')
  return (
    <Card gap={4} label={tr('Wastage of material')}>
      <DatePick {...day} onChange={(picked) => day.onChange(picked || today)} />
      <Boxes
        of={form}
        names={['material', 'unit', 'issuedQty', 'wastedQty', 'allowedBps', 'ratePaise', 'note']}
      />
      <FormFoot form={form} label={tr('Add')} />
    </Card>
  )
}

function Entries({ items }: { items: readonly WastageEntry[] }) {
  // Called before the return for an empty list, because hooks have to run in the same order on
  // every render.
  const { first, more } = useFirst(items)
  if (items.length === 0) return <Note>{tr('No wastage written down yet.')}</Note>
  return (
    <>
      {first.map((entry) => (
        <EntryCard key={entry.id} entry={entry} />
      ))}
      {more}
    </>
  )
}

function EntryCard({ entry }: { entry: WastageEntry }) {
  const { id, day, material, unit, issuedQty, wastedQty, note, cancelled, cancelReason } = entry
  // Issued comes before the arrow and wasted after it, as in "40 bag → 2 bag". A missing note and
  // the false of a row that is not cancelled are filtered out before the join.
  const facts = [
    `${issuedQty} ${unit} → ${wastedQty} ${unit}`,
    note,
    cancelled && trf('Cancelled: {0}', cancelReason ?? ''),
  ]
  // For a live row the style is false, which React Native takes as no style. A cancelled row has
  // no button, so it cannot be cancelled twice from here.
  return (
    <View style={cancelled && { opacity: 0.55 }}>
      <Card gap={8}>
        <Titled title={`${material} · ${fmtDay(day)}`} sub={facts.filter(Boolean).join(' · ')} />
        {!cancelled && (
          <CancelWithReason
            isQuiet
            label={tr('Cancel the row')}
            question={tr('Why is this row cancelled?')}
            sends={`POST /contract-projects/gov/wastage/${id}/cancel`}
            doing={tr('write down wasted material')}
            tell={() => material}
            send={(reason, keyed) => cancelWastage(id, reason, keyed)}
          />
        )}
      </Card>
    </View>
  )
}

/*
 * Marks who worked on each day of one week, and makes the week's wage sheet from the saved marks.
 * Two separate forms share the page: one gathers marks for all seven days, the other the advances
 * to take back. The order is fixed by the buttons: while a mark is typed but not saved, the wage
 * sheet cannot be made. What is shown for a worker is the typed mark if there is one, and
 * otherwise the entry loaded with the muster.
 */
import { todayIso } from '#/billing/calendarDay'
import { FormFoot } from '#/desks/kit/FormFoot'
import { CloseForm } from '#/desks/kit/useDeed'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { Note } from '#/ui/doc/Note'
import { Words } from '#/ui/Words'
import { createWageSheet, markMusterDay } from '../../client'
import { Titled } from '../../parts/Titled'
import { markLetter, MUSTER_MARKS, overtimeText, weekDays } from '../../rules/wages'
import type { ContractProject } from '../../types/project'
import type { MusterWeek as Week, SiteWorker } from '../../types/site'
import { markKey, type MarkTyped, onMuster, SHEET_OF_WEEK, waiting, WEEK } from '../rules/muster'

interface MusterWeekProps {
  project: ContractProject
  /**
   * Names the week and goes with both forms as their record, so what is typed belongs to this
   * week.
   */
  monday: string
  /** The day that is marked. */
  day: string
  onDay: (day: string) => void
  workers: readonly SiteWorker[]
  muster: Week
}

/** One week of a site: each day's muster, and the wage sheet that comes of it. */
export function MusterWeek({ project, monday, day, onDay, workers, muster }: MusterWeekProps) {
  const { id, status } = project
  const marks = useDeskForm({
    sends: `PUT /contract-projects/${id}/muster`,
    record: monday,
    fields: WEEK,
    doing: tr('mark the muster'),
    // Each day is a write of its own, and says all that it says however often it is sent.
    async send({ days }) {
      // Days are written one after another. If the third of five fails, the first two are saved
      // and the last two are not tried; sending again simply repeats the first two. The answer to
      // the last write stands for the whole save.
      let last: unknown = null
      for (const one of days) last = await markMusterDay(id, one.day, one.marks)
      return last
    },
    tell: () => tr('Muster'),
    onSaved: () => undefined,
    isEntry: true,
  })
  // Kept apart from the marks because it has a route and a button of its own, and its advances are
  // not part of any day.
  const sheet = useDeskForm({
    sends: `POST /contract-projects/${id}/wage-sheets`,
    record: monday,
    fields: SHEET_OF_WEEK,
    doing: tr('make wage sheets'),
    send: (sent, keyed) => createWageSheet(id, { weekFrom: monday, ...sent }, keyed),
    tell: ({ number }) => number,
    onSaved: () => undefined,
  })
  // Keyed by worker and day together, so marks typed for Monday stay while Tuesday is shown, and
  // one save sends them all.
  const { value: typed, onChange } = marks.of('days')
  const { value: advances, onChange: onAdvances } = sheet.of('deductions')
  // Taken from the loaded muster and not from typed marks. It decides who gets a box for an
  // advance, and with nobody in it no wage sheet can be made.
  const open = waiting(muster)
  // Counts what was touched, not what differs: a mark typed back to its saved value still has its
  // key, and still holds up the wage sheet.
  const isTyped = Object.keys(typed).length > 0
  const shown = onMuster(workers, muster)
  return (
    // Nothing closes with them: the week stays on the page.
    <CloseForm value={null}>
      <Chips
        options={weekDays(monday).map(
          (one) => [one, `${one.slice(8)}/${one.slice(5, 7)}`] as const,
        )}
        value={day}
        onChange={onDay}
      />
      {shown.length === 0 && (
        <Note>{tr('No site workers yet. Add them with "Site workers".')}</Note>
      )}
      {shown.map((worker) => (
        <Worker
          key={worker.id}
          worker={worker}
          day={day}
          muster={muster}
          typed={typed[markKey(worker.id, day)]}
          onType={(mark) => onChange({ ...typed, [markKey(worker.id, day)]: mark })}
          advance={
            open.some(({ workerId }) => workerId === worker.id)
              ? (advances[worker.id] ?? '')
              : undefined
          }
          onAdvance={(text) => onAdvances({ ...advances, [worker.id]: text })}
        />
      ))}
      <FormFoot form={marks} label={tr('Save this week')} disabled={!isTyped} />
      {open.length > 0 && (
        <Note>
          {tr(
            "An advance typed here is taken back from that worker's wages. It must already be recorded as a cost of this project, or the cost is understated.",
          )}
        </Note>
      )}
      {isTyped && open.length > 0 && (
        <Note>{tr('Save this week first: only saved days go on the wage sheet.')}</Note>
      )}
      <FormFoot
        form={sheet}
        kind="ghost"
        label={tr('Make the wage sheet')}
        disabled={isTyped || open.length === 0 || status === 'CLOSED'}
      />
    </CloseForm>
  )
}

interface WorkerProps {
  worker: SiteWorker
  day: string
  muster: Week
  typed: MarkTyped | undefined
  onType: (mark: MarkTyped) => void
  /** Undefined where nothing of the week waits for a wage sheet. */
  advance: string | undefined
  onAdvance: (text: string) => void
}

/**
 * Draws one worker for the chosen day. The mark belongs to that day, but the advance belongs to
 * the week, so its box keeps the same text on each day and is not closed by the lock.
 */
function Worker({ worker, day, muster, typed, onType, advance, onAdvance }: WorkerProps) {
  const saved = muster.entries.find((one) => one.workerId === worker.id && one.day === day)
  // A typed mark replaces the saved one as a whole. Without either, the worker counts as absent.
  // Saved minutes are turned into hours for the box: 90 become "1.5", and 0 leaves it empty.
  const mark: MarkTyped = typed ?? {
    halfDays: saved?.halfDays ?? 0,
    overtime: overtimeText(saved?.otMinutes ?? 0),
  }
  // A day already on a wage sheet, or still to come, cannot be marked. The chips take no lock
  // here, so their handler has to check it before it passes anything on.
  const isLocked = Boolean(saved?.onSheet) || day > todayIso()
  return (
    <Card gap={6} label={worker.name}>
      <Titled title={[worker.name, worker.skill].filter(Boolean).join(' · ')} />
      <Chips
        options={MUSTER_MARKS.map((half) => [String(half), markLetter(half)] as const)}
        value={String(mark.halfDays)}
        onChange={(half) => {
          // Chips carry text, so "1" becomes 1 again. Going from half a day to a whole one keeps
          // the overtime typed; going to absent clears it, and the overtime box then closes as
          // well.
          const halfDays = Number(half)
          // Who was absent did not work longer either.
          if (!isLocked) onType({ halfDays, overtime: halfDays === 0 ? '' : mark.overtime })
        }}
      />
      <Input
        placeholder={tr('OT h')}
        keyboardType="decimal-pad"
        editable={!isLocked && mark.halfDays > 0}
        value={mark.overtime}
        onChangeText={(overtime) => onType({ ...mark, overtime })}
      />
      {saved?.onSheet && <Words tone="quiet">{tr('This day is on a wage sheet.')}</Words>}
      {advance !== undefined && (
        <Input
          placeholder={tr('Advance (₹)')}
          keyboardType="decimal-pad"
          value={advance}
          onChangeText={onAdvance}
        />
      )}
    </Card>
  )
}

/*
 * Draws the attendance of one day: a line of counts, a way to message the parents of absent
 * students when the sheet is a class, and a card of rows that each end in a tick. The counts
 * arrive ready in the sheet, while the absent list is worked out here from the rows. A tick sends
 * a mark or takes one back and hands its note up through onNote. Nothing here remembers who is
 * present, so a row changes its look when a new sheet is handed in.
 */
import { useFirst } from '#/books/reports/parts/useFirst'
import { DeedButton } from '#/desks/kit/DeedButton'
import { tr, trf } from '#/i18n/tr'
import { withPoweredBy } from '#/money/messages'
import { isQueued } from '#/net/keep/model'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import { Words } from '#/ui/Words'
import { ActRow } from '../../parts/ActRow'
import { RemindAll } from '../../parts/RemindAll'
import type { AttendanceDay, AttendanceRow } from '../../rules/classDesk'
import { markAttendance, undoAttendance } from '../client'
import { queuedMark } from './queuedMark'
import { Hint } from '../../parts/Hint'

interface DaySheetProps {
  sheet: AttendanceDay
  day: string
  isClass: boolean
  shop: string
  onNote: (text: string) => void
}

/** Everybody of a day, each with a tick. */
export function DaySheet({ sheet, day, isClass, shop, onNote }: DaySheetProps) {
  const { counts, items } = sheet
  // This hook must run before the return for an empty day, or the order of hooks would differ
  // between an empty and a filled sheet.
  const { first, more } = useFirst(items)
  // Taken from all items and not from first, so the messages also cover absent students whose rows
  // are not drawn yet.
  const absent = items.filter(({ present }) => !present)
  if (items.length === 0) return <Hint>{tr('Nobody is enrolled for this day.')}</Hint>
  return (
    <>
      <Hint>
        {trf('{0} present, {1} absent, of {2}', counts.present, counts.absent, counts.total)}
      </Hint>
      {isClass && (
        <RemindAll
          label={tr('Message the parents of absent students')}
          title={tr('Absent today')}
          items={absent.map(({ enrolmentId, name, phone, classBatch }) => ({
            key: enrolmentId,
            name,
            phone,
            text: withPoweredBy(
              trf(
                'Namaste, {0} was absent from {1} on {2}. Please let us know if all is well. — {3}',
                name,
                classBatch ?? tr('class'),
                fmtDay(day),
                shop,
              ),
            ),
          }))}
        />
      )}
      <Card>
        {first.map((row, at) => (
          <ActRow
            key={row.enrolmentId}
            first={at === 0}
            title={row.name || '—'}
            sub={dotted([row.memberNo, row.classBatch])}
          >
            <Tick row={row} day={day} onNote={onNote} />
          </ActRow>
        ))}
        {more}
      </Card>
    </>
  )
}

interface TickProps extends Pick<DaySheetProps, 'day' | 'onNote'> {
  row: AttendanceRow
}

/**
 * Picks one of three looks. Present with a markId can be undone, since the undo path needs that
 * id; present without one is plain words; anything else gets the button that marks.
 */
function Tick({ row: { enrolmentId: id, name, present, markId }, day, onNote }: TickProps) {
  const words = { doing: tr('mark attendance'), tell: () => name }
  if (present && markId) {
    return (
      <DeedButton
        {...words}
        label={dotted([tr('Present'), tr('Undo')])}
        sends={`POST /enrolments/${id}/attendance/${markId}/undo`}
        send={(keyed) => undoAttendance(id, markId, keyed)}
        onSaved={() => onNote('')}
      />
    )
  }
  // It waits on this phone: there is nothing to take back yet, and no second one to make.
  if (present) return <Words tone="success">{tr('Present')}</Words>
  // The day is the key, so another day gets a fresh button and no state of the last one.
  return (
    <DeedButton
      {...words}
      key={day}
      label={tr('Mark present')}
      sends={`POST /enrolments/${id}/attendance`}
      record={day}
      send={async (keyed) => {
        const marked = await markAttendance(id, { day }, keyed)
        // Only a mark that was queued brings the words about waiting.
        onNote(isQueued(marked) ? queuedMark() : '')
        return marked
      }}
    />
  )
}

/*
 * Gathers the instalments of all students that fall due within a chosen number of days, so they
 * can be billed and reminded from one list. The window drives the load; the answer feeds the
 * total, the reminder queue and one DuePart for each instalment. A part can be made into a draft
 * bill on the spot, which turns on a note above the list, or its student can be opened to go on
 * from there.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { DeedButton } from '#/desks/kit/DeedButton'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { dotted } from '#/ui/dotted'
import { FormLabel } from '#/ui/form/FormLabel'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { billInstalment, instalmentsDue } from '../../client'
import { instalmentReminders, nameOf } from '../../parts/instalmentReminders'
import { RemindAll } from '../../parts/RemindAll'
import type { InstalmentDue } from '../../rules/fees'
import { Hint } from '../../parts/Hint'

interface InstalmentsTabProps {
  shop: string
  onOpenStudent: (enrolmentId: string) => void
}

/**
 * Kept as text for the chips; the first one is the window until somebody chooses.
 */
const WINDOWS = ['7', '15', '30', '60'] as const

/** The parts of fees that are to be billed in the coming days. */
export function InstalmentsTab({ shop, onOpenStudent }: InstalmentsTabProps) {
  const [days, setDays] = useVisitState<string>('instalments in', () => WINDOWS[0])
  // Goes on with the first bill made and is not turned off by another window. The note stands
  // outside Answer, so it can be read while the list loads or when nothing is left in it.
  const [isMade, setMade] = useState(false)
  const load = useLoad(() => instalmentsDue(Number(days)), [days])
  return (
    <>
      <FormLabel>{tr('Falling due in')}</FormLabel>
      <Chips
        options={WINDOWS.map((one) => [one, trf('{0} days', one)] as const)}
        value={days}
        onChange={setDays}
      />
      {isMade && (
        <Note whole>{tr('Bill made as a draft: open the student to check and issue it.')}</Note>
      )}
      <Answer load={load} rows={3}>
        {({ items, dueTotalPaise }) =>
          items.length === 0 ? (
            <Hint>{tr('No instalment is waiting.')}</Hint>
          ) : (
            <>
              <Hint>{trf('{0} still to be billed in this list.', formatPaise(dueTotalPaise))}</Hint>
              <RemindAll
                label={tr('Remind all on WhatsApp')}
                title={tr('Instalment reminders')}
                items={instalmentReminders(items, shop)}
              />
              {items.map((row) => (
                <DuePart
                  key={`${row.enrolmentId}:${row.seq}`}
                  row={row}
                  onMade={() => setMade(true)}
                  onOpen={() => onOpenStudent(row.enrolmentId)}
                />
              ))}
            </>
          )
        }
      </Answer>
    </>
  )
}

/**
 * Each row is keyed by enrolment and number together, because seq alone repeats: two students may
 * both have a part 2.
 */
interface DuePartProps {
  row: InstalmentDue
  onMade: () => void
  onOpen: () => void
}

/**
 * One instalment of one student. It posts to the same path as the card on the student's own page,
 * so both places make the same kind of draft bill.
 */
function DuePart({ row, onMade, onOpen }: DuePartProps) {
  // Whether the part is overdue comes with the row and is not worked out from dueOn here; it sets
  // the red tone and adds the word. The second part of four reads "2 of 4". A missing name is
  // drawn as a dash, but tell passes on the name as it is.
  const { enrolmentId, seq, of, classBatch, dueOn, overdue, amountPaise } = row
  return (
    <Card gap={4}>
      <Body strong>{nameOf(row) || '—'}</Body>
      <Words tone={overdue ? 'danger' : 'quiet'}>
        {dotted([
          classBatch,
          trf('{0} of {1}', seq, of),
          fmtDay(dueOn),
          overdue && tr('Overdue'),
          formatPaise(amountPaise),
        ])}
      </Words>
      <BtnRow>
        <DeedButton
          label={tr('Make the bill')}
          sends={`POST /enrolments/${enrolmentId}/instalments/${seq}/bill`}
          doing={tr('make bills')}
          tell={() => nameOf(row)}
          send={(keyed) => billInstalment(enrolmentId, seq, keyed)}
          onSaved={onMade}
        />
        <Btn flex={1} kind="ghost" label={tr('Open student')} onPress={onOpen} />
      </BtnRow>
    </Card>
  )
}

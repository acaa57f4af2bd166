/*
 * Lists the jobs on the job board that are late, due today or due tomorrow. The board's groups are
 * flattened into one list, `deadlineReminders` divides it by today's date, and each list that is
 * not empty gets a heading and lines that open the job.
 */
import { Fragment, useState } from 'react'
import { indiaDay } from '#/billing/indiaDay'
import { Line } from '#/desks/kit/Line'
import { tr, trf, trk } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { useToday } from '#/ui/useToday'
import { Words } from '#/ui/Words'
import { getJobBoard } from '../../client'
import { deadlineReminders, reminderCount } from '../rules/reminders'

interface DeadlineRemindersProps {
  onOpen: (jobId: string) => void
}

/**
 * The first entry of each row is a key into the lists, and the order here is the order on screen.
 */
const BLOCKS = [
  ['overdue', trk('Late ({0})'), 'danger'],
  ['dueToday', trk('Due today ({0})'), 'warning'],
  ['dueTomorrow', trk('Due tomorrow ({0})'), 'plain'],
] as const

/**
 * The limit is for each list, while the heading counts them all: nine late jobs give 'Late (9)'
 * above six lines.
 */
const SHOWN = 6

/** The jobs that should be ready by now, or soon. */
export function DeadlineReminders({ onOpen }: DeadlineRemindersProps) {
  // Held in this component alone, so the card returns when it is mounted again.
  const [isHidden, setHidden] = useState(false)
  const { data } = useLoad(getJobBoard)
  const today = indiaDay(useToday())
  const lists = deadlineReminders(data?.groups.flatMap(({ items }) => items) ?? [], today)
  if (isHidden || reminderCount(lists) === 0) return null
  return (
    <Card gap={6}>
      <Body strong>{tr('Jobs near their promised day')}</Body>
      {BLOCKS.map(
        ([list, heading, tone]) =>
          lists[list].length > 0 && (
            <Fragment key={list}>
              <Words tone={tone}>{trf(heading, lists[list].length)}</Words>
              {lists[list].slice(0, SHOWN).map(({ id, number, itemName, dueDate }) => (
                <Line
                  key={id}
                  title={dotted([number, itemName, dueDate && fmtDay(dueDate)])}
                  onPress={() => onOpen(id)}
                />
              ))}
            </Fragment>
          ),
      )}
      <Btn kind="ghost" label={tr('Hide')} onPress={() => setHidden(true)} />
    </Card>
  )
}

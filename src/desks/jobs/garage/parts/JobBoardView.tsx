/*
 * Lists the open jobs of a garage under headings for what they wait for. The server does the
 * grouping and counting; this view loads the board, drops the empty groups and draws a card for
 * each job. Pressing a card hands the job's id to onOpen, and the parent decides what to open.
 */
import { Fragment } from 'react'
import { Answer } from '#/desks/kit/Answer'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { shownName } from '#/masters/parties/rules/partyName'
import { type BoardItem, getJobBoard } from '../../client'
import { JOB_STAGES } from '../rules/jobCodes'

interface JobBoardViewProps {
  onOpen: (jobId: string) => void
}

/** The open jobs of a garage by what they wait for. */
export function JobBoardView({ onOpen }: JobBoardViewProps) {
  const load = useLoad(getJobBoard)
  return (
    <Answer load={load}>
      {({ groups }) => {
        // Counts of 3, 0 and 1 leave two headings. When no group is left, one sentence takes the
        // place of the list.
        const shown = groups.filter(({ count }) => count > 0)
        if (shown.length === 0) return <Body dim>{tr('No open jobs.')}</Body>
        // The label is translated before the capitals are made, since the translation is looked up
        // by the original text.
        return shown.map(({ group, label, count, items }) => (
          <Fragment key={group}>
            <Section>{trf('{0} ({1})', tr(label), count).toUpperCase()}</Section>
            {items.map((item) => (
              <BoardCard key={item.id} item={item} onPress={() => onOpen(item.id)} />
            ))}
          </Fragment>
        ))
      }}
    </Answer>
  )
}

function BoardCard({ item, onPress }: { item: BoardItem; onPress: () => void }) {
  const { customerName, itemName, serialNo, number, dueDate, stage } = item
  // A job with no stage, or one missing from the table, gets no stage word; its number and
  // promised day are still shown.
  const waitsFor = JOB_STAGES.find(([code]) => code === stage)
  return (
    <Card gap={2} onPress={onPress}>
      <Body strong>{customerName ? shownName(customerName) : tr('Customer')}</Body>
      <Body>{dotted([itemName, serialNo])}</Body>
      <Words tone="quiet">
        {dotted([
          number,
          dueDate && trf('Promised {0}', fmtDay(dueDate)),
          waitsFor && tr(waitsFor[1]),
        ])}
      </Words>
    </Card>
  )
}

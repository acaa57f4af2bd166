/*
 * Fetches the bookings that need attention and lays them out under four fixed headings: late, back
 * today, out today and back within a week. DueBack makes one request through useLoad, and Answer
 * hands the lists to the render function once there is data. Each list then goes to Group, and a
 * pressed row passes its booking id up through onOpen.
 */
import { Answer } from '#/desks/kit/Answer'
import { tr } from '#/i18n/tr'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { rentalsDueBack } from '../client'
import type { RentalRow as Row } from '../rules/booking'
import { RentalRow } from './RentalRow'

interface DueBackProps {
  onOpen: (id: string) => void
}

/** What has to be fetched, and what has to be loaded. */
export function DueBack({ onOpen }: DueBackProps) {
  const load = useLoad(rentalsDueBack)
  return (
    <Answer load={load}>
      {({ overdue, dueToday, goingOutToday, comingUp = [] }) => {
        // The order here is the order on the screen. The titles also serve as React keys below, so
        // no two may be the same.
        const sections: readonly (readonly [title: string, rows: readonly Row[], none: string])[] =
          [
            [tr('Overdue'), overdue, tr('Nothing is late.')],
            [tr('Due back today'), dueToday, tr('Nothing is due back today.')],
            [tr('Goes out today'), goingOutToday, tr('Nothing goes out today.')],
            [
              tr('Due back in the next 7 days'),
              comingUp,
              tr('Nothing else is due back this week.'),
            ],
          ]
        return (
          <>
            <Words>{tr('What is late, what comes back today, and what goes out today.')}</Words>
            {sections.map(([title, rows, none]) => (
              <Group key={title} title={title} rows={rows} none={none} onOpen={onOpen} />
            ))}
          </>
        )
      }}
    </Answer>
  )
}

interface GroupProps extends DueBackProps {
  title: string
  rows: readonly Row[]
  none: string
}

/**
 * An empty list keeps its heading and shows its own sentence, so the reader can tell that nothing
 * is late from a section that is not there.
 */
const Group = ({ title, rows, none, onOpen }: GroupProps) => (
  <>
    <Section>{title}</Section>
    {rows.length === 0 && <Note>{none}</Note>}
    {rows.map((b) => (
      <RentalRow key={b.id} b={b} onPress={() => onOpen(b.id)} />
    ))}
  </>
)

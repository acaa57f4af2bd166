/*
 * Shows either the list of challans or one open challan, depending on a single id held by
 * useOverList. Pressing a row and saving a new challan both call the same show function with an
 * id, and ChallanPage gets leave as its way back. The list itself is drawn by OpenOrAll, which is
 * given the read call, the add form, the summary and the row.
 */
import { qtyText } from '#/billing/units'
import { useInputs } from '#/desks/kit/Desk'
import { Line } from '#/desks/kit/Line'
import { OpenOrAll } from '#/desks/factory/parts/OpenOrAll'
import { useOverList } from '#/desks/kit/useOverList'
import type { JobworkInputs } from '#/desks/jobwork/routes'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { dotted } from '#/ui/dotted'
import { type JwChallan, listJwChallans } from '../client'
import { challanTag, leftWord } from '../rules/words'
import { ChallanPage } from './ChallanPage'
import { NewChallan } from './NewChallan'

/** Goods that are with job workers, or here to be worked on; or one challan of them. */
export function Challans() {
  const { challanId } = useInputs<JobworkInputs['jobwork']>()
  const { open, show, leave, around } = useOverList<string>('challan', challanId)
  if (open === null) return <ChallanList onOpen={show} />
  // The id as key makes React build a fresh ChallanPage for another challan, so no state of the
  // one before carries over.
  return around(<ChallanPage key={open} id={open} onBack={leave} />)
}

/**
 * The summary note appears only when something is late or due soon: with counts of 0 and 0 the
 * condition is false and no note is drawn.
 */
const ChallanList = ({ onOpen }: { onOpen: (id: string) => void }) => (
  <OpenOrAll
    read={listJwChallans}
    add={{ label: tr('New job-work challan'), form: <NewChallan onOpen={onOpen} /> }}
    empty={{ title: tr('No job-work challans yet.') }}
    renderSummary={({ overdueCount, dueSoonCount }) =>
      overdueCount + dueSoonCount > 0 && (
        <Note>
          {trf('{0} not back in time, {1} due within 30 days.', overdueCount, dueSoonCount)}
        </Note>
      )
    }
    renderEntry={(challan) => (
      <ChallanRow key={challan.id} challan={challan} onPress={() => onOpen(challan.id)} />
    )}
  />
)

/**
 * A challan may have no dueOn, and then no due part is formatted. The words before the quantity
 * come from leftWord, since stillOut means something else for goods that came in.
 */
const ChallanRow = ({ challan, onPress }: { challan: JwChallan; onPress: () => void }) => (
  <Card>
    <Line
      first
      title={`${dotted([challan.number, challan.workerName])} (${
        challan.direction === 'OUT' ? tr('sent out') : tr('came in')
      })`}
      sub={dotted([
        challan.process,
        fmtDay(challan.sentOn),
        challan.dueOn && trf('Due {0}', fmtDay(challan.dueOn)),
        `${leftWord(challan.direction)} ${qtyText(challan.stillOut)}`,
      ])}
      tag={challanTag(challan)}
      onPress={onPress}
    />
  </Card>
)

/*
 * Shows what each agent earned on the bills of a period and what is still due to him, with a total
 * and an export. Pressing a row that has something due opens the sheet for paying it. Below stands
 * the list of commission already paid, which is loaded on its own and does not follow the period.
 */
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Filters } from '#/desks/kit/Filters'
import { Line } from '#/desks/kit/Line'
import { Lines } from '#/desks/kit/Lines'
import { useOpenRow } from '#/desks/kit/useOpenRow'
import type { usePeriod } from '#/desks/kit/usePeriod'
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { shortDate } from '#/ui/dates'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { exportAgentReport, getAgentReport, listAgentPayouts } from '../client'
import { earnedWords, soldWords } from '../commission/words'
import { PaySheet } from './PaySheet'

/** What agents earned in a period, and what of all that is still to be paid. */
export function Commission({ period }: { period: ReturnType<typeof usePeriod> }) {
  const { range, key, chosen, picker } = period
  // Without a range there is no request to make. `key` stands for the period, so choosing another
  // one loads the report again.
  const report = useLoad(range && (() => getAgentReport(range)), [key])
  // Rows are told apart by agent id. A row may have none, which is why both the press and the
  // sheet check for it before paying.
  const [paying, setPaying] = useOpenRow(report.data?.items, ({ agentId }) => agentId)
  // Paying needs the server, so rows cannot be pressed while offline, nor when nothing is due.
  const { online } = useConnection()
  return (
    <>
      <Filters
        chosen={[chosen]}
        file={{
          name: 'agent-commission',
          disabled: range === null,
          // The empty object only satisfies the type: the export is disabled while there is no
          // range.
          get: (format) => exportAgentReport('summary', range ?? {}, format),
        }}
      >
        {picker}
      </Filters>
      <Answer load={report}>
        {({ items, totalCommissionPaise, totalDuePaise }) => (
          <Lines
            items={items}
            none={tr('No bills with an agent in this period.')}
            lineOf={(row) => ({
              title: row.inList ? row.name : `${row.name} (${tr('not in your list')})`,
              sub: soldWords(row),
              right: earnedWords(row.commissionPaise, row.duePaise),
              onPress: online && row.agentId && row.duePaise > 0 ? () => setPaying(row) : undefined,
            })}
          >
            <Line title={tr('Total')} right={earnedWords(totalCommissionPaise, totalDuePaise)} />
            <Body dim>
              {tr(
                'Commission is on the bill value before GST, less goods returned. An agent not in your list earns nothing until you add him with a rate.',
              )}
            </Body>
          </Lines>
        )}
      </Answer>
      <PaidOut />
      {paying?.agentId && (
        <PaySheet {...paying} agentId={paying.agentId} onClose={() => setPaying(null)} />
      )}
    </>
  )
}

/** Every commission that was paid, whatever the period. */
function PaidOut() {
  // Has no dependency on the period, so changing the dates above leaves this list as it is.
  const payouts = useLoad(listAgentPayouts)
  return (
    <Answer load={payouts}>
      {({ items }) => (
        <Lines
          title={tr('Commission paid')}
          items={items}
          none={tr('No commission has been paid out yet.')}
          lineOf={({ agent, settledAt, amountPaise }) => ({
            title: agent.name,
            sub: shortDate(settledAt),
            right: formatPaise(amountPaise),
          })}
        />
      )}
    </Answer>
  )
}

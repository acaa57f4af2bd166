import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { ExportRow } from '#/desks/kit/ExportRow'
import { Line } from '#/desks/kit/Line'
import { Lines } from '#/desks/kit/Lines'
import type { usePeriod } from '#/desks/kit/usePeriod'
import { tr, trc, trf } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { shortDate } from '#/ui/dates'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { exportAgentReport, getAgentReport, listAgentPayouts } from '../client'
import type { AgentCommissionRow } from '../types'
import { PaySheet } from './PaySheet'

type Payable = AgentCommissionRow & { agentId: string }

const isPayable = (row: AgentCommissionRow): row is Payable =>
  Boolean(row.agentId) && row.duePaise > 0

const earnedWords = (commissionPaise: number, duePaise: number): string =>
  `${formatPaise(commissionPaise)} · ${trc('commission', 'Still due')} ${formatPaise(duePaise)}`

/** What agents earned in a period, and what of all that is still to be paid. */
export function Commission({ period }: { period: ReturnType<typeof usePeriod> }) {
  const { range, key, picker } = period
  const report = useLoad(range && (() => getAgentReport(range)), [key])
  const [paying, setPaying] = useState<Payable | null>(null)
  const { online } = useConnection()
  return (
    <>
      {picker}
      <ExportRow
        name="agent-commission"
        get={(format) => exportAgentReport('summary', range ?? {}, format)}
        disabled={range === null}
      />
      <Answer load={report}>
        {({ items, totalCommissionPaise, totalDuePaise }) => (
          <Lines
            items={items}
            none={tr('No bills with an agent in this period.')}
            lineOf={(row) => ({
              title: row.inList ? row.name : `${row.name} (${tr('not in your list')})`,
              sub: trf(
                'Sales {0} · returns {1}',
                formatPaise(row.salesPaise),
                formatPaise(row.returnsPaise),
              ),
              right: earnedWords(row.commissionPaise, row.duePaise),
              onPress: online && isPayable(row) ? () => setPaying(row) : undefined,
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
      {paying && <PaySheet row={paying} onClose={() => setPaying(null)} />}
    </>
  )
}

/** Every commission that was paid, whatever the period. */
function PaidOut() {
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

/*
 * Shows, agent by agent, the open bills of his buyers, with a heading that gives his sum and the
 * number of bills, and a grand total at the end. The sums come ready from the server and are not
 * added up here. Pressing a bill opens it.
 */
import { formatPaise } from '#/billing/units'
import type { DayRange } from '#/books/reports/rules/dayRange'
import { Answer } from '#/desks/kit/Answer'
import { ExportRow } from '#/desks/kit/ExportRow'
import { Lines } from '#/desks/kit/Lines'
import { useOpenBill } from '#/desks/kit/useOpenBill'
import { tr, trf } from '#/i18n/tr'
import { shortDate } from '#/ui/dates'
import { Card } from '#/ui/doc/Card'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { exportAgentReport, getAgentOutstanding } from '../client'

/** The bills of each agent's buyers on which money is still to come. */
export function Outstanding({ range }: { range: DayRange | null }) {
  // Loaded without the range: the list on the screen is the same whatever period was picked, and
  // `range` goes to the export alone. With no range the export is asked for with no dates.
  const outstanding = useLoad(getAgentOutstanding)
  const openBill = useOpenBill()
  return (
    <>
      <ExportRow
        name="agent-outstanding"
        get={(format) => exportAgentReport('outstanding', range ?? {}, format)}
      />
      <Answer load={outstanding}>
        {({ items, totalOutstandingPaise }) => (
          <>
            {items.length === 0 && (
              <Card>
                <Body dim>{tr('No agent has a bill with money still to come.')}</Body>
              </Card>
            )}
            {items.map((agent) => (
              <Lines
                key={agent.name}
                title={dotted([
                  agent.name,
                  formatPaise(agent.outstandingPaise),
                  trf('{0} open bills', agent.openBills),
                ])}
                items={agent.bills}
                none=""
                lineOf={(bill) => ({
                  title: bill.invoiceNumber ?? '—',
                  sub: dotted([shortDate(bill.invoiceDate), bill.customerName ?? '—']),
                  right: formatPaise(bill.balanceDuePaise),
                  // The id here is the server's, taken from the report's row, and a bill without a
                  // number can be opened just the same.
                  onPress: () => openBill(bill.invoiceId),
                })}
              />
            ))}
            <Body strong>
              {`${tr('Total outstanding')}: ${formatPaise(totalOutstandingPaise)}`}
            </Body>
          </>
        )}
      </Answer>
    </>
  )
}

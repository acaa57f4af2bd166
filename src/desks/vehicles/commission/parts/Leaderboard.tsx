/*
 * Shows the leaderboard in the order in which the sheet gives it, with net sales on the right and
 * commission below the name. Nothing is sorted here.
 */
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Line } from '#/desks/kit/Line'
import type { CommissionSheet } from '#/desks/vehicles/client'

interface LeaderboardProps {
  sheet: CommissionSheet
  isMason: boolean
}

/** Who has brought the most. */
export function Leaderboard({ sheet: { items, leaderboard }, isMason }: LeaderboardProps) {
  // Takes the rank from the sheet's rows by contactId, and falls back to the position in the list
  // for somebody without a row there: the third line, at 2, becomes place 3.
  const placeOf = (id: string, at: number) =>
    items.find(({ contactId }) => contactId === id)?.rank ?? at + 1
  return (
    <Card>
      {leaderboard.length === 0 && (
        <Body dim>
          {isMason
            ? tr('No sales through a mason in this period.')
            : tr('No sales through a mechanic in this period.')}
        </Body>
      )}
      {leaderboard.map(({ contactId, name, netSalesPaise, commissionPaise }, at) => (
        <Line
          key={contactId}
          first={at === 0}
          title={`${placeOf(contactId, at)}. ${name}`}
          sub={`${tr('Commission in this period')} ${formatPaise(commissionPaise)}`}
          right={formatPaise(netSalesPaise)}
        />
      ))}
      <Body dim>{tr('Ranked by sales after returns, before GST.')}</Body>
    </Card>
  )
}

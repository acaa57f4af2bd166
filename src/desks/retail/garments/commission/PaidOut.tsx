import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Lines } from '#/desks/kit/Lines'
import { tr } from '#/i18n/tr'
import { useTeamNames } from '#/settings/team/useTeamNames'
import { shortDate } from '#/ui/dates'
import { Section } from '#/ui/page/Section'
import { useLoad } from '#/ui/page/useLoad'
import { listSalesmanPayouts } from './client'

interface Named {
  userId: string
  name: string
}

/** Every commission that was paid, whatever the period. */
export function PaidOut({ people }: { people: readonly Named[] }) {
  const payouts = useLoad(listSalesmanPayouts)
  // Whoever was paid in full and has sold nothing since is not among the people of the period.
  const { team } = useTeamNames()
  const nameOf = (userId: string) =>
    [...people, ...team].find((one) => one.userId === userId)?.name ?? tr('Team member')
  return (
    <>
      <Section>{tr('Commission paid')}</Section>
      <Answer load={payouts}>
        {({ items }) => (
          <Lines
            items={items}
            none={tr('No commission has been paid out yet.')}
            lineOf={({ userId, settledAt, amountPaise }) => ({
              title: nameOf(userId),
              sub: shortDate(settledAt),
              right: formatPaise(amountPaise),
            })}
          />
        )}
      </Answer>
    </>
  )
}

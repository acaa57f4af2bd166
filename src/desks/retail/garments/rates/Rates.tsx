/*
 * Shows the loaded commission rates, one removable row for each, below the form that takes a new
 * one. The rates and the team's names are loaded apart, and a row joins them by `userId` when it
 * is drawn.
 */
import { Answer } from '#/desks/kit/Answer'
import { Removable } from '#/desks/kit/Removable'
import { tr } from '#/i18n/tr'
import { pct } from '#/settings/business/rules/percent'
import { useTeamNames } from '#/settings/team/useTeamNames'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { type CommissionRate, deleteCommissionRate, listCommissionRates } from './client'
import { RateForm } from './RateForm'

/** Who earns how much on what. */
export function Rates() {
  const rates = useLoad(listCommissionRates)
  const { team } = useTeamNames()
  // A rate without a `userId` holds for everyone. One whose user is not found in `team`, as while
  // the names are still missing, keeps its row under the words "Team member".
  const whose = ({ userId }: CommissionRate) =>
    userId === undefined
      ? tr('Everyone')
      : (team.find((one) => one.userId === userId)?.name ?? tr('Team member'))
  return (
    <>
      <RateForm />
      <Answer load={rates}>
        {({ items }) => (
          <Removable
            items={items}
            none={tr('No commission rates yet.')}
            asks={tr('Remove this rate?')}
            sends="DELETE /garments/commission-rates"
            remove={deleteCommissionRate}
            wordsOf={(rate) => ({
              title: dotted([whose(rate), rate.category?.name ?? tr('All items')]),
              right: pct(rate.rateBps),
            })}
          />
        )}
      </Answer>
    </>
  )
}

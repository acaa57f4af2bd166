import { RateLines } from '#/desks/kit/RateLines'
import { tr } from '#/i18n/tr'
import { useTeamNames } from '#/settings/team/useTeamNames'
import { dotted } from '#/ui/dotted'
import { type CommissionRate, deleteCommissionRate } from './client'

export function RateList({ rates }: { rates: readonly CommissionRate[] }) {
  const { team } = useTeamNames()
  const whose = ({ userId }: CommissionRate) =>
    userId === undefined
      ? tr('Everyone')
      : (team.find((one) => one.userId === userId)?.name ?? tr('Team member'))
  return (
    <RateLines
      rates={rates}
      titleOf={(rate) => dotted([whose(rate), rate.category?.name ?? tr('All items')])}
      sends="DELETE /garments/commission-rates"
      remove={deleteCommissionRate}
    />
  )
}

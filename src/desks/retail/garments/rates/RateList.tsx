/*
 * Lists the commission rates and lets one be removed after a question. The rates come from the
 * parent, while the names are looked up in the team. Rows can be pressed only while there is a
 * connection, and a failed removal shows its problem under the list.
 */
import { Err } from '#/desks/kit/Err'
import { Lines } from '#/desks/kit/Lines'
import { useDeed } from '#/desks/kit/useDeed'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { pct } from '#/settings/business/rules/percent'
import { useTeamNames } from '#/settings/team/useTeamNames'
import { useConnection } from '#/store/useConnection'
import { dotted } from '#/ui/dotted'
import { type CommissionRate, deleteCommissionRate } from './client'

export function RateList({ rates }: { rates: readonly CommissionRate[] }) {
  const { online } = useConnection()
  const { team } = useTeamNames()
  const { problem, run } = useDeed({
    sends: 'DELETE /garments/commission-rates',
    record: 'one',
    doing: tr('change this'),
  })
  const ask = (id: string) =>
    alert(tr('Remove this rate?'), undefined, [
      { text: tr('Keep'), style: 'cancel' },
      {
        text: tr('Remove'),
        style: 'destructive',
        // The deed is set up once for the whole list with a fixed record, so the rate's id goes
        // along as the step to tell one removal from another.
        onPress: () => void run((keyed) => deleteCommissionRate(id, keyed), { step: id }),
      },
    ])
  // No userId means that the rate is for everyone. An id that is not in the team, perhaps because
  // the names are not loaded yet, reads Team member, so it is not mistaken for a rate for all.
  const whose = ({ userId }: CommissionRate) =>
    userId === undefined
      ? tr('Everyone')
      : (team.find((one) => one.userId === userId)?.name ?? tr('Team member'))
  return (
    <Lines
      items={rates}
      none={tr('No commission rates yet.')}
      lineOf={(rate) => ({
        title: dotted([whose(rate), rate.category?.name ?? tr('All items')]),
        right: pct(rate.rateBps),
        onPress: online ? () => ask(rate.id) : undefined,
      })}
    >
      <Err text={problem} />
    </Lines>
  )
}

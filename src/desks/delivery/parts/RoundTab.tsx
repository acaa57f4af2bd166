/*
 * Gives each route to one member of the team, or to nobody. The list is loaded while online, a
 * pressed chip sends the change, and the server's answer replaces the whole list on the screen.
 * Offline there is only a note, since this screen keeps no copy.
 */
import { Answer } from '#/desks/kit/Answer'
import { useMayDo } from '#/desks/kit/useMaySend'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Note } from '#/ui/doc/Note'
import { FormLabel } from '#/ui/form/FormLabel'
import { Body } from '#/ui/page/Body'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { assignDeliveryRound, deliveryAssignments } from '../client'
import type { RoundAssignments, RoundMember } from '../types/round'

/** Who walks which route. */
export function RoundTab({ online }: { online: boolean }) {
  const load = useLoad(online ? deliveryAssignments : null, [online])
  const { busy, book } = useBooking<RoundAssignments>({
    form: 'PUT /delivery/assignments',
    doing: tr('give routes'),
    failed: tr('That did not work'),
  })
  const mayGive = useMayDo('PUT /delivery/assignments')
  // This return has to stay below the hooks, because React needs the same hooks in the same order
  // on every render.
  if (!online) {
    return <Note>{tr('You are offline. Giving a round to someone needs the internet.')}</Note>
  }
  const assign = async (route: string, userId: string) => {
    // The chips stay pressable, so a press during a running change or without the permission ends
    // here.
    if (busy || !mayGive) return
    // The chip for nobody carries '', which is sent as null. The step holds both route and member,
    // so giving a route to someone else is a different step from the first choice.
    const after = await book((keyed) => assignDeliveryRound(route, userId || null, keyed), {
      step: `${route} ${userId}`,
    })
    // Without an answer the list keeps the old assignment, and the chips show it because their
    // value comes from the list.
    if (after) load.setData(after)
  }
  // With `||` an empty name falls through to the phone, and an empty phone to the role.
  const nameOf = ({ name, phone, role }: RoundMember) => name || phone || role
  return (
    <>
      <Note>
        {tr(
          'Give each route to the delivery boy who walks it. He signs in with his own login (add him in Team first) and sees and marks only his routes. You and your admins always see every route.',
        )}
      </Note>
      <Answer load={load} rows={3}>
        {({ items, members }) => (
          <>
            {items.length === 0 && (
              <Note>{tr('No route yet: give your delivery customers a route first.')}</Note>
            )}
            {items.map(({ route, userId }) => (
              <Card key={route} gap={6} label={route}>
                <Body strong>{route}</Body>
                <FormLabel>{tr('Delivery boy')}</FormLabel>
                <Chips
                  options={[
                    ['', tr('Nobody (everyone sees it)')],
                    ...members.map((member) => [member.userId, nameOf(member)] as const),
                  ]}
                  value={userId ?? ''}
                  onChange={(chosen) => void assign(route, chosen)}
                />
              </Card>
            ))}
          </>
        )}
      </Answer>
    </>
  )
}

/*
 * Loads one stay and sets out its parts in order: facts, next steps, advances, restaurant orders,
 * bill and message. The day and whether the stay is open are worked out once here and handed down,
 * so the parts judge by the same values. The parts that send changes do so themselves; only
 * editing is passed back to the caller.
 */
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { tr, trf } from '#/i18n/tr'
import { stayFlags } from '#/trade/rules/stayFlags'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { useLoad } from '#/ui/page/useLoad'
import { useToday } from '#/ui/useToday'
import { Words } from '#/ui/Words'
import { getRoomStay } from '../client'
import type { RoomStay } from '../rules/records'
import { STAY_OPEN } from '../rules/stay'
import { StayAdvances } from './StayAdvances'
import { StayBill } from './StayBill'
import { StayFacts } from './StayFacts'
import { StayMessage } from './StayMessage'
import { StaySteps } from './StaySteps'

interface StayViewProps {
  id: string
  onEdit: () => void
}

/** One stay, from the booking to its bill. */
export function StayView({ id, onEdit }: StayViewProps) {
  // The id is listed as a dependency so that another stay is loaded when it changes.
  const load = useLoad(() => getRoomStay(id), [id])
  return <Answer load={load}>{(stay) => <Shown stay={stay} onEdit={onEdit} />}</Answer>
}

/**
 * Apart from the loader so that its hook and the derived values can count on a stay being there.
 */
function Shown({ stay, onEdit }: { stay: RoomStay; onEdit: () => void }) {
  // Orders may be absent from the answer; the empty default then hides their section like an empty
  // list does.
  const { status, checkInOn, guests, restaurantOrders = [] } = stay
  // The day is counted in India and not by the time zone of the device, so near midnight a phone
  // set elsewhere still judges lateness by the day at the shop.
  const today = indiaDay(useToday())
  // Allows taking an advance and editing. Editing also needs the stay to have no bill, so the edit
  // button can go while advances are still taken.
  const isOpen = STAY_OPEN.some((open) => open === status)
  // The flags may hold other codes too; only the one for a guest who has not arrived leads to the
  // note.
  const isLate = stayFlags({ status, checkInOn, today, guests }).some(
    ({ code }) => code === 'NOT_ARRIVED',
  )
  return (
    <>
      <StayFacts stay={stay} />
      {isLate && (
        <Note>
          {trf(
            'This booking was for {0} and the guest has not been checked in. Check the guest in, or cancel the booking.',
            fmtDay(checkInOn),
          )}
        </Note>
      )}
      <StaySteps stay={stay} today={today} />
      <StayAdvances stay={stay} isOpen={isOpen} />
      {restaurantOrders.length > 0 && (
        <>
          <Section>{tr('Restaurant orders on this room')}</Section>
          <Card gap={6}>
            {restaurantOrders.map(({ id, openedAt, menuValuePaise, items }) => (
              <Card key={id}>
                <KV label={fmtDay(openedAt)} value={formatPaise(menuValuePaise)} />
                <Words>
                  {items.map(({ quantity, name }) => `${quantity} × ${name}`).join(', ')}
                </Words>
              </Card>
            ))}
            <Words tone="quiet">
              {tr(
                'Menu value before GST. These dishes go on the checkout bill as their own lines.',
              )}
            </Words>
          </Card>
        </>
      )}
      <StayBill stay={stay} />
      <StayMessage stay={stay} />
      {isOpen && !stay.invoiceId && <Btn kind="ghost" label={tr('Edit')} onPress={onEdit} />}
    </>
  )
}

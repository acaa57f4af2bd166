import type { ReactNode } from 'react'
import { tr } from '#/i18n/tr'
import type { BoxSource } from '#/desks/kit/boxOf'
import { Boxes } from '#/desks/kit/Boxes'
import { Rows } from '#/desks/kit/Rows'
import type { DEAL } from '../rules/boxes'

interface DealBoxesProps {
  of: BoxSource<typeof DEAL>
  /** Money on the booking is new here: the way it came is asked for. */
  hasNewMoney: boolean
  /** Asked before that, where there was some already. */
  why?: ReactNode
  /** Between the vehicle and the terms, and after them. */
  bookedOn?: ReactNode
  bill?: ReactNode
}

/** Who books which vehicle, and on what terms. */
export const DealBoxes = ({ of: form, hasNewMoney, why, bookedOn, bill }: DealBoxesProps) => (
  <>
    <Boxes of={form} names={['customerName', 'customerPhone', 'customerAddress']} />
    <Boxes of={form} names={['make', 'model', 'variant', 'colour']} />
    {bookedOn}
    <Boxes of={form} names={['expectedOn', 'bookingRs']} />
    {why}
    {hasNewMoney && <Boxes of={form} names={['bookingMode']} />}
    <Boxes of={form} names={['onRoadRs', 'orderNo', 'notes']} />
    {bill}
    <Rows {...form.of('kit')} addLabel={tr('Add an accessory')}>
      {(row) => <Boxes of={row} names={['name', 'qty', 'priceRs', 'fitted']} />}
    </Rows>
  </>
)

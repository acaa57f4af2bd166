import { refuse } from '../../frame/refusal'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { endDevice, type Device } from './devices'
import { shifts } from '../till/shiftRecords'

/** How many tills a shop may have, each with one floor phone beside it. */
export const COUNTER_SEATS = 5

const devices = (shop: Shop) => shop.records<Device>('device', 'Device')

const inCounterUse = (shop: Shop): Saved<Device>[] =>
  devices(shop).list({ where: { state: 'active', app: 'counter' } })

const countersOf = (shop: Shop): Saved<Device>[] =>
  inCounterUse(shop).filter(({ pairedToId }) => !pairedToId)

const phoneOf = (shop: Shop, counterId: string): Saved<Device> | undefined =>
  inCounterUse(shop).find(({ pairedToId }) => pairedToId === counterId)

/** The name under which a person knows the device; "Android phone" is none. */
const nameOf = ({ label, offlineTag }: Device): string =>
  label && label !== 'Android phone' ? label : offlineTag

const named = (device: Saved<Device>) => ({ id: device.id, label: nameOf(device) })

function checkJoin(
  shop: Shop,
  counterId: string,
  deviceId: string,
  known: Saved<Device> | null,
): void {
  // A till beside itself would be nobody's to sign out.
  if (known && (known.id === counterId || phoneOf(shop, known.id))) {
    refuse(409, 'IS_A_COUNTER', 'That phone is a counter with a phone of its own.')
  }
  if (!countersOf(shop).some(({ id }) => id === counterId)) {
    refuse(409, 'NOT_A_COUNTER', 'That device is not a counter of this shop.')
  }
  const phone = phoneOf(shop, counterId)
  if (phone && phone.deviceId !== deviceId) {
    refuse(409, 'COUNTER_HAS_PHONE', `This counter already has a phone: ${nameOf(phone)}.`, {
      phone: named(phone),
    })
  }
}

/**
 * The counter that a device of the counter application works beside, or null for a till of its own. A
 * device keeps the place that it has; a new one gets a free place or is refused with what there is.
 */
export function takeSeat(
  shop: Shop,
  known: Saved<Device> | null,
  deviceId: string,
  wanted: string | null,
): string | null {
  if (wanted) {
    checkJoin(shop, wanted, deviceId, known)
    return wanted
  }
  const counters = countersOf(shop)
  const hasPlace = known?.state === 'active' && known.app === 'counter'
  if (hasPlace && counters.some(({ id }) => id === (known.pairedToId ?? known.id))) {
    return known.pairedToId
  }
  if (counters.length < COUNTER_SEATS) return null
  return refuse(
    409,
    'COUNTER_SEATS_FULL',
    `This shop has all its ${COUNTER_SEATS} counters already. The owner can remove one in Orvanta.`,
    {
      counters: counters.map((counter) => {
        const phone = phoneOf(shop, counter.id)
        return { ...named(counter), companion: phone ? named(phone) : null }
      }),
    },
  )
}

/** Takes a floor phone from its counter: it becomes a till itself, or has to leave when there is no place. */
export function freePhone(shop: Shop, phone: Saved<Device>): void {
  const isFull = countersOf(shop).length >= COUNTER_SEATS
  devices(shop).change(phone.id, { pairedToId: null })
  if (isFull) endDevice(shop, phone.id, 'signedOut')
}

export function joinPhone(shop: Shop, phone: Saved<Device>, counterId: string): void {
  if (phone.platform !== 'MOB') {
    refuse(422, 'COMPANION_NOT_PHONE', 'Only a phone can be joined to a counter.')
  }
  if (shifts(shop).first({ status: 'OPEN', device: phone.deviceId })) {
    refuse(
      409,
      'SHIFT_OPEN',
      `Close the shift on ${nameOf(phone)} first: its cash is still to be counted.`,
    )
  }
  checkJoin(shop, counterId, phone.deviceId, phone)
  devices(shop).change(phone.id, { pairedToId: counterId })
}

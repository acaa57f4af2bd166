import { bareNumber } from '#/billing/bareNumber'
import type { Shop } from '#server/frame/shop'
import { openTrips } from '../../fleet/trips'
import { soundsIn } from '../names/NameBook'
import type { Said } from '../words/said'

const DRIVER = soundsIn('driver ड्राइवर')

/** Whether a driver was named who is on the road: without his name or his lorry's number it may be any of them. */
export function isDriverOut(shop: Shop, { words, facts }: Said, called: string): boolean {
  const names = soundsIn(called).filter((word) => !DRIVER.includes(word))
  return (
    words.some(({ sound }) => DRIVER.includes(sound)) &&
    openTrips(shop).some(({ vehicleNo, driver }) =>
      facts.vehicle
        ? vehicleNo === bareNumber(facts.vehicle)
        : names.every((name) => soundsIn(driver).includes(name)),
    )
  )
}

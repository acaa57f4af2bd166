import { refuse } from '../../frame/refusal'
import type { PaidElsewhere } from '../expenses/paidElsewhere'
import { isCalled, saysNothing } from '../expenses/saysNothing'
import { openTrips } from './trips'

const DRIVER = 'driver ड्राइवर ડ્રાઇવર ડ્રાઈવર'
const ADVANCE = 'advance एडवांस એડવાન્સ'
const TRIP = 'trip ट्रिप ટ્રિપ'

const wordsIn = (category: string | null, words: string): boolean =>
  words.split(' ').some((word) => (category ?? '').toLowerCase().includes(word))

/**
 * A driver on the road gets his advance on the trip: what he buys with it is the cost. Once he is settled, the trip
 * takes none any more.
 */
export const paidAsDriver: PaidElsewhere = (shop, spent) => {
  const { partyName, category, gstRateBps, contractProjectId } = spent
  if (gstRateBps > 0 || contractProjectId || !saysNothing(spent, `${DRIVER} ${TRIP}`)) return
  if (!partyName && !(wordsIn(category, DRIVER) && wordsIn(category, ADVANCE))) return
  const trip = openTrips(shop).find(
    ({ driver, settlement }) =>
      driver && !settlement && (!partyName || isCalled(driver, partyName)),
  )
  if (!trip) return
  refuse(
    409,
    'PAID_ELSEWHERE',
    partyName
      ? `${trip.driver} is on trip ${trip.tripNo}. Give him the advance there, and type here what he spends of it, like diesel. If this was for something else, type what for.`
      : 'Give a driver his advance on his trip, and type here what he spends of it, like diesel. If this was for something else, type what for.',
  )
}

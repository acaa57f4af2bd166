import type { FindOwed } from '../expenses/payOwed'
import { isCalled } from '../parties/calledSo'
import { giveAdvance } from './settle'
import { openTrips } from './trips'

/**
 * A driver on the road gets his advance on the trip: what he buys with it is the cost. Once he is settled, the trip
 * takes none any more.
 */
export const paidAsDriver: FindOwed = ({ shop, spent, leftPaise }) => {
  const { partyName, gstRateBps, contractProjectId, tdsPaise } = spent
  if (!partyName || gstRateBps > 0 || contractProjectId || tdsPaise > 0) return null
  const trip = openTrips(shop).find(
    ({ driver, settlement }) => driver && !settlement && isCalled(driver, partyName),
  )
  if (!trip) return null
  const { id, tripNo, driver: name } = trip
  return {
    name,
    owedPaise: 0,
    question: `Is this the advance of ${name} for trip ${tripNo}?`,
    paise: leftPaise,
    pay: (amountPaise) => {
      const { mode, day: givenOn, bankAccountId } = spent
      const way = mode === 'CASH' || mode === 'UPI' ? mode : 'BANK'
      giveAdvance(shop, id, { amountPaise, mode: way, givenOn, bankAccountId })
    },
  }
}

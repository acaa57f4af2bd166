import { drawnSlip } from '#/devices/print/drawnSlip'
import { FEED_AND_CUT, INITIALISE } from '#/devices/print/escpos'
import { kotTime } from './kotTime'
import type { KotTicket } from './slip'

/**
 * A kitchen ticket, or the slip that cancels one. Its own words are English, which every kitchen reads; a dish
 * and its note stand as they were typed.
 */
export const escposKot = (ticket: KotTicket, paperMm: number): Promise<Uint8Array> => {
  const { kot, stationName, where, at, by, items, cancelled = false } = ticket
  const flag = cancelled ? '' : (ticket.flag?.trim() ?? '')
  return drawnSlip((slip) => {
    const loud = (text: string) => slip.bold(() => slip.tall(() => slip.text(text)))
    slip.raw(...INITIALISE)
    slip.centre(true)
    slip.bold(() => {
      slip.large(() => slip.text(`${cancelled ? 'CANCEL KOT' : 'KOT'} ${kot}`))
      if (stationName) slip.text(stationName.toUpperCase())
    })
    slip.centre(false)
    slip.pair(where, kotTime(at))
    if (by) slip.text(`By: ${by}`)
    if (ticket.bringTo) slip.text(`To: ${ticket.bringTo}`)
    if (flag) {
      slip.rule()
      loud(`!! ${flag}`)
    }
    slip.rule()
    for (const { qty, name, note } of items) {
      loud(`${qty} x ${name}`)
      if (note?.trim()) slip.text(`>> ${note.trim()}`)
    }
    slip.rule()
    const count = `${items.length} ${items.length === 1 ? 'item' : 'items'}`
    slip.pair(count, cancelled ? 'DO NOT MAKE' : '')
    slip.raw(...FEED_AND_CUT)
  }, paperMm)
}

import type { Seat } from '#/sell/till/rules/seats'

/** A floor phone never sells, and neither does a counter at which only floor staff stand. */
export const counterHome = ({
  seat,
  maySell,
}: {
  seat: Seat['kind']
  maySell: boolean
}): 'sell' | 'hub' => (seat === 'counter' && maySell ? 'sell' : 'hub')

import { shopDay, shopMinutes, textOfMinutes } from '../rules/shopClock'

const MONTHS = 'Jan Feb Mar Apr May Jun Jul Aug Sep Oct Nov Dec'.split(' ')

/** "7 Mar 09:05", by the shop's clock and in English, as all of a slip's own words. */
export function kotTime(at: number): string {
  const [, month, day] = shopDay(at).split('-')
  return `${Number(day)} ${MONTHS[Number(month) - 1] ?? ''} ${textOfMinutes(shopMinutes(at))}`
}

import { indiaDay, startOfDay } from '#/billing/indiaDay'
import { dayPlus } from '#/billing/lawDays'
import type { Shop } from '../../frame/shop'
import { dice } from '../dice'
import { openAccounts } from '../seedBanking'
import { seedOrders } from '../seedOffers'
import { DAILY } from './baskets'
import { isClosed, moreOn } from './calendar'
import { Customers } from './Customers'
import { Shelves } from './Shelves'
import { Suppliers } from './Suppliers'
import { bringStatement, keepUp } from './upkeep'
import { Wishes } from './Wishes'

/** Sets the server’s clock; null is the time that it is. */
export type SetClock = (to: number | null) => void

const DAYS = 70
/** On these days of it somebody comes back with something. */
const GOODS_BACK = [24, 57]
const MINUTE = 60_000
const OPENS = 8 * 60
const CLOSES = 21 * 60

const at = (day: string, minutes: number): number => startOfDay(day) + minutes * MINUTE

export const beginningBefore = (now: number): number => at(dayPlus(indiaDay(now), -DAYS), 7 * 60)

/**
 * Ten weeks of a grocery, until last night. Each day is lived as its people would, by what answers them, so that whatever
 * hangs on a bill is there, too. The same days are the same each time.
 */
export function livePast(shop: Shop, setClock: SetClock): void {
  const roll = dice(48_271)
  const first = indiaDay(shop.db.now())
  const accounts = openAccounts(shop, first, { cashPaise: 22_000_00, bankPaise: 1_15_000_00 })
  const shelves = new Shelves(shop)
  shelves.watch(Object.keys(DAILY))
  const suppliers = new Suppliers(shop, shelves)
  const customers = new Customers(shop, shelves, new Wishes(shelves, roll))
  for (let since = 0; since < DAYS; since++) {
    const day = dayPlus(first, since)
    setClock(at(day, 7 * 60))
    if (!isClosed(day)) suppliers.fillShelves(day)
    setClock(at(day, OPENS + 5))
    keepUp(shop, day, accounts)
    suppliers.payDue(day)
    if (isClosed(day)) continue
    const visits = [
      ...customers.khata(day, since),
      ...Array.from({ length: 5 + roll(5) + moreOn(day) }, () => () => customers.serve(day)),
    ]
    const apart = (CLOSES - OPENS) / (visits.length + 1)
    for (const [turn, visit] of visits.entries()) {
      setClock(at(day, OPENS + Math.round(apart * (turn + 0.6)) + roll(20)))
      visit()
    }
    if (GOODS_BACK.includes(since)) customers.takeBack('The pack was torn')
  }
  setClock(at(dayPlus(first, DAYS - 1), CLOSES + 30))
  bringStatement(shop, accounts.bank)
  // With an advance, which whoever adds up their own day would look for.
  seedOrders(shop)
  setClock(null)
}

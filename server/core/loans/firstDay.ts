import { indiaDay } from '#/billing/indiaDay'
import type { Shop } from '../../frame/shop'
import { countedOn, moneyAccounts } from '../banking/accounts'
import { FIRST_DAY } from '../books/voucher'
import { businessOf } from '../business/business'

/** From when on the shop's books know what its bank had: it signed up then, or counted a balance of before. */
export function firstDayOf(shop: Shop): string {
  const counted = moneyAccounts(shop)
    .list({ where: { type: 'BANK' } })
    .map(countedOn)
    .filter((day) => day !== FIRST_DAY)
  return [indiaDay(businessOf(shop).createdAt), ...counted].toSorted()[0]!
}

import { nameOfUnit } from '#/desks/realty/rules/unitWords'
import type { Shop } from '../../frame/shop'
import { contacts } from '../parties/parties'
import { stagesByUnit, units } from './units'

/** The stages that fall due until then and have no bill yet: nobody has asked their buyers. */
export function stagesDue(shop: Shop, until: string) {
  const all = stagesByUnit(shop)
  return units(shop)
    .list({ where: { status: 'BOOKED' } })
    .flatMap((unit) => {
      const buyer = contacts(shop).find(unit.buyerContactId ?? '')
      if (!buyer) return []
      return (all.get(unit.id) ?? []).flatMap(({ invoiceId, dueOn, label, amountPaise }) =>
        invoiceId === null && dueOn !== null && dueOn <= until
          ? { buyer, number: `${nameOfUnit(unit)}: ${label}`, dueOn, amountPaise }
          : [],
      )
    })
}

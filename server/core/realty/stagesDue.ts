import { nameOfUnit } from '#/desks/realty/rules/unitWords'
import type { Shop } from '../../frame/shop'
import { contacts } from '../parties/parties'
import { stageBills } from './stageBills'
import { isBilled, stagesByUnit, units } from './units'

/** The stages that fall due until then and have no bill yet, with the GST that their buyers will be asked for. */
export function stagesDue(shop: Shop, until: string) {
  const all = stagesByUnit(shop)
  return units(shop)
    .list({ where: { status: 'BOOKED' } })
    .flatMap((unit) => {
      const buyer = contacts(shop).find(unit.buyerContactId ?? '')
      if (!buyer) return []
      return (all.get(unit.id) ?? []).flatMap((stage) => {
        const { id, dueOn, label } = stage
        if (isBilled(stage) || dueOn === null || dueOn > until) return []
        const { totalPaise: amountPaise } = stageBills.preview(shop, [id])
        return { buyer, number: `${nameOfUnit(unit)}: ${label}`, dueOn, amountPaise }
      })
    })
}

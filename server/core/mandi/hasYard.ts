import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'

/** Whether farmers bring their crop to be sold here, and not only milk, or bags to be stored. Older yards have no sections. */
export function hasYard(shop: Shop): boolean {
  const { industryType, tradeSections } = businessOf(shop)
  return (
    industryType === 'mandi' && (tradeSections.length === 0 || tradeSections.includes('general'))
  )
}

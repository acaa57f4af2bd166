import type { PricedThing, PriceListItem } from '../client'

interface SlabChoice {
  key: string
  name: string
  thing: PricedThing
}

/** The items and services of a list, each once, in the order of its rows. */
export function slabChoices(rows: readonly PriceListItem[]): SlabChoice[] {
  const choices = new Map<string, SlabChoice>()
  for (const { productId, product, serviceItem } of rows) {
    const name = product?.name ?? serviceItem?.name
    if (!name) continue
    if (productId) choices.set(productId, { key: productId, name, thing: { productId } })
    else if (serviceItem) {
      const key = `svc:${serviceItem.id}`
      choices.set(key, { key, name, thing: { serviceItemId: serviceItem.id } })
    }
  }
  return [...choices.values()]
}

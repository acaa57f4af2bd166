import { qtyMillis } from './quantities'

/** An add-on names the dish that it comes on. */
interface Dish {
  id: string
  comesOn?: string | null
}

/** Each add-on right after its dish, as the cook puts them together. */
export function besideTheirDishes<D extends Dish>(dishes: readonly D[]): D[] {
  const ids = new Set(dishes.map(({ id }) => id))
  return dishes
    .filter(({ comesOn }) => !comesOn || !ids.has(comesOn))
    .flatMap((dish) => [dish, ...dishes.filter(({ comesOn }) => comesOn === dish.id)])
}

/**
 * How much of an add-on there is once there is more or less of its dish. Said twice, by the phone and for it by the
 * server, it comes to the same.
 */
export function addOnQty(addOn: string, before: string, after: string): string {
  const millis = qtyMillis(addOn)
  return millis === qtyMillis(before) || millis > qtyMillis(after) ? after : addOn
}

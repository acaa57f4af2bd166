/*
 * Keeps the last list of brand discounts from the server in memory, so that it can be had at once
 * without a request. A read fills the list, a change empties it, and the callback given to
 * forgetWithShop empties it too. That callback also raises a counter, by which a read that is
 * still waiting can tell that its answer came too late to be kept. After a change nothing is
 * fetched by itself: the list stays null until the next read.
 */
import type { Keyed } from '#/net/requestHeaders'
import { forgetWithShop } from '#/store/owner/shopMemory'
import { type BrandDiscount, listBrandDiscounts, setBrandDiscount } from './client'

/**
 * Null means that nothing is kept; an empty array is a real answer, of a shop without brand
 * discounts.
 */
let kept: readonly BrandDiscount[] | null = null
/** Another shop must not buy with them. */
let shop = 0
forgetWithShop(() => {
  kept = null
  // Emptying the list is not enough: a request already under way would fill it again with its
  // answer. The new number makes the comparison in readBrandDiscounts fail for it.
  shop++
})

/**
 * Asks for nothing and does not wait, so a caller that gets null has to call readBrandDiscounts
 * for the list.
 */
export const cachedBrandDiscounts = (): readonly BrandDiscount[] | null => kept

/**
 * Goes to the server on each call, even when a list is kept. If the request fails, the error
 * reaches the caller and the kept list stays as it was.
 */
export async function readBrandDiscounts(): Promise<readonly BrandDiscount[]> {
  // Must be read before the await: taken afterwards, it would equal the counter every time and the
  // check would let any answer through.
  const asked = shop
  const { items } = await listBrandDiscounts()
  // Say the counter was 0 at the start and the callback ran during the wait: 0 is compared with 1,
  // and the answer is not kept. The caller still gets it as the result.
  if (asked === shop) kept = items
  return items
}

/**
 * Saves one brand's discount in basis points, so 250 stands for 2.5%, and 0 removes it. The keyed
 * value is handed on to the request unchanged.
 */
export async function changeBrandDiscount(
  brandName: string,
  discountBps: number,
  keyed: Keyed,
): Promise<void> {
  await setBrandDiscount(brandName, discountBps, keyed)
  // Reached only once the server has taken the change; when the call above rejects, the kept list
  // stays. The list is dropped and not patched, because the answer of the call is not used here.
  kept = null
}

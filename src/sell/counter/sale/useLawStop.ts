import { useBarMode, useSellerFssai } from '#/billing/useSeller'
import { tr } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'
import { liquorStop } from '#/sell/bill/rules/liquorBand'

/**
 * What the server refuses of every bill with these items, however it is paid: it would refuse them long
 * after the customers have left with their goods.
 */
export function useLawStop(
  items: readonly Pick<Product, 'isLiquor'>[],
  sellsFood: boolean,
): string | null {
  const fssai = useSellerFssai(sellsFood)
  const barMode = useBarMode()
  if (fssai === 'missing') {
    // A till has no menu for it.
    return tr(
      'A food shop must print its 14-digit FSSAI number on every bill. The owner adds it in Orvanta, under Menu › Settings › Your business. No number yet? “Issue bills without it” stands there, too.',
    )
  }
  const liquor = barMode === undefined ? null : liquorStop(barMode, items)
  return liquor && tr(liquor)
}

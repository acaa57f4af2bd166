/*
 * Tells, while a list price is being typed, what the customer pays once GST is added, and warns
 * when the item would be cheaper without the list. The tax comes from the product or the service
 * as of today in India, and customerPays does the comparison.
 */
import { indiaDay } from '#/billing/indiaDay'
import { type ServiceItem, serviceTaxInput } from '#/billing/serviceItem'
import { itemTaxInput } from '#/billing/taxInput'
import { formatPaise, rupeesToPaise } from '#/billing/units'
import { useNoGst } from '#/billing/useSeller'
import { trf } from '#/i18n/tr'
import { useBillingPrefs } from '#/settings/business/useBillingPrefs'
import type { Product } from '#/store/records/Product'
import { isGstInPrice } from '#/trade/rules/jewels/isGstInPrice'
import { isJewelItem } from '#/trade/rules/jewels/jewelLine'
import { Words } from '#/ui/Words'
import { customerPays } from '../rules/customerPays'

interface CustomerPaysNoteProps {
  /** As it is typed. */
  price: string
  product?: Product | undefined
  service?: ServiceItem | undefined
}

/** A list names prices before GST: who types what customers shall pay charges them more than everybody. */
export function CustomerPaysNote({ price, product, service }: CustomerPaysNoteProps) {
  // Liquor is treated like a shop without GST, whatever the shop itself is.
  const noGst = Boolean(useNoGst()) || product?.isLiquor === true
  const usual = useBillingPrefs()?.priceIncludesTaxDefault ?? false
  const paise = rupeesToPaise(price)
  // The product comes first if both are given. With neither there is no tax input, and the note
  // stays away.
  const tax = product
    ? itemTaxInput(product, noGst, indiaDay())
    : service && serviceTaxInput(service, noGst, indiaDay())
  // An ornament is priced by its weight, whatever a list says.
  if (paise === null || !tax || isJewelItem(product?.tradeFields)) return null
  // A usual price of 0 is passed as null, as if the item had none.
  const { paysPaise, ownPaise, isMore } = customerPays(paise, {
    pricePaise: (product ?? service)?.sellingPricePaise || null,
    isGstInPrice: isGstInPrice(product, usual),
    tax,
  })
  // At a GST rate of 0 the first sentence is dropped, so the warning can stand alone; with
  // neither, nothing is drawn.
  const words = [
    tax.gstRateBps > 0 && trf('GST comes on top: the customer pays {0}.', formatPaise(paysPaise)),
    isMore && trf('Without this list it is cheaper: {0}.', formatPaise(ownPaise ?? 0)),
  ].filter(Boolean)
  if (words.length === 0) return null
  return <Words tone={isMore ? 'warning' : 'plain'}>{words.join(' ')}</Words>
}

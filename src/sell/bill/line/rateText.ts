/*
 * Puts into words what a line is charged at and what still keeps it from being billed. Services
 * and products take separate paths, and parts that do not apply are dropped before the rest is
 * joined. A bill of supply names no GST rate and does not miss one either.
 */
import { withCodeName } from '#/billing/codeName'
import { serviceRateOn } from '#/billing/serviceItem'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { isJewelItem } from '#/trade/rules/jewels/jewelLine'
import { dotted } from '#/ui/dotted'
import type { LineProps } from './LineProps'

/**
 * With the unit "kg" the price ends in "/kg"; with none it stands alone.
 */
const each = (paise: number, unit: string | null): string =>
  unit ? `${formatPaise(paise)}/${unit}` : formatPaise(paise)

/** The line's code, tax and price: that of its price list, else the one in the catalogue. */
export function rateText({ row, view, setting }: LineProps): string {
  const { product, service } = row
  const { billOfSupply } = setting.modes
  const { rateBps } = view
  // Null unless a price list set the price, so a price typed on the line does not pass for the
  // listed one.
  const listedPaise = view.isListed ? view.pricePaise : null
  if (service) {
    const { exempt } = serviceRateOn(service, setting.day)
    const servicePaise = listedPaise ?? service.sellingPricePaise
    // Rates are in hundredths of a percent: 1800 reads as 18%. A missing rate is left blank here,
    // since missingTexts tells of it.
    const tax = exempt ? tr('Exempt') : rateBps === null ? '' : trf('GST {0}%', rateBps / 100)
    return [
      service.sacCode ? trf('SAC {0}', service.sacCode) : '',
      billOfSupply ? '' : tax,
      servicePaise === null ? tr('No price — type it') : each(servicePaise, service.unit),
    ]
      .filter(Boolean)
      .join(' · ')
  }
  if (!product) return ''
  const paise = listedPaise ?? product.sellingPricePaise
  // A listed price is for the unit on the row, while the catalogue's is for the product's own
  // unit. Taking the row's unit for both would put the price of one unit against another.
  const unit = (listedPaise !== null && row.unit) || product.unit
  const price = each(paise, unit)
  if (product.isLiquor) return `${tr('No GST')} · ${price}`
  // A rate of 0 still counts as taxed and reads "GST 0%"; only null means that there is none to
  // show.
  const isTaxed = !billOfSupply && rateBps !== null
  // The selling price of an ornament counts for nothing.
  if (isJewelItem(product.tradeFields)) {
    // False when not taxed, which leaves only the words on the rate board to be told.
    const tax = isTaxed && trf('HSN {0} · GST {1}%', product.hsnCode || '—', rateBps / 100)
    return dotted([tax, tr('by rate board')])
  }
  // A shop without GST need not have any codes.
  if (setting.sections.hsnColumn && (isTaxed || product.hsnCode)) {
    const [code, sells] = [product.hsnCode || '—', formatPaise(paise)]
    const told = isTaxed
      ? trf('HSN {0} · GST {1}% · {2}/{3}', code, rateBps / 100, sells, unit)
      : trf('HSN {0} · {1}/{2}', code, sells, unit)
    // The finished text goes in with its code, which may be the dash that stands for a missing
    // one.
    return withCodeName(told, code)
  }
  return isTaxed ? `${trf('GST {0}%', rateBps / 100)} · ${price}` : price
}

/** Why the line cannot be billed yet. */
export function missingTexts({ row, view, setting }: LineProps, hasGst: boolean): string[] {
  const { product, service } = row
  // Only null is missing; a rate of 0 is an answer.
  const isRateMissing = !setting.modes.billOfSupply && view.rateBps === null
  // Every reason that applies is kept, so a service can lack both its rate and its code. An empty
  // list means that nothing here holds the line back, which is what isFinished tests.
  return [
    isRateMissing && product ? tr('No GST rate — set it on the item') : '',
    isRateMissing && service ? tr('No GST rate — set it on the service') : '',
    hasGst && service && !service.sacCode
      ? tr('No SAC on this service — set it under Services')
      : '',
  ].filter(Boolean)
}

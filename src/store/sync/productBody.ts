import { knowsTradeFields } from '../../billing/invoiceBody'
import type { AskCaNote } from '../../billing/rateBook'
import type { Product } from '../records/Product'
import { heldBusiness } from './business'
import { filled } from './contactBody'

type Fields = Record<string, unknown>

/** What an item's body needs beside the item. */
export interface ItemContext {
  categoryIds: ReadonlySet<string>
  askCa: Readonly<Record<string, AskCaNote>>
}

const without = (fields: Fields, isLeftOut: (value: unknown) => boolean): Fields =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => !isLeftOut(value)))

const isAbsent = (value: unknown) => value === undefined
const isNothing = (value: unknown) => value === undefined || value === null

/** Fields of single trades and of the item's page. */
export function productExtras(item: Product, patch: boolean, context: ItemContext): Fields {
  const { categoryId, description, isLiquor, notForSale, ownCessRateBps, tradeFields } = item
  const business = heldBusiness()
  const knowsTrade = knowsTradeFields(business)
  const sendsCess = knowsTrade && !isLiquor && (patch || ownCessRateBps !== 0)
  const liquor = isLiquor || (patch && business?.barMode ? false : undefined)
  return without(
    {
      categoryId: categoryId && context.categoryIds.has(categoryId) ? categoryId : null,
      aliases: item.aliases,
      notForSale: patch ? notForSale : notForSale || null,
      customFields: filled(item.customFields),
      saltComposition: item.saltComposition,
      drugSchedule: item.drugSchedule,
      articleNo: item.articleNo,
      brand: item.brand,
      season: item.season,
      gender: item.gender,
      autoPart: item.autoPart,
      tradeFields: knowsTrade ? filled(tradeFields) : undefined,
      description: patch ? description : description || null,
      defaultCessBps: sendsCess ? ownCessRateBps : undefined,
      isLiquor: liquor,
    },
    patch ? isAbsent : isNothing,
  )
}

/** In a patch a null clears what the server has, once this phone knows the item's prices. */
export function pricingBody(item: Product, patch: boolean): Fields {
  const { unitRates, purchasePricePaise } = item
  const clears = patch && Boolean(item.raw.unit_rates)
  return {
    ...without(
      {
        mrpPaise: item.mrpPaise,
        minSellingPricePaise: item.minSellingPricePaise,
        defaultDiscountBps: item.defaultDiscountBps,
        defaultDiscountPaise: item.defaultDiscountPaise,
        priceIncludesTax: item.priceIncludesTax,
        unitRates: unitRates.length > 0 ? unitRates : null,
        negativeStockPolicy: item.negativeStockPolicy,
      },
      clears ? isAbsent : isNothing,
    ),
    ...(purchasePricePaise === null ? {} : { purchasePricePaise }),
  }
}

const common = (item: Product): Fields => ({
  name: item.name,
  hsnCode: item.hsnCode || undefined,
  unit: item.unit,
  sellingPricePaise: item.sellingPricePaise,
  defaultGstRateBps: item.gstRateBps ?? undefined,
})

/** A new item as the server takes it; a size or colour names its main item by the server's id. */
export const newProductBody = (
  item: Product,
  parentServerId: string | null,
  context: ItemContext,
): Fields =>
  without(
    {
      ...common(item),
      tracksBatches: item.tracksBatches,
      tracksSerials: item.tracksSerials || undefined,
      gstVariant: item.gstVariant ?? undefined,
      sku: item.sku ?? undefined,
      barcode: item.barcode ?? undefined,
      ...productExtras(item, false, context),
      askCa: context.askCa[item.id],
      ...pricingBody(item, false),
      parentProductId: parentServerId ?? undefined,
      variantSize: item.variantSize ?? undefined,
      variantColour: item.variantColour ?? undefined,
    },
    isAbsent,
  )

export const changedProductBody = (item: Product, context: ItemContext): Fields =>
  without(
    {
      ...common(item),
      gstVariant: item.gstVariant ?? undefined,
      sku: item.sku ?? undefined,
      barcode: item.barcode ?? undefined,
      // Left out, a size or colour that was taken off would come back with the next pull.
      ...(item.parentProductId
        ? { variantSize: item.variantSize, variantColour: item.variantColour }
        : {}),
      ...pricingBody(item, true),
      ...productExtras(item, true, context),
      askCa: context.askCa[item.id],
    },
    isAbsent,
  )

import { markNeedsGstAnswer, rememberAskCa } from '#/billing/gstAnswers'
import { askCaBody } from '#/billing/legalRate'
import type { AskCaNote } from '#/billing/rateBook'
import { sameValues } from '#/billing/sameValues'
import { percentToBps, typedPaise } from '#/billing/typedFields'
import { changesIn } from '#/masters/rules/changesIn'
import type { ItemPlan } from '#/sell/bill/rules/itemPlan'
import type { Product } from '#/store/records/Product'
import {
  addProduct,
  applyToSizes,
  setProductBatchTracking,
  updateProduct,
} from '#/store/writes/items'
import type { DraftGst } from '../gst/rules/gstOfDraft'
import { draftName, type ItemDraft, savedDraft } from './rules/itemDraft'
import { pricingOf } from './rules/pricingText'
import { stockKindOf } from './rules/problemOf'
import { sizeChanges } from './rules/sizeChanges'
import { openingStockOf } from './rules/stockText'

export interface ItemToSave {
  draft: ItemDraft
  gst: DraftGst
  plan: ItemPlan
  editing: Product | undefined
  variantOf: Product | undefined
  keepsStock: boolean
  /** As it stood before the form changed it. */
  reorderLevel: string
  /** Nobody could ask whether the code's rate hangs on a question. */
  isUnasked: boolean
}

/** What both a new item and a changed one are written from. */
function valuesOf({ draft, gst }: ItemToSave) {
  const { pricing } = pricingOf(draft.pricing, draft.unit)
  const sellingPricePaise = typedPaise(draft.price) ?? 0
  // The form keeps its button shut until it can be read, and the writes refuse a price that is missing.
  if (!pricing) throw new Error()
  return {
    hsnCode: draft.hsn.trim(),
    unit: draft.unit,
    sellingPricePaise,
    gstRateBps: gst.rateBps,
    gstVariant: gst.answer?.variant ?? null,
    imageDataUrl: draft.photo,
    sku: draft.sku,
    barcode: draft.barcode,
    cessRateBps: percentToBps(draft.cess),
    pricing,
  }
}

async function add(item: ItemToSave): Promise<Product> {
  const { draft, plan, variantOf, keepsStock } = item
  return addProduct({
    ...draft.extras,
    ...valuesOf(item),
    name: draftName(draft, variantOf),
    ...(draft.isLiquor && { isLiquor: true }),
    tracksBatches: plan.batch !== 'off' && draft.tracksBatches,
    tracksSerials: plan.serial !== 'off' && draft.tracksSerials,
    ...(variantOf && {
      parentProductId: variantOf.id,
      variantSize: draft.size,
      variantColour: draft.colour,
    }),
    stock: keepsStock ? openingStockOf(draft.stock, stockKindOf(draft, true)) : {},
  })
}

async function change(editing: Product, item: ItemToSave): Promise<Product> {
  const { draft, reorderLevel } = item
  // The server may refuse this one: then nothing else is written either.
  if (draft.tracksBatches !== editing.tracksBatches) {
    await setProductBatchTracking(editing, draft.tracksBatches)
  }
  const values = valuesOf(item)
  const level = draft.stock.reorderLevel.trim()
  // Worked out before the item has them too.
  const passedOn = draft.withSizes
    ? sizeChanges(editing, { ...values, extras: draft.extras })
    : null
  const saved = savedDraft(editing)
  const { unitRates } = pricingOf(saved.pricing, saved.unit).pricing ?? {}
  const hasSamePacks = sameValues(values.pricing.unitRates, unitRates)
  await updateProduct(editing, {
    ...changesIn(draft.extras, saved.extras),
    ...values,
    pricing: { ...values.pricing, ...(hasSamePacks && { unitRates: editing.unitRates }) },
    name: draft.name,
    ...((draft.isLiquor || editing.isLiquor) && { isLiquor: draft.isLiquor }),
    ...(editing.parentProductId && { variantSize: draft.size, variantColour: draft.colour }),
    ...(level !== reorderLevel && { reorderLevel: level }),
  })
  if (passedOn) await applyToSizes(editing, passedOn)
  return editing
}

/** Writes the item on the phone, from where the next sync takes it; gives the question to the accountant. */
export async function saveItem(
  item: ItemToSave,
): Promise<{ saved: Product; asked: AskCaNote | null }> {
  const { editing, draft, gst, isUnasked } = item
  const saved = editing ? await change(editing, item) : await add(item)
  await markNeedsGstAnswer(saved.id, isUnasked && !draft.isLiquor)
  const { askCa = null } =
    gst.isLocked || gst.shared.length > 0 ? askCaBody(draft.askCa, percentToBps) : {}
  if (askCa) await rememberAskCa(saved.id, askCa)
  return { saved, asked: askCa }
}

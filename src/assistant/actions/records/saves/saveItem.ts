/*
 * Saves new and changed items, and changed services, from what was said on the card. Names,
 * prices, units and HSN codes are checked before the write, and the GST rate is found from the
 * code unless the trade's dish defaults bring one. Goods are written on this phone and synced
 * afterwards, so they can be saved offline, while a service needs the internet. What the card
 * cannot settle is thrown as a refusal that points to the form.
 */
import { hsnTooShort } from '#/billing/gstQuestions'
import { present } from '#/billing/present'
import { rateOfCode } from '#/billing/rateOfCode'
import { cachedSeller } from '#/billing/seller'
import { type SaveContext, type SaveResult, needInternet } from '#/trade/rules/guide/guideSave'
import type { ItemFields, PreparedOf } from '#/assistant/rules/preparedAction'
import { HSN_RE } from '#/billing/taxCodes'
import { dishStart } from '#/desks/restaurant/rules/dishStart'
import { tr } from '#/i18n/tr'
import { defaultItemUnit } from '#/masters/items/form/rules/packFactor'
import { unitFromSpoken } from '#/masters/items/form/rules/units'
import { updateServiceItem } from '#/sell/bill/addons/services/client'
import { findLocalProduct } from '#/sell/bill/localFinders'
import { itemPatchOf } from '#/sell/issued/change/rules/recordPatch'
import { itemStartOf } from '#/sell/issued/change/rules/recordStart'
import { hasGst } from '#/store/numbers/documentKind'
import { addProduct, updateProduct } from '#/store/writes/items'
import { cleanRate } from './cleanRate'
import { forForm, found, nothingToChange, unsent, sendSoon } from './found'

export interface ItemContext extends SaveContext {
  trade: string | null
  /** The unit in which this trade mostly sells. */
  defaultUnit: string
  /** How many digits the law asks of this business. */
  hsnDigits: number
  /** New goods of the trade are kept by batch, as a medicine is. */
  inBatches: boolean
}

const noCode = () => forForm(tr('That HSN code is not a number. Open the form to change it.'))

/**
 * The shape is tested first, so text that is no code gets its own sentence and not the one about
 * too few digits.
 */
function judgeCode(code: string, { hsnDigits }: ItemContext): void {
  if (!HSN_RE.test(code)) throw noCode()
  if (hsnTooShort(code, hsnDigits)) {
    throw forForm(tr('This shop asks for a 6-digit HSN code. Open the form to add it.'))
  }
}

/** In which timber is sold: a unit that shops add by themselves. */
const CUBIC_FEET = 'CFT'

export async function saveNewItem(
  prepared: PreparedOf<'item'>,
  context: ItemContext,
): Promise<SaveResult> {
  const start = itemStartOf(prepared)
  const { sellingPricePaise, purchasePricePaise, mrpPaise } = start
  if (!start.name.trim()) throw forForm(tr('Say the name of the item.'))
  // Zero counts as no price, so a new item cannot be saved for nothing from the card.
  if (!sellingPricePaise || sellingPricePaise < 0) {
    throw forForm(tr('Say the selling price of the item. Or open the form to type it.'))
  }
  const seller = await cachedSeller()
  const needsCode = hasGst(seller)
  const dish = dishStart(context.trade, {
    editing: false,
    variant: false,
    givenHsn: start.hsnCode,
    itcScheme: seller.itcScheme,
  })
  // A code that was given wins over the dish's; a blank one falls through to it, and with neither
  // the code is an empty string.
  const hsnCode = (start.hsnCode?.trim() || dish?.hsn) ?? ''
  if (needsCode && !hsnCode) {
    throw forForm(tr('This item needs an HSN code to find its GST rate. Open the form to add it.'))
  }
  if (hsnCode) judgeCode(hsnCode, context)
  // A shop with GST must end up with a rate, so cleanRate throws where none is certain. Without
  // GST the plain lookup may give null, and the item is saved without a rate.
  const read = needsCode ? cleanRate : rateOfCode
  // A rate that comes with the dish is used without looking the code up.
  const gstRateBps = dish?.gstBps ?? (hsnCode ? await read(hsnCode, context.online) : null)
  const pricing = present({ purchasePricePaise, mrpPaise })
  const name = start.name.trim()
  // Used when the spoken unit is not recognised: first the unit usual for this name and code, then
  // the trade's default.
  const usualUnit = defaultItemUnit(context.trade, { name, hsn: hsnCode }) || context.defaultUnit
  const item = await unsent(() =>
    addProduct({
      name,
      hsnCode,
      unit: start.unit === CUBIC_FEET ? start.unit : (unitFromSpoken(start.unit) ?? usualUnit),
      sellingPricePaise,
      gstRateBps,
      tracksBatches: context.inBatches,
      ...(Object.keys(pricing).length > 0 && { pricing }),
    }),
  )
  sendSoon()
  return { name: item.name, queued: !context.online }
}

/** Services are kept by the server: this phone has only a copy for its bills. */
export async function saveEditService(
  id: string,
  changes: ItemFields,
  { online, keyed }: SaveContext,
): Promise<SaveResult> {
  // Name and selling price are all that is taken for a service; changes to other fields alone end
  // in the refusal below.
  const { name, sellingPricePaise } = itemPatchOf(changes)
  const patch = present({ name, sellingPricePaise })
  if (Object.keys(patch).length === 0) throw nothingToChange()
  needInternet({ online })
  // Left outside unsent because the request may have arrived even if it fails; keyed goes along
  // with it.
  const service = await updateServiceItem(id, patch, keyed)
  sendSoon()
  return { name: service.name, queued: false }
}

export async function saveEditItem(
  id: string,
  changes: ItemFields,
  context: ItemContext,
): Promise<SaveResult> {
  const item = await found(findLocalProduct(id))
  const { name, unit, hsnCode, sellingPricePaise, ...prices } = itemPatchOf(changes)
  // A code was typed but did not come through into the patch. Refusing here keeps the other
  // changes from being saved without it, and has to come before the next check, which would call a
  // lone bad code nothing to change.
  if (changes.hsnCode?.trim() && hsnCode === undefined) throw noCode()
  if (Object.keys(itemPatchOf(changes)).length === 0) throw nothingToChange()
  if (hsnCode !== undefined) {
    // A bottle of liquor has no HSN code under GST.
    if (item.isLiquor) throw noCode()
    judgeCode(hsnCode, context)
  }
  // Typing the same code again looks up no rate and hands on neither rate nor variant, so a choice
  // made earlier for this code is not touched.
  const isOtherCode = hsnCode !== undefined && hsnCode !== item.hsnCode
  const read = hasGst(await cachedSeller()) ? cleanRate : rateOfCode
  const gstRateBps = isOtherCode ? await read(hsnCode, context.online) : undefined
  // A unit that is not recognised is kept as it was said. When one of the remaining prices
  // changes, the item's unitRates are handed over in the same pricing object.
  await unsent(() =>
    updateProduct(
      item,
      present({
        name,
        // "Kilo" is no unit of a bill; KGS is.
        unit: unit === undefined ? undefined : (unitFromSpoken(unit) ?? unit),
        hsnCode,
        ...(isOtherCode && { gstRateBps, gstVariant: null }),
        sellingPricePaise,
        ...(Object.keys(prices).length > 0 && {
          pricing: { unitRates: item.unitRates, ...prices },
        }),
      }),
    ),
  )
  sendSoon()
  // The old name stands in when the edit did not change it.
  return { name: name ?? item.name, queued: !context.online }
}

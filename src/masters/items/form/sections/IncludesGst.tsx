/*
 * Works out what one unit costs the customer at the typed price, and warns when that is over the
 * MRP. The draft's price, cess and GST choice make up a bill line, which gets its slab rate and
 * then goes through computeLine, as a sale would. The chips change only whether the price includes
 * GST; the sums follow on the next render, since nothing is stored here.
 */
import { computeLine } from '#/billing/computeLine'
import { overMrpPaise } from '#/billing/lineChecks'
import { type PriceSlab, withSlabRate } from '#/billing/priceSlabs'
import { dearerRates } from '#/billing/slabWords'
import { hsnNeedsSlabs } from '#/billing/taxInput'
import { percentToBps } from '#/billing/typedFields'
import { formatPaise, rupeesToPaise } from '#/billing/units'
import { useNoGst } from '#/billing/useSeller'
import { isJewelItem } from '#/trade/rules/jewels/jewelLine'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Chips } from '#/ui/doc/Chips'
import { Section } from '#/ui/doc/Section'
import type { PricingText } from '../rules/pricingText'
import type { ItemFormState } from '../useItemForm'

/** The rates that hang on the price: null for one that has none, undefined while nobody has told them. */
function slabsOfForm({ gst, editing }: ItemFormState): readonly PriceSlab[] | null | undefined {
  // The order matters: a zero rate or a code without slabs settles it as null. Otherwise the
  // code's record comes first, then the slabs saved with the item, but only while its code is
  // unchanged, as they belong to that code.
  const { code, record, rateBps } = gst
  if (rateBps === 0 || !hsnNeedsSlabs(code)) return null
  return record?.slabs ?? (editing?.hsnCode === code ? editing.gstRateSlabs : undefined)
}

/** Stands right under the price: who copies it from the packet must see what the customer will pay. */
export function IncludesGst({ form }: { form: ItemFormState }) {
  const { draft, change, gst, plan, includesByDefault } = form
  // Under the composition scheme items have codes and rates, and bills no GST.
  const noGst = Boolean(useNoGst())
  const { pricing, extras, isLiquor } = draft
  // Stands after the hook above, because React needs the same hooks to run in each render.
  if (!form.hasGst || isLiquor || isJewelItem(extras.tradeFields)) return null
  const price = rupeesToPaise(draft.price)
  // An empty choice follows the shop's default, so it moves with that setting; "yes" and "no" hold
  // for this item alone.
  const isInside = pricing.inclusive === '' ? includesByDefault : pricing.inclusive === 'yes'
  const slabs = noGst ? null : slabsOfForm(form)
  // One unit, in thousandths. A price of ₹100 at 18% without cess or slabs makes 11800 paise with
  // GST on top, 1800 of it tax; ₹118 with GST inside comes to the same. An unreadable price counts
  // as 0, which hides the sentence on what the customer pays.
  const priced = {
    qtyMillis: 1000,
    unitPricePaise: price ?? 0,
    gstRateBps: noGst ? 0 : (gst.rateBps ?? 0),
    cessRateBps: noGst ? 0 : (percentToBps(draft.cess) ?? 0),
    // As on a bill within the state, where half goes to each.
    evenTax: true,
    priceIncludesTax: isInside,
  }
  // The slab rate must be set before the tax is computed, since it depends on the price. While the
  // slabs are undefined the sum may rest on the wrong rate, so the sentence below is held back.
  const line = computeLine(withSlabRate(priced, slabs))
  // Shown outside the pricing block, so the warning appears even where the plan has the GST choice
  // switched off.
  const over = overMrpPaise(rupeesToPaise(pricing.mrp), 1000, 1000, line, isInside)
  return (
    <>
      {plan.pricing !== 'off' && (
        <>
          <Section>{tr('PRICE INCLUDES GST?')}</Section>
          <Chips<PricingText['inclusive']>
            options={[
              ['', tr('Shop default')],
              ['yes', tr('Yes (MRP billing)')],
              ['no', tr('No, GST on top')],
            ]}
            value={pricing.inclusive}
            onChange={(inclusive) => change({ pricing: { ...pricing, inclusive } })}
          />
          {includesByDefault && pricing.inclusive === 'no' && (
            <Words tone="quiet">
              {tr('To change it for all items: Menu › Invoice & print, "Billing rules".')}
            </Words>
          )}
          {!noGst && line.totalPaise > 0 && gst.rateBps !== null && slabs !== undefined && (
            <Words tone="quiet">
              {[
                trf(
                  'The customer pays {0}, {1} of it GST.',
                  formatPaise(line.totalPaise),
                  formatPaise(line.taxPaise),
                ),
                dearerRates(slabs),
              ].join(' ')}
            </Words>
          )}
        </>
      )}
      {over > 0 && (
        <Words tone="warning">{trf('{0} over the MRP - check the price', formatPaise(over))}</Words>
      )}
    </>
  )
}

/*
 * Lays out the optional part of the item form, from cess and cost to catalogue and trade fields,
 * further options and the photo. It takes the draft, the trade's plan and the profile from the
 * form state, and decides from them which fields appear. Edits go back through the form's change,
 * with pricing and extras each passed as a whole object. Trade fields wait behind a skeleton until
 * the profile is ready, and their plan is first narrowed by shownPlan.
 */
import { percentToBps } from '#/billing/typedFields'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import type { ItemPlan } from '#/sell/bill/rules/itemPlan'
import { TradeSkeleton } from '#/trade/parts/TradeSkeleton'
import { Input } from '#/ui/doc/Input'
import { ItemCatalogueFields } from '#/masters/items/catalogue/parts/ItemCatalogueFields'
import { useFieldDefs } from '#/masters/items/catalogue/useFieldDefs'
import { PRICE_BLOCKS } from '../rules/moreBlocks'
import type { ItemFormState } from '../useItemForm'
import { LongField } from './LongField'
import { MoreOptions } from './MoreOptions'
import { PhotoSection } from './PhotoSection'
import { PriceBlocks } from './PriceBlocks'
import { TradeItemFields } from './TradeItemFields'

/**
 * The form state is shared with the other sections; onAddVariant is only handed on to MoreOptions,
 * also when it is undefined.
 */
interface DetailsSectionProps {
  form: ItemFormState
  onAddVariant: (() => void) | undefined
}

/** An ornament's metal is chosen beside its price already; few parts have batches, and the others no lot. */
function shownPlan({ plan, trade, draft }: ItemFormState): ItemPlan {
  // Keys of plan fields to leave out. A car part that tracks batches keeps its lotOnly choice;
  // other trades lose nothing.
  const hidden =
    trade === 'jewellery'
      ? ['metal', 'purity']
      : trade === 'automobile' && !draft.tracksBatches
        ? ['lotOnly']
        : []
  // A copy with a shorter list: the form's own plan is read by other sections and must keep all
  // its fields.
  return { ...plan, fields: plan.fields.filter(({ key }) => !hidden.includes(key)) }
}

/** All that an item can be sold without. */
export function DetailsSection({ form, onAddVariant }: DetailsSectionProps) {
  // For a saved item, editing supplies selfIds below: its id on the phone and, once it has one,
  // its id on the server, as either may stand for this same item.
  const { draft, change, plan, view, editing } = form
  // A cess already in the draft keeps its field open even where GST or the plan would hide it, so
  // it can still be seen and cleared. Text that percentToBps cannot read swaps the hint for an
  // error.
  const { extras, pricing, cess } = draft
  // May have no value yet; the catalogue fields then get an empty list.
  const defs = useFieldDefs('ITEM')
  // Either true or the description text itself, so one already written shows in a trade that does
  // not ask for it. As it can also be an empty string, the render below uses a ternary: React
  // Native fails on bare text outside a Text.
  const hasDescription = view.profile.itemBlocks.includes('description') || extras.description
  return (
    <>
      {((form.hasGst && plan.cess === 'on') || cess !== '') && (
        <>
          <Input
            placeholder={tr('Cess (%)')}
            keyboardType="decimal-pad"
            value={cess}
            onChangeText={(text) => change({ cess: text })}
          />
          {cess !== '' && percentToBps(cess) === null ? (
            <Words tone="danger">{tr('Use a percentage like 12 or 12.5.')}</Words>
          ) : (
            <Words tone="quiet">
              {tr(
                'Only for goods that carry a compensation cess (tobacco, pan masala, aerated drinks, large cars).',
              )}
            </Words>
          )}
        </>
      )}
      {form.seesCost && (
        <LongField
          label={tr('Purchase price (₹) — only owners and accountants see it')}
          value={pricing.purchase}
          onChange={(purchase) => change({ pricing: { ...pricing, purchase } })}
        />
      )}
      <ItemCatalogueFields
        value={extras}
        onChange={(next) => change({ extras: next })}
        defs={defs ?? []}
        stockItem={form.trade === 'restaurant'}
        hasCategory={form.hasCategory || extras.categoryId !== null}
        hasForSale={!form.isMaterial}
      />
      {hasDescription ? (
        <Input
          multiline
          placeholder={tr('Description (optional)')}
          maxLength={2000}
          value={extras.description}
          onChangeText={(description) => change({ extras: { ...extras, description } })}
        />
      ) : null}
      {!view.ready ? (
        <TradeSkeleton rows={2} />
      ) : (
        plan.anything && (
          <TradeItemFields
            plan={shownPlan(form)}
            value={extras}
            unit={draft.unit}
            onChange={(next) => change({ extras: next })}
            selfIds={editing && [editing.id, ...(editing.serverId ? [editing.serverId] : [])]}
          />
        )
      )}
      <MoreOptions form={form} blocks={PRICE_BLOCKS} onAddVariant={onAddVariant} />
      <PriceBlocks form={form} />
      <PhotoSection form={form} />
    </>
  )
}

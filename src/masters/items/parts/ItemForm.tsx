/*
 * Lays out the whole item form, for a new item as for an existing one. The state lives in
 * useItemForm: each section gets that one form object, reads the draft from it and writes back
 * through change, and the button at the end calls its save. What is shown depends on the trade, on
 * whether the shop has GST, on what the item already holds and on the connection. Sections that
 * are seldom needed sit in folds, which start open when the caller's focus points inside them.
 */
import { StyleSheet, Text, View } from 'react-native'
import { RecipeCard } from '#/desks/restaurant/parts/RecipeCard'
import { tr, trf } from '#/i18n/tr'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import { Words } from '#/ui/Words'
import { isJewelItem } from '#/trade/rules/jewels/jewelLine'
import { useTemplate } from '#/trade/useTemplate'
import { Btn } from '#/ui/doc/Btn'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { ForSaleSwitch } from '../catalogue/parts/ForSaleSwitch'
import type { ItemFormProps } from '../form/ItemFormProps'
import { CodesSection } from '../form/sections/CodesSection'
import { DetailsSection } from '../form/sections/DetailsSection'
import { Fold } from '../form/sections/Fold'
import { IncludesGst } from '../form/sections/IncludesGst'
import { MoneyField } from '../form/sections/MoneyField'
import { NameSection } from '../form/sections/NameSection'
import { StockSection, tracksPieces, TrackingSection } from '../form/sections/StockSections'
import { UnitSection } from '../form/sections/UnitSection'
import { useItemForm } from '../form/useItemForm'
import { useSizesOf } from '../form/useSizesOf'
import { HsnSection } from '../gst/parts/HsnSection'
import { LiquorSwitch } from '../gst/parts/LiquorSwitch'
import { RateSection } from '../gst/parts/RateSection'
import { OrnamentChips } from './OrnamentChips'

/**
 * Adds or changes an item on the phone, with or without a connection. A new one needs its name, its price
 * and its code; all else is folded until somebody wants it.
 */
export function ItemForm(props: ItemFormProps) {
  const { editing, focus, submitLabel, initialName, onAddVariant } = props
  const t = useTheme()
  // The words of the trade's template label the save button, unless the caller gives a
  // submitLabel. While saving, neither is shown.
  const { words } = useTemplate()
  const form = useItemForm(props)
  // Counts the sizes of the item being edited. At 0 the line that offers to change them too is
  // left out; at 1 it uses the singular sentence. The answer goes into the draft as withSizes.
  const sizes = useSizesOf(editing)
  // change takes just the fields that differ, but a field inside extras is changed by passing
  // extras whole with the old ones spread in, or the others would be missing from what is passed.
  // Any problem disables the save button, while its text waits for form.isTyped: an untouched form
  // has a disabled button and no complaint.
  const { draft, change, view, problem, isSaving, online, trade, hasGst } = form
  // Built once and placed in one of two spots: right after the codes in a shop with GST, otherwise
  // inside the fold for more details. The two conditions are opposites, so it is never on screen
  // twice. When the focus is on it and it sits in the fold, the fold starts open, or the field to
  // be focused would be hidden.
  const code = <HsnSection form={form} autoFocus={focus === 'hsn'} />
  // view.ready is asked before the preference, so nothing about recipes shows until the view is
  // ready. The card also needs the server id of the item, so a new item, or one not sent yet, has
  // none.
  const hasRecipe = trade === 'restaurant' && view.ready && view.prefOn('stock.recipes')
  // The price field is left out for an ornament, which is priced by weight; the fold with the
  // weight starts open for a jeweller instead. The stock fold appears if either stock or pieces
  // are tracked, and the stock section has its own heading only when the tracking section stands
  // above it.
  return (
    <View style={styles.column}>
      <CannotSave form="POST /products" />
      <NameSection form={form} />
      {form.isMaterial && (
        <ForSaleSwitch
          value={draft.extras.notForSale}
          onChange={(notForSale) => change({ extras: { ...draft.extras, notForSale } })}
          stockItem={trade === 'restaurant'}
        />
      )}
      <CodesSection form={form} initialName={initialName} />
      <LiquorSwitch form={form} />
      {hasGst && code}
      {!isJewelItem(draft.extras.tradeFields) && (
        <GuideAnchor id="newItem.price">
          <MoneyField
            label={form.needsPrice ? tr('Selling price (₹) *') : tr('Selling price (₹)')}
            value={draft.price}
            onChange={(price) => change({ price })}
          />
        </GuideAnchor>
      )}
      <IncludesGst form={form} />
      {trade === 'jewellery' && <OrnamentChips form={form} />}
      <Fold
        title={tr('More about this item')}
        about={tr('Category, photo, MRP, other names')}
        // An ornament has its weight there, without which it has no price.
        startsOpen={
          focus === 'unit' ||
          (focus === 'hsn' && !hasGst) ||
          props.addUnit !== undefined ||
          trade === 'jewellery'
        }
      >
        {!hasGst && code}
        <DetailsSection
          form={form}
          onAddVariant={editing && onAddVariant && (() => onAddVariant(editing))}
        />
      </Fold>
      <UnitSection form={form} />
      <RateSection form={form} />
      {(form.keepsStock || tracksPieces(form)) && (
        <Fold
          title={tr('Stock')}
          about={tr('What is on the shelf, batch, reorder level')}
          startsOpen={false}
        >
          {tracksPieces(form) && <TrackingSection form={form} />}
          {form.keepsStock && <StockSection form={form} hasHeading={tracksPieces(form)} />}
        </Fold>
      )}
      {hasRecipe && editing?.serverId && <RecipeCard dishServerId={editing.serverId} />}
      {hasGst && (
        <Words tone="quiet">
          {tr(
            'You enter the HSN and price once. Next time you say this item by name, Orvanta finds it and fills both in for you.',
          )}
        </Words>
      )}
      {hasGst && !online && !form.hasQuestions && !draft.isLiquor && (
        <Words tone="warning">
          {tr(
            'No signal, and this phone has not fetched the GST questions yet. The item saves now; if its HSN has two rates, it asks before it syncs.',
          )}
        </Words>
      )}
      {sizes > 0 && (
        <ToggleLine value={draft.withSizes} onChange={(withSizes) => change({ withSizes })}>
          <Text style={[styles.label, { color: t.textPrimary }]}>
            {sizes === 1
              ? trf('Change the price, MRP, brand and season of its {0} size too', sizes)
              : trf('Change the price, MRP, brand and season of all {0} sizes too', sizes)}
          </Text>
        </ToggleLine>
      )}
      {problem && form.isTyped && (
        <Words tone={problem.at === 'gst' ? 'warning' : 'quiet'}>{tr(problem.text)}</Words>
      )}
      <GuideAnchor id="newItem.save">
        <Btn
          label={isSaving ? tr('Saving…') : (submitLabel ?? tr(words.addItem))}
          disabled={isSaving || problem !== null}
          onPress={form.save}
        />
      </GuideAnchor>
    </View>
  )
}

const styles = StyleSheet.create({
  column: { gap: 11 },
  label: { flex: 1, fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 18 },
})

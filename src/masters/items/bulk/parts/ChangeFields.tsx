/*
 * Draws the form for what a bulk change should do to the chosen items. The form keeps no state:
 * each input shows a value of `draft` and reports its edit through `onChange`, and the caller
 * hands the new draft back in. Two separate questions decide which inputs appear, whether the shop
 * is a jeweller and whether it has GST. `PriceFields`, `JewelFields` and `GstRate` take the same
 * props as the whole form, so they report in the same way.
 */
import { SALE_SLABS_BPS } from '#/billing/gstRates'
import { useHasGst } from '#/billing/useSeller'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/compact/Card'
import { Chips } from '#/ui/compact/Chips'
import { Field } from '#/ui/compact/Field'
import { FieldLabel } from '#/ui/compact/FieldLabel'
import { Foot } from '#/ui/compact/Foot'
import { SwitchRow } from '#/ui/compact/SwitchRow'
import { CategoryPicker } from '#/masters/items/catalogue/parts/CategoryPicker'
import type { BulkDraft } from '../rules/bulkDraft'

interface ChangeFieldsProps {
  draft: BulkDraft
  isJeweller: boolean
  /**
   * Carries just the key that was edited, for the caller to lay over the draft. A key sent as
   * undefined must overwrite too: that is how the category goes back to "No change".
   */
  onChange: (changes: Partial<BulkDraft>) => void
}

/** Whatever stays blank stays as it is. */
export function ChangeFields(props: ChangeFieldsProps) {
  const { draft, isJeweller, onChange } = props
  // HSN and the GST rate are shown only with this, for a jeweller as for any other shop.
  const hasGst = useHasGst()
  // The category has three states: undefined leaves it alone, null means it is to change but none
  // is picked, and a string is the one picked. "Change it" therefore sends null, which opens the
  // picker with nothing selected.
  const isMoved = draft.categoryId !== undefined
  // Number fields keep the typed text, so a half-typed "12." survives; nothing is parsed here. HSN
  // alone is cut down while typing, to digits and at most eight of them: "6109 10" becomes
  // "610910".
  return (
    <Card style={{ marginBottom: 14 }}>
      {!isJeweller && (
        <Field
          label={tr('Sale price (₹)')}
          keyboardType="decimal-pad"
          value={draft.sale}
          onChangeText={(sale) => onChange({ sale })}
        />
      )}
      <Field
        label={tr('Purchase price (₹)')}
        keyboardType="decimal-pad"
        value={draft.purchase}
        onChangeText={(purchase) => onChange({ purchase })}
      />
      {!isJeweller && <PriceFields {...props} />}
      {hasGst && (
        <Field
          label="HSN"
          keyboardType="number-pad"
          value={draft.hsn}
          onChangeText={(text) => onChange({ hsn: text.replace(/\D/g, '').slice(0, 8) })}
        />
      )}
      <Field
        label={tr('Reorder level')}
        keyboardType="decimal-pad"
        value={draft.reorder}
        onChangeText={(reorder) => onChange({ reorder })}
      />
      {isJeweller && <JewelFields {...props} />}
      {hasGst && <GstRate {...props} />}
      <FieldLabel>{tr('Category')}</FieldLabel>
      <Chips
        label={tr('Category')}
        items={[
          { key: 'keep', label: tr('No change') },
          { key: 'change', label: tr('Change it') },
        ]}
        value={isMoved ? 'change' : 'keep'}
        onChange={(next) => onChange({ categoryId: next === 'change' ? null : undefined })}
      />
      {isMoved && (
        <CategoryPicker
          value={draft.categoryId ?? null}
          onChange={(categoryId) => onChange({ categoryId })}
        />
      )}
      <FieldLabel>{tr('Billing')}</FieldLabel>
      <Chips
        label={tr('Billing')}
        items={[
          { key: 'keep', label: tr('No change') },
          { key: 'hide', label: tr('Not for sale') },
          { key: 'show', label: tr('For sale') },
        ]}
        value={draft.billing}
        onChange={(billing) => onChange({ billing })}
      />
      <SwitchRow
        first
        label={tr('Give barcodes')}
        sub={tr('Items with no barcode get a new one. Items that have one keep it.')}
        value={draft.barcodes}
        onChange={(barcodes) => onChange({ barcodes })}
      />
    </Card>
  )
}

/**
 * Chips work with string keys, so a rate of 1800 has the key "1800" and the label "18%". The empty
 * key means no change, which keeps it apart from a rate of 0, whose key would be "0".
 */
const GstRate = ({ draft, onChange }: ChangeFieldsProps) => (
  <>
    <FieldLabel>{tr('GST rate')}</FieldLabel>
    <Chips
      label={tr('GST rate')}
      items={[
        { key: '', label: tr('No change') },
        ...SALE_SLABS_BPS.map((bps) => ({ key: String(bps), label: `${bps / 100}%` })),
      ]}
      value={draft.gstBps}
      onChange={(gstBps) => onChange({ gstBps })}
    />
  </>
)

/**
 * Left out for a jeweller. The percentage is kept as typed, with its sign, and no price is worked
 * out here. By the rule in the hint, "-30" would bring a price of ₹200 to ₹140 and leave the MRP
 * alone.
 */
function PriceFields({ draft, onChange }: ChangeFieldsProps) {
  return (
    <>
      <Field
        label={tr('MRP (₹)')}
        keyboardType="decimal-pad"
        value={draft.mrp}
        onChangeText={(mrp) => onChange({ mrp })}
      />
      <Field
        label={tr('Change sale price by (%)')}
        placeholder="-30 / +5"
        keyboardType="numbers-and-punctuation"
        value={draft.percent}
        onChangeText={(percent) => onChange({ percent })}
      />
      <Foot style={{ marginTop: 0, marginBottom: 14 }}>
        {tr('-30 takes 30% off each price; the MRP stays.')}
      </Foot>
    </>
  )
}

/**
 * The draft gets codes such as "PER_GRAM", never the translated labels, so it does not depend on
 * the language. An empty key or an empty field means no change. Purity and HUID are put in
 * capitals as they are typed, so "22k" is kept as "22K".
 */
function JewelFields({ draft, onChange }: ChangeFieldsProps) {
  return (
    <>
      <FieldLabel>{tr('Metal')}</FieldLabel>
      <Chips
        label={tr('Metal')}
        items={[
          { key: '', label: tr('No change') },
          { key: 'GOLD', label: tr('Gold') },
          { key: 'SILVER', label: tr('Silver') },
          { key: 'PLATINUM', label: tr('Platinum') },
        ]}
        value={draft.metal}
        onChange={(metal) => onChange({ metal })}
      />
      <Field
        label={tr('Purity')}
        placeholder="22K"
        autoCapitalize="characters"
        maxLength={10}
        value={draft.purity}
        onChangeText={(text) => onChange({ purity: text.toUpperCase() })}
      />
      <FieldLabel>{tr('Making charge by')}</FieldLabel>
      <Chips
        label={tr('Making charge by')}
        items={[
          { key: '', label: tr('No change') },
          { key: 'PER_GRAM', label: tr('₹ per gram') },
          { key: 'PERCENT', label: tr('% of metal value') },
          { key: 'FLAT', label: tr('₹ for the piece') },
        ]}
        value={draft.makingMode}
        onChange={(makingMode) => onChange({ makingMode })}
      />
      <Field
        label={tr('Making charge')}
        keyboardType="decimal-pad"
        value={draft.making}
        onChangeText={(making) => onChange({ making })}
      />
      <Field
        label="HUID"
        autoCapitalize="characters"
        maxLength={6}
        value={draft.huid}
        onChangeText={(text) => onChange({ huid: text.toUpperCase() })}
      />
    </>
  )
}

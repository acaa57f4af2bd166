/*
 * Shows the label's look as controls and keeps no state of its own: what is shown comes from the
 * look passed in, and each control hands its change back through onChange. The rows for a trade's
 * own fields follow from the trade and its sections. The field for a part-used sheet is there only
 * for presets with more than one label to a page.
 */
import { StyleSheet } from 'react-native'
import { tr, trf, trk } from '#/i18n/tr'
import { labelFieldsFor } from '#/sell/bill/rules/labelLines'
import { useSections } from '#/trade/useSections'
import { useTrade } from '#/trade/useTrade'
import { Card } from '#/ui/compact/Card'
import { Chips } from '#/ui/compact/Chips'
import { Field } from '#/ui/compact/Field'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { SwitchRow } from '#/ui/compact/SwitchRow'
import { blanksOf, type LabelLook, presetOf } from './labelLook'
import { PRESETS } from './labelPdf'
import { LABEL_WORDS } from './rules/labelWords'

/**
 * The keys are those of the look's show, and their order here is the order of the switches.
 */
const TICKS = {
  company: trk('Business name'),
  name: trk('Item name'),
  code: trk('Barcode number'),
  price: trk('Sale price'),
  hsn: trk('HSN code'),
} as const

const KINDS = {
  code128: trk('Prints any code, including your own SKU. Use this for items you label yourself.'),
  ean13: trk(
    "Thirteen digits with a check digit — the code already printed on a manufacturer's box.",
  ),
} as const

interface LookCardProps {
  look: LabelLook
  /**
   * Gets just the keys that change, so the receiver has to merge them into the look. The value of
   * show goes out whole, with the other ticks copied in.
   */
  onChange: (changes: Partial<LabelLook>) => void
}

/** The sheet, the kind of bars and what stands beside them. */
export function LookCard({ look, onChange }: LookCardProps) {
  const fields = labelFieldsFor(useTrade(), useSections() ?? null)
  // An unknown presetId falls back to a preset from the list, so a chip is lit in that case as
  // well.
  const preset = presetOf(look)
  // The typed start after limiting: 30 on a sheet of 24 leaves 23 blank, so one place remains to
  // print on. An empty text counts as 0.
  const blanks = blanksOf(look)
  const { symbology, show, hidden, start } = look
  // Keeps what is switched off, not what is on, so a field that is not in the list shows as on.
  const toggle = (field: string) =>
    onChange({
      hidden: hidden.includes(field) ? hidden.filter((one) => one !== field) : [...hidden, field],
    })
  return (
    <>
      <Label>{tr('LABEL SIZE')}</Label>
      <Chips
        label={tr('LABEL SIZE')}
        items={PRESETS.map(({ id, label }) => ({ key: id, label: tr(label) }))}
        value={preset.id}
        onChange={(presetId) => onChange({ presetId })}
        style={styles.chips}
      />
      <Foot style={styles.foot}>{tr(preset.sub)}</Foot>
      <Label>{tr('BARCODE TYPE')}</Label>
      <Chips
        label={tr('BARCODE TYPE')}
        items={[
          { key: 'code128', label: 'Code 128' },
          { key: 'ean13', label: 'EAN-13' },
        ]}
        value={symbology}
        onChange={(kind) => onChange({ symbology: kind })}
        style={styles.chips}
      />
      <Foot style={styles.foot}>{tr(KINDS[symbology])}</Foot>
      <Label>{tr('PRINT ON THE LABEL')}</Label>
      <Card flush style={styles.card}>
        {(Object.keys(TICKS) as (keyof typeof TICKS)[]).map((part, at) => (
          <SwitchRow
            key={part}
            first={at === 0}
            label={tr(TICKS[part])}
            value={show[part]}
            onChange={(on) => onChange({ show: { ...show, [part]: on } })}
          />
        ))}
        {fields.map((field) => (
          <SwitchRow
            key={field}
            label={tr(LABEL_WORDS[field] ?? field)}
            value={!hidden.includes(field)}
            onChange={() => toggle(field)}
          />
        ))}
      </Card>
      {preset.cols * preset.rows > 1 && (
        <>
          <Field
            label={tr('Start from label (part-used sheet)')}
            value={start}
            onChangeText={(text) => onChange({ start: text.replace(/\D/g, '') })}
            inputMode="numeric"
            maxLength={2}
          />
          {blanks > 0 && (
            <Foot>
              {blanks === 1
                ? trf('The first {0} label is left blank.', 1)
                : trf('The first {0} labels are left blank.', blanks)}
            </Foot>
          )}
        </>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  chips: { marginBottom: 8 },
  foot: { marginTop: 0, marginBottom: 18 },
  card: { marginBottom: 14 },
})

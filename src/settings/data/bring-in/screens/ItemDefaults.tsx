/*
 * Edits the HSN code, GST rate and unit that stand in for empty cells, and whether the file's
 * prices include GST. The values stay in the work object as typed text, and each change hands
 * setDefault an object with just the one key that changed. The plan made from them comes back in
 * itemPlan, whose needHsn decides whether the HSN hint is shown.
 */
import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Field } from '#/ui/page/Field'
import { ToggleRow } from '#/ui/page/ToggleRow'
import type { BringIn } from '../useBringIn'

/** What the file does not say of its items. */
export function ItemDefaults({ work }: { work: BringIn }) {
  const { asksTax, defaults, setDefault, done, itemPlan } = work
  // Locked from the start of an import, when done is 0, until it is null again.
  const editable = done === null
  return (
    <Card>
      <Body strong>{tr('Where a row says nothing')}</Body>
      <Field
        label={tr('HSN code')}
        hint={
          itemPlan.needHsn > 0
            ? tr('Some rows have none. One typed here is used for all of them.')
            : undefined
        }
        keyboardType="number-pad"
        maxLength={8}
        editable={editable}
        value={defaults.hsn}
        onChangeText={(hsn) => setDefault({ hsn })}
      />
      <Field
        label={tr('GST rate (%)')}
        keyboardType="decimal-pad"
        maxLength={5}
        editable={editable}
        value={defaults.gst}
        onChangeText={(gst) => setDefault({ gst })}
      />
      <Field
        label={tr('Unit')}
        maxLength={20}
        editable={editable}
        value={defaults.unit}
        onChangeText={(unit) => setDefault({ unit })}
      />
      {asksTax && (
        <ToggleRow
          label={tr('The prices in the file include GST')}
          value={work.withTax}
          disabled={!editable}
          onChange={work.setWithTax}
        />
      )}
    </Card>
  )
}

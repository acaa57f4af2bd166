/*
 * Edits the item lines of a job and prices them when the button is pressed. Edits leave through
 * onChange as a new parts object, with the kept lines carried along untouched. For a price,
 * linesOfParts turns the parts into lines, previewInvoice answers, and the answer is stored with
 * the parts and customer it was asked for.
 */
import { memo, useState } from 'react'
import { View } from 'react-native'
import { previewInvoice } from '#/billing/client'
import type { PricedPreview } from '#/billing/pricedPreview'
import { LinesEditor } from '#/documents/parts/LinesEditor'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { EnginePricing } from '#/sell/bill/parts/EnginePricing'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { errText } from '#/ui/doc/errText'
import { Section } from '#/ui/doc/Section'
import { type JobParts, linesOfParts } from '../rules/jobParts'

interface PartsAndLabourProps {
  /** Null until the names of the saved lines are known. */
  parts: JobParts | null
  contactId: string | undefined
  disabled: boolean
  /**
   * The memo below does not compare this, so the handler called may come from an earlier render.
   * It must not depend on anything that changes while parts, contactId and disabled stay the same.
   */
  onChange: (parts: JobParts) => void
}

interface Priced {
  answer: PricedPreview
  /** What was asked: after a change the answer is not shown any more. */
  parts: JobParts
  contactId: string
}

/** Forty lines are not drawn again for a letter in another box: what they hand on stays good. */
export const PartsAndLabour = memo(
  PartsEditor,
  (was, is) =>
    was.parts === is.parts && was.contactId === is.contactId && was.disabled === is.disabled,
)

function PartsEditor({ parts, contactId, disabled, onChange }: PartsAndLabourProps) {
  const [priced, setPriced] = useState<Priced | null>(null)
  const [isAsking, setAsking] = useState(false)
  // Compared by identity: each edit makes a new parts object, so an old price disappears by itself
  // and needs no clearing.
  const shown = priced?.parts === parts && priced?.contactId === contactId ? priced : null

  async function ask(): Promise<void> {
    if (!parts) return
    if (!contactId) {
      return alert(
        tr('Choose a customer'),
        tr('The price depends on where the customer is (CGST + SGST or IGST).'),
      )
    }
    const lines = linesOfParts(parts)
    if (!lines.ok) return alert(tr('Check the items'), lines.error)
    // Set after the checks, because their early returns do not pass through the finally that
    // resets it.
    setAsking(true)
    try {
      const invoiceDate = new Date().toISOString()
      const answer = await previewInvoice({ contactId, invoiceDate, lines: lines.value })
      // These are the parts and the customer of the render in which the button was pressed. If a
      // quantity goes from 1 to 2 during the wait, the answer for 1 is stored with the old object
      // and is not shown beside the 2.
      setPriced({ answer, parts, contactId })
    } catch (error) {
      alert(tr('Could not price it'), errText(error))
    } finally {
      setAsking(false)
    }
  }
  // The order is that of linesOfParts, rows first and kept lines behind: with two rows and one
  // kept line, the third name belongs to kept[0]. While parts is null the list is empty, which
  // also disables the button.
  const names = parts
    ? [...parts.rows.map(({ name }) => name), ...parts.kept.map(({ sourceName }) => sourceName)]
    : []
  return (
    <>
      <Section>{tr('PARTS & LABOUR')}</Section>
      {parts ? (
        <LinesEditor
          rows={parts.rows}
          onChange={(rows) => onChange({ ...parts, rows })}
          rate
          services
          disabled={disabled}
        />
      ) : (
        <LoadingRows rows={1} />
      )}
      {parts && parts.kept.length > 0 && (
        <Words tone="quiet">
          {trf('{0} labour / service line(s) are kept as they were saved.', parts.kept.length)}
        </Words>
      )}
      {shown && (
        <Card>
          <EnginePricing priced={shown.answer} names={names} />
        </Card>
      )}
      <View style={{ marginTop: 8, marginBottom: 12 }}>
        <Btn
          kind="ghost"
          label={isAsking ? tr('Working…') : tr('Check the price')}
          disabled={isAsking || names.length === 0}
          onPress={() => void ask()}
        />
      </View>
    </>
  )
}

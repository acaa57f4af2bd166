/*
 * Draws one form both for taking a sales order and for changing one; whether `existing` is given
 * decides which. The draft, the busy flag and the trade's fields live in useDocForm, and the
 * controls write their own part back through `change`. Saving turns the draft into a body, puts
 * its prices before mayOrderAt, and then hands the body to form.save along with the create and the
 * update call. No amounts are worked out here, as the server prices the order.
 */
import { StyleSheet, View } from 'react-native'
import { getLang, tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { startingTerms } from '#/settings/business/suggestedTerms'
import { Card } from '#/ui/doc/Card'
import { CustomerField } from '#/documents/parts/CustomerField'
import { DocFrame } from '#/ui/doc/DocFrame'
import { Input } from '#/ui/doc/Input'
import { LinesEditor } from '#/documents/parts/LinesEditor'
import { SaveDocument } from '#/documents/parts/SaveDocument'
import { useDocForm } from '#/documents/parts/useDocForm'
import { useOrnamentBoxes } from '#/documents/parts/useOrnamentBoxes'
import type { DocLineRow } from '#/documents/rules/docLine'
import { Section } from '#/ui/doc/Section'
import { DatePick } from '#/ui/form/DatePick'
import { useLoad } from '#/ui/page/useLoad'
import { TradeHeader } from '#/documents/sales/parts/TradeHeader'
import { createSalesOrder, type SalesOrder, updateSalesOrder } from '#/documents/orders/client'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import { mayOrderAt } from '#/documents/server-bills/mayChangeDraft'
import { draftOfOrder, orderBody } from '../rules/orderForm'

interface OrderFormProps {
  title: string
  /** The one to change, with its lines as rows. */
  existing?: SalesOrder | undefined
  /**
   * Goes together with `existing`. Left out, it counts as an empty list, so an order passed
   * without its rows would reach draftOfOrder with none.
   */
  existingRows?: readonly DocLineRow[] | undefined
  online: boolean
  onBack: () => void
  onSaved: (order: SalesOrder) => void
}

export function OrderForm(props: OrderFormProps) {
  const { title, existing, existingRows = [], online, onBack, onSaved } = props
  const form = useDocForm({
    of: 'sales order',
    existing,
    first: () => draftOfOrder(existing, existingRows),
    onBack,
    onSaved,
  })
  const { draft, change, isBusy, trade, knowsTradeFields } = form
  const ornamentBoxes = useOrnamentBoxes('salesOrder')
  const isNew = existing === undefined
  // Null means there is nothing to load: suggestions are fetched for a new order alone, and not
  // before the trade is ready. Until the answer is in, the suggestion is an empty text.
  const { data: suggested = '' } = useLoad(
    isNew && trade.ready ? () => startingTerms('salesOrder', trade, getLang()) : null,
    [isNew, trade],
  )
  // Only null or undefined falls back to the suggestion. Clearing the box sets draft.terms to '',
  // which ?? keeps; with || the suggested text would jump back into the box.
  const terms = draft.terms ?? suggested
  const save = async () => {
    // The terms go in beside the draft because draft.terms may still be unset while the box shows
    // an untouched suggestion. The draft alone would lose text that is on the screen.
    const body = orderBody({ draft, terms, existing, trade, knowsTradeFields, now: Date.now() })
    // A body with a title has no customer or lines to check, so it goes on to form.save without a
    // question. For an order, the lines as last saved go along, which lets a rate agreed earlier
    // be told from a new one.
    const isAllowed =
      'title' in body || (await mayOrderAt(body.customerName, body.lines, existing?.lines))
    // After a refusal nothing is sent and the draft stays as typed, so another rate can be entered
    // and saved from the same form.
    if (isAllowed) await form.save({ body, create: createSalesOrder, update: updateSalesOrder })
  }
  return (
    <DocFrame title={title} sub={tr('Ordered, not billed yet')} onBack={form.back} online={online}>
      <CannotSave form="POST /sales-orders" />
      <Section>{tr('CUSTOMER')}</Section>
      <CustomerField
        value={draft.party}
        onChange={(party) => change({ party })}
        disabled={isBusy}
      />
      <Section>{tr('ITEMS')}</Section>
      <LinesEditor
        rows={draft.rows}
        onChange={(rows) => change({ rows })}
        rate
        services
        doc={ornamentBoxes}
        disabled={isBusy}
      />
      <TradeHeader doc="salesOrder" {...form.header} />
      <Section>{tr('DETAILS')}</Section>
      <Card gap={8}>
        <DatePick
          value={draft.deliverOn}
          onChange={(deliverOn) => change({ deliverOn })}
          hint={tr('Delivery date')}
          label={tr('Delivery date')}
          style={styles.pick}
        />
        <Input
          placeholder={tr('Note (optional)')}
          value={draft.note}
          onChangeText={(note) => change({ note })}
          maxLength={1000}
          editable={!isBusy}
        />
        <Input
          placeholder={tr('Terms (optional)')}
          value={terms}
          onChangeText={(text) => change({ terms: text })}
          maxLength={2000}
          editable={!isBusy}
          multiline
        />
      </Card>
      <View style={styles.foot}>
        <SaveDocument
          label={isNew ? tr('Save order') : tr('Save changes')}
          isBusy={isBusy}
          online={online}
          onPress={() => void save()}
        />
        <Words tone="quiet">
          {tr(
            "Leave the rate blank to use the item's price. The server prices the order and shows its value after you save.",
          )}
        </Words>
        <Words tone="quiet">
          {tr(
            'Take an advance on the order after you save it - it is recorded as a payment from the customer.',
          )}
        </Words>
      </View>
      {form.sheet}
    </DocFrame>
  )
}

const styles = StyleSheet.create({ pick: { marginBottom: 0 }, foot: { gap: 8, marginTop: 6 } })

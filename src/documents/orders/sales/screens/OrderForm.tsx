import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { getLang, tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Words } from '#/ui/Words'
import { useRecordFix } from '#/sell/issued/fix/useRecordFix'
import { startingTerms } from '#/settings/business/suggestedTerms'
import { useTradeView } from '#/trade/useTradeView'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { CustomerField } from '#/documents/parts/CustomerField'
import { DocFrame } from '#/ui/doc/DocFrame'
import { Input } from '#/ui/doc/Input'
import { LinesEditor } from '#/documents/parts/LinesEditor'
import type { DocLineRow } from '#/documents/rules/docLine'
import { Section } from '#/ui/doc/Section'
import { DatePick } from '#/ui/form/DatePick'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { useLoad } from '#/ui/page/useLoad'
import { useTradeFieldsKnown } from '#/documents/purchases/tradeFieldsKnown'
import { tellSavedElsewhere } from '#/documents/sales/parts/savedElsewhere'
import { TradeHeader } from '#/documents/sales/parts/TradeHeader'
import { useSteps } from '#/documents/sales/parts/useSteps'
import { createSalesOrder, type SalesOrder, updateSalesOrder } from '#/documents/orders/client'
import { draftOfOrder, orderBody, type OrderDraft } from '../rules/orderForm'

interface OrderFormProps {
  title: string
  /** The one to change, with its lines as rows. */
  existing?: SalesOrder | undefined
  existingRows?: readonly DocLineRow[] | undefined
  online: boolean
  onBack: () => void
  onSaved: (order: SalesOrder) => void
}

export function OrderForm(props: OrderFormProps) {
  const { title, existing, existingRows = [], online, onBack, onSaved } = props
  const trade = useTradeView()
  const knowsTradeFields = useTradeFieldsKnown()
  const [first] = useState(() => draftOfOrder(existing, existingRows))
  const [began] = useState(existing?.updatedAt)
  const [draft, setDraft] = useState(first)
  const change = (changes: Partial<OrderDraft>) => setDraft((now) => ({ ...now, ...changes }))
  const isNew = existing === undefined
  const { data: suggested = '' } = useLoad(
    isNew && trade.ready ? () => startingTerms('salesOrder', trade, getLang()) : null,
    [isNew, trade],
  )
  const terms = draft.terms ?? suggested
  const back = useAskedBack(draft !== first, onBack)
  const { running, take } = useSteps()
  const fix = useRecordFix()
  const isBusy = running !== null

  async function save(isOver = false): Promise<void> {
    const body = orderBody({
      draft,
      terms,
      existing,
      trade,
      knowsTradeFields,
      now: Date.now(),
    })
    if ('title' in body) return alert(body.title, body.text)
    const refs = { partyId: body.contactId, itemIds: draft.rows.map((row) => row.productId) }
    const saved = await take(
      'save',
      (keyed) =>
        existing
          ? updateSalesOrder(existing.id, body, isOver ? undefined : began)
          : createSalesOrder(body, keyed),
      (sentence, error) =>
        tellSavedElsewhere(error, () => void save(true)) ||
        fix.refuse(tr('Could not save it'), sentence, refs, () => void save(isOver)),
      ({ id }) => updateSalesOrder(id, body),
    )
    if (saved) onSaved(saved)
  }
  return (
    <DocFrame title={title} sub={tr('Ordered, not billed yet')} onBack={back} online={online}>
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
        disabled={isBusy}
      />
      <TradeHeader
        doc="salesOrder"
        party={draft.party}
        value={draft.tradeFields}
        onChange={(next) =>
          setDraft((now) => {
            const tradeFields = next(now.tradeFields)
            return tradeFields === now.tradeFields ? now : { ...now, tradeFields }
          })
        }
        isSaved={!isNew}
      />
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
        {!online && (
          <Words>
            {tr('Saving needs a connection. What you typed stays here until it is back.')}
          </Words>
        )}
        <Btn
          label={isBusy ? tr('Saving…') : isNew ? tr('Save order') : tr('Save changes')}
          disabled={isBusy || !online}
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
      {fix.sheet}
    </DocFrame>
  )
}

const styles = StyleSheet.create({ pick: { marginBottom: 0 }, foot: { gap: 8, marginTop: 6 } })

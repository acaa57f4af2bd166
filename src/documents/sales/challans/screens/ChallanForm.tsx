/*
 * Writes a new challan or changes an existing one. The fields edit one draft held by `useDocForm`,
 * and saving turns that draft into a request body through `challanBody`, which then goes to the
 * create or the update call. The note and the reason are suggested at render and enter the draft
 * only when the user changes them, so a suggestion can still follow the trade and the project.
 */
import { StyleSheet, View } from 'react-native'
import { ProjectCharge } from '#/desks/projects/parts/ProjectCharge'
import { getLang, tr } from '#/i18n/tr'
import { useTrackedItems } from '#/masters/stock/useTrackedItems'
import { Words } from '#/ui/Words'
import { startingTerms } from '#/settings/business/suggestedTerms'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { CustomerField } from '#/documents/parts/CustomerField'
import { DocFrame } from '#/ui/doc/DocFrame'
import { Input } from '#/ui/doc/Input'
import { LinesEditor } from '#/documents/parts/LinesEditor'
import { SaveDocument } from '#/documents/parts/SaveDocument'
import { useDocForm } from '#/documents/parts/useDocForm'
import { useOrnamentBoxes } from '#/documents/parts/useOrnamentBoxes'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { DatePick } from '#/ui/form/DatePick'
import { useLoad } from '#/ui/page/useLoad'
import { createChallan, type DeliveryChallan, updateChallan } from '#/documents/sales/client'
import { TradeHeader } from '#/documents/sales/parts/TradeHeader'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import { PickPieces } from '../parts/PickPieces'
import { ShipToField } from '../parts/ShipToField'
import {
  challanBody,
  type ChallanDraft,
  draftOfChallan,
  EMPTY_CHALLAN,
  ewayDigits,
  ewayProblem,
} from '../rules/challanForm'
import type { ChallanPrefill } from '../rules/challanPrefill'
import { reasonCodes, reasonText, usualReason } from '../rules/reasonText'

interface ChallanFormProps {
  title: string
  /** The one to change. */
  existing?: DeliveryChallan | undefined
  /**
   * Its party and rows are used only when there is no `existing`.
   */
  prefill?: ChallanPrefill | undefined
  online: boolean
  /**
   * Goes to `useDocForm`, and the frame calls `form.back` in its place.
   */
  onBack: () => void
  onSaved: (saved: DeliveryChallan) => void
}

export function ChallanForm(props: ChallanFormProps) {
  const { title, existing, prefill, online, onBack, onSaved } = props
  const tracked = useTrackedItems()
  const form = useDocForm({
    of: 'challan',
    existing,
    // An existing challan wins over a prefill. With neither, the draft has no party and no rows.
    first: (): ChallanDraft =>
      existing
        ? draftOfChallan(existing)
        : { ...EMPTY_CHALLAN, party: prefill?.party ?? null, rows: prefill?.rows ?? [] },
    onBack,
    onSaved,
  })
  // `change` sets fields outright, while `setDraft` takes a function. Picked pieces need the
  // second: each pick is merged into the latest `picked`, so picks for other lines are kept.
  const { draft, change, setDraft, isBusy, trade, knowsTradeFields } = form
  // Its bill has to know what each ornament weighs, as that of an order does.
  const ornamentBoxes = useOrnamentBoxes('salesOrder')
  const isNew = existing === undefined
  // Loads nothing for an existing challan, or before the trade is ready, as the terms depend on
  // it. Until they arrive `terms` is an empty string.
  const { data: terms = '' } = useLoad(
    isNew && trade.ready ? () => startingTerms('challan', trade, getLang()) : null,
    [isNew, trade],
  )
  // With `??` a note that the user has cleared stays empty. `||` would bring the suggested terms
  // back.
  const notes = draft.notes ?? terms
  // Until a chip is pressed the reason is worked out anew at each render, so choosing a project
  // can turn it into `OWN_USE`. A pressed chip is stored in the draft and no longer moves.
  const reason = draft.reason ?? usualReason(trade, draft.projectId)
  const codes = reasonCodes(trade)
  // The reason in force may be missing from the codes of the trade, as on a challan saved under
  // another one, or `LINE_SALE` before the trade is ready. It is added at the end so that its chip
  // shows as chosen: `JOB_WORK` and `OWN_USE` with a reason of `LINE_SALE` give three chips.
  const reasons = codes.includes(reason) ? codes : [...codes, reason]

  const { invoiceId } = prefill ?? {}
  // Passes the shown `reason` and `notes`, not those of the draft, so suggestions that were never
  // touched are saved too.
  const save = () =>
    form.save({
      body: challanBody({ draft, reason, notes, existing, tracked, trade, knowsTradeFields }),
      // Only a new challan is tied to the bill it came from. Without an `invoiceId` the spread
      // adds no key at all.
      create: (body, keyed) => createChallan({ ...body, ...(invoiceId && { invoiceId }) }, keyed),
      update: updateChallan,
    })
  // What the plain text fields share. The e-way number is not among them, because its text goes
  // through `ewayDigits` before it is stored.
  const box = (field: 'vehicleNumber' | 'lrNumber' | 'poNumber', maxLength: number) => ({
    value: draft[field],
    maxLength,
    editable: !isBusy,
    onChangeText: (text: string) => change({ [field]: text }),
  })
  // Only a warning while typing. What stops the save is `challanBody`, which answers with a title
  // in place of a body.
  const eway = ewayProblem(draft.ewayBillNumber)
  // The vehicle number and the note are always shown. The LR, e-way and PO fields, the delivery
  // date and the ship-to address appear only with `knowsTradeFields`, which `challanBody` is given
  // as well.
  return (
    <DocFrame title={title} sub={tr('Goods out without a bill')} onBack={form.back} online={online}>
      <CannotSave form="POST /delivery-challans" />
      <Section>{tr('CUSTOMER')}</Section>
      <CustomerField
        value={draft.party}
        onChange={(party) =>
          // The goods would go to the one before.
          change({
            party,
            ...(draft.party && draft.party.serverId !== party.serverId && { shipTo: null }),
          })
        }
        disabled={isBusy}
      />
      <Section>{tr('WHY THE GOODS ARE GOING')}</Section>
      <Chips
        options={reasons.map((code) => [code, reasonText(trade, code)] as const)}
        value={reason}
        onChange={(chosen) => change({ reason: chosen })}
      />
      <Section>{tr('GOODS')}</Section>
      <LinesEditor
        rows={draft.rows}
        onChange={(rows) => change({ rows })}
        doc={ornamentBoxes}
        disabled={isBusy}
      />
      <PickPieces
        rows={draft.rows}
        tracked={tracked}
        picked={draft.picked}
        onPick={(key, picked) =>
          setDraft((now) => ({ ...now, picked: { ...now.picked, [key]: picked } }))
        }
        chassis={reason === 'VEHICLE_DELIVERY'}
        disabled={isBusy}
      />
      <TradeHeader doc="challan" {...form.header} />
      <Section>{tr('DETAILS')}</Section>
      <Card gap={8}>
        <Input
          {...box('vehicleNumber', 20)}
          placeholder={tr('Vehicle number (optional)')}
          autoCapitalize="characters"
        />
        {knowsTradeFields && (
          <>
            <Input
              {...box('lrNumber', 30)}
              placeholder={tr('LR no.')}
              autoCapitalize="characters"
            />
            <Input
              placeholder={tr('E-way bill no.')}
              value={draft.ewayBillNumber}
              onChangeText={(text) => change({ ewayBillNumber: ewayDigits(text) })}
              keyboardType="number-pad"
              editable={!isBusy}
            />
            {eway && <Words tone="warning">{eway}</Words>}
            <Input {...box('poNumber', 40)} placeholder={tr('PO no.')} />
            <DatePick
              value={draft.poDate}
              onChange={(poDate) => change({ poDate })}
              hint={tr('PO date')}
              label={tr('PO date')}
              style={styles.pick}
            />
            <DatePick
              value={draft.deliveryDate}
              onChange={(deliveryDate) => change({ deliveryDate })}
              hint={tr('Delivery date')}
              label={tr('Delivery date')}
              style={styles.pick}
            />
          </>
        )}
        <Input
          placeholder={tr('Note (optional)')}
          value={notes}
          onChangeText={(text) => change({ notes: text })}
          maxLength={2000}
          editable={!isBusy}
          multiline
        />
      </Card>
      <ProjectCharge
        value={draft.projectId}
        onChange={(projectId) => change({ projectId })}
        label={tr('Material goes to project / site')}
      />
      {knowsTradeFields && (
        <ShipToField
          value={draft.shipTo}
          onChange={(shipTo) => change({ shipTo })}
          disabled={isBusy}
        />
      )}
      <View style={styles.foot}>
        <SaveDocument
          label={isNew ? tr('Save draft') : tr('Save changes')}
          isBusy={isBusy}
          online={online}
          onPress={() => void save()}
        />
      </View>
      <Note>
        {tr('Saving moves no stock. The goods leave your stock when you dispatch the challan.')}
      </Note>
      {form.sheet}
    </DocFrame>
  )
}

const styles = StyleSheet.create({
  foot: { gap: 8, marginVertical: 10 },
  pick: { marginBottom: 0 },
})

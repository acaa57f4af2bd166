/*
 * Draws the form for a service and leaves its state, rate lookup and saving to useServiceForm.
 * Edits go through change as partial drafts, and the hook answers with the rate facts that decide
 * which parts are drawn. A shop without GST sees no code, question, tax preview or rate. Where a
 * code has several rates, its question must be answered before saving is possible, and the tax
 * preview waits for that too.
 */
import { StyleSheet, View } from 'react-native'
import { computeLine } from '#/billing/computeLine'
import { landPart } from '#/billing/landDeduction'
import { GstQuestionBox } from '#/billing/parts/GstQuestionBox'
import { SAC_RE } from '#/billing/taxCodes'
import { formatPaise, rupeesToPaise } from '#/billing/units'
import { useNoGst } from '#/billing/useSeller'
import { tr, trf } from '#/i18n/tr'
import { CodeSuggestions } from '#/masters/items/gst/parts/CodeSuggestions'
import { SERVICES_ONLY, useCodeSearch } from '#/masters/items/gst/useCodeSearch'
import type { ServiceRecord } from '#/sell/bill/addons/services/client'
import { useBillingPrefs } from '#/settings/business/useBillingPrefs'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/compact/Btn'
import { Field } from '#/ui/compact/Field'
import { Foot } from '#/ui/compact/Foot'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { type ServiceDraft, startDraft, withAnswer, withSac } from '../rules/serviceDraft'
import { ServiceRate } from './ServiceRate'
import { useServiceForm } from './useServiceForm'

/**
 * The item and the initial values matter on the first render alone, since the hook keeps the draft
 * in state from then on. To show another service, mount the form anew, or the old draft stays.
 */
interface ServiceFormProps {
  /** Null for a new service. */
  item: ServiceRecord | null
  initialName?: string | undefined
  initialSac?: string | undefined
  /** Sends the user to the accountant for the code. */
  caNote?: boolean
  onBack: () => void
  /** Closing the form is the caller's business. */
  onSaved: (service: ServiceRecord) => void
}

/** Adds a service to what the shop charges for, or changes one. */
export function ServiceForm({
  item,
  initialName,
  initialSac,
  caNote = false,
  onBack,
  onSaved,
}: ServiceFormProps) {
  const { online } = useConnection()
  // startDraft runs on each render, but its result is used once, as the first value of the draft.
  // A draft kept from a save that got no answer goes before it.
  const form = useServiceForm(item, startDraft(item, initialName, initialSac), online, onSaved)
  // owesAnswer does more than block saving. It hides the tax preview, whose rate is still open,
  // and the general hint about missing fields, because the note under the question already gives
  // the reason. Being offline silences that hint too, as the note at the top explains it.
  const { draft, change, choice, owesAnswer, problem, hasGst } = form
  return (
    <Screen title={item ? tr('Edit service') : tr('New service')} onBack={onBack} online={online}>
      <CannotSave form="POST /service-items" />
      {!online && (
        <Note>
          {tr('Saving a service needs a connection. What you type stays here until you are back.')}
        </Note>
      )}
      <Field
        label={tr('Name')}
        placeholder={tr('Mobile screen repair')}
        autoCapitalize="sentences"
        value={draft.name}
        onChangeText={(name) => change({ name })}
      />
      {hasGst && (
        <SacField form={form} saved={item?.sacCode ?? ''} caNote={caNote} online={online} />
      )}
      {choice && (
        <View style={styles.question}>
          <GstQuestionBox
            question={
              choice.question ||
              trf('SAC {0} has more than one rate — which is this service?', draft.sac)
            }
            options={choice.options}
            chosen={draft.variant}
            onPick={(option) => change(withAnswer(draft, option))}
            itemName={draft.name}
          />
          {owesAnswer && (
            <Foot style={styles.owed}>
              {tr('Answer the GST question above to save this service.')}
            </Foot>
          )}
        </View>
      )}
      <View style={styles.pair}>
        <View style={styles.half}>
          <Field
            label={tr('Price (₹)')}
            placeholder="250"
            keyboardType="decimal-pad"
            value={draft.price}
            onChangeText={(price) => change({ price })}
          />
        </View>
        <View style={styles.half}>
          <Field
            label={tr('Per (optional)')}
            placeholder="HRS"
            autoCapitalize="characters"
            maxLength={10}
            value={draft.unit}
            onChangeText={(unit) => change({ unit })}
          />
        </View>
      </View>
      {hasGst && !owesAnswer && <CustomerPays draft={draft} />}
      {hasGst && <ServiceRate form={form} />}
      <Field
        label={tr('Code (optional)')}
        placeholder="REP-01"
        autoCapitalize="characters"
        maxLength={50}
        value={draft.code}
        onChangeText={(code) => change({ code })}
      />
      <Field
        label={tr('Description (optional)')}
        autoCapitalize="sentences"
        multiline
        value={draft.description}
        onChangeText={(description) => change({ description })}
      />
      {problem !== '' && <Note tone="danger">{problem}</Note>}
      {online && !form.canSave && !owesAnswer && (
        <Foot style={styles.why}>
          {hasGst
            ? tr('Fill in the name, the SAC code and the price.')
            : tr('Fill in the name and the price.')}
        </Foot>
      )}
      <Btn
        label={item ? tr('Save changes') : tr('Add service')}
        busy={form.busy}
        disabled={!form.canSave}
        onPress={form.save}
      />
      {hasGst && (
        <Foot>
          {tr(
            'The rate here is a default for new bills. The GST Rule Engine checks every line when the bill is issued.',
          )}
        </Foot>
      )}
    </Screen>
  )
}

/** Right under the price: who types what the work costs must see what the customer will pay. */
function CustomerPays({ draft }: { draft: ServiceDraft }) {
  // Until the preferences are there, the price counts as one before tax.
  const priceIncludesTax = useBillingPrefs()?.priceIncludesTaxDefault ?? false
  // This sets the rate to zero below, whatever the draft holds, and so hides the preview.
  const noGst = useNoGst()
  const { price, exempt, rateBps, sac, variant } = draft
  // The sum is for one unit, 1000 thousandths, through computeLine, so that the tax is not worked
  // out a second way here. A price of 250 at 1800 bps with tax on top, and nothing added by
  // landPart, is 25000 + 4500 = 29500 paise: the customer pays ₹295.00, ₹45.00 of it GST. With tax
  // included the total stays ₹250.00. A price that cannot be read counts as zero.
  const { totalPaise, taxPaise } = computeLine({
    qtyMillis: 1000,
    unitPricePaise: rupeesToPaise(price) ?? 0,
    gstRateBps: exempt || noGst ? 0 : rateBps,
    // As on a bill within the state, where half goes to each.
    evenTax: true,
    priceIncludesTax,
    ...landPart({ service: { sacCode: sac, gstVariant: variant ?? undefined } }, false),
  })
  // Without tax the customer pays the typed price, so there is nothing to add. This also covers an
  // empty price and an exempt service.
  if (taxPaise === 0) return null
  return (
    <Foot style={styles.under}>
      {trf('The customer pays {0}, {1} of it GST.', formatPaise(totalPaise), formatPaise(taxPaise))}
    </Foot>
  )
}

/**
 * The form comes whole from the hook, so its type follows the hook's return value.
 */
interface SacFieldProps {
  form: ReturnType<typeof useServiceForm>
  /** As it was when the form was opened. */
  saved: string
  /**
   * Shows its advice just until the code is valid.
   */
  caNote: boolean
  online: boolean
}

/** The code of the service, which the rate book finds by its name. */
function SacField({ form: { draft, change }, saved, caNote, online }: SacFieldProps) {
  // One test steers all the help below: the hint on length, the advice to ask the accountant and
  // the suggestions go away once the code has a valid form. The hint on length also waits until
  // something is typed, so an empty box is not called wrong.
  const isValid = SAC_RE.test(draft.sac)
  // Both the code and the name are searched by, so a name alone can bring suggestions. A picked
  // one goes through withSac just as typing does, which keeps the two ways in alike.
  const found = useCodeSearch({ code: draft.sac, name: draft.name, online, lists: SERVICES_ONLY })
  return (
    <>
      <Field
        label={tr('SAC code (4 or 6 digits)')}
        placeholder="998719"
        keyboardType="number-pad"
        value={draft.sac}
        onChangeText={(typed) => change(withSac(draft, typed, saved))}
      />
      {draft.sac !== '' && !isValid && (
        <Foot style={styles.under}>
          {tr('A SAC code is four or six digits, usually starting 99.')}
        </Foot>
      )}
      {caNote && !isValid && (
        <Foot style={styles.under}>{tr('Ask your CA for the SAC code.')}</Foot>
      )}
      {!isValid && found.rows.length > 0 && (
        <View style={styles.found}>
          <CodeSuggestions
            search={found}
            onPick={({ code }) => change(withSac(draft, code, saved))}
          />
        </View>
      )}
    </>
  )
}

/**
 * The negative top margin pulls a line of help up to the field it belongs to, and the 13 below
 * gives the room back.
 */
const styles = StyleSheet.create({
  // A field keeps room below itself.
  under: { marginTop: -7, marginBottom: 13 },
  found: { marginBottom: 13 },
  why: { marginBottom: 8 },
  question: { marginBottom: 14 },
  owed: { marginTop: 8 },
  pair: { flexDirection: 'row', gap: 10 },
  half: { flex: 1 },
})

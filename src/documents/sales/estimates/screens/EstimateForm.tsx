/*
 * Makes a new document or changes a saved one, from a draft that may begin empty, with what the
 * assistant filled in, or with a job. What somebody typed is kept in the form state; the lines of
 * a job, the customer's own price list and the suggested terms are worked out at each render and
 * fill in where nothing was typed. Saving must therefore send the combined draft and not the typed
 * one alone. Prices and totals come from the server after the save.
 */
import { StyleSheet, View } from 'react-native'
import { useNoGst } from '#/billing/useSeller'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { useTemplate } from '#/trade/useTemplate'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Card } from '#/ui/doc/Card'
import { CustomerField } from '#/documents/parts/CustomerField'
import { DocFrame } from '#/ui/doc/DocFrame'
import { Input } from '#/ui/doc/Input'
import { LinesEditor } from '#/documents/parts/LinesEditor'
import { SaveDocument } from '#/documents/parts/SaveDocument'
import { useDocForm } from '#/documents/parts/useDocForm'
import { Note } from '#/ui/doc/Note'
import { PriceListField } from '#/documents/parts/PriceListField'
import { rowsFromLines } from '#/documents/rules/savedLine'
import { Section } from '#/ui/doc/Section'
import { useProductNames } from '#/documents/parts/useProductNames'
import {
  createEstimate,
  type Estimate,
  type EstimateBody,
  type EstimateKind,
  updateEstimate,
} from '#/documents/sales/client'
import { TradeHeader } from '#/documents/sales/parts/TradeHeader'
import { useListOfParty } from '#/documents/sales/parts/useListOfParty'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import { useSuggestedTerms } from '../parts/useSuggestedTerms'
import {
  draftOfEstimate,
  EMPTY_DRAFT,
  estimateBody,
  type EstimateDraft,
  withPriceList,
} from '../rules/estimateForm'
import { type EstimateJob, estimateStartFrom } from '../rules/estimateStart'
import { docKeyOf, kindWords } from '../rules/kindWords'

interface EstimateFormProps {
  kind: EstimateKind
  /** The one to change. */
  existing?: Estimate | undefined
  /** What the assistant has filled in. */
  start?: Readonly<Record<string, unknown>> | undefined
  /**
   * Used for a new document alone: it gives the customer, the lines and the trade fields to begin
   * with.
   */
  job?: EstimateJob | undefined
  online: boolean
  onBack: () => void
  onSaved: (saved: Estimate) => void
}

/**
 * Limits the note and the terms alike, in characters.
 */
const NOTE_MAX = 2000

/**
 * A saved document wins outright, and start and job are then ignored. Otherwise the later spreads
 * override the earlier ones: the empty draft, then what was filled in, then the customer of the
 * job.
 */
function firstDraft({ existing, start, job }: EstimateFormProps): EstimateDraft {
  if (existing) return draftOfEstimate(existing)
  const filled = start ? estimateStartFrom(start) : { party: null, rows: [] }
  // Stays undefined without a customer on the job, and the spread below then adds nothing. A party
  // from start survives in that case.
  const party = job?.customer && { serverId: job.customer.id, name: job.customer.name }
  return {
    ...EMPTY_DRAFT,
    ...filled,
    ...(party && { party }),
    tradeFields: job?.tradeFields ?? null,
  }
}

export function EstimateForm(props: EstimateFormProps) {
  const { kind, existing, start, job, online, onBack, onSaved } = props
  const words = kindWords(kind, useTemplate().words.estimateAbout)
  const hasGst = !useNoGst()
  // The form name carries the kind, so an unfinished quotation and an unfinished proforma are told
  // apart.
  const form = useDocForm({
    of: `estimate ${kind}`,
    existing,
    first: () => firstDraft(props),
    onBack,
    onSaved,
  })
  const { draft: typed, change, isBusy, trade, knowsTradeFields } = form

  // The lines of a job are named once the phone's items are read, unless somebody has begun already.
  const names = useProductNames()
  // Holds back the editor and the save button while the job's lines have no names yet. A job
  // without lines has nothing to wait for, and neither has a saved document.
  const waits = Boolean(job?.lines.length) && !existing && !names
  // Compares the arrays by reference, not by content. A copy with equal rows would count as begun,
  // and the lines of the job would no longer be filled in.
  const isUntouched = typed.rows === form.first.rows
  // These rows are not written into the form state here. Whatever needs them, such as the save or
  // a change of price list, has to be given rows and not typed.rows.
  const rows =
    job && names && isUntouched && !existing
      ? rowsFromLines(job.lines, (key) => names.get(key))
      : typed.rows
  // A saved document passes null, so the customer's present list does not slip into a document
  // that was priced without it.
  const ownList = useListOfParty(existing ? null : typed.party, true)
  // A list chosen by hand comes before the customer's own; just null or undefined gives way to it.
  const draft = { ...typed, rows, priceListId: typed.priceListId ?? ownList }

  const suggested = useSuggestedTerms(kind, draft.validUntil, rows)
  // An emptied field holds an empty string, which ?? keeps, so the suggestion does not return
  // after somebody clears it. A saved document without terms shows none, instead of gaining a
  // suggestion nobody asked for.
  const terms = draft.terms ?? (existing ? '' : suggested)
  // Passes both ways of saving, as a first press may have made the draft although its answer was
  // lost. The next press is then a change: asChange drops the kind and the job, which the change
  // does not carry, and sends a missing price list as an explicit null.
  const save = () =>
    form.save({
      body: estimateBody({
        draft,
        terms,
        kind,
        existing,
        trade,
        knowsTradeFields,
        jobOrderId: job?.jobOrderId,
      }),
      rows,
      create: createEstimate,
      update: updateEstimate,
      asChange,
    })
  // Choosing a price list stores the rows shown at that moment together with the list, so lines
  // that came from a job are not lost. The lines get a trade key just when the form knows the
  // trade fields, and the field for terms appears under the same condition.
  return (
    <DocFrame
      title={existing ? words.one : words.newTitle}
      sub={words.sub}
      onBack={form.back}
      online={online}
    >
      <CannotSave form="POST /estimates" />
      {start && !existing && (
        <Note>{tr('Filled in on the screen. Check it, then press Save there yourself.')}</Note>
      )}
      <Section>{tr('CUSTOMER')}</Section>
      <CustomerField
        value={draft.party}
        onChange={(party) => change({ party })}
        disabled={isBusy}
      />
      <Section>{tr('ITEMS')}</Section>
      {waits ? (
        <LoadingRows rows={2} />
      ) : (
        <LinesEditor
          rows={rows}
          onChange={(next) => change({ rows: next })}
          rate
          services
          doc={knowsTradeFields ? docKeyOf(kind) : undefined}
          disabled={isBusy}
        />
      )}
      <TradeHeader doc={docKeyOf(kind)} {...form.header} />
      <Section>{tr('PRICE LIST')}</Section>
      <PriceListField
        value={draft.priceListId}
        onChange={(id) => form.setDraft((now) => withPriceList({ ...now, rows }, id, existing))}
      />
      <Section>{tr('DETAILS')}</Section>
      <Card gap={8}>
        <Input
          isDay
          placeholder={tr('Valid until (YYYY-MM-DD, optional)')}
          value={draft.validUntil}
          onChangeText={(validUntil) => change({ validUntil })}
          maxLength={10}
          editable={!isBusy}
        />
        <Input
          placeholder={tr('Note to the customer (optional)')}
          value={draft.notes}
          onChangeText={(notes) => change({ notes })}
          maxLength={NOTE_MAX}
          editable={!isBusy}
        />
        {knowsTradeFields && (
          <Input
            placeholder={tr('Terms (optional)')}
            value={terms}
            onChangeText={(text) => change({ terms: text })}
            maxLength={NOTE_MAX}
            editable={!isBusy}
            multiline
          />
        )}
        <Words tone="quiet">
          {hasGst
            ? tr(
                "Leave the rate blank to use the item's price. GST and the total are worked out by the server and shown after you save.",
              )
            : tr(
                "Leave the rate blank to use the item's price. The total is worked out by the server and shown after you save.",
              )}
        </Words>
      </Card>
      <View style={styles.foot}>
        <SaveDocument
          label={existing ? tr('Save changes') : tr('Save draft')}
          isBusy={isBusy}
          online={online}
          isWaiting={waits}
          guide="newEstimate.save"
          onPress={() => void save()}
        />
      </View>
      {form.sheet}
    </DocFrame>
  )
}

/** What a second press sends for the draft that the first one has made. */
const asChange = ({ kind: _kind, jobOrderId: _job, ...body }: EstimateBody): EstimateBody => ({
  ...body,
  priceListId: body.priceListId ?? null,
})

const styles = StyleSheet.create({ foot: { gap: 8, marginTop: 10 } })

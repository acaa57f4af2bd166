/*
 * Edits what is typed of a new or an existing plan and sends it. The draft starts from the plan,
 * or from an attempt that was left unanswered, and each change makes a new draft object. Items and
 * price list are worked out on each render, from the draft where somebody changed them and
 * otherwise from the saved plan or the customer. Saving first turns the draft into a body, stops
 * at the first problem, then books the call and hands the saved plan to onSaved.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Words } from '#/ui/Words'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { CustomerField } from '#/documents/parts/CustomerField'
import { DocFrame } from '#/ui/doc/DocFrame'
import { Input } from '#/ui/doc/Input'
import { LinesEditor } from '#/documents/parts/LinesEditor'
import { PriceListField } from '#/documents/parts/PriceListField'
import { Section } from '#/ui/doc/Section'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { tellSavedElsewhere } from '#/documents/sales/parts/savedElsewhere'
import { useListOfParty } from '#/documents/sales/parts/useListOfParty'
import { createPlan, type RecurringPlan, updatePlan } from '#/documents/orders/client'
import { isRecord } from '#/net/isRecord'
import { unanswered } from '#/net/unanswered'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import { Note } from '#/ui/doc/Note'
import { errText } from '#/ui/doc/errText'
import { useBooking } from '#/ui/page/useBooking'
import { usePlanRows } from '../parts/usePlanRows'
import { draftOfPlan, planBody, type PlanDraft } from '../rules/planForm'
import { cycles } from '../rules/planTags'

interface PlanFormProps {
  /** The one to change. Its customer stays. */
  existing?: RecurringPlan | undefined
  /**
   * Without a connection the save button is disabled, while the fields can still be typed in.
   */
  online: boolean
  onBack: () => void
  onSaved: (plan: RecurringPlan) => void
}

export function PlanForm({ existing, online, onBack, onSaved }: PlanFormProps) {
  // Kept in state so that it remains the same object on each render. The tests for "changed" below
  // compare by identity, and a draft built anew each time would make them all come out as changed.
  const [first] = useState(() => draftOfPlan(existing))
  // The plan's updatedAt as the form opened. It stays put even if a reload hands in a newer
  // `existing`, so the update names the version that the typing started from.
  const [began] = useState(existing?.updatedAt)
  // The same name looks up an unanswered attempt and books the save. If the two differed, an
  // attempt left behind would not be found again.
  const form = `plan ${existing?.id ?? 'new'}`
  // A new one that was left before its answer came begins with what it held.
  const [left] = useState(() => (existing ? undefined : unanswered(form)))
  // The earlier attempt is laid over the defaults, so a field it lacks still has a value. The
  // result is a new object and therefore counts as changed from the start.
  const [typed, setTyped] = useState(() =>
    isRecord(left?.typed) ? { ...first, ...left.typed } : first,
  )
  // Each call makes a new object, so typing a letter and deleting it again still counts as a
  // change when going back.
  const change = (changes: Partial<PlanDraft>) => setTyped((now) => ({ ...now, ...changes }))
  // Until somebody changes them, they are those of the plan.
  const savedRows = usePlanRows(existing)
  // Compared by identity, not by length: somebody who removes all the items leaves a new empty
  // array, which is kept and not replaced by the saved ones. While the saved rows are still
  // undefined, a loading row stands here and saving is disabled.
  const rows = typed.rows === first.rows ? savedRows : typed.rows
  const ownList = useListOfParty(typed.party, false)
  // Null falls through to the customer's list, but an empty text does not, so a choice of the
  // items' own prices holds. An existing plan without a list starts with the empty text and so
  // does not take this fallback.
  const priceListId = typed.priceListId ?? ownList
  const back = useAskedBack(typed !== first, onBack)
  const { busy: isBusy, problem, book } = useBooking<RecurringPlan>({ form, why: errText })

  // With `isOver` true the update goes out without the version in `began`. That happens only from
  // the question about a plan saved elsewhere.
  async function save(isOver = false): Promise<void> {
    const body = planBody({ ...typed, rows: rows ?? [], priceListId }, existing)
    // Only a problem has a title, so this tells the two results of planBody apart. Nothing has
    // been sent at this point.
    if ('title' in body) return alert(body.title, body.text)
    const contactId = typed.party?.serverId ?? ''
    const saved = await book(
      (keyed) =>
        existing
          ? updatePlan(existing.id, body, isOver ? undefined : began, keyed)
          : createPlan({ ...body, contactId }, keyed),
      {
        typed,
        // What was made on an earlier visit may be another customer's: it is told of, and stays as it is.
        change: left
          ? undefined
          : ({ id, updatedAt }, keyed) => updatePlan(id, body, updatedAt, keyed),
        // A truthy result of tellSavedElsewhere means that the failure has been dealt with there,
        // and the plain alert is skipped.
        failed: (why, error) =>
          tellSavedElsewhere(error, () => void save(true)) || alert(tr('Could not save it'), why),
      },
    )
    if (saved) onSaved(saved)
  }
  return (
    <DocFrame
      title={existing?.name ?? tr('New plan')}
      sub={tr('Draft bills on a schedule · you issue them')}
      onBack={back}
      online={online}
    >
      <CannotSave form="POST /recurring/plans" />
      {!existing && (
        <>
          <Section>{tr('CUSTOMER')}</Section>
          <CustomerField
            value={typed.party}
            onChange={(party) => change({ party })}
            disabled={isBusy}
          />
        </>
      )}
      <Section>{tr('PLAN')}</Section>
      <Card gap={8}>
        <Input
          placeholder={tr('Name (e.g. Monthly milk supply)')}
          value={typed.name}
          onChangeText={(name) => change({ name })}
          maxLength={200}
          editable={!isBusy}
        />
        <Input
          isDay
          placeholder={
            existing ? tr('Next bill date (YYYY-MM-DD)') : tr('First bill date (YYYY-MM-DD)')
          }
          value={typed.date}
          onChangeText={(date) => change({ date })}
          maxLength={10}
          editable={!isBusy}
        />
      </Card>
      <Chips options={cycles()} value={typed.cycle} onChange={(cycle) => change({ cycle })} />
      <Section>{tr('ITEMS ON EACH BILL')}</Section>
      {rows ? (
        <LinesEditor
          rows={rows}
          onChange={(next) => change({ rows: next })}
          rate
          services
          disabled={isBusy}
        />
      ) : (
        <LoadingRows rows={1} />
      )}
      <Section>{tr('PRICE LIST')}</Section>
      <PriceListField value={priceListId} onChange={(chosen) => change({ priceListId: chosen })} />
      <Card>
        <Input
          placeholder={tr('Note printed on each bill (optional)')}
          value={typed.note}
          onChangeText={(note) => change({ note })}
          maxLength={500}
          editable={!isBusy}
        />
      </Card>
      <View style={styles.foot}>
        {problem !== '' && <Note whole>{problem}</Note>}
        {!online && (
          <Words>
            {tr('Saving needs a connection. What you typed stays here until it is back.')}
          </Words>
        )}
        <Btn
          label={isBusy ? tr('Saving…') : existing ? tr('Save plan') : tr('Create plan')}
          disabled={isBusy || !online || !rows}
          onPress={() => void save()}
        />
        <Words tone="quiet">
          {tr(
            'On each date the server makes a DRAFT bill with these items, priced that day. It is never issued for you — you check it and issue it.',
          )}
        </Words>
      </View>
    </DocFrame>
  )
}

const styles = StyleSheet.create({ foot: { gap: 8, marginTop: 6 } })

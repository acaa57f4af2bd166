/*
 * Offers the actions for an enrolment that still goes on, and picks them by its status, its
 * billing mode and its bills. Freezing and changing the plan each open a form in a sheet, and one
 * state value says which sheet is up. Resuming and cancelling send their request from the button
 * itself, and renewing is left to RenewButton. The freeze form is a component of its own, so its
 * form state exists only while its sheet is on screen.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { addDays } from '#/billing/lawDays'
import { todayIso } from '#/billing/calendarDay'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { DatePick } from '#/desks/kit/DatePick'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { FormSheet } from '#/desks/kit/FormSheet'
import { TextBox } from '#/desks/kit/TextBox'
import { useAgain } from '#/desks/kit/useDeed'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Words } from '#/ui/Words'
import { cancelEnrolment, pauseEnrolment, resumeEnrolment } from '../../client'
import { remindText } from '../../parts/memberTexts'
import { WhatsAppBtn } from '../../parts/WhatsAppBtn'
import { FREEZE } from '../../rules/boxes'
import type { BillRef, Enrolment } from '../../rules/enrolment'
import { ChangePlan } from './ChangePlan'
import { RenewButton } from './RenewButton'

interface EnrolStepsProps {
  e: Enrolment
  shop: string
  openBill: (bill: BillRef) => void
}

/**
 * One value for both sheets, so they can never be open together; null means that neither is.
 */
type Sheet = 'freeze' | 'plan' | null

/** What can be done with an enrolment that goes on. */
export function EnrolSteps({ e, shop, openBill }: EnrolStepsProps) {
  const { id, status, billingMode, customerName } = e
  // The route has to read the same as `sends` in FreezeForm, since it is the key by which the
  // pause request is looked up here. A truthy answer on the first render opens the freeze sheet
  // straight away; useState ignores later answers.
  const refused = useAgain(`POST /enrolments/${id}/pause`)
  const [sheet, setSheet] = useState<Sheet>(refused ? 'freeze' : null)
  const isPaused = status === 'PAUSED'
  // Takes the first draft in the order of the list, so with two drafts only the first gets a
  // button.
  const draft = e.bills.find((bill) => bill.status === 'DRAFT')
  // A pack that is EXPIRED gives false, and so does anything billed once; a recurring enrolment
  // that is neither paused nor expired gives true. The sheet below tests this again, so the form
  // goes away when fresh data shows the enrolment as paused, even if `sheet` still says 'freeze'.
  const canFreeze = !isPaused && status !== 'EXPIRED' && billingMode !== 'once'
  const close = () => setSheet(null)
  const tell = () => customerName ?? ''
  // Renewing is offered to a pack at any number of bills, but to other modes only while there is
  // no bill: a recurring enrolment with one bill gets no button. Resume needs both a paused status
  // and no `disconnectedOn`, so a disconnected subscriber is not resumed from here. The reminder
  // goes to `reminderPhone` and falls back to the customer's own number only when that is null or
  // undefined.
  return (
    <View style={{ gap: 8, marginVertical: 8 }}>
      {draft && <Btn label={tr('Open the bill')} onPress={() => openBill(draft)} />}
      {!isPaused && (e.bills.length === 0 || billingMode === 'pack') && <RenewButton e={e} />}
      {billingMode === 'recurring' && (
        <Btn kind="ghost" label={tr('Change plan')} onPress={() => setSheet('plan')} />
      )}
      <BtnRow>
        {canFreeze && (
          <Btn flex={1} kind="ghost" label={tr('Freeze')} onPress={() => setSheet('freeze')} />
        )}
        {isPaused && !e.disconnectedOn && (
          <DeedButton
            label={tr('Resume')}
            sends={`POST /enrolments/${id}/resume`}
            doing={tr('resume memberships')}
            tell={tell}
            version={e.updatedAt}
            send={(keyed) => resumeEnrolment(id, keyed)}
          />
        )}
        <WhatsAppBtn phone={e.reminderPhone ?? e.customerPhone} text={remindText(e, shop)} />
      </BtnRow>
      <CancelWithReason
        label={tr('Cancel enrolment')}
        note={tr('Bills already made stay as they are; no new bills are made.')}
        sends={`POST /enrolments/${id}/cancel`}
        doing={tr('cancel memberships')}
        tell={tell}
        send={(reason, keyed) => cancelEnrolment(id, reason, keyed)}
      />
      {sheet === 'freeze' && canFreeze && (
        <FormSheet title={tr('Freeze this member')} onClose={close}>
          <FreezeForm e={e} />
        </FormSheet>
      )}
      {sheet === 'plan' && (
        <FormSheet title={tr('Change plan')} onClose={close}>
          <ChangePlan e={e} />
        </FormSheet>
      )}
    </View>
  )
}

function FreezeForm({ e: { id, customerName } }: { e: Enrolment }) {
  const form = useDeskForm({
    sends: `POST /enrolments/${id}/pause`,
    fields: FREEZE,
    doing: tr('freeze memberships'),
    send: (freeze, keyed) => pauseEnrolment(id, freeze, keyed),
    tell: () => customerName ?? '',
  })
  // The earliest day on offer is tomorrow: on 10 March the picker starts at 11 March. The day may
  // stay empty, and the words under it change with it, because only a freeze with a day ends by
  // itself.
  return (
    <>
      <DatePick {...form.of('until')} min={addDays(todayIso(), 1) ?? undefined} />
      <Words tone="quiet">
        {form.values.until
          ? tr('It starts again by itself on that day; a pack gets the frozen days back.')
          : tr('No day: it stays frozen until you press Resume.')}
      </Words>
      <TextBox {...form.of('reason')} example={tr('e.g. Knee surgery')} />
      <FormFoot form={form} label={tr('Freeze')} />
    </>
  )
}

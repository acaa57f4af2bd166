/*
 * Shows one delivery subscription and lets the user change it. A single load by id feeds the
 * facts, the actions and the cans, while the month card loads its own data. The actions either run
 * straight from a button or open a form that takes the place of the buttons. What may be done
 * follows the stored status, whereas the tag shows `status`.
 */
import { dayPlus } from '#/billing/lawDays'
import { useState } from 'react'
import { indiaDay } from '#/billing/indiaDay'
import { Answer } from '#/desks/kit/Answer'
import { DatePick } from '#/desks/kit/DatePick'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { CloseForm } from '#/desks/kit/useDeed'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { useBackGuard } from '#/shell/backGuards'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { Here, usePlace } from '#/ui/page/leaving'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { useToday } from '#/ui/useToday'
import { Words } from '#/ui/Words'
import {
  getDelivery,
  pauseDelivery,
  resumeDelivery,
  stopDelivery,
  takeCansBack,
  updateDelivery,
} from '../../client'
import { CANS_BACK, HOLIDAY, rhythmProblem, USUAL } from '../../rules/fields'
import { rhythmBody, rhythmLine, rhythmOf } from '../../rules/rhythm'
import type { SubscriptionRecord } from '../../types/subscriptions'
import { DELIVERY_STATUS_WORDS, quantityText, tagOf } from '../texts'
import { Tag } from '#/ui/doc/Tag'
import { MonthCard } from './MonthCard'
import { RhythmChips } from './RhythmChips'

/** What one household takes, its breaks, and its month. */
export function SubView({ id }: { id: string }) {
  const load = useLoad(() => getDelivery(id), [id])
  // A stopped delivery loses its actions, but cans can still be handed back, as that card depends
  // only on the number left. Both null and 0 hide it.
  return (
    <Answer load={load}>
      {(delivery) => (
        <>
          <Facts delivery={delivery} />
          {delivery.storedStatus !== 'STOPPED' && <Deeds delivery={delivery} />}
          {delivery.cansLeft ? <CansBack id={id} cansLeft={delivery.cansLeft} /> : null}
          <MonthCard id={id} unit={delivery.unit} />
        </>
      )}
    </Answer>
  )
}

function Facts({ delivery }: { delivery: SubscriptionRecord }) {
  const { customerName, productName, status, route, routeOrder, startOn } = delivery
  return (
    <Card gap={6} label={customerName ?? undefined}>
      <BtnRow>
        <Body strong style={{ flex: 1 }}>
          {customerName ?? '—'}
        </Body>
        <Tag {...tagOf(DELIVERY_STATUS_WORDS[status])} />
      </BtnRow>
      <KV label={productName ?? '—'} value={quantityText(delivery)} />
      <KV label={tr('How often')} value={rhythmLine(delivery)} />
      {route !== null && (
        <KV label={tr('Route')} value={`${route} · ${trf('No. {0}', routeOrder)}`} />
      )}
      <KV label={tr('Starts on')} value={fmtDay(startOn)} />
      <Break delivery={delivery} />
    </Card>
  )
}

function Break({ delivery }: { delivery: SubscriptionRecord }) {
  // Words appear only when the stored status and its date are both there. A pause without a last
  // day runs until it is resumed, and any other state gives null.
  const { storedStatus, pausedFrom, pausedUntil, stoppedOn } = delivery
  if (storedStatus === 'PAUSED' && pausedFrom) {
    return (
      <Words>
        {pausedUntil
          ? trf('Paused from {0} to {1}.', fmtDay(pausedFrom), fmtDay(pausedUntil))
          : trf('Paused from {0} until resumed.', fmtDay(pausedFrom))}
      </Words>
    )
  }
  return storedStatus === 'STOPPED' && stoppedOn ? (
    <Words>{trf('No delivery from {0}.', fmtDay(stoppedOn))}</Words>
  ) : null
}

/**
 * Either the buttons or one of the two forms is on the screen, never both, and `open` says which.
 */
function Deeds({ delivery }: { delivery: SubscriptionRecord }) {
  const { id, storedStatus, customerName, updatedAt } = delivery
  const today = indiaDay(useToday())
  const [open, setOpen] = useState<'edit' | 'holiday' | null>(null)
  const place = usePlace()
  const close = () => setOpen(null)
  // The back action takes the same way out as the cancel button, through place.leave, so both
  // treat a half-filled form alike. The guard is active only while a form is open, and as a hook
  // it has to stand above the early return.
  useBackGuard(open !== null, () => place.leave(close))
  // Common to resume, pause and stop. updatedAt goes along as the version, which ties the action
  // to the state of the record on the screen.
  const shared = {
    doing: tr('change deliveries'),
    tell: () => customerName ?? '',
    onSaved: () => undefined,
    version: updatedAt,
  }
  // `as const` keeps the pattern of the path in its type instead of widening it to string, and the
  // `sends` values below are built on it.
  const path = `/delivery/subscriptions/${id}` as const
  // The forms take no callback for closing; the two wrappers pass the place and `close` down to
  // them.
  if (open !== null) {
    return (
      <Here value={place}>
        <CloseForm value={close}>
          {open === 'edit' ? (
            <EditForm delivery={delivery} />
          ) : (
            <HolidayForm delivery={delivery} today={today} />
          )}
          <Btn
            kind="ghost"
            label={open === 'edit' ? tr('Cancel') : tr('Not now')}
            onPress={() => place.leave(close)}
          />
        </CloseForm>
      </Here>
    )
  }
  // Pausing here starts today and has no last day; a break with an end goes through the holiday
  // form. Stopping sends an empty body while its question names tomorrow: pressed on the 5th, it
  // says no delivery from the 6th. That wording has to agree with the day that the server takes
  // when none is sent.
  return (
    <>
      <BtnRow>
        <Btn flex={1} kind="ghost" label={tr('Edit')} onPress={() => setOpen('edit')} />
        <Btn
          flex={1}
          kind="ghost"
          label={tr('Customer holiday')}
          onPress={() => setOpen('holiday')}
        />
      </BtnRow>
      <BtnRow>
        {storedStatus === 'PAUSED' ? (
          <DeedButton
            {...shared}
            sends={`POST ${path}/resume`}
            label={tr('Resume')}
            send={(keyed) => resumeDelivery(id, keyed)}
          />
        ) : (
          <DeedButton
            {...shared}
            sends={`POST ${path}/pause`}
            label={tr('Pause delivery')}
            asks={trf('Paused from {0} until resumed.', fmtDay(today))}
            send={(keyed) => pauseDelivery(id, { from: today }, keyed)}
          />
        )}
        <DeedButton
          {...shared}
          sends={`POST ${path}/stop`}
          kind="danger"
          label={tr('Stop delivery')}
          asks={trf('No delivery from {0}.', fmtDay(dayPlus(today, 1)))}
          send={(keyed) => stopDelivery(id, {}, keyed)}
        />
      </BtnRow>
    </>
  )
}

/**
 * The number in the sentence comes from the loaded record; the box takes only how many cans came
 * back.
 */
function CansBack({ id, cansLeft }: { id: string; cansLeft: number }) {
  const form = useDeskForm({
    sends: `POST /delivery/subscriptions/${id}/cans`,
    fields: CANS_BACK,
    doing: tr('change deliveries'),
    send: (cans, keyed) => takeCansBack(id, cans, keyed),
  })
  return (
    <Card gap={4}>
      <Words>{trf('{0} cans with them', cansLeft)}</Words>
      <TextBox {...form.of('cansReturned')} />
      <FormFoot form={form} kind="ghost" />
    </Card>
  )
}

function EditForm({ delivery }: { delivery: SubscriptionRecord }) {
  const { id, usualQuantity, startOn, updatedAt, tracksCans } = delivery
  // The form starts from the record's present values, and `began` notes which version of it they
  // were read from.
  const form = useDeskForm({
    sends: `PATCH /delivery/subscriptions/${id}`,
    fields: USUAL,
    start: { quantity: usualQuantity, rhythm: rhythmOf(delivery), startOn },
    began: updatedAt,
    doing: tr('change deliveries'),
    // The form has no box for tracksCans, so the check gets it from the record.
    check: (values) => rhythmProblem({ ...values, tracksCans }),
    // The rhythm is edited as one value but sent as separate fields beside the others. Without a
    // rhythm, spreading the empty value adds nothing to the request.
    send: ({ rhythm, ...others }, keyed) =>
      updateDelivery(id, { ...others, ...(rhythm && rhythmBody(rhythm)) }, keyed),
  })
  const rhythm = form.of('rhythm')
  return (
    <Card gap={4}>
      <TextBox {...form.of('quantity')} />
      {rhythm.value && (
        <RhythmChips value={rhythm.value} onChange={rhythm.onChange} disabled={form.busy} />
      )}
      <DatePick {...form.of('startOn')} />
      <FormFoot form={form} />
    </Card>
  )
}

interface HolidayFormProps {
  delivery: SubscriptionRecord
  today: string
}

/**
 * A record that does not say whether the customer has other deliveries counts as having none,
 * which hides the toggle for all of them.
 */
function HolidayForm({ delivery: { id, hasOthers = false }, today }: HolidayFormProps) {
  const form = useDeskForm({
    sends: `POST /delivery/subscriptions/${id}/pause`,
    record: 'holiday',
    fields: HOLIDAY,
    start: { from: today },
    doing: tr('change deliveries'),
    // isForAll is taken out of the days and put back only when there are other deliveries;
    // otherwise the request does not mention it.
    send: ({ isForAll, ...days }, keyed) =>
      pauseDelivery(id, { ...days, ...(hasOthers && { isForAll }) }, keyed),
    tell: ({ customerName }) => customerName ?? '',
  })
  const [from, until, isForAll] = [form.of('from'), form.of('until'), form.of('isForAll')]
  return (
    <Card gap={4}>
      <Note>
        {tr(
          'The customer is away: no delivery from the first day to the last day, both included. It starts again by itself after. A holiday set now replaces an earlier one.',
        )}
      </Note>
      <DatePick
        {...from}
        min={today}
        onChange={(day) => {
          // Clearing the first day is ignored, so a holiday keeps its start.
          if (day === '') return
          // Both days change in one step, so the range never ends before it begins. With a last
          // day of the 12th, moving the first day from the 10th to the 15th empties the last day,
          // while a last day of the 15th or later stays. Comparing as text works because the days
          // are written year first.
          form.put({ from: day, ...(until.value && until.value < day && { until: null }) })
        }}
      />
      <DatePick {...until} min={from.value || today} />
      {hasOthers && (
        <ToggleLine value={isForAll.value} onChange={isForAll.onChange}>
          <Words>{tr('All deliveries of this customer')}</Words>
        </ToggleLine>
      )}
      <FormFoot form={form} label={tr('Save the holiday')} />
    </Card>
  )
}

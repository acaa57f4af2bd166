/*
 * Shows whether a subscriber is connected and offers the change that fits. The field
 * disconnectedOn decides: with a day in it, the card gives the reason, warns of draft bills and,
 * if open, shows the Reconnect form; without one, it may offer the button that cuts the
 * connection. Outcomes go to the caller as text through onNote, and the caller also opens the
 * bills.
 */
import { Fragment } from 'react'
import { said } from '#/net/said'
import { formatPaise, paiseToInput } from '#/billing/units'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { useMayDo } from '#/desks/kit/useMaySend'
import { tr, trc, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Section } from '#/ui/doc/Section'
import { Body } from '#/ui/page/Body'
import { Words } from '#/ui/Words'
import type { CardProps } from '../../parts/deskProps'
import { RECONNECT } from '../../rules/cableBoxes'
import type { BillRef } from '../../rules/enrolment'
import { disconnectEnrolment, reconnectEnrolment } from '../client'

interface ConnectionCardProps extends CardProps {
  openBill: (bill: BillRef) => void
}

/** Cuts a connection, and puts it back. */
export function ConnectionCard({ e, open, onNote, openBill }: ConnectionCardProps) {
  const { id, status, billingMode, disconnectedOn, disconnectReason, bills, customerName } = e
  // All three must hold before the cut is offered. A subscriber with status PAUSED on recurring
  // billing fails the second test, so instead of the button there may be a hint to resume first.
  const canCut = open && status === 'ACTIVE' && billingMode === 'recurring'
  // Needed for that hint alone: telling somebody to press Resume is no help if they may not do it.
  const mayResume = useMayDo(`POST /enrolments/${id}/resume`)
  // Drafts are parted by kind. With one EXTRA draft and one of another kind, the first becomes the
  // fee bill button at the foot of the card, shown whether connected or not, and the second
  // becomes a warning shown just while disconnected.
  const drafts = bills.filter((bill) => bill.status === 'DRAFT')
  // Takes the first EXTRA draft in the order of bills; undefined when there is none, which hides
  // the button.
  const draft = drafts.find(({ kind }) => kind === 'EXTRA')
  // Whoever is put back two days later would have the month free without it.
  const waiting = drafts.filter(({ kind }) => kind !== 'EXTRA')
  return (
    <>
      <Section>{tr('Connection')}</Section>
      <Card gap={6}>
        {disconnectedOn ? (
          <>
            <Body strong>
              {trf(
                'Disconnected on {0}. Reason: {1}',
                fmtDay(disconnectedOn),
                disconnectReason || '—',
              )}
            </Body>
            <Words tone="quiet">
              {tr(
                'No bills are made while disconnected. On reconnect the bills start again from the next due day; the months off are not billed.',
              )}
            </Words>
            {waiting.map((bill) => (
              <Fragment key={bill.id}>
                <Words tone="warning">
                  {trf(
                    "A bill of {0} was made before, and waits as a draft. Issue it, or cancel it if it isn't owed.",
                    formatPaise(bill.totalPaise),
                  )}
                </Words>
                <Btn
                  kind="ghost"
                  label={tr('Open the draft bill')}
                  onPress={() => openBill(bill)}
                />
              </Fragment>
            ))}
            {open && <Reconnect e={e} onNote={onNote} />}
          </>
        ) : (
          <Words tone="success">{tr('Connected.')}</Words>
        )}
        {!disconnectedOn && open && mayResume && status === 'PAUSED' && (
          <Words tone="quiet">
            {tr(
              'This subscriber is frozen and gets no bills. Press Resume first, then cut the connection.',
            )}
          </Words>
        )}
        {!disconnectedOn && canCut && (
          <CancelWithReason
            label={trc('connection', 'Disconnect')}
            question={tr('Why is the connection cut?')}
            most={200}
            sends={`POST /enrolments/${id}/disconnect`}
            doing={tr('cut connections')}
            tell={() => customerName ?? ''}
            send={(reason, keyed) => disconnectEnrolment(id, reason, keyed)}
            onSaved={() => onNote(tr('Disconnected. No more bills are made until you reconnect.'))}
          />
        )}
        {draft && (
          <Btn kind="ghost" label={tr('Open the draft fee bill')} onPress={() => openBill(draft)} />
        )}
      </Card>
    </>
  )
}

/**
 * The plan's fee is shown as an example and not filled in, so leaving the box empty stays a choice
 * of its own. A fee that is missing or 0 leads to the shorter hint, and the example then falls
 * back to "0" if the formatted text is empty.
 */
function Reconnect({
  e: {
    id,
    customerName,
    plan: { reconnectFeePaise },
  },
  onNote,
}: Pick<CardProps, 'e' | 'onNote'>) {
  const form = useDeskForm({
    sends: `POST /enrolments/${id}/reconnect`,
    fields: RECONNECT,
    doing: tr('put connections back'),
    // Empty and 0 mean different things here and must stay apart on the way to the client. With a
    // plan fee of 10000 paise, an empty box asks for that fee, while a typed 0 asks for none.
    send: ({ feePaise }, keyed) => reconnectEnrolment(id, feePaise, keyed),
    tell: () => customerName ?? '',
    // The order of the tests matters. By now the connection is back, even if its fee bill failed,
    // so a billProblem is told first and as a part failure. An invoiceId then means a draft waits
    // to be issued, and with neither there was no bill to speak of.
    onSaved: ({ billProblem, invoiceId }) =>
      onNote(
        billProblem
          ? trf('Reconnected, but the fee bill could not be made: {0}', said(billProblem))
          : invoiceId
            ? tr(
                'Reconnected. The reconnection fee is a draft bill: open it from Bills to check and issue.',
              )
            : tr('Reconnected.'),
      ),
  })
  return (
    <>
      <TextBox {...form.of('feePaise')} example={paiseToInput(reconnectFeePaise ?? 0) || '0'} />
      <Words tone="quiet">
        {reconnectFeePaise
          ? trf("Empty = the plan's fee ({0}). Type 0 for no fee.", formatPaise(reconnectFeePaise))
          : tr('Empty = no fee.')}
      </Words>
      <FormFoot form={form} label={tr('Reconnect')} />
    </>
  )
}

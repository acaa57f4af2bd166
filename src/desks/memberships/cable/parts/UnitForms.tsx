/*
 * Holds the two sheets that move a cable unit: one issues it to a subscriber, with or without a
 * deposit, the other takes it back and settles what is held. Each sheet is a thin frame around an
 * inner form, which sends its request through the desk client. After a save the sheet closes
 * first, and then a sentence about the unit goes to the parent through `onDone`. Amounts are in
 * paise throughout.
 */
import { formatPaise } from '#/billing/units'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { FormSheet } from '#/desks/kit/FormSheet'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { type ChosenSubscriber, GIVE, TAKE_BACK } from '../../rules/cableBoxes'
import type { CableUnit } from '../../rules/cableDesk'
import { issueDevice, returnDevice } from '../client'
import { SubscriberPick } from './SubscriberPick'

interface UnitFormProps {
  unit: CableUnit
  onClose: () => void
  onDone: (message: string) => void
}

interface GiveFormProps extends UnitFormProps {
  /** Without one, somebody is looked for. */
  subscriber?: ChosenSubscriber | undefined
}

export const GiveForm = (props: GiveFormProps) => (
  <FormSheet title={trf('Give {0} to a subscriber', props.unit.serial)} onClose={props.onClose}>
    <Give {...props} />
  </FormSheet>
)

/**
 * With a subscriber passed in, the picker is left out and the form starts with that id. Without
 * one, the picker fills the same `enrolmentId` field.
 */
function Give({ unit: { id, serial }, subscriber, onDone }: GiveFormProps) {
  const form = useDeskForm({
    sends: `POST /member-desk/cable/devices/${id}/issue`,
    fields: GIVE,
    start: { enrolmentId: subscriber?.id },
    doing: tr('give out units'),
    // No deposit, be it empty or 0, leaves out both the amount and its source. A deposit of 50000
    // sends the two together, which matches the source box showing only once an amount is there.
    send: ({ enrolmentId, depositPaise, source }, keyed) =>
      issueDevice(id, { enrolmentId, ...(depositPaise && { depositPaise, source }) }, keyed),
    tell: () => serial,
    onSaved: (_unit, close) => {
      close()
      // `name` is declared further down, which works because this callback runs after the render
      // has set it.
      onDone(trf('{0} given to {1}.', serial, name))
    },
  })
  // The name from the parent wins, then that of the picked subscriber. It serves only the closing
  // message and is not sent.
  const name = subscriber?.name ?? form.of('enrolmentId').value?.name ?? ''
  return (
    <>
      {!subscriber && <SubscriberPick {...form.of('enrolmentId')} />}
      <TextBox {...form.of('depositPaise')} example="0" />
      <Words tone="quiet">
        {tr(
          'A deposit is kept on their account and given back when the unit returns. No GST on it.',
        )}
      </Words>
      {Boolean(form.values.depositPaise) && <Boxes of={form} names={['source']} />}
      <FormFoot form={form} label={tr('Give the unit')} />
    </>
  )
}

export const TakeBackForm = (props: UnitFormProps) => (
  <FormSheet title={trf('Take back {0}', props.unit.serial)} onClose={props.onClose}>
    <TakeBack {...props} />
  </FormSheet>
)

function TakeBack({ unit, onDone }: UnitFormProps) {
  // A unit without a deposit counts as 0, which hides the whole refund part below and leaves only
  // the condition to fill in.
  const { id, serial, depositPaise = 0, depositSource } = unit
  const form = useDeskForm({
    sends: `POST /member-desk/cable/devices/${id}/return`,
    fields: TAKE_BACK,
    start: { source: depositSource },
    doing: tr('take units back'),
    // Giving back more than is held is refused: with 50000 held, 60000 stops here and 50000
    // passes. An empty box counts as 0 in this check, so it passes too, and the form tells the
    // user that empty means all of it. A typed 20000 shows that the shop keeps 30000, and a typed
    // 0 hides the source, as no money moves.
    check: ({ refundPaise }) =>
      (refundPaise ?? 0) > depositPaise
        ? trf('Only {0} is held for this unit.', formatPaise(depositPaise))
        : null,
    send: (back, keyed) => returnDevice(id, back, keyed),
    tell: () => serial,
    onSaved: (_unit, close) => {
      close()
      onDone(trf('{0} is back.', serial))
    },
  })
  return (
    <>
      <Boxes of={form} names={['condition']} />
      {depositPaise > 0 && (
        <>
          <Words tone="quiet">
            {trf(
              'Deposit held: {0}. Leave the box empty to give all of it back.',
              formatPaise(depositPaise),
            )}
          </Words>
          <TextBox {...form.of('refundPaise')} example="0" />
          {form.values.refundPaise !== null && form.values.refundPaise < depositPaise && (
            <Words tone="quiet">
              {trf('The shop keeps {0}.', formatPaise(depositPaise - form.values.refundPaise))}
            </Words>
          )}
          {form.values.refundPaise !== 0 && <Boxes of={form} names={['source']} />}
        </>
      )}
      <FormFoot form={form} label={tr('Take it back')} />
    </>
  )
}

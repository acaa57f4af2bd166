/*
 * Draws the form for an event: the booking, the instalments, the vendors and, when the venue is
 * taken, a way to book it anyway. The caller owns the form. `groupOf` ties the `EVENT` definitions
 * to `value` and `onChange`, and the boxes take their props by name from that group. `Rows` hands
 * its child function a group for one instalment or vendor in the same way.
 */
import { rs } from '#/billing/moneySymbol'
import { Boxes } from '#/desks/kit/Boxes'
import { groupOf } from '#/desks/kit/groupOf'
import { Rows } from '#/desks/kit/Rows'
import { TextBox } from '#/desks/kit/TextBox'
import { tr, trc, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { EVENT, type EventForm, STEPS_MAX, VENDORS_MAX } from '../rules/event'
import { GroupProblem } from './GroupProblem'

interface EventFieldsProps {
  value: EventForm
  /**
   * Takes the whole form, not just the box that changed.
   */
  onChange: (value: EventForm) => void
  /** What is wrong with it, translated. */
  problem: string | null
  /** What the server says of a venue that is taken: then it can be booked all the same. */
  clash: string | null
  /** A deposit is asked: it is a hall. */
  hall: boolean
  disabled: boolean
}

export function EventFields(props: EventFieldsProps) {
  const { value, onChange, problem, clash, hall, disabled } = props
  // Built on each render from the current `value`; a group kept from an earlier render would work
  // on an old form.
  const event = groupOf(EVENT, value, onChange)
  // Only its `onChange` is used, by the toggle in the clash card, which reads its state straight
  // from `value.double`.
  const double = event.of('double')
  // Props written after a spread win over those from `of`, so the spread must stay first. The rate
  // and deposit labels need this: their text has a place that `trf` fills with `rs()`. The rate
  // box shows once a basis is chosen; emptying the basis hides the box, but nothing in this
  // component clears the typed rate. `GroupProblem` shows `problem` only when each box is right by
  // itself, so one mistake is not told twice. The clash card depends on `clash` alone, and an
  // empty text would still open it.
  return (
    <>
      <Section>{tr('THE EVENT')}</Section>
      <Card>
        <TextBox
          {...event.of('venue')}
          label={hall ? tr('Hall or venue') : trc('event', 'Venue')}
          example={tr('e.g. Shree Party Plot, Adajan')}
        />
        <Boxes of={event} names={['slot']} />
        <TextBox {...event.of('days')} example="1" />
        <TextBox {...event.of('guests')} example={trf('e.g. {0}', 400)} />
        <Boxes of={event} names={['basis']} />
        {value.basis !== '' && (
          <>
            <TextBox
              {...event.of('rate')}
              label={trf(EVENT.rate.label, rs())}
              example={trf('e.g. {0}', 850)}
            />
            <Words tone="quiet">
              {tr('The package value is worked out when you save and told as the estimate.')}
            </Words>
          </>
        )}
        <Boxes of={event} names={['balanceOn']} />
        <TextBox
          {...event.of('deposit')}
          label={trf(EVENT.deposit.label, rs())}
          example={tr('A hall: refundable, not part of the bill')}
        />
      </Card>
      <Card>
        <Rows
          {...event.of('steps')}
          addLabel={tr('+ Add an instalment')}
          most={STEPS_MAX}
          disabled={disabled}
        >
          {(step) => (
            <>
              <Boxes of={step} names={['dueOn']} />
              <TextBox {...step.of('amount')} label={trf('Instalment amount ({0})', rs())} />
              <Boxes of={step} names={['note']} />
            </>
          )}
        </Rows>
        <Words tone="quiet">
          {tr('Each advance you take is recorded on the job; the page lays it against these days.')}
        </Words>
      </Card>
      <Card>
        <Rows
          {...event.of('vendors')}
          addLabel={tr('+ Add a vendor')}
          most={VENDORS_MAX}
          disabled={disabled}
        >
          {(vendor) => (
            <>
              <Boxes of={vendor} names={['vendor', 'what']} />
              <TextBox {...vendor.of('amount')} label={trf('Vendor charges ({0})', rs())} />
              <TextBox {...vendor.of('paid')} label={trf('Paid so far ({0})', rs())} />
              <Words tone="quiet">
                {tr('This is a note. Write an expense for it, so that the money is in your books.')}
              </Words>
            </>
          )}
        </Rows>
        <GroupProblem of={EVENT} value={value} problem={problem} />
      </Card>
      {clash !== null && (
        <Card gap={8}>
          <Words tone="danger" alert>
            {clash}
          </Words>
          <ToggleLine value={value.double} onChange={double.onChange} disabled={disabled}>
            <Words>{tr('Book it anyway')}</Words>
          </ToggleLine>
        </Card>
      )}
    </>
  )
}

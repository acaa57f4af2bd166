/*
 * Takes in a new delivery customer: who, which item, how much, how often and from when. The desk
 * form holds all values, and each control is bound to one of them by name. On saving, the rhythm
 * is checked, the request is built from the values and sent, and the id of the new record goes to
 * onSaved.
 */
import { FSSAI_MISSING_WORDS } from '#/billing/fssai'
import { indiaDay } from '#/billing/indiaDay'
import { dayPlus } from '#/billing/lawDays'
import { useSellerFssai } from '#/billing/useSeller'
import { Boxes } from '#/desks/kit/Boxes'
import { DatePick } from '#/desks/kit/DatePick'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { CustomerField } from '#/documents/parts/CustomerField'
import { tr } from '#/i18n/tr'
import { useTradeView } from '#/trade/useTradeView'
import { Card } from '#/ui/doc/Card'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { useToday } from '#/ui/useToday'
import { Words } from '#/ui/Words'
import { createDelivery } from '../../client'
import { MARK_DAYS_BACK } from '../../rules/days'
import { rhythmProblem, SUBSCRIPTION, subscriptionBody } from '../../rules/fields'
import { EVERY_DAY_RHYTHM } from '../../rules/rhythm'
import { ItemPick } from '../ItemPick'
import { RhythmChips } from './RhythmChips'

interface SubFormProps {
  onSaved: (id: string) => void
}

/** A household, what it takes, and how often. */
export function SubForm({ onSaved }: SubFormProps) {
  const today = indiaDay(useToday())
  // The quantity starts as text, since it is edited in a text box, and the start day is today in
  // India.
  const form = useDeskForm({
    sends: 'POST /delivery/subscriptions',
    record: 'new',
    fields: SUBSCRIPTION,
    start: { quantity: '1', rhythm: EVERY_DAY_RHYTHM, startOn: today, tracksCans: false },
    doing: tr('add delivery customers'),
    check: rhythmProblem,
    // The body that the form offers is set aside, and subscriptionBody builds the request from the
    // values instead. Its empty result is turned into an error, so nothing incomplete is sent.
    send: (_body, keyed, values) => {
      const body = subscriptionBody(values)
      // Every box that it needs stops the save while it is empty.
      if (!body) throw new Error('The form was sent half empty.')
      return createDelivery(body, keyed)
    },
    tell: ({ customerName }) => customerName ?? '',
    onSaved: ({ id }) => onSaved(id),
  })
  const { busy, values } = form
  // These four are taken out because their controls get value and onChange separately, or because
  // other parts of the form depend on them. The plain boxes are bound by name further down.
  const [customer, item, rhythm, cans] = [
    form.of('customer'),
    form.of('item'),
    form.of('rhythm'),
    form.of('tracksCans'),
  ]
  // Only for a daily rhythm is the quantity one per day. With week days or a monthly date the
  // label says 'each time', so that nobody enters a week's total.
  const isEveryDay = rhythm.value?.kind === 'every'
  const { prefOn } = useTradeView()
  // Only the answer 'missing' brings up the note, and the note does not stop the form from being
  // saved.
  const isUnlicensed = useSellerFssai(prefOn('shop.sellsFood')) === 'missing'
  // The start day may lie up to MARK_DAYS_BACK days before today. The box for opening cans appears
  // only once counting cans is switched on.
  return (
    <>
      {/* Else the first bill is refused, a month later. */}
      {isUnlicensed && <Note>{tr(FSSAI_MISSING_WORDS)}</Note>}
      <Section>{tr('Customer')}</Section>
      <CustomerField value={customer.value} onChange={customer.onChange} disabled={busy} />
      {customer.problem && <Words tone="danger">{customer.problem}</Words>}
      <Section>{tr('Item delivered')}</Section>
      <Card gap={4}>
        <ItemPick value={item.value} onChange={item.onChange} disabled={busy} />
        {item.problem && <Words tone="danger">{item.problem}</Words>}
        <Words tone="quiet">
          {tr("Its price and GST come from the item: the month's bill uses them.")}
        </Words>
        <TextBox
          {...form.of('quantity')}
          label={isEveryDay ? tr('Usual quantity a day') : tr('Usual quantity each time')}
        />
        {rhythm.value && (
          <RhythmChips value={rhythm.value} onChange={rhythm.onChange} disabled={busy} />
        )}
        <DatePick {...form.of('startOn')} min={dayPlus(today, -MARK_DAYS_BACK)} />
      </Card>
      <Card gap={4}>
        <Boxes of={form} names={['route', 'routeOrder', 'note']} />
        <ToggleRow
          label={tr('Count water cans with this customer')}
          value={cans.value ?? false}
          onChange={cans.onChange}
          disabled={busy}
        />
        {values.tracksCans && <Boxes of={form} names={['openingCans']} />}
      </Card>
      <FormFoot form={form} label={tr('Save delivery customer')} />
    </>
  )
}

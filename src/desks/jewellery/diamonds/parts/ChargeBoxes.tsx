/*
 * The boxes that a diamond sale and a job share: the customer, and the rate with its terms and
 * broker. Both work on a form handed in and keep no values themselves.
 */
import { moneySymbol } from '#/billing/moneySymbol'
import { Boxes } from '#/desks/kit/Boxes'
import type { BoxSource } from '#/desks/kit/boxOf'
import { TextBox } from '#/desks/kit/TextBox'
import { usePartyName } from '#/desks/kit/usePartyName'
import { CustomerField } from '#/documents/parts/CustomerField'
import { trf } from '#/i18n/tr'
import type { NEW_JOB, NEW_SALE } from '../rules/boxes'

type Charged = typeof NEW_SALE | typeof NEW_JOB

export function BuyerBox({ form }: { form: Pick<BoxSource<Charged>, 'of'> }) {
  const { value, onChange } = form.of('contactId')
  // Hooks must run on every render, so the name is asked for even when no customer is picked.
  const name = usePartyName(value, null)
  return <CustomerField value={value && { ...value, name }} onChange={onChange} />
}

/** What a carat costs, by when it is paid, and who brought it. */
export function TermBoxes({ form, rate }: { form: BoxSource<Charged>; rate: 'price' | 'charge' }) {
  // The label depends on the kind of form, and it is set after the spread so that it wins over the
  // box's own placeholder.
  const box = form.of('ratePerCaratPaise')
  const words =
    rate === 'price'
      ? trf('Price per carat ({0})', moneySymbol())
      : trf('Rate per carat ({0})', moneySymbol())
  return (
    <>
      <TextBox {...box} placeholder={words} />
      <Boxes of={form} names={['termDays', 'brokerName', 'brokerBps']} />
    </>
  )
}

/*
 * Shows the girvi loans of a shop and the form for a new one. A first read of the loans only
 * settles whether girvi is live; if it is not, the server's message or a standard note takes the
 * place of the register. Once live, the register does its own read and draws a LoanCard for each
 * loan. Whether the user may lend decides if the form is offered at all.
 */
import { rs } from '#/billing/moneySymbol'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { Register } from '#/desks/kit/Register'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { CustomerField } from '#/documents/parts/CustomerField'
import { tr } from '#/i18n/tr'
import { useMayLend } from '#/trade/useMayLend'
import { Note } from '#/ui/doc/Note'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { giveGirvi, girviLoans } from '../client'
import { NEW_LOAN } from '../rules/boxes'
import { LoanCard } from './LoanCard'

/** Loans against gold, where the shop may give them. */
export function GirviPanel() {
  // Just live and message are used from this answer. Its items are left alone, as the register
  // below reads them again for itself.
  const load = useLoad(() => girviLoans())
  return (
    <>
      <Body>
        {tr(
          'Loans against gold: the ornaments kept, the loan, the interest by the day, and the release.',
        )}
      </Body>
      <Answer load={load} rows={2} offline={tr('This needs the internet.')}>
        {({ live, message }) =>
          live ? (
            <GirviLive />
          ) : (
            <Note>{message ? tr(message) : tr('Available after registration')}</Note>
          )
        }
      </Answer>
    </>
  )
}

function GirviLive() {
  // Without this right the list can still be read, but both the New loan button and the hint to
  // press it are left out, so nobody is told to press what is not there.
  const mayLend = useMayLend()
  return (
    <Register
      read={() => girviLoans()}
      offline={tr('This needs the internet.')}
      top={
        <Note>
          {tr('Check the money-lender licence your state asks for before you give a loan.')}
        </Note>
      }
      {...(mayLend && { add: { label: tr('New loan'), form: <NewLoan /> } })}
      empty={{
        title: tr('No girvi loans yet'),
        ...(mayLend && {
          body: tr('Press New loan when a customer leaves ornaments for money.'),
        }),
      }}
      renderEntry={(loan) => <LoanCard key={loan.id} loan={loan} />}
    />
  )
}

/**
 * Takes one ornament for each loan, although the request has room for several.
 */
function NewLoan() {
  const form = useDeskForm({
    sends: 'POST /jewellery/girvi',
    record: 'new',
    fields: NEW_LOAN,
    start: { purity: '22K', mode: 'CASH' },
    doing: tr('give loans'),
    // The form is flat and the request is not: the customer becomes a contactId, and the four
    // ornament boxes become the single item. Whatever is left over goes in as it is, so a box
    // added to NEW_LOAN is sent too unless it is taken out here. Purity may be missing from the
    // form, but the request needs text, hence the empty default.
    send: ({ customer, description, metal, purity = '', weightG, ...loan }, keyed) =>
      giveGirvi(
        {
          ...loan,
          contactId: customer.serverId,
          items: [{ description, metal, purity, weightG }],
        },
        keyed,
      ),
    // Uses the answer and not the form, since the loan's number is first known from there.
    tell: ({ number, borrowerName }) => `${number}, ${borrowerName}`,
  })
  // These two are drawn by hand: the customer has a field of its own, and the loan's placeholder
  // needs the rupee sign after its label. The other boxes are drawn by name.
  const customer = form.of('customer')
  const loan = form.of('principalRs')
  return (
    <>
      <CustomerField value={customer.value} onChange={customer.onChange} />
      <Boxes of={form} names={['description', 'metal', 'purity', 'weightG']} />
      <TextBox {...loan} placeholder={`${loan.label} ${rs()}`} />
      <Boxes of={form} names={['ratePctMonth', 'mode']} />
      <FormFoot form={form} label={tr('Give the loan')} />
    </>
  )
}

/*
 * Lays out a sale, quotation or purchase for correction and saving, and follows a finished bill
 * with a card for its payment. The fields, totals and actions come from `useBillCard`; edits go
 * back to it by line key. `live` says whether fields take input, and once `done` holds a made
 * document its own total replaces the worked-out one. Only a made bill that is no draft leads on
 * to `Paid`, which hands party, amount and bill id to the payment card for its side.
 */
import { useContext } from 'react'
import type { SaidPaid } from '#/assistant/rules/preparedAction'
import { paiseOrDash } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Link } from '#/ui/Link'
import { Words } from '#/ui/Words'
import { CardMemory, InCard } from '../parts/CardMemory'
import type { MadeDoc, MoneyCardProps } from '../parts/cardProps'
import { useKept } from '../parts/useKept'
import { CustomerPaymentCard } from './CustomerPaymentCard'
import { Ending } from './parts/Ending'
import { GoodsRow } from './parts/GoodsRow'
import { ItemPick } from './parts/ItemPick'
import { Labelled } from '../parts/Labelled'
import { PartyPick } from './parts/PartyPick'
import { type BillAction, type CardParty, spokenPartyOf } from './rules/cardLine'
import { saveLabel } from './rules/saveLabel'
import { SupplierPaymentCard } from './SupplierPaymentCard'
import { useBillCard } from './useBillCard'

interface BillCardProps extends MoneyCardProps {
  p: BillAction
}

/**
 * Picks the closing words by kind. A quotation counts as a draft when it has no number, so the
 * number and not a draft flag decides between its two sentences.
 */
function tell({ kind, number }: MadeDoc): string {
  if (kind === 'purchase') {
    return tr('Purchase bill saved. Open it to take the goods into stock.')
  }
  if (kind === 'sale') return trf('Bill {0} is issued.', number ?? '')
  return number
    ? trf('Quotation {0} is saved.', number)
    : tr('Quotation saved as a draft. Open it to send it.')
}

interface PaidProps extends MoneyCardProps {
  said: SaidPaid | null | undefined
  party: CardParty | null
  bill: MadeDoc
}

/** "Nakad diya" is no payment in the books: without one the customer would be asked for it again, and the supplier paid twice. */
function Paid({ said, party, bill, ...props }: PaidProps) {
  // The surrounding memory is handed to the new one, which is made once and kept. The payment card
  // keeps names such as 'party' and 'amount', and under a memory of its own they stay apart from
  // those of the bill.
  const own = useContext(InCard)
  const [card] = useKept('paid', () => new CardMemory(own))
  const [declined, setDeclined] = useKept('paid declined', () => false)
  const isBought = bill.kind === 'purchase'
  // With no word of a payment, or nobody to book it on, no payment card can be filled. A purchase
  // then shows nothing, any other bill a hint.
  if (!said || !party)
    return isBought ? null : (
      <Words>{tr('Paid already? Open the bill and take the payment there.')}</Words>
    )
  // An amount that was not said becomes the whole bill: null on a bill of ₹126.00 gives 12600
  // paise. A said amount stays as it is, even if it is less than the bill.
  const payment = {
    need: [],
    checks: [],
    party: { contactId: party.id, name: party.name },
    amountPaise: said.amountPaise ?? bill.totalPaise,
    paidBy: said.paidBy,
  } as const
  // `props` belongs to the bill, so it must be spread first and then overridden. Otherwise the
  // payment card would be handed the bill's own result and its `declined` as if they were the
  // payment's.
  const common = {
    ...props,
    saved: undefined,
    declined,
    // The payment's result ends here, so whoever owns the bill card hears of the bill alone.
    onSaved: () => undefined,
    onDecline: () => setDeclined(true),
  }
  return (
    <InCard value={card}>
      {isBought ? (
        <SupplierPaymentCard {...common} p={{ ...payment, action: 'pay_supplier' }} />
      ) : (
        <CustomerPaymentCard {...common} p={{ ...payment, action: 'payment' }} billId={bill.id} />
      )}
    </InCard>
  )
}

/** A sale, a quotation or a purchase, as it was understood. */
export function BillCard(props: BillCardProps) {
  const { p, declined, onDecline, onOpenDoc } = props
  const bill = useBillCard(props)
  // Each row pairs the line as typed with what was worked out from it. A row's total is shown only
  // for a new document that is not a purchase.
  const { money, party, rows, items, isBought } = bill
  const { live, done } = money
  // The side decides whose names `PartyPick` offers, and the labels and price names below follow
  // the same flag.
  const side = isBought ? 'supplier' : 'customer'
  return (
    <Card gap={10}>
      <Labelled label={isBought ? tr('Supplier') : tr('Customer')}>
        <PartyPick
          side={side}
          party={party}
          spoken={spokenPartyOf(p)}
          live={live}
          onPick={bill.setParty}
          onProblem={money.setProblem}
        />
      </Labelled>
      {rows.map(({ line, quantity, unit, usualPaise, totalPaise }) => (
        <GoodsRow
          key={line.key}
          quantity={quantity}
          unit={unit}
          price={line.price}
          priceName={isBought ? tr('Item cost') : tr('Item price')}
          usualPaise={usualPaise}
          total={isBought || !money.isNew ? undefined : paiseOrDash(totalPaise)}
          live={live}
          onQuantity={(text) => bill.changeLine(line.key, { quantity: text })}
          onPrice={(price) => bill.changeLine(line.key, { price })}
          onRemove={() => bill.removeLine(line.key)}
        >
          <ItemPick
            items={items}
            isBought={isBought}
            line={line}
            live={live}
            onPick={(item) => bill.changeLine(line.key, item)}
            onProblem={money.setProblem}
          />
        </GoodsRow>
      ))}
      {money.isNew && <Link label={tr('+ Add item')} disabled={!live} onPress={bill.addLine} />}
      {done?.made ? (
        <KV strong label={tr('Bill total')} value={paiseOrDash(done.made.totalPaise)} />
      ) : (
        <KV strong label={tr('Total with GST')} value={paiseOrDash(bill.totalPaise)} />
      )}
      {bill.isSumAlone && live && (
        <Words>{tr('Only what you owe is saved. The form takes the goods and their GST.')}</Words>
      )}
      <Ending
        money={money}
        notice={bill.notice}
        declined={declined}
        saveLabel={saveLabel(p.action)}
        onSave={bill.save}
        issue={{
          label: tr('Issue bill'),
          say: tr('Saved as a draft. Press Issue bill to give it its number.'),
          press: bill.issue,
        }}
        onDecline={onDecline}
        formLabel={tr('Open the form')}
        onOpenForm={bill.openForm}
        onOpenDoc={onOpenDoc}
        tell={tell}
      />
      {p.action !== 'quotation' && done?.made?.draft === false && (
        <Paid {...props} said={p.paid} party={party} bill={done.made} />
      )}
    </Card>
  )
}

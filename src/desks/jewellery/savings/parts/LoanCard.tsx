/*
 * Draws one girvi loan with its pledged pieces and what is owed, and lets an open loan be paid or
 * released. The card itself only shows figures that came with the loan; payments, the release and
 * the printed slip sit in the form below it. Interest and principal share one form and one amount
 * box, and the button pressed tells them apart. The release is a deed of its own that asks first
 * and takes nothing from that form.
 */
import { View } from 'react-native'
import { rs } from '#/billing/moneySymbol'
import { formatPaise } from '#/billing/units'
import { Boxes } from '#/desks/kit/Boxes'
import { DeedButton } from '#/desks/kit/DeedButton'
import { Entry } from '#/desks/kit/Entry'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { METALS } from '#/desks/jewellery/rules/metals'
import { PrintSlip } from '#/desks/jewellery/slips/PrintSlip'
import { tr, trf } from '#/i18n/tr'
import { percentOfBps } from '#/trade/rules/typedUnits'
import { Btn } from '#/ui/doc/Btn'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { type GirviLoan, payGirvi, releaseGirvi } from '../client'
import { INSTALMENT } from '../rules/boxes'

/**
 * The words in METALS are keys, so they still go through tr here. A metal that is not in the list
 * falls back to its own code.
 */
const metalText = (metal: string): string =>
  tr(METALS.find(([code]) => code === metal)?.[1] ?? metal)

/**
 * An empty purity is dropped before joining, so no stray space is left behind. A chain of 22K gold
 * weighing 12.500 has three parts: its description, "Gold 22K" and "12.500 g".
 */
const pieceText = ({ description, metal, purity, grams }: GirviLoan['items'][number]): string =>
  dotted([description, [metalText(metal), purity].filter(Boolean).join(' '), trf('{0} g', grams)])

/** Who brings it back shows which ornaments are theirs, and what was agreed. */
const slipOf = ({ borrowerName, givenOn, principalPaise, rateBps, items }: GirviLoan) => [
  {
    kv: [
      [tr('Customer'), borrowerName],
      [tr('Date'), fmtDay(givenOn)],
      [tr('Loan'), formatPaise(principalPaise)],
      [tr('Interest % a month'), percentOfBps(rateBps)],
    ] as const,
  },
  {
    head: [tr('Piece pledged'), tr('Purity'), tr('Weight g')],
    rows: items.map(({ description, metal, purity, grams }) => [
      description,
      `${metalText(metal)} ${purity}`.trim(),
      grams,
    ]),
  },
]

/**
 * Only an open loan gets the form, so one that is released offers no payment, no second release
 * and no slip. Its pieces and figures stay readable.
 */
export function LoanCard({ loan }: { loan: GirviLoan }) {
  const { number, borrowerName, pledgedGrams, status, position, items } = loan
  return (
    <Entry
      item={loan}
      name={`${number} · ${borrowerName}`}
      what={status === 'OPEN' ? trf('{0} g pledged', pledgedGrams) : tr('Ornaments given back')}
      label={tr('Money and release')}
      form={status === 'OPEN' && <Loan loan={loan} />}
    >
      {items.map((item, at) => (
        <Body key={at}>{pieceText(item)}</Body>
      ))}
      <Body dim>
        {trf(
          'Given on {0}: {1} at {2}% a month',
          fmtDay(loan.givenOn),
          formatPaise(loan.principalPaise),
          percentOfBps(loan.rateBps),
        )}
      </Body>
      <Body dim>
        {trf(
          'Loan owed {0} · interest due {1} · to release {2}',
          formatPaise(position.principalOwedPaise),
          formatPaise(position.interestDuePaise),
          formatPaise(position.totalToReleasePaise),
        )}
      </Body>
    </Entry>
  )
}

/** The card stays open: interest and loan are often paid together. */
const stay = () => undefined

/**
 * The slip is built from the loan as it was given, with the principal and rate agreed then, and
 * not from what is still owed. The amount typed here plays no part in the release, which sends no
 * amount.
 */
function Loan({ loan }: { loan: GirviLoan }) {
  // The number is renamed because the answer to a payment brings a number too, and tell below
  // reads that one.
  const { id, number: loanNumber, pledgedGrams, borrowerName } = loan
  const form = useDeskForm({
    sends: `POST /jewellery/girvi/${id}/payments`,
    fields: INSTALMENT,
    start: { mode: 'CASH' },
    doing: tr('give loans'),
    // The kind comes from the button and not from a box. "PRINCIPAL" is passed by the second
    // button alone; whatever else arrives counts as interest, so the loan is brought down only
    // when that was asked for. The route named in sends above has to match the one payGirvi posts
    // to.
    send: (paid, keyed, _values, kind) =>
      payGirvi(id, { ...paid, kind: kind === 'PRINCIPAL' ? kind : 'INTEREST' }, keyed),
    tell: ({ number }) => number,
    onSaved: stay,
  })
  // Drawn apart from the mode box so that its placeholder can carry the rupee sign. Both buttons
  // read this same amount, so to take interest and part of the loan means saving twice.
  const amount = form.of('amountRs')
  return (
    <View style={{ gap: 8 }}>
      <PrintSlip
        label={tr('Print slip')}
        title={tr('Ornaments pledged')}
        number={loanNumber}
        sections={() => slipOf(loan)}
        signatures={[tr('Customer'), tr('Shop')]}
        footer={[tr('Bring this slip when you take the ornaments back.')]}
      />
      <TextBox {...amount} placeholder={`${amount.label} ${rs()}`} />
      <Boxes of={form} names={['mode']} />
      <FormFoot form={form} kind="ghost" label={tr('Take interest')}>
        <View style={{ flexGrow: 1, flexShrink: 1 }}>
          <Btn
            kind="ghost"
            label={tr('Take part of the loan')}
            disabled={form.busy}
            onPress={() => form.save('PRINCIPAL')}
          />
        </View>
      </FormFoot>
      <DeedButton
        kind="primary"
        label={tr('Give the ornaments back')}
        asks={trf('{0} g go back to {1}, and the loan ends.', pledgedGrams, borrowerName)}
        sends={`POST /jewellery/girvi/${id}/release`}
        doing={tr('give loans')}
        send={(keyed) => releaseGirvi(id, keyed)}
      />
    </View>
  )
}

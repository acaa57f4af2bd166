/*
 * Shows one gold savings scheme as an entry in a register: a few lines of figures when closed, and
 * its instalments, deeds and printed passbook when open. SchemeCard reads the scheme and works out
 * isRunning from the viewer's right and the status; Scheme passes nothing that writes to the
 * screen unless that flag holds. Taking, striking out, redeeming and cancelling each go through a
 * client call, and the amounts shown come from the figures on the scheme, not from sums made here.
 * Scheme and Redeem keep local state only for what the user has picked or typed.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { rs } from '#/billing/moneySymbol'
import { formatPaise } from '#/billing/units'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { Choices } from '#/desks/kit/Choices'
import { DeedButton } from '#/desks/kit/DeedButton'
import { Entry } from '#/desks/kit/Entry'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import type { MoneyMode } from '#/desks/jewellery/repairs/client'
import { PAID_BY } from '#/desks/jewellery/repairs/rules/boxes'
import { PrintSlip } from '#/desks/jewellery/slips/PrintSlip'
import { tr, trc, trf } from '#/i18n/tr'
import { useRunsIt } from '#/settings/team/useMaySave'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Input } from '#/ui/doc/Input'
import { KV } from '#/ui/doc/KV'
import { Body } from '#/ui/page/Body'
import {
  cancelScheme,
  type GoldScheme,
  payInstalment,
  redeemScheme,
  voidInstalment,
} from '../client'
import { SCHEME_INSTALMENT, SCHEME_PAID_BY } from '../rules/boxes'

/**
 * Looks the code up in SCHEME_PAID_BY and not in PAID_BY, because an instalment may carry BEFORE,
 * which only the longer list can name. A code that is in neither reads as Card.
 */
const modeText = (mode: string): string =>
  tr(SCHEME_PAID_BY.words.find(([one]) => one === mode)?.[1] ?? 'Card')

/**
 * The two closed states are tested first, so matured only picks the wording of a scheme that is
 * neither redeemed nor cancelled.
 */
function statusText({ status, matured }: GoldScheme): string {
  if (status === 'REDEEMED') return tr('Redeemed')
  if (status === 'CANCELLED') return tr('Cancelled')
  return matured ? tr('Paid in full') : tr('Running')
}

/**
 * The lines under the name depend on the status: a cancelled scheme tells what was handed back in
 * place of paid, left and bonus, and a redeemed one keeps those figures and adds what it was
 * redeemed for.
 */
export function SchemeCard({ scheme, mayWrite }: { scheme: GoldScheme; mayWrite: boolean }) {
  const { number, memberName, status, monthlyPaise, months, bonusPaise, longTermNote } = scheme
  const { figures, invoiceNumber } = scheme
  // Both halves are needed: a viewer who may not write, and anyone looking at a closed scheme,
  // still gets the list and the passbook but no control that changes the scheme.
  const isRunning = mayWrite && status === 'ACTIVE'
  // Built on every render though it is shown only for REDEEMED, so a scheme with no redeemed
  // amount yet must fall back to 0. The bill is joined on only when there is one, with its own dot
  // before it.
  const redeemed = trf(
    'Redeemed for {0}{1}',
    formatPaise(scheme.redeemedPaise ?? 0),
    invoiceNumber ? ` · ${trf('bill {0}', invoiceNumber)}` : '',
  )
  return (
    <Entry
      item={scheme}
      name={`${number} · ${memberName}`}
      what={statusText(scheme)}
      label={trc('paid', 'Instalments')}
      form={<Scheme scheme={scheme} isRunning={isRunning} />}
    >
      <Body dim>{trf('{0} a month for {1} months', formatPaise(monthlyPaise), months)}</Body>
      {status === 'CANCELLED' ? (
        <Body dim>{trf('{0} handed back', formatPaise(scheme.refundedPaise ?? 0))}</Body>
      ) : (
        <Body dim>
          {trf(
            'Paid {0} of {1} · left {2} · bonus {3}',
            formatPaise(figures.paidPaise),
            formatPaise(figures.totalDuePaise),
            formatPaise(figures.leftPaise),
            formatPaise(bonusPaise),
          )}
        </Body>
      )}
      {status === 'REDEEMED' && <Body dim>{redeemed}</Body>}
      {longTermNote ? <Body dim>{trf('Longer than usual: {0}', longTermNote)}</Body> : null}
    </Entry>
  )
}

/** The card stays open after an instalment: its figures have changed. */
const stay = () => undefined

function Scheme({ scheme, isRunning }: { scheme: GoldScheme; isRunning: boolean }) {
  // These figures serve as conditions as well as text: matured hides the instalment form, and
  // paidPaise above 0 brings in redeeming and cancelling, so a scheme with nothing paid offers
  // neither.
  const { id, number, instalments, figures, terms, notice } = scheme
  const doing = tr('take instalments')
  // Searches from the end of the list and passes over struck out lines, so money that was entered
  // by mistake doesn't decide how a refund is made. It is undefined when no live instalment is
  // left.
  const cameBy = instalments.findLast(({ voided }) => !voided)?.mode
  const [chosen, setChosen] = useState<MoneyMode>()
  // The user's own choice wins, then the way the last live instalment came, then cash. BEFORE is
  // added only in SCHEME_PAID_BY, so a last instalment marked that way finds no match in PAID_BY
  // and gives CASH. The default is worked out on each render and not stored, so it follows the
  // instalments until the user picks.
  const backBy = chosen ?? PAID_BY.words.find(([way]) => way === cameBy)?.[0] ?? 'CASH'
  // A struck out line stays in the list, faded and with its reason, and loses its own strike out
  // control. The refund choice sits inside the cancel form, whose send reads backBy, so the way
  // shown there is the way that is sent.
  return (
    <View style={{ gap: 8, marginTop: 8 }}>
      {instalments.map((paid) => (
        <View key={paid.id} style={{ gap: 4 }}>
          <View style={{ opacity: paid.voided ? 0.5 : 1 }}>
            <KV
              label={`${fmtDay(paid.paidOn)} · ${modeText(paid.mode)}`}
              value={formatPaise(paid.amountPaise)}
            />
          </View>
          {paid.voidReason ? <Body dim>{trf('Struck out: {0}', paid.voidReason)}</Body> : null}
          {isRunning && !paid.voided && (
            <CancelWithReason
              label={tr('Strike out')}
              question={tr('Why strike this line out?')}
              isQuiet
              most={240}
              sends={`POST /jewellery/schemes/${id}/instalments/${paid.id}/void`}
              doing={doing}
              send={(reason, keyed) => voidInstalment(id, paid.id, reason, keyed)}
              onSaved={stay}
            />
          )}
        </View>
      ))}
      {isRunning && !figures.matured && <TakeInstalment id={id} />}
      {isRunning && figures.paidPaise > 0 && (
        <>
          <Redeem scheme={scheme} />
          <CancelWithReason
            label={tr('Cancel and hand back')}
            question={tr('Why is the scheme cancelled?')}
            note={trf('{0} goes back to the member.', formatPaise(figures.paidPaise))}
            most={240}
            sends={`POST /jewellery/schemes/${id}/cancel`}
            doing={doing}
            send={(reason, keyed) => cancelScheme(id, reason, backBy, keyed)}
            onSaved={stay}
          >
            <Choices
              label={tr('Given back by')}
              field={PAID_BY}
              value={backBy}
              onChange={setChosen}
            />
          </CancelWithReason>
        </>
      )}
      <PrintSlip
        label={tr('Print passbook')}
        title={tr('Gold savings scheme')}
        number={number}
        sections={() => sectionsOf(scheme)}
        signatures={[tr('Member'), tr('Shop')]}
        footer={[terms ?? '', tr(notice)]}
      />
    </View>
  )
}

/**
 * The ways of paying without BEFORE, for those who don't run the shop.
 */
const MONEY = PAID_BY.words.map(([way]) => way)

/**
 * Offers every way in SCHEME_PAID_BY to someone for whom useRunsIt holds, and only those in MONEY
 * to others, so BEFORE can't be picked by them on this form.
 */
function TakeInstalment({ id }: { id: string }) {
  const runsIt = useRunsIt()
  const form = useDeskForm({
    sends: `POST /jewellery/schemes/${id}/instalments`,
    fields: SCHEME_INSTALMENT,
    doing: tr('take instalments'),
    send: (paid, keyed) => payInstalment(id, paid, keyed),
    // Names the amount from the last instalment of the scheme that comes back, which relies on the
    // new one standing at the end of that list.
    tell: ({ number, instalments }) =>
      `${number}, ${formatPaise(instalments.at(-1)?.amountPaise ?? 0)}`,
    onSaved: stay,
  })
  const amount = form.of('amountRs')
  return (
    <>
      <TextBox {...amount} placeholder={`${amount.label} ${rs()}`} />
      <Choices {...form.of('mode')} {...(!runsIt && { only: MONEY })} />
      <FormFoot form={form} label={tr('Take instalment')} />
    </>
  )
}

/**
 * Redeems with or without a bill number, and before or after the scheme is paid in full. What is
 * unusual in either respect becomes a question to confirm before anything is sent.
 */
function Redeem({ scheme: { id, figures } }: { scheme: GoldScheme }) {
  const [typed, setTyped] = useState('')
  // Trimmed once here, so that a box holding only spaces counts as no bill both in the question
  // and in what is sent.
  const invoiceNumber = typed.trim()
  const words = tr('Jewellery bill no. (optional)')
  // Each entry is a question or false, and the filter drops the false ones. An unfinished scheme
  // with no bill gives two questions, joined by a blank line into one text; a matured scheme with
  // a bill gives none, and asks is then undefined.
  const asks = [
    !figures.matured &&
      tr('This scheme is not paid in full. Redeeming now gives no bonus. Go ahead?'),
    !invoiceNumber &&
      trf(
        'No bill is named: {0} waits as the member’s store credit, for their next bill.',
        formatPaise(figures.creditPaise),
      ),
  ].filter(Boolean)
  // Spreading an empty string or false adds no key, so the body carries only what applies. A
  // matured scheme with " JB/7 " typed sends just invoiceNumber "JB/7"; an unfinished one with an
  // empty box sends just early: true.
  return (
    <>
      <Input
        placeholder={words}
        aria-label={words}
        maxLength={40}
        autoCapitalize="characters"
        value={typed}
        onChangeText={setTyped}
      />
      <DeedButton
        label={trf('Redeem {0}', formatPaise(figures.creditPaise))}
        title={tr('Redeem')}
        asks={asks.length > 0 ? asks.join('\n\n') : undefined}
        sends={`POST /jewellery/schemes/${id}/redeem`}
        doing={tr('take instalments')}
        send={(keyed) =>
          redeemScheme(
            id,
            { ...(invoiceNumber && { invoiceNumber }), ...(!figures.matured && { early: true }) },
            keyed,
          )
        }
        onSaved={stay}
      />
    </>
  )
}

/**
 * Makes the passbook in two sections, facts and then a table of instalments. Struck out lines are
 * left out of the table here, though the card still shows them. It runs when the slip is printed,
 * as PrintSlip takes it as a function.
 */
const sectionsOf = ({
  memberName,
  monthlyPaise,
  months,
  bonusPaise,
  figures,
  instalments,
}: GoldScheme) => [
  {
    kv: [
      [tr('Member'), memberName],
      [tr('Monthly instalment'), formatPaise(monthlyPaise)],
      [tr('Months'), String(months)],
      [tr('Paid so far'), formatPaise(figures.paidPaise)],
      [tr('Left to pay'), formatPaise(figures.leftPaise)],
      [tr('Bonus at the end'), formatPaise(bonusPaise)],
    ] as const,
  },
  {
    head: [tr('Date'), tr('Amount'), trc('passbook', 'Paid by')],
    rows: instalments
      .filter(({ voided }) => !voided)
      .map((paid) => [fmtDay(paid.paidOn), formatPaise(paid.amountPaise), modeText(paid.mode)]),
  },
]

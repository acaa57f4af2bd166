/*
 * Draws an enrolment as two lists, its bills and the payments on them, from the enrolment handed
 * in; it loads nothing and keeps no state. A press on a bill passes that bill to openBill. A free
 * bill also carries a button that sends its id and the enrolment's id through billEnrolmentAgain.
 */
import { formatPaise } from '#/billing/units'
import { BillButton } from '#/desks/kit/BillButton'
import { Lines } from '#/desks/kit/Lines'
import { tr, trk } from '#/i18n/tr'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import type { DocTag } from '#/ui/doc/Tag'
import { dotted } from '#/ui/dotted'
import { Words } from '#/ui/Words'
import { billEnrolmentAgain } from '../../client'
import type { BillRef, Enrolment, EnrolmentBill } from '../../rules/enrolment'
import { paySourceWord } from '../../rules/fees'

/**
 * Labels are marked with trk here and put through tr when a row is drawn. The Record over the
 * status union makes a status without a tag a type error.
 */
const TAGS: Readonly<Record<EnrolmentBill['status'], DocTag>> = {
  ISSUED: { label: trk('Issued'), tone: 'done' },
  DRAFT: { label: trk('Draft'), tone: 'wait' },
  CANCELLED: { label: trk('Cancelled'), tone: 'off' },
}

const KINDS: Readonly<Record<EnrolmentBill['kind'], string>> = {
  JOIN: trk('First bill'),
  REPEAT: trk('Repeat bill'),
  INSTALMENT: trk('Fee instalment'),
  EXTRA: trk('Extra fee'),
}

/**
 * Both ends of the period are needed: with only periodFrom set, a JOIN bill reads "First bill";
 * with both set it shows the two days instead, whatever its kind.
 */
const forWhat = ({ kind, periodFrom, periodTo }: EnrolmentBill): string =>
  periodFrom && periodTo ? `${fmtDay(periodFrom)} – ${fmtDay(periodTo)}` : tr(KINDS[kind])

interface BillRowsProps {
  e: Enrolment
  /**
   * Gets the whole bill of the pressed row; what opening means is left to the caller.
   */
  openBill: (bill: BillRef) => void
}

/** The bills of an enrolment, and what was paid on them. */
export const BillRows = ({ e: { id, bills, payments }, openBill }: BillRowsProps) => (
  <>
    <Section>{tr('Bills')}</Section>
    {bills.length === 0 && <Words>{tr('No bill yet.')}</Words>}
    {bills.map((bill) => (
      <DocRow
        key={bill.id}
        title={dotted([bill.invoiceNumber || tr('Draft'), fmtDay(bill.invoiceDate)])}
        sub={forWhat(bill)}
        tag={{ ...TAGS[bill.status], label: tr(TAGS[bill.status].label) }}
        onPress={() => openBill(bill)}
        buttons={
          bill.isFree && (
            <BillButton
              item={{ id: bill.id }}
              kind="ghost"
              label={tr('Bill it again')}
              sends={`POST /enrolments/${id}/bill-again`}
              make={(keyed) => billEnrolmentAgain(id, bill.id, keyed)}
            />
          )
        }
      >
        <KV label={tr('Total')} value={formatPaise(bill.totalPaise)} />
        {bill.status === 'ISSUED' && (
          <KV strong label={tr('Due')} value={formatPaise(bill.balanceDuePaise)} />
        )}
      </DocRow>
    ))}
    <Section>{tr('Payments on these bills')}</Section>
    <Lines
      items={payments}
      none={tr('No payment yet.')}
      lineOf={({ receivedAt, source, amountPaise }) => ({
        title: dotted([fmtDay(receivedAt), tr(paySourceWord(source))]),
        right: formatPaise(amountPaise),
      })}
    />
  </>
)

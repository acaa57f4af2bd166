/*
 * Shows one parcel with its facts, a form to sell from it, its sales, and a way to remove it.
 * Everything is drawn from a single loaded parcel: leftPoints decides whether selling is offered
 * and caps the amount, and soldPoints decides whether the parcel may be removed. Sales can be
 * billed together or cancelled from the list. After a removal the caller is told through onGone,
 * as there is no parcel left to show.
 */
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { caratText, percentOfBps } from '#/trade/rules/typedUnits'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import {
  cancelDiamondSale,
  type DiamondParcel,
  getDiamondParcel,
  removeDiamondParcel,
  sellDiamondParcel,
} from '../client'
import { brokerProblem, NEW_SALE } from '../rules/boxes'
import { BuyerBox, TermBoxes } from './ChargeBoxes'
import { ChargeList } from './ChargeList'
import { chargeText, ct, kindWord } from './words'

/** One parcel: what is left of it, and who has the rest. */
export function ParcelView({ id, onGone }: { id: string; onGone: () => void }) {
  // The id is a dependency, so the same view loads afresh when it is given another parcel.
  const load = useLoad(() => getDiamondParcel(id), [id])
  return (
    <Answer load={load}>
      {(parcel) => {
        // Cancelled sales are dropped before the list is drawn, so they can neither be picked for
        // a bill nor cancelled twice. A parcel whose sales are all cancelled shows the note that
        // nothing is sold.
        const sales = parcel.sales.filter(({ voided }) => !voided)
        return (
          <>
            <Facts parcel={parcel} />
            {parcel.leftPoints > 0 && <Sell parcel={parcel} />}
            <Section>{tr('Sales from this parcel')}</Section>
            {sales.length === 0 ? (
              <Note>{tr('Nothing sold from this parcel yet.')}</Note>
            ) : (
              <ChargeList
                items={sales}
                titleOf={(sale) => dotted([sale.party, ct(sale.points)])}
                subOf={(sale) => chargeText(sale, sale.soldOn)}
                billLabel={tr('Make one bill for the picked sales')}
                billed={(saleIds) => ({ saleIds })}
                cancel={{
                  question: tr('Why is this sale cancelled?'),
                  path: 'sales',
                  send: cancelDiamondSale,
                }}
              />
            )}
            {parcel.soldPoints === 0 && (
              <CancelWithReason
                label={tr('Remove this parcel')}
                question={tr('Why is this parcel removed?')}
                least={2}
                most={120}
                sends={`POST /diamonds/parcels/${id}/remove`}
                doing={tr('add parcels')}
                send={(reason, keyed) => removeDiamondParcel(id, reason, keyed)}
                onSaved={onGone}
              />
            )}
          </>
        )
      }}
    </Answer>
  )
}

/**
 * Lays out what is known of the parcel. Size, clarity and certificate keep their lines with a dash
 * when empty, whereas pieces and supplier lose the whole line.
 */
function Facts({ parcel }: { parcel: DiamondParcel }) {
  const { number, kind, leftPoints, points, gstBps, costPerCaratPaise } = parcel
  // The number decides whether there is a certificate; a lab name without one still shows the
  // dash. With a number but no lab, the later filter leaves the number alone.
  const certificate = parcel.certificateNo && [parcel.labName, parcel.certificateNo]
  // Null prices are left out, so a hidden or unknown cost does not show as zero. With a cost of
  // null and an asking price of 4500000 paise, one price remains, and the label below changes to
  // the asking price alone. With both present the order is cost, then asking price, as that label
  // says.
  const prices = [costPerCaratPaise, parcel.askPerCaratPaise].flatMap((paise) =>
    paise === null ? [] : formatPaise(paise),
  )
  return (
    <Card gap={4}>
      <KV strong label={number} value={kindWord(kind)} />
      <KV label={tr('Left / total')} value={`${caratText(leftPoints)} / ${ct(points)}`} />
      <KV label={tr('GST on a sale')} value={`${percentOfBps(gstBps)}%`} />
      <KV label={tr('Size')} value={dotted([parcel.shape, parcel.sizeLabel]) || '—'} />
      {parcel.pieces !== undefined && <KV label={tr('Pieces')} value={String(parcel.pieces)} />}
      <KV label={tr('Clarity · colour')} value={dotted([parcel.clarity, parcel.colour]) || '—'} />
      <KV
        label={tr('Certificate')}
        value={certificate ? certificate.filter(Boolean).join(' ') : '—'}
      />
      {parcel.supplierName && <KV label={tr('Supplier')} value={parcel.supplierName} />}
      <KV label={tr('Received on')} value={fmtDay(parcel.receivedOn)} />
      <KV
        label={
          costPerCaratPaise === null ? tr('Asking price per carat') : tr('Cost / asking per carat')
        }
        value={prices.join(' / ')}
      />
    </Card>
  )
}

/**
 * Sells a part or the whole of what is left. The weight is compared in points, hundredths of a
 * carat, on both sides, so no rounding comes into it.
 */
function Sell({ parcel: { id, leftPoints } }: { parcel: DiamondParcel }) {
  // The sentence is made from the loaded parcel, so its figure is the same leftPoints that the
  // check below uses.
  const onlyLeft = trf('Only {0} ct are left in this parcel', caratText(leftPoints))
  const form = useDeskForm({
    sends: `POST /diamonds/parcels/${id}/sell`,
    fields: NEW_SALE,
    doing: tr('sell diamonds'),
    keeps: ['contactId'],
    check: (values) => {
      const problem = brokerProblem(values)
      // Too much weight is reported before a missing broker. With 250 points left, 300 typed gives
      // the sentence about 2.5 ct, while exactly 250 passes and empties the parcel. An empty
      // weight counts as 0 here and is left to the needed rule of the box.
      return (values.points ?? 0) > leftPoints ? onlyLeft : problem && tr(problem)
    },
    // A broker's name brings a commission with it, 0 if none was typed. Without a name nothing is
    // added to the sale.
    send: (sale, keyed) =>
      sellDiamondParcel(
        id,
        { ...sale, ...(sale.brokerName && { brokerBps: sale.brokerBps ?? 0 }) },
        keyed,
      ),
    tell: ({ party, points }) => `${party}, ${ct(points)}`,
    onSaved: () => undefined,
  })
  return (
    <>
      <Section>{tr('Sell from this parcel')}</Section>
      <BuyerBox form={form} />
      <Boxes of={form} names={['points']} />
      <TermBoxes form={form} rate="price" />
      <FormFoot form={form} label={tr('Record the sale')} />
    </>
  )
}

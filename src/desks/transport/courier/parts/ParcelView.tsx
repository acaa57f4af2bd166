/*
 * Loads one parcel and shows its facts, the notes its state calls for, its bill, its slip and the
 * ways to move it on. ParcelView owns the load, Shown arranges the blocks and Facts turns the
 * fields into rows. Both of the latter take the COD fee through codFeeOf, so a returned or
 * cancelled parcel shows none as owed, even where one is stored.
 */
import { useState } from 'react'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { BillTo } from '#/desks/kit/BillTo'
import { ShareSlip } from '#/desks/kit/ShareSlip'
import { useOpenBill } from '#/desks/kit/useOpenBill'
import { tr, trf } from '#/i18n/tr'
import { weightWords } from '#/trade/rules/typedUnits'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { shownName } from '#/masters/parties/rules/partyName'
import { billCourierParcels, courierSlipSource, getCourierParcel } from '../client'
import { codFeeOf, type CourierParcel, isJustBooked, isOnItsWay } from '../rules/parcel'
import { MoveParcel } from './MoveParcel'
import { parcelTag } from './parcelTag'
import { WithGst } from './WithGst'

export function ParcelView({ id }: { id: string }) {
  const load = useLoad(() => getCourierParcel(id), [id])
  return <Answer load={load}>{(parcel) => <Shown parcel={parcel} />}</Answer>
}

/**
 * The order of the blocks is decided on the first render and kept while this stays mounted: a
 * parcel opened as just booked keeps its moves at the end even after its status turns to
 * IN_TRANSIT. Billing needs a number, no invoice yet and a status other than CANCELLED; the slip
 * needs only the number.
 */
function Shown({ parcel }: { parcel: CourierParcel }) {
  const { id, number, status, invoice, remittance, returnReason } = parcel
  const openBill = useOpenBill()
  // Bill and slip come first then. The buttons stay where they are while one of them is pressed.
  const [movesLast] = useState(() => isJustBooked(parcel, indiaDay()))
  // False once the parcel is delivered, returned or cancelled, and React draws false as nothing.
  // The element is built here and placed at one of two spots: before the billing box, or after the
  // slip.
  const moving = isOnItsWay(parcel) && <MoveParcel parcel={parcel} />
  // The fee on an issued bill that is no longer owed. For a returned parcel with a stored fee of
  // 5000 paise codFeeOf gives 0, so 5000 is left and the credit note is mentioned; for a delivered
  // one both figures are equal and the result is 0. A draft has no number yet and counts as 0.
  const billedFeePaise = invoice?.invoiceNumber ? parcel.codFeePaise - codFeeOf(parcel) : 0
  return (
    <>
      <Facts parcel={parcel} />
      {status === 'DELIVERED' && (
        <Note>{trf('Delivered to {0}', parcel.receiverName ?? parcel.consigneeName)}</Note>
      )}
      {returnReason && <Note whole>{returnReason}</Note>}
      {remittance && (
        <Note>
          {trf('Cash handed on to {0} on {1}', remittance.toName, fmtDay(remittance.remittedOn))}
        </Note>
      )}
      {billedFeePaise > 0 && (
        <Note>
          {trf(
            'The bill has the COD fee of {0}, although no cash came. Give it back with a credit note.',
            formatPaise(billedFeePaise),
          )}
        </Note>
      )}
      {invoice && (
        <BtnRow>
          <Btn
            flex={1}
            kind="ghost"
            label={`${tr('Bill')}: ${invoice.invoiceNumber ?? tr('Draft')}`}
            onPress={() => openBill(invoice.id)}
          />
        </BtnRow>
      )}
      {!movesLast && moving}
      {!invoice && number !== '' && status !== 'CANCELLED' && (
        <BillTo
          item={{ id, contactId: parcel.consignorContactId ?? null }}
          known={{ name: parcel.consignorName, phone: parcel.consignorPhone }}
          sends="POST /courier/bill"
          make={(contactId, keyed) => billCourierParcels([id], keyed, contactId)}
        />
      )}
      {number !== '' && (
        <>
          <Section>{tr('Consignment slip')}</Section>
          <ShareSlip name={number} source={() => courierSlipSource(id)} />
        </>
      )}
      {movesLast && moving}
    </>
  )
}

/**
 * Rows without content, such as a missing company AWB, are left out. Cash on delivery keeps its
 * row either way, since a codPaise of 0 reads as Prepaid.
 */
function Facts({ parcel }: { parcel: CourierParcel }) {
  const { consigneeAddress, consigneePincode, codPaise, codCollectedPaise } = parcel
  // The fee still owed, not the stored one. After a return it is 0, which hides its row and also
  // keeps it out of the amounts that WithGst adds up.
  const codFeePaise = codFeeOf(parcel)
  // Dropping the empty parts first avoids a stray dash: "12 Main Road" and "560001" give "12 Main
  // Road - 560001", a pincode alone gives "560001", and with neither the result is empty and the
  // row is hidden.
  const address = [consigneeAddress, consigneePincode].filter(Boolean).join(' - ')
  const freight = formatPaise(parcel.freightPaise)
  return (
    <Card gap={6}>
      <KV strong label={tr('Status')} value={parcelTag(parcel).label} />
      <KV label={tr('Date')} value={fmtDay(parcel.bookedOn)} />
      {parcel.partnerAwb && <KV label={tr('Company AWB (if any)')} value={parcel.partnerAwb} />}
      <KV
        label={tr('Sender')}
        value={dotted([shownName(parcel.consignorName), parcel.consignorPhone])}
      />
      <KV label={tr('Receiver')} value={dotted([parcel.consigneeName, parcel.consigneePhone])} />
      {address !== '' && <KV label={tr('Address')} value={address} />}
      <KV
        label={tr('Parcel')}
        value={dotted([
          parcel.contents,
          parcel.zone,
          weightWords(parcel.weightGrams),
          parcel.pieces === 1 ? trf('{0} piece', 1) : trf('{0} pieces', parcel.pieces),
        ])}
      />
      <KV
        strong
        label={tr('Freight')}
        value={parcel.freightTyped ? `${freight} (${tr('typed')})` : freight}
      />
      {codFeePaise > 0 && <KV label={tr('COD fee')} value={formatPaise(codFeePaise)} />}
      <WithGst amounts={[parcel.freightPaise, codFeePaise]} />
      <KV
        label={tr('Cash on delivery')}
        value={codPaise > 0 ? formatPaise(codPaise) : tr('Prepaid')}
      />
      {codCollectedPaise > 0 && (
        <KV label={tr('Cash collected')} value={formatPaise(codCollectedPaise)} />
      )}
      <KV label={tr('Your commission')} value={formatPaise(parcel.commissionPaise)} />
    </Card>
  )
}

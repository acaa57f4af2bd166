/*
 * Offers the bill for goods sold from a job worker's place, or opens it if there is one. The
 * invoiceId of the entry decides between the two, so an entry that has a bill no longer shows the
 * form for making one.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { PartyField } from '#/desks/kit/PartyField'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { useOpenBill } from '#/desks/kit/useOpenBill'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Words } from '#/ui/Words'
import { billJwSale, type JwEntry } from '../client'
import { SALE } from '../rules/boxes'

interface BillSoldProps {
  challanId: string
  entry: JwEntry
}

/** What was sold from the job worker's place counts as stock until its bill takes it out. */
export function BillSold({ challanId, entry: { id, invoiceId } }: BillSoldProps) {
  const openBill = useOpenBill()
  if (!invoiceId) return <MakeBill challanId={challanId} id={id} />
  return (
    <BtnRow>
      <Btn flex={1} kind="ghost" label={tr('Open the bill')} onPress={() => openBill(invoiceId)} />
    </BtnRow>
  )
}

/**
 * A component of its own, so that the form and its state exist only while there is no bill.
 */
function MakeBill({ challanId, id }: { challanId: string; id: string }) {
  const openBill = useOpenBill()
  // The SALE fields are sent as they are, so their names have to match what billJwSale takes:
  // contactId and unitPricePaise.
  const form = useDeskForm({
    sends: `POST /manufacturing/jobwork/${challanId}/entries/${id}/bill`,
    fields: SALE,
    doing: tr('make bills'),
    send: (sale, keyed) => billJwSale(challanId, id, sale, keyed),
    // Opens the new bill from the id in the answer, without waiting for the entry to carry it.
    onSaved: ({ invoiceId }) => openBill(invoiceId),
  })
  return (
    <>
      <Words>
        {tr('Make the bill for what was sold there, too: the bill takes it out of your stock.')}
      </Words>
      <PartyField {...form.of('contactId')} />
      <Boxes of={form} names={['unitPricePaise']} />
      <FormFoot form={form} label={tr('Make the bill')} />
    </>
  )
}

import { tr, trf } from '#/i18n/tr'
import type { FoundSerial } from '#/masters/stock/inventory/client'
import { CustomerField } from '#/documents/parts/CustomerField'
import type { PartyPick } from '#/documents/parts/partyPick'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Field } from '#/ui/page/Field'
import { FormSheet, type SheetForm } from '#/ui/page/FormSheet'
import { Note } from '#/ui/page/Note'
import { useBooking } from '#/ui/page/useBooking'
import { createClaim, type WarrantyClaim } from '#/desks/vehicles/client'
import { soldOnBill } from './soldEvent'

interface StartSheetProps {
  hit: FoundSerial
  onClose: () => void
  onStarted: () => void
}

interface Typed {
  supplier: PartyPick | null
  complaint: string
}

export const StartSheet = ({ hit, onClose, onStarted }: StartSheetProps) => (
  <FormSheet<Typed>
    title={`${tr('Start a claim')} · ${hit.serialNo}`}
    start={() => ({ supplier: null, complaint: '' })}
    onClose={onClose}
  >
    {(form) => <StartForm hit={hit} form={form} onStarted={onStarted} />}
  </FormSheet>
)

interface StartFormProps extends Pick<StartSheetProps, 'hit' | 'onStarted'> {
  form: SheetForm<Typed>
}

function StartForm({ hit, form: { draft, set }, onStarted }: StartFormProps) {
  const { busy, problem, book } = useBooking<WarrantyClaim>({
    doing: tr('start claims'),
    tell: ({ serialNo }) => serialNo,
  })
  const { serialNo, productId, customerName } = hit
  const { supplier, complaint } = draft
  const bill = soldOnBill(hit)
  const start = async () => {
    const notes = complaint.trim()
    const claim = {
      serialNo,
      productId,
      ...(customerName && { customerName }),
      ...(supplier && { supplierContactId: supplier.serverId }),
      ...(notes && { notes }),
    }
    if (await book((keyed) => createClaim(claim, keyed))) onStarted()
  }
  return (
    <>
      <Body dim>
        {dotted([hit.product.name, customerName, bill && trf('Sold on bill {0}', bill)])}
      </Body>
      <CustomerField
        side="VENDOR"
        value={supplier}
        disabled={busy}
        onChange={(party) => set({ supplier: party })}
      />
      <Body dim>{supplier?.name ?? tr('The supplier it was bought from')}</Body>
      <Field
        multiline
        label={tr('What is wrong with it')}
        maxLength={500}
        value={complaint}
        onChangeText={(text) => set({ complaint: text })}
      />
      {problem !== '' && <Note tone="warning">{problem}</Note>}
      <Btn label={tr('Start a claim')} busy={busy} onPress={() => void start()} />
    </>
  )
}

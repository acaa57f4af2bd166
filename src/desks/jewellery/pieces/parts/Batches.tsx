/*
 * Lists the hallmark batches and, for those who may write, offers the form that sends a new one.
 * The form gathers centre, charge, notes and pieces, and turns the picked pieces into the
 * request's shape only on sending.
 */
import { rs } from '#/billing/moneySymbol'
import { TextBox } from '#/desks/kit/TextBox'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { Register } from '#/desks/kit/Register'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { useMayKeep } from '#/desks/jewellery/useMayKeep'
import { hallmarkBatches, sendForHallmark } from '../client'
import { NEW_BATCH } from '../rules/boxes'
import { sentPiece } from '../rules/pickedPiece'
import { BatchCard } from './BatchCard'
import { PieceList } from './PieceList'
import { useWaitingPiece } from './useWaitingPiece'

export function Batches() {
  // Decides both whether the add form is offered and whether the cards accept results.
  const mayWrite = useMayKeep()
  return (
    <Register
      read={() => hallmarkBatches()}
      offline={tr('This needs the internet.')}
      {...(mayWrite && { add: { label: tr('Send pieces'), form: <NewBatch /> } })}
      empty={{
        title: tr('Nothing sent for hallmarking'),
        body: tr('Send pieces to the centre and take them back with their HUIDs.'),
      }}
      renderEntry={(batch) => <BatchCard key={batch.id} batch={batch} mayWrite={mayWrite} />}
    />
  )
}

function NewBatch() {
  // The piece list reports a waiting piece through `setWaiting`, and the form consults the same
  // hook through `check`; both must come from one call.
  const { check, setWaiting } = useWaitingPiece()
  const form = useDeskForm({
    sends: 'POST /jewellery/hallmark-batches',
    record: 'new',
    fields: NEW_BATCH,
    doing: tr('send pieces for hallmarking'),
    // Pieces are taken out and converted one by one; the other fields go as they are.
    send: ({ pieces, ...batch }, keyed) =>
      sendForHallmark({ ...batch, pieces: pieces.map((one) => sentPiece(one)) }, keyed),
    tell: ({ number, centre }) => `${number}, ${centre}`,
    check,
  })
  const charge = form.of('chargePerPieceRs')
  return (
    <>
      <Boxes of={form} names={['centre']} />
      <TextBox {...charge} placeholder={`${charge.label} ${rs()}`} />
      <Boxes of={form} names={['notes']} />
      <PieceList {...form.of('pieces')} onWaiting={setWaiting} />
      <FormFoot form={form} label={tr('Send for hallmarking')} />
    </>
  )
}

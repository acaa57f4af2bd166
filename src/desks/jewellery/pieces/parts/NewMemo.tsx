/*
 * Collects a customer, a due day, notes and a list of pieces, and sends them as one new memo. The
 * form object owns the values, and the fields read and write through it.
 */
import { todayIso } from '#/billing/calendarDay'
import { Boxes } from '#/desks/kit/Boxes'
import { DatePick } from '#/desks/kit/DatePick'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { CustomerField } from '#/documents/parts/CustomerField'
import { tr } from '#/i18n/tr'
import { sendMemo } from '../client'
import { NEW_MEMO } from '../rules/boxes'
import { sentPiece } from '../rules/pickedPiece'
import { PieceList } from './PieceList'
import { useWaitingPiece } from './useWaitingPiece'

export function NewMemo() {
  // The two halves work together: PieceList reports a piece that is not yet on the list through
  // setWaiting, and check from the same hook is given to the form.
  const { check, setWaiting } = useWaitingPiece()
  const form = useDeskForm({
    sends: 'POST /jewellery/memos',
    record: 'new',
    fields: NEW_MEMO,
    doing: tr('send pieces on approval'),
    // The form holds whole objects, the request does not: the customer shrinks to its serverId as
    // contactId, and each piece goes through sentPiece. The remaining fields pass on unchanged in
    // memo.
    send: ({ customer, pieces, ...memo }, keyed) =>
      sendMemo(
        { ...memo, contactId: customer.serverId, pieces: pieces.map((one) => sentPiece(one)) },
        keyed,
      ),
    tell: ({ number, partyName }) => `${number}, ${partyName}`,
    check,
  })
  const customer = form.of('customer')
  return (
    <>
      <CustomerField value={customer.value} onChange={customer.onChange} />
      <DatePick {...form.of('dueOn')} min={todayIso()} />
      <Boxes of={form} names={['notes']} />
      <PieceList {...form.of('pieces')} onWaiting={setWaiting} />
      <FormFoot form={form} label={tr('Send on approval')} />
    </>
  )
}

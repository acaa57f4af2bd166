/*
 * The screen for changing a bill that already has its number: items, piece numbers, vehicle
 * number, old goods and note. The bill, the draft and the saving live in useIssuedEdit; the parts
 * drawn here show the draft and pass each change back through edit.change. What appears depends on
 * the connection, on whether the draft is there and on a possible lock, so that the user meets a
 * note, an error, loading rows or the editor. Leaving with typed changes goes through a question,
 * while an untouched bill is left at once.
 */
import { useEffect } from 'react'
import { View } from 'react-native'
import { useAsksWhy } from '#/auth/parts/useAsksWhy'
import { tr, trf } from '#/i18n/tr'
import { partyName } from '#/masters/parties/rules/partyName'
import { addBackGuard } from '#/shell/backGuards'
import { ErrorState } from '#/ui/compact/ErrorState'
import { Foot } from '#/ui/compact/Foot'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { DocFrame } from '#/ui/doc/DocFrame'
import { errText } from '#/ui/doc/errText'
import { Input } from '#/ui/doc/Input'
import { AddressStop } from '#/documents/server-bills/parts/AddressStop'
import { LinesEditor } from '#/documents/parts/LinesEditor'
import { PieceNumbers } from '#/documents/parts/PieceNumbers'
import { useOrnamentBoxes } from '#/documents/parts/useOrnamentBoxes'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { hiddenLineCount, otherLinesWords } from './rules/editedLines'
import { lockReason } from './rules/lockReason'
import type { ServerInvoice } from './rules/issuedBill'
import { OldGoods } from './OldGoods'
import { useIssuedEdit } from './useIssuedEdit'
import { VehicleNumber } from './VehicleNumber'

/**
 * The input takes no more characters than this, so a longer note cannot be typed.
 */
const NOTE_MAX = 2000

/**
 * Leaving and finishing are told apart: onBack is for going away, while onDone is handed to
 * useIssuedEdit.
 */
interface EditIssuedInvoiceProps {
  serverInvoiceId: string
  onBack: () => void
  onDone: () => void
  /** This application has no returns. */
  isReturnElsewhere?: boolean | undefined
}

/**
 * An empty display name is passed over like a missing one. The names come from the snapshot on the
 * bill, not from the contact as it is now.
 */
const buyerOf = ({ buyerSnapshot: { displayName, legalName } }: ServerInvoice): string =>
  partyName({ name: displayName || legalName || tr('Customer') })

/** Changes the items and the note of a bill that the server has given its number. */
export function EditIssuedInvoice({
  serverInvoiceId,
  onBack,
  onDone,
  isReturnElsewhere,
}: EditIssuedInvoiceProps) {
  const edit = useIssuedEdit(serverInvoiceId, onDone, isReturnElsewhere)
  const { online, bill, draft, saving } = edit
  // Falsy while the bill is being read as well as when nothing locks it, so isOpen also asks for a
  // draft.
  const locked = bill && lockReason(bill)
  // The editor and the save button hang on the same condition, so there is no button without the
  // fields that it saves.
  const isOpen = online && draft !== null && !locked
  // The connection is left out on purpose of this condition: a draft that was typed before the
  // phone went offline is hidden but still there, and leaving would lose it.
  const isTyped = draft !== null && draft.isTyped && !locked
  const otherLines = draft && otherLinesWords(draft.bill)
  // The arrow calls back, which asks first when something is typed. The plain guard on the next
  // line is active only when nothing is, so the phone's button does not skip the question.
  const back = useAskedBack(isTyped, onBack)
  useLeavesByButton(!isTyped, onBack)
  // Only the wording of the note depends on this here; the bill can be edited either way.
  const asksWhy = useAsksWhy()
  const ornamentBoxes = useOrnamentBoxes('invoice')
  return (
    <DocFrame
      title={trf('Edit Invoice {0}', bill?.invoiceNumber ?? '')}
      sub={bill && buyerOf(bill)}
      onBack={back}
      online={online}
      side={isOpen && <SaveChanges saving={saving} onPress={() => void edit.save()} />}
    >
      {!online && (
        <Note>
          {tr(
            'Editing an issued bill needs the internet — the server re-checks its GST and stock.',
          )}
        </Note>
      )}
      {online && !draft && edit.error !== undefined && (
        <ErrorState body={errText(edit.error)} onRetry={() => void edit.reload()} />
      )}
      {online && !draft && edit.error === undefined && <LoadingRows rows={3} />}
      {online && locked && <Note whole>{locked}</Note>}
      {isOpen && (
        <>
          <Note>
            {tr(
              asksWhy
                ? 'Edit this bill — its number and date stay. You will be asked why.'
                : 'Edit this bill — its number and date stay.',
            )}
          </Note>
          <Section>{tr('ITEMS')}</Section>
          <LinesEditor
            rows={draft.rows}
            onChange={(rows) => edit.change({ rows })}
            rate
            doc={ornamentBoxes}
            disabled={saving}
          />
          <PieceNumbers
            rows={draft.rows}
            onChange={(rows) => edit.change({ rows })}
            disabled={saving}
          />
          {edit.lacksAddress && (
            <AddressStop
              contactId={draft.bill.contactId}
              onSaved={() => void edit.addressSaved()}
            />
          )}
          <ServiceNote count={hiddenLineCount(draft.bill.lines)} />
          {otherLines !== null && <Note>{tr(otherLines)}</Note>}
          <View style={{ height: 10 }} />
          <Card gap={9}>
            <VehicleNumber
              bill={draft.bill}
              vehicleNumber={draft.vehicleNumber}
              tradeFields={draft.tradeFields}
              disabled={saving}
              onChange={edit.change}
            />
            <OldGoods tradeFields={draft.tradeFields} disabled={saving} onChange={edit.change} />
            <Input
              placeholder={tr('Note (optional)')}
              maxLength={NOTE_MAX}
              multiline
              editable={!saving}
              value={draft.note}
              onChangeText={(note) => edit.change({ note })}
            />
          </Card>
        </>
      )}
    </DocFrame>
  )
}

/** It stands in the place of the bill, to which the phone's own back button leads as the arrow does. */
function useLeavesByButton(active: boolean, onBack: () => void): void {
  // The guard lasts as long as the screen is mounted and active, because what addBackGuard returns
  // is the effect's cleanup. A new onBack registers again, so that the button does not call an
  // outdated one. Returning true reports the press as handled.
  useEffect(() => {
    if (!active) return undefined
    return addBackGuard(() => {
      onBack()
      return true
    })
  }, [active, onBack])
}

/**
 * Lines that the editor leaves out are counted, so that a total higher than the visible items does
 * not puzzle the user. With a count of 0 there is no note.
 */
function ServiceNote({ count }: { count: number }) {
  if (count === 0) return null
  return (
    <Note>
      {trf('{0} service line(s) on this bill are not shown here. They stay as they are.', count)}
    </Note>
  )
}

/**
 * Sits at the side of the frame with its explanation below. While a save runs the button is off,
 * which keeps a second press from starting another.
 */
function SaveChanges({ saving, onPress }: { saving: boolean; onPress: () => void }) {
  return (
    <>
      <Btn
        label={saving ? tr('Saving…') : tr('Save changes')}
        disabled={saving}
        onPress={onPress}
      />
      <Foot>
        {tr(
          'The server works out GST and the new total again. A bill cannot come to less than what was already paid on it.',
        )}
      </Foot>
    </>
  )
}

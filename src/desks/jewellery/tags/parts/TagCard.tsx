/*
 * Shows one piece of the register and, for those who may change it, a small form to move it to
 * another tray or take it out. The card turns the status and whereabouts of the tag into one line
 * of text and leaves out rows for which the tag has no value. The form sends only the tray.
 * Removing is a separate request with its own question, offered beside the Move button and only
 * while the piece counts as in stock.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { DeedButton } from '#/desks/kit/DeedButton'
import { Entry } from '#/desks/kit/Entry'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { KV } from '#/ui/doc/KV'
import { changeOrnamentTag, type RegisterTag, removeOrnamentTag } from '../client'
import { MOVE } from '../rules/boxes'

/**
 * Sold is tested first, so a sold piece reads as sold whatever away says. After that away decides:
 * a piece with status IN_STOCK that is AT_CENTRE reads "At the hallmarking centre", and only one
 * that is neither there nor on approval reads "In stock". A sold piece without a bill number still
 * gets its text, with nothing after the dot.
 */
function statusText({ status, soldOnBill, away }: RegisterTag): string {
  if (status === 'SOLD') return trf('Sold · {0}', soldOnBill ?? '')
  if (away === 'ON_APPROVAL') return tr('On approval')
  return away === 'AT_CENTRE' ? tr('At the hallmarking centre') : tr('In stock')
}

/** One piece, which moves from tray to tray. */
export function TagCard({ tag, mayChange }: { tag: RegisterTag; mayChange: boolean }) {
  // Gross weight, stones and HUID may be missing, and their rows are then left out. The net weight
  // is always shown, and a missing or empty tray shows as a dash, so it is plain that the piece
  // lies in none.
  const { tagNo, productName, purity, netWt, grossWt, stoneWt, huid, tray } = tag
  // Without the permission, form is false and not a MoveTag, so the hooks of MoveTag never run for
  // that user.
  return (
    <Entry item={tag} name={tagNo} what={statusText(tag)} form={mayChange && <MoveTag tag={tag} />}>
      <KV label={tr('Item')} value={[productName, purity].filter(Boolean).join(' · ')} />
      <KV label={tr('Net g')} value={netWt} />
      {grossWt && <KV label={tr('Gross g')} value={grossWt} />}
      {stoneWt && <KV label={tr('Stones g')} value={stoneWt} />}
      {huid && <KV label={tr('HUID')} value={huid} />}
      <KV label={tr('Tray or counter')} value={tray || '—'} />
    </Entry>
  )
}

/**
 * Holds the form of one piece. It is a component of its own so that useDeskForm is called only
 * where the form is drawn, and not conditionally inside TagCard.
 */
function MoveTag({ tag: { id, tagNo, tray, status } }: { tag: RegisterTag }) {
  // Starts from the tray the piece lies in now. The id is part of sends, so the forms of two
  // pieces do not share the same request name.
  const form = useDeskForm({
    sends: `PATCH /jewellery/tags/${id}`,
    fields: MOVE,
    start: { tray },
    doing: tr('keep the tags'),
    // The form knows only its fields and the keyed value, so the id of the piece is added here.
    send: (changes, keyed) => changeOrnamentTag(id, changes, keyed),
  })
  // The Move button belongs to the form, while Remove has its own path, wording and send function
  // and does not use what is typed in the tray box. A sold piece can still be moved but gets no
  // Remove button.
  return (
    <>
      <Boxes of={form} names={['tray']} />
      <FormFoot form={form} label={tr('Move')}>
        {status === 'IN_STOCK' && (
          <DeedButton
            kind="danger"
            label={tr('Remove')}
            title={trf('Remove tag {0}?', tagNo)}
            asks={tr(
              'It leaves the register with its weights and HUID. Do this for a wrong entry.',
            )}
            sends={`DELETE /jewellery/tags/${id}`}
            doing={tr('keep the tags')}
            send={(keyed) => removeOrnamentTag(id, keyed)}
          />
        )}
      </FormFoot>
    </>
  )
}

/*
 * Puts new pieces of one ornament into the tag register. One desk form holds the chosen ornament
 * and a list of piece rows, and FormFoot belongs to that same form, so the ornament and its pieces
 * go out together through addOrnamentTags. The list's change handler sits between Rows and the
 * form: it enforces the row limit and carries the tray from one row to the next. Each row shows a
 * net weight worked out from what has been typed, but only as a hint, so the form's own net weight
 * stays as the user left it.
 */
import { netWeightOf } from '#/billing/jewelleryPrice'
import { Boxes } from '#/desks/kit/Boxes'
import type { BoxSource } from '#/desks/kit/boxOf'
import { Err } from '#/desks/kit/Err'
import { FormFoot } from '#/desks/kit/FormFoot'
import { Rows } from '#/desks/kit/Rows'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { addOrnamentTags } from '../client'
import { MOST_PIECES, NEW_PIECES } from '../rules/boxes'
import { OrnamentField } from './OrnamentField'

/** New pieces of one ornament, up to a tray full at once. */
export function AddPieces() {
  const form = useDeskForm({
    sends: 'POST /jewellery/tags',
    record: 'new',
    fields: NEW_PIECES,
    start: { tags: [{ tagNo: '' }] },
    doing: tr('keep the tags'),
    send: addOrnamentTags,
    // The count comes from the server's answer, not from the number of rows typed.
    tell: ({ added }) => trf('{0} pieces added to the register.', added),
    // The form starts with one blank row, but the list can still be empty when it is checked. An
    // ornament without pieces is then stopped here with a message; null means there is nothing to
    // object to.
    check: ({ tags }) => (tags.length === 0 ? tr('Type at least one tag number.') : null),
  })
  // The ornament is taken from the form by hand because its value is a product's server id picked
  // from chips, not typed text. Its problem only decides whether the sentence under the field
  // appears: the wording shown is the one written here.
  const ornament = form.of('productId')
  const pieces = form.of('tags')
  return (
    <>
      <OrnamentField value={ornament.value} onChange={ornament.onChange} />
      <Err text={ornament.problem && tr('Pick the ornament these pieces belong to.')} />
      <Body dim>
        {tr(
          'Each piece keeps its own weight and HUID. Adding pieces does not change the stock quantity of the item.',
        )}
      </Body>
      <Rows
        {...pieces}
        addLabel={tr('+ Another piece')}
        onChange={(next) => {
          // At the limit the change is dropped whole and the form keeps the old list: with 100
          // rows, a list of 101 changes nothing. Edits and removals pass, because they do not make
          // the list longer than the limit.
          if (next.length > MOST_PIECES) return
          // This is read from the form's present list and not from next, whose last row would be
          // the new blank one. It is undefined when there are no rows, and the first row is then
          // taken as it comes.
          const [last] = pieces.value.slice(-1)
          // The handler gets the whole next list for any change, so only its length tells an added
          // row from an edit or a removal. Going from 3 rows to 4, the row at index 3 is new and
          // gets the tray of the row at index 2. Without this test, typing in a row would also
          // pass through the copying of the tray.
          const isNew = next.length > pieces.value.length
          // A tray is filled piece by piece.
          pieces.onChange(
            isNew && last
              ? [...pieces.value, { ...next[pieces.value.length], tray: last['tray'] }]
              : next,
          )
        }}
      >
        {(row) => <PieceBoxes row={row} />}
      </Rows>
      <Body dim>
        {tr(
          'Type the gross and stone weights and the net follows, or type the net alone. Grams with up to 3 decimals, like 10.250.',
        )}
      </Body>
      <FormFoot form={form} label={tr('Add to the register')} />
    </>
  )
}

/**
 * Draws the boxes of one row. The net weight box stands apart from the two Boxes groups because it
 * alone has a placeholder that follows the other values of the row. The names must be keys of the
 * tags fields in NEW_PIECES, which the type of row ties them to.
 */
function PieceBoxes({ row }: { row: BoxSource<(typeof NEW_PIECES)['tags']['fields']> }) {
  const { grossWt, stoneWt } = row.values
  // Without a gross weight there is nothing to work from, so no hint is made. The result is only
  // ever a placeholder: it never enters row.values, so a net weight left blank stays blank in the
  // form. When netWeightOf gives nothing usable, the box keeps its ordinary look.
  const net = grossWt === null ? null : netWeightOf(grossWt, stoneWt)
  return (
    <>
      <Boxes of={row} names={['tagNo', 'grossWt', 'stoneWt']} />
      <TextBox {...row.of('netWt')} {...(net && { placeholder: trf('Net g: {0}', net) })} />
      <Boxes of={row} names={['huid', 'tray']} />
    </>
  )
}

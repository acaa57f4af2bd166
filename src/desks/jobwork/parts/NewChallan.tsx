/*
 * Writes a new challan, for goods sent out or goods taken in, with one form whose direction
 * decides what is asked. Sent goods need a job worker, may be picked from the item list and may
 * carry the declaration about his place; received goods need an owner and are only described. On
 * saving, the chosen party becomes contactId, and the new challan is opened by the id that comes
 * back.
 */
import { todayIso } from '#/billing/calendarDay'
import { ItemPick } from '#/desks/kit/ItemPick'
import { PartyField } from '#/desks/kit/PartyField'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { refilled } from '#/desks/kit/rules/refilled'
import { Rows } from '#/desks/kit/Rows'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { Words } from '#/ui/Words'
import { createJwChallan } from '../client'
import { CHALLAN, USUAL_UNIT } from '../rules/boxes'

export function NewChallan({ onOpen }: { onOpen: (id: string) => void }) {
  const { online } = useConnection()
  const form = useDeskForm({
    sends: 'POST /manufacturing/jobwork',
    record: 'new',
    fields: CHALLAN,
    start: { sentOn: todayIso(), lines: [{ unit: USUAL_UNIT, description: '', quantity: '' }] },
    doing: tr('write job-work challans'),
    // Only an empty list is refused here. What each row must hold is set by the fields of GOODS in
    // rules/boxes.
    check: ({ lines }) => (lines?.length === 0 ? tr('Add the goods') : null),
    // The two party fields and declaredPlace are taken out of the rest, so that worker and owner
    // are not sent under their form names. The declaration is added only when it is true. The
    // defaults for unit and value apply to undefined alone: a line without them goes out with NOS
    // and 0.
    send: ({ worker, owner, declaredPlace, lines, ...challan }, keyed) =>
      createJwChallan(
        {
          ...challan,
          contactId: challan.direction === 'OUT' ? worker : owner,
          ...(declaredPlace && { declaredPlace }),
          lines: lines.map(({ unit = 'NOS', valuePaise = 0, ...line }) => ({
            ...line,
            unit,
            valuePaise,
          })),
        },
        keyed,
      ),
    tell: ({ number, workerName }) => `${number}, ${workerName}`,
    // The form closes first and the challan opens second, because onOpen makes Challans replace
    // the list that holds this form.
    onSaved: ({ id }, close) => {
      close()
      onOpen(id)
    },
  })
  const isOut = form.values.direction === 'OUT'
  // Null for received goods, which keeps the declaration row off the screen for them.
  const declared = isOut ? form.of('declaredPlace') : null
  return (
    <>
      <Boxes of={form} names={['direction']} />
      {isOut ? (
        <PartyField {...form.of('worker')} side="VENDOR" />
      ) : (
        <PartyField {...form.of('owner')} />
      )}
      <Boxes of={form} names={['goodsKind', 'process', 'sentOn', 'vehicleNo']} />
      <Boxes of={form} names={['ewayBillNumber', 'notes']} />
      <Rows
        {...form.of('lines')}
        addLabel={tr('Add goods')}
        disabled={form.busy}
        note={
          isOut
            ? tr(
                'The goods you send. An item from your list leaves your stock and comes back when the goods return.',
              )
            : tr('The goods you receive. They are not yours, so no stock moves.')
        }
      >
        {(row) => (
          <>
            {isOut && (
              <ItemPick
                {...row.of('productId')}
                onChange={(picked) => {
                  // The earlier item has to be read before row.type writes the new one. Each
                  // refilled call compares three things: what the row holds now, what the earlier
                  // item had and what the new item has.
                  const before = row.of('productId').value
                  const { description, unit, hsn } = row.values
                  // A row with no earlier item starts with the usual unit, so that unit stands in
                  // as the earlier one. On a fresh row, picking an item counted in KGS calls
                  // refilled with NOS, NOS and KGS.
                  const usual = before?.unit ?? USUAL_UNIT
                  row.type({
                    productId: picked,
                    description: refilled(description, before?.name, picked?.name) ?? '',
                    unit: refilled(unit, usual, picked?.unit) ?? USUAL_UNIT,
                    hsn: refilled(hsn, before?.hsn, picked?.hsn) ?? '',
                  })
                }}
              />
            )}
            <Boxes of={row} names={['description', 'hsn', 'unit', 'quantity', 'valuePaise']} />
          </>
        )}
      </Rows>
      {declared && (
        <ToggleRow
          first
          label={tr(
            'The job worker is not registered: I declare his place as my additional place of business',
          )}
          value={declared.value ?? false}
          onChange={declared.onChange}
        />
      )}
      {!online && <Words>{tr('Needs the internet: the challan gets its number online')}</Words>}
      <FormFoot form={form} label={tr('Save challan')} />
    </>
  )
}

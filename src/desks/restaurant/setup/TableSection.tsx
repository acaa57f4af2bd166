/*
 * Lists the tables in floor order and lets them be added, edited, removed or given a new QR code.
 * Adding and editing share the same field rules and the same inputs, and differ in what they start
 * with and how they fill gaps before sending. The area is optional throughout: it is picked from
 * chips, shown in the row when found, and sent as its id. Rows are drawn from the props, so a
 * change appears when the parent passes new records.
 */
import { atMost, needed, other, whole, words } from '#/desks/kit/rules/fields'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import type { DeskForm } from '#/desks/kit/useDeskForm'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf, trk } from '#/i18n/tr'
import type { RestArea, RestTable } from '#/store/records/restaurant'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { createTable, deleteTable, newTableQr, updateTable } from '../client'
import { SmallDeed } from '../parts/SmallDeed'
import { sortAreas, sortTables } from '../rules/floorOrder'
import { NewOne, PlanRow } from './PlanRows'
import { settingUp } from './settingUp'

/**
 * Both the starting value of the add form and its fallback when the seats box is left empty or at
 * 0.
 */
const USUAL_SEATS = 4

/**
 * The name is required, with a limit of 40, and seats may not go above 99. The area carries no
 * rule of its own.
 */
const TABLE = {
  name: needed(words(trk('Table name or number'), 40)),
  seats: atMost(99, whole(trk('Seats'), 2)),
  areaId: other<string>(trk('Area')),
}

interface TableSectionProps {
  areas: readonly RestArea[]
  tables: readonly RestTable[]
}

/**
 * Sorting needs the areas as well as the tables. The first flag follows the sorted order, not the
 * order in which the tables came in.
 */
export const TableSection = ({ areas, tables }: TableSectionProps) => (
  <>
    <Section>{tr('Tables')}</Section>
    <Card>
      {sortTables(tables, areas).map((table, at) => (
        <TableRow key={table.id} table={table} areas={areas} first={at === 0} />
      ))}
      <NewOne>
        <AddTable areas={areas} />
      </NewOne>
    </Card>
  </>
)

interface TableRowProps {
  table: RestTable
  areas: readonly RestArea[]
  first: boolean
}

function TableRow({ table, areas, first }: TableRowProps) {
  // The line under the name is built from what is known: a table with 0 seats does not read '0
  // seats', and an area id that is not among the given areas yields no name.
  const { id, name, seats, areaId } = table
  return (
    <PlanRow
      id={id}
      first={first}
      name={name}
      sub={dotted([
        seats > 0 && trf('{0} seats', seats),
        areas.find((area) => area.id === areaId)?.name,
      ])}
      buttons={
        <>
          <SmallDeed
            label={tr('New QR code')}
            sends={`POST /restaurant/tables/${id}/new-qr`}
            doing={settingUp()}
            send={(keyed) => newTableQr(id, keyed)}
            asks={{
              title: tr('New QR code'),
              words: tr(
                'Give this table a new QR code? The one already printed stops working, so print and stick the new one.',
              ),
              yes: tr('Yes, give a new code'),
            }}
          />
          <SmallDeed
            danger
            label={tr('Remove')}
            sends={`DELETE /restaurant/tables/${id}`}
            doing={settingUp()}
            send={(keyed) => deleteTable(id, keyed)}
          />
        </>
      }
      form={<EditTable table={table} areas={areas} />}
    />
  )
}

interface TableFieldsProps {
  form: DeskForm<typeof TABLE>
  areas: readonly RestArea[]
}

/**
 * Used by both forms, which is why it takes the form as a prop. The area chips appear only when
 * the shop has at least one area.
 */
function TableFields({ form, areas }: TableFieldsProps) {
  // The chips work with strings while the field uses null for no area. The value is therefore
  // translated on the way in and back again on the way out, so 'No area' is stored as null.
  const { value, onChange } = form.of('areaId')
  return (
    <>
      <Boxes of={form} names={['name', 'seats']} />
      {areas.length > 0 && (
        <Chips
          options={[
            ['', tr('No area')],
            ...sortAreas(areas).map(({ id, name }) => [id, name] as const),
          ]}
          value={value ?? ''}
          onChange={(id) => onChange(id || null)}
        />
      )}
    </>
  )
}

function EditTable({ table, areas }: Omit<TableRowProps, 'first'>) {
  const { id, name, seats, areaId } = table
  const form = useDeskForm({
    sends: `PATCH /restaurant/tables/${id}`,
    fields: TABLE,
    start: { name, seats, areaId },
    doing: settingUp(),
    // Seats use || and not ??, so 0 keeps the stored number as well: a table of 6 whose seats are
    // typed as 0 is sent with 6. The area has no such fallback, because falling back to the old
    // one would undo a choice of 'No area'.
    send: (_, keyed, typed) =>
      updateTable(
        id,
        { name: typed.name ?? name, seats: typed.seats || seats, areaId: typed.areaId },
        keyed,
      ),
  })
  return (
    <>
      <TableFields form={form} areas={areas} />
      <FormFoot form={form} />
    </>
  )
}

/** Tables of one hall are added one after the other: seats and area stay. */
function AddTable({ areas }: { areas: readonly RestArea[] }) {
  const form = useDeskForm({
    sends: 'POST /restaurant/tables',
    record: 'new',
    fields: TABLE,
    start: { seats: USUAL_SEATS },
    keeps: ['seats', 'areaId'],
    doing: settingUp(),
    // An area that was never picked goes out as null. Seats of 0 or none become 4, so a new table
    // is not created without seats.
    send: ({ name, seats, areaId = null }, keyed) =>
      createTable({ name, seats: seats || USUAL_SEATS, areaId }, keyed),
  })
  return (
    <>
      <TableFields form={form} areas={areas} />
      <FormFoot form={form} label={tr('Add table')} />
    </>
  )
}

/*
 * Lists the kitchen stations with their categories and printer, and lets them be added, edited,
 * removed or made the default. Both forms share one set of field rules and one chip picker, which
 * reads and writes the category ids through the form it is given. Each form or button describes
 * its request and passes the key it receives on to the client call. The lists come in as props and
 * no result of a write is stored here, so a change shows once the parent passes new records.
 */
import { needed, other, words } from '#/desks/kit/rules/fields'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { type DeskForm, useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trk } from '#/i18n/tr'
import type { ItemCategory } from '#/store/records/ItemCategory'
import type { RestStation } from '#/store/records/restaurant'
import { Card } from '#/ui/doc/Card'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { createStation, deleteStation, updateStation } from '../client'
import { SmallDeed } from '../parts/SmallDeed'
import { StationPrinter } from '../parts/StationPrinter'
import { useStationPrinters } from '../parts/useStationPrinters'
import { NewOne, PlanRow } from './PlanRows'
import { settingUp } from './settingUp'

/**
 * The add and edit forms both use these rules. Only the name is required; it is text with a limit
 * of 60.
 */
const STATION = {
  name: needed(words(trk('Station name'), 60)),
  categoryIds: other<readonly string[]>(trk('Categories')),
  isDefault: other<boolean>(trk('Default station')),
}

interface StationSectionProps {
  stations: readonly RestStation[]
  categories: readonly ItemCategory[]
}

export function StationSection({ stations, categories }: StationSectionProps) {
  // Read once for the whole section and handed to each row's printer control, so the rows work
  // from the same printer state.
  const printers = useStationPrinters()
  return (
    <>
      <Section>{tr('Kitchen stations')}</Section>
      <Note>
        {tr(
          'Each station gets the dishes of its categories on its own KOT and printer. Dishes no station takes go to the default station, or the main printer.',
        )}
      </Note>
      <Card>
        {stations.map((station, at) => (
          <PlanRow
            key={station.id}
            id={station.id}
            first={at === 0}
            name={dotted([station.name, station.isDefault && tr('default')])}
            sub={
              categories
                .filter(({ id }) => station.categoryIds.includes(id))
                .map(({ name }) => name)
                .join(', ') || tr('No categories')
            }
            buttons={<StationButtons station={station} />}
            form={<EditStation station={station} categories={categories} />}
          >
            <StationPrinter stationId={station.id} printers={printers} />
          </PlanRow>
        ))}
        <NewOne>
          <AddStation categories={categories} />
        </NewOne>
      </Card>
    </>
  )
}

/**
 * The default station gets no 'Make default' button, so from the list the flag is moved by
 * choosing another station. That request repeats the name and categories unchanged and only sets
 * the flag. It shares its PATCH path with the edit form, and the record 'default' tells the two
 * apart.
 */
function StationButtons({ station }: { station: RestStation }) {
  const { id, name, categoryIds, isDefault } = station
  return (
    <>
      {!isDefault && (
        <SmallDeed
          label={tr('Make default')}
          sends={`PATCH /restaurant/stations/${id}`}
          record="default"
          doing={settingUp()}
          send={(keyed) => updateStation(id, { name, categoryIds, isDefault: true }, keyed)}
        />
      )}
      <SmallDeed
        danger
        label={tr('Remove')}
        sends={`DELETE /restaurant/stations/${id}`}
        doing={settingUp()}
        send={(keyed) => deleteStation(id, keyed)}
      />
    </>
  )
}

interface CategoryChipsProps {
  form: DeskForm<typeof STATION>
  categories: readonly ItemCategory[]
}

/**
 * Works for a new and an existing station alike, because it knows only the form. It returns bare
 * chips without a wrapper, which lets the add form place its default chip in the same row.
 */
function CategoryChips({ form, categories }: CategoryChipsProps) {
  const { value, onChange } = form.of('categoryIds')
  // A new station has no value here yet, so an empty list stands in for it.
  const chosen = value ?? []
  // Builds a new array each time and leaves the old one untouched, which matters because an edit
  // starts from the station record's own list. With a and b chosen, pressing b gives a alone, and
  // pressing c gives a, b, c.
  const toggle = (id: string) =>
    onChange(chosen.includes(id) ? chosen.filter((one) => one !== id) : [...chosen, id])
  return categories.map(({ id, name }) => (
    <Chip key={id} label={name} active={chosen.includes(id)} onPress={() => toggle(id)} />
  ))
}

function EditStation({
  station,
  categories,
}: Pick<StationSectionProps, 'categories'> & { station: RestStation }) {
  const { id, name, categoryIds, isDefault } = station
  const form = useDeskForm({
    sends: `PATCH /restaurant/stations/${id}`,
    fields: STATION,
    start: { name, categoryIds, isDefault },
    doing: settingUp(),
    // The name falls back to the stored one, but a missing category list is sent as empty, not as
    // the old list. The default flag comes from the station record because this form has no
    // control for it; leaving it out would drop it from the request.
    send: (_, keyed, typed) =>
      updateStation(
        id,
        { name: typed.name ?? name, categoryIds: [...(typed.categoryIds ?? [])], isDefault },
        keyed,
      ),
  })
  return (
    <>
      <Boxes of={form} names={['name']} />
      <Chips>
        <CategoryChips form={form} categories={categories} />
      </Chips>
      <FormFoot form={form} />
    </>
  )
}

function AddStation({ categories }: Pick<StationSectionProps, 'categories'>) {
  const form = useDeskForm({
    sends: 'POST /restaurant/stations',
    record: 'new',
    fields: STATION,
    doing: settingUp(),
    // Categories and the default flag may be left untouched; the defaults then send an empty list
    // and false. The ids are copied because the form holds them as a readonly list.
    send: ({ name, categoryIds = [], isDefault = false }, keyed) =>
      createStation({ name, categoryIds: [...categoryIds], isDefault }, keyed),
  })
  // The default flag is drawn as a chip beside the categories, though it is a field of its own.
  // Pressing a lit chip hands the form null, and only an exact true lights it.
  const { value, onChange } = form.of('isDefault')
  return (
    <>
      <TextBox {...form.of('name')} placeholder={tr('New station (Kitchen, Bar, Tandoor…)')} />
      {categories.length === 0 && (
        <Note>
          {tr('Add item categories (Menu › Item categories) to route dishes to stations.')}
        </Note>
      )}
      <Chips>
        <CategoryChips form={form} categories={categories} />
        <Chip
          label={tr('Default station')}
          active={value === true}
          onPress={() => onChange(value ? null : true)}
        />
      </Chips>
      <FormFoot form={form} label={tr('Add station')} />
    </>
  )
}

/*
 * Shows which parts fit a chosen vehicle, and lets the user tag or untag them. Fitment holds the
 * choice of kind, make and model, and PartsOf appears once both make and model are set. It filters
 * the items by that vehicle and a typed year, and searches them all for parts to tag. Adding and
 * removing tags both go through change, which rewrites the part details of one item.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'
import { useConnection } from '#/store/useConnection'
import type { AutoPart } from '#/store/writes/itemValues'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Card } from '#/ui/page/Card'
import { Field } from '#/ui/page/Field'
import { Note } from '#/ui/page/Note'
import { Section } from '#/ui/page/Section'
import { partOf } from '#/desks/vehicles/parts/partOf'
import { isFound, isSearch, useItems } from '#/desks/vehicles/parts/useItems'
import { useYears } from '#/desks/vehicles/parts/useYears'
import { VehicleListCard } from '#/desks/vehicles/parts/VehicleListCard'
import { KindChips, MakeChips, ModelChips, NO_VEHICLE } from '#/desks/vehicles/parts/VehiclePick'
import { fitsBillVehicle } from '#/desks/vehicles/rules/billVehicle'
import { FITS_ALL } from '#/desks/vehicles/rules/fitTag'
import { addFit, removeFits, typedYear } from '#/desks/vehicles/rules/itemFits'
import { vehiclesWith } from '#/desks/vehicles/rules/vehicleList'
import { useVehicleList } from '#/desks/vehicles/useVehicleList'
import { useItemWrite } from '../useItemWrite'
import { FittingPart } from './FittingPart'
import { TagPart } from './TagPart'

/**
 * Limits the search results alone; the list of parts that fit is shown whole.
 */
const MOST_FOUND = 20

/** Which parts a vehicle takes. */
export function Fitment() {
  const { online } = useConnection()
  const { entries } = useVehicleList()
  // One value holds the whole choice, since the chips for kind, make and model all read it and
  // replace it.
  const [vehicle, setVehicle] = useState(NO_VEHICLE)
  const makes = vehiclesWith(entries)
  // The make and model chips take the same props, so they are built once and spread into both.
  const chips = { makes, value: vehicle, onChange: setVehicle }
  const { make, model } = vehicle
  return (
    <>
      <KindChips value={vehicle} onChange={setVehicle} />
      <VehicleListCard online={online} />
      <Section>{tr('Make')}</Section>
      <MakeChips {...chips} />
      {make && (
        <>
          <Section>{tr('Model')}</Section>
          <ModelChips {...chips} />
        </>
      )}
      {make && model && <PartsOf make={make} model={model} />}
    </>
  )
}

/**
 * Going straight from one model to another keeps this component mounted, so the typed year and
 * search stay. They are lost when the make or the model is cleared.
 */
function PartsOf({ make, model }: { make: string; model: string }) {
  const items = useItems()
  const [year, setYear] = useState('')
  const [search, setSearch] = useState('')
  // The years to write in a tag have their own fields, shown under the search. They are separate
  // from the year above, which just narrows the list of parts that fit.
  const years = useYears()
  const { writing, write } = useItemWrite()

  // The rule takes lists of makes and models, as a bill may name several, so the single choice is
  // wrapped in arrays.
  const vehicle = { makes: [make], models: [model], year: typedYear(year) }
  // Undefined while the items are loading, which shows the loading rows. An empty list means that
  // they were read and none fits, which shows the note.
  const fitting = items?.filter(({ autoPart }) => fitsBillVehicle(autoPart, vehicle))
  // Nothing is searched until isSearch accepts the text, so an empty box does not list the first
  // 20 items. The limit is applied after the match, so it cuts matches and not the items looked
  // through.
  const found = isSearch(search)
    ? (items ?? []).filter((item) => isFound(item, search)).slice(0, MOST_FOUND)
    : []
  // Takes the present details of the part, lets the given function make new ones, and writes
  // those. Starting from the present details is what keeps the other tags and numbers of the part.
  // While a write runs, the id in writing marks just that item's buttons as busy.
  const change = (item: Product, to: (part: AutoPart) => AutoPart) =>
    void write(item, to(partOf(item)))
  // The tag is made from the make, the model and the year fields. When these give no tag, the
  // answer is null and nothing is written.
  const tag = (item: Product) => {
    const to = years.tagOf(make, model)
    if (to !== null) change(item, (part) => addFit(part, to))
  }
  return (
    <>
      <Field
        label={`${tr('Year')} (${tr('Any year')})`}
        placeholder="2020"
        keyboardType="number-pad"
        maxLength={4}
        value={year}
        onChangeText={setYear}
      />
      <Section>{tr('Parts that fit')}</Section>
      {!fitting && <LoadingRows rows={3} />}
      {fitting?.length === 0 && <Note>{tr('No parts tagged to this vehicle yet.')}</Note>}
      {fitting && fitting.length > 0 && (
        <Card>
          {fitting.map((item, at) => (
            <FittingPart
              key={item.id}
              first={at === 0}
              item={item}
              items={items ?? []}
              busy={writing === item.id}
              onRemove={() => change(item, (part) => removeFits(part, make, model))}
            />
          ))}
        </Card>
      )}
      <Section>{tr('Tag to this vehicle')}</Section>
      <Field
        label={tr('Search by any number')}
        autoCapitalize="none"
        value={search}
        onChangeText={setSearch}
      />
      {years.fields}
      {found.length > 0 && (
        <Card>
          {found.map((item, at) => (
            <TagPart
              key={item.id}
              first={at === 0}
              item={item}
              busy={writing === item.id}
              onTag={() => tag(item)}
              onTagAll={() => change(item, (part) => addFit(part, FITS_ALL))}
            />
          ))}
        </Card>
      )}
    </>
  )
}

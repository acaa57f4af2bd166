/*
 * Lists the areas of a restaurant for its owner to rename, remove or add to. Each row comes from
 * PlanRow, which mounts its edit form only while that row is open, and the form for a new area
 * stays below the list. Rows open only under a OneForm, which holds the id of the open one.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { needed, words } from '#/desks/kit/rules/fields'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trk } from '#/i18n/tr'
import type { RestArea } from '#/store/records/restaurant'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { createArea, deleteArea, updateArea } from '../client'
import { SmallDeed } from '../parts/SmallDeed'
import { sortAreas } from '../rules/floorOrder'
import { NewOne, PlanRow } from './PlanRows'
import { settingUp } from './settingUp'

/**
 * Shared by both forms, so a new name and a changed one pass the same check.
 */
const AREA = { name: needed(words(trk('Area name'), 60)) }

export const AreaSection = ({ areas }: { areas: readonly RestArea[] }) => (
  <>
    <Section>{tr('Areas')}</Section>
    <Card>
      {sortAreas(areas).map(({ id, name }, at) => (
        <PlanRow
          key={id}
          id={id}
          first={at === 0}
          name={name}
          buttons={
            <SmallDeed
              danger
              label={tr('Remove')}
              sends={`DELETE /restaurant/areas/${id}`}
              doing={settingUp()}
              send={(keyed) => deleteArea(id, keyed)}
            />
          }
          form={<EditArea id={id} name={name} />}
        />
      ))}
      <NewOne>
        <AddArea count={areas.length} />
      </NewOne>
    </Card>
  </>
)

/**
 * Mounted afresh each time its row opens, so it starts from the name the area has then.
 */
function EditArea({ id, name }: Pick<RestArea, 'id' | 'name'>) {
  const form = useDeskForm({
    sends: `PATCH /restaurant/areas/${id}`,
    fields: AREA,
    start: { name },
    doing: settingUp(),
    send: (changes, keyed) => updateArea(id, changes, keyed),
  })
  return (
    <>
      <Boxes of={form} names={['name']} />
      <FormFoot form={form} />
    </>
  )
}

/** @param count a new one comes after all others */
function AddArea({ count }: { count: number }) {
  const form = useDeskForm({
    sends: 'POST /restaurant/areas',
    record: 'new',
    fields: AREA,
    doing: settingUp(),
    // The count before adding becomes the sort order: the first area gets 0, a fourth gets 3.
    send: ({ name }, keyed) => createArea({ name, sortOrder: count }, keyed),
  })
  return (
    <>
      <TextBox {...form.of('name')} placeholder={tr('New area (AC hall, garden…)')} />
      <FormFoot form={form} label={tr('Add area')} />
    </>
  )
}

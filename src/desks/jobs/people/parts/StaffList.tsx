/*
 * Shows a form that adds a person by name and, under it, the present staff, each with a way to
 * take them off. Adding goes through the desk form, removing through `RemoveLine`, which asks
 * first.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/page/Card'
import { removeStaff, saveStaff, type StaffMember } from '../client'
import { NEW_STAFF } from '../rules/staffBoxes'
import { RemoveLine } from './RemoveLine'

/** Who does the work: bills name them by these names. */
export function StaffList({ staff }: { staff: readonly StaffMember[] }) {
  const form = useDeskForm({
    sends: 'PUT /staff',
    record: 'new',
    isEntry: true,
    fields: NEW_STAFF,
    doing: tr('change staff commission'),
    send: saveStaff,
  })
  // Both the key and the DELETE path use the id, so two people of the same name remain separate
  // lines and the right one is removed.
  return (
    <Card>
      <Boxes of={form} names={['name']} />
      <FormFoot form={form} label={tr('Add to staff')} />
      {staff.map(({ id, name }, at) => (
        <RemoveLine
          key={id}
          first={at === 0}
          title={name}
          asks={trf('Take {0} off the staff list?', name)}
          note={tr('What was earned until now stays due.')}
          sends={`DELETE /staff/${id}`}
          send={(keyed) => removeStaff(id, keyed)}
        />
      ))}
    </Card>
  )
}

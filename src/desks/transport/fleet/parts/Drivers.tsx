/*
 * Puts the drivers on record in cards, each with a switch that says whether the driver is in use,
 * and below them a form that adds another. The cards are drawn from what listFleetDrivers answers;
 * a switch writes through editFleetDriver with the id of its own card. The form stands outside
 * Answer, so it is there whatever state the list is in.
 */
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { addFleetDriver, editFleetDriver, listFleetDrivers } from '../client'
import { DRIVER } from '../rules/boxes'
import { InUse } from './InUse'
import { Small } from './Small'

/**
 * The second line of a card needs a phone or a licence number: with both null it is left out, so
 * no empty line is drawn under the name.
 */
export function Drivers() {
  const drivers = useLoad(listFleetDrivers)
  return (
    <>
      <Answer load={drivers} rows={2}>
        {({ items }) =>
          items.length === 0 ? (
            <Note>{tr('No drivers yet.')}</Note>
          ) : (
            items.map(({ id, name, phone, licenceNo, isActive }) => (
              <Card key={id}>
                <InUse
                  sends={`PATCH /fleet/drivers/${id}`}
                  doing={tr('add a driver')}
                  name={name}
                  isActive={isActive}
                  send={(change, keyed) => editFleetDriver(id, change, keyed)}
                >
                  <Small strong>{name}</Small>
                  {(phone ?? licenceNo) ? <Small>{dotted([phone, licenceNo])}</Small> : null}
                </InUse>
              </Card>
            ))
          )
        }
      </Answer>
      <Section>{tr('Add a driver')}</Section>
      <NewDriver />
    </>
  )
}

/**
 * A driver still to be made has no id, so the fixed word 'new' stands as the record.
 */
function NewDriver() {
  const form = useDeskForm({
    sends: 'POST /fleet/drivers',
    record: 'new',
    fields: DRIVER,
    doing: tr('add a driver'),
    send: addFleetDriver,
  })
  return (
    <Card>
      <Boxes of={form} names={['name', 'phone', 'licenceNo']} />
      <FormFoot form={form} label={tr('Add driver')} />
    </Card>
  )
}

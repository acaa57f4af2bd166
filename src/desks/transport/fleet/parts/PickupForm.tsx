/*
 * Takes down a customer's request for a pick-up and sends it through addPickup. The fields and
 * their rules come from PICKUP, while the order on screen is set here by splitting them over two
 * groups of boxes. The goods have a box of their own between the groups because it carries an
 * example, and both parties may be left empty.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { PartyField } from '#/desks/kit/PartyField'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { addPickup } from '../client'
import { PICKUP } from '../rules/boxes'

export function PickupForm() {
  const form = useDeskForm({
    sends: 'POST /fleet/pickups',
    record: 'new',
    fields: PICKUP,
    doing: tr('note a pick-up'),
    send: addPickup,
    // Of the whole answer only the number of the new request is picked out to be told.
    tell: ({ number }) => number,
  })
  return (
    <Card>
      <Boxes
        of={form}
        names={['source', 'contactName', 'contactPhone', 'pickupAddress', 'fromPlace', 'toPlace']}
      />
      <TextBox {...form.of('goodsDescription')} example={tr('e.g. 40 bags cement')} />
      <Boxes of={form} names={['packages', 'weightKg', 'pickupOn']} />
      <PartyField {...form.of('consignorContactId')} canEmpty />
      <PartyField {...form.of('consigneeContactId')} canEmpty />
      <FormFoot form={form} label={tr('Save the request')} />
    </Card>
  )
}

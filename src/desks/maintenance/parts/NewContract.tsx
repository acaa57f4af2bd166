/*
 * Takes the details of a new contract and hands the id of the saved one to its parent. Picking a
 * customer loads the sites known for that customer, and these appear as chips that fill the same
 * siteAddress field as the box below them. Customer, chips and toggle are drawn by hand around the
 * shared Boxes, but their values all live in the one form.
 */
import { todayIso } from '#/billing/calendarDay'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { CustomerField } from '#/documents/parts/CustomerField'
import { tr } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { Section } from '#/ui/doc/Section'
import { useLoad } from '#/ui/page/useLoad'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { Words } from '#/ui/Words'
import { createAmcContract, listAmcSites } from '../client'
import { CONTRACT } from '../rules/boxes'

export function NewContract({ onSaved }: { onSaved: (id: string) => void }) {
  const form = useDeskForm({
    sends: 'POST /amc/contracts',
    record: 'new',
    fields: CONTRACT,
    start: { startOn: todayIso(), visitsPerYear: 4 },
    doing: tr('make contracts'),
    // The form holds the whole customer pick, while the request wants only its server id, so
    // customer is taken out before the rest is spread into the body.
    send: ({ customer, ...contract }, keyed) =>
      createAmcContract({ ...contract, contactId: customer.serverId }, keyed),
    onSaved: ({ id }) => onSaved(id),
  })
  const customer = form.of('customer')
  const siteAddress = form.of('siteAddress')
  const partsIncluded = form.of('partsIncluded')
  const contactId = customer.value?.serverId
  // With null in place of a reader nothing is asked until a customer is picked; after that each
  // new contactId loads its own sites.
  const sites = useLoad(contactId ? () => listAmcSites(contactId) : null, [contactId])
  // Until there is data the list is empty, which hides the chips and leaves the address to be
  // typed.
  const known = sites.data?.items ?? []
  return (
    <>
      <Section>{tr('Customer')}</Section>
      <CustomerField
        value={customer.value}
        // The engineer would go to the one before.
        onChange={(next) => {
          // At this point known still belongs to the previous customer. If "4 Ring Road" is one of
          // their sites it is cleared on a change of customer, but "4 Ring Road, gate 2" matches
          // no site exactly and stays.
          const isTheirs = known.some((site) => site.siteAddress === siteAddress.value)
          // Picking the same customer again must not wipe the address.
          const isOther = next.serverId !== contactId
          form.put({ customer: next, ...(isOther && isTheirs && { siteAddress: null }) })
        }}
        disabled={form.busy}
      />
      {known.length > 0 && (
        <Chips
          options={known.map((site) => [
            site.siteAddress,
            `${site.siteAddress} (${site.appliances.join(', ')})`,
          ])}
          value={siteAddress.value}
          onChange={siteAddress.onChange}
        />
      )}
      <Boxes
        of={form}
        names={[
          'siteAddress',
          'appliance',
          'makeModel',
          'serialNo',
          'startOn',
          'visitsPerYear',
          'amountPaise',
        ]}
      />
      <ToggleLine value={partsIncluded.value} onChange={partsIncluded.onChange}>
        <Words>{tr('Parts are included in the fee')}</Words>
      </ToggleLine>
      <Boxes of={form} names={['notes']} />
      <FormFoot form={form} label={tr('Make the contract')} />
    </>
  )
}

/*
 * Draws the form for a new contract and the one for changing a contract. Both share the boxes in
 * Terms and need at least one post. A new contract asks for the client first; a change finds the
 * contract in the loaded list and shows the client as text. Both send their values through asSent,
 * so a reverse charge left on from another kind does not reach the server.
 */
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import type { BoxSource } from '#/desks/kit/boxOf'
import { FormFoot } from '#/desks/kit/FormFoot'
import { Rows } from '#/desks/kit/Rows'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { CustomerField } from '#/documents/parts/CustomerField'
import { tr } from '#/i18n/tr'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { useLoad } from '#/ui/page/useLoad'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { Words } from '#/ui/Words'
import { listManpowerContracts, saveManpowerContract } from '../client'
import { CHANGE, NEW } from '../rules/boxes'
import type { ManpowerContract, ManpowerContractBody } from '../rules/contract'

/**
 * Null lets the form go on. Only the number of rows is looked at here; what a row must hold is up
 * to the rules of its boxes.
 */
const checkPosts = ({ posts }: { posts: readonly unknown[] }): string | null =>
  posts.length === 0 ? tr('Add a post.') : null

/** Only guards can be under reverse charge, whatever was switched on before the kind was changed. */
const asSent = <Body extends Pick<ManpowerContractBody, 'kind' | 'reverseCharge'>>(
  body: Body,
): Body => ({ ...body, reverseCharge: body.kind === 'SECURITY' && body.reverseCharge })

/**
 * Starts with 26 working days, percentages of 0 and one blank row, so a post can be filled in
 * without adding a row first.
 */
export function NewContract() {
  const form = useDeskForm({
    sends: 'POST /manpower/contracts',
    record: 'new',
    fields: NEW,
    start: {
      workingDays: 26,
      pfBps: 0,
      esiBps: 0,
      bonusBps: 0,
      serviceChargeBps: 0,
      posts: [{}],
    },
    doing: tr('make contracts'),
    check: checkPosts,
    // The form holds a picked party but the body wants an id, so the customer is taken out and its
    // serverId goes as contactId. For HOUSEKEEPING with the switch still on, asSent sends
    // reverseCharge as false.
    send: ({ customer, ...contract }, keyed) =>
      saveManpowerContract(null, asSent({ ...contract, contactId: customer.serverId }), keyed),
  })
  const customer = form.of('customer')
  return (
    <>
      <Section>{tr('Client')}</Section>
      <CustomerField value={customer.value} onChange={customer.onChange} disabled={form.busy} />
      <Terms of={form} />
      <FormFoot form={form} label={tr('Save the contract')} />
    </>
  )
}

export function ChangedContract({ id }: { id: string }) {
  const load = useLoad(listManpowerContracts, [])
  return (
    <Answer load={load} rows={3}>
      {({ items }) => {
        // The contract is looked up in the whole list by id. If none has that id, nothing is drawn
        // below.
        const contract = items.find((one) => one.id === id)
        return contract && <Change contract={contract} />
      }}
    </Answer>
  )
}

function Change({ contract }: { contract: ManpowerContract }) {
  const { id, contactId, clientName, updatedAt } = contract
  const form = useDeskForm({
    sends: `PUT /manpower/contracts/${id}`,
    fields: CHANGE,
    start: contract,
    began: updatedAt,
    doing: tr('change contracts'),
    check: checkPosts,
    // This form has no box for the client, so contactId is put back from the loaded contract. The
    // posts carry their ids along from the start values, and man-days belong to posts by those
    // ids.
    send: (body, keyed) => saveManpowerContract(id, asSent({ ...body, contactId }), keyed),
    onSaved: (_saved, close) => close(),
  })
  return (
    <>
      {clientName && <Note>{clientName}</Note>}
      <Terms of={form} />
      <FormFoot form={form} label={tr('Save the contract')} />
    </>
  )
}

/**
 * Serves both forms, as NEW contains all the boxes of CHANGE. The reverse charge switch is drawn
 * only for SECURITY, but hiding it does not reset its value: change the kind to something else and
 * back, and it is as it was. That is why the value is cleared on sending and not here.
 */
function Terms({ of: form }: { of: BoxSource<typeof CHANGE> }) {
  const reverse = form.of('reverseCharge')
  return (
    <>
      <Boxes of={form} names={['siteName', 'kind', 'workingDays']} />
      <Words tone="quiet">{tr('31 means every day of the month, however many it has.')}</Words>
      <Rows {...form.of('posts')} addLabel={tr('+ Add a post')}>
        {(row) => <Boxes of={row} names={['post', 'shift', 'heads', 'rateMonthPaise']} />}
      </Rows>
      <Section>{tr('Charged on top of the wages')}</Section>
      <Note>
        {tr(
          'Each one is its own line on the bill. The service charge is on wages plus the other lines.',
        )}
      </Note>
      <Boxes of={form} names={['pfBps', 'esiBps', 'bonusBps', 'serviceChargeBps']} />
      {form.values.kind === 'SECURITY' && (
        <>
          <ToggleLine value={reverse.value} onChange={reverse.onChange}>
            <Words>{tr('Reverse charge: the client pays the GST')}</Words>
          </ToggleLine>
          <Note whole>
            {tr(
              'Supplying security personnel is reverse charge only when you are not a company and the client is GST registered. Confirm this with your CA before you switch it on; the bill then states it and the client needs a GSTIN.',
            )}
          </Note>
        </>
      )}
    </>
  )
}

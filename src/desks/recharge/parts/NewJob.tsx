/*
 * Takes down a new job, from the boxes to the request. The form holds all values; the toggles and
 * the customer field are bound to it by hand, while Boxes draws the rest by name. On saving, check
 * looks at the amounts together and send reshapes the values into the body that the client takes.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { GstWords } from '#/desks/kit/GstWords'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { CustomerField } from '#/documents/parts/CustomerField'
import { tr } from '#/i18n/tr'
import { Note } from '#/ui/doc/Note'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { Words } from '#/ui/Words'
import { takeRechargeJob } from '../client'
import { JOB } from '../rules/boxes'
import { jobProblem } from '../rules/job'

export function NewJob() {
  const form = useDeskForm({
    sends: 'POST /recharge/jobs',
    record: 'new',
    fields: JOB,
    doing: tr('take jobs'),
    // The next customer often wants the same.
    keeps: ['kind', 'provider', 'useWallet', 'isOnline'],
    // An empty box counts as 0 here. With the wallet on, a fee of 500 paise and no amount is
    // refused, since the wallet would pay nothing; with the wallet off the same job passes.
    check: ({ facePaise, feePaise, useWallet }) => {
      const problem = jobProblem({ facePaise: facePaise ?? 0, feePaise: feePaise ?? 0, useWallet })
      return problem && tr(problem)
    },
    // The customer and the online toggle are taken out of the rest because the body has other
    // fields for them: contactId with customerName, and payMode. The amounts stand after the
    // spread of job so that 0 replaces an empty one.
    send: ({ customer, isOnline, ...job }, keyed) =>
      takeRechargeJob(
        {
          ...job,
          ...(customer && { contactId: customer.serverId, customerName: customer.name }),
          facePaise: job.facePaise ?? 0,
          feePaise: job.feePaise ?? 0,
          commissionPaise: job.commissionPaise ?? 0,
          payMode: isOnline ? 'ONLINE' : 'CASH',
        },
        keyed,
      ),
  })
  const customer = form.of('customer')
  const useWallet = form.of('useWallet')
  const isOnline = form.of('isOnline')
  return (
    <>
      <Boxes
        of={form}
        names={['kind', 'provider', 'target', 'refNo', 'facePaise', 'feePaise', 'commissionPaise']}
      />
      <ToggleLine value={useWallet.value} onChange={useWallet.onChange}>
        <Words>{tr('Paid from the wallet')}</Words>
      </ToggleLine>
      <ToggleLine value={isOnline.value} onChange={isOnline.onChange}>
        <Words>{tr('Customer paid online (not cash)')}</Words>
      </ToggleLine>
      <Words tone="quiet">{tr('Customer (only to bill the fee later)')}</Words>
      <CustomerField
        value={customer.value}
        onChange={customer.onChange}
        onEmpty={() => customer.onChange(null)}
        disabled={form.busy}
      />
      <GstWords>
        {tr('GST is on your fee and your commission, not on the recharge amount.')}
      </GstWords>
      <Note>{tr('The wallet pays the amount less your commission.')}</Note>
      <FormFoot form={form} label={tr('Save the job')} />
    </>
  )
}

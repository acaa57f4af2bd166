/*
 * Shows one plan with its early discount and its customers, and carries the form that changes it
 * and the button that removes it. The form is handed over only while there is a connection.
 */
import { DeedButton } from '#/desks/kit/DeedButton'
import { Entry } from '#/desks/kit/Entry'
import { tr, trf } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { KV } from '#/ui/doc/KV'
import { dotted } from '#/ui/dotted'
import { removeTermPlan, type TermPlan } from './client'
import { PlanForm } from './PlanForm'

/**
 * Names come first, so "everyone else" is said only of a usual plan without contacts. A plan with
 * neither gets a dash.
 */
function customersOf({ contacts, isDefault }: TermPlan): string {
  if (contacts.length > 0) return contacts.map(({ name }) => name).join(', ')
  return isDefault ? tr('everyone else') : '—'
}

/**
 * `earlyBps` counts hundredths of a percent: 200 with 10 days reads "2% off within 10 days". The
 * days decide whether a discount is shown at all, so null or 0 gives a dash.
 */
export function PlanEntry({ plan }: { plan: TermPlan }) {
  const { id, name, netDays, earlyDays, earlyBps, isDefault } = plan
  const { online } = useConnection()
  return (
    <Entry
      item={plan}
      name={dotted([name, isDefault && tr('usual plan')])}
      what={`${netDays} ${tr('Net days')}`}
      label={tr('Edit')}
      form={online && <PlanForm plan={plan} />}
      more={
        <DeedButton
          kind="danger"
          label={tr('Remove')}
          title={tr('Payment terms')}
          asks={trf('Remove the plan {0}? Old bills are not changed.', name)}
          sends={`DELETE /garments/textile/terms/${id}`}
          doing={tr('change the payment terms')}
          send={(keyed) => removeTermPlan(id, keyed)}
        />
      }
    >
      <KV
        label={tr('Early payment')}
        value={earlyDays ? trf('{0}% off within {1} days', earlyBps / 100, earlyDays) : '—'}
      />
      <KV label={tr('Customers')} value={customersOf(plan)} />
    </Entry>
  )
}

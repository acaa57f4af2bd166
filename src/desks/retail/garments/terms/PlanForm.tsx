/*
 * Adds a plan or changes one, and whether `plan` is given decides the path, the record, the
 * starting values and the call. `useDeskForm` holds what is typed, `check` weighs the discount
 * against its days, and `bodyOf` makes the body that both calls send.
 */
import { TextBox } from '#/desks/kit/TextBox'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import type { Values } from '#/desks/kit/rules/form'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { Section } from '#/ui/page/Section'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { PLAN } from './boxes'
import { addTermPlan, changeTermPlan, type PlanBody, type TermPlan } from './client'
import { PlanCustomers } from './PlanCustomers'

/** Without days a discount would never be given. */
const check = ({ earlyDays, earlyBps }: Values<typeof PLAN>) =>
  earlyBps && !earlyDays ? tr('Say within how many days the discount is given.') : null

/**
 * `||` turns 0 early days into null, while `??` lets a typed 0 net days stand. The customers go as
 * the full list of ids, so one who was taken off is simply not in it.
 */
const bodyOf = (plan: Values<typeof PLAN>): PlanBody => ({
  name: plan.name ?? '',
  netDays: plan.netDays ?? 0,
  earlyDays: plan.earlyDays || null,
  earlyBps: plan.earlyBps ?? 0,
  isDefault: plan.isDefault ?? false,
  contactIds: (plan.customers ?? []).map(({ serverId }) => serverId),
})

/** A plan to change, or a new one. */
export function PlanForm({ plan }: { plan?: TermPlan }) {
  // A discount of 0 opens as an empty box, and a new plan begins with 45 net days. The contacts
  // change `id` for `serverId`, the key by which `PlanCustomers` tells them apart.
  const form = useDeskForm({
    sends: plan ? `PUT /garments/textile/terms/${plan.id}` : 'POST /garments/textile/terms',
    record: plan?.id ?? 'new',
    fields: PLAN,
    start: plan
      ? {
          ...plan,
          earlyBps: plan.earlyBps || null,
          customers: plan.contacts.map(({ id, name }) => ({ serverId: id, name })),
        }
      : { netDays: 45 },
    began: plan?.updatedAt,
    doing: tr('change the payment terms'),
    check,
    // The body is built from `values`, the third argument, so that the defaults in `bodyOf` hold
    // for adding and changing alike.
    send: (_, keyed, values) =>
      plan ? changeTermPlan(plan.id, bodyOf(values), keyed) : addTermPlan(bodyOf(values), keyed),
    tell: ({ name }) => name,
  })
  const { value: isDefault, onChange } = form.of('isDefault')
  const customers = form.of('customers')
  return (
    <>
      <Section>{plan ? tr('Change the plan') : tr('Add a plan')}</Section>
      <TextBox {...form.of('name')} example={tr('Net 45, 2% in 10')} />
      <Boxes of={form} names={['netDays', 'earlyDays', 'earlyBps']} />
      <ToggleRow
        first
        label={tr('The usual plan for customers on no plan')}
        value={isDefault ?? false}
        onChange={onChange}
      />
      <PlanCustomers value={customers.value ?? []} onChange={customers.onChange} />
      <FormFoot form={form} label={tr('Save the plan')} />
    </>
  )
}

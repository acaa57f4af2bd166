/*
 * Lets the user choose the booking and delivery branch of a lorry receipt, and fill in who bears
 * the risk and the insurance policy. Both branches use the same row of chips over one loaded list.
 * The booking branch is locked once the receipt's number has been made from it, while the delivery
 * branch stays free.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { type LrBranch, listLrBranches } from '#/desks/transport/client'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Section } from '#/ui/doc/Section'
import { FormLabel } from '#/ui/form/FormLabel'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import type { LrFormState } from './LrForm'

/**
 * The fields that the form gives for a box, plus the list to choose from.
 */
interface BranchProps {
  label: string
  /**
   * Null is no branch. The chips work with strings, so it becomes '' for them and turns back into
   * null on a choice.
   */
  value: string | null
  onChange: (id: string | null) => void
  branches: readonly LrBranch[]
  /**
   * The label of the '' chip, which stands first.
   */
  none: string
}

/** Those in use; one that is not any more stays where it was chosen. */
const Branch = ({ label, value, onChange, branches, none }: BranchProps) => (
  <>
    <FormLabel>{label}</FormLabel>
    <Chips
      options={[
        ['', none],
        ...branches.flatMap(({ id, name, code, isActive }) =>
          isActive || id === value ? [[id, `${name} (${code})`] as const] : [],
        ),
      ]}
      value={value ?? ''}
      onChange={(id) => onChange(id || null)}
    />
  </>
)

interface BranchAndRiskProps {
  /**
   * Both branch ids are read from and written to this form.
   */
  form: LrFormState
  /** The branch that the number names already. */
  numberedBy: string | undefined
}

export function BranchAndRisk({ form, numberedBy }: BranchAndRiskProps) {
  // Empty until the list has loaded, so at first just the "none" chip shows; the chosen id in the
  // form is untouched.
  const branches = useLoad(listLrBranches).data?.items ?? []
  // Spread into the first row, where its onChange is wrapped: with numberedBy set, a press is
  // dropped.
  const booking = form.of('bookingBranchId')
  return (
    <>
      <Section>{tr('BRANCH, RISK AND INSURANCE')}</Section>
      <Card>
        <Branch
          {...booking}
          onChange={(id) => !numberedBy && booking.onChange(id)}
          branches={branches}
          none={tr('Head office (no branch)')}
        />
        <Words tone="quiet">
          {numberedBy
            ? tr('The booking branch is part of the LR number and cannot be changed.')
            : tr("The branch's code numbers this LR.")}
        </Words>
        <Branch {...form.of('deliveryBranchId')} branches={branches} none={tr('Not chosen')} />
        <Boxes of={form} names={['riskBy', 'insurancePolicyNo']} />
      </Card>
    </>
  )
}

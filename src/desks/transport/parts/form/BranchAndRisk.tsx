import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Section } from '#/ui/doc/Section'
import type { LrBranch } from '#/desks/transport/client'
import type { RiskBy } from '#/desks/transport/rules/lorryReceipt'
import { RISK_WORDS } from '#/desks/transport/rules/lrWords'
import { Labelled } from './Labelled'
import { LrInput } from './LrInput'
import type { LrFormState } from './useLrForm'

const RISKS: readonly (RiskBy | '')[] = ['', 'OWNER', 'CARRIER']

/** Those in use; one that is not any more stays where it was chosen. */
const offered = (branches: readonly LrBranch[], chosen: string) =>
  branches.flatMap(({ id, name, code, isActive }) =>
    isActive || id === chosen ? [[id, `${name} (${code})`] as const] : [],
  )

interface BranchAndRiskProps {
  form: LrFormState
  /** The branch that the number names already. */
  numberedBy: string | undefined
}

export function BranchAndRisk({ form, numberedBy }: BranchAndRiskProps) {
  const { draft, change, branches } = form
  const { bookingBranchId, deliveryBranchId } = draft
  return (
    <>
      <Section>{tr('BRANCH, RISK AND INSURANCE')}</Section>
      <Card gap={10}>
        <Labelled label={tr('Booking branch')}>
          <Chips
            options={[
              ['', tr('Head office (no branch)')] as const,
              ...offered(branches, bookingBranchId),
            ]}
            value={bookingBranchId}
            onChange={(id) => {
              if (!numberedBy) change({ bookingBranchId: id })
            }}
          />
          <Words tone="quiet">
            {numberedBy
              ? tr('The booking branch is part of the LR number and cannot be changed.')
              : tr("The branch's code numbers this LR.")}
          </Words>
        </Labelled>
        <Labelled label={tr('Delivery branch')}>
          <Chips
            options={[['', tr('Not chosen')] as const, ...offered(branches, deliveryBranchId)]}
            value={deliveryBranchId}
            onChange={(id) => change({ deliveryBranchId: id })}
          />
        </Labelled>
        <Labelled label={tr('Goods travel at')}>
          <Chips
            options={RISKS.map((risk) => [risk, tr(RISK_WORDS[risk])] as const)}
            value={draft.riskBy}
            onChange={(riskBy) => change({ riskBy })}
          />
        </Labelled>
        <LrInput
          form={form}
          field={'insurancePolicyNo'}
          label={tr('Insurance policy no.')}
          placeholder={tr('Optional')}
          maxLength={40}
        />
      </Card>
    </>
  )
}

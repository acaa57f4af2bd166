/*
 * Shows the deposits that are with the client, one line for each amount above zero, and draws
 * nothing when the three amounts add up to zero. The validity day appears only beside a guarantee
 * with an amount, while the warning depends on the guarantee's state alone.
 */
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { Words } from '#/ui/Words'
import type { ContractProject } from '../../types/project'

/** What is to be asked back once the work is done. */
export function DepositsHeld({ project }: { project: ContractProject }) {
  // `bankGuaranteeState` arrives already decided: the 30 days are not counted here. 'EXPIRED' gets
  // the first warning and any other non-empty state the second, so a newly added state would be
  // announced as running out within 30 days.
  const { emdPaise, securityDepositPaise, bankGuaranteePaise, bankGuaranteeState } = project
  if (emdPaise + securityDepositPaise + bankGuaranteePaise === 0) return null
  return (
    <>
      <Section>{tr('Deposits the client holds')}</Section>
      <Card gap={5}>
        {emdPaise > 0 && <KV label={tr('Earnest money')} value={formatPaise(emdPaise)} />}
        {securityDepositPaise > 0 && (
          <KV label={tr('Security deposit')} value={formatPaise(securityDepositPaise)} />
        )}
        {bankGuaranteePaise > 0 && (
          <KV
            label={tr('Bank guarantee')}
            value={[formatPaise(bankGuaranteePaise), project.bankGuaranteeNo]
              .filter(Boolean)
              .join(' · ')}
          />
        )}
        {bankGuaranteePaise > 0 && project.bankGuaranteeValidTill && (
          <KV
            label={tr('Bank guarantee valid till')}
            value={fmtDay(project.bankGuaranteeValidTill)}
          />
        )}
        {bankGuaranteeState && (
          <Words tone="warning">
            {bankGuaranteeState === 'EXPIRED'
              ? tr('The bank guarantee has run out: get it renewed or released.')
              : tr('The bank guarantee runs out within 30 days: get it renewed.')}
          </Words>
        )}
      </Card>
    </>
  )
}

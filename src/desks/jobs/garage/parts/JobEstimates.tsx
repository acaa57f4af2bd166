/*
 * Sets the estimates made for a job beside its final bill and shows how the amount is split
 * between insurer and customer. All amounts are paise that come with the job; nothing is added up
 * here. Opening or making an estimate is left to the two callbacks of the parent.
 */
import { formatPaise, paiseOrDash } from '#/billing/units'
import { statusTag } from '#/documents/sales/estimates/rules/statusTag'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { hasBill, type JobOrder } from '../../rules/jobOrder'
import { isWorkedOn } from '../../rules/jobSteps'

/**
 * Both keys must be given, even as undefined, so a caller has to decide about each and cannot
 * forget one.
 */
export interface EstimateWays {
  /** Left out where no estimates can be opened. */
  onMakeEstimate: ((job: JobOrder) => void) | undefined
  /**
   * Without this the estimates are still listed, but their buttons are disabled. Without
   * onMakeEstimate its button is not drawn.
   */
  onOpenEstimate: ((estimateId: string) => void) | undefined
}

/**
 * Takes the bill compared with the estimate: above zero the bill is higher. The sign is put into
 * words, so -50000 paise becomes the amount for 50000 with "less than the estimate".
 */
function differenceText(paise: number): string {
  if (paise === 0) return tr('Same as the estimate')
  const size = formatPaise(Math.abs(paise))
  return paise > 0
    ? trf('{0} more than the estimate', size)
    : trf('{0} less than the estimate', size)
}

/** What was offered for the job, what the bill came to, and who pays it. */
export function JobEstimates({
  job,
  onMakeEstimate,
  onOpenEstimate,
}: { job: JobOrder } & EstimateWays) {
  // A job without estimates counts as an empty list. When the insurer's share is 0 or missing,
  // neither payer line is shown, as there is no split to explain. An estimate with no number yet
  // is labelled as a draft.
  const { estimates = [], estimateVsBill: compared, insurerSharePaise, customerSharePaise } = job
  return (
    <>
      <Section>{tr('ESTIMATE AND FINAL BILL')}</Section>
      <Card gap={6}>
        {estimates.length === 0 && <Body dim>{tr('No estimate made for this job yet.')}</Body>}
        {estimates.map(({ id, estimateNumber, totalPaise, status }) => (
          <Btn
            key={id}
            kind="ghost"
            label={dotted([
              estimateNumber ?? tr('(draft)'),
              formatPaise(totalPaise),
              statusTag(status).label,
            ])}
            disabled={!onOpenEstimate}
            onPress={() => onOpenEstimate?.(id)}
          />
        ))}
        {compared && (
          <>
            <KV label={tr('Estimate')} value={formatPaise(compared.estimatePaise)} />
            <KV label={tr('Final bill')} value={formatPaise(compared.billPaise)} />
            <KV label={tr('Difference')} value={differenceText(compared.differencePaise)} />
          </>
        )}
        {isWorkedOn(job.status) && !hasBill(job) && onMakeEstimate && (
          <Btn
            kind="ghost"
            label={tr('Make an estimate for this job')}
            onPress={() => onMakeEstimate(job)}
          />
        )}
        {insurerSharePaise ? (
          <>
            <KV label={tr('Insurer pays')} value={formatPaise(insurerSharePaise)} />
            <KV label={tr('Customer pays')} value={paiseOrDash(customerSharePaise)} />
          </>
        ) : null}
      </Card>
    </>
  )
}

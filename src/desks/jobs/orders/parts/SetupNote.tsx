import { formatPaise } from '#/billing/units'
import { trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import type { JobOrder } from '../../rules/jobOrder'

interface SetupNoteProps {
  job: JobOrder
}

/** Parts and labour are billed alone: the charge for plates would be forgotten. */
export function SetupNote({ job: { printJob } }: SetupNoteProps) {
  const paise = printJob?.setupChargePaise ?? 0
  return (
    paise > 0 && (
      <Words>
        {trf('Plates and setup charge: {0}. Add it as a line on the bill.', formatPaise(paise))}
      </Words>
    )
  )
}

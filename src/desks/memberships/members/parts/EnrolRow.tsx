import { tr } from '#/i18n/tr'
import { DocRow } from '#/ui/doc/DocRow'
import { dotted } from '#/ui/dotted'
import { Words } from '#/ui/Words'
import type { ReactNode } from 'react'
import { enrolmentTag, validLine } from '../../parts/memberTexts'
import { cycleWord, type EnrolmentRow } from '../../rules/enrolment'

const FACTS = ['memberNo', 'studentName', 'classBatch', 'accountNo', 'area'] as const

interface EnrolRowProps {
  e: EnrolmentRow
  /** Under its state: how many days are left. */
  right?: string | undefined
  onPress?: () => void
  /** Under the row, inside its card. */
  buttons?: ReactNode
}

/** One enrolment of a list. */
export function EnrolRow({ e, right, onPress, buttons }: EnrolRowProps) {
  const known = FACTS.map((key) => e.tradeFields?.[key]).filter(Boolean)
  const facts = known.length > 0 ? known : [e.customerPhone]
  return (
    <DocRow
      title={e.customerName || '—'}
      // A pack lasts its days, whatever period its plan names: below stands when they end.
      sub={dotted([e.planName, e.billingMode !== 'pack' && tr(cycleWord(e.cycle))])}
      subLines={1}
      tag={enrolmentTag(e.status)}
      onPress={onPress}
      buttons={buttons}
    >
      <Words tone="quiet">{dotted([...facts, validLine(e)])}</Words>
      {right ? <Words>{right}</Words> : null}
    </DocRow>
  )
}

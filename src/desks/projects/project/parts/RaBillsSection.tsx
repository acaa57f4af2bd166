/*
 * Lists the RA bills of one project in the order the project carries them, or a note when it has
 * none. Nothing is loaded here: the bills come with the project, and a press hands the bill's id
 * to the caller.
 */
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { raTag } from '../../rules/raWords'
import type { ContractProject } from '../../types/project'

interface RaBillsSectionProps {
  project: ContractProject
  onOpen: (raId: string) => void
}

/**
 * A bill without figures shows a dash, so that an unknown amount is not read as zero.
 */
export const RaBillsSection = ({ project: { raBills }, onOpen }: RaBillsSectionProps) => (
  <>
    <Section>{tr('RA bills')}</Section>
    {raBills.length === 0 && (
      <Note>{tr('No RA bills yet. Measure the work done to date with + New RA bill.')}</Note>
    )}
    {raBills.map((bill) => (
      <DocRow
        key={bill.id}
        title={bill.ra}
        sub={`${bill.number} · ${fmtDay(bill.measuredOn)}`}
        amount={bill.figures ? formatPaise(bill.figures.netPayablePaise) : '—'}
        tag={raTag(bill)}
        onPress={() => onOpen(bill.id)}
      />
    ))}
  </>
)

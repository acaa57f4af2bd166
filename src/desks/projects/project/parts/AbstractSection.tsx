/*
 * Shows, for each line of work, the contract quantity, what is billed to date, what the latest RA
 * bill holds and the balance. The quantities arrive worked out in the project's abstract and are
 * only laid out here.
 */
import { formatPaise } from '#/billing/units'
import { useFirst } from '#/books/reports/parts/useFirst'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { Titled } from '../../parts/Titled'
import { rateText } from '../../rules/rateText'
import type { ContractProject } from '../../types/project'

/** How much of each line of work is done. */
export function AbstractSection({ project }: { project: ContractProject }) {
  const { abstract, latestRa } = project
  // Only the first rows are drawn, and `more` is placed after them to reach the rest. The empty
  // note tests the whole abstract, not this part. An empty balance shows as a dash.
  const { first, more } = useFirst(abstract)
  return (
    <>
      <Section>{tr('Measurement abstract')}</Section>
      {abstract.length === 0 && (
        <Note>{tr('List the work: what, the unit, the contract quantity and the rate.')}</Note>
      )}
      {first.map((line) => (
        <Card key={line.boqLineId} gap={5}>
          <Titled
            title={`${line.lineNo}. ${line.description}`}
            sub={rateText(line.unit, formatPaise(line.ratePaise))}
          />
          <KV label={tr('Contract quantity')} value={line.contractQty} />
          <KV label={tr('Billed to date')} value={line.billedToDate} />
          <KV
            label={latestRa ? trf('In {0}', latestRa) : tr('Latest RA bill')}
            value={line.thisBill}
          />
          <KV label={tr('Balance')} value={line.balanceQty || '—'} />
        </Card>
      ))}
      {more}
    </>
  )
}

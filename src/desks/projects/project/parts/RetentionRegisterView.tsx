/*
 * Shows the retention of each project as a card, with a total under the last one. The whole
 * register comes in one load, and its sums are shown as the server gives them, not added up here.
 * An empty register shows an explanation in place of the cards and the total. A press on a card
 * passes the project's id to the caller.
 */
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { tr, trf } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { retentionRegister } from '../../client'
import { RETENTION_DUE_WORDS, type RetentionDue } from '../../rules/words'
import type { RetentionRegister } from '../../types/project'
import { Titled } from '../../parts/Titled'

/**
 * Only the states that ask for attention have a tone of their own. Any other state is missing here
 * on purpose of the Partial type and falls back to 'off' where the card is drawn, so a new state
 * needs words but not necessarily a tone.
 */
const TONES: Readonly<Partial<Record<RetentionDue, 'bad' | 'wait'>>> = {
  OVERDUE: 'bad',
  DUE_TODAY: 'wait',
}

/** What clients hold back, site by site. */
export function RetentionRegisterView({ onOpen }: { onOpen: (projectId: string) => void }) {
  // The answer carries both items and totals. The total card is drawn only when there are items,
  // and its warning only when the overdue sum is above zero, so nobody reads that 0 is overdue.
  const load = useLoad(retentionRegister)
  return (
    <>
      <Words>
        {tr(
          "What each project's RA bills held back, what the client has released, and when the rest falls due.",
        )}
      </Words>
      <Answer load={load}>
        {({ items, totals }) => (
          <>
            {items.length === 0 && (
              <EmptyState
                title={tr('No retention yet')}
                body={tr('Retention shows here once an RA bill with retention has been billed.')}
              />
            )}
            {items.map((row) => (
              <ProjectRetention
                key={row.projectId}
                row={row}
                onPress={() => onOpen(row.projectId)}
              />
            ))}
            {items.length > 0 && (
              <Card gap={6}>
                <KV strong label={tr('Total')} value={formatPaise(totals.heldPaise)} />
                {totals.overduePaise > 0 && (
                  <Words tone="warning">
                    {trf('{0} is overdue', formatPaise(totals.overduePaise))}
                  </Words>
                )}
              </Card>
            )}
          </>
        )}
      </Answer>
    </>
  )
}

/**
 * The row type is taken from the register's own items, so a change to the register reaches this
 * card without a second definition to keep in step.
 */
interface ProjectRetentionProps {
  row: RetentionRegister['items'][number]
  onPress: () => void
}

/**
 * A missing code or client name is left out together with its separator, so a row with only a
 * client name shows just that name.
 */
const ProjectRetention = ({ row, onPress }: ProjectRetentionProps) => (
  <Card gap={5} onPress={onPress}>
    <Titled
      title={row.name}
      sub={[row.code, row.clientName].filter(Boolean).join(' · ')}
      tag={{
        label: tr(RETENTION_DUE_WORDS[row.dueState]),
        tone: TONES[row.dueState] ?? 'off',
      }}
    />
    <KV label={tr('Retention withheld')} value={formatPaise(row.withheldPaise)} />
    <KV label={tr('Retention released')} value={formatPaise(row.releasedPaise)} />
    <KV strong label={tr('Retention held')} value={formatPaise(row.heldPaise)} />
    <KV label={tr('Falls due on')} value={fmtDay(row.dueOn)} />
  </Card>
)

/*
 * Draws one deposit or guarantee and lets it be settled as released or forfeited. The two ends
 * share one path and differ in the status they send, and forfeiting also asks for a reason. Both
 * are offered only while the status is HELD, so a settled one is there just to be read.
 */
import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { DeedButton } from '#/desks/kit/DeedButton'
import { tr, trc } from '#/i18n/tr'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import type { DocTag } from '#/ui/doc/Tag'
import { settleSecurity } from '../../client'
import { Titled } from '../../parts/Titled'
import type { SecurityDeposit } from '../../types/works'
import { SECURITY_KINDS, SECURITY_MODES } from '../rules/fields'
import { runOutTag } from '../rules/runOut'

/**
 * Finds the words for a key in a list of pairs. An unknown key is shown itself, so a new kind or
 * mode still gets a title.
 */
const wordOf = (words: readonly (readonly [string, string])[], key: string): string =>
  tr(words.find(([one]) => one === key)?.[1] ?? key)

/**
 * A held one is tagged by how soon it runs out; a settled one by how it ended and when. A released
 * one without a day reads just "Released", as the empty part is filtered out.
 */
function tagOf({ status, runOut, daysLeft, settledOn }: SecurityDeposit): DocTag {
  if (status === 'HELD') return runOutTag(runOut, daysLeft)
  // Any status other than HELD and RELEASED reads as forfeited, so a new status needs its own
  // branch here.
  const word = status === 'RELEASED' ? tr('Released') : tr('Forfeited')
  return { label: [word, settledOn && fmtDay(settledOn)].filter(Boolean).join(' · '), tone: 'off' }
}

/** One deposit or guarantee, and how it ends: there is no way back. */
export function SecurityCard({ s }: { s: SecurityDeposit }) {
  const { id, kind, mode, amountPaise, instrumentNo, bank, validTill, status } = s
  const title = `${wordOf(SECURITY_KINDS, kind)} · ${formatPaise(amountPaise)}`
  const facts = [
    wordOf(SECURITY_MODES, mode),
    instrumentNo,
    bank,
    s.note,
    validTill && `${trc('deposit', 'Last day')}: ${fmtDay(validTill)}`,
  ]
  // Spread into both controls, so that they send to the same path and are described alike. The
  // settling day is left out, because it is read when the deed is sent and not when the card is
  // drawn.
  const words = {
    sends: `POST /contract-projects/gov/securities/${id}/settle`,
    doing: tr('write down deposits'),
    tell: () => title,
  } as const
  return (
    <Card gap={8} label={title}>
      <Titled title={title} sub={facts.filter(Boolean).join(' · ')} tag={tagOf(s)} />
      {status === 'HELD' && (
        <>
          <BtnRow>
            <DeedButton
              {...words}
              label={tr('Released to me')}
              asks={title}
              send={(keyed) =>
                settleSecurity(id, { status: 'RELEASED', settledOn: todayIso() }, keyed)
              }
            />
          </BtnRow>
          <CancelWithReason
            {...words}
            isQuiet
            label={tr('Forfeited')}
            question={tr('Why was it forfeited?')}
            send={(note, keyed) =>
              settleSecurity(id, { status: 'FORFEITED', settledOn: todayIso(), note }, keyed)
            }
          />
        </>
      )}
    </Card>
  )
}

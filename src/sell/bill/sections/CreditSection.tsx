/*
 * Warns that credit is blocked for the customer, says what is owed and what is overdue, and lets
 * the bill go on with a reason where the shop allows that. The figures come ready from
 * `bill.credit`; the reason lives in the draft's options.
 */
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { canBillAnyway } from '../checks/creditProblem'
import { Words } from '#/ui/Words'
import type { SectionProps } from './SectionProps'

/** The customer owes more than the shop allows, or pays late. */
export function CreditSection({ draft, shop, bill, change }: SectionProps) {
  const { credit } = bill
  if (!credit?.blocked) return null
  const { exceedsLimit, outstandingPaise, afterBillPaise, overdueCount, oldestOverdueDays } = credit
  // Without a customer or a limit this is null, and the text falls back to the plain sum owed.
  const limitPaise = draft.customer?.creditLimitPaise ?? null
  // Carries two things at once: undefined means the switch is off, and an empty string means it is
  // on with no reason typed yet. So test it against undefined; a plain truth test would close the
  // box before the first letter.
  const reason = draft.options.creditOverrideReason
  const owes =
    exceedsLimit && limitPaise !== null
      ? trf(
          'Over the credit limit: owes {0}, with this bill {1} — the limit is {2}.',
          formatPaise(outstandingPaise),
          formatPaise(afterBillPaise),
          formatPaise(limitPaise),
        )
      : trf('Owes {0}.', formatPaise(outstandingPaise))
  // Starts with a space because it is joined straight onto `owes`. A count of 2 with the oldest at
  // 40 days adds ' 2 bill(s) overdue, the oldest by 40 days.', and a count of 0 adds nothing.
  const late =
    overdueCount > 0
      ? trf(' {0} bill(s) overdue, the oldest by {1} days.', overdueCount, oldestOverdueDays)
      : ''
  return (
    <Card gap={8}>
      <Words tone="warning" alert>
        {owes + late}
      </Words>
      {canBillAnyway({ shop }) && (
        <>
          <ToggleLine
            value={reason !== undefined}
            onChange={(isOn) =>
              change({ do: 'options', values: { creditOverrideReason: isOn ? '' : undefined } })
            }
          >
            <Words>{tr('Bill anyway')}</Words>
          </ToggleLine>
          {reason !== undefined && (
            <Input
              placeholder={tr('Why? (kept on the bill)')}
              maxLength={240}
              value={reason}
              onChangeText={(text) =>
                change({ do: 'options', values: { creditOverrideReason: text } })
              }
            />
          )}
        </>
      )}
    </Card>
  )
}

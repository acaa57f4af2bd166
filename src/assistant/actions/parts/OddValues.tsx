/*
 * Gives one warning line for each check that `unusual` lets through, with the value and the
 * typical one written the same way so that they can be compared.
 */
import { unusual } from '#/assistant/rules/cardOf'
import type { ValueCheck } from '#/assistant/rules/preparedAction'
import { money } from '#/assistant/rules/rupees'
import { trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'

/**
 * Numbers are shown as money except in the field `qty`: there 50 stays "50".
 */
const shown = ({ field }: ValueCheck, value: string | number | null): string => {
  if (value === null) return '—'
  return typeof value === 'number' && field !== 'qty' ? money(value) : String(value)
}

/** What was said and is far from what is usual in this shop. */
export const OddValues = ({ checks }: { checks: readonly ValueCheck[] | null | undefined }) =>
  unusual(checks).map((check) => (
    <Words key={`${check.field} ${check.label}`} tone="danger">
      {trf(
        '{0}: {1} is much more than usual (about {2}).',
        check.label,
        shown(check, check.value),
        shown(check, check.typical),
      )}
    </Words>
  ))

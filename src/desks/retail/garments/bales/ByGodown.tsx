/*
 * Lists for each godown how many item lines, bills and bales went out in a period. The period
 * belongs to the parent, which gives the same one to the LR book, so a change made here holds
 * there as well.
 */
import { Answer } from '#/desks/kit/Answer'
import { Lines } from '#/desks/kit/Lines'
import type { usePeriod } from '#/desks/kit/usePeriod'
import { tr, trf } from '#/i18n/tr'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { getDispatchByGodown } from '../client'

/** How much left each godown. */
export function ByGodown({ period }: { period: ReturnType<typeof usePeriod> }) {
  const { range, key, picker } = period
  // A null range gives useLoad null instead of a fetch function. The list loads again when the
  // period's key changes.
  const dispatch = useLoad(range && (() => getDispatchByGodown(range)), [key])
  return (
    <>
      {picker}
      <Answer load={dispatch}>
        {({ items }) => (
          <Lines
            items={items}
            none={tr('Nothing went out in this period.')}
            lineOf={(godown) => ({
              title: godown.godownName,
              sub: trf('{0} item lines', godown.lines),
              right: dotted([trf('{0} bills', godown.bills), trf('{0} bales', godown.bales)]),
            })}
          >
            <Body dim>
              {tr(
                'Bills before godowns were used have no godown recorded. Metres and pieces are never added together, so this counts bills and item lines.',
              )}
            </Body>
          </Lines>
        )}
      </Answer>
    </>
  )
}

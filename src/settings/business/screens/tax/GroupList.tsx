/*
 * Lists the tax groups from a load state that the parent owns, each with its rates joined by plus
 * signs. The combined rate is taken from the loaded data, not added up here.
 */
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/compact/Card'
import { Label } from '#/ui/compact/Label'
import { ScreenState } from '#/ui/compact/ScreenState'
import type { LoadState } from '#/ui/page/useLoad'
import type { TaxGroup } from '#/settings/business/client'
import { pct } from '#/settings/business/rules/percent'
import { TaxRow } from './TaxRow'

export function GroupList({ groups }: { groups: LoadState<{ taxGroups: TaxGroup[] }> }) {
  // Loading means having neither data nor an error, so a reload with groups on show does not count
  // as loading.
  const { data, error, reload } = groups
  // Missing data also gives an empty list, so isEmpty is true during the first load too; the
  // loading flag tells the two apart.
  const shown = data?.taxGroups ?? []
  return (
    <>
      <Label>{tr('TAX GROUPS')}</Label>
      <ScreenState
        loading={!data && !error}
        error={error}
        onRetry={() => void reload()}
        skeletonRows={2}
        isEmpty={shown.length === 0}
        empty={{
          title: tr('No groups yet'),
          body: tr('Two or more taxes charged together. Most shops never need one.'),
        }}
      >
        <Card flush>
          {shown.map(({ id, name, rates, combinedRateBps }, at) => (
            <TaxRow
              key={id}
              name={name}
              parts={
                rates.map((rate) => `${rate.name} ${pct(rate.rateBps)}`).join(' + ') ||
                tr('No rates in this group')
              }
              total={pct(combinedRateBps)}
              first={at === 0}
            />
          ))}
        </Card>
      </ScreenState>
    </>
  )
}

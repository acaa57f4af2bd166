/*
 * Shows items near or past their best-before date from one of two sources. Online, `ExpiryReturns`
 * takes over entirely; offline, `KeptDays` works the list out from the items held on the phone.
 * Only the offline rows lead to `onPick`, and the source changes as soon as `online` does.
 */
import { getLang, tr, trf } from '#/i18n/tr'
import { ExpiryReturns } from '#/masters/stock/parts/ExpiryReturns'
import type { Product } from '#/store/records/Product'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Note } from '#/ui/compact/Note'
import { dateText } from '#/ui/dates'
import { nearExpiry } from '../rules/expiry'
import { FullView } from './FullView'
import { ListCard } from './ListCard'
import { ListRow } from './ListRow'

interface NearExpiryProps {
  /**
   * Undefined means that the items are not read yet, which shows loading rows. An empty list is a
   * real answer and shows the message that nothing is due.
   */
  items: readonly Product[] | undefined
  online: boolean
  onPick: (item: Product) => void
  onBack: () => void
}

/** What has to be sold soon or taken off the shelf. */
export const NearExpiry = ({ items, online, onPick, onBack }: NearExpiryProps) => (
  <FullView title={tr('Near expiry')} onBack={onBack}>
    {online ? <ExpiryReturns floor /> : <KeptDays items={items} onPick={onPick} />}
  </FullView>
)

/** By the days that the phone keeps with its items. */
function KeptDays({ items, onPick }: Pick<NearExpiryProps, 'items' | 'onPick'>) {
  if (!items) return <LoadingRows rows={4} />
  // Judged against the clock at each render. The tone it gives drives two things that must agree:
  // 'bad' reads EXPIRED in the danger colour, and any other tone reads "Best before" in the
  // warning colour.
  const rows = nearExpiry(items, Date.now())
  return (
    <>
      <Note>
        {tr(
          'Offline: these are the items with a best-before date on this phone. Lots (batches) show when the phone is online.',
        )}
      </Note>
      {rows.length === 0 && (
        <Note>{tr('No item on this phone has a best-before date in the next 90 days.')}</Note>
      )}
      {rows.length > 0 && (
        <ListCard>
          {rows.map(({ item, iso, tone }) => (
            <ListRow
              key={item.id}
              title={item.name}
              sub={trf(
                tone === 'bad' ? 'EXPIRED {0}' : 'Best before {0}',
                dateText(iso, getLang()),
              )}
              tone={tone === 'bad' ? 'danger' : 'warning'}
              onPress={() => onPick(item)}
            />
          ))}
        </ListCard>
      )}
    </>
  )
}

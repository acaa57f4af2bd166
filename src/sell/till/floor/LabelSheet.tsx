/*
 * Joins two lists in one sheet: labels queued on this phone, shown first, and those the server
 * already has. `useLabelList` supplies both along with a way to remove from each. Queued rows stay
 * visible and removable whatever the state of the server's list, which may still be loading or be
 * unavailable.
 */
import { Btn } from '#/ui/compact/Btn'
import { tr, trf } from '#/i18n/tr'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { Words } from '../parts/Words'
import { ListRow } from './ListRow'
import { useLabelList } from './useLabelList'

/**
 * The sheet knows nothing of products or pricing. The caller turns an id into a price text, and an
 * empty answer leaves just the number of labels in the row.
 */
interface LabelSheetInputs {
  shop: string
  online: boolean
  /** What the label will say, by the server's id of the item; empty where the phone does not know it. */
  priceOf: (productId: string) => string
  onClose: () => void
}

/** The shelf labels that the shop has asked for: those that wait on this phone, and the server's. */
export function LabelSheet({ shop, online, priceOf, onClose }: LabelSheetInputs) {
  // `listed` has three forms: 'reading' while it loads, null when there is no list to show, and an
  // array once read. An empty array is not the same as null: the "empty" message needs an array
  // and no queued rows, so 0 listed with 2 queued does not show it. Listed rows have a cross only
  // while online, since `remove` concerns the server's list.
  const { queued, listed, error, removeQueued, remove } = useLabelList(shop, online)
  return (
    <Sheet visible title={tr('Label list')} onClose={onClose}>
      <SheetScroll>
        {queued.map(({ clientId, name, qty }) => (
          <ListRow
            key={clientId}
            title={name}
            sub={`${trf('{0} labels', qty)} · ${tr('Waiting to be sent')}`}
            tone="warning"
            removeLabel={trf('Remove {0}', name)}
            onRemove={() => removeQueued(clientId)}
          />
        ))}
        {listed === 'reading' && <Words>{tr('Reading…')}</Words>}
        {listed === null && (
          <Words>
            {tr(
              'The list shows when this phone is online. What you add now is kept and sent later.',
            )}
          </Words>
        )}
        {Array.isArray(listed) && listed.length + queued.length === 0 && (
          <Words>{tr('The label list is empty. Scan an item and press Add to label list.')}</Words>
        )}
        {Array.isArray(listed) &&
          listed.map(({ id, productId, name, qty }) => (
            <ListRow
              key={id}
              title={name}
              sub={[trf('{0} labels', qty), priceOf(productId)].filter(Boolean).join(' · ')}
              removeLabel={trf('Remove {0}', name)}
              onRemove={online ? () => remove(id) : undefined}
            />
          ))}
        {error ? <Words tone="danger">{error}</Words> : null}
      </SheetScroll>
      <Words>{tr('The counter computer prints this list. Printed labels leave the list.')}</Words>
      <Btn
        kind="ghost"
        label={tr('Close')}
        onPress={onClose}
        style={{ marginTop: 12, minHeight: 52 }}
      />
    </Sheet>
  )
}

/*
 * Shows the open stock counts as chips and, for the chosen one, the items counted so far. The
 * list, the choice and the counted lines come from useOpenCounts; the hub supplies the items and
 * closes the view. Quantities are not typed here: a press on a line leads back to the item.
 */
import { tr, trf } from '../../../i18n/tr'
import { qtyText } from '../../../masters/stock/rules/countSheets'
import { Btn } from '../../../ui/compact/Btn'
import { Chips } from '../../../ui/compact/Chips'
import { Note } from '../../../ui/compact/Note'
import type { FloorHubInputs } from '../inputs'
import { FullView } from './FullView'
import { ListCard } from './ListCard'
import { ListRow } from './ListRow'
import type { Hub } from './useFloorHub'
import { useOpenCounts } from './useOpenCounts'

/** The shop's open stock counts with what was counted; a press on an item shows its card again. */
export function StockCountView({ inputs, hub }: { inputs: FloorHubInputs; hub: Hub }) {
  const { shop, online } = inputs
  const { open, chosen, choose, start, busy, error, counted } = useOpenCounts(shop, online)
  // A missing open means still reading, and an empty one means no open count. Starting needs a
  // connection and covers all items here, since no item is at hand to give a category. A line
  // without a name takes it from the hub's item, and failing that reads 'Item'.
  return (
    <FullView title={tr('Stock count')} onBack={hub.close}>
      {!open && <Note>{tr('Reading…')}</Note>}
      {open?.length === 0 && (
        <Note>
          {online
            ? tr(
                'No stock count is open. Start one, then count shelf by shelf. The shop can stay open.',
              )
            : tr(
                'No stock count is open on this phone. Starting one needs the internet once; after that it works offline.',
              )}
        </Note>
      )}
      {open?.length === 0 && online && (
        <Btn
          label={tr('Start a count of all items')}
          onPress={() => start(null)}
          busy={busy}
          style={{ minHeight: 52 }}
        />
      )}
      {open && open.length > 0 && (
        <Chips
          label={tr('Which count is this for?')}
          items={open.map(({ id, name }) => ({ key: id, label: name }))}
          value={chosen?.id ?? ''}
          onChange={choose}
        />
      )}
      {error ? <Note tone="danger">{error}</Note> : null}
      {chosen && (
        <>
          <Note>{tr('Scan or find an item and press Add to count.')}</Note>
          {counted.length > 0 && (
            <ListCard>
              {counted.map(({ productId, name, quantity, waits }) => (
                <ListRow
                  key={productId}
                  title={name || (hub.itemOf(productId)?.name ?? tr('Item'))}
                  sub={[trf('Counted: {0}', qtyText(quantity)), waits && tr('Waiting to be sent')]
                    .filter(Boolean)
                    .join(' · ')}
                  tone={waits ? 'warning' : undefined}
                  onPress={() => {
                    const item = hub.itemOf(productId)
                    // A count can hold a product that the hub does not find; a press on such a
                    // line does nothing.
                    if (!item) return
                    // The view closes first, and then the hub is given the item to show.
                    hub.close()
                    hub.pick(item)
                  }}
                />
              ))}
            </ListCard>
          )}
        </>
      )}
    </FullView>
  )
}

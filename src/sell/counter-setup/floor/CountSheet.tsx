/*
 * Leads from an item to a quantity added to an open stock count, in up to three views. An item
 * without a server id gets an explanation, a missing choice of count gets the list of counts, and
 * then the number pad opens. useOpenCounts holds the counts and the choice, so choosing or
 * starting one there is what moves the sheet on.
 */
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '../../../i18n/tr'
import { qtyText } from '../../../masters/stock/rules/countSheets'
import { Btn } from '../../../ui/compact/Btn'
import { Sheet } from '../../../ui/surfaces/Sheet'
import { SheetScroll } from '../../../ui/surfaces/SheetScroll'
import { Words } from '../../counter/pay/Words'
import type { CountSheetInputs } from '../inputs'
import { ListRow } from './ListRow'
import { NumPad } from './NumPad'
import { useOpenCounts } from './useOpenCounts'

/** Adds what somebody counts of an item to one of the shop's open stock counts. */
export function CountSheet({ shop, item, online, onClose, onCounted }: CountSheetInputs) {
  const counts = useOpenCounts(shop, online)
  const { serverId, name } = item
  // Counts are kept by server id, so an item that has none yet cannot be looked up or added to.
  if (!serverId) {
    return (
      <Sheet visible title={name} onClose={onClose}>
        <Words>
          {tr('This item has not reached the server yet. It can be counted after the next sync.')}
        </Words>
        <Btn kind="ghost" label={tr('Close')} onPress={onClose} style={styles.button} />
      </Sheet>
    )
  }
  if (!counts.chosen) {
    return <Choice counts={counts} categoryId={item.categoryId} online={online} onClose={onClose} />
  }
  // The pad starts empty because the typed number is added and does not replace: with 12 counted
  // so far, 5 more makes 17, and typing 17 would count the 12 twice.
  const sofar = counts.sofar(serverId)
  return (
    <NumPad
      title={name}
      lines={[
        counts.chosen.name,
        sofar
          ? trf('Counted so far: {0}. What you type is added to it.', qtyText(sofar))
          : tr('Not counted yet. Type how many you counted here.'),
      ]}
      start=""
      saveLabel={tr('Add to count')}
      onSave={async (typed) => {
        // A problem is returned to the pad as its text, and null stands for success. onCounted is
        // told the new total, not the number just typed.
        const added = await counts.add(serverId, typed)
        if ('problem' in added) return added.problem
        onCounted(qtyText(added.total))
        return null
      }}
      onClose={onClose}
    />
  )
}

interface ChoiceProps {
  counts: ReturnType<typeof useOpenCounts>
  /**
   * With null, a count of all items is the one start offered, and its button becomes the primary
   * one.
   */
  categoryId: string | null
  online: boolean
  onClose: () => void
}

/** Which count it is for, or the start of one. */
function Choice({ counts: { open, busy, error, choose, start }, ...rest }: ChoiceProps) {
  const { categoryId, online, onClose } = rest
  // open has three states: not there while it is being read, empty when no count is open, and
  // filled. The start buttons need an empty list and a connection; while one start is busy, the
  // button for all items is disabled.
  return (
    <Sheet visible title={tr('Stock count')} onClose={onClose}>
      <SheetScroll>
        {!open && <Words>{tr('Reading…')}</Words>}
        {open && open.length > 0 && (
          <>
            <Words>{tr('Which count is this for?')}</Words>
            {open.map(({ id, name }) => (
              <ListRow key={id} title={name} sub="" onPress={() => choose(id)} />
            ))}
          </>
        )}
        {open?.length === 0 && !online && (
          <Words>
            {tr(
              'No stock count is open on this phone. Starting one needs the internet once; after that it works offline.',
            )}
          </Words>
        )}
        {open?.length === 0 && online && (
          <View style={styles.starts}>
            <Words>
              {tr(
                'No stock count is open. Start one, then count shelf by shelf. The shop can stay open.',
              )}
            </Words>
            {categoryId && (
              <Btn
                label={tr('Start a count for this item’s category')}
                onPress={() => start(categoryId)}
                busy={busy}
                style={styles.button}
              />
            )}
            <Btn
              kind={categoryId ? 'ghost' : 'primary'}
              label={tr('Start a count of all items')}
              onPress={() => start(null)}
              disabled={busy}
              style={styles.button}
            />
          </View>
        )}
        {error ? <Words tone="danger">{error}</Words> : null}
      </SheetScroll>
      <Btn kind="ghost" label={tr('Close')} onPress={onClose} style={styles.close} />
    </Sheet>
  )
}

/**
 * The buttons are kept at least 52 high.
 */
const styles = StyleSheet.create({
  starts: { gap: 10 },
  button: { minHeight: 52 },
  close: { minHeight: 52, marginTop: 12 },
})

/*
 * Shows, for one cart line, the batch, serial numbers and kitchen note that its product and the
 * shop's trade call for. The batches give an automatic pick and, if there is one, the pick made by
 * hand; from these it works out whether the line would sell expired stock and reports that through
 * onBlocked. A closed line shows only a block, a warning or missing serials, an open one the full
 * controls. The line belongs to the caller and is changed by partial patches through onPatch; only
 * the serial sheet's open state is kept here.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'
import type { CartLine } from '#/sell/till/rules/cart'
import { expiredPicked, isSoldOut } from '#/sell/till/rules/batches'
import { noBatchWords } from '#/sell/till/rules/rowFacts'
import { serialsNeeded } from '#/sell/counter/rules/cartStop'
import { Words } from '#/ui/Words'
import { type FefoChoice, fefoPick } from '#/sell/bill/rules/fefoPick'
import { BatchPicker } from '../batches/BatchPicker'
import { batchSummary, batchWarning, expiryOf } from '../batches/batchWords'
import { useItemBatches } from '../batches/useItemBatches'
import { SerialPicker } from '../serials/SerialPicker'
import { KitchenNote } from './KitchenNote'
import { SerialsButton } from './SerialsButton'

type Line = Pick<CartLine, 'key' | 'qty' | 'batchId' | 'serials' | 'note'>
/**
 * batchId may be present and undefined, which is what taking back a choice made by hand sends. A
 * patch for the note alone leaves the key out.
 */
type LineChanges = Partial<{ batchId: string | undefined; serials: string[]; note: string }>

interface LinePiecesProps {
  line: Line
  item: Product
  trade: string | null
  online: boolean
  /** Among which the add-ons of a dish are looked up. */
  all: readonly Product[]
  /** Otherwise only what stops the sale is shown. */
  isOpen: boolean
  onPatch: (changes: LineChanges) => void
  onAdd: (item: Product) => void
  /** This line must stop the sale, or no longer does. */
  onBlocked: (lineKey: string, blocked: boolean) => void
}

/** What a line of the counter needs besides its quantity: a batch, serial numbers, a kitchen note. */
export function LinePieces(props: LinePiecesProps) {
  const { line, item, trade, online, all, isOpen, onPatch, onAdd, onBlocked } = props
  const { key } = line
  // The hook may have nothing to give, which is why auto falls back to null and picked to an empty
  // list.
  const batches = useItemBatches(item.serverId, item.tracksBatches && online)
  const auto = batches ? fefoPick(batches) : null
  const picked = batches?.filter(({ batchId }) => batchId === line.batchId) ?? []
  // Running the chosen batch alone through fefoPick gives it the same shape as the automatic pick,
  // so plainBatch can word either. Where that yields nothing, the automatic pick stands in.
  const sold = fefoPick(picked) ?? auto
  // A batch chosen by hand can expire too, on a bill that was held overnight.
  const sellsExpired = line.batchId ? expiredPicked(batches, line.batchId) : auto?.expired === true
  // An expired automatic pick blocks the line just as one chosen by hand does. With no batch
  // chosen and none read, auto is null and nothing is blocked.
  const blocked = item.tracksBatches && sellsExpired
  // A grocer's milk always has to go soon.
  const isWatched = item.tracksBatches && (trade === 'pharmacy' || Boolean(line.batchId))
  // Stays null on a blocked line, so that a warning never stands beside the message about expired
  // stock.
  const warning = batches && isWatched && !blocked ? batchWarning(batches, line.batchId) : null

  // The cleanup withdraws the block when the line goes away or its key changes; without it a
  // removed line would go on stopping the sale. When blocked turns false, the cleanup and the new
  // run both report false, so onBlocked must bear repeats.
  useEffect(() => {
    onBlocked(key, blocked)
    return () => onBlocked(key, false)
    // A new function tells nothing new.
  }, [key, blocked]) // oxlint-disable-line react/exhaustive-deps

  if (!isOpen) {
    // With three needed, two serials keep the button in sight and three hide it. A list that is
    // not set never equals the need, so the button shows then too.
    const needsSerials = item.tracksSerials && line.serials?.length !== serialsNeeded(line.qty)
    return (
      <>
        {blocked && (
          <Words tone="danger" alert>
            {line.batchId
              ? tr('Expired medicine cannot be sold. Pick another batch.')
              : batchSummary(undefined, auto, batches ?? [])}
          </Words>
        )}
        {warning !== null && (
          <View style={styles.warning}>
            <Words tone="warning">{warning}</Words>
          </View>
        )}
        {needsSerials && <Serials line={line} item={item} onPatch={onPatch} />}
      </>
    )
  }
  // Once batches are read, the picker appears for a batch already named on the line, or in a
  // pharmacy that is online. Otherwise a line of words names the batch that is sold, or says why
  // there is none.
  return (
    <View style={styles.column}>
      {item.tracksBatches &&
        // One that a pack's code has named can be changed everywhere.
        (batches && (line.batchId || (online && trade === 'pharmacy')) ? (
          <BatchPicker
            batches={batches}
            picked={line.batchId ?? null}
            auto={auto}
            onPick={(batchId) => onPatch({ batchId: batchId ?? undefined })}
          />
        ) : (
          <Words tone={sold?.expired ? 'danger' : warning === null ? 'quiet' : 'warning'}>
            {warning ?? (sold ? plainBatch(sold) : noBatchWords(isSoldOut(batches)))}
          </Words>
        ))}
      {item.tracksSerials && <Serials line={line} item={item} onPatch={onPatch} />}
      {trade === 'restaurant' && (
        <KitchenNote
          item={item}
          note={line.note ?? ''}
          all={all}
          onNote={(note) => onPatch({ note })}
          onAdd={onAdd}
        />
      )}
    </View>
  )
}

/**
 * Where expiryOf has no date to give, the text names the lot and leaves the expiry out.
 */
function plainBatch(sold: FefoChoice): string {
  const expiry = expiryOf(sold.exp)
  return expiry === null
    ? trf('Sells from lot {0}', sold.batchNo)
    : trf('Sells from batch {0} · expires {1}', sold.batchNo, expiry)
}

/**
 * The sheet is mounted only while open, so its half-typed text starts empty each time. Each change
 * patches the complete list of serials, not just the number added or removed.
 */
function Serials({ line, item, onPatch }: Pick<LinePiecesProps, 'line' | 'item' | 'onPatch'>) {
  const [isOpen, setOpen] = useState(false)
  const serials = line.serials ?? []
  const need = serialsNeeded(line.qty)
  return (
    <>
      <SerialsButton count={serials.length} need={need} onPress={() => setOpen(true)} />
      {isOpen && (
        <SerialPicker
          visible
          mode="sell"
          productServerId={item.serverId}
          productName={item.name}
          need={need}
          value={serials}
          onChange={(next) => onPatch({ serials: next })}
          onClose={() => setOpen(false)}
        />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  column: { gap: 8, paddingBottom: 8 },
  warning: { paddingBottom: 6 },
})

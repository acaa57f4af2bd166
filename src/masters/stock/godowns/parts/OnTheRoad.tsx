/*
 * Lists the loads that are between two godowns and offers to send another. The loads come in as a
 * load state and each becomes a `TransitCard`, which does the receiving and cancelling. Whatever a
 * card reports goes out through `onMoved`, so the caller has to bring the list up to date.
 */
import { StyleSheet } from 'react-native'
import { indiaDay } from '#/billing/indiaDay'
import { tr } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'
import { Btn } from '#/ui/compact/Btn'
import { Foot } from '#/ui/compact/Foot'
import { Note } from '#/ui/compact/Note'
import { ScreenState } from '#/ui/compact/ScreenState'
import type { LoadState } from '#/ui/page/useLoad'
import { useToday } from '#/ui/useToday'
import type { StockTransfer } from '../client'
import { TransitCard } from './TransitCard'

interface OnTheRoadProps {
  road: LoadState<readonly StockTransfer[]>
  /** How many godowns are in use; undefined while nobody knows. */
  places: number | undefined
  /**
   * Looked up by the `productId` on a transfer's lines, to give them a name and a unit.
   */
  productById: ReadonlyMap<string, Product>
  /**
   * Governs the send button here and is passed to each card for its own buttons.
   */
  mayMove: boolean
  onSend: () => void
  /** A load has arrived, or came back. */
  onMoved: () => void
}

/** What was sent from one godown to another and has yet to be received there. */
export function OnTheRoad(props: OnTheRoadProps) {
  // `road.reload` is not used here. `onMoved` also serves as the retry, so it must read the road
  // again; otherwise a failed load stays failed and a received one stays listed.
  const { road, places, productById, mayMove, onSend, onMoved } = props
  // Worked out once, so the cards all count their days up to the same day.
  const today = indiaDay(useToday())
  // An undefined `places` shows neither button nor note, so nobody is told to add a godown before
  // the number is known. With 0 or 1 the note appears, whatever `mayMove` says; with 2 or more the
  // button does, if `mayMove` allows it.
  return (
    <>
      {mayMove && places !== undefined && places >= 2 && (
        <Btn label={tr('+ Send stock')} onPress={onSend} style={styles.add} />
      )}
      {places !== undefined && places < 2 && (
        <Note>
          {tr(
            'A transfer moves stock from one of your places to another, so it needs two. Add a second godown, counter or van under Locations, then Send stock appears.',
          )}
        </Note>
      )}
      <ScreenState
        loading={!road.data && !road.error}
        error={road.data ? undefined : road.error}
        isEmpty={road.data?.length === 0}
        empty={{
          of: 'lorry',
          title: tr('Nothing on the road'),
          body: tr(
            'Every load you have sent between godowns has been received at the other end. Stock that has been sent but not yet received sits here, counted in neither godown, until someone at the destination receives it.',
          ),
        }}
        onRetry={onMoved}
        skeletonRows={2}
      >
        <>
          {road.data?.map((transfer) => (
            <TransitCard
              key={transfer.id}
              transfer={transfer}
              productById={productById}
              today={today}
              mayMove={mayMove}
              onReceived={onMoved}
              onCancelled={onMoved}
            />
          ))}
          <Foot>
            {tr(
              'These goods are counted in neither godown until they are received. Your shop total under Inventory already includes them — they have not left the business, only the shelf.',
            )}
          </Foot>
        </>
      </ScreenState>
    </>
  )
}

const styles = StyleSheet.create({ add: { marginBottom: 14 } })

/*
 * Builds the customers' list: notices in the header, then one CustomerLine per party. Refused
 * records, the offline note, a notice that a tap marks as read, and an error with its retry can
 * all stand there together. With no rows, the space below shows loading rows, nothing after an
 * error, or NoRows.
 */
import { memo, useCallback } from 'react'
import { Pressable } from 'react-native'
import { tr, trk } from '#/i18n/tr'
import { RefusedRows } from '#/shell/notices/RefusedRows'
import { customers } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import { tradeWordsOf } from '#/trade/rules/tradeWordsFor'
import { useTrade } from '#/trade/useTrade'
import { EmptyState } from '#/ui/compact/EmptyState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Note } from '#/ui/compact/Note'
import { ScreenState } from '#/ui/compact/ScreenState'
import { PartyRows } from '#/masters/parties/parts/PartyRows'
import type { PartyRow } from '#/masters/parties/PartyRow'
import type { RowsProps } from '#/masters/parties/usePartyDesk'
import { CustomerLine } from './CustomerLine'

/**
 * Outside the component, so RefusedRows gets the same function at each render.
 */
const nameOf = ({ name }: Customer): string => name

/** What there is to be told, and the parties under it. */
export const CustomerRows = memo(function CustomerRows(props: RowsProps) {
  const { rows, isLoading, online, error, notice, topHeight, openId, onOpen } = props
  // Depends on nothing but openId and onOpen. When another party is opened, isOpen changes for the
  // old and the new one, and the other memoized lines can skip their redraw.
  const renderItem = useCallback(
    ({ item, index }: { item: PartyRow; index: number }) => (
      <CustomerLine row={item} at={index} isOpen={item.id === openId} onOpen={onOpen} />
    ),
    [openId, onOpen],
  )
  // In the offline note, rows not yet there and an empty list read the same. For empty, loading
  // goes before the error, and an error leaves the space blank because the header already tells
  // it.
  return (
    <PartyRows
      rows={rows}
      topHeight={topHeight}
      renderItem={renderItem}
      header={
        <>
          <RefusedRows collection={customers} noun={trk('customer')} nameOf={nameOf} />
          {!online && (
            <Note>
              {rows?.length
                ? tr('Showing the customers saved on this phone. The full list needs a connection.')
                : tr('Your customer list lives on the server. Reconnect to see it.')}
            </Note>
          )}
          {notice ? (
            <Pressable role="button" onPress={props.onNoticeRead}>
              <Note whole>{notice}</Note>
            </Pressable>
          ) : null}
          {error ? <ScreenState error={error} onRetry={props.onRetry} /> : null}
        </>
      }
      empty={isLoading ? <LoadingRows rows={5} /> : error ? undefined : <NoRows {...props} />}
    />
  )
})

function NoRows({ isSearching, onAdd }: RowsProps) {
  const words = tradeWordsOf(useTrade())
  // A search without a match comes first: it says nothing about whether the shop has parties, so
  // the words for a first one would mislead.
  if (isSearching) {
    return (
      <EmptyState
        of="people"
        title={tr('No match')}
        body={tr('Nothing matched that name, phone or GSTIN.')}
      />
    )
  }
  // Without onAdd the spread adds no keys at all, and the empty state gets neither label nor
  // action.
  return (
    <EmptyState
      of="people"
      title={tr(words.partyNone)}
      body={tr(words.partyFirst)}
      {...(onAdd && { actionLabel: tr(words.partyAdd), onAction: onAdd })}
    />
  )
}

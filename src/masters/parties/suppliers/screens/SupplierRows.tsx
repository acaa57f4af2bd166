/*
 * Lays out the scrolling list of suppliers, with the notices and the sum owed in its header. Each
 * row looks up its own figure through `owedTo`, and gets null unless the payables were read. What
 * fills an empty list depends on the state: placeholders while loading, nothing after an error,
 * and otherwise words for a failed search or a new shop.
 */
import { memo, useCallback } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trk } from '#/i18n/tr'
import { RefusedRows } from '#/shell/notices/RefusedRows'
import { oneOf } from '#/store/clauses'
import { customers } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import { Words } from '#/ui/Words'
import { DoneNote } from '#/ui/compact/DoneNote'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Label } from '#/ui/compact/Label'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Note } from '#/ui/compact/Note'
import { ScreenState } from '#/ui/compact/ScreenState'
import { PartyRows } from '#/masters/parties/parts/PartyRows'
import type { PartyRow } from '#/masters/parties/PartyRow'
import { AgingCard } from '../parts/AgingCard'
import type { RowsProps } from '#/masters/parties/usePartyDesk'
import type { SupplierMoney } from '../useSupplierMoney'
import { SupplierLine } from './SupplierLine'

/**
 * Customers and suppliers share one collection, so without this filter a refused customer would be
 * counted among the refused suppliers.
 */
const SUPPLIERS = oneOf('type', ['VENDOR', 'BOTH'])
const nameOf = ({ name }: Customer): string => name

interface SupplierRowsProps extends RowsProps {
  money: SupplierMoney
  /**
   * The part of the sum owed on bills whose vendor name fits no supplier; the aging card shows it.
   */
  unmatchedPaise: number
}

/** What is owed in all, and the suppliers under it. */
export const SupplierRows = memo(function SupplierRows(props: SupplierRowsProps) {
  const { rows, money, isLoading, error, topHeight, openId, onOpen } = props
  const { payables, owedTo } = money
  // Keeps its identity until the open supplier, the handler or the money changes. `openId` has to
  // be among the dependencies, or the mark would stay on the supplier opened before.
  const renderItem = useCallback(
    ({ item, index }: { item: PartyRow; index: number }) => (
      <SupplierLine
        row={item}
        at={index}
        isOpen={item.id === openId}
        onOpen={onOpen}
        owed={payables === 'ok' ? owedTo(item) : null}
      />
    ),
    [openId, onOpen, payables, owedTo],
  )
  // The sum stays hidden only when the aging was read and both its bill count and its total are
  // zero; while it loads or has failed, the card is shown. An error is told in the header, which
  // is why the empty slot stays bare then and does not claim that there are no suppliers.
  return (
    <PartyRows
      rows={rows}
      topHeight={topHeight}
      renderItem={renderItem}
      header={
        <>
          {!props.online && (
            <Note>
              {tr(
                'Your suppliers are on this phone, so the list below is real. What you OWE them is not — purchase bills live on the server. Every amount reads as a dash until you reconnect.',
              )}
            </Note>
          )}
          <RefusedRows
            collection={customers}
            noun={trk('supplier')}
            nameOf={nameOf}
            only={SUPPLIERS}
          />
          <DoneNote text={props.notice} onPress={props.onNoticeRead} />
          {!isNothingOwed(money) && (
            <View style={styles.owed}>
              <Label>{tr('YOU OWE')}</Label>
              <AgingCard aging={money.aging} unmatchedPaise={props.unmatchedPaise} />
            </View>
          )}
          {(rows?.length ?? 0) > 0 && <Label>{tr('SUPPLIERS')}</Label>}
          {error ? <ScreenState error={error} onRetry={props.onRetry} /> : null}
        </>
      }
      empty={isLoading ? <LoadingRows rows={5} /> : error ? undefined : <NoRows {...props} />}
      footer={
        <View style={styles.foot}>
          <Words tone="quiet">
            {tr(
              'Tap a supplier to change or delete them. A bill written with a supplier picked from this book counts against them exactly; one typed with only a name is matched by that name.',
            )}
          </Words>
        </View>
      }
    />
  )
})

/** A shop that begins would read a column of zeros, with the button that it needs below the edge. */
const isNothingOwed = ({ aging }: SupplierMoney): boolean =>
  aging.is === 'ok' && aging.data.billCount === 0 && aging.data.totalPayablePaise === 0

/**
 * Reached only when nothing is loading and nothing failed, so an empty list really means no match
 * or no suppliers.
 */
function NoRows({ isSearching, onAdd }: SupplierRowsProps) {
  // Comes first: a search without a match says nothing about whether the shop has suppliers.
  if (isSearching) {
    return (
      <EmptyState
        of="people"
        title={tr('No match')}
        body={tr('Nothing matched that name, phone or GSTIN.')}
      />
    )
  }
  // The label and the handler of the button are given together or not at all, so no button shows
  // where adding is not offered.
  return (
    <EmptyState
      of="people"
      title={tr('No suppliers yet')}
      body={tr(
        'Add the people you buy from once, and what you owe each of them builds itself from your purchase bills.',
      )}
      {...(onAdd && { actionLabel: tr('Add a supplier'), onAction: onAdd })}
    />
  )
}

const styles = StyleSheet.create({ owed: { marginBottom: 18 }, foot: { marginTop: 14 } })

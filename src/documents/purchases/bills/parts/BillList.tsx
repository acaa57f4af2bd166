/*
 * Draws the list of purchase bills: view chips, search box, sums, rows and the closing hints. The
 * parent owns the load, the chosen view and the search text; this code only shows them and reports
 * changes back. A refused load replaces the whole screen, while other errors go to ScreenState
 * beneath the chips and the search, which therefore stay usable. The sums and counts come from the
 * server's summary and not from the rows at hand, which may be only a part of the bills.
 */
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { getLang, tr, trf } from '#/i18n/tr'
import { isModuleOff } from '#/net/refusals'
import { Words } from '#/ui/Words'
import { DocActions } from '#/sell/issued/share/DocActions'
import { SwitchedOff } from '#/ui/compact/SwitchedOff'
import { ScreenState } from '#/ui/compact/ScreenState'
import { dateText } from '#/ui/dates'
import { Chips } from '#/ui/doc/Chips'
import { DocRow } from '#/ui/doc/DocRow'
import { Input } from '#/ui/doc/Input'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { isForbidden } from '#/ui/page/failures'
import type { LoadState } from '#/ui/page/useLoad'
import type { listPurchaseBills, PurchaseBillSummary } from '#/documents/purchases/client'
import { billTag } from '../rules/billTag'
import { BillSums } from './BillSums'
import type { BillView } from './billView'

interface BillListProps {
  load: LoadState<Awaited<ReturnType<typeof listPurchaseBills>>>
  view: BillView
  onView: (view: BillView) => void
  search: string
  onSearch: (text: string) => void
  /**
   * Kept apart from search, which is the text in the box: this one decides whether the words speak
   * of a narrowed list.
   */
  isSearched: boolean
  onOpen: (id: string) => void
}

/**
 * A count of zero, or one not loaded yet, leaves the bare label; 3 gives "Still to pay · 3".
 */
const withCount = (label: string, count = 0): string => (count > 0 ? `${label} · ${count}` : label)

export function BillList(props: BillListProps) {
  const { load, view, onView, search, onSearch, isSearched, onOpen } = props
  const { data, error, loading, reload } = load
  // Both refusals are looked at before data, so bills from an earlier load are not shown once
  // access is refused.
  if (isModuleOff(error)) return <SwitchedOff />
  if (isForbidden(error)) {
    return (
      <Note>{tr('Your account cannot see purchase bills. Ask the owner to give you access.')}</Note>
    )
  }
  // Picks the heading over the sums and the words for an empty list: an empty search must not read
  // as a shop without bills.
  const isNarrowed = view !== 'all' || isSearched
  const items = data?.items ?? []
  // Compared with the rows at hand below: with 50 rows of 120, the line about the most recent ones
  // appears; with 50 of 50 it does not.
  const total = data?.pagination.total ?? 0
  // Once data is there, neither the skeleton nor an error takes the place of the rows, so a reload
  // does not blank the list. The sums also show with no bill in the count, as long as something is
  // payable.
  return (
    <>
      <Chips<BillView>
        options={[
          ['all', tr('All bills')],
          ['pay', withCount(tr('Still to pay'), data?.summary.readyToPayCount)],
          ['receive', withCount(tr('To take in'), data?.summary.readyToReceiveCount)],
        ]}
        value={view}
        onChange={onView}
      />
      <Input
        placeholder={tr('Search supplier, bill or item')}
        value={search}
        onChangeText={onSearch}
      />
      {data && (data.summary.billCount > 0 || data.summary.payablePaise > 0) && (
        <>
          <Section>{isNarrowed ? tr('IN THIS VIEW') : tr('ACROSS ALL YOUR BILLS')}</Section>
          <BillSums sums={data.summary} />
        </>
      )}
      <ScreenState
        loading={loading && !data}
        error={data ? undefined : error}
        onRetry={() => void reload()}
        skeletonRows={5}
        isEmpty={items.length === 0}
        empty={
          isNarrowed
            ? {
                title: tr('Nothing here'),
                body: tr('Nothing matched. Try a different supplier name, bill number or item.'),
              }
            : {
                title: tr('No purchase bills yet'),
                body: tr(
                  'A purchase bill is a supplier’s bill copied in — item, rate, GST, and the batch for anything that expires. Tap + and write one with the paper in front of you.',
                ),
              }
        }
      >
        <View style={styles.rows}>
          {items.map((bill) => (
            <BillRow key={bill.id} bill={bill} onOpen={() => onOpen(bill.id)} />
          ))}
        </View>
      </ScreenState>
      {total > items.length && (
        <Words tone="quiet">
          {trf(
            'Showing the {0} most recent of {1}. Search to find the rest — the totals above already count them all.',
            items.length,
            total,
          )}
        </Words>
      )}
      <Words tone="quiet">
        {tr(
          'Write a purchase bill here with the supplier’s paper in front of you, take its goods into stock, and pay the supplier from the bill itself. Open a bill for all three.',
        )}
      </Words>
    </>
  )
}

/**
 * The language is read at each call and not once at import, so a change of language reaches the
 * dates.
 */
const shortDay = (day: string): string => dateText(day, getLang(), { yy: true })

/**
 * One bill as a row that opens on a tap, with its own menu of document actions at the right.
 */
function BillRow({ bill, onOpen }: { bill: PurchaseBillSummary; onOpen: () => void }) {
  const { vendorName, billNumber, billDate, itemDescription, receivedAt, in2b } = bill
  // A bill of 118000 paise with 18000 still payable shows ₹180; once nothing is payable it shows
  // the full ₹1,180. The actions menu is given the bill's total in either case.
  const owed = bill.payablePaise > 0 ? bill.payablePaise : bill.totalPaise
  return (
    <DocRow
      title={vendorName || tr('No supplier named')}
      sub={[billNumber, shortDay(billDate), itemDescription].filter(Boolean).join(' · ')}
      amount={formatPaise(owed)}
      tag={billTag(bill)}
      onPress={onOpen}
      right={
        <DocActions
          variant="dots"
          doc={{
            kind: 'PURCHASE_BILL',
            id: bill.id,
            number: billNumber ?? null,
            totalPaise: bill.totalPaise,
            partyName: vendorName ?? undefined,
            contactId: bill.contactId ?? undefined,
          }}
        />
      }
    >
      {receivedAt ? (
        <Words tone="success">{trf('Stock taken in {0}', shortDay(receivedAt))}</Words>
      ) : null}
      {in2b === 'NOT_YET' && <Words tone="warning">{tr('Not in 2B yet')}</Words>}
    </DocRow>
  )
}

const styles = StyleSheet.create({ rows: { gap: 10 } })

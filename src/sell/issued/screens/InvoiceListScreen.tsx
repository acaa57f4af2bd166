/*
 * Draws the phone's bills as a searchable list, with a filter by salesperson and a mode for
 * picking several bills. The search text and the chosen salesperson go into `useBillList`, whose
 * bills, customers and payment sums feed the rows, and whose mergeable bills are what
 * `useSelection` works on. Whether a press opens a bill or picks it depends on that selection.
 * Loading, an empty shop and a search without result are told apart here, because each needs a
 * different message. Permissions decide whether a new bill is offered, and the connection decides
 * about selecting and previewing.
 */
import { useCallback, useRef, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf, trk } from '#/i18n/tr'
import { RefusedRows } from '#/shell/notices/RefusedRows'
import { canDo } from '#/settings/team/rules/canDo'
import { useTeamNames } from '#/settings/team/useTeamNames'
import { invoices } from '#/store/database'
import type { Invoice } from '#/store/records/Invoice'
import { useArriving } from '#/store/useArriving'
import { isLineSlow } from '#/net/slowLine'
import { useConnection } from '#/store/useConnection'
import { useReadAgain } from '#/store/useReadAgain'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { Chips } from '#/ui/compact/Chips'
import { ScreenState } from '#/ui/compact/ScreenState'
import { Backdrop } from '#/ui/surfaces/Backdrop'
import { GlassTop } from '#/ui/surfaces/GlassTop'
import { OnGround, usePlate } from '#/ui/surfaces/plate'
import { useTopInset } from '#/ui/surfaces/useTopInset'
import { fonts, useTheme } from '#/ui/theme/theme'
import { BillRow } from '../list/BillRow'
import { ListHead } from '../list/ListHead'
import { StrandedPayments } from '../list/StrandedPayments'
import { canMerge, useBillList } from '../list/useBillList'
import { useSelection } from '../list/useSelection'
import { LongList } from '#/ui/lists/LongList'
import { column } from '#/ui/column'

interface InvoiceListScreenProps {
  /** Told the bill's id on this phone. */
  onOpen: (billId: string) => void
  /**
   * Offered in the head and on the empty screen, in both places only to those with
   * `billing.write`.
   */
  onNew: () => void
  /** For a bill that is on this phone alone. */
  onEdit?: ((billId: string) => void) | undefined
  /** Where this phone draws a bill itself. */
  onPreview?: ((billId: string) => void) | undefined
  /** Room that the shell needs under the list. */
  bottomPad: number
}

/**
 * Shares its key space with the user ids in the chips. It is turned into null before it reaches
 * `useBillList`.
 */
const EVERYONE = 'all'
const idOf = ({ id }: Invoice): string => id
/**
 * One lasting array, so that the list gets the same data at each drawing while it loads.
 */
const NONE: readonly Invoice[] = []

/** Every bill of this phone, whether or not it has reached the server. */
export function InvoiceListScreen({
  onOpen,
  onNew,
  onEdit,
  onPreview,
  bottomPad,
}: InvoiceListScreenProps) {
  const t = useTheme()
  // The head lies over the list, so its measured height comes back as the list's top padding;
  // without it the first rows would start beneath the head.
  const [topHeight, onTopHeight] = useTopInset('invoices')
  const { online } = useConnection()
  const { me, team } = useTeamNames()
  const isArriving = useArriving()
  const boxes = useMyBoxes()
  const mayBill = canDo(boxes, 'billing.write')
  const [search, setSearch] = useState('')
  const [salesperson, setSalesperson] = useState(EVERYONE)
  const isEveryone = salesperson === EVERYONE
  const list = useBillList(search, isEveryone ? null : salesperson, me)
  const { bills, customers, paid, onAccount, total, pending } = list
  const selection = useSelection(list.mergeable)
  const { picked, toggle } = selection

  // One function for all rows and all drawings, so that a row is drawn only for its own sake.
  const press = useRef<(bill: Invoice) => void>(undefined)
  // Set anew at each drawing, so that `onPress`, which keeps its identity, still sees the current
  // `picked` and `onOpen`. With those captured once in the callback, a press would go on opening
  // bills after selecting had begun.
  press.current = (bill) => (picked ? toggle(bill) : onOpen(bill.id))
  const onPress = useCallback((bill: Invoice) => press.current?.(bill), [])

  // Spaces alone do not count as a search.
  const isAsking = search.trim() !== '' || !isEveryone
  // Bare means no bills at all, not none for this question: with a search or a salesperson set, an
  // empty result must not invite the user to create a first bill.
  const isBare = bills?.length === 0 && !isAsking
  // No bills while records are still arriving counts as loading, so a newly filled phone does not
  // claim that there are none. Once one bill is there, the list is shown even if more are on their
  // way.
  const isLoading = !bills || !customers || (isBare && isArriving)
  const sub = (): string => {
    if (isLoading || total === undefined) return tr('Loading…')
    // With three bills of which one is pending this gives `3 total · 1 awaiting sync`; with none
    // pending the second half falls away.
    const waiting = pending > 0 ? trf(' · {0} awaiting sync', pending) : ''
    return `${trf('{0} total', total)}${waiting}`
  }

  // Selecting needs a connection and at least one bill that can be merged. Rows get `onPreview`
  // when the phone is offline or its line is slow; otherwise `onPrint` stays undefined. The
  // refused and stranded rows sit in the list's header, so they do not depend on which bills the
  // search finds. The salesperson chips appear from a team of two upwards.
  return (
    <View style={[styles.screen, { backgroundColor: t.appBg }]}>
      <Backdrop />
      <GlassTop onHeight={onTopHeight}>
        <ListHead
          sub={sub()}
          search={search}
          onSearch={setSearch}
          selection={selection}
          canSelect={online && (bills?.some(canMerge) ?? false)}
          online={online}
          onNew={mayBill ? onNew : undefined}
        />
      </GlassTop>
      <OnGround value>
        <LongList
          data={isLoading ? NONE : bills}
          keyOf={idOf}
          renderItem={({ item }) => (
            <BillRow
              bill={item}
              customer={customers?.get(item.customerId)}
              paid={paid}
              onAccountPaise={onAccount?.get(item.id) ?? 0}
              isPicked={picked && picked.has(item.id)}
              onPress={onPress}
              onOpen={onOpen}
              onEdit={onEdit}
              onPrint={online && !isLineSlow() ? undefined : onPreview}
            />
          )}
          onEndReached={list.showMore}
          contentContainerStyle={[
            styles.body,
            { paddingTop: topHeight + 12, paddingBottom: bottomPad + 26 },
          ]}
          header={
            <>
              <RefusedRows
                collection={invoices}
                noun={trk('bill')}
                nameOf={({ displayNumber }) => displayNumber}
              />
              <StrandedPayments onOpen={onOpen} />
              {team.length > 1 && (
                <Chips
                  label={tr('Salesperson')}
                  items={[
                    { key: EVERYONE, label: tr('Everyone') },
                    ...team.map(({ userId, name }) => ({
                      key: userId,
                      label: userId === me ? tr('Me') : name,
                    })),
                  ]}
                  value={salesperson}
                  onChange={setSalesperson}
                />
              )}
            </>
          }
          empty={
            <ScreenState
              loading={isLoading}
              isEmpty={isBare}
              empty={{
                title: canDo(boxes, 'billing.read')
                  ? tr('No invoices yet')
                  : tr('Your account cannot see this. Ask the owner.'),
                ...(mayBill && {
                  body: tr('Create your first bill — it works even without internet.'),
                  actionLabel: tr('+ New Invoice'),
                  onAction: onNew,
                }),
              }}
            >
              {search.trim() !== '' && <NoneFound sought={search.trim()} />}
            </ScreenState>
          }
        />
      </OnGround>
    </View>
  )
}

/**
 * Drawn only for a search text that is not blank, since its sentence quotes that text.
 */
function NoneFound({ sought }: { sought: string }) {
  const t = useTheme()
  // Called here and not in the screen, so it is active only while a search has found nothing.
  useReadAgain()
  return (
    <Text style={[styles.none, { color: t.textSecondary }, usePlate()]}>
      {trf('No bill with “{0}” on this phone.', sought)}
    </Text>
  )
}

/**
 * `body` holds only the fixed part of the padding. Top and bottom are added at drawing, as they
 * depend on the head's height and on `bottomPad`.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  body: { ...column, paddingHorizontal: 16 },
  none: { fontFamily: fonts.medium, fontSize: 14, lineHeight: 20, marginTop: 20 },
})

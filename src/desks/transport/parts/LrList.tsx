/*
 * Shows the lorry receipts with search, chips and filters, and lets the user tick several of them
 * for one freight bill. What is asked for and what was loaded live in the LrListState passed in;
 * this component keeps only the screen's modes, the ticks and how many rows are drawn. Tapping a
 * row opens the receipt, or ticks it while picking. Once a bill is made, picking ends and the list
 * is loaded again.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Filters } from '#/desks/kit/Filters'
import { usePicks } from '#/desks/kit/usePicks'
import { tr, trf } from '#/i18n/tr'
import { useBackGuard } from '#/shell/backGuards'
import { useConnection } from '#/store/useConnection'
import { ScreenState } from '#/ui/compact/ScreenState'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Chip } from '#/ui/doc/Chip'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { Note } from '#/ui/doc/Note'
import { PickRow } from '#/ui/signin/PickRow'
import { useGrowing } from '#/ui/useGrowing'
import { Words } from '#/ui/Words'
import { canBeBilled, canPick, goesWith } from '../rules/freightPick'
import type { LorryReceipt } from '../rules/lorryReceipt'
import { lrFiltersOn, OVERDUE_DAYS } from '../rules/lrList'
import { billToName } from './billToName'
import { DeskSections } from './DeskSections'
import { FreightServiceCard } from './FreightServiceCard'
import { LrFilterCard } from './LrFilterCard'
import { LrRowBody } from './LrRowBody'
import { ParcelCode } from './ParcelCode'
import { shareLrSheet } from './shareLrSheet'
import { useFreightBill } from './useFreightBill'
import type { LrChip, LrListState } from './useLrList'

interface LrListProps {
  state: LrListState
  onOpen: (id: string) => void
  onNew: () => void
}

/**
 * Limits the rows drawn at first, not those loaded: with 120 loaded, 50 are drawn and "Show more"
 * stands below them.
 */
const FIRST_ROWS = 50

/**
 * A function and not a constant, so that tr runs at each render and not once when the module
 * loads. The first cell is the value given to setChip, the second its label.
 */
const chips = (): readonly (readonly [LrChip, string])[] => [
  ['unbilled', tr('Not billed')],
  ['BOOKED', tr('Booked')],
  ['IN_TRANSIT', tr('In transit')],
  ['overdue', tr('Overdue for delivery')],
  ['DELIVERED', tr('Delivered')],
  ['CANCELLED', tr('Cancelled')],
  ['all', tr('All')],
]

export function LrList({ state, onOpen, onNew }: LrListProps) {
  const { online } = useConnection()
  const { chip, search, filters, isTyped, list } = state
  const { data, error, loading, reload } = list
  // Three separate modes: a sheet is being made, the parcel box is open, receipts are being
  // ticked. Opening the parcel box doesn't end picking.
  const [isSharing, setSharing] = useState(false)
  const [isOpening, setOpening] = useState(false)
  const [isPicking, setPicking] = useState(false)
  /** The receipts for one freight bill as they were ticked: a search for the next one hides those before. */
  const { picked, toggle, clear } = usePicks<LorryReceipt>(data?.items, state.question, canBeBilled)
  // The chip and the search form the key for the growing count, so another question is counted
  // apart from the one before.
  const [most, showMore] = useGrowing(`${chip} ${search}`, FIRST_ROWS)

  // Mode and ticks are ended together; otherwise old ticks would still be there the next time
  // picking starts.
  const stopPicking = () => {
    setPicking(false)
    clear()
  }
  // While picking, the guard is on with stopPicking as its action, so going back can end the
  // picking instead of leaving the list.
  useBackGuard(isPicking, stopPicking)
  // Runs after the bill is made. The reload is needed because the rows on screen were read before
  // their receipts had a bill.
  const bill = useFreightBill(() => {
    stopPicking()
    void reload()
  })
  const shown = data?.items ?? []
  // The first tick sets the party: its name stands in the card and on the bill request, and
  // goesWith compares the other rows with it. It is undefined while nothing is ticked, which also
  // disables "Make freight bill".
  const [first] = picked
  // Of a list that lacks some, "all" would be untrue.
  const isWhole = data !== undefined && data.pagination.total <= shown.length
  // With 50 rows loaded of a total of 120, isWhole is false, alike is empty and the "Pick all"
  // button stays away. The search runs over all loaded rows, also those still waiting behind "Show
  // more".
  const alike = first && isWhole ? goesWith(first, shown) : []
  // Ticked rows must be taken out, since the button calls toggle on each one left and would untick
  // them. With five alike and two of those ticked, the label says five but three are toggled.
  const left = alike.filter((lr) => !picked.some(({ id }) => id === lr.id))
  // The flag disables the button and changes its label until shareLrSheet is done, so a second tap
  // can't start another sheet meanwhile.
  const share = async () => {
    setSharing(true)
    await shareLrSheet(state.read)
    setSharing(false)
  }
  // Chooses between two empty screens. Only the "unbilled" chip with nothing typed offers to write
  // a new receipt; in other cases an empty list may just mean that the question was too narrow.
  const isNarrowed = isTyped || chip !== 'unbilled'
  return (
    <>
      <DeskSections onOpenLr={onOpen}>
        {!isPicking && bill.mayMake && shown.some(canBeBilled) && (
          <Chip
            label={tr('Pick lorry receipts for a freight bill')}
            onPress={() => setPicking(true)}
          />
        )}
        {!isOpening && <Chip label={tr('Open a parcel')} onPress={() => setOpening(true)} />}
      </DeskSections>
      <Input
        placeholder={tr('Search LR no., place, vehicle, driver, goods or e-way no.')}
        name={tr('Search')}
        value={search}
        onChangeText={state.setSearch}
        autoCapitalize="none"
      />
      <Filters
        chosen={[
          chips().find(([key]) => key === chip)?.[1],
          lrFiltersOn(filters) && tr('Filters (on)'),
        ]}
      >
        <Chips
          options={chips()}
          value={chip}
          onChange={(next) => {
            // Another chip drops the ticks, though picking itself stays on. A changed search
            // doesn't clear them here, so receipts found by several searches can go on one bill.
            state.setChip(next)
            clear()
          }}
        />
        <LrFilterCard filters={filters} onChange={state.setFilters} />
        <Btn
          kind="ghost"
          label={isSharing ? tr('Working…') : tr('Download as spreadsheet')}
          disabled={isSharing || !online || data?.items.length === 0}
          onPress={() => void share()}
        />
      </Filters>
      {chip === 'overdue' && (
        <Note>
          {trf(
            'Still booked or on the road more than {0} days after the LR date. The oldest is first.',
            OVERDUE_DAYS,
          )}
        </Note>
      )}
      <ParcelCode
        isShown={isOpening}
        onOpen={onOpen}
        onSearch={(number) => {
          // The parcel may be of a receipt that is billed already.
          state.setChip('all')
          state.setSearch(number)
        }}
      />
      {isPicking && (
        <Card gap={10}>
          <Words>
            {first
              ? trf('Freight bill to {0} · {1} picked', billToName(first), picked.length)
              : tr('Pick the lorry receipts of one party for one freight bill.')}
          </Words>
          {first && left.length > 0 && (
            <Btn
              kind="ghost"
              label={trf('Pick all {0} of {1}', alike.length, billToName(first))}
              disabled={bill.busy}
              onPress={() => left.forEach(toggle)}
            />
          )}
          <View style={styles.pair}>
            <Btn
              kind="ghost"
              flex={1}
              label={tr('Not now')}
              disabled={bill.busy}
              onPress={stopPicking}
            />
            <Btn
              flex={1}
              label={bill.busy ? tr('Working…') : tr('Make freight bill')}
              disabled={bill.busy || !first}
              onPress={() =>
                first &&
                bill.ask(
                  picked.map(({ id }) => id),
                  billToName(first),
                )
              }
            />
          </View>
        </Card>
      )}
      <ScreenState
        loading={loading && !data}
        error={data ? undefined : error}
        onRetry={() => void reload()}
        skeletonRows={4}
        isEmpty={shown.length === 0}
        empty={
          isNarrowed
            ? {
                title: tr('No lorry receipts match'),
                body: tr('Try another word, or another filter above.'),
              }
            : {
                title: tr('No lorry receipts to bill'),
                body: tr('Write a lorry receipt when you book a consignment.'),
                actionLabel: tr('+ New lorry receipt'),
                onAction: onNew,
              }
        }
      >
        {shown.slice(0, most).map((lr) =>
          isPicking ? (
            <Card key={lr.id}>
              <PickRow
                on={picked.some(({ id }) => id === lr.id)}
                onToggle={() => toggle(lr)}
                disabled={bill.busy || !canPick(lr, picked)}
                label={lr.number}
              >
                <LrRowBody lr={lr} />
              </PickRow>
            </Card>
          ) : (
            <Card key={lr.id} onPress={() => onOpen(lr.id)}>
              <LrRowBody lr={lr} />
            </Card>
          ),
        )}
        {shown.length > most && <Btn kind="ghost" label={tr('Show more')} onPress={showMore} />}
        {data && data.pagination.total > shown.length && (
          <Words>
            {trf(
              'Showing the newest {0} of {1} — search to find the others.',
              shown.length,
              data.pagination.total,
            )}
          </Words>
        )}
      </ScreenState>
      <FreightServiceCard />
    </>
  )
}

const styles = StyleSheet.create({
  pair: { flexDirection: 'row', gap: 8 },
})

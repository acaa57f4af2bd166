import { useState } from 'react'
import { todayIso } from '#/billing/calendarDay'
import { useFirst } from '#/books/reports/parts/useFirst'
import { tr, trc } from '#/i18n/tr'
import { ScreenState } from '#/ui/compact/ScreenState'
import { Btn } from '#/ui/doc/Btn'
import { Chips } from '#/ui/doc/Chips'
import { Note } from '#/ui/doc/Note'
import { DatePick } from '#/ui/form/DatePick'
import { FormLabel } from '#/ui/form/FormLabel'
import { useLoad } from '#/ui/page/useLoad'
import { useReloadOnceSent } from '#/desks/retail/parts/useReloadOnceSent'
import { listMandiSales, mandiRateBoard } from '#/desks/mandi/client'
import { QuickFloor } from './QuickFloor'
import { RateBoardCard } from './RateBoardCard'
import { SaleRow } from './SaleRow'

const STATUSES = ['all', 'unbilled', 'billed', 'cancelled'] as const
type Status = (typeof STATUSES)[number]

const wordOf = (status: Status): string =>
  ({
    all: tr('All'),
    unbilled: tr('Not billed'),
    billed: trc('sale', 'Billed'),
    cancelled: tr('Cancelled'),
  })[status]

interface SalesListProps {
  onLot: (lotId: string) => void
  onBill: (invoiceId: string) => void
  onBack: () => void
  /** Something was sold, or was not after all. */
  onChanged: () => void
}

/** The auction: selling lot after lot, the rates of a day, and every sale. */
export function SalesList({ onLot, onBill, onBack, onChanged }: SalesListProps) {
  const [isFloorOpen, setFloorOpen] = useState(false)
  const [day, setDay] = useState(() => todayIso())
  const [status, setStatus] = useState<Status>('all')
  const { data, error, reload } = useLoad(
    () => listMandiSales({ day, ...(status !== 'all' && { status }) }),
    [day, status],
  )
  const board = useLoad(() => mandiRateBoard(day), [day])
  useReloadOnceSent(reload)
  useReloadOnceSent(board.reload)
  const { first, more } = useFirst(data?.items ?? [])
  const again = () => {
    void reload()
    void board.reload()
    onChanged()
  }
  return (
    <>
      <Note>
        {tr(
          "Every sale of a lot to a buyer. Sell from a lot's page; bill each buyer from Buyer bills.",
        )}
      </Note>
      <Btn
        kind={isFloorOpen ? 'ghost' : 'primary'}
        label={isFloorOpen ? tr('Close the quick auction floor') : tr('Quick auction floor')}
        onPress={() => setFloorOpen(!isFloorOpen)}
      />
      {isFloorOpen && <QuickFloor onBack={onBack} onSold={again} />}
      <RateBoardCard day={day} board={board} />
      <FormLabel>{tr('Sale day')}</FormLabel>
      <DatePick
        name=""
        label={tr('Sale day')}
        hint={tr('Every day')}
        value={day}
        onChange={setDay}
      />
      <Chips
        options={STATUSES.map((one) => [one, wordOf(one)] as const)}
        value={status}
        onChange={setStatus}
      />
      <ScreenState
        loading={!data && !error}
        error={error}
        skeletonRows={4}
        onRetry={() => void reload()}
        isEmpty={data?.items.length === 0}
        empty={{
          title: tr('No sales here'),
          body: tr('Open a lot from Arrivals and sell it to a buyer at the auction rate.'),
        }}
      >
        {first.map((sale) => (
          <SaleRow
            key={sale.id}
            s={sale}
            onBill={onBill}
            onChanged={again}
            onLot={() => onLot(sale.lotId)}
          />
        ))}
        {more}
      </ScreenState>
    </>
  )
}

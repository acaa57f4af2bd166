/*
 * Shows the list of sales orders beside the one that is open, which may be a new order, an order
 * being read or an order being edited. useOpenRecord holds which of these it is, and the buttons
 * in the list and in the record move between them. List and record load separately, so a saved
 * change has to reach both: `changed` turns the record back to reading and reloads the list, while
 * OneOrder looks after its own copy.
 */
import { tr } from '#/i18n/tr'
import { TRADE_WORDS } from '#/trade/data/words'
import { useTemplate } from '#/trade/useTemplate'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { DocFrame } from '#/ui/doc/DocFrame'
import { useNews } from '#/desks/kit/news'
import { errText } from '#/ui/doc/errText'
import { Note } from '#/ui/doc/Note'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { ListAndRecord } from '#/ui/panes/ListAndRecord'
import { useOpenRecord } from '#/documents/sales/parts/useOpenRecord'
import { WhileOnline } from '#/documents/sales/parts/WhileOnline'
import { getSalesOrder, listSalesOrders, type SalesOrder } from '#/documents/orders/client'
import { OrderList } from '../parts/OrderList'
import { useOrderRows } from '../parts/useOrderRows'
import { OrderDetail } from './OrderDetail'
import { OrderForm } from './OrderForm'

interface SalesOrdersScreenProps {
  /** The same for as long as the screen is open. */
  visit: object
  onBack: () => void
  onOpenInvoice: (invoiceId: string) => void
  openId?: string | undefined
  /**
   * Has an effect only together with `openId`.
   */
  openEdit?: boolean | undefined
}

/**
 * A function and not a constant, so that tr runs at each drawing; a constant would keep the
 * language that was set when the module loaded.
 */
const offlineWords = (): string =>
  tr(
    'Sales orders are kept and priced on the server, so they can only be made and read online. Reconnect to see them.',
  )

/** The trade's own words for orders, where it has some. */
function useTitles() {
  // A trade counts as having its own words only if its `salesOrders` differs from that of the
  // trade `other`. The title for a new order follows the same test, so a trade that differs in
  // `newSalesOrder` alone still gets the general words. The slice drops two characters, the plus
  // and the space after it, so a translation has to begin with both.
  const { salesOrders, newSalesOrder } = useTemplate().words
  const isOwn = salesOrders !== TRADE_WORDS.other.salesOrders
  return {
    list: isOwn ? tr(salesOrders) : tr('Sales orders'),
    // Those words begin with a plus, as a button does.
    new: isOwn ? tr(newSalesOrder).slice(2) : tr('New sales order'),
    one: tr('Sales order'),
  }
}

/** What customers have ordered, to be billed when the goods go. */
export function SalesOrdersScreen(props: SalesOrdersScreenProps) {
  const { visit, onBack, onOpenInvoice, openId, openEdit = false } = props
  const titles = useTitles()
  const list = useLoadOnline(listSalesOrders, [])
  const { online, reload } = list
  const first = openId ? { id: openId, edit: openEdit } : null
  const { open, show, choose, back } = useOpenRecord(visit, first)
  // Runs after a new order, an edit and a change made while reading. Setting edit to false is what
  // closes the form; the reload is not awaited, so the list may show the old state for a moment.
  const changed = ({ id }: SalesOrder) => {
    show({ id, edit: false })
    void reload()
  }
  // The key joins the id and the edit flag, so going from reading to editing or back mounts
  // OneOrder anew and loads the order again. Without the flag in it, the order read after a save
  // would be the copy loaded before.
  const record =
    open === 'new' ? (
      <OrderForm title={titles.new} online={online} onBack={back} onSaved={changed} />
    ) : (
      open && (
        <OneOrder
          key={`${open.id} ${open.edit}`}
          id={open.id}
          title={titles.one}
          isEditing={open.edit}
          onBack={back}
          onEdit={() => show({ id: open.id, edit: true })}
          onChanged={changed}
          onOpenInvoice={onOpenInvoice}
        />
      )
    )
  return (
    <ListAndRecord
      list={
        <DocFrame
          title={titles.list}
          sub={tr('Ordered, not billed yet')}
          onBack={onBack}
          online={online}
          action={{ label: tr('New'), onPress: () => choose('new') }}
        >
          {online ? (
            <OrderList
              list={list}
              onOpen={(id) => choose({ id, edit: false })}
              onNew={() => choose('new')}
            />
          ) : (
            <Note>{offlineWords()}</Note>
          )}
        </DocFrame>
      }
      record={record}
      onClose={back}
    />
  )
}

interface OneOrderProps {
  id: string
  title: string
  isEditing: boolean
  onBack: () => void
  onEdit: () => void
  onChanged: (order: SalesOrder) => void
  onOpenInvoice: (invoiceId: string) => void
}

function OneOrder(props: OneOrderProps) {
  const { id, title, isEditing, onBack, onEdit, onChanged, onOpenInvoice } = props
  const loaded = useLoadOnline(() => getSalesOrder(id), [id])
  const { data: order, error, online, reload, setData } = loaded
  useNews(reload)
  const rows = useOrderRows(order)
  // The form waits for both the order and its rows, as its first draft is made from them; until
  // then the loading or error view below is drawn. This return also comes before WhileOnline, so a
  // form in use is not replaced by the offline note, and is told of the lost connection through
  // `online`.
  if (isEditing && order && rows) {
    return (
      <OrderForm
        title={title}
        existing={order}
        existingRows={rows}
        online={online}
        onBack={onBack}
        onSaved={onChanged}
      />
    )
  }
  // The order is looked at before the error, so if a reload fails while the earlier order is still
  // held, that order stays on view.
  return (
    <DocFrame title={title} sub={tr('Ordered, not billed yet')} onBack={onBack} online={online}>
      <WhileOnline online={online} note={offlineWords()}>
        {order && rows ? (
          <OrderDetail
            order={order}
            rows={rows}
            onEdit={onEdit}
            onTaken={(taken) => {
              // While reading, edit is false already, so `onChanged` leaves the key as it was and
              // nothing mounts anew. The order just returned must be put in place here, or the old
              // one would stay on the screen.
              setData(taken)
              onChanged(taken)
            }}
            onOpenInvoice={onOpenInvoice}
          />
        ) : error ? (
          <ErrorState error={error} body={errText(error)} onRetry={() => void reload()} />
        ) : (
          <LoadingRows rows={3} />
        )}
      </WhileOnline>
    </DocFrame>
  )
}

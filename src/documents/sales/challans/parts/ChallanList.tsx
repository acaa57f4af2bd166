/*
 * Shows the delivery challans under a row of status filters, with a reminder on goods that are out
 * on approval. The caller owns both the loaded list and the chosen filter; a press on a chip or a
 * row only reports back through the callbacks. For each challan the second line of its row is put
 * together from number, day, reason, item count and reminder.
 */
import { indiaDay } from '#/billing/indiaDay'
import { tr, trf } from '#/i18n/tr'
import { DocActions } from '#/sell/issued/share/DocActions'
import { useTradeView } from '#/trade/useTradeView'
import { Chips } from '#/ui/doc/Chips'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import type { LoadState } from '#/ui/page/useLoad'
import { useToday } from '#/ui/useToday'
import type { DeliveryChallan } from '#/documents/sales/client'
import { ListRows } from '#/documents/sales/parts/ListRows'
import { partyName } from '#/documents/sales/rules/partyName'
import { approvalDue } from '../rules/approvalDue'
import { challanDoc, challanTag } from '../rules/challanDoc'
import { reasonText } from '../rules/reasonText'

export type ChallanFilter = DeliveryChallan['status'] | 'ALL'

interface ChallanListProps {
  /**
   * Without setData the list can be shown but not rewritten from here.
   */
  list: Omit<LoadState<{ items: readonly DeliveryChallan[] }>, 'setData'>
  filter: ChallanFilter
  onFilter: (filter: ChallanFilter) => void
  onOpen: (id: string) => void
  onNew: () => void
}

/**
 * Goods sent on approval on 10 January have to be billed by 10 July. From 10 June the row says
 * "Bill it by", and from 11 July "Bill was due on"; on 10 July itself it is not late yet. Before
 * June, and for challans that approvalDue answers with null, there is no text.
 */
function dueText(challan: DeliveryChallan, today: string): string | null {
  const due = approvalDue(challan, today)
  if (!due || due.state === 'open') return null
  return due.state === 'due'
    ? trf('Bill was due on {0}', fmtDay(due.by))
    : trf('Bill it by {0}', fmtDay(due.by))
}

export function ChallanList({ list, filter, onFilter, onOpen, onNew }: ChallanListProps) {
  const trade = useTradeView()
  // The day in India, as approvalDue also takes the day of dispatch there; days from two time
  // zones could shift the reminder by one.
  const today = indiaDay(useToday())
  // Built during render, since tr answers in the language that is set when it is called.
  const filters: readonly (readonly [ChallanFilter, string])[] = [
    ['ALL', tr('All')],
    ['DRAFT', tr('Draft')],
    ['DISPATCHED', tr('Dispatched')],
    ['CANCELLED', tr('Cancelled')],
  ]
  const about = (challan: DeliveryChallan): string => {
    const count = challan.lines.length
    return dotted([
      challan.challanNumber ?? tr('Not numbered yet'),
      fmtDay(challan.challanDate),
      reasonText(trade, challan.reason),
      count === 1 ? tr('1 item') : trf('{0} items', count),
      dueText(challan, today),
    ])
  }
  return (
    <>
      <Chips options={filters} value={filter} onChange={onFilter} />
      <ListRows
        list={list}
        of={filter}
        empty={{
          title: tr('No challans here'),
          body: tr(
            'A challan sends goods out without billing them — for approval, job work or a line sale.',
          ),
          actionLabel: tr('+ New challan'),
          onAction: onNew,
        }}
        renderRow={(challan) => (
          <DocRow
            key={challan.id}
            title={partyName(challan.buyerSnapshot, tr('Customer'))}
            sub={about(challan)}
            tag={challanTag(challan.status)}
            onPress={() => onOpen(challan.id)}
            right={<DocActions variant="dots" doc={challanDoc(challan)} />}
          />
        )}
      />
    </>
  )
}

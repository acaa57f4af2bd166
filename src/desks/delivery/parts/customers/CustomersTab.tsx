/*
 * Lists the delivery customers by status and by search words. Filter and search text together name
 * the list to load; for a search, the kept list of the same filter can stand in, narrowed on the
 * phone by the same words. The result goes to the rows or to one of two empty states, depending on
 * whether anything was narrowed.
 */
import { Answer } from '#/desks/kit/Answer'
import { Filters } from '#/desks/kit/Filters'
import { readWhole } from '#/desks/kit/rules/readWhole'
import { useVisitState } from '#/desks/kit/useVisitState'
import { searchText } from '#/billing/searchText'
import { useFirst } from '#/books/reports/parts/useFirst'
import { tr, trf, trk } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Chips } from '#/ui/doc/Chips'
import { DocRow } from '#/ui/doc/DocRow'
import { Input } from '#/ui/doc/Input'
import { dotted } from '#/ui/dotted'
import { usePaused } from '#/ui/page/usePaused'
import { Words } from '#/ui/Words'
import { listDeliveries } from '../../client'
import type { DeliveryStatus } from '../../rules/days'
import { rhythmLine } from '../../rules/rhythm'
import type { SubscriptionList, SubscriptionRow } from '../../types/subscriptions'
import { KeptNote } from '../KeptNote'
import { DELIVERY_STATUS_WORDS, quantityText, tagOf } from '../texts'
import { useKept } from '../useKept'

interface CustomersTabProps {
  online: boolean
  onOpen: (id: string) => void
  onNew: () => void
}

/**
 * 'open' is no status of a row but a filter of its own, and it is sent to the server in the status
 * field like the others.
 */
type Filter = 'open' | DeliveryStatus
const STATUSES = ['ACTIVE', 'PAUSED', 'STOPPED', 'ENDED'] as const

/**
 * Held as a key at module level and translated only while rendering, here and in the cans tab.
 */
export const NOT_READ = trk(
  'This list has not been read on this phone yet. Connect once to read it.',
)

/** Four digits are those of a phone, which the list does not have. */
const IS_PHONE = /\d{4}/

/** As the server finds them. */
function searched(whole: SubscriptionList, asked: string): SubscriptionList | null {
  // Null says that the kept list cannot answer, which differs from an empty result: '98765' may be
  // somebody's phone, while 'sector 12' can still be looked up here.
  if (IS_PHONE.test(asked)) return null
  // Each word has to occur somewhere, in any order and in any of the three fields, so 'north mil'
  // finds milk on the route North.
  const words = searchText(asked).split(/\s+/)
  const items = whole.items.filter(({ customerName, productName, route }) => {
    // join writes null fields as empty text, so a missing route does not match the word 'null'.
    const text = searchText([customerName, productName, route].join(' '))
    return words.every((word) => text.includes(word))
  })
  // Everything but the items is carried over, so the counts stay those of the whole list and do
  // not shrink with the search.
  return { ...whole, items }
}

/** All households of the round. */
export function CustomersTab({ online, onOpen, onNew }: CustomersTabProps) {
  const [filter, setFilter] = useVisitState<Filter>('deliveries', () => 'open')
  const [search, setSearch] = useVisitState('searched delivery', () => '')
  // The box shows `search` at once, while loading goes by this slower copy, so that not every
  // keystroke starts a read.
  const asked = usePaused(search.trim())
  // The key is in lower case so that 'Milk' and 'milk' share one entry; the request carries the
  // text as typed.
  const load = useKept(
    ['customers', filter, asked.toLowerCase()],
    () => readWhole((page) => listDeliveries({ status: filter, search: asked, page })),
    {
      of: ['customers', filter, ''],
      // Works on the list named by `of`, the one of this filter without a search.
      pick: (whole) => searched(whole, asked),
      isSearched: asked !== '',
    },
  )
  const counts = load.data?.counts
  const filters: readonly (readonly [Filter, string])[] = [
    ['open', tr('All running')],
    ...STATUSES.map((status) => {
      const word = tr(DELIVERY_STATUS_WORDS[status].label)
      // Until the counts are there the label is the bare word; after that a status without a count
      // shows 0.
      return [status, counts ? `${word} (${counts[status] ?? 0})` : word] as const
    }),
  ]
  return (
    <>
      <Filters chosen={[filters.find(([key]) => key === filter)?.[1]]}>
        <Chips<Filter> options={filters} value={filter} onChange={setFilter} />
      </Filters>
      <Input
        placeholder={tr('Name, phone, item or route')}
        name=""
        aria-label={tr('Search delivery customers')}
        value={search}
        onChangeText={setSearch}
        style={{ marginBottom: 8 }}
      />
      <KeptNote at={load.at} online={online} />
      <Answer load={load} rows={5} offline={tr(NOT_READ)}>
        {({ items }) =>
          items.length > 0 ? (
            <Rows items={items} onOpen={onOpen} />
          ) : search.trim() !== '' || filter !== 'open' ? (
            <EmptyState
              title={tr('Nobody here.')}
              body={tr('Try another word, or another filter above.')}
            />
          ) : (
            <EmptyState
              title={tr('No delivery customers yet')}
              body={tr(
                'Add a customer, the item they take and how much a day: the morning sheet fills in by itself.',
              )}
              {...(online && { actionLabel: tr('+ Add delivery customer'), onAction: onNew })}
            />
          )
        }
      </Answer>
    </>
  )
}

function Rows({ items, onOpen }: { items: SubscriptionRow[]; onOpen: (id: string) => void }) {
  // Only the first 100 rows are drawn to begin with, and `more` stands below them for the rest.
  const { first, more } = useFirst(items, 100)
  return (
    <>
      {first.map((row) => (
        <DocRow
          key={row.id}
          title={row.customerName ?? '—'}
          sub={dotted([row.productName, quantityText(row), rhythmLine(row)])}
          tag={tagOf(DELIVERY_STATUS_WORDS[row.status])}
          onPress={() => onOpen(row.id)}
        >
          {row.route !== null && (
            <Words tone="quiet">{dotted([row.route, trf('No. {0}', row.routeOrder)])}</Words>
          )}
        </DocRow>
      ))}
      {more}
    </>
  )
}

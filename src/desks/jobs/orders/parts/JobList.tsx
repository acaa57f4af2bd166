/*
 * Shows the jobs of the shop behind a row of filter chips. The state lives in useJobList: the
 * chosen kind, the filter, the search and the loaded page. JobList draws the chips and picks the
 * view; the board, the calendar and the karigar pay take the place of the list, and for the other
 * filters Found draws the search box and the rows. The counts on the chips come with the loaded
 * list, so they are missing while another view is open.
 */
import { indiaDay } from '#/billing/indiaDay'
import { tr, trc, trf, trk } from '#/i18n/tr'
import { Answer } from '#/desks/kit/Answer'
import { useConnection } from '#/store/useConnection'
import { EmptyState } from '#/ui/compact/EmptyState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { useToday } from '#/ui/useToday'
import { Words } from '#/ui/Words'
import { JobBoardView } from '../../garage/parts/JobBoardView'
import { DeadlineReminders } from '../../kinds/parts/DeadlineReminders'
import { EventCalendar } from '../../kinds/parts/EventCalendar'
import { KarigarPayCard } from '../../kinds/parts/KarigarPayCard'
import { useJobWords } from '../../parts/useJobWords'
import type { JobKind } from '../../rules/kindsFor'
import type { JobListPage } from '../../client'
import { JobRow } from './JobRow'
import { type JobFilter, type JobListState, useJobList } from './useJobList'

interface JobListProps {
  onOpen: (jobId: string) => void
  /** For whoever may take something in. */
  onNew: (() => void) | undefined
}

/**
 * Holds keys for translation, which tr turns into words only when the chips are drawn. The Record
 * type makes a JobKind without a word a type error.
 */
const KIND_WORDS: Readonly<Record<JobKind, string>> = {
  TAILOR: trk('Tailoring orders'),
  EVENT: trk('Event bookings'),
  PRINT: trk('Print jobs'),
}

type Counts = NonNullable<JobListPage['openCounts']>

/**
 * A count of 3 with "Open ({0})" gives "Open (3)". A count of 0 gives the bare word, which is also
 * what stands there before the counts are loaded.
 */
const counted = (word: string, template: string, count: number): string =>
  count > 0 ? trf(template, count) : tr(word)

/**
 * The chips depend on the trade and on the kinds of job, so two shops can see different rows of
 * them.
 */
function filtersOf({ trade, kinds, kind }: JobListState, counts: Counts) {
  // With no kind chosen, it asks whether the shop does that kind at all. With TAILOR chosen in a
  // shop that also does events, the karigar pay is offered and the calendar is not.
  const has = (one: JobKind) => (kind === '' ? kinds.includes(one) : kind === one)
  // A status that is missing from the counts is 0. Two received and three in progress make "Open
  // (5)", since that filter covers both.
  const { RECEIVED = 0, IN_PROGRESS = 0, READY = 0 } = counts
  const filters: (readonly [JobFilter, string] | false)[] = [
    trade === 'automobile' && ['board', tr('Board')],
    ['working', counted(trk('jobs|Open'), trk('Open ({0})'), RECEIVED + IN_PROGRESS)],
    ['READY', counted(trk('Ready'), trk('Ready ({0})'), READY)],
    ['DELIVERED', trc('goods', 'Delivered')],
    ['CANCELLED', tr('Cancelled')],
    ['all', tr('All')],
    has('EVENT') && ['calendar', tr('Calendar')],
    has('TAILOR') && ['karigar', tr('Karigar pay')],
  ]
  // Takes out the entries that were switched off as false, so that Chips gets only pairs of value
  // and label.
  return filters.filter((one) => one !== false)
}

/** The jobs of the shop, by their step or in the way in which its trade looks at them. */
export function JobList({ onOpen, onNew }: JobListProps) {
  const { online } = useConnection()
  const state = useJobList()
  const { trade, kinds, kind, setKind, filter, setFilter, isList, list } = state
  // Comes after the hooks, whose order must not change when the connection drops or returns.
  if (!online) return null
  return (
    <>
      {trade === 'other' && <DeadlineReminders onOpen={onOpen} />}
      {trade === 'services' && kinds.length > 1 && (
        <Chips<JobKind | ''>
          options={[['', tr('All')], ...kinds.map((one) => [one, tr(KIND_WORDS[one])] as const)]}
          value={kind}
          onChange={setKind}
        />
      )}
      <Chips<JobFilter>
        options={filtersOf(state, (isList && list.data?.openCounts) || {})}
        value={filter}
        onChange={setFilter}
      />
      {filter === 'board' && <JobBoardView onOpen={onOpen} />}
      {filter === 'calendar' && <EventCalendar onOpen={onOpen} />}
      {filter === 'karigar' && <KarigarPayCard />}
      {isList && <Found state={state} onOpen={onOpen} onNew={onNew} />}
    </>
  )
}

function Found({ state, onOpen, onNew }: JobListProps & { state: JobListState }) {
  const { kind, filter, search, setSearch, isTyping, list } = state
  // An empty kind means all kinds, and useJobWords is given null for it.
  const words = useJobWords(kind || null)
  // Worked out once and handed to each row, so that the whole list judges lateness by the same day
  // in India.
  const today = indiaDay(useToday())
  const counts = list.data?.openCounts
  // Tells the two empty lists apart. With the working filter and a blank search, where spaces
  // count as blank, there are simply no open jobs, and a new one is offered. Otherwise the search
  // or filter may be hiding some, so the text says that nothing matches.
  const isNarrowed = search.trim() !== '' || filter !== 'working'
  // While the person is still typing, placeholder rows stand in for the answer, so that old
  // results are not taken for those of the new search. If 50 jobs came and the total is 120, the
  // last line says that 50 of 120 are shown.
  return (
    <>
      {counts && (
        <Words>
          {trf(
            'Received {0} · Working on it {1} · Ready {2}',
            counts.RECEIVED ?? 0,
            counts.IN_PROGRESS ?? 0,
            counts.READY ?? 0,
          )}
        </Words>
      )}
      <Input
        placeholder={trf(
          'Search number, customer, {0} or {1}',
          words.item.toLowerCase(),
          // "vehicle no.", but "IMEI / serial no."
          words.serial.replace(/^[A-Z](?=[a-z])/, (letter) => letter.toLowerCase()),
        )}
        name=""
        value={search}
        onChangeText={setSearch}
        style={{ marginVertical: 8 }}
      />
      {isTyping ? (
        <LoadingRows rows={4} />
      ) : (
        <Answer load={list}>
          {({ items, pagination }) => (
            <>
              {items.length === 0 &&
                (isNarrowed ? (
                  <EmptyState
                    title={tr('No job orders match')}
                    body={tr('Try another word, or another filter above.')}
                  />
                ) : (
                  <EmptyState
                    title={tr('No open job orders')}
                    body={tr('Write a job ticket when a customer leaves something for repair.')}
                    {...(onNew && { actionLabel: tr('+ New job order'), onAction: onNew })}
                  />
                ))}
              {items.map((job) => (
                <JobRow key={job.id} job={job} today={today} onPress={() => onOpen(job.id)} />
              ))}
              {pagination.total > items.length && (
                <Words tone="quiet">
                  {trf(
                    'Showing the newest {0} of {1} — search to find the others.',
                    items.length,
                    pagination.total,
                  )}
                </Words>
              )}
            </>
          )}
        </Answer>
      )}
    </>
  )
}

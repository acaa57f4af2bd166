/*
 * Lists the enrolled and finds one by typed words, by filter or by a scanned card. The search
 * text, status and class are held here; the list is asked for again once typing pauses or a filter
 * changes. A scan or the search key also looks the text up as a card number and opens the
 * enrolment directly when one is found. The two differ in what they tell: a scan reports a miss or
 * a failure, the search key stays quiet.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useFirst } from '#/books/reports/parts/useFirst'
import { Answer } from '#/desks/kit/Answer'
import { Filters } from '#/desks/kit/Filters'
import { useWhole } from '#/desks/kit/useWhole'
import { ScanButton } from '#/devices/scan/ScanButton'
import { tr, trf } from '#/i18n/tr'
import { isLost } from '#/net/refusals'
import { alert } from '#/platform/alert'
import { EmptyState } from '#/ui/compact/EmptyState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Chips } from '#/ui/doc/Chips'
import { errText } from '#/ui/doc/errText'
import { Input } from '#/ui/doc/Input'
import { useLoad } from '#/ui/page/useLoad'
import { usePaused } from '#/ui/page/usePaused'
import { cleanScan, scanOutcome } from '#/ui/reader/rules/scan'
import { listEnrolmentClasses, listEnrolments } from '../../client'
import type { DeskProps } from '../../parts/deskProps'
import {
  CARD_KEYS,
  ENROLMENT_STATUSES,
  type EnrolmentRow,
  type EnrolmentsPage,
  type EnrolmentStatus,
  STATUS_WORDS,
} from '../../rules/enrolment'
import { EnrolRow } from './EnrolRow'

interface EnrolListProps extends DeskProps {
  onOpen: (id: string) => void
  /**
   * Offered only when the list is empty with no search and no filter set.
   */
  onNew: () => void
}

/**
 * "open" is a filter of its own beside the statuses; its chip reads "All" and carries no number.
 */
type Filter = 'open' | EnrolmentStatus

const filtersOf = (
  counts: EnrolmentsPage['counts'] | undefined,
): readonly (readonly [Filter, string])[] => [
  ['open', tr('All')],
  ...ENROLMENT_STATUSES.map((status) => {
    // Until the counts are known the chip shows the word alone; with a count of 12 it gets "(12)"
    // after it.
    const word = tr(STATUS_WORDS[status])
    return [status, counts ? `${word} (${counts[status]})` : word] as const
  }),
]

/**
 * One entry for each card key, undefined where the member has none, for scanOutcome to compare
 * with the code.
 */
const cardsOf = ({ tradeFields }: EnrolmentRow) => CARD_KEYS.map((key) => tradeFields?.[key])

/** Whose card it is. */
const findByCard = async (code: string) =>
  scanOutcome((await listEnrolments({ search: code })).items, code, cardsOf)

/** Who types a name and presses the keyboard's search key has the list before them: nothing is missing. */
async function openTyped(text: string, onOpen: (id: string) => void): Promise<void> {
  const code = cleanScan(text)
  // A failed request is turned into null and so treated like no match: the list stays as it is.
  // Text that cleans to nothing is not asked about.
  const outcome = code ? await findByCard(code).catch(() => null) : null
  if (outcome?.kind === 'found') onOpen(outcome.row.id)
}

/**
 * Expects a code that was already cleaned. It catches its own failures, which lets the caller
 * start it without waiting.
 */
async function openScanned(code: string, onOpen: (id: string) => void): Promise<void> {
  try {
    const outcome = await findByCard(code)
    // Only a single match opens. Several cards with one number are told as such, so the desk never
    // lands on a guessed member.
    if (outcome.kind === 'found') onOpen(outcome.row.id)
    else if (outcome.kind === 'many') {
      alert(tr('Not found'), trf('More than one card has the number {0}.', code))
    } else if (outcome.kind === 'none') {
      alert(tr('Not found'), trf('No card has the number {0}.', code))
    }
  } catch (error) {
    // What could not be asked is not told as nothing.
    alert(isLost(error) ? tr('That did not work') : tr('Not found'), errText(error))
  }
}

/** Everybody who is enrolled, by name, card or class. */
export function EnrolList({ words, sections, onOpen, onNew }: EnrolListProps) {
  const [status, setStatus] = useState<Filter>('open')
  const [classBatch, setClass] = useState('')
  const [search, setSearch] = useState('')
  // Follows the search box after a pause. The list depends on this value and not on each key
  // pressed.
  const asked = usePaused(search)
  const load = useWhole<EnrolmentRow, EnrolmentsPage>(
    (page) => listEnrolments({ page, status, search: asked, classBatch }),
    [status, asked, classBatch],
  )
  // The hook must run on every render, so a desk without coaching passes null instead of skipping
  // the call; the class chips then have no data to show.
  const classes = useLoad(sections.includes('coaching') ? () => listEnrolmentClasses() : null)
  // Kept apart from the load, whose data can be missing between answers. Setting it during render
  // is allowed in React for a component's own state; the comparison before it stops the loop once
  // both are the same object.
  const [counts, setCounts] = useState(load.data?.counts)
  // The figures stay on the chips while the next answer is on its way.
  if (load.data && load.data.counts !== counts) setCounts(load.data.counts)
  const filters = filtersOf(counts)
  // Tells an empty result from an empty register: the first suggests another word or filter, the
  // second offers to enrol somebody.
  const isNarrowed = search.trim() !== '' || status !== 'open' || classBatch !== ''
  // The answer is drawn only when the typed text and the asked text agree, spaces at the ends
  // aside. With "abc" typed and "ab" asked, loading rows stand in, so the old list is not taken
  // for the new one.
  return (
    <>
      <Filters chosen={[filters.find(([key]) => key === status)?.[1], classBatch]}>
        <Chips<Filter> options={filters} value={status} onChange={setStatus} />
        {classes.data && classes.data.items.length > 0 && (
          <Chips
            options={[
              ['', tr('All classes')],
              ...classes.data.items.map(({ name }) => [name, name] as const),
            ]}
            value={classBatch}
            onChange={setClass}
          />
        )}
      </Filters>
      <View style={styles.search}>
        <Input
          placeholder={tr('Name, phone, member / account no. or student')}
          name={tr(words.search)}
          value={search}
          onChangeText={setSearch}
          onSubmitEditing={() => void openTyped(search, onOpen)}
          returnKeyType="search"
          style={styles.grow}
        />
        <ScanButton
          compact
          title={tr('Scan the card')}
          onCode={(code) => {
            const text = cleanScan(code)
            // A scan that cleans to nothing changes neither the search box nor the list.
            if (!text) return null
            // The code also goes into the search box, so the list narrows to it even when no
            // single card is found.
            setSearch(text)
            void openScanned(text, onOpen)
            return text
          }}
        />
      </View>
      {search.trim() === asked.trim() ? (
        <Answer load={load} rows={5}>
          {({ items }) =>
            items.length > 0 ? (
              <Rows items={items} onOpen={onOpen} />
            ) : isNarrowed ? (
              <EmptyState
                title={
                  search.trim() ? trf('Nobody matches "{0}".', search.trim()) : tr('Nobody here.')
                }
                body={tr('Try another word, or another filter above.')}
              />
            ) : (
              <EmptyState
                title={tr(words.empty)}
                body={tr(words.emptyBody)}
                actionLabel={tr(words.enrol)}
                onAction={onNew}
              />
            )
          }
        </Answer>
      ) : (
        <LoadingRows rows={5} />
      )}
    </>
  )
}

function Rows({ items, onOpen }: { items: readonly EnrolmentRow[]; onOpen: (id: string) => void }) {
  // Draws the part of the list that useFirst hands out, with whatever it gives for the remainder
  // below.
  const { first, more } = useFirst(items)
  return (
    <>
      {first.map((e) => (
        <EnrolRow key={e.id} e={e} onPress={() => onOpen(e.id)} />
      ))}
      {more}
    </>
  )
}

/**
 * The input takes the width that the scan button leaves, and minWidth 0 lets it shrink on a narrow
 * screen.
 */
const styles = StyleSheet.create({
  search: { flexDirection: 'row', gap: 8, marginVertical: 8 },
  grow: { flex: 1, minWidth: 0 },
})

/*
 * Lists the units of the business, or the stages of booked units that wait for a bill. The filter
 * and the search word, once typing pauses, go into one request; its items feed either the unit
 * rows or, through stageDues, the stage rows. Both kinds of row open the unit they belong to.
 * Totals stand above the list and load on their own.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { useFirst } from '#/books/reports/parts/useFirst'
import { Answer } from '#/desks/kit/Answer'
import { useVisitState } from '#/desks/kit/useVisitState'
import { useWhole } from '#/desks/kit/useWhole'
import { tr, trc } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Chips } from '#/ui/doc/Chips'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Input } from '#/ui/doc/Input'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { usePaused } from '#/ui/page/usePaused'
import { listRealtyUnits } from '../client'
import { KIND_WORDS } from '../rules/unitFields'
import { nameOfUnit, type StageDue, stageDues, STATUS_WORDS, statusTag } from '../rules/unitWords'
import type { RealtyUnit } from '../types'
import { UnitTotals } from './UnitTotals'

/**
 * '' stands for all units. 'dues' is not a status but another view of the booked units.
 */
type Filter = '' | RealtyUnit['status'] | 'dues'

/** All units of the business, or what is to be billed of them next. */
export function UnitHome({ onOpen }: { onOpen: (id: string) => void }) {
  // Kept under its name by useVisitState, while the search word is plain state and starts empty
  // whenever the screen is mounted.
  const [filter, setFilter] = useVisitState<Filter>('filter', () => '')
  const [search, setSearch] = useState('')
  // Follows search with a delay, so that a request is not sent for each letter. While the two
  // differ, loading rows are drawn in place of results that belong to the older word.
  const asked = usePaused(search)
  // 'dues' asks for BOOKED, '' becomes undefined and sets no status, and a real status passes as
  // it is.
  const status = filter === 'dues' ? 'BOOKED' : filter || undefined
  // Status is the dependency, not filter: going from "Booked" to "Stage dues" leaves it at BOOKED,
  // so the same items are shown in another way without a new request.
  const load = useWhole((page) => listRealtyUnits({ page, status, search: asked }), [status, asked])
  return (
    <>
      <UnitTotals />
      <Chips<Filter>
        options={[
          ['', tr('All')],
          ['AVAILABLE', trc('realty', STATUS_WORDS.AVAILABLE)],
          ['BOOKED', trc('realty', STATUS_WORDS.BOOKED)],
          ['POSSESSED', trc('realty', STATUS_WORDS.POSSESSED)],
          ['dues', tr('Stage dues')],
        ]}
        value={filter}
        onChange={setFilter}
      />
      <Input
        placeholder={tr('Project, unit no. or buyer')}
        name=""
        autoCapitalize="none"
        value={search}
        onChangeText={setSearch}
        style={{ marginVertical: 8 }}
      />
      <GuideAnchor id="realty.list">
        {search === asked ? (
          <Answer load={load}>
            {({ items }) =>
              filter === 'dues' ? (
                <Dues dues={stageDues(items)} onOpen={onOpen} />
              ) : (
                <Units
                  units={items}
                  isNarrowed={asked.trim() !== '' || filter !== ''}
                  onOpen={onOpen}
                />
              )
            }
          </Answer>
        ) : (
          <LoadingRows rows={4} />
        )}
      </GuideAnchor>
    </>
  )
}

/**
 * The rows as loaded, and whether a word or a filter has cut them down.
 */
interface UnitsProps {
  units: readonly RealtyUnit[]
  /**
   * Only chooses the words for an empty list: "No units found" after a search or filter, else the
   * advice on adding a first unit. A search of blanks does not count as one.
   */
  isNarrowed: boolean
  onOpen: (id: string) => void
}

function Units({ units, isNarrowed, onOpen }: UnitsProps) {
  // Draws part of a long list, with `more` after it to bring the rest. The hook must stay above
  // the early return, as React needs the same hooks in the same order on each render.
  const { first, more } = useFirst(units)
  if (units.length === 0) {
    return isNarrowed ? (
      <EmptyState
        title={tr('No units found.')}
        body={tr('Try another word, or another filter above.')}
      />
    ) : (
      <EmptyState
        title={tr('No units yet')}
        body={tr(
          'Add each flat, shop or plot once: its project, unit number, carpet area and the amount in the agreement. Then book it for a buyer with a payment schedule by stage.',
        )}
      />
    )
  }
  return (
    <>
      {first.map((unit) => (
        <DocRow
          key={unit.id}
          title={nameOfUnit(unit)}
          sub={[trc('realty', KIND_WORDS[unit.kind]), unit.buyerName].filter(Boolean).join(' · ')}
          amount={formatPaise(unit.agreementPaise)}
          tag={statusTag(unit)}
          onPress={() => onOpen(unit.id)}
        />
      ))}
      {more}
    </>
  )
}

/**
 * A row is one stage, not one unit, so its key is the stage's id; the unit's id could come twice.
 * The amount is that of the stage, too.
 */
function Dues({ dues, onOpen }: { dues: readonly StageDue[]; onOpen: (id: string) => void }) {
  const { first, more } = useFirst(dues)
  if (dues.length === 0) {
    return (
      <EmptyState
        title={tr('No stages are waiting to be billed.')}
        body={tr('Stages of booked units that are not billed yet, the oldest due first.')}
      />
    )
  }
  // Rows keep the order that stageDues gave them. An overdue stage gets the bad tone, any other
  // the waiting one.
  return (
    <>
      {first.map(({ unit, stage }) => (
        <DocRow
          key={stage.id}
          title={`${nameOfUnit(unit)} · ${stage.label}`}
          sub={[unit.buyerName, stage.dueOn && fmtDay(stage.dueOn)].filter(Boolean).join(' · ')}
          amount={formatPaise(stage.amountPaise)}
          tag={
            stage.overdue
              ? { label: tr('overdue'), tone: 'bad' }
              : { label: tr('Stage'), tone: 'wait' }
          }
          onPress={() => onOpen(unit.id)}
        />
      ))}
      {more}
    </>
  )
}

/*
 * Lets the kitchen mark dishes as finished for today. Names come from the phone's own products,
 * while the switches follow the floor that the parent loaded. The server takes the whole list at
 * once, so a switch first fetches the current list, changes one id in it and writes all of it
 * back; a refresh then brings the new state into the props. The list holds server ids, not the
 * phone's own.
 */
import { useState } from 'react'
import { nameText, searchText } from '#/billing/searchText'
import { useFirst } from '#/books/reports/parts/useFirst'
import { useDeed } from '#/desks/kit/useDeed'
import { Err } from '#/desks/kit/Err'
import { tr, trf } from '#/i18n/tr'
import { sortBy } from '#/store/clauses'
import { products } from '#/store/database'
import { useConnection } from '#/store/useConnection'
import { useQuery } from '#/store/useQuery'
import { notDeleted } from '#/store/writes/bills'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Field } from '#/ui/page/Field'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { restaurantFloor, saveSoldOut } from '../client'
import { finishedToday } from '../orders/floor'
import type { RestaurantFloor } from '../types/floor'

const itemsByName = () => products.query(notDeleted, sortBy('name'))
/**
 * Bounds the matches before they are paged: of 200 hits 60 are handed on and 8 show at first, so a
 * longer list is reached by searching.
 */
const MOST = 60
const FIRST = 8

interface FinishedTodayProps {
  floor: RestaurantFloor
  refresh: () => Promise<void>
}

/** What the kitchen has run out of until tomorrow. */
export function FinishedToday({ floor, refresh }: FinishedTodayProps) {
  const { online } = useConnection()
  // Names the columns that the filter and the rows read. Without `server_id` a new item might not
  // appear when it gets its id from the server.
  const items = useQuery(itemsByName, [], ['name', 'not_for_sale', 'server_id'])
  const [search, setSearch] = useState('')
  const finished = finishedToday(floor)
  const { busy, problem, run, mayDo } = useDeed({
    sends: 'PUT /restaurant/sold-out',
    record: 'dishes',
    doing: tr('change what is finished'),
    onSaved: () => void refresh(),
  })

  // The search and the names each pass through their own normaliser before they are compared. An
  // empty search is contained in every name, so it keeps all of them.
  const wanted = searchText(search.trim())
  // An item without a server id is left out, since the list on the server could not name it.
  const found = (items ?? []).filter(
    ({ serverId, notForSale, name }) => serverId && !notForSale && nameText(name).includes(wanted),
  )
  const { first, more } = useFirst(found.slice(0, MOST), FIRST)

  /** From the list as it is now: another cook may have changed it. */
  const toggle = (id: string, isFinished: boolean) =>
    void run(async () => {
      // The floor in the props may be older than the server's list, and writing that back would
      // undo what others switched since.
      const now = finishedToday(await restaurantFloor())
      // The id is taken out first in both cases, so it never stands in the list twice. From a, b:
      // switching b on gives a, b again, and switching it off gives a.
      const others = [...now].filter((one) => one !== id)
      return saveSoldOut(isFinished ? [...others, id] : others)
    })
  return (
    <>
      <Body strong>{tr('Finished today')}</Body>
      <Body>
        {tr(
          'Switch a dish on when the kitchen has run out. It cannot be added to a table or ordered from the QR menu today, and comes back tomorrow by itself.',
        )}
      </Body>
      <Field label={tr('Find a dish')} value={search} onChangeText={setSearch} />
      {first.map(({ id, serverId, name }) => (
        <ToggleRow
          key={id}
          label={name}
          value={finished.has(serverId ?? '')}
          disabled={busy || !online || !mayDo}
          onChange={(isFinished) => toggle(serverId ?? '', isFinished)}
        />
      ))}
      {more}
      <Err text={problem} />
      {finished.size > 0 && mayDo && (
        <Btn
          small
          ghost
          label={trf('Bring all {0} back', finished.size)}
          disabled={busy || !online}
          onPress={() => void run(() => saveSoldOut([]))}
        />
      )}
    </>
  )
}

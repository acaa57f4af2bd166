/*
 * Shows one price list for editing: its facts, its season, its rate card and the prices in it. The
 * rows are fetched by the list's id and kept here; an edit or a removal patches them in place,
 * while an added price fetches them again. The list record belongs to the parent, so a change to
 * it goes up through onChanged and is expected back as the list prop. The facts, the rows and the
 * add form share one busy flag and one write function, while the season and rate cards each save
 * through their own.
 */
import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { confirm } from '#/ui/doc/confirm'
import { errText } from '#/ui/doc/errText'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import {
  deletePriceList,
  listPriceListItems,
  type PriceListItem,
  type PriceListRecord,
  restorePriceList,
} from '../client'
import { AddPrice } from './AddPrice'
import { ListForm } from './ListForm'
import { PriceRow } from './PriceRow'
import { RateCardCard } from './RateCardCard'
import { SeasonalPriceCard } from './SeasonalPriceCard'
import { SlabCheck } from './SlabCheck'
import { useWrite } from './useWrite'

/** More than anybody reads through, and quick to draw. */
const FIRST_ROWS = 100

interface ListDetailProps {
  list: PriceListRecord
  /** Given the list as it is after every change. */
  onChanged: (list: PriceListRecord) => void
  onLeave: () => void
}

export function ListDetail({ list, onChanged, onLeave }: ListDetailProps) {
  const [isRenaming, setRenaming] = useState(false)
  const { id, itemCount } = list
  const load = useLoad(async () => (await listPriceListItems(id)).items, [id])
  const { data: rows } = load
  // A single id, so opening one row for editing closes the row that was open before, and the price
  // typed there goes with it.
  const [editedId, setEditedId] = useState<string | null>(null)
  const { busy, write } = useWrite(`prices of list ${id}`)
  // With 130 rows the button offers 30 more; pressing it sets Infinity, so the slice takes every
  // row and the button goes away.
  const [most, showMore] = useState(FIRST_ROWS)

  // Stands below the hooks, because React needs the same hooks to run in the same order on each
  // render.
  if (isRenaming) {
    return (
      <ListForm
        existing={list}
        onLeave={onLeave}
        onSaved={(saved) => {
          onChanged(saved)
          setRenaming(false)
        }}
      />
    )
  }
  // A switch or a card save leaves the number of prices alone, so the count already shown is kept
  // over the one in the answer.
  const saved = (next: PriceListRecord) => onChanged({ ...next, itemCount })
  const replaced = (row: PriceListItem) => {
    // The answer is laid over the old row, so a field that the answer leaves out, such as the
    // product with its name, stays.
    load.setData((now = []) => now.map((one) => (one.id === row.id ? { ...one, ...row } : one)))
    setEditedId(null)
  }
  const removed = (row: PriceListItem) => {
    load.setData((now = []) => now.filter((one) => one.id !== row.id))
    // Counted down here without asking the server; a count that already stands at 0 stays 0
    // instead of turning to -1.
    onChanged({ ...list, itemCount: Math.max(0, itemCount - 1) })
  }
  // Used as the key of the season card, which copies the stored days into its own state only when
  // it mounts. When the stored days or the switch change, the new key mounts it afresh with the
  // new values.
  const season = [id, list.validFrom, list.validTo, list.festival].join()
  return (
    <>
      <Facts
        list={list}
        busy={busy}
        write={write}
        onChanged={saved}
        onRename={() => setRenaming(true)}
      />
      <SeasonalPriceCard key={season} list={list} onSaved={saved} onLeave={onLeave} />
      <RateCardCard list={list} onSaved={saved} onLeave={onLeave} />
      <Section>{tr('PRICES IN THIS LIST')}</Section>
      {!rows && load.loading && <LoadingRows rows={3} />}
      {!rows && !load.loading && (
        <ErrorState
          error={load.error}
          body={errText(load.error)}
          onRetry={() => void load.reload()}
        />
      )}
      {rows && (
        <>
          {rows.length === 0 && (
            <Note>{tr('No prices yet. Add an item and the price it sells at on this list.')}</Note>
          )}
          {rows.some(({ minQuantity }) => minQuantity > 1) && (
            <SlabCheck listId={id} items={rows} />
          )}
          {rows.slice(0, most).map((row) => (
            <PriceRow
              key={row.id}
              list={list}
              row={row}
              busy={busy}
              write={write}
              isEdited={row.id === editedId}
              onEdit={(isOn) => setEditedId(isOn ? row.id : null)}
              onSaved={replaced}
              onRemoved={() => removed(row)}
            />
          ))}
          {rows.length > most && (
            <Btn
              kind="ghost"
              label={trf('Show {0} more', rows.length - most)}
              onPress={() => showMore(Infinity)}
            />
          )}
          <AddPrice
            list={list}
            busy={busy}
            write={write}
            onLeave={onLeave}
            onAdded={async () => {
              // The parent hears of the higher count before the rows are fetched, so the count
              // does not depend on that fetch.
              onChanged({ ...list, itemCount: itemCount + 1 })
              await load.reload()
            }}
          />
        </>
      )}
    </>
  )
}

interface FactsProps {
  list: PriceListRecord
  busy: boolean
  write: ReturnType<typeof useWrite>['write']
  onChanged: (list: PriceListRecord) => void
  onRename: () => void
}

function Facts({ list, busy, write, onChanged, onRename }: FactsProps) {
  const { id, isActive, itemCount, description } = list
  // Makes a press handler out of either client call, as both take the id and the key and answer
  // with the list. Deleting here means switching off, which restorePriceList takes back.
  const put = (send: typeof deletePriceList) => () =>
    write(async (keyed) => onChanged(await send(id, keyed)), 'switch')
  const switchOff = () =>
    confirm(
      tr('Switch this list off?'),
      tr(
        'New bills cannot use it. Bills already made keep their prices. You can switch it back on.',
      ),
      tr('Switch off'),
      put(deletePriceList),
      true,
    )
  return (
    <Card gap={4}>
      <KV label={tr('Status')} value={isActive ? tr('On') : tr('Switched off')} />
      <KV label={tr('Items')} value={String(itemCount)} />
      {description ? <Words>{description}</Words> : null}
      <BtnRow>
        <Btn flex={1} kind="ghost" label={tr('Rename')} disabled={busy} onPress={onRename} />
        {isActive ? (
          <Btn
            flex={1}
            kind="danger"
            label={tr('Switch off')}
            disabled={busy}
            onPress={switchOff}
          />
        ) : (
          <Btn flex={1} label={tr('Switch on')} disabled={busy} onPress={put(restorePriceList)} />
        )}
      </BtnRow>
    </Card>
  )
}

/*
 * Shows deleted items and parties that still have time left, and brings one back at a tap. The
 * records come from the phone's own store, are turned into rows of one shape, and each row carries
 * the call that restores it. A tap first looks for a listed customer with the same keys, asks if
 * there is one, and then restores and starts a sync. The filter and the dates shown both rest on
 * purgeAtMs, so they agree on when a record goes.
 */
import { useState } from 'react'
import { Pressable, View } from 'react-native'
import { codeName } from '#/billing/codeName'
import { getLang, tr, trf, trk } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { partyKeys } from '#/masters/parties/rules/partyKeys'
import { eq, notEq, sortBy } from '#/store/clauses'
import { customers, products } from '#/store/database'
import { syncNow } from '#/store/sync/syncNow'
import { useQuery } from '#/store/useQuery'
import { restoreProduct } from '#/store/writes/items'
import { restoreCustomer } from '#/store/writes/parties'
import { ScreenState } from '#/ui/compact/ScreenState'
import { dateText } from '#/ui/dates'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Note } from '#/ui/page/Note'
import { Page } from '#/ui/page/Page'
import { Row } from '#/ui/page/Row'
import { askIfListed } from '../askIfListed'
import {
  daysLeftUntil,
  pastRetention,
  purgeAtMs,
  RECYCLE_BIN_RETENTION_DAYS,
} from '../rules/retention'

/**
 * One shape for items and parties, so that the screen need not know which it shows. Items have no
 * listedAlready and are restored without a question.
 */
interface Deleted {
  id: string
  name: string
  about: string
  deletedAt: number
  /** Who has the phone number or GSTIN of this customer by now. */
  listedAlready?: () => Promise<string | undefined>
  restore: () => Promise<void>
}

const DELETED = notEq('deleted_at', null)
const NEWEST = sortBy('deleted_at', 'falling')
const WATCHED = ['deleted_at'] as const

/**
 * A type that is not here, or no type at all, is shown as a customer.
 */
const PARTY: Readonly<Record<string, string>> = {
  VENDOR: trk('Supplier'),
  BOTH: trk('Customer and supplier'),
}

/**
 * A list is undefined until its query has given records, which the screen shows as loading; an
 * empty list means that nothing is deleted.
 */
function useDeleted(): Record<'items' | 'parties', Deleted[] | undefined> {
  const items = useQuery(() => products.query(DELETED, NEWEST), [], WATCHED)
  const parties = useQuery(() => customers.query(DELETED, NEWEST), [], WATCHED)
  // Both lists are measured against one moment, taken anew at each render.
  const now = Date.now()
  // Drops what is past its time even if the record is still in the store. The null check also lets
  // deletedAt go into the row as a plain number.
  const kept = <R extends { deletedAt: number | null }>(
    records: readonly R[] | undefined,
    row: (record: R) => Omit<Deleted, 'deletedAt'>,
  ) =>
    records?.flatMap((record) =>
      record.deletedAt === null || pastRetention(record.deletedAt, now)
        ? []
        : { ...row(record), deletedAt: record.deletedAt },
    )
  return {
    items: kept(items, (item) => ({
      id: item.id,
      name: item.name,
      about: item.hsnCode && codeName(item.hsnCode),
      restore: () => restoreProduct(item),
    })),
    parties: kept(parties, (party) => ({
      id: party.id,
      name: party.name,
      about: tr(PARTY[party.type ?? ''] ?? 'Customer'),
      // Runs at the tap and not while the list is drawn, so it sees the customers as they are at
      // that moment.
      listedAlready: async () => {
        const keys = partyKeys(party)
        // Without a key nobody can match, so the customers are not read at all.
        const here = keys.length > 0 ? await customers.query(eq('deleted_at', null)).fetch() : []
        return here.find((one) => partyKeys(one).some((key) => keys.includes(key)))?.name
      },
      restore: () => restoreCustomer(party),
    })),
  }
}

/** What was deleted on this phone in the last weeks, to get it back with one tap. */
export function RecycleBinScreen({ onBack }: { onBack: () => void }) {
  const [tab, setTab] = useState<'items' | 'parties'>('items')
  // Shared by both tabs: it stays when the tab changes, until it is tapped away or the next
  // restore replaces it.
  const [note, setNote] = useState('')
  const rows = useDeleted()[tab]

  async function restore(row: Deleted): Promise<void> {
    try {
      await row.restore()
      setNote(trf('{0} is back.', row.name))
      // Not waited for: the note is already set, and a slow or absent connection does not hold it
      // back.
      void syncNow()
    } catch (error) {
      // A failed restore leaves the note as it was; an error without a message gets the general
      // sentence.
      const message = error instanceof Error ? error.message : ''
      alert(tr('Could not restore'), message || tr('Something went wrong'))
    }
  }

  const ask = async (row: Deleted) =>
    askIfListed(row.name, await row.listedAlready?.(), () => void restore(row))

  return (
    <Page title={tr('Recycle bin')} onBack={onBack}>
      <Chips>
        <Chip label={tr('Items')} active={tab === 'items'} onPress={() => setTab('items')} />
        <Chip
          label={tr('Customers & suppliers')}
          active={tab === 'parties'}
          onPress={() => setTab('parties')}
        />
      </Chips>
      <View style={{ height: 14 }} />
      {note !== '' && (
        <Pressable role="button" aria-label={note} onPress={() => setNote('')}>
          <Note tone="accent">{note}</Note>
        </Pressable>
      )}
      <ScreenState
        loading={rows === undefined}
        skeletonRows={3}
        isEmpty={rows?.length === 0}
        empty={{
          title: tr('Nothing deleted'),
          body: tr('Anything you delete lands here first, so getting it back is one tap.'),
        }}
      >
        <Card>
          {rows?.map((row, at) => (
            <Row key={row.id} first={at === 0}>
              <DeletedText {...row} />
              <Btn small ghost label={tr('Restore')} onPress={() => void ask(row)} />
            </Row>
          ))}
        </Card>
      </ScreenState>
      <Body dim style={{ marginTop: 14 }}>
        {trf(
          'A deleted item, customer or supplier waits here for {0} days, then it is removed for good. Restore it before then and it comes back exactly as it was; restoring works offline and syncs when you are back. One that a bill still uses stays in your books, as GST law requires, but leaves this list. Bills and payments are never removed.',
          RECYCLE_BIN_RETENTION_DAYS,
        )}
      </Body>
    </Page>
  )
}

function DeletedText({ name, about, deletedAt }: Deleted) {
  const day = (moment: number) => dateText(moment, getLang(), { yy: true })
  // A record deleted on 1 December at 10:00 goes on 31 December at 10:00. One deleted on 1 October
  // 2026 counts from 10 October, when the limit began, and goes on 9 November.
  const purgeAt = purgeAtMs(deletedAt)
  // Rounded up, so the last hours still read as 1 day left and not as 0.
  const left = daysLeftUntil(purgeAt)
  return (
    <View style={{ flex: 1 }}>
      <Body strong lines={1}>
        {name}
      </Body>
      <Body dim>{trf('{0} · deleted {1}', about, day(deletedAt))}</Body>
      <Body dim>
        {trf('Removed for good on {0}', day(purgeAt))}
        {' · '}
        {left === 1 ? tr('1 day left') : trf('{0} days left', left)}
      </Body>
    </View>
  )
}

import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { runBackGuards, runRecordGuards } from '#/shell/backGuards'
import { DocFrame } from '#/ui/doc/DocFrame'
import { Note } from '#/ui/doc/Note'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { ListAndRecord } from '#/ui/panes/ListAndRecord'
import { listPriceListRecords, type PriceListRecord } from '../client'
import { ListDetail } from '../parts/ListDetail'
import { ListForm } from '../parts/ListForm'
import { Lists } from '../parts/Lists'

/** Special prices for a set of customers: the server prices every bill that names a list. */
export function PriceListsScreen({ onBack }: { onBack: () => void }) {
  const load = useLoadOnline(async () => (await listPriceListRecords()).items, [])
  const { online } = load
  const [open, setOpen] = useState<PriceListRecord | 'new' | null>(null)
  const sub = tr('Special prices for a set of customers')
  const offline = (
    <Note>
      {tr(
        'Price lists are kept on the server, which prices every bill made with them. Reconnect to manage them.',
      )}
    </Note>
  )

  const show = (next: PriceListRecord | 'new') => {
    // What is typed in the list beside this one is asked about first.
    if (!runRecordGuards()) setOpen(next)
  }
  const close = () => {
    setOpen(null)
    void load.reload()
  }
  /** Both the list that is open and its row know of a change. */
  const changed = (list: PriceListRecord) => {
    setOpen(list)
    load.setData((now = []) =>
      now.some(({ id }) => id === list.id)
        ? now.map((one) => (one.id === list.id ? list : one))
        : [...now, list],
    )
  }
  const record = open && (
    <DocFrame
      key={open === 'new' ? open : open.id}
      title={open === 'new' ? tr('New price list') : open.name}
      sub={sub}
      online={online}
      // As the phone's own button: what is typed is asked about.
      onBack={() => void runBackGuards()}
    >
      {!online && offline}
      {open === 'new' ? (
        <ListForm onSaved={changed} onLeave={close} />
      ) : (
        <ListDetail list={open} onChanged={changed} onLeave={close} />
      )}
    </DocFrame>
  )
  return (
    <ListAndRecord
      onClose={close}
      record={record}
      list={
        <DocFrame
          title={tr('Price lists')}
          sub={sub}
          online={online}
          onBack={onBack}
          action={{ label: tr('New'), onPress: () => show('new') }}
        >
          {online ? <Lists load={load} onOpen={show} onNew={() => show('new')} /> : offline}
        </DocFrame>
      }
    />
  )
}

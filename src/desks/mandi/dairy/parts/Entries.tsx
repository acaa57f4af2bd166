/*
 * Draws a list of written entries as cards, each with a way to void it. The caller's tell turns an
 * item into its name, amount and details, so one list can serve records of different shapes. The
 * reason typed in CancelWithReason goes to the caller's send together with the item's id.
 */
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { useFirst } from '#/books/reports/parts/useFirst'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { trc, tr } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { dotted } from '#/ui/dotted'
import { Words } from '#/ui/Words'

/**
 * Taken from dotted itself, so tell may return whatever dotted accepts, and a change there shows
 * up here as a type error.
 */
type Told = Parameters<typeof dotted>[0]

interface EntriesProps<Item extends { id: string }> {
  items: readonly Item[]
  empty: ReactNode
  tell: (item: Item) => { name: Told; amount: string; about: Told; isClosed?: boolean }
  /** The list that they are in: "dairy/entries". */
  path: string
  doing: string
  send: (id: string, reason: string, keyed: Keyed) => Promise<unknown>
}

/** What was written down of the farmers; an entry that is wrong is taken back with the reason. */
export function Entries<Item extends { id: string }>({
  items,
  empty,
  tell,
  path,
  doing,
  send,
}: EntriesProps<Item>) {
  // Stands before the return for an empty list because React needs the same hooks in the same
  // order on each render.
  const { first, more } = useFirst(items)
  if (items.length === 0) return empty
  return (
    <View style={{ marginTop: 12 }}>
      {first.map((item) => {
        // A tell that leaves isClosed out, as the one in Dues does, gets the Void button on each
        // card; true takes it away.
        const { name, amount, about, isClosed = false } = tell(item)
        return (
          <Card key={item.id} gap={4}>
            <KV strong label={dotted(name)} value={amount} />
            <Words tone="quiet">{dotted(about)}</Words>
            {!isClosed && (
              <CancelWithReason
                label={trc('entry', 'Void')}
                question={tr('Why is this entry wrong?')}
                least={3}
                most={120}
                sends={`POST /${path}/${item.id}/void`}
                doing={doing}
                send={(reason, keyed) => send(item.id, reason, keyed)}
              />
            )}
          </Card>
        )
      })}
      {more}
    </View>
  )
}

import { tr } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { alert } from '#/platform/alert'
import { useConnection } from '#/store/useConnection'
import { Err } from './Err'
import { Lines } from './Lines'
import { useDeed } from './useDeed'

interface RemovableProps<Item extends { id: string }> {
  items: readonly Item[]
  none: string
  /** The question, above what the row is called. */
  asks: string
  sends: `DELETE /${string}`
  /** A translated verb phrase: "change the offers". */
  doing?: string
  remove: (id: string, keyed: Keyed) => Promise<unknown>
  /** `right` is a figure, where there is one. */
  wordsOf: (item: Item) => { title: string; sub?: string; right?: string }
}

/** A list whose rows can only go: a press asks before it removes one. */
export function Removable<Item extends { id: string }>({
  items,
  none,
  asks,
  sends,
  doing = tr('change this'),
  remove,
  wordsOf,
}: RemovableProps<Item>) {
  const { online } = useConnection()
  const { problem, run, mayDo } = useDeed({ sends, record: 'one', doing })
  const ask = (item: Item) =>
    alert(asks, wordsOf(item).title, [
      { text: tr('Keep'), style: 'cancel' },
      {
        text: tr('Remove'),
        style: 'destructive',
        onPress: () => void run((keyed) => remove(item.id, keyed), { step: item.id }),
      },
    ])
  return (
    <Lines
      items={items}
      none={none}
      lineOf={(item) => ({
        right: mayDo ? tr('Remove') : undefined,
        ...wordsOf(item),
        onPress: online && mayDo ? () => ask(item) : undefined,
      })}
    >
      <Err text={problem} />
    </Lines>
  )
}

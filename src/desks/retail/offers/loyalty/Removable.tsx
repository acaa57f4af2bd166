/*
 * Draws a list in which a press on a row asks first and then removes it. The question, the words
 * and the call come from the caller, while this code runs the call and shows what went wrong under
 * the rows.
 */
import { Err } from '#/desks/kit/Err'
import { Lines } from '#/desks/kit/Lines'
import { useDeed } from '#/desks/kit/useDeed'
import { tr } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { alert } from '#/platform/alert'
import { useConnection } from '#/store/useConnection'

interface RemovableProps<Item extends { id: string }> {
  items: readonly Item[]
  none: string
  /** The question, above what the row is called. */
  asks: string
  sends: `DELETE /${string}`
  remove: (id: string, keyed: Keyed) => Promise<unknown>
  wordsOf: (item: Item) => { title: string; sub: string }
}

/** A list whose rows can only go: a press asks before it removes one. */
export function Removable<Item extends { id: string }>({
  items,
  none,
  asks,
  sends,
  remove,
  wordsOf,
}: RemovableProps<Item>) {
  const { online } = useConnection()
  const { problem, run } = useDeed({ sends, record: 'one', doing: tr('change the offers') })
  // Nothing is sent until the second button is pressed; the title in the question tells which row
  // it is about.
  const ask = (item: Item) =>
    alert(asks, wordsOf(item).title, [
      { text: tr('Keep'), style: 'cancel' },
      {
        text: tr('Remove'),
        style: 'destructive',
        // One deed serves the whole list, so the item's id goes along as the step to tell the rows
        // apart.
        onPress: () => void run((keyed) => remove(item.id, keyed), { step: item.id }),
      },
    ])
  return (
    <Lines
      items={items}
      none={none}
      lineOf={(item) => ({
        ...wordsOf(item),
        right: tr('Remove'),
        onPress: online ? () => ask(item) : undefined,
      })}
    >
      <Err text={problem} />
    </Lines>
  )
}

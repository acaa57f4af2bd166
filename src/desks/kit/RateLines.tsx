/*
 * Draws rates as rows of a title and a percentage, and removes one once its question is answered
 * with "Remove". A press hands the id to `ask`, and only the destructive button there starts the
 * deed. The rows are `rates` as handed in, so a removed one goes when the caller passes a list
 * without it.
 */
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { pct } from '#/settings/business/rules/percent'
import { useConnection } from '#/store/useConnection'
import { Err } from './Err'
import { Lines } from './Lines'
import { useDeed } from './useDeed'

interface RateLinesProps<Rate> {
  rates: readonly Rate[]
  /** Whose rate it is, and of what. */
  titleOf: (rate: Rate) => string
  sends: `DELETE /${string}`
  remove: (id: string) => Promise<unknown>
}

/** What people earn in per cent; a press takes a rate away, after a question. */
export function RateLines<Rate extends { id: string; rateBps: number }>({
  rates,
  titleOf,
  sends,
  remove,
}: RateLinesProps<Rate>) {
  // Without a connection a row gets no `onPress`, so its question cannot be opened.
  const { online } = useConnection()
  // One deed serves all rows, so `ask` passes the id as its step to tell one removal from another.
  const { problem, run } = useDeed({ sends, record: 'one', doing: tr('change this') })
  const ask = (id: string) =>
    alert(tr('Remove this rate?'), undefined, [
      { text: tr('Keep'), style: 'cancel' },
      {
        text: tr('Remove'),
        style: 'destructive',
        onPress: () => void run(() => remove(id), { step: id }),
      },
    ])
  return (
    <Lines
      items={rates}
      none={tr('No commission rates yet.')}
      lineOf={(rate) => ({
        title: titleOf(rate),
        right: pct(rate.rateBps),
        onPress: online ? () => ask(rate.id) : undefined,
      })}
    >
      <Err text={problem} />
    </Lines>
  )
}

import { useState } from 'react'
import { millisToQtyString } from '#/billing/units'
import { getLang, tr, trf } from '#/i18n/tr'
import { dateText } from '#/ui/dates'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { Words } from '#/ui/Words'
import type { PurchaseBill } from '../client'
import { broughtBefore, challanKey, type OnChallan } from '../rules/onChallan'

/** Which goods of a bill were there before it, by a challan or a count: as it is expected, until somebody says otherwise. */
export function useHereBefore({ onChallans = [], countedOn }: PurchaseBill) {
  const [isCounted, setCounted] = useState(true)
  const [said, setSaid] = useState<Readonly<Record<string, boolean>>>({})
  const isChosen = (one: OnChallan) => said[challanKey(one)] ?? one.isExpected
  const parts = broughtBefore(onChallans, isChosen)
  return {
    goods: onChallans.map((one, at) => ({
      ...one,
      isChosen: isChosen(one),
      millis: isChosen(one) ? (parts[at] ?? 0) : Math.min(one.leftMillis, one.billedMillis),
    })),
    say: (one: OnChallan, isHere: boolean) =>
      setSaid((now) => ({ ...now, [challanKey(one)]: isHere })),
    countedOn,
    isCounted,
    setCounted,
    chosen: {
      onChallans: onChallans
        .filter(isChosen)
        .map(({ challanId, productId }) => ({ challanId, productId })),
      isCounted,
    },
  }
}

/** Says what does not come in again, before the goods of a bill come in. */
export function HereBefore(before: ReturnType<typeof useHereBefore>) {
  const { goods, say, countedOn, isCounted, setCounted } = before
  const shown = goods.filter(({ millis }) => millis > 0)
  return (
    <>
      {shown.length > 0 && (
        <Words>
          {tr(
            'These came before, with a challan, and are in stock. Switch off what came only now.',
          )}
        </Words>
      )}
      {shown.map((one) => (
        <ToggleRow
          key={challanKey(one)}
          label={`${one.name} × ${millisToQtyString(one.millis)}`}
          sub={trf('Challan {0} of {1}', one.challanNumber, dateText(one.day, getLang()))}
          value={one.isChosen}
          onChange={(isHere) => say(one, isHere)}
        />
      ))}
      {countedOn && (
        <ToggleRow
          label={trf(
            'These goods were there when stock was counted on {0}',
            dateText(countedOn, getLang()),
          )}
          sub={tr('Then they are in stock already. Switch off if they came after that count.')}
          value={isCounted}
          onChange={setCounted}
        />
      )}
    </>
  )
}

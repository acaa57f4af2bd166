/*
 * Works out which goods on a purchase bill are in stock already, and draws the questions about it.
 * The hook holds the answers and the component draws the object the hook returns, so both share
 * one state, owned by whoever calls the hook. A switched row goes through say back into the hook,
 * which works out the quantities of the rows afresh. An open question is reported in unsaid, the
 * answers themselves in chosen.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { millisToQtyString } from '#/billing/units'
import { getLang, tr, trf } from '#/i18n/tr'
import { dateText } from '#/ui/dates'
import { Chip } from '#/ui/doc/Chip'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { Words } from '#/ui/Words'
import type { PurchaseBill } from '../client'
import { broughtBefore, challanKey, type OnChallan } from '../rules/onChallan'

/**
 * Which goods of a bill were there before it. With a challan: as it is expected, until somebody says otherwise. When they
 * were counted: nobody can guess that.
 */
export function useHereBefore({ onChallans = [], countedOn, countedItems = '' }: PurchaseBill) {
  // Undefined means not answered yet, which differs from false, the answer that the goods came
  // later.
  const [isCounted, setCounted] = useState<boolean>()
  // Holds only what somebody has switched. A stored false wins over an expected true, as ?? falls
  // back on undefined alone.
  const [said, setSaid] = useState<Readonly<Record<string, boolean>>>({})
  const isChosen = (one: OnChallan) => said[challanKey(one)] ?? one.isExpected
  // Read by position below, so its order has to be that of onChallans.
  const parts = broughtBefore(onChallans, isChosen)
  return {
    goods: onChallans.map((one, at) => ({
      ...one,
      isChosen: isChosen(one),
      millis: isChosen(one) ? (parts[at] ?? 0) : Math.min(one.leftMillis, one.billedMillis),
    })),
    // Builds on the latest state, so two switches pressed before a redraw both count.
    say: (one: OnChallan, isHere: boolean) =>
      setSaid((now) => ({ ...now, [challanKey(one)]: isHere })),
    countedOn,
    countedItems,
    isCounted,
    setCounted,
    unsaid:
      countedOn && isCounted === undefined
        ? tr('Say first whether these goods were there when stock was counted.')
        : '',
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
  const { goods, say, countedOn, countedItems, isCounted, setCounted } = before
  // A row switched off keeps the smaller of what is left and what is billed, so it stays visible
  // and can be switched on again: 5000 left and 3000 billed shows 3000. A chosen row whose part is
  // 0 is hidden, yet stays in chosen.onChallans.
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
        <>
          <Words>
            {trf(
              '{0}: counted on {1}. Had these goods already come by then?',
              countedItems,
              dateText(countedOn, getLang()),
            )}
          </Words>
          <View role="radiogroup" style={styles.answers}>
            <Chip
              role="radio"
              label={tr('Yes, they were counted')}
              isOn={isCounted === true}
              onPress={() => setCounted(true)}
            />
            <Chip
              role="radio"
              label={tr('No, they came later')}
              isOn={isCounted === false}
              onPress={() => setCounted(false)}
            />
          </View>
        </>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  answers: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
})

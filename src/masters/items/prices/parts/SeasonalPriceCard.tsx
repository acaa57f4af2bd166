/*
 * Sets the two days between which a list applies by itself, and shows how the stored season stands
 * today. The switch and both days are local state that is checked on each render, and a good check
 * supplies the body that is sent. Below the fields, the state of the season is read from the list
 * prop, so it changes once a save has come back through the parent.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { indiaDay } from '#/billing/indiaDay'
import { tr, trf, trk } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { useTradeView } from '#/trade/useTradeView'
import { SwitchRow } from '#/ui/compact/SwitchRow'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { CardTitle } from './CardTitle'
import { type PriceListRecord, updatePriceList } from '../client'
import { indiaDayOfIso, seasonHeading, seasonPayload, seasonState } from '../rules/season'
import type { ListCardProps } from './RateCardCard'
import { useCardSave } from './useCardSave'

/** The days between which a list prices the bills of everybody who has no list of their own. */
export function SeasonalPriceCard({ list, onSaved, onLeave }: ListCardProps) {
  const { trade } = useTradeView()
  const [isOn, setOn] = useState(list.festival ?? false)
  // The list stores moments and the field shows days in India: 2026-10-31T18:30Z is midnight
  // there, so it reads 2026-11-01.
  const [from, setFrom] = useState(() => indiaDayOfIso(list.validFrom))
  const [to, setTo] = useState(() => indiaDayOfIso(list.validTo))
  const { saving, state, typed, save } = useCardSave(`season of list ${list.id}`, onLeave)
  // With the switch off both days may be blank, but a last day before the first is refused even
  // then.
  const check = seasonPayload(isOn, from, to)

  // Wraps a state setter so that each change also marks the card as unsaved. It is generic because
  // the switch gives a boolean and the days give text; the comma after Value keeps TSX from
  // reading it as a tag.
  const set =
    <Value,>(put: (value: Value) => void) =>
    (value: Value) => {
      put(value)
      typed()
    }
  const send = () => {
    if (!check.ok) return
    // The answer goes over the old list, so fields that it leaves out are kept.
    save(async () => onSaved({ ...list, ...(await updatePriceList(list.id, check.body)) }))
  }
  return (
    <Card gap={8}>
      <CardTitle>{tr(seasonHeading(trade))}</CardTitle>
      <Words>
        {tr(
          'Switch this list on by itself between two days. Every new bill in those days, for a customer with no list of their own, is priced from it, and prices go back to normal after the last day.',
        )}
      </Words>
      <Words tone="quiet">
        {tr("The counter sells at the items' own prices, also in those days.")}
      </Words>
      <View style={styles.row}>
        <SwitchRow
          first
          label={tr('Switch on between these days')}
          value={isOn}
          onChange={set(setOn)}
          disabled={saving || !list.isActive}
        />
      </View>
      <Input
        isDay
        placeholder={tr('From (YYYY-MM-DD)')}
        value={from}
        onChangeText={set(setFrom)}
        editable={!saving}
      />
      <Input
        isDay
        placeholder={tr('Last day (YYYY-MM-DD)')}
        value={to}
        onChangeText={set(setTo)}
        editable={!saving}
      />
      {!check.ok && <Words tone="danger">{tr(PROBLEMS[check.problem])}</Words>}
      <StoredSeason list={list} />
      <Btn
        label={state ?? tr('Save days')}
        disabled={saving || !check.ok || !list.isActive}
        onPress={send}
      />
    </Card>
  )
}

/**
 * Needs an entry for each problem that seasonPayload can name, as the card looks the words up by
 * it.
 */
const PROBLEMS = {
  from: trk('Type the first day like 2026-11-01'),
  to: trk('Type the last day like 2026-11-05'),
  order: trk('The last day cannot be before the first day.'),
}

/** Of what is stored, not of what is typed. */
function StoredSeason({ list }: { list: PriceListRecord }) {
  const last = indiaDayOfIso(list.validTo)
  // Compares whole days in India, with both ends included: a season up to 2026-11-05 is still on
  // that day and over on the 6th.
  switch (seasonState(list, indiaDay())) {
    case 'before':
      return <Words>{trf('Starts on {0}', indiaDayOfIso(list.validFrom))}</Words>
    case 'on':
      return <Words tone="success">{trf('Running now, last day {0}', last)}</Words>
    case 'over':
      return <Words>{trf('Over on {0} — bills are priced normally again', last)}</Words>
    case 'off':
      return null
  }
}

// The row brings the sides of a card of its own.
const styles = StyleSheet.create({ row: { marginHorizontal: -14 } })

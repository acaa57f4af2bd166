/*
 * Records the milk that farmers bring and shows the day's totals and entries beneath the same date
 * and shift. The lists of the chosen day and the day before serve several ends: they suggest the
 * kind of milk for a farmer, give the litres of the shift and reveal a can that is already written
 * down. While online, a typed sample is priced by the server. Saving goes through the local save,
 * which may ask first, and only then to the form's own save.
 */
import { useEffect, useRef } from 'react'
import { View } from 'react-native'
import { todayIso } from '#/billing/calendarDay'
import { addDays } from '#/billing/lawDays'
import { sumOf } from '#/billing/sumOf'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { Choices } from '#/desks/kit/Choices'
import { FormFoot } from '#/desks/kit/FormFoot'
import { PartyField } from '#/desks/kit/PartyField'
import { useAside } from '#/desks/kit/useAside'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trc, trf } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Card } from '#/ui/doc/Card'
import { confirm } from '#/ui/doc/confirm'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { istParts } from '#/ui/dates'
import { type LoadState, useLoad } from '#/ui/page/useLoad'
import { usePaused } from '#/ui/page/usePaused'
import { Words } from '#/ui/Words'
import {
  addDairyCollection,
  dairyDay,
  dairyQuote,
  getDairySettings,
  listDairyCollections,
  voidDairyCollection,
} from '../client'
import { MILK } from '../rules/boxes'
import {
  lastMilkOf,
  litresOfMl,
  MILK_TYPES,
  type MilkEntry,
  type MilkSample,
  type MilkType,
  percentOfTenths,
  pricesOf,
  SHIFTS,
} from '../rules/milk'
import { Entries } from './Entries'

/** From two in the afternoon on, the evening's milk comes. */
const EVENING_FROM = 14

/**
 * 13:59 in India is still morning and 14:00 is evening. If the time cannot be read, hour 0 stands
 * in and the answer is morning.
 */
const shiftNow = () => ((istParts(Date.now())?.hour ?? 0) < EVENING_FROM ? 'AM' : 'PM')

/** What this milk is worth, as long as nothing of it changes. */
function useQuote(sample: MilkSample | null) {
  const { online } = useConnection()
  // The sample is a new object at each render, so it is compared as text. Offline the text is that
  // of null, which asks nothing.
  const typed = JSON.stringify(online ? sample : null)
  const paused = usePaused(typed, 200)
  const question = JSON.parse(paused) as MilkSample | null
  const { data } = useLoad(question ? () => dairyQuote(question) : null, [paused])
  // A quote is shown only while it belongs to what is typed now. Otherwise the price of 9 litres
  // would stand beside 9.5 until the next answer came.
  return typed === paused ? data : undefined
}

type Milk = { items: readonly MilkEntry[] }

/** The milk of a day that this phone has no list of counts as none. */
const useMilkOn = (day: string | null): LoadState<Milk> =>
  useLoad<Milk>(day === null ? null : () => listDairyCollections(day), [day])

/**
 * Sets something once for each farmer who is chosen, as soon as it is known.
 * @returns `chosen` for a farmer, and `decided` for whatever makes a late answer unwelcome
 */
function useOnceChosen(farmerId: string | null, isKnown: boolean, set: (id: string) => void) {
  // A ref and not state: noting the farmer needs no render of its own, as the change of the form's
  // value brings one.
  const waiting = useRef<string | null>(null)
  // Runs after each render, since it has no list of dependencies. It waits until the lists are
  // known and the form's farmer is the one that was noted.
  useEffect(() => {
    if (!isKnown || farmerId === null || waiting.current !== farmerId) return
    // Cleared before set is called, because set changes the form and so renders again; the other
    // order could set it twice.
    waiting.current = null
    set(farmerId)
  })
  return {
    // A cleared field, or a party without a server id, comes as undefined and leaves nothing
    // waiting.
    chosen: (id: string | undefined) => void (waiting.current = id ?? null),
    decided: () => void (waiting.current = null),
  }
}

/** The milk of a day, as the farmers bring it. */
export function Collect() {
  const { online } = useConnection()
  const prices = useLoad(getDairySettings, [])
  // The kept prices know it without a signal, too.
  const hasNoPrice = (milkType: MilkType) =>
    prices.data !== undefined && !pricesOf(prices.data, milkType).isPriced
  // Date, shift and kind of milk carry over to the next can, so a row of farmers can be written
  // down without choosing them again. The farmer and the figures do not.
  const form = useDeskForm({
    sends: 'POST /dairy/collections',
    record: 'new',
    fields: MILK,
    start: { collectedOn: todayIso(), shift: shiftNow() },
    keeps: ['collectedOn', 'shift', 'milkType'],
    doing: tr('record milk'),
    // Prices that are not loaded count as neither set nor missing, so an empty rate is refused
    // only once it is certain that this milk has no price.
    check: ({ milkType, ratePaise }) =>
      ratePaise === null && hasNoPrice(milkType)
        ? tr('Type the rate per litre: this milk has no price list.')
        : null,
    send: ({ ratePaise, ...milk }, keyed) => {
      // One that was typed before the signal came back is not the one on the screen.
      const isAsked = !online || hasNoPrice(milk.milkType)
      // Becomes false when the rate box is not on the screen, and spreading false adds no field. A
      // rate left over from an offline moment is therefore not sent for milk that has a price
      // list.
      const rate = isAsked && ratePaise !== undefined && { ratePaise }
      return addDairyCollection({ ...milk, ...rate }, keyed)
    },
    onSaved: () => undefined,
  })
  const { milkType, litresMl, fatTenths, snfTenths, collectedOn, shift } = form.values
  const farmerId = form.values.farmerContactId
  const thatDay = useMilkOn(collectedOn)
  // With an empty date there is no day before either, and nothing is asked.
  const dayBefore = useMilkOn(collectedOn && addDays(collectedOn, -1))
  const days = [thatDay, dayBefore]
  // A day counts as known when its list has come or has failed. One failed list thus does not hold
  // back what the other can tell.
  const farmer = useOnceChosen(
    farmerId,
    days.every(({ data, error }) => data ?? error),
    (id) => {
      // The chosen day comes before the day before it. A farmer in neither list leaves the kind of
      // milk as it is.
      const last = lastMilkOf(
        id,
        days.map(({ data }) => data?.items ?? []),
      )
      if (last) form.put({ milkType: last })
    },
  )
  // The cans of this day and shift that still count. The litres on top and the question about a
  // second can both rest on it, so a voided can brings up neither.
  const poured = (thatDay.data?.items ?? []).filter(
    (entry) => entry.shift === shift && !entry.voidedAt,
  )
  // No quote is asked for until all three figures are there; a zero counts as a figure, only null
  // as missing.
  const quote = useQuote(
    litresMl !== null && fatTenths !== null && snfTenths !== null
      ? { milkType, litresMl, fatTenths, snfTenths }
      : null,
  )
  const isUnpriced = hasNoPrice(milkType)
  const label = tr('Keep this milk')
  const save = () => {
    // From here on a late list must not change the kind of milk, or the can could be saved as
    // another kind than the one on the screen.
    farmer.decided()
    // A second can means the same farmer and the same kind in the same shift. Buffalo milk beside
    // cow's milk is saved without asking.
    const cans = poured.filter(
      (entry) => entry.farmerContactId === farmerId && entry.milkType === milkType,
    )
    // With a figure missing the question would be pointless, so the form's own save deals with it
    // straight away.
    const isFilled = litresMl !== null && fatTenths !== null && snfTenths !== null
    // After a lost answer the can that is there may be this very one: pressing again books it once.
    if (!cans[0] || !isFilled || form.isLost) return form.save()
    // Names the sum of all his cans of this kind: two of 9500 ml read as 19 litres. Nothing is
    // sent unless the question is answered with the label of the save button.
    confirm(
      tr('Is this another can?'),
      trf(
        '{0}: {1} litres are written down already.',
        cans[0].farmerName,
        litresOfMl(sumOf(cans, (can) => can.litresMl)),
      ),
      label,
      () => form.save(),
    )
  }
  // Both boxes are drawn by hand below, because their changes must also reach useOnceChosen. It is
  // told first, so that its ref is right when the form renders: a new farmer starts the wait, and
  // a kind pressed by hand ends it.
  const farmerBox = form.of('farmerContactId')
  const milkBox = form.of('milkType')
  return (
    <>
      <Boxes of={form} names={['collectedOn', 'shift']} />
      {thatDay.data && (
        <View style={{ marginBottom: 8 }}>
          <Words>
            {trf(
              '{0}: {1} litres',
              wordOf(SHIFTS, shift),
              litresOfMl(sumOf(poured, (entry) => entry.litresMl)),
            )}
          </Words>
        </View>
      )}
      {collectedOn !== null && <DayTotals day={collectedOn} />}
      <Section>{tr('Record milk')}</Section>
      <PartyField
        farmer
        {...farmerBox}
        onChange={(party) => {
          farmer.chosen(party?.serverId)
          farmerBox.onChange(party)
        }}
      />
      <Choices
        {...milkBox}
        onChange={(milk) => {
          farmer.decided()
          milkBox.onChange(milk)
        }}
      />
      <Boxes of={form} names={['litresMl', 'fatTenths', 'snfTenths']} />
      {(isUnpriced || !online) && <Boxes of={form} names={['ratePaise']} />}
      <Boxes of={form} names={['note']} />
      {quote?.priced && (
        <Note>
          {dotted([
            `${formatPaise(quote.ratePaise)} ${tr('a litre')}`,
            formatPaise(quote.amountPaise),
          ])}
        </Note>
      )}
      {isUnpriced && (
        <Note>
          {tr(
            'No price list is set for this milk. Set it in Milk prices, or type the rate per litre.',
          )}
        </Note>
      )}
      {!online && <Note>{tr('The rate and amount are worked out once you are back online.')}</Note>}
      <FormFoot form={{ ...form, save }} label={label} />
      {collectedOn !== null && <DayEntries load={thatDay} />}
    </>
  )
}

/**
 * The totals come from the server and are not added up from the list. Until they are there, the
 * card is left out and the form can be used without it.
 */
function DayTotals({ day }: { day: string }) {
  const data = useAside(() => dairyDay(day), [day])
  if (!data) return null
  const { farmers, litresMl, avgFatTenths, avgSnfTenths, amountPaise } = data.total
  // Without an average there is null, which shows as an empty value and not as 0 %.
  const average = (tenths: number | null) => (tenths === null ? '' : percentOfTenths(tenths))
  return (
    <Card gap={6}>
      <KV label={tr('Farmers')} value={String(farmers)} />
      <KV label={tr('Litres')} value={litresOfMl(litresMl)} />
      <KV label={tr('Average fat %')} value={average(avgFatTenths)} />
      <KV label={tr('Average SNF %')} value={average(avgSnfTenths)} />
      <KV strong label={tr('Milk value')} value={formatPaise(amountPaise)} />
    </Card>
  )
}

/**
 * A code that has no word in the list is shown as it is, so a new kind from the server does not
 * break the screen.
 */
const wordOf = (words: readonly (readonly [string, string])[], code: string): string =>
  tr(words.find(([one]) => one === code)?.[1] ?? code)

/**
 * Uses the list that Collect has already loaded. An entry that is voided or belongs to a payment
 * cycle counts as closed, and one without an amount says that it is not priced yet.
 */
const DayEntries = ({ load }: { load: LoadState<Milk> }) => (
  <Answer load={load} rows={3}>
    {({ items }) => (
      <Entries
        items={items}
        empty={
          <EmptyState
            title={tr('No milk recorded on this day')}
            body={tr('Record the litres, fat and SNF of each farmer as the milk comes in.')}
          />
        }
        tell={({ ratePaise, amountPaise, voidedAt, ...entry }) => ({
          name: [wordOf(SHIFTS, entry.shift), entry.farmerName],
          amount: amountPaise === null ? tr('Not priced yet') : formatPaise(amountPaise),
          about: [
            wordOf(MILK_TYPES, entry.milkType),
            `${litresOfMl(entry.litresMl)} ${tr('Litres')}`,
            `${tr('Fat %')} ${percentOfTenths(entry.fatTenths)}`,
            `${tr('SNF %')} ${percentOfTenths(entry.snfTenths)}`,
            ratePaise !== null && `${formatPaise(ratePaise)} ${tr('a litre')}`,
            entry.note,
            voidedAt && trc('entry', 'Void'),
            entry.voidReason,
          ],
          isClosed: Boolean(entry.cycleId || voidedAt),
        })}
        path="dairy/collections"
        doing={tr('record milk')}
        send={voidDairyCollection}
      />
    )}
  </Answer>
)

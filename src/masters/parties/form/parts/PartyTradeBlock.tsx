/*
 * Shows the part of the party form that depends on the shop's trade: its own fields, earlier
 * prescriptions, the price level and the mechanic and mason switches. `state.plan` decides which
 * of them appear. Edits go two ways: trade fields and price level through `onChange`, the two
 * switches through `onTags`, since those marks are stored as tags of the party.
 */
import { StyleSheet, Text, View } from 'react-native'
import { getLang, tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { useConnection } from '#/store/useConnection'
import { FieldBox } from '#/trade/parts/FieldBox'
import { type RxHistoryEntry, rxEyeText, rxHistoryOf } from '#/trade/rules/eyePrescription'
import { fieldAt } from '#/trade/rules/fieldsAt'
import { labelOf } from '#/trade/rules/triLabel'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { shortDate } from '#/ui/dates'
import { Chips } from '#/ui/doc/Chips'
import { Section } from '#/ui/doc/Section'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { listPriceLists } from '#/masters/items/client'
import type { PartyTrade } from '../rules/partyPlan'
import { hasTag, MASON_TAG, MECHANIC_TAG, withTag } from '../rules/partyTags'
import type { PartyTradeState } from '../usePartyTrade'

interface PartyTradeBlockProps {
  state: PartyTradeState
  value: PartyTrade
  onChange: (value: PartyTrade) => void
  tags: readonly string[]
  onTags: (tags: readonly string[]) => void
}

/**
 * The label in the current language; a key that is not among the party fields is shown as it is.
 */
const labelIn = (key: string): string => {
  const field = fieldAt('party', key)
  return field ? labelOf(field.label, getLang()) : key
}

/** What the shop's trade wants to know of a party. */
export function PartyTradeBlock({ state, value, onChange, tags, onTags }: PartyTradeBlockProps) {
  const { tv, plan, problem } = state
  // This check comes before the plan is used, so an unready state shows a loading row instead of
  // being taken for a trade with nothing to ask.
  if (!tv.ready) return <LoadingRows rows={1} />
  if (plan.none) return null
  const history = rxHistoryOf(value.tradeFields)
  // The tag helpers work on one comma-separated text, while the form holds a list.
  const text = tags.join(',')
  // Turns the text from `withTag` back into a list: "VIP, mechanic" becomes two tags. With no tag
  // left, splitting the empty text still yields one empty piece, which the filter removes.
  const mark = (key: string, tag: string) => (
    <MarkSwitch
      label={labelIn(key)}
      value={hasTag(text, tag)}
      onChange={(isOn) => onTags(withTag(text, tag, isOn).split(', ').filter(Boolean))}
    />
  )
  return (
    <View style={styles.column}>
      {plan.fields.length > 0 && (
        <FieldBox
          fields={plan.fields}
          value={value.tradeFields}
          onChange={(tradeFields) => onChange({ ...value, tradeFields })}
        />
      )}
      {history.length > 0 && (
        <>
          <Section>{tr('Earlier prescriptions')}</Section>
          {history.map((entry, at) => (
            <Words key={at}>{prescriptionText(entry)}</Words>
          ))}
        </>
      )}
      {plan.priceLevel && (
        <PriceLevel
          value={value.priceListId}
          onChange={(priceListId) => onChange({ ...value, priceListId })}
        />
      )}
      {plan.mechanic && mark('isMechanic', MECHANIC_TAG)}
      {plan.mason && mark('isMason', MASON_TAG)}
      {problem ? (
        <Words tone="danger" alert>
          {problem}
        </Words>
      ) : null}
    </View>
  )
}

/**
 * One line for an earlier prescription: when it was, then each eye that has values.
 */
function prescriptionText({ rx, replacedOn }: RxHistoryEntry): string {
  const { rxDate } = rx
  // The prescription's own date goes first. Without one, the day it was replaced gives an "Until"
  // date, and without that the line just says "Earlier".
  const when =
    typeof rxDate === 'string'
      ? shortDate(rxDate)
      : replacedOn
        ? trf('Until {0}', shortDate(replacedOn))
        : tr('Earlier')
  // An eye without text returns that empty text, and the filter below drops it together with its
  // name.
  const eye = (name: string, side: 'Right' | 'Left') => {
    const text = rxEyeText(rx, side)
    return text && `${name} ${text}`
  }
  return [when, eye(tr('Right eye'), 'Right'), eye(tr('Left eye'), 'Left')]
    .filter(Boolean)
    .join(' · ')
}

interface PriceLevelProps {
  value: string
  onChange: (id: string) => void
}

/**
 * Offers the active price lists, plus the chosen one even if it has been switched off, so that
 * opening the form does not hide the party's present setting.
 */
function PriceLevel({ value, onChange }: PriceLevelProps) {
  const { online } = useConnection()
  const { data, error } = useLoadOnline(listPriceLists, [])
  // One that was switched off prices nothing.
  const lists = data?.items.filter(({ id, isActive }) => isActive || id === value)
  const chosen = tr('Price level set')
  // False when a list is chosen but missing from the loaded ones: with "p7" chosen and only "p1"
  // and "p2" loaded, an extra chip "Price level set" stands for "p7" and stays selected. With
  // nothing chosen there is nothing to look for.
  const isKnown = !value || lists?.some(({ id }) => id === value)
  return (
    <>
      <Section>{labelIn('priceListId').toUpperCase()}</Section>
      {lists ? (
        <Chips
          options={[
            ['', tr('Normal prices')],
            ...lists.map(({ id, name }) => [id, name] as const),
            ...(isKnown ? [] : [[value, chosen] as const]),
          ]}
          value={value}
          onChange={onChange}
        />
      ) : online && !error ? (
        <LoadingRows rows={1} />
      ) : (
        <Words tone="quiet">{value ? chosen : tr('Price levels load when you are online.')}</Words>
      )}
    </>
  )
}

interface MarkSwitchProps {
  label: string
  value: boolean
  onChange: (isOn: boolean) => void
}

/**
 * Everything but the label goes straight on to `ToggleLine`.
 */
function MarkSwitch({ label, ...input }: MarkSwitchProps) {
  return (
    <ToggleLine {...input}>
      <Text style={[styles.label, { color: useTheme().textPrimary }]}>{label}</Text>
    </ToggleLine>
  )
}

const styles = StyleSheet.create({
  column: { gap: 10 },
  label: { flex: 1, fontFamily: fonts.medium, fontSize: textSize.body },
})

import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { nameText, searchText } from '#/billing/searchText'
import { tr } from '#/i18n/tr'
import { eq, sortBy } from '#/store/clauses'
import { customers, products } from '#/store/database'
import { useQuery } from '#/store/useQuery'
import { Input } from '#/ui/doc/Input'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { TradeFieldDef } from '../rules/tradeField'
import { ChipRow } from './ChipRow'
import { Tag, tagRow } from './Tag'
import { TradeSkeleton } from './TradeSkeleton'

const SHOWN = 12

interface Candidate {
  id: string
  serverId: string | null
  name: string
}

interface PickProps {
  value: readonly string[]
  onChange: (ids: readonly string[]) => void
}

interface RowPickProps extends PickProps {
  field: TradeFieldDef
  /** The record that is being edited, by both its ids. */
  selfIds?: readonly string[] | undefined
}

/** Picks a party or items of the shop, as the field asks. */
export const RowPick = ({ field, selfIds = [], ...pick }: RowPickProps) =>
  field.type === 'contact' ? (
    <PartyPick {...pick} field={field} />
  ) : (
    <ItemPick {...pick} max={field.max ?? 99} selfIds={selfIds} />
  )

const liveParties = () => customers.query(eq('deleted_at', null), sortBy('name'))

function PartyPick({ field: { tag, party }, ...pick }: PickProps & { field: TradeFieldDef }) {
  const parties = useQuery(liveParties, [], ['name', 'type', 'tags', 'server_id'])
  const otherSide = party && (party === 'supplier' ? 'CUSTOMER' : 'VENDOR')
  const candidates = parties?.filter(
    ({ type, tags }) =>
      (!tag || tags.some((one) => one.trim().toLowerCase() === tag)) &&
      (!otherSide || type !== otherSide),
  )
  return <Picker {...pick} candidates={candidates} max={1} />
}

const liveItems = () => products.query(eq('deleted_at', null), sortBy('name'))

interface ItemPickProps extends PickProps {
  max: number
  selfIds: readonly string[]
}

function ItemPick({ selfIds, ...pick }: ItemPickProps) {
  const items = useQuery(liveItems, [], ['name', 'server_id'])
  const candidates = items?.filter(
    ({ id, serverId }) => !selfIds.includes(id) && !selfIds.includes(serverId ?? id),
  )
  return <Picker {...pick} candidates={candidates} />
}

/** A record may have been picked before it reached the server, by its own id. */
const isRecord = ({ id, serverId }: Candidate, picked: string) =>
  id === picked || serverId === picked

interface PickerProps extends PickProps {
  candidates: readonly Candidate[] | undefined
  max: number
}

function Picker({ candidates, value, max, onChange }: PickerProps) {
  const t = useTheme()
  const [search, setSearch] = useState('')
  if (!candidates) return <TradeSkeleton rows={1} />

  const sought = searchText(search.trim())
  const offered = candidates
    .filter(
      (one) =>
        nameText(one.name).includes(sought) && !value.some((picked) => isRecord(one, picked)),
    )
    .slice(0, SHOWN)
  return (
    <View style={{ gap: 7 }}>
      {value.length > 0 && (
        <View style={tagRow}>
          {value.map((picked) => (
            <Tag
              key={picked}
              label={candidates.find((one) => isRecord(one, picked))?.name ?? picked}
              onRemove={() => onChange(value.filter((one) => one !== picked))}
            />
          ))}
        </View>
      )}
      {candidates.length === 0 && value.length === 0 && (
        <Text style={[styles.none, { color: t.textTertiary }]}>{tr('Nothing to pick yet')}</Text>
      )}
      {value.length < max && candidates.length > SHOWN && (
        <Input name="" placeholder={tr('Search')} value={search} onChangeText={setSearch} />
      )}
      {value.length < max && (
        <ChipRow
          items={offered.map(({ id, serverId, name }) => ({ key: serverId ?? id, label: name }))}
          onPick={(id) => onChange([...value, id])}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  none: { fontFamily: fonts.medium, fontSize: textSize.label },
})

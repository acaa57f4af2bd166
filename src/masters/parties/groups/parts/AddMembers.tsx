/*
 * Searches the phone's own customers and adds the picked ones to a group on the server. The live
 * query supplies the customers, a delayed copy of the search text filters them, and choicesOf
 * splits the matches into those who can be picked and a count of those with no server id. Picks
 * are kept as server ids apart from the filter, so a new search does not lose them. The button
 * books one request, and onDone is called only once that booking has gone through.
 */
import { memo, useDeferredValue, useMemo, useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { matchesName } from '#/store/catalogue'
import { eq, sortBy } from '#/store/clauses'
import { customers } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import { useQuery } from '#/store/useQuery'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Foot } from '#/ui/compact/Foot'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Note } from '#/ui/compact/Note'
import { ScrollCard } from '#/ui/compact/ScrollCard'
import { StatePanel } from '#/ui/compact/StatePanel'
import { Input } from '#/ui/doc/Input'
import { useBooking } from '#/ui/page/useBooking'
import { PickRow } from '#/ui/signin/PickRow'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { addMembers } from '../client'

interface AddMembersProps {
  groupId: string
  /** Who is in the group, by the server's ids. */
  already: ReadonlySet<string>
  /**
   * Called after the members were added, never on a refusal. The owner then closes the panel and
   * loads the members again.
   */
  onDone: () => void
}

/**
 * The most ids sent in one request. With 130 picked, the first 100 go and the other 30 have to be
 * picked again.
 */
const MOST_AT_ONCE = 100

/**
 * Customers marked as deleted are left out here, so they can be neither found nor counted as
 * unsynced.
 */
const liveParties = () => customers.query(eq('deleted_at', null), sortBy('name'))

/**
 * Both results follow the search. If five customers match, one has no server id and two are in the
 * group already, this gives two choices and an unsynced count of one. An empty search matches
 * everybody, and a phone number matches on any run of its digits.
 */
function choicesOf(parties: readonly Customer[], search: string, already: ReadonlySet<string>) {
  const sought = search.trim().toLowerCase()
  const matching = parties.filter(
    ({ name, aliases, phone }) =>
      sought === '' || matchesName(sought, name, aliases) || phone?.includes(sought),
  )
  // The group is kept by server ids, so a customer without one cannot be sent. They are counted
  // instead, and the foot says why they are not in the list.
  return {
    choices: matching.filter(({ serverId }) => serverId !== null && !already.has(serverId)),
    unsynced: matching.filter(({ serverId }) => serverId === null).length,
  }
}

export function AddMembers({ groupId, already, onDone }: AddMembersProps) {
  const parties = useQuery(liveParties, [], ['name', 'aliases', 'phone', 'server_id'])
  const [search, setSearch] = useState('')
  // The key is drawn first, what it finds a moment later.
  const sought = useDeferredValue(search)
  /** In the order in which they were picked. */
  const [picked, setPicked] = useState<readonly string[]>([])
  const { busy, problem, book } = useBooking({
    form: `new members of group ${groupId}`,
    doing: tr('change groups'),
  })
  // A tap on a row changes only the picks, so the filter does not run again for it. Until the
  // customers are read this works on an empty list, and the panel for no matches waits for them.
  const { choices, unsynced } = useMemo(
    () => choicesOf(parties ?? [], sought, already),
    [parties, sought, already],
  )
  // A new pick goes to the end, which is what makes the first 100 the earliest picked. Taking a
  // pick off keeps the order of the rest.
  const toggle = (id: string) =>
    setPicked((now) => (now.includes(id) ? now.filter((one) => one !== id) : [...now, id]))
  const add = async () => {
    const members = picked.slice(0, MOST_AT_ONCE)
    // Whoever is in the group already stays there once.
    const isDone = await book((keyed) => addMembers(groupId, members, keyed), { replaces: true })
    // After a refusal the panel stays with its picks, so the same people can be sent again.
    if (isDone) onDone()
  }
  return (
    <Card style={styles.card}>
      <Input
        placeholder={tr('Search your customers')}
        name=""
        value={search}
        onChangeText={setSearch}
        style={styles.search}
      />
      {!parties && <LoadingRows rows={3} />}
      {parties && choices.length === 0 && (
        <StatePanel
          title={tr('No one to add')}
          body={tr('Every matching customer is already in this group, or none match.')}
        />
      )}
      {choices.length > 0 && (
        <ScrollCard
          items={choices}
          of={sought}
          idOf={({ id }) => id}
          renderRow={({ serverId, name, phone }) => (
            <Choice
              id={serverId ?? ''}
              text={phone ? `${name}  ·  ${phone}` : name}
              on={picked.includes(serverId ?? '')}
              onToggle={toggle}
            />
          )}
        />
      )}
      {unsynced > 0 && (
        <Foot style={styles.foot}>
          {unsynced === 1
            ? tr('1 customer has not synced yet and cannot be added until they have.')
            : trf(
                '{0} customers have not synced yet and cannot be added until they have.',
                unsynced,
              )}
        </Foot>
      )}
      {picked.length > MOST_AT_ONCE && (
        <Foot style={styles.foot}>{tr('100 at a time — the first 100 picked will be added.')}</Foot>
      )}
      {problem ? <Note tone="danger">{problem}</Note> : null}
      <Btn
        label={picked.length > 0 ? trf('Add {0}', picked.length) : tr('Add')}
        busy={busy}
        disabled={picked.length === 0}
        onPress={() => void add()}
      />
    </Card>
  )
}

interface ChoiceProps {
  id: string
  text: string
  on: boolean
  onToggle: (id: string) => void
}

const Choice = memo(function Choice({ id, text, on, onToggle }: ChoiceProps) {
  const t = useTheme()
  return (
    <PickRow on={on} onToggle={() => onToggle(id)} style={styles.row}>
      <Text numberOfLines={1} style={[styles.name, { color: t.textPrimary }]}>
        {text}
      </Text>
    </PickRow>
  )
})

const styles = StyleSheet.create({
  card: { marginBottom: 14 },
  search: { marginBottom: 10 },
  row: { minHeight: 44, paddingHorizontal: 14 },
  name: { flex: 1, fontFamily: fonts.medium, fontSize: textSize.body },
  foot: { marginTop: 0, marginBottom: 10 },
})

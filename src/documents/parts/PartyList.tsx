/*
 * Lists the customers or the suppliers out of one table of parties and hands the pressed one to
 * onPick. The records pass two filters: the search against name, aliases and phone, and then the
 * side they stand on. A list of customers can take in suppliers, at the caller's wish or once no
 * customer fits. The search text and the sending state belong to the caller; while sending, the
 * rows are faded and cannot be pressed.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { hasPhone } from '#/masters/parties/rules/hasPhone'
import { initialsOf } from '#/masters/parties/rules/initialsOf'
import { isNameOnly } from '#/masters/parties/rules/isNameOnly'
import { partyName } from '#/masters/parties/rules/partyName'
import { canDo } from '#/settings/team/rules/canDo'
import { matchesName } from '#/store/catalogue'
import { eq, sortBy } from '#/store/clauses'
import { customers } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import { useQuery } from '#/store/useQuery'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { Avatar } from '#/ui/signin/Avatar'
import { fonts, useTheme } from '#/ui/theme/theme'
import { AddButton } from '#/ui/doc/AddButton'
import { SearchList } from '#/ui/doc/SearchList'
import { dotted } from '#/ui/dotted'

interface PartyListProps {
  supplier: boolean
  /** Without it they are found once nobody else fits. */
  withSuppliers: boolean | undefined
  addLabel: string
  /** What is said where nobody fits the search. */
  nothing: string
  search: string
  onSearch: (text: string) => void
  /** A chosen party is on its way to the server. */
  sending: boolean
  /**
   * Gets the record as it is in the store, which may not have a server id yet.
   */
  onPick: (party: Customer) => void
  onAdd: () => void
}

const liveParties = () => customers.query(eq('deleted_at', null), sortBy('name'))

/** The parties of one side whose name or phone fits the search; those of both sides, or of none, stand in both. */
export function PartyList({
  supplier,
  withSuppliers,
  addLabel,
  nothing,
  search,
  onSearch,
  sending,
  onPick,
  onAdd,
}: PartyListProps) {
  const t = useTheme()
  // Governs two things: the button to add a party, and whether suppliers may turn up among
  // customers.
  const mayAdd = canDo(useMyBoxes(), 'contacts.write')
  const parties = useQuery(liveParties, [], ['name', 'phone', 'gstin', 'type', 'server_id'])
  const otherSide = supplier ? 'CUSTOMER' : 'VENDOR'
  // Undefined until the query has given its parties, and so are the lists made from it.
  const named = parties?.filter(
    ({ name, aliases, phone }) => matchesName(search, name, aliases) || hasPhone(phone, search),
  )
  // Leaves out the opposite type instead of asking for its own: a list of customers drops 'VENDOR'
  // and keeps whatever else is there.
  const own = named?.filter(({ type }) => type !== otherSide)
  // A supplier who buys would be there twice if he were added anew. Of whom only the name is shown, nothing may be changed.
  const isSought = withSuppliers ?? (search.trim() !== '' && own?.length === 0)
  // If 'Ram' fits two customers, just those two are shown. If it fits no customer but one
  // supplier, own is empty and he appears, marked as a supplier, unless only his name is known. A
  // withSuppliers of false prevents this even then, and a list of suppliers never takes in
  // customers.
  const fitting =
    isSought && !supplier && mayAdd
      ? named?.filter((party) => party.type !== otherSide || !isNameOnly(party))
      : own
  return (
    <SearchList
      placeholder={supplier ? tr('Search suppliers…') : tr('Search customers…')}
      search={search}
      onSearch={onSearch}
      items={fitting}
      nothing={nothing}
      renderRow={(party, at) => (
        <Pressable
          role="button"
          aria-disabled={sending}
          disabled={sending}
          onPress={() => onPick(party)}
          style={[styles.row, { borderBottomColor: t.divider }, sending && styles.faded]}
        >
          <Avatar initials={initialsOf(partyName(party))} index={at} />
          <View style={styles.words}>
            <Text style={[styles.name, { color: t.textPrimary }]}>{partyName(party)}</Text>
            {!isNameOnly(party) && (
              <Text style={[styles.detail, { color: t.textTertiary }]}>
                {dotted([party.type === otherSide && tr('Supplier'), detailOf(party)])}
              </Text>
            )}
          </View>
        </Pressable>
      )}
    >
      {mayAdd && <AddButton label={addLabel} onPress={onAdd} />}
      {sending && (
        <Text role="status" style={[styles.sending, { color: t.textSecondary }]}>
          {tr('Sending to the server…')}
        </Text>
      )}
    </SearchList>
  )
}

/**
 * A missing server id comes before all else, so a party with a phone still reads as not synced.
 * Otherwise empty parts drop out before the joining: a phone without a GSTIN stands alone, with no
 * dot behind it.
 */
function detailOf({ serverId, phone, gstin }: Customer): string {
  if (!serverId) return tr('Not synced yet')
  return [phone, gstin].filter(Boolean).join(' · ') || tr('No phone or GSTIN saved')
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 54,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  faded: { opacity: 0.5 },
  words: { flex: 1, gap: 2 },
  name: { fontFamily: fonts.semibold, fontSize: 13 },
  detail: { fontFamily: fonts.medium, fontSize: 11 },
  sending: { fontFamily: fonts.medium, fontSize: 12.5, marginTop: 10 },
})

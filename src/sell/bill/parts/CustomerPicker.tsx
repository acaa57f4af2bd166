/*
 * Shows a sheet in which the user either searches the shop's parties or fills in a form for a new
 * one; both ways end in onPick. CustomerPicker holds the typed text and which of the two views is
 * open, so the text outlives a switch between them. Choices also reads the suppliers, narrows the
 * parties in steps from name or phone to town to supplier, and draws a Row for each one left. The
 * caller shuts the sheet after a pick; a user who closes it goes through close, which also puts
 * the form away.
 */
import {
  memo,
  useCallback,
  useContext,
  useDeferredValue,
  useEffect,
  useMemo,
  useState,
} from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { asCustomer, pickMade } from '#/masters/parties/asCustomer'
import { PartyForm } from '#/masters/parties/parts/PartyForm'
import { foundInTowns, townOf } from '#/masters/parties/rules/inTown'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { hasPhone } from '#/masters/parties/rules/hasPhone'
import { walkInParty } from '#/masters/parties/walkInParty'
import { isNameOnly } from '#/masters/parties/rules/isNameOnly'
import { partyInitials, partyName, soughtName } from '#/masters/parties/rules/partyName'
import { canDo } from '#/settings/team/rules/canDo'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { matchesName } from '#/store/catalogue'
import { eq, notEq, sortBy } from '#/store/clauses'
import { customers } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import { useArriving } from '#/store/useArriving'
import { useQuery } from '#/store/useQuery'
import { AddButton } from '#/ui/doc/AddButton'
import { SearchList } from '#/ui/doc/SearchList'
import { dotted } from '#/ui/dotted'
import { Here } from '#/ui/page/leaving'
import { Avatar } from '#/ui/signin/Avatar'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { fonts, useTheme } from '#/ui/theme/theme'
import { Link } from '#/ui/Link'

interface CustomerPickerProps {
  visible: boolean
  onClose: () => void
  /** Closing the sheet is the caller's business. */
  onPick: (customer: Customer) => void
  /** Opens on a new customer with this name. */
  prefillName?: string | undefined
}

/**
 * Besides deleted parties only the type VENDOR is left out, so a supplier who has become BOTH is
 * in this list and not in the one below.
 */
const liveCustomers = () =>
  customers.query(eq('deleted_at', null), notEq('type', 'VENDOR'), sortBy('name'))
const liveSuppliers = () =>
  customers.query(eq('deleted_at', null), eq('type', 'VENDOR'), sortBy('name'))
const SHOWN = ['name', 'phone', 'gstin', 'billing_address', 'aliases'] as const

/** The sheet in which the customer of a bill is chosen or added. */
export const CustomerPicker = memo(function CustomerPicker({
  visible,
  onClose,
  onPick,
  prefillName,
}: CustomerPickerProps) {
  const [search, setSearch] = useState('')
  const mayAdd = canDo(useMyBoxes(), 'contacts.write')
  const [isAsked, setAdding] = useState(false)
  // Asking is not enough: a prefilled name sets isAsked for a member without contacts.write as
  // well, and this keeps the list in front of him.
  const isAdding = isAsked && mayAdd
  const all = useQuery(liveCustomers, [], SHOWN)
  // Runs when the sheet opens or the name changes, not on each render, so a tap on Back to list
  // holds until the next opening.
  useEffect(() => {
    if (visible && prefillName) setAdding(true)
  }, [visible, prefillName])

  // The typed text is kept here, unlike in takeNew, so the list comes back with the same search.
  const close = () => {
    setAdding(false)
    onClose()
  }
  // The text has done its work once the party is saved; if it stayed, the list would come back
  // narrowed to the party just made.
  const takeNew = (customer: Customer) => {
    setAdding(false)
    setSearch('')
    onPick(customer)
  }
  return (
    <Sheet visible={visible} title={tr('Customer')} onClose={close}>
      {isAdding ? (
        <SheetScroll>
          <BackToList onBack={() => setAdding(false)} />
          <PartyForm
            showExtras={false}
            initialName={prefillName ?? search.trim()}
            onSaved={takeNew}
          />
        </SheetScroll>
      ) : (
        <>
          <Choices all={all} mayAdd={mayAdd} search={search} onSearch={setSearch} onPick={onPick} />
          {mayAdd && (
            <View style={styles.add}>
              <AddButton label={tr('New customer')} onPress={() => setAdding(true)} />
            </View>
          )}
        </>
      )}
    </Sheet>
  )
})

/** Drawn in the sheet, which knows what was typed there. */
function BackToList({ onBack }: { onBack: () => void }) {
  // Read down here because CustomerPicker renders the Sheet and so stands above the context that
  // this needs.
  const sheet = useContext(Here)
  return <Link label={tr('Back to list')} onPress={() => sheet.leave(onBack)} />
}

interface ChoicesProps {
  all: readonly Customer[] | undefined
  mayAdd: boolean
  search: string
  onSearch: (text: string) => void
  onPick: (customer: Customer) => void
}

/** Offered until the shop has such a party; from then on it stands in the list like any other. */
const WALK_IN = { id: 'walk-in' } as const
/** Its name is known by rule, in whatever language the screen is. */
const NOBODY = { name: 'Walk-in customer' }

function Choices({ all, mayAdd, search, onSearch, onPick }: ChoicesProps) {
  const isArriving = useArriving('contacts')
  const suppliers = useQuery(liveSuppliers, [], SHOWN)
  // The key is drawn first, whom it finds a moment later.
  const sought = useDeferredValue(search)
  const choices = useMemo(() => {
    // Not loaded yet is passed on as undefined, apart from an empty list, which means that nobody
    // fits.
    if (!all) return undefined
    const named = all.filter(
      (party) =>
        matchesName(sought, soughtName(party), party.aliases) || hasPhone(party.phone, sought),
    )
    // A town counts only where no name or phone fits: with Girish of Gondal in the shop, 'gir'
    // stops at his name, while 'gondal' gets him by this second look.
    const found = named.length > 0 ? named : foundInTowns(all, sought)
    // Picking a supplier makes him a customer, too, so the member needs the right to write
    // contacts. A blank search in a shop without customers does not bring up the suppliers.
    const isNobody = mayAdd && found.length === 0 && sought.trim() !== ''
    const fitting = isNobody
      ? (suppliers ?? []).filter(
          // Of whom only the name is shown, this member may change nothing.
          (party) => !isNameOnly(party) && matchesName(sought, party.name, party.aliases),
        )
      : found
    const typed = sought.trim().toLowerCase()
    // A blank text is contained in any name, so the entry shows before anything is typed; 'walk'
    // keeps it and 'bunty' drops it. The check for an existing walk-in party goes over all
    // customers, not just those found, or a search that misses him would offer to make another.
    const isOffered = !all.some(isWalkInParty) && soughtName(NOBODY).toLowerCase().includes(typed)
    return isOffered ? [...fitting, WALK_IN] : fitting
  }, [all, suppliers, mayAdd, sought])
  // WALK_IN has an id alone, so the test for a name tells it from a record. A customer goes
  // straight to onPick; for a supplier or the walk-in entry the record is first made by asCustomer
  // or walkInParty and reaches onPick through pickMade.
  const renderRow = useCallback(
    (choice: Customer | typeof WALK_IN, at: number) =>
      'name' in choice ? (
        <Row
          initials={partyInitials(choice)}
          at={at}
          name={partyName(choice)}
          detail={dotted([choice.type === 'VENDOR' && tr('Supplier'), detailOf(choice)])}
          onPress={() =>
            choice.type === 'VENDOR' ? void pickMade(asCustomer(choice), onPick) : onPick(choice)
          }
        />
      ) : (
        <Row
          initials="→"
          at={at}
          name={tr('Walk-in customer (no name needed)')}
          onPress={() => void pickMade(walkInParty(), onPick)}
        />
      ),
    [onPick],
  )
  // The words for an empty list go by sought, not search, so they speak of the same text as the
  // rows worked out from it.
  return (
    <SearchList
      placeholder={tr('Search customers…')}
      search={search}
      onSearch={onSearch}
      items={choices}
      nothing={
        isArriving ? tr('Getting your customers…') : nobodyWords(sought.trim() !== '', mayAdd)
      }
      renderRow={renderRow}
    />
  )
}

/**
 * Without the right the sheet has no New customer button, so the words must not point to it.
 */
function nobodyWords(isSought: boolean, mayAdd: boolean): string {
  if (!mayAdd) {
    const none = isSought ? tr('No customer matches.') : tr('No customers yet.')
    return `${none} ${tr('Ask the owner to add them.')}`
  }
  return isSought
    ? tr('No customers match — add one with New customer.')
    : tr('No customers yet — add your first one.')
}

/**
 * An empty result makes Row leave out its second line.
 */
function detailOf(customer: Customer): string {
  // Hidden from a member, it may well be there.
  if (isNameOnly(customer)) return ''
  // The fallback words appear only when phone, GSTIN and town are all blank; a town alone keeps
  // them away.
  const { phone, gstin } = customer
  return dotted([phone, gstin, townOf(customer)]) || tr('No phone or GSTIN saved')
}

interface RowProps {
  initials: string
  at: number
  name: string
  detail?: string
  onPress: () => void
}

function Row({ initials, at, name, detail, onPress }: RowProps) {
  const t = useTheme()
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        { borderBottomColor: t.divider },
        pressed && { backgroundColor: t.hover },
      ]}
    >
      <Avatar initials={initials} index={at} size={34} />
      <View style={styles.words}>
        <Text style={[styles.name, { color: t.textPrimary }]}>{name}</Text>
        {detail ? <Text style={[styles.detail, { color: t.textTertiary }]}>{detail}</Text> : null}
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 11,
    minHeight: 56,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  words: { flex: 1, gap: 2 },
  name: { fontFamily: fonts.semibold, fontSize: 13.5 },
  detail: { fontFamily: fonts.medium, fontSize: 11.5 },
  add: { marginTop: 12 },
})

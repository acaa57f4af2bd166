/*
 * Shows the customer of a bill as a row that opens a sheet, where one is searched for, added, or
 * set back to walk-in. The chosen id belongs to the parent: it comes in as `customerId` and each
 * choice goes out through `onPick`, while this code keeps only whether the sheet is open, what is
 * typed and whether the form is showing. A tapped match, a newly saved customer and the walk-in
 * button all end in the same callback, which tells the parent and then closes the sheet.
 */
import { memo, useContext, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { PartyForm } from '#/masters/parties/parts/PartyForm'
import { canDo } from '#/settings/team/rules/canDo'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { partyName } from '#/masters/parties/rules/partyName'
import { useArriving } from '#/store/useArriving'
import { useReadAgain } from '#/store/useReadAgain'
import { Btn } from '#/ui/compact/Btn'
import { Here } from '#/ui/page/leaving'
import { TextField } from '#/ui/signin/TextField'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { fonts, ripple, soft, useTheme } from '#/ui/theme/theme'
import { Icon } from '../look/Icon'
import { customerLine } from '../rules/customerMatches'
import { tileInitials } from '../rules/tiles'
import { useCustomer, useCustomerMatches } from './useCustomer'

/**
 * The box is memoised, so a parent that passes a new `onPick` function on each of its renders has
 * it drawn anew each time.
 */
interface CustomerBoxInputs {
  customerId: string | null
  /**
   * Only stops the press that opens the sheet; one that is already open stays open and can still
   * pick.
   */
  disabled?: boolean
  /** Null for whoever walks in. */
  onPick: (customerId: string | null) => void
}

/**
 * The limit handed to the search for matches. Whoever is not among them is found by typing more.
 */
const MOST = 8

/** Whom the bill is for; a press lets another be found or added. */
export const CustomerBox = memo(function CustomerBox({
  customerId,
  disabled = false,
  onPick,
}: CustomerBoxInputs) {
  const t = useTheme()
  const [open, setOpen] = useState(false)
  // Undefined until the phone has looked and null when nobody is found. Both fall through to the
  // walk-in words and the plain icon below.
  const customer = useCustomer(customerId)
  // The badge takes its one letter with `Array.from`, which splits by whole code points; a plain
  // index could cut a character in half.
  return (
    <>
      <Pressable
        role="button"
        aria-disabled={disabled}
        disabled={disabled}
        onPress={() => setOpen(true)}
        android_ripple={ripple(t.textPrimary)}
        style={[
          styles.row,
          { backgroundColor: t.card, borderColor: t.cardBorder },
          soft(t, 'raiseSm'),
        ]}
      >
        <View style={[styles.badge, { backgroundColor: t.accentSoft }]}>
          {customer ? (
            <Text style={[styles.letter, { color: t.accentInk }]}>
              {Array.from(tileInitials(customer.name))[0]}
            </Text>
          ) : (
            <Icon name="user" size={18} color={t.accentInk} />
          )}
        </View>
        <View style={styles.words}>
          <Text style={[styles.name, { color: t.textPrimary }]} numberOfLines={1}>
            {customer ? partyName(customer) : tr('Walk-in customer')}
          </Text>
          <Text style={[styles.sub, { color: t.textTertiary }]}>
            {customer ? tr('Tap to change') : tr('Tap to pick a customer')}
          </Text>
          {customer?.priceListId ? (
            <Text style={[styles.sub, { color: t.warning }]}>
              {tr('Has prices of their own. The counter sells at the usual ones.')}
            </Text>
          ) : null}
        </View>
        <Icon name="down" color={t.textTertiary} />
      </Pressable>
      <Sheet visible={open} title={tr('Customer')} onClose={() => setOpen(false)}>
        <Choice
          onClose={() => setOpen(false)}
          onPick={(id) => {
            // A null passes through here as well, for the walk-in button.
            onPick(id)
            setOpen(false)
          }}
        />
      </Sheet>
    </>
  )
})

/**
 * `onPick` is an answer, even when it is null; `onClose` leaves the bill's customer as it was.
 */
interface ChoiceProps {
  onPick: (customerId: string | null) => void
  onClose: () => void
}

/**
 * Fills the sheet with either the search or the form for a new customer. What is typed is kept
 * here and not in the search field, so it outlives the switch: it becomes the form's first name,
 * and is still there on the way back to the list.
 */
function Choice({ onPick, onClose }: ChoiceProps) {
  const t = useTheme()
  const [search, setSearch] = useState('')
  const [adding, setAdding] = useState(false)
  // The form's way back hands its state change to `leave` of this context instead of making it
  // directly.
  const sheet = useContext(Here)
  // Without the right the customer would stay on this phone, and their bill with them.
  const mayAdd = canDo(useMyBoxes(), 'contacts.write')
  // Undefined while the customers are being read, which shows the reading hint; an empty list
  // means that the reading is done and nobody fits.
  const matches = useCustomerMatches(search, MOST)
  const typed = search.trim()
  // Blank text reads no customers at all, so an empty result says something only once there is a
  // word. Typing two spaces leaves `typed` empty, and no hint appears.
  const isUnknown = typed !== '' && matches?.length === 0
  const isArriving = useArriving('contacts')
  // Asked for only when a typed name finds nobody and the customers are not already on their way.
  useReadAgain(isUnknown && !isArriving)

  // This return has to stay below the hooks, since React needs the same ones in the same order on
  // every render, with the form or without it.
  if (adding) {
    return (
      <SheetScroll>
        <PartyForm showExtras={false} initialName={typed} onSaved={({ id }) => onPick(id)} />
        <Btn
          kind="ghost"
          label={tr('Back to list')}
          onPress={() => sheet.leave(() => setAdding(false))}
          style={styles.below}
        />
      </SheetScroll>
    )
  }
  // The two buttons at the foot stand outside the scrolling part, so a long list of matches does
  // not carry them away.
  return (
    <>
      <TextField
        t={t}
        autoFocus
        autoCorrect={false}
        placeholder={tr('Find a customer by name or phone')}
        value={search}
        onChangeText={setSearch}
      />
      <SheetScroll>
        {!matches && <Hint>{tr('Reading…')}</Hint>}
        {matches?.map((party) => (
          <Pressable
            key={party.id}
            role="button"
            onPress={() => onPick(party.id)}
            android_ripple={ripple(t.textPrimary)}
            style={[styles.match, { borderBottomColor: t.divider }]}
          >
            <Text style={[styles.matchName, { color: t.textPrimary }]}>{customerLine(party)}</Text>
          </Pressable>
        ))}
        {isUnknown && (
          <Hint>
            {isArriving
              ? tr('Getting your customers…')
              : tr('No customer matches. Check the spelling, or add a new one.')}
          </Hint>
        )}
        {mayAdd && (
          <Btn
            kind="ghost"
            label={`+ ${tr('Add new')}`}
            onPress={() => setAdding(true)}
            style={styles.add}
          />
        )}
      </SheetScroll>
      <View style={styles.foot}>
        <Btn label={tr('Walk-in')} onPress={() => onPick(null)} style={styles.main} />
        <Btn kind="ghost" label={tr('Close')} onPress={onClose} style={styles.close} />
      </View>
    </>
  )
}

/**
 * Calls a hook, so it must be used as an element. Called as a plain function, it would change the
 * number of hooks in `Choice` whenever a hint comes or goes.
 */
const Hint = ({ children }: { children: string }) => (
  <Text style={[styles.hint, { color: useTheme().textSecondary }]}>{children}</Text>
)

/**
 * `minWidth: 0` lets the column of words shrink below its content, so a long name is cut to its
 * one line and does not push the arrow out of the row.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 56,
    borderWidth: 1,
    borderRadius: 14,
    paddingHorizontal: 12,
    paddingVertical: 6,
    overflow: 'hidden',
  },
  badge: {
    width: 36,
    height: 36,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
  },
  letter: { fontFamily: fonts.semibold, fontSize: 16 },
  words: { flex: 1, minWidth: 0 },
  name: { fontFamily: fonts.semibold, fontSize: 15 },
  sub: { fontFamily: fonts.medium, fontSize: 12 },
  match: { minHeight: 52, justifyContent: 'center', borderBottomWidth: StyleSheet.hairlineWidth },
  matchName: { fontFamily: fonts.medium, fontSize: 15 },
  hint: { fontFamily: fonts.medium, fontSize: 14, lineHeight: 20, marginBottom: 8 },
  add: { minHeight: 48, marginTop: 10 },
  below: { minHeight: 48, marginTop: 10 },
  foot: { flexDirection: 'row', gap: 10, paddingTop: 12 },
  main: { flex: 1, minHeight: 52 },
  close: { minHeight: 52, minWidth: 96 },
})

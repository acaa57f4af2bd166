/*
 * Edits the store's link, name and two switches as local state and saves them together. The
 * settings are copied once into a starting value, and the difference between that and what is
 * typed decides whether the page is held against leaving. Saving goes through the booking hook,
 * which supplies the busy flag and the problem text shown above the button. On success the hold is
 * let go first and the server's answer is then handed to the parent; on failure nothing is
 * cleared, so the same text can be sent again.
 */
import { useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Field } from '#/ui/compact/Field'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { SwitchRow } from '#/ui/compact/SwitchRow'
import { useHeld } from '#/ui/page/leaving'
import { useBooking } from '#/ui/page/useBooking'
import { usePlate } from '#/ui/surfaces/plate'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { saveStoreSettings, storePublicUrl, type StoreSettings } from '../client'
import { cleanSlug, isStoreLink, LINK_LENGTH } from '../rules/storeLink'

interface SettingsEditorProps {
  /** Null for a shop that has no store yet. */
  store: StoreSettings | null
  /**
   * Handed to the screen's back control as it is. This component does not ask about unsaved text
   * here; StoreScreen passes a function that goes through its place, and useHeld below reports
   * what is typed.
   */
  onBack: () => void
  /**
   * Gets what the server returned, not what was typed. It is called after the hold is let go, and
   * not at all when the save brought nothing back.
   */
  onSaved: (saved: StoreSettings) => void
}

/**
 * The start for a shop without a store. With link and name empty, Save stays disabled until both
 * are filled, and with both switches off a first save does not publish by default. Its type also
 * limits which fields a change may carry.
 */
const NEW_STORE = { slug: '', displayName: '', isLive: false, acceptsOrders: false }

/**
 * StoreScreen renders this only while its view is the settings, so each opening mounts it afresh
 * and text dropped on an earlier visit does not come back.
 */
export function SettingsEditor({ store, onBack, onSaved }: SettingsEditorProps) {
  const t = useTheme()
  const plate = usePlate()
  const { online } = useConnection()
  // State without a setter keeps the value of the first render. If the store prop changes while
  // the form is open, the comparison below still runs against what the user started from.
  const [start] = useState(store ?? NEW_STORE)
  // Copied field by field because the stored settings hold more than this form edits, such as the
  // smallest order. Only these four can be changed here, and only these four are sent.
  const [{ slug, displayName, isLive, acceptsOrders }, setTyped] = useState({
    slug: start.slug,
    displayName: start.displayName,
    isLive: start.isLive,
    acceptsOrders: start.acceptsOrders,
  })
  // Merges into the newest state rather than the rendered one, so two changes made before the next
  // render both survive.
  const change = (changes: Partial<typeof NEW_STORE>) => setTyped((now) => ({ ...now, ...changes }))
  // Compares values, not whether a key was pressed: adding a letter and removing it again counts
  // as unchanged. The name is compared untrimmed, so one space added at its end does count as a
  // change.
  const isChanged =
    slug !== start.slug ||
    displayName !== start.displayName ||
    isLive !== start.isLive ||
    acceptsOrders !== start.acceptsOrders
  // Holds the page while there is unsaved input and passes null once the form equals its start
  // again. The returned function is needed in the save, because the start never moves and the form
  // would still count as changed after a success.
  const letGo = useHeld(isChanged ? 'typed' : null)
  // The form name is the same one that is given to CannotSave below, so both speak of the same
  // request.
  const { busy, problem, book } = useBooking<StoreSettings>({
    form: 'PUT /store/settings',
    doing: tr('change the store'),
  })

  const save = async () => {
    // Only the name needs trimming, because the link was already cleaned on each keystroke. '
    // Mehta Stores ' goes out as 'Mehta Stores', while the field keeps showing the spaces.
    const typed = { slug, displayName: displayName.trim(), isLive, acceptsOrders }
    // The value passed into the callback has to reach the request, so it is handed on to the
    // client call. The request carries all four fields, also those that did not change.
    const saved = await book((keyed) => saveStoreSettings(typed, keyed), { replaces: true })
    // Without a result the form stays open with its text and its hold, and the problem note tells
    // why.
    if (!saved) return
    // Must come before the parent is told: the parent closes this form at once, and by the
    // comparison above the input would still be held as unsaved.
    letGo()
    onSaved(saved)
  }
  // Colours the hint only once something is typed: an empty link is unfinished, not wrong. 'me' is
  // not accepted as a link and turns the hint to the danger colour, 'mehta' does not. Save is
  // stricter and refuses the empty link too.
  const isBadLink = slug !== '' && !isStoreLink(slug)
  // The link field shows the cleaned text, so typing 'M e!' leaves 'me' in it. While it is empty,
  // the hint builds its example address from 'your-link'. Save asks for a valid link and a name
  // that is more than spaces, but not for a change: an untouched form can be saved again.
  return (
    <Screen
      title={store ? tr('Edit store') : tr('Set up the store')}
      onBack={onBack}
      online={online}
    >
      <CannotSave form="PUT /store/settings" />
      <Field
        label={tr('STORE NAME')}
        placeholder={tr('e.g. Sharma Stores')}
        autoCapitalize="words"
        maxLength={120}
        value={displayName}
        onChangeText={(text) => change({ displayName: text })}
      />
      <Field
        label={tr('LINK')}
        placeholder="sharma-stores"
        autoCapitalize="none"
        autoCorrect={false}
        maxLength={LINK_LENGTH}
        value={slug}
        onChangeText={(text) => change({ slug: cleanSlug(text) })}
      />
      <Text style={[styles.hint, { color: isBadLink ? t.danger : t.textTertiary }, plate]}>
        {trf(
          'Letters, numbers and hyphens. Customers open {0}',
          storePublicUrl(slug || 'your-link'),
        )}
      </Text>
      <Card flush style={styles.card}>
        <SwitchRow
          first
          label={tr('Store is live')}
          sub={tr(
            'Publishes the names and prices of the items you put in the store, at a link anyone can open.',
          )}
          value={isLive}
          onChange={(value) => change({ isLive: value })}
        />
        <SwitchRow
          label={tr('Take orders online')}
          sub={tr('Customers can send an order request. You still accept or refuse each one.')}
          value={acceptsOrders}
          onChange={(value) => change({ acceptsOrders: value })}
        />
      </Card>
      {problem ? <Note tone="danger">{problem}</Note> : null}
      <Btn
        label={tr('Save')}
        busy={busy}
        disabled={!isStoreLink(slug) || displayName.trim() === ''}
        onPress={() => void save()}
      />
    </Screen>
  )
}

const styles = StyleSheet.create({
  hint: { fontFamily: fonts.body, fontSize: textSize.label, lineHeight: 18, marginBottom: 14 },
  card: { marginBottom: 14 },
})

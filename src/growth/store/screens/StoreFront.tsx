/*
 * Shows how the shop's store stands and offers the next step. The load result of the settings
 * picks one of the outcomes: a refusal, a failed load, nothing yet, no store, or the card of an
 * existing store. The card joins the settings with the loaded part of the catalogue to word its
 * headline, its count of visible items and its buttons. It keeps no state and saves nothing:
 * editing and choosing items go back to the parent through callbacks, while sharing and opening
 * the link are done from here.
 */
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trc, trf } from '#/i18n/tr'
import { is403 } from '#/net/refusals'
import { openLink } from '#/platform/links'
import { shareText } from '#/platform/share'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { ErrorState } from '#/ui/compact/ErrorState'
import { Note } from '#/ui/compact/Note'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import {
  type StoreCatalogueEntry,
  type StorePage,
  storePublicUrl,
  type StoreSettings,
} from '../client'
import type { Store } from './useStore'

/**
 * Undefined as long as no page is there. The card then leaves out the count and the button for
 * choosing items, instead of claiming that there are none.
 */
type Catalogue = StorePage<StoreCatalogueEntry> | undefined

interface StoreFrontProps {
  /**
   * The whole load result, not just its data, since the error and the reload are needed to tell a
   * refusal from a failure and to offer a retry.
   */
  settings: Store['settings']
  catalogue: Catalogue
  /**
   * Serves both the first set-up and a later edit; the parent's form tells the two apart by
   * whether there is a store.
   */
  onEdit: () => void
  onChoose: () => void
}

/** How the store stands, and the ways to change it. */
export function StoreFront({ settings, catalogue, onEdit, onChoose }: StoreFrontProps) {
  // The data has three meanings: undefined is not known, null is a shop known to have no store,
  // and an object is its store. The checks below depend on keeping the first two apart.
  const { data: store, error, reload } = settings
  // Stands first so that a refusal gets words the user can act on. Further down it would count as
  // a failed load and offer a retry, which does not change what the account may see.
  if (is403(error)) {
    return (
      <Note>
        {tr("Your account cannot see the store's settings. Ask the owner if you need them.")}
      </Note>
    )
  }
  // Without data, an error offers a retry and a load that is still running draws nothing. Since
  // only missing data leads here, a store already loaded stays on show when a later load reports
  // an error other than a refusal.
  if (store === undefined) return error ? <ErrorState onRetry={() => void reload()} /> : null
  // Only a definite null invites the user to set up a store. Treating undefined the same way would
  // show the invitation for a moment to shops that have one.
  if (store === null) {
    return (
      <>
        <Note whole>
          {tr(
            'This shop has no online store yet. Choose a link and a name — the store starts switched off, and nothing is published until you put items in it and switch it on.',
          )}
        </Note>
        <Btn label={tr('Set up the store')} onPress={onEdit} style={styles.setUp} />
      </>
    )
  }
  // From here on the store is known to exist, so the card takes it as a plain value and need not
  // check again.
  return <OwnStore store={store} catalogue={catalogue} onEdit={onEdit} onChoose={onChoose} />
}

/**
 * Words the two switches as one of three states.
 */
function headlineOf({ isLive, acceptsOrders }: StoreSettings): string {
  // Asked first because being off outweighs the other switch: a store set to take orders but not
  // live is still announced as switched off.
  if (!isLive) return tr('Your store is switched off — customers cannot see it.')
  return acceptsOrders
    ? tr('Your store is live and taking orders.')
    : tr('Your store is visible, but it is not taking orders.')
}

/**
 * Tells how many items are online, counted from the loaded entries. Each wording that gives no
 * number or a number still says that nothing goes online by itself.
 */
function showingLine(catalogue: Catalogue): string {
  if (!catalogue) {
    return tr('Only the items you put in the store appear online — never your whole item list.')
  }
  // The data is what was loaded and the total is how many entries exist; the two differ when the
  // catalogue is longer than one load.
  const { data, total } = catalogue
  // An entry can be in the store's list and still be hidden, so entries are counted by their flag
  // and not by the length of the list.
  const shown = data.filter(({ isVisible }) => isVisible).length
  if (shown === 0) {
    return tr(
      'No items are showing online yet. Items go into the store one by one — nothing is published by itself.',
    )
  }
  // The plus marks a lower bound. With 100 entries loaded, 60 of them visible and a total of 601,
  // the text is '60+'; with a total of 100 it is '60'. It depends on the total alone, so it
  // appears even if the entries not loaded are hidden.
  const count = `${shown}${total > data.length ? '+' : ''}`
  // The wording follows the number, not the text, so '1+' takes the singular. Both sentences are
  // whole keys for translation, as a language may change more than one word between them.
  return shown === 1
    ? trf(
        '{0} of your items is showing online. Only the items you put in the store appear — never your whole item list.',
        count,
      )
    : trf(
        '{0} of your items are showing online. Only the items you put in the store appear — never your whole item list.',
        count,
      )
}

/**
 * Takes over the callbacks and the catalogue, but replaces the load result with a store that is
 * there.
 */
interface OwnStoreProps extends Omit<StoreFrontProps, 'settings'> {
  store: StoreSettings
}

function OwnStore({ store, catalogue, onEdit, onChoose }: OwnStoreProps) {
  const t = useTheme()
  const { slug, displayName, isLive, acceptsOrders, minOrderPaise } = store
  // Built once, so that the address on the card, the one shared and the one opened cannot differ.
  const address = storePublicUrl(slug)
  const quiet = [styles.line, { color: t.textSecondary }]
  // The dot has the success colour only when the store is live and takes orders; every other state
  // has the warning colour, in line with the headline. The smallest order is compared with 0
  // rather than used as a condition itself, because React would draw a bare 0. Choosing items
  // waits for the catalogue, and sharing or opening the link waits for the store to be live.
  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <View
          style={[styles.dot, { backgroundColor: isLive && acceptsOrders ? t.success : t.warning }]}
        />
        <Text style={[styles.headline, { color: t.textPrimary }]}>{headlineOf(store)}</Text>
      </View>
      <Text style={quiet}>
        {`${trf('{0} · address', displayName)} `}
        <Text style={styles.slug}>{slug}</Text>
        {minOrderPaise > 0 && trf(' · smallest order {0}', formatPaise(minOrderPaise))}
      </Text>
      <Text style={quiet}>{showingLine(catalogue)}</Text>
      <Text selectable style={[styles.line, { color: t.textPrimary }]}>
        {address}
      </Text>
      <View style={styles.buttons}>
        <Btn kind="ghost" label={tr('Edit store')} onPress={onEdit} />
        {catalogue && <Btn kind="ghost" label={tr('Choose items')} onPress={onChoose} />}
        {isLive && (
          <>
            <Btn
              kind="ghost"
              label={tr('Share link')}
              onPress={() => void shareText(trf('Order from {0}: {1}', displayName, address))}
            />
            <Btn
              kind="ghost"
              label={trc('button', 'Open')}
              onPress={() => void openLink(address)}
            />
          </>
        )}
      </View>
    </Card>
  )
}

/**
 * The dot's radius is half its side of 9, which makes it a circle. The headline takes the rest of
 * the row, so long translations wrap beside the dot.
 */
const styles = StyleSheet.create({
  setUp: { marginBottom: 14 },
  card: { marginBottom: 14, gap: 8 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  dot: { width: 9, height: 9, borderRadius: 4.5 },
  headline: { flex: 1, fontFamily: fonts.semibold, fontSize: textSize.body },
  line: { fontFamily: fonts.body, fontSize: textSize.label, lineHeight: 18 },
  slug: { fontFamily: fonts.semibold },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 4 },
})

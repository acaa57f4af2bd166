/*
 * Draws the bar above the floor tools and feeds what is looked up into the hub. Typed text goes to
 * `hub.type` as a search, while Enter and a barcode reader both end in `hub.submit`, so a code is
 * handled alike from either. The menu and scan buttons only ask the hub to open a panel, which
 * `HubPanels` then draws. A short message from `hub.flash` shows beneath while it is not empty.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { useReaderCodes } from '#/ui/reader/useReaderCodes'
import { fonts, ripple, soft, useTheme } from '#/ui/theme/theme'
import { Icon } from '../look/Icon'
import { MenuGlyph, menuSpoken, onlineWord } from '../parts/MenuGlyph'
import { SearchRow } from '../parts/SearchRow'
import type { Hub } from './useFloorHub'
import type { FloorHubInputs } from './FloorHub'

/** The floating top of the floor tools: where one is, the menu, and the search. */
export function HubTop({ inputs, hub }: { inputs: FloorHubInputs; hub: Hub }) {
  const t = useTheme()
  // `onClose` is optional. Without it there is no back button, and the words get a left padding of
  // 12 in its place so that they do not touch the bar's edge.
  const { counterName, staffName, online, onClose } = inputs
  // One flag governs both ways in: without the `priceCheck` tool the search row is not drawn and
  // the reader hook is told so as well. Change them together, or a reader could look up items on a
  // phone that shows no search.
  const looksUp = hub.tools.includes('priceCheck')
  // The flag is passed in and not put around the call as a condition, because React needs hooks to
  // run in the same order on each render.
  useReaderCodes(hub.submit, looksUp)
  return (
    <>
      <View
        style={[
          styles.bar,
          { backgroundColor: t.surface, borderColor: t.cardBorder },
          soft(t, 'raiseSm'),
        ]}
      >
        {onClose && (
          <Pressable
            role="button"
            aria-label={tr('Back')}
            onPress={onClose}
            android_ripple={ripple(t.textPrimary)}
            style={styles.button}
          >
            <Icon name="back" size={24} color={t.textPrimary} />
          </Pressable>
        )}
        <View style={[styles.words, !onClose && styles.first]}>
          <Text style={[styles.title, { color: t.textPrimary }]} role="heading">
            {tr('Floor tools')}
          </Text>
          <Text style={[styles.sub, { color: t.textSecondary }]} numberOfLines={1}>
            {[counterName, staffName, onlineWord(online)].filter(Boolean).join(' · ')}
          </Text>
        </View>
        <Pressable
          role="button"
          aria-label={menuSpoken(online)}
          onPress={() => hub.open({ is: 'menu' })}
          android_ripple={ripple(t.textPrimary)}
          style={styles.button}
        >
          <MenuGlyph online={online} />
        </Pressable>
      </View>
      {looksUp && (
        <View style={styles.search}>
          <SearchRow
            ref={hub.searchField}
            onSearch={hub.type}
            onEnter={hub.submit}
            hint={tr('Type a name or a code')}
            onScan={hub.canScan ? () => hub.open({ is: 'scan' }) : undefined}
          />
        </View>
      )}
      {hub.flash ? (
        <Text
          style={[styles.flash, { color: t.success, backgroundColor: t.successBg }]}
          aria-live="polite"
        >
          {hub.flash}
        </Text>
      ) : null}
    </>
  )
}

/**
 * Colours are missing here because they depend on the theme; the component adds them at render
 * time. The flash clips its overflow so that its background keeps to the rounded corners.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1,
    borderRadius: 18,
    minHeight: 60,
    paddingHorizontal: 6,
  },
  button: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  words: { flex: 1, minWidth: 0, paddingVertical: 6 },
  first: { paddingLeft: 12 },
  title: { fontFamily: fonts.heading, fontSize: 18 },
  sub: { fontFamily: fonts.medium, fontSize: 12.5 },
  // The box stretches along a row.
  search: { flexDirection: 'row' },
  flash: {
    fontFamily: fonts.semibold,
    fontSize: 14,
    lineHeight: 20,
    borderRadius: 12,
    overflow: 'hidden',
    paddingHorizontal: 14,
    paddingVertical: 8,
  },
})

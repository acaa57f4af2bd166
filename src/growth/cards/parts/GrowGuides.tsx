/*
 * Shows the guides as a folding list in which pressing a title opens its numbered steps, a note
 * and links. One state value in GrowGuides holds the open guide, and everything a guide shows is
 * derived from it.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { openLink } from '#/platform/links'
import { Link } from '#/ui/Link'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { Words } from '#/ui/Words'
import { GROW_GUIDES, GROW_WORDS } from '../rules/growWords'
import { GrowCard } from './GrowCard'

/** Short steps, of which one set is open at a time. */
export function GrowGuides() {
  const t = useTheme()
  // Holds the id of the open guide, or null when all are closed. A single id rather than a flag
  // for each guide is what keeps two from being open together: with "a" open, pressing "b"
  // overwrites it, and pressing "b" again sets null.
  const [open, setOpen] = useState<string | null>(null)
  return (
    <GrowCard
      icon="book"
      title={tr(GROW_WORDS.guidesTitle)}
      line={tr('Short steps, in plain words.')}
    >
      {GROW_GUIDES.map(({ id, title, steps, note, links }) => {
        const isOpen = id === open
        // Inside a guide the untranslated step text and the link's url serve as keys, so neither
        // may occur twice in the same guide. Steps count from 0 in the array, hence at + 1: the
        // first one reads "1.". The contents of a closed guide are not rendered at all.
        return (
          <View key={id} style={[styles.guide, { borderColor: t.cardBorder }]}>
            <Pressable
              role="button"
              aria-expanded={isOpen}
              onPress={() => setOpen(isOpen ? null : id)}
              style={styles.head}
            >
              <Text style={[styles.title, { color: t.textPrimary }]}>
                {`${isOpen ? '▾' : '▸'} ${tr(title)}`}
              </Text>
            </Pressable>
            {isOpen && (
              <View style={styles.steps}>
                {steps.map((step, at) => (
                  <Text key={step} style={[styles.step, { color: t.textSecondary }]}>
                    {`${at + 1}. ${tr(step)}`}
                  </Text>
                ))}
                <Words tone="quiet">{tr(note)}</Words>
                {links.map(({ label, url }) => (
                  <Link key={url} label={tr(label)} onPress={() => void openLink(url)} />
                ))}
              </View>
            )}
          </View>
        )
      })}
    </GrowCard>
  )
}

/**
 * The minimum height of 44 keeps a short title easy to hit with a finger. The steps have no top
 * padding, since the head above already brings 8 of its own.
 */
const styles = StyleSheet.create({
  guide: { borderWidth: 1, borderRadius: 10 },
  head: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 12, paddingVertical: 8 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.label },
  steps: { gap: 8, paddingHorizontal: 12, paddingBottom: 12 },
  step: { fontFamily: fonts.body, fontSize: textSize.label, lineHeight: 19 },
})

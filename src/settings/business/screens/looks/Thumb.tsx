/*
 * Draws one layout as a tile in the gallery and puts off its sample picture until the tile comes
 * near the visible part of the page. Its own measured place plus the grid's offset is compared
 * with the scroll window from the parent. Once near, it stays marked as such, so scrolling away
 * does not withdraw the request.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { useSample } from '#/settings/business/parts/useSample'
import type { TemplateInfo } from '#/settings/business/rules/galleryDocs'
import { SamplePicture } from '#/settings/business/parts/SamplePicture'

/** Pictures are asked for a little before they come into view. */
const AHEAD = 320
const WIDTH = 360

/**
 * The visible stretch of the page, in the same measure as the scroll offset, with `bottom` below
 * and therefore larger than `top`.
 */
export interface Window {
  top: number
  bottom: number
}

interface ThumbProps {
  layout: TemplateInfo
  documentType: string
  colour: string | null
  isCurrent: boolean
  isOfTrade: boolean
  online: boolean
  /** The part of the page that is seen, and where the grid begins on it. */
  seen: Window
  gridTop: number
  onPress: () => void
}

export function Thumb({
  layout,
  documentType,
  colour,
  isCurrent,
  isOfTrade,
  online,
  seen,
  gridTop,
  onPress,
}: ThumbProps) {
  const t = useTheme()
  // Unknown until the first layout, and the tile does not count as near before that. Otherwise
  // every tile would seem to lie at the top of the grid and ask at once.
  const [place, setPlace] = useState<{ y: number; height: number }>()
  const [wasNear, setWasNear] = useState(false)
  const top = gridTop + (place?.y ?? 0)
  // True when tile and widened window overlap. With the grid at 400, a tile at 600 begins at 1000;
  // for a window from 0 to 800 the limit is 1120, so it is already near, while one beginning at
  // 1200 is not.
  const isNear =
    place !== undefined && top + place.height > seen.top - AHEAD && top < seen.bottom + AHEAD
  // Setting state while rendering makes React render again at once, without waiting for an effect.
  // The `!wasNear` test is what keeps this from looping.
  if (isNear && !wasNear) setWasNear(true)
  // Takes the lasting flag rather than `isNear`, which turns false again when the tile is scrolled
  // past.
  const sample = useSample(layout.id, documentType, WIDTH, colour, wasNear, online)
  // The mark of the default takes the place of the layout's description. If neither gives any
  // words, the line is left out.
  const words = isCurrent ? tr('Your default') : tr(layout.bestFor)
  return (
    <Pressable
      role="button"
      aria-label={tr(layout.label)}
      onPress={onPress}
      onLayout={({ nativeEvent }) => setPlace(nativeEvent.layout)}
      style={styles.tile}
    >
      <View
        style={[
          styles.frame,
          isCurrent
            ? { borderWidth: 2, borderColor: t.accent }
            : { borderWidth: 1, borderColor: t.cardBorder },
        ]}
      >
        <SamplePicture sample={sample} online={online} label={tr(layout.label)} />
      </View>
      <Text numberOfLines={1} style={[styles.label, { color: t.textPrimary }]}>
        {tr(layout.label)}
      </Text>
      {words ? (
        <Text style={[styles.words, { color: isCurrent ? t.accentInk : t.textSecondary }]}>
          {words}
        </Text>
      ) : null}
      {isOfTrade && (
        <Text style={[styles.words, { color: t.textTertiary }]}>
          {tr('Default for your trade')}
        </Text>
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  tile: { width: '48%', marginBottom: 18 },
  frame: { borderRadius: 8, overflow: 'hidden' },
  label: { fontFamily: fonts.semibold, fontSize: 13.5, marginTop: 8 },
  words: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 16, marginTop: 1 },
})

/*
 * Lets somebody drag eight dots, four corners and four sides, until the outline fits the paper on
 * a photo. Corners are held as fractions of the photo, so they do not depend on the size it is
 * drawn at; pixels appear only while drawing and while turning finger movement into fractions. A
 * grab stores a snapshot, each move recomputes the corners from it, and a release clears it. The
 * outline must be a valid page before it can be saved.
 */
import { useRef, useState } from 'react'
import { type GestureResponderEvent, Image, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import Svg, { Path } from 'react-native-svg'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { dotAt, dragged } from '../rules/dragCorners'
import { defaultCorners, type PageCorners, validCorners } from '../rules/pageCorners'
import { Magnifier } from './Magnifier'

interface DocCornersProps {
  uri: string
  width: number
  height: number
  start: PageCorners
  guess: PageCorners
  onSave: (corners: PageCorners) => void
  onRetake: () => void
}

/** Free on both sides together, so that a dot on the edge can be taken hold of. */
const ROOM = 28
/**
 * Wider than the 28 of a ring or the 20 of a side mark, so a finger need not hit the visible dot
 * exactly.
 */
const TOUCH = 48
/** Sides under corners. */
const DOTS = [4, 5, 6, 7, 0, 1, 2, 3] as const

/**
 * The state at the moment of the grab: which dot, all corners as they were, and where the finger
 * was on the page.
 */
interface Drag {
  dot: number
  from: PageCorners
  pageX: number
  pageY: number
}

/** Outlines the paper on a photo. */
export function DocCorners(props: DocCornersProps) {
  const { uri, width, height, start, guess, onSave, onRetake } = props
  const t = useTheme()
  const safe = useSafeAreaInsets()
  // The start corners count only on the first render; a later change of that prop does not move
  // the dots. Reset goes to the guess, which may differ from the start.
  const [corners, setCorners] = useState(start)
  const [area, setArea] = useState({ width: 0, height: 0 })
  const [held, setHeld] = useState<number | null>(null)
  // A ref, because the move handler needs the snapshot at once and nothing drawn depends on it.
  // The held dot is state, since the magnifier appears and goes with it.
  const drag = useRef<Drag | null>(null)
  // Decides the colour of outline and dots, the sentence on top and whether Save can be pressed. A
  // crossed shape can be dragged into, but not saved.
  const isPage = validCorners(corners)
  const ink = isPage ? t.accent : t.danger

  // The smaller ratio makes the whole photo fit. In an area of 388 × 628, a photo of 3000 × 4000
  // gets min(360 / 3000, 600 / 4000) = 0.12, so it is drawn 360 × 480 with left 14 and top 74.
  // Before the first layout the area is 0 and the scale negative, so no photo or dots are drawn
  // yet.
  const scale = Math.min((area.width - ROOM) / width, (area.height - ROOM) / height)
  const shown = { width: width * scale, height: height * scale }
  const left = (area.width - shown.width) / 2
  const top = (area.height - shown.height) / 2

  const begin = (dot: number, { nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
    drag.current = { dot, from: corners, pageX, pageY }
    setHeld(dot)
  }
  const move = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
    // Without a grab there is nothing to measure from, so the move is dropped.
    const now = drag.current
    if (!now) return
    // Measured from the grab, not from the last move, so steps do not add up twice. A finger 36 to
    // the right on a photo drawn 360 wide gives a shift of 0.1, whichever part of the dot was
    // touched.
    setCorners(
      dragged(now.from, now.dot, {
        x: (pageX - now.pageX) / shown.width,
        y: (pageY - now.pageY) / shown.height,
      }),
    )
  }
  // Serves both a release and a gesture that the system takes away, so the magnifier does not stay
  // behind. The corners stay where the last move put them.
  const end = () => {
    drag.current = null
    setHeld(null)
  }
  // Left open here; both paths that use it add the closing Z.
  const outline = corners
    .map(({ x, y }, at) => `${at === 0 ? 'M' : 'L'}${x * shown.width} ${y * shown.height}`)
    .join(' ')
  // Drawn in one path with the outline under the even-odd rule, so the shade covers the photo
  // around the paper and leaves the paper clear.
  const frame = `M0 0 H${shown.width} V${shown.height} H0 Z`
  // Compared with null because dot 0 is a real corner.
  const point = held === null ? null : dotAt(corners, held)

  return (
    <View style={styles.all}>
      <Text
        numberOfLines={2}
        adjustsFontSizeToFit
        minimumFontScale={0.8}
        style={[styles.words, { color: isPage ? t.textSecondary : t.danger }]}
      >
        {isPage
          ? tr('Drag the dots to the corners of the paper.')
          : tr('The four corners must make a page shape, with no crossed sides. Move a corner.')}
      </Text>
      <View
        style={styles.all}
        onLayout={({ nativeEvent: { layout } }) =>
          setArea({ width: layout.width, height: layout.height })
        }
      >
        {scale > 0 && (
          <View style={[styles.photo, shown, { left, top }]}>
            <Image source={{ uri }} style={shown} resizeMode="stretch" />
            <View style={styles.drawing}>
              <Svg {...shown}>
                <Path d={`${frame} ${outline} Z`} fill={t.scrim} fillRule="evenodd" />
                <Path
                  d={`${outline} Z`}
                  fill="none"
                  stroke={ink}
                  strokeWidth={2.5}
                  strokeLinejoin="round"
                />
              </Svg>
            </View>
            {DOTS.map((dot) => {
              // Worked out anew from the corners on each render, so a side's dot follows when one
              // of its corners moves.
              const { x, y } = dotAt(corners, dot)
              // Numbers 0 to 3 are corners and 4 to 7 are sides; the number alone picks the label
              // and the shape.
              const isCorner = dot < 4
              return (
                <View
                  key={dot}
                  role="button"
                  aria-label={isCorner ? tr('Move this corner') : tr('Move this side')}
                  onStartShouldSetResponder={() => true}
                  onMoveShouldSetResponder={() => true}
                  onResponderTerminationRequest={() => false}
                  onResponderGrant={(event) => begin(dot, event)}
                  onResponderMove={move}
                  onResponderRelease={end}
                  onResponderTerminate={end}
                  style={[
                    styles.touch,
                    { left: x * shown.width - TOUCH / 2, top: y * shown.height - TOUCH / 2 },
                  ]}
                >
                  <View style={[isCorner ? styles.ring : styles.side, { borderColor: ink }]}>
                    <View style={[isCorner && styles.middle, { backgroundColor: ink }]} />
                  </View>
                </View>
              )
            })}
          </View>
        )}
        {point && (
          <Magnifier
            uri={uri}
            photo={shown}
            point={{ x: point.x * shown.width, y: point.y * shown.height }}
            at={{ x: left + point.x * shown.width, y: top + point.y * shown.height }}
            areaWidth={area.width}
          />
        )}
      </View>
      <View style={[styles.foot, { paddingBottom: safe.bottom + 12 }]}>
        <View style={styles.buttons}>
          <Btn kind="ghost" label={tr('Retake')} onPress={onRetake} style={styles.button} />
          <Btn
            kind="ghost"
            label={tr('Whole photo')}
            onPress={() => setCorners(defaultCorners())}
            style={styles.button}
          />
          <Btn
            kind="ghost"
            label={tr('Reset')}
            onPress={() => setCorners(guess)}
            style={styles.button}
          />
        </View>
        <Btn label={tr('Save')} disabled={!isPage} onPress={() => onSave(corners)} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  all: { flex: 1 },
  words: {
    fontFamily: fonts.semibold,
    fontSize: textSize.body,
    textAlign: 'center',
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
  photo: { position: 'absolute' },
  drawing: { position: 'absolute', left: 0, top: 0 },
  touch: {
    position: 'absolute',
    width: TOUCH,
    height: TOUCH,
    alignItems: 'center',
    justifyContent: 'center',
  },
  ring: {
    width: 28,
    height: 28,
    borderRadius: 14,
    borderWidth: 3,
    alignItems: 'center',
    justifyContent: 'center',
  },
  middle: { width: 6, height: 6, borderRadius: 3 },
  side: { width: 20, height: 20, borderRadius: 6, borderWidth: 3 },
  foot: { paddingHorizontal: 16, gap: 10 },
  buttons: { flexDirection: 'row', gap: 8 },
  button: { flex: 1, paddingHorizontal: 6 },
})

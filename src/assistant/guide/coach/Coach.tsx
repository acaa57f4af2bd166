/*
 * Draws the coach's current step over the live screen: a ring round the part it speaks of, and a
 * tip with the words and buttons. Coach picks the step from the shared talk, useAnchor keeps
 * looking for the part and following it, and placeTip turns its place and the window size into
 * positions. The buttons go through endCoach and coachNext, which work on the same talk.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { type CoachStep, nextStep } from '#/assistant/rules/coachSteps'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import type { AnchorPlace } from '#/ui/page/guide'
import { fonts, soft, textSize, useTheme } from '#/ui/theme/theme'
import { Words } from '#/ui/Words'
import { coachNext, endCoach } from '../flow/go'
import { type CoachRun, useGuideState, useTalk } from '../GuideTalk'
import { findAnchor, followAnchor } from './findAnchor'
import { placeTip } from './placeTip'

/** Undefined while it is looked for, null where it is not. */
function useAnchor({ anchor }: CoachStep): AnchorPlace | null | undefined {
  const [place, setPlace] = useState<AnchorPlace | null | undefined>()
  useEffect(() => {
    // A step without an anchor leaves the place undefined, so it gets no ring and is not reported
    // as missing either.
    if (anchor === null) return undefined
    // Shared by the search, the following and the cleanup. Once it is false, a result that arrives
    // late is dropped and the loop ends.
    let isOn = true
    const look = async () => {
      const found = await findAnchor(anchor, () => isOn)
      if (!isOn) return
      setPlace(found)
      // What loads above it, and whoever scrolls, moves it away from its ring.
      if (found) await followAnchor(anchor, found, () => isOn, setPlace)
      // On a slow line it may still come.
      if (isOn) await look()
    }
    void look()
    return () => {
      isOn = false
    }
  }, [anchor])
  return place
}

/** Leads through the screens themselves, which stay as usable as ever. */
export function Coach() {
  const coach = useGuideState('coach')
  const step = coach?.steps[coach.index]
  // The key mounts each step anew. Its place starts as undefined, and the ring of the step before
  // cannot linger on the new one.
  return coach && step ? <Step key={coach.index} run={coach} step={step} /> : null
}

function Step({ run, step }: { run: CoachRun; step: CoachStep }) {
  const t = useTheme()
  const talk = useTalk()
  const size = useWindowDimensions()
  const place = useAnchor(step)
  // While the search runs, placeTip gets null, the same as for a part not found, so the tip has a
  // position from the first draw.
  const { ring, tip } = placeTip(place ?? null, size)
  // The place itself tells the two apart: undefined is still searching and stays silent, null
  // brings the words that it could not be found.
  const isMissing = place !== undefined && ring === null
  const isLast = nextStep(run.steps, run.index) === null
  return (
    <View style={styles.over}>
      {ring && (
        <View
          testID="coach-ring"
          style={[
            styles.ring,
            { left: ring.x, top: ring.y, width: ring.width, height: ring.height },
            { borderColor: t.accent },
          ]}
        />
      )}
      <View
        style={[
          styles.tip,
          tip,
          { backgroundColor: t.surface, borderColor: t.cardBorder },
          soft(t, 'raise'),
        ]}
      >
        <Text role="alert" style={[styles.say, { color: t.textPrimary }]}>
          {step.say}
        </Text>
        {isMissing && (
          <Words>
            {tr(
              'I could not find it on this screen — it may be further down, or turned off for your shop.',
            )}
          </Words>
        )}
        <View style={styles.buttons}>
          <Btn kind="ghost" label={tr('Close')} onPress={() => endCoach(talk)} />
          <Btn label={isLast ? tr('Done') : tr('Next')} onPress={() => coachNext(talk)} />
        </View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  over: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  ring: { position: 'absolute', borderWidth: 3, borderRadius: 12, pointerEvents: 'none' },
  tip: { position: 'absolute', borderWidth: 1, borderRadius: 14, padding: 14, gap: 8 },
  say: { fontFamily: fonts.semibold, fontSize: textSize.body, lineHeight: 20 },
  buttons: { flexDirection: 'row', justifyContent: 'space-between', gap: 10 },
})

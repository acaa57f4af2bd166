/*
 * Mounts the guide over the app for those who may use it: the ask button, the sheet, the coach and
 * the full-screen drafts. Guide picks the conversation and provides it through context, and Over
 * feeds it with the current world and reacts to its state. The effects in Over depend on their
 * order, because the conversation must learn the world before waiting questions are drained.
 */
import { useEffect, useRef, useState, useSyncExternalStore } from 'react'
import { AgentProposalsScreen } from '#/assistant/drafts/AgentProposalsScreen'
import { draftsOpen, onDrafts, openDrafts } from '#/assistant/drafts/draftsOpen'
import { loadVoices } from '#/assistant/voice/readAloud'
import { useLang } from '#/i18n/useLang'
import { canDo } from '#/settings/team/rules/canDo'
import { refreshAiConsent } from '#/shell/consent/aiGate'
import { useAiGate } from '#/shell/consent/useAiGate'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { FullScreen } from '#/ui/surfaces/FullScreen'
import { Coach } from './coach/Coach'
import { coachShouldClose } from './flow/go'
import { drain } from './flow/drain'
import { guideIndex } from './flow/guideIndex'
import { guideShell, onGuideShell } from './guideShell'
import { type GuideTalk, heldTalk, holdTalk, InGuide, useGuideState, useTalk } from './GuideTalk'
import { AskButton } from './parts/AskButton'
import { FeedbackToast } from './parts/FeedbackToast'
import { GuideSheet } from './sheet/GuideSheet'
import { useGuideWorld } from './useGuideWorld'

/** The guide over every screen: ask, and it shows, tells or prepares. */
export function Guide() {
  // heldTalk is passed and not called, so React runs it once at mount. It takes up a conversation
  // kept by an earlier unmount, or begins a new one.
  const [talk] = useState(heldTalk)
  // On unmount holdTalk keeps the conversation if a card still waits for its answer, and otherwise
  // lets it go.
  useEffect(() => () => holdTalk(talk), [talk])
  const isAllowed = canDo(useMyBoxes(), 'ai.read')
  if (!isAllowed) return null
  return (
    <InGuide value={talk}>
      <Over />
    </InGuide>
  )
}

/** Ends the coach's step when another screen is opened by hand. */
function useCoachOnItsScreen(talk: GuideTalk): void {
  // Subscribing to top is what runs the effect again after a change of screen; screenId itself is
  // read fresh from the talk.
  const { top } = useSyncExternalStore(onGuideShell, guideShell, guideShell)
  const seen = useRef(talk.screenId)
  useEffect(() => {
    const { coach } = talk.state
    const now = talk.screenId
    const step = coach?.steps[coach.index]?.screenId ?? null
    if (coach && coachShouldClose(seen.current, now, step)) talk.set({ coach: null })
    // Written after the comparison, so that the next run has this screen as the one before.
    seen.current = now
  }, [talk, top])
}

function Over() {
  const talk = useTalk()
  const isOpen = useGuideState('isOpen')
  const world = useGuideWorld()
  // The conversation stays when the language changes, and speaks the new one.
  useLang()
  const { state: consent } = useAiGate()
  const readsDrafts = useSyncExternalStore(onDrafts, draftsOpen, draftsOpen)
  // Whether the drafts are open is kept outside this component, so it has to be put back on
  // unmount, or they would stand open at the next mount.
  useEffect(() => () => openDrafts(false), [])
  // Must stay above the effect that drains: effects run in the order they are written, and drain
  // is handed the same talk.
  useEffect(() => {
    talk.learn(world)
  }, [talk, world])
  const { online, screens } = world
  // Consent is not read inside, but its change runs this again, as does coming back online.
  useEffect(() => {
    if (online) void drain(talk)
  }, [talk, online, consent])
  useEffect(() => {
    // The index and the voices are fetched when the sheet opens, so a guide that nobody opens does
    // not load them.
    if (!isOpen) return
    void guideIndex(screens)
    void loadVoices().then((voices) => talk.set({ voices }))
  }, [talk, isOpen, screens])
  useEffect(() => {
    if (isOpen && online) void refreshAiConsent()
  }, [isOpen, online])
  useCoachOnItsScreen(talk)

  return (
    <>
      {!isOpen && <AskButton onPress={() => talk.set({ isOpen: true })} />}
      <GuideSheet
        onDrafts={() => {
          // The sheet is closed as the drafts open, so the two do not lie over each other.
          talk.set({ isOpen: false })
          openDrafts(true)
        }}
      />
      {!isOpen && <Coach />}
      <FeedbackToast />
      <FullScreen visible={readsDrafts} onClose={() => openDrafts(false)}>
        <AgentProposalsScreen onBack={() => openDrafts(false)} />
      </FullScreen>
    </>
  )
}

import { createContext, useContext, useSyncExternalStore } from 'react'
import { forgetWithShop } from '#/store/owner/shopMemory'
import { CardMemory } from '../actions/parts/CardMemory'
import type { CoachStep } from '../rules/coachSteps'
import type { GuideReply } from '../rules/guideReply'
import type { GuideScreen } from '#/trade/rules/guide/guideScreen'
import type { SaveResult } from '#/trade/rules/guide/guideSave'
import type { MessageLang } from '../rules/languages'
import type { PreparedAction } from '../rules/preparedAction'
import { screenIdOf } from '../rules/shopScreens'
import type { SpeechVoice } from '#/platform/speech'
import { guideShell } from './guideShell'

/** A question, and what came of it. */
export interface GuideEntry {
  readonly id: number
  readonly q: string
  /** Said instead of an answer. */
  readonly note?: string
  /** The language of a question that waits for the internet, and the screens that match it. */
  readonly said?: MessageLang
  readonly offline?: readonly GuideScreen[]
  readonly reply?: GuideReply
  readonly via?: 'map' | 'ai'
  readonly error?: string
  /** Screens that match, where there is no answer. */
  readonly hits?: readonly GuideScreen[]
  /** The device cannot speak this language. */
  readonly noVoice?: MessageLang
  /** Its work is over: whether it helped can be asked. */
  readonly finished?: boolean
  readonly fed?: 'asking' | 'up' | 'sent'
  readonly noted?: boolean
  readonly saved?: SaveResult
  readonly savedAt?: number
  readonly declined?: boolean
  /** A later card holds what was put right in it. */
  readonly replaced?: boolean
  /** It was told without internet, as others were: its card stays open beside theirs. */
  readonly waited?: boolean
  /** What its card holds while the sheet is closed. */
  readonly card: CardMemory
}

export interface CoachRun {
  readonly steps: readonly CoachStep[]
  readonly index: number
  readonly entryId: number | null
}

/** A card that the next question may change. */
export interface OpenDraft {
  readonly entryId: number
  readonly prepared: PreparedAction
  /** It is the first of the choices beside a question, which may be answered in words. */
  readonly isOffered?: boolean
}

interface GuideState {
  readonly entries: readonly GuideEntry[]
  readonly isOpen: boolean
  readonly busy: boolean
  readonly draft: OpenDraft | null
  /** How many numbered choices a card shows. */
  readonly choices: { readonly entryId: number; readonly count: number } | null
  /** The number that was typed for a card. */
  readonly picks: ReadonlyMap<number, { readonly n: number; readonly nonce: number }>
  readonly coach: CoachRun | null
  /** The entry of which is asked over the screen whether it helped. */
  readonly toast: number | null
  readonly voices: readonly SpeechVoice[] | null
}

/** What the guide knows of the shop and the phone at the moment. */
export interface GuideWorld {
  readonly online: boolean
  readonly screens: readonly GuideScreen[]
  readonly trade: string | null
  readonly sections: readonly string[]
}

// Never begun anew, so that no two questions of one run share a number.
let lastEntry = 0

/** The conversation, for as long as somebody is signed in. */
export class GuideTalk {
  state: GuideState = {
    entries: [],
    isOpen: false,
    busy: false,
    draft: null,
    choices: null,
    picks: new Map(),
    coach: null,
    toast: null,
    voices: null,
  }
  world: GuideWorld = { online: true, screens: [], trade: null, sections: [] }
  /** Stays in its field while the sheet is closed. */
  typed = ''
  /** Languages of which has been said that the device does not speak them. */
  readonly voiceless = new Set<MessageLang>()
  readonly #listeners = new Set<() => void>()

  readonly subscribe = (listener: () => void): (() => void) => {
    this.#listeners.add(listener)
    return () => void this.#listeners.delete(listener)
  }

  learn(world: GuideWorld): void {
    this.world = world
  }

  keepTyped(text: string): void {
    this.typed = text
  }

  set(changes: Partial<GuideState>): void {
    this.state = { ...this.state, ...changes }
    for (const listener of this.#listeners) listener()
  }

  add(entry: Omit<GuideEntry, 'id' | 'card'>): number {
    lastEntry += 1
    const added = { ...entry, id: lastEntry, card: new CardMemory() }
    this.set({ entries: [...this.state.entries, added] })
    return added.id
  }

  patch(id: number, changes: Partial<GuideEntry>): void {
    this.set({
      entries: this.state.entries.map((entry) =>
        entry.id === id ? { ...entry, ...changes } : entry,
      ),
    })
  }

  entry(id: number | null): GuideEntry | undefined {
    return this.state.entries.find((entry) => entry.id === id)
  }

  /** The guide's row of the screen on show. */
  get screenId(): string {
    return screenIdOf(guideShell().top)
  }

  screen(id: string): GuideScreen | undefined {
    return this.world.screens.find((screen) => screen.id === id)
  }
}

let held: GuideTalk | null = null

/** Another shop's books know nothing of it. */
forgetWithShop(() => {
  held = null
})

export const heldTalk = (): GuideTalk => held ?? new GuideTalk()

/**
 * A phone that locks has no screens, and no conversation. But while a card waits to learn whether it was
 * booked, the conversation stays: asked anew, the same would be booked again.
 */
export function holdTalk(talk: GuideTalk): void {
  held = talk.state.entries.some(({ card }) => card.unanswered.size > 0) ? talk : null
}

export const InGuide = createContext(new GuideTalk())
export const useTalk = (): GuideTalk => useContext(InGuide)

/** One part of its state: who draws it is not drawn again when another changes. */
export function useGuideState<Part extends keyof GuideState>(part: Part): GuideState[Part] {
  const talk = useTalk()
  return useSyncExternalStore(talk.subscribe, () => talk.state[part])
}

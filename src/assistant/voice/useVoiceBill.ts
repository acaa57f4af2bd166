/*
 * Takes one request, spoken or typed, from the consent check to the agent's reply, and hands a
 * screen the stage, the results and the actions. On mount begin checks consent and starts record;
 * stop turns the sound into text, and both stop and ask end in draftFrom, which shows a draft or
 * an answer. The steps share the open recorder and a turn counter: starting, stopping, typing over
 * a recording and leaving all raise the counter, and a late result is compared with it before it
 * is shown.
 */
import { useCallback, useEffect, useRef, useState } from 'react'
import { tr } from '#/i18n/tr'
import { is403 } from '#/net/refusals'
import { askMicrophone, openRecorder, type Recorder } from '#/platform/recorder'
import { cachedVoiceConsent, cacheVoiceConsent } from '#/settings/data/account/voiceConsent'
import { askAiNotice } from '#/shell/consent/aiGate'
import { aiConsentGranted, type ConsentNotice, getConsent } from '#/shell/consent/client'
import { useConnection } from '#/store/useConnection'
import type { VoiceDraft } from '../rules/agentReply'
import { askAgent } from './client'
import { stopReading } from './readAloud'
import { dropRecording, transcribeAudio } from './transcribeAudio'

export type VoiceStage =
  | 'checking'
  | 'consent'
  | 'idle'
  | 'recording'
  | 'transcribing'
  | 'drafting'
  | 'result'
  | 'answer'
  | 'error'

const LONGEST_MS = 30_000

/** What was recorded, with the microphone free again. */
const finish = (recorder: Recorder): Promise<string | null> =>
  recorder.stop().finally(() => recorder.close())

/** A bill or a question from the microphone to what the server made of it. Nothing is saved on the way. */
export function useVoiceBill() {
  const { online } = useConnection()
  const [stage, setStage] = useState<VoiceStage>('checking')
  const [notice, setNotice] = useState<ConsentNotice | null>(null)
  const [problem, setProblem] = useState('')
  const [heard, setHeard] = useState('')
  const [language, setLanguage] = useState<string | null>(null)
  const [draft, setDraft] = useState<VoiceDraft | null>(null)
  const [answer, setAnswer] = useState('')
  const [seconds, setSeconds] = useState(0)
  const [typed, setTyped] = useState('')
  const recorder = useRef<Recorder | null>(null)
  const [isAllowed, setAllowed] = useState(false)
  /** What was begun before and is answered later must not come back over what is shown. */
  const turn = useRef(0)
  // Mirrors online so that the catch in begin sees the connection as it is when the failure
  // arrives. As a dependency, online would rebuild begin on each change, and the mount effect
  // would drop the recording and start over.
  const latest = useRef(online)
  useEffect(() => {
    latest.current = online
  })

  // An error that is403 accepts also withdraws the consent, in state and in the cache, so that
  // again goes back through begin. A null error or an empty message shows the fallback text.
  const fail = useCallback((error: unknown, otherwise: string) => {
    if (is403(error)) {
      setAllowed(false)
      void cacheVoiceConsent(false)
    }
    setProblem((error instanceof Error && error.message) || otherwise)
    setStage('error')
  }, [])

  /** Nobody keeps what is not sent. */
  const dropSpoken = useCallback(async () => {
    // The ref is emptied before the first await, so a second call during the closing finds nothing
    // left to stop.
    const open = recorder.current
    recorder.current = null
    if (open) await dropRecording(await finish(open).catch(() => null))
  }, [])

  const record = useCallback(async () => {
    turn.current += 1
    const mine = turn.current
    setStage('idle')
    setSeconds(0)
    stopReading()
    try {
      if (!(await askMicrophone())) {
        throw new Error(tr('Microphone permission is needed to speak your bill.'))
      }
      const opened = await openRecorder()
      // The screen may have moved on during the permission prompt or the opening. Until the ref is
      // set below, dropSpoken cannot reach this recorder, so each early way out has to close it
      // here.
      if (mine !== turn.current) return opened.close()
      await opened.start().catch((error: unknown) => {
        opened.close()
        throw error
      })
      if (mine !== turn.current) return void dropRecording(await finish(opened).catch(() => null))
      recorder.current = opened
      setStage('recording')
    } catch (error) {
      if (mine === turn.current) fail(error, tr('Something went wrong — try again.'))
    }
    return undefined
  }, [fail])

  const begin = useCallback(async () => {
    turn.current += 1
    const mine = turn.current
    setStage('checking')
    const isHere = () => mine === turn.current
    // Who agreed before may speak at once; the server's word stops that again.
    const wasAllowed = cachedVoiceConsent().catch(() => false)
    try {
      // The cache and the server are both asked before either is awaited, so a cached yes starts
      // the recording without waiting for the network.
      const asked = getConsent()
      if ((await wasAllowed) && isHere()) {
        void record()
        // Elements are evaluated from left to right, and record raises the counter before its
        // first await. If begin holds turn 1, record makes it 2, and that 2 is noted before the
        // wait for the server.
        const [recording, { state }] = [turn.current, await asked]
        if (aiConsentGranted(state)) {
          setAllowed(true)
          return
        }
        // Still the recording that began on the strength of that.
        if (recording !== turn.current) return
      } else if (isHere() && aiConsentGranted((await asked).state)) {
        if (!isHere()) return
        setAllowed(true)
        void cacheVoiceConsent(true)
        void record()
        return
      }
      // Raising the turn makes a recorder that is still being opened give itself up; dropSpoken
      // takes care of one that is already in the ref.
      turn.current += 1
      await dropSpoken()
      void cacheVoiceConsent(false)
      // Awaits the same promise as above, so no second request goes out. Without such a notice
      // there is nothing to agree to, and the stage becomes error.
      const told = (await asked).notices.find(({ code }) => code === 'AI_PROCESSING') ?? null
      setNotice(told)
      if (told) setStage('consent')
      else fail(null, tr('Voice billing is not available on this account.'))
    } catch (error) {
      turn.current += 1
      await dropSpoken()
      fail(
        latest.current ? error : null,
        latest.current
          ? tr('Could not check your privacy settings.')
          : tr(
              'You are offline. Voice billing needs a connection — write the bill by hand and it will sync when the signal is back.',
            ),
      )
    }
  }, [dropSpoken, fail, record])

  useEffect(() => {
    void begin()
    return () => {
      turn.current += 1
      void dropSpoken()
    }
  }, [begin, dropSpoken])

  // The caller passes its own turn, and a reply that comes after that turn has passed is ignored.
  // The typed text is cleared only once a reply is accepted, so it survives a failure; errors go
  // to the catch of the caller.
  async function draftFrom(text: string, asSpoken: string | null, mine: number): Promise<void> {
    setHeard(text)
    setStage('drafting')
    const reply = await askAgent(text, asSpoken)
    if (mine !== turn.current) return
    setTyped('')
    if (reply.kind === 'draft') {
      setDraft(reply.draft)
      setStage('result')
    } else {
      setAnswer(reply.answer)
      setStage('answer')
    }
  }

  const stop = async () => {
    const open = recorder.current
    if (!open) return
    // Emptied before the wait, so that a second press or the time limit returns at once instead of
    // stopping the same recorder twice.
    recorder.current = null
    turn.current += 1
    const mine = turn.current
    setStage('transcribing')
    try {
      const uri = await finish(open)
      if (!uri) throw new Error(tr('Recording did not save — try again.'))
      const sound = await transcribeAudio(uri)
      // Checked only after transcribeAudio, because that call also removes the sound of a turn
      // that was given up meanwhile.
      if (mine !== turn.current) return
      setLanguage(sound.languageCode)
      await draftFrom(sound.transcript, sound.asSpoken, mine)
    } catch (error) {
      if (mine === turn.current) fail(error, tr('Something went wrong — try again.'))
    }
  }
  const stopLatest = useRef(stop)
  useEffect(() => {
    stopLatest.current = stop
  })

  useEffect(() => {
    if (stage !== 'recording') return undefined
    const tick = setInterval(() => setSeconds((now) => now + 1), 1000)
    // After 30 seconds the recording goes on to transcription as if stop had been pressed. This
    // effect reruns only when the stage changes, so the ref gives the timer the stop of the latest
    // render.
    const end = setTimeout(() => void stopLatest.current(), LONGEST_MS)
    return () => {
      clearInterval(tick)
      clearTimeout(end)
    }
  }, [stage])

  return {
    online,
    /** Whoever agreed may type, whatever became of the sound. */
    mayAsk: online && isAllowed,
    stage,
    notice,
    problem,
    heard,
    language,
    draft,
    answer,
    seconds,
    typed,
    record: () => void record(),
    stop: () => void stop(),
    /** Whoever types does not speak: what was recorded is gone with the first key. */
    type: (text: string) => {
      setTyped(text)
      // In other stages typing changes only the text; a transcription or a draft under way goes
      // on.
      if (stage !== 'recording') return
      turn.current += 1
      setStage('idle')
      void dropSpoken()
    },
    ask: async () => {
      const text = typed.trim()
      if (!text) return
      turn.current += 1
      const mine = turn.current
      await dropSpoken()
      setLanguage(null)
      try {
        await draftFrom(text, null, mine)
      } catch (error) {
        if (mine === turn.current) fail(error, tr('Something went wrong — try again.'))
      }
    },
    again: () => {
      setDraft(null)
      setAnswer('')
      setHeard('')
      setProblem('')
      // With consent known this records at once; otherwise the whole check runs again.
      void (isAllowed ? record() : begin())
    },
    allow: () =>
      askAiNotice(() => {
        setAllowed(true)
        void cacheVoiceConsent(true)
        void record()
      }),
  }
}

export type VoiceBill = ReturnType<typeof useVoiceBill>

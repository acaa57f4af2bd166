/*
 * Renders the microphone button and turns one spoken question into text. A press asks for the
 * microphone and begins a Take; silence, a failing recorder or a second press ends it, and the
 * recorded pieces are then transcribed in order and handed to onHeard as one text. The steps in
 * between are asynchronous, so each run remembers the number in the turn ref and gives up its
 * result once that number has moved on. The take ref holds the running recording, and whoever ends
 * it has to clear it first. Recordings that are not going to be read are dropped, not left behind.
 */
import { useEffect, useRef, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { askMicrophone } from '#/platform/recorder'
import { Words } from '#/ui/Words'
import { stopReading } from './readAloud'
import { dropRecording, transcribeAudio } from './transcribeAudio'
import { MicDisc } from './parts/MicDisc'
import { Take } from './Take'

/**
 * The owner of the button gets text only when something was understood; silence and failures do
 * not reach onHeard.
 */
interface TalkButtonProps {
  /**
   * Turns the button off from outside. It is off while a recording is being read too, whatever is
   * passed here.
   */
  disabled: boolean
  /** What was heard, in which language ("hi-IN"), and in that language's own script. */
  onHeard: (text: string, languageCode: string | null, asSpoken: string | null) => void
}

/**
 * Trims the texts and leaves out null and blank ones, so a piece without words adds no double
 * space: "do kilo ", null and "cheeni" become "do kilo cheeni". If nothing remains, the result is
 * an empty string, which the callers test for.
 */
const joined = (texts: readonly (string | null)[]): string =>
  texts
    .map((text) => text?.trim())
    .filter(Boolean)
    .join(' ')

/**
 * Anything thrown that is not an Error, and an Error with an empty message, falls through to the
 * general sentence, so the user does not see a blank problem.
 */
const messageOf = (error: unknown): string =>
  (error instanceof Error && error.message) || tr('Could not read that recording')

/** The pieces one after the other, as they were said. */
async function readPieces(pieces: readonly string[]) {
  // Its length also serves as the count of pieces read so far, which the cleanup below relies on.
  const heard: Awaited<ReturnType<typeof transcribeAudio>>[] = []
  // There is no catch here: a failure in one piece fails the whole reading, and send shows the
  // message. Text from earlier pieces is not handed on alone, as half a question could mean
  // something else.
  try {
    // One at a time on purpose: the texts stay in spoken order, and a failure leaves a clear
    // border between read and unread pieces.
    for (const piece of pieces) heard.push(await transcribeAudio(piece))
  } finally {
    // Drops the piece that failed and those after it. With three pieces and a failure at the
    // second, heard has length 1, so the second and third are dropped; when all went well the
    // slice is empty.
    await Promise.all(pieces.slice(heard.length).map(dropRecording))
  }
  // The language is that of the first piece which reports one, even if later pieces differ. An
  // empty asSpoken becomes null, so that the caller has one sign for "nothing there", while text
  // stays an empty string.
  return {
    text: joined(heard.map(({ transcript }) => transcript)),
    languageCode: heard.find((one) => one.languageCode)?.languageCode ?? null,
    asSpoken: joined(heard.map(({ asSpoken }) => asSpoken)) || null,
  }
}

/** A question that is spoken: one press begins, silence or another press ends it. */
export function TalkButton({ disabled, onHeard }: TalkButtonProps) {
  // Goes from idle to listening in begin, to reading in send, and back to idle. A press that comes
  // before the microphone is open, or a failure in begin, leads from listening straight back to
  // idle.
  const [state, setState] = useState<'idle' | 'listening' | 'reading'>('idle')
  // Null when there is nothing to tell. The message stays under the button until the next begin
  // clears it.
  const [problem, setProblem] = useState<string | null>(null)
  // Null while the microphone is still opening and again as soon as send has taken it over. It is
  // a ref because the callbacks must see the value at once, not after the next render.
  const take = useRef<Take | null>(null)
  /** Grows with each take, and when the button goes. */
  const turn = useRef(0)
  // Reading takes a while, and the parent may have rendered again with another handler by then;
  // through this ref the text goes to the newest one.
  const latest = useRef(onHeard)
  // Without a dependency list this runs after every render, so the ref does not fall behind the
  // prop.
  useEffect(() => {
    latest.current = onHeard
  })
  // The empty list makes the cleanup run only when the button leaves the screen, not between
  // renders.
  useEffect(
    () => () => {
      // Makes every begin or send that is still waiting see a foreign number, so that it neither
      // sets state nor calls onHeard afterwards.
      turn.current += 1
      // Closes the recorder and drops what was recorded. If send has already taken the recording,
      // the ref is null and send clears up by itself.
      void take.current?.end(false)
    },
    [],
  )

  // Called by a second press and by the Take itself when nobody speaks any more, so it has to bear
  // being called twice for one recording.
  async function send(): Promise<void> {
    const ended = take.current
    // Cleared before the first await, so that a press and the silence coming close together do not
    // both end the same Take: the second call finds null and returns.
    take.current = null
    if (!ended) return
    const mine = turn.current
    // True as long as no new take has begun and the button is still on the screen. It is asked
    // anew after each wait.
    const isHere = () => mine === turn.current
    // Turns the button off until the reading is over, so no new take can begin in between.
    setState('reading')
    try {
      const pieces = await ended.end(true)
      // The button went while the recorder was closing. The pieces were kept for sending, so they
      // have to be dropped here.
      if (!isHere()) return void Promise.all(pieces.map(dropRecording))
      const { text, languageCode, asSpoken } = await readPieces(pieces)
      // An empty text means that no words were made out; the button then goes back to idle without
      // a message.
      if (isHere() && text) latest.current(text, languageCode, asSpoken)
    } catch (error) {
      if (isHere()) setProblem(messageOf(error))
    }
    // Runs after a failure as well. Without it the state would stay at reading, which keeps the
    // button off.
    if (isHere()) setState('idle')
    return undefined
  }

  async function begin(): Promise<void> {
    // Taken before anything is awaited, so that a press or an unmount during the permission
    // question can outdate this run.
    turn.current += 1
    const mine = turn.current
    setProblem(null)
    setState('listening')
    // Stops the reading aloud before the microphone is asked for, so that the recording does not
    // begin over the app's own voice.
    stopReading()
    try {
      // A refusal is thrown so that it takes the same way as a recorder that fails: the message is
      // shown and the state returns to idle.
      if (!(await askMicrophone())) {
        throw new Error(tr('Microphone permission is needed to speak your bill.'))
      }
      const begun = await Take.begin(() => void send())
      // If the number has changed while the microphone was opening, the new Take is ended at once
      // and nothing of it is kept.
      if (mine === turn.current) take.current = begun
      else void begun.end(false)
    } catch (error) {
      // A run that was called off says nothing: its failure must not put a message or a state over
      // what came after it.
      if (mine !== turn.current) return
      setProblem(messageOf(error))
      setState('idle')
    }
  }

  // Only idle and listening arrive here, because the button is disabled while reading.
  function press(): void {
    if (state !== 'listening') void begin()
    else if (take.current) void send()
    else {
      // The microphone is not open yet: it is not to open any more.
      turn.current += 1
      // The waiting begin will not touch the state once its number is outdated, so it is set back
      // here.
      setState('idle')
    }
  }

  // One value for the look, the accessibility state and the press itself, so that they cannot
  // disagree.
  const isOff = disabled || state === 'reading'
  return (
    <View style={styles.column}>
      <Pressable
        role="button"
        aria-label={
          state === 'listening'
            ? tr('Listening. It stops when you stop speaking; tap to send now.')
            : tr('Tap to talk')
        }
        aria-disabled={isOff}
        disabled={isOff}
        hitSlop={6}
        onPress={press}
      >
        <MicDisc fast={state === 'listening'} dim={isOff} />
      </Pressable>
      {problem !== null && (
        <Words alert tone="danger">
          {problem}
        </Words>
      )}
    </View>
  )
}

/**
 * The width is bounded so that a long problem wraps beneath the button instead of stretching the
 * column.
 */
const styles = StyleSheet.create({ column: { alignItems: 'center', maxWidth: 140 } })

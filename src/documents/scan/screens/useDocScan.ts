/*
 * Takes a paper from the camera or a file to a draft, as a set of states that the screens draw. On
 * mount it checks consent; after that a photo goes through outline, corners and text before it is
 * sent, while a PDF is sent at once. The consent check and each step take a number from one shared
 * counter, and their outcome is shown only while that number is still the latest. Failures end in
 * 'error', from where tryAgain picks the way back by what is still held: a page, unsent bytes or
 * neither.
 */
import { useCallback, useEffect, useMemo, useRef, useState } from 'react'
import { tr } from '#/i18n/tr'
import { NetworkError, TimeoutError } from '#/net/errors'
import { is403 } from '#/net/refusals'
import { alert } from '#/platform/alert'
import { askAiNotice } from '#/shell/consent/aiGate'
import { aiConsentGranted, type ConsentNotice, getConsent } from '#/shell/consent/client'
import { useConnection } from '#/store/useConnection'
import { noSignal, whyFailed } from '#/ui/compact/whyFailed'
import { type DocScan, discardScan, extractDocument, getScan } from '../client'
import { deviceWords, draftFromRows } from '../deviceWords'
import { forgetPaper, type PaperSource, showPaper, takePaper } from '../paperFile'
import type { LayoutRow, WordBox } from '../rules/layoutRows'
import { defaultCorners, type PageCorners } from '../rules/pageCorners'
import { pageGuess } from '../rules/pageGuess'
import { rowsOnPage } from '../rules/rowsOnPage'
import { mimeOf } from '../rules/scanTypes'

/** A photo of a paper, before it is read. */
export interface ScanPage {
  /**
   * The bytes as they were taken. They are not cropped here; the corners go along with them when
   * the page is sent.
   */
  photo: Uint8Array<ArrayBuffer>
  source: PaperSource
  uri: string
  width: number
  height: number
  /** Null where this device cannot read. */
  words: readonly WordBox[] | null
  /**
   * Kept apart from corners, so the first outline is still known after the user has moved it.
   */
  guess: PageCorners
  /**
   * Equal to guess at first, then replaced by saveCorners. It decides which words count as on the
   * page and is sent along to extractDocument.
   */
  corners: PageCorners
}

/**
 * 'checking' leads to 'idle' or 'consent'. A photo then runs 'outline', 'corners', 'text',
 * 'scanning', 'result'; a PDF, or a photo that cannot be shown, goes on to 'scanning' without
 * corners. 'scanning' can also turn back to 'consent' when that is not given yet.
 */
export type ScanState =
  | 'checking'
  | 'consent'
  | 'idle'
  | 'outline'
  | 'corners'
  | 'text'
  | 'scanning'
  | 'result'
  | 'error'

/**
 * Given to both pageGuess and defaultCorners, so a found outline and the fallback use the same
 * margin.
 */
const MARGIN = 0.06
const LONGEST_SIDE = 2000

/**
 * Serves both the lines shown to the user and the draft made on the device, so the text that was
 * checked is the text that is used. Without words from this device the result is an empty list,
 * not an error.
 */
function rowsInside({ words, corners, width, height }: ScanPage): LayoutRow[] {
  return words ? rowsOnPage(words, corners, width, height, LONGEST_SIDE) : []
}

/** A connection that broke has kept nothing and tries nothing again. */
const isConnection = (error: unknown): boolean =>
  error instanceof NetworkError || error instanceof TimeoutError

/**
 * The order matters: a broken connection and a 403 get their own wording before the error's
 * message is considered. Any other Error shows its message, which is how the offline text thrown
 * in send reaches the user; an empty message or a thrown value that is no Error gives the
 * fallback.
 */
function messageOf(error: unknown, otherwise: string): string {
  if (isConnection(error)) return noSignal()
  if (is403(error)) return whyFailed(error, tr('scan bills'))
  return error instanceof Error && error.message ? error.message : otherwise
}

/** A paper's way from the camera to a draft. Nothing is saved on it. */
export function useDocScan() {
  const { online } = useConnection()
  const [state, setState] = useState<ScanState>('checking')
  // Null until the consent check has answered, or when there is no notice with the code looked
  // for. tryAgain also reads it as a sign that the check got through.
  const [notice, setNotice] = useState<ConsentNotice | null>(null)
  const [problem, setProblem] = useState('')
  const [page, setPage] = useState<ScanPage | null>(null)
  const [scan, setScan] = useState<DocScan | null>(null)
  const [readBy, setReadBy] = useState<'device' | 'server' | null>(null)
  // A ref, so that send sees the newest value in the middle of its work without waiting for a
  // render. It stays false after a failed check, which makes send ask again.
  const isConsentKnown = useRef(false)
  /** A file without corners that did not get through. */
  const unsent = useRef<Uint8Array<ArrayBuffer> | null>(null)
  /** What was begun and is left by now must not come back over what is shown. */
  const turn = useRef(0)

  // Does not look at the turn itself; callers must first make sure that theirs is still current.
  const fail = (error: unknown, otherwise: string) => {
    setProblem(messageOf(error, otherwise))
    setState('error')
  }

  // Stores the notice even when consent is missing, since that is when it has to be shown. Errors
  // pass through to the caller, which decides what they mean.
  const askConsent = useCallback(async (): Promise<boolean> => {
    const { state: given, notices } = await getConsent()
    setNotice(notices.find(({ code }) => code === 'AI_PROCESSING') ?? null)
    isConsentKnown.current = aiConsentGranted(given)
    return isConsentKnown.current
  }, [])

  // Cannot go through step, because a lost connection is no failure here: it leads to 'idle', so a
  // paper can still be photographed offline.
  const begin = useCallback(async () => {
    turn.current += 1
    // If this run holds 1 and the user starts a step, the counter moves to 2; when the consent
    // answer comes in late, 1 no longer matches and it is dropped.
    const mine = turn.current
    setState('checking')
    try {
      const agreed = await askConsent()
      if (mine === turn.current) setState(agreed ? 'idle' : 'consent')
    } catch (error) {
      if (mine !== turn.current) return
      // Without a connection nothing is sent, and sending asks again.
      if (error instanceof NetworkError) setState('idle')
      else fail(error, tr('Could not check your privacy settings.'))
    }
  }, [askConsent])
  // begin keeps its identity between renders, so this runs on mount and not after each state
  // change. On leaving, the counter moves on so that pending work shows nothing, and the paper is
  // forgotten; a failure there has nobody left to tell.
  useEffect(() => {
    void begin()
    return () => {
      turn.current += 1
      void forgetPaper().catch(() => undefined)
    }
  }, [begin])

  /** Does one step; whoever has left it meanwhile sees nothing of it. */
  async function step(waiting: ScanState, otherwise: string, work: () => Promise<() => void>) {
    turn.current += 1
    const mine = turn.current
    setState(waiting)
    try {
      // work does the waiting and returns a function holding its state changes. One check of the
      // turn then covers them all, so an abandoned step cannot leave half of its result behind.
      // New steps should set state only inside that function.
      const show = await work()
      if (mine === turn.current) show()
    } catch (error) {
      if (mine === turn.current) fail(error, otherwise)
    }
  }

  const unreadable = tr('That bill could not be read — try again.')

  // Reads a paper into a draft; sent is null for a paper without corners. The checks run in order,
  // connection then consent, before the rows or the photo are used.
  const send = (photo: Uint8Array<ArrayBuffer>, sent: ScanPage | null) =>
    step('scanning', unreadable, async () => {
      // Cleared before each attempt, so bytes from an earlier paper cannot be sent again in place
      // of this one.
      unsent.current = null
      if (!online) {
        throw new Error(
          tr('Scanning needs internet. You can still write the bill by hand from Purchases.'),
        )
      }
      // Asks again only if consent is not yet known. Without it the step ends normally by showing
      // the consent screen; a photo's page stays in state, so allow can return to it.
      if (!isConsentKnown.current && !(await askConsent())) return () => setState('consent')
      // The device's own rows are tried first. With no page, or when they give no draft, the ??
      // below falls through to extractDocument.
      const fromRows = sent && (await draftFromRows(rowsInside(sent)))
      const read =
        fromRows ??
        (await extractDocument(photo, sent?.corners).catch((error: unknown) => {
          // Kept only when the connection broke, since a refusal would not change by sending the
          // same bytes again. The error is thrown on so that step still shows it.
          if (isConnection(error)) unsent.current = photo
          throw error
        }))
      return () => {
        setReadBy(fromRows ? 'device' : 'server')
        setScan(read)
        setState('result')
      }
    })

  // Gets a paper and chooses its route. Until one has arrived no state is touched, so a refusal or
  // a failure only brings up an alert over the current screen.
  async function start(source: PaperSource): Promise<void> {
    const photo = await takePaper(source).catch(() => 'failed' as const)
    if (photo === 'not-allowed') {
      alert(
        tr('Camera not available'),
        tr(
          'The camera is not allowed. Allow it for Orvanta in your phone settings, or choose a photo of the paper.',
        ),
      )
      return
    }
    if (photo === 'failed') {
      alert(tr("That didn't work"), unreadable)
      return
    }
    // Nothing came back, so the screen stays as it is.
    if (!photo) return
    // Drops the previous photo first. Otherwise a failure with the new paper would let tryAgain
    // return to the old page.
    setPage(null)
    // The type is found from the bytes. A PDF, or a type that is not recognised, has no corners to
    // set and is sent whole.
    const type = mimeOf(photo)
    if (!type || type === 'application/pdf') {
      await send(photo, null)
      return
    }
    await step('outline', unreadable, async () => {
      // Both run side by side, as neither needs the other's result. If either fails, the step ends
      // in 'error'.
      const [shown, words] = await Promise.all([showPaper(photo), deviceWords(photo)])
      // A photo that cannot be shown cannot be outlined. send is begun from the returned function,
      // after the turn check, because it takes a turn of its own.
      if (!shown) return () => void send(photo, null)
      const { width, height } = shown
      // Falls back to the default corners both when the device gave no words and when the words
      // give no outline.
      const guess =
        (words && pageGuess(words.words, width, height, MARGIN)) ?? defaultCorners(MARGIN)
      return () => {
        setPage({
          ...shown,
          photo,
          source,
          guess,
          corners: guess,
          words: words?.words ?? null,
        })
        setState('corners')
      }
    })
  }

  // Moving the counter on drops whatever is still under way, so a late answer cannot bring the old
  // paper back. Consent and its notice stay as they are.
  const reset = () => {
    turn.current += 1
    setScan(null)
    setPage(null)
    setProblem('')
    setState('idle')
  }

  // Worked out again when the page object changes, which includes saving new corners. Cells of a
  // row are joined by three spaces, so "Rice", "2" and "90" become "Rice   2   90" and the columns
  // stay apart.
  const lines = useMemo(
    () =>
      page ? rowsInside(page).map(({ cells }) => cells.map(({ text }) => text).join('   ')) : [],
    [page],
  )
  return {
    online,
    state,
    setState,
    notice,
    problem,
    page,
    scan,
    readBy,
    lines,
    start,
    reset,
    // Makes a new page object, which is what refreshes lines; without a page nothing is changed
    // but the state.
    saveCorners: (corners: PageCorners) => {
      setPage((now) => now && { ...now, corners })
      setState('text')
    },
    // Does nothing without a page; papers without corners are sent by start or tryAgain.
    read: () => page && void send(page.photo, page),
    // Goes on only when askAiNotice calls back. A photo that was waiting returns to its text, so
    // it need not be taken again; otherwise the start screen is shown.
    allow: () =>
      askAiNotice(() => {
        isConsentKnown.current = true
        setState(page ? 'text' : 'idle')
      }),
    /** After a failure the paper is still there, a photo with its corners. */
    tryAgain: () => {
      // The order decides: a page wins over unsent bytes, since it still has its corners. Unsent
      // bytes go out again only when online. If neither applies, a known notice or scan means the
      // consent check is done and a reset is enough; otherwise the check starts over.
      if (page) setState('text')
      else if (unsent.current && online) void send(unsent.current, null)
      else if (notice || scan) reset()
      else void begin()
    },
    // Runs as a step too, so leaving before the scan arrives drops it. Who read it is set to null
    // here, which hides that line on the result screen.
    openRecent: (id: string) =>
      step('scanning', tr('That scan could not be opened.'), async () => {
        const read = await getScan(id)
        return () => {
          setReadBy(null)
          setScan(read)
          setState('result')
        }
      }),
    // The reset comes first, so the screen does not wait for the server. scan still holds this
    // render's value afterwards, because setScan(null) only takes effect in the next one. A failed
    // discard is ignored.
    discard: () => {
      reset()
      // It is only a line among the recent ones.
      if (scan?.id) void discardScan(scan.id).catch(() => undefined)
    },
  }
}

/**
 * Taken from the hook itself, so a change to what it returns reaches the screens' props without a
 * second declaration.
 */
export type DocScanSteps = ReturnType<typeof useDocScan>

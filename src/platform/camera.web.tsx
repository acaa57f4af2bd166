/*
 * Shows the browser's camera in a video element and hands the codes found in it to `onRead`.
 * `useStream` opens the camera when the view mounts and stops it when the view goes; one effect
 * attaches the stream and runs the reading loop, another passes on the torch. The loop takes the
 * newest props from a ref, so a changed callback or zoom does not restart it.
 */
import { useEffect, useRef, useState } from 'react'
import type { CameraViewProps } from './camera.types'
import { wait } from './wait'

/**
 * Apart from the missing `exact`, these are wishes: a computer with only a front camera, or a
 * smaller picture, still gets a stream.
 */
const BEHIND = { facingMode: 'environment', width: { ideal: 1280 }, height: { ideal: 720 } }
const READ_EVERY_MS = 100
const AFTER_FAULT_MS = 2000

/** Missing on an address that is neither local nor encrypted. */
const devices = (): MediaDevices | undefined => navigator.mediaDevices

export async function hasCamera(): Promise<boolean> {
  const found = await devices()?.enumerateDevices()
  return found?.some(({ kind }) => kind === 'videoinput') ?? false
}

const openCamera = async (): Promise<MediaStream> => {
  const stream = await devices()?.getUserMedia({ video: BEHIND })
  if (!stream) throw new Error('no camera')
  return stream
}

const close = (stream: MediaStream): void => {
  for (const track of stream.getTracks()) track.stop()
}

/**
 * Loaded on demand. The browser keeps a loaded module, so calling this before each reading does
 * not fetch it again.
 */
const loadReader = () => import('./web/readCodes.web')

export async function askForCamera(): Promise<boolean> {
  loadReader().catch(() => {
    // The view loads it again, and reports what fails.
  })
  const { state } = await navigator.permissions.query({ name: 'camera' })
  // Only an unsettled permission goes on to open the camera, since that is what makes the browser
  // ask. The stream is closed at once, as only the answer matters here.
  if (state !== 'prompt') return state === 'granted'
  try {
    close(await openCamera())
    return true
  } catch {
    return false
  }
}

/** The camera for as long as the view is there. */
function useStream(): MediaStream | null {
  const [stream, setStream] = useState<MediaStream | null>(null)
  useEffect(() => {
    let gone = false
    const opening = openCamera()
    opening.then(
      (opened) => (gone ? close(opened) : setStream(opened)),
      () => {
        // Another program has it: the picture stays empty, and the code can be typed.
      },
    )
    return () => {
      gone = true
      // Covers a camera that opened before the view went as well as one that opens later. In the
      // latter case the tracks are stopped twice, which does nothing the second time.
      opening.then(close, () => {})
    }
  }, [])
  return stream
}

export function CameraView({ types, torch = false, zoom = 0, onRead }: CameraViewProps) {
  const video = useRef<HTMLVideoElement>(null)
  const stream = useStream()
  // Zoom 0 gives a scale of 1, 0.5 gives 2 and 1 gives 3. The picture is scaled by it and the
  // reader is told the same factor.
  const times = 1 + 2 * zoom
  const latest = useRef({ types, times, onRead })
  latest.current = { types, times, onRead }

  useEffect(() => {
    const shown = video.current
    if (!stream || !shown) return undefined
    shown.srcObject = stream
    const closing = new AbortController()
    const read = async () => {
      const { readCodes } = await loadReader()
      const reads = await readCodes(shown, latest.current.types, latest.current.times)
      // Asked again before each code, because the view may have gone during the reading or in
      // answer to the code before.
      for (const one of reads) if (!closing.signal.aborted) latest.current.onRead(one)
      return READ_EVERY_MS
    }
    const keepReading = async () => {
      // One reading ends before the next begins, so slow ones do not pile up: 100 ms of rest after
      // a success, 2000 ms after a fault.
      while (!closing.signal.aborted) {
        await wait(
          await read().catch((error: unknown) => {
            console.error('The barcode reader failed.', error)
            return AFTER_FAULT_MS
          }),
        )
      }
    }
    void keepReading()
    return () => closing.abort()
  }, [stream])

  useEffect(() => {
    const [track] = stream?.getVideoTracks() ?? []
    // Browsers know the torch before their types do; a camera without one refuses.
    const wish = { advanced: [{ torch }] } as unknown as MediaTrackConstraints
    track?.applyConstraints(wish).catch(() => {})
  }, [stream, torch])

  return (
    <video
      ref={video}
      autoPlay
      muted
      playsInline
      style={{
        position: 'absolute',
        width: '100%',
        height: '100%',
        objectFit: 'cover',
        transform: `scale(${times})`,
      }}
    />
  )
}

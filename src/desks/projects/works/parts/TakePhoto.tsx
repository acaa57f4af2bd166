/*
 * Takes a photo, stamps it with time and place, and sends it with an optional caption and
 * measurement sheet. The finished body is put into waiting before it is sent and leaves it on
 * success, or when the user chooses to take another. While one waits, the main button gives way to
 * sending it again, so a failed send costs no second photo.
 */
import { useState } from 'react'
import { Err } from '#/desks/kit/Err'
import { KeptWords } from '#/desks/kit/KeptWords'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeed } from '#/desks/kit/useDeed'
import { useMayPress } from '#/desks/kit/useMayPress'
import { useMaySend } from '#/desks/kit/useMaySend'
import { tr } from '#/i18n/tr'
import { captureProductImage } from '#/masters/items/captureProductImage'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { useHeld } from '#/ui/page/leaving'
import { addSitePhoto } from '../../client'
import type { SheetHead } from '../../types/site'
import type { SitePhotoBody } from '../../types/works'
import { where } from '../where'

/** Sharp enough to show a crack, and small enough for the line on a site. */
const PHOTO = { aspect: [4, 3], quality: 0.5, maxBytes: 600_000 } satisfies Parameters<
  typeof captureProductImage
>[1]

const CAPTION = { kind: 'words', most: 200 } as const
const PLACE = { kind: 'words', most: 120 } as const

interface TakePhotoProps {
  projectId: string
  sheets: readonly SheetHead[]
}

/** Takes a photo of the work, with its time and its place. */
export function TakePhoto({ projectId, sheets }: TakePhotoProps) {
  // Cleared after a successful send, while the chosen sheet and the typed place stay for the next
  // photo of the same spot.
  const [caption, setCaption] = useState('')
  const [sheetId, setSheetId] = useState('')
  const [placeText, setPlaceText] = useState('')
  const [taking, setTaking] = useState(false)
  const [problem, setProblem] = useState('')
  /** One that did not go out yet: nobody climbs up there twice. */
  const [waiting, setWaiting] = useState<SitePhotoBody | null>(null)
  const sends = `POST /contract-projects/${projectId}/photos` as const
  const { mayPress } = useMayPress(sends)
  useMaySend(sends)
  const deed = useDeed({ sends, doing: tr('add site photos'), tell: () => tr('Site photo') })
  // A waiting photo or a begun caption counts as unsaved work. A chosen sheet or a typed place
  // alone does not.
  useHeld(waiting || caption !== '' ? 'typed' : null)
  // Covers both halves: the camera and the search for the place, then the sending, which may also
  // be a repeat without the camera.
  const busy = taking || deed.busy

  // Used for the first try and for the repeat. The repeat sends the same body, so the photo keeps
  // the time and place of when it was taken.
  async function send(photo: SitePhotoBody): Promise<void> {
    // Set before the send, so the photo is still held if that fails.
    setWaiting(photo)
    // Without success the photo and its caption stay, and the button to send again appears once
    // nothing is busy.
    if (!(await deed.run((keyed) => addSitePhoto(projectId, photo, keyed)))) return
    setWaiting(null)
    setCaption('')
  }

  async function take(): Promise<void> {
    setProblem('')
    setTaking(true)
    try {
      const photo = await captureProductImage('camera', PHOTO)
      if (!photo.ok) {
        // Closing the camera is a choice and no error, so no problem is shown.
        if (photo.reason === 'cancelled') return
        const isClosed = photo.reason === 'unavailable'
        setProblem(
          isClosed ? tr('The camera is not available') : tr('That picture could not be read'),
        )
        return
      }
      // Read before the place is looked up, as that may take a while and would make the photo look
      // later than it is. The time is in UTC: a photo taken at 10:30 in India goes out as 05:00.
      const takenAt = new Date().toISOString()
      // A place found by the device wins; the typed one is sent only when there is none, and blank
      // text adds no field at all.
      const place = await where()
      const typed = placeText.trim()
      // Awaited, so that taking stays true until the send has ended.
      await send({
        image: photo.dataUrl,
        takenAt,
        ...(caption.trim() && { caption: caption.trim() }),
        ...(sheetId && { measurementId: sheetId }),
        ...(place ?? (typed && { placeText: typed })),
      })
    } finally {
      // Runs on the early returns as well, so a cancelled or unreadable picture does not leave the
      // button locked.
      setTaking(false)
    }
  }

  return (
    <Card gap={6} label={tr('Take a photo')}>
      <TextBox
        label={tr('What the photo shows')}
        field={CAPTION}
        value={caption}
        onChange={setCaption}
      />
      <Sheets sheets={sheets} value={sheetId} onChange={setSheetId} />
      <TextBox
        label={tr('Place, if this device cannot tell')}
        field={PLACE}
        value={placeText}
        onChange={setPlaceText}
      />
      <Err text={problem || deed.problem} />
      {deed.isKept && !waiting && <KeptWords />}
      {waiting && !busy ? (
        <>
          <Btn label={tr('Send the photo again')} onPress={() => void send(waiting)} />
          {!deed.isLost && (
            <Btn kind="ghost" label={tr('Take another one')} onPress={() => setWaiting(null)} />
          )}
        </>
      ) : (
        <Btn
          label={busy ? tr('Working…') : tr('Take a photo')}
          disabled={busy || !mayPress || !deed.mayDo}
          onPress={() => void take()}
        />
      )}
    </Card>
  )
}

/**
 * An empty value stands for no sheet, and send then leaves measurementId out.
 */
interface SheetsProps {
  sheets: readonly SheetHead[]
  value: string
  onChange: (id: string) => void
}

/** The sheet that the photo proves; without any, nothing is asked. */
function Sheets({ sheets, value, onChange }: SheetsProps) {
  // Cancelled sheets cannot be chosen. If no others are left, the whole choice disappears, and not
  // just its options.
  const live = sheets.filter(({ status }) => status !== 'CANCELLED')
  if (live.length === 0) return null
  return (
    <Chips
      options={[
        ['', tr('Not tied to a measurement sheet')] as const,
        // One that still waits on this phone has no number yet.
        ...live.map(({ id, number }) => [id, number || tr('New sheet')] as const),
      ]}
      value={value}
      onChange={onChange}
    />
  )
}

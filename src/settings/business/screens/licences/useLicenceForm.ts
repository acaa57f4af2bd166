/*
 * Holds the state of the licence form and runs its actions: reading a scan, saving, attaching a
 * file, opening it and removing the licence. Typed values lie over those of the edited licence or
 * the seed, and a read draft is merged into the same typed values. Reading sends the scan off but
 * saves no licence; saving stores the record first and attaches the file second, because the file
 * needs the record's id. Every completed change is reported through `onSaved` with the words to
 * show.
 */
import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { ApiError, codeOf } from '#/net/errors'
import { alert } from '#/platform/alert'
import { openLink } from '#/platform/links'
import type { PickedFile } from '#/platform/pickFile.types'
import {
  attachDocumentFile,
  type BusinessDocument,
  createDocument,
  deleteDocument,
  documentFileUrl,
  readLicence,
  updateDocument,
} from '#/settings/business/documents/client'
import { pickDocumentFile } from '#/settings/business/documents/pickDocumentFile'
import {
  isLicenceReady,
  licenceChange,
  type LicenceForm,
  licenceFormOf,
  type LicenceSeed,
  newLicence,
  withDraft,
} from '#/settings/business/documents/rules/licenceForm'
import { whyFailed } from '#/ui/compact/whyFailed'
import { useAsking } from '#/ui/page/useAsking'
import { useBooking } from '#/ui/page/useBooking'
import { savedWords } from './savedWords'

export interface LicenceFormOptions {
  /** The licence that is changed; none for a new one. */
  editing?: BusinessDocument | undefined
  /**
   * Starting values for a new licence. Its mere presence is also passed to the readiness check.
   */
  seed?: LicenceSeed | undefined
  /**
   * Called after a save, an attached scan and a removal alike. After a removal it gets the
   * document as it was before.
   */
  onSaved: (document: BusinessDocument, words: string) => void
}

/**
 * An error with an empty message also gets the usual words, so the user is not shown a blank
 * problem.
 */
const wordsOf = (error: unknown, usual: string): string =>
  (error instanceof Error && error.message) || usual

/** A licence as it is typed, read from its picture and saved. What was typed stays after a failure. */
export function useLicenceForm({ editing, seed, onSaved }: LicenceFormOptions) {
  // Only the fields that were touched. The others are taken afresh from `editing` or `seed` on
  // each render, and an empty object means nothing was typed.
  const [typed, setTyped] = useState<Partial<LicenceForm>>({})
  const [file, setFile] = useState<PickedFile>()
  const [isReading, setReading] = useState(false)
  const [problem, setProblem] = useState('')
  const [readNote, setReadNote] = useState('')
  const [toCheck, setToCheck] = useState<readonly string[]>([])
  const [isAiOff, setAiOff] = useState(false)

  const doing = tr('record licences')
  const saving = useBooking<BusinessDocument>({
    form: editing ? `licence ${editing.id}` : 'new licence',
    doing,
    tell: ({ name }) => name,
  })
  // Kept apart from `saving`, so attaching and removing have a booking of their own; `isSaving`
  // joins the two again for the buttons.
  const deed = useBooking({ form: `file of licence ${editing?.id}`, doing })
  const looking = useAsking(doing)

  const isSaving = saving.busy || deed.busy
  // The later spread wins, so a typed field covers the saved one, even when it was cleared to an
  // empty string.
  const formWith = (now: Partial<LicenceForm>) => ({ ...licenceFormOf(editing, seed), ...now })
  const form = formWith(typed)
  // Merges into the latest state rather than that of this render, so two calls in a row both
  // count.
  const set = (next: Partial<LicenceForm>) => setTyped((now) => ({ ...now, ...next }))

  // Clears the outcome of the last reading first, so old marks and notes do not stand beside a new
  // picture.
  const read = async () => {
    setReadNote('')
    setToCheck([])
    setAiOff(false)
    setProblem('')
    setReading(true)
    try {
      const scan = await pickDocumentFile()
      // Choosing nothing is no error. The `finally` below still runs and ends the busy state.
      if (!scan) return
      // Set before the reading, so a picture that cannot be read is still there to be attached
      // when the user types the details and saves.
      setFile(scan)
      const { draft } = await readLicence(scan)
      // A name may have been typed while the picture was read.
      setTyped((now) => ({ ...now, ...withDraft(formWith(now), draft) }))
      setToCheck(draft.needsReview)
      setReadNote(
        draft.needsReview.length === 0
          ? tr('Read from the picture. Check the boxes, then save — nothing is saved yet.')
          : tr(
              'Read from the picture. The boxes marked “check” could not be read — please fill them. Nothing is saved yet.',
            ),
      )
    } catch (error) {
      const words = wordsOf(error, tr('Could not read that file'))
      // Consent that is missing is recognised by its code or, failing that, by the wording of the
      // message. Changing that wording on the server can therefore change which advice is shown
      // here.
      const isOff =
        (error instanceof ApiError && codeOf(error.details) === 'AI_CONSENT') ||
        /must be turned on/i.test(words)
      setAiOff(isOff)
      setProblem(
        isOff
          ? tr(
              'Reading a licence needs AI processing to be turned on. You can turn it on in My Account › Privacy, or type the details yourself.',
            )
          : words,
      )
    } finally {
      setReading(false)
    }
  }

  const save = async () => {
    const saved = await saving.book(
      (keyed) =>
        editing
          ? updateDocument(editing.id, licenceChange(editing, form), keyed)
          : createDocument(newLicence(form), keyed),
      { replaces: editing !== undefined },
    )
    // Nothing was stored, so the form stays as it is and the scan is not sent. The reason shown
    // comes from `saving.problem`.
    if (!saved) return
    if (!file) return onSaved(saved, savedWords(saved))
    try {
      // Passes on the document returned by the attaching, which is newer than `saved`, while the
      // words are built from the saved record.
      onSaved(await attachDocumentFile(saved.id, file), savedWords(saved))
    } catch (error) {
      // The record exists by now, so this still counts as saved. Treating it as a failure would
      // invite a second save and, for a new licence, a second record.
      onSaved(
        saved,
        trf(
          '{0} saved, but the picture could not be attached: {1}',
          saved.name,
          whyFailed(error, doing),
        ),
      )
    }
  }

  // Adds a scan to a licence directly, without the form. Picking runs under `looking` and sending
  // under `deed`, so `isSaving` turns true only once a file has been chosen.
  const attach = async (document: BusinessDocument) => {
    const picked = await looking.ask(pickDocumentFile)
    const after = picked && (await deed.book(() => attachDocumentFile(document.id, picked)))
    if (after) onSaved(after, trf('Scan attached to {0}.', after.name))
  }
  const openScan = (document: BusinessDocument) =>
    looking.ask(async () => openLink((await documentFileUrl(document.id)).url))

  const removeNow = async (document: BusinessDocument) => {
    if (await deed.book((keyed) => deleteDocument(document.id, keyed), { step: 'remove' })) {
      onSaved(document, trf('{0} removed.', document.name))
    }
  }

  // Only asks. The deletion starts from the destructive button, and cancelling leaves everything
  // untouched.
  const remove = (document: BusinessDocument) =>
    alert(
      trf('Remove {0}?', document.name),
      tr(
        'It stops being tracked and its reminders stop. The record is kept for seven years, as every record here.',
      ),
      [
        { text: tr('Cancel'), style: 'cancel' },
        {
          text: tr('Remove'),
          style: 'destructive',
          onPress: () => void removeNow(document),
        },
      ],
    )

  // `problem` shows one message at a time, with the reading's own first and then those of saving,
  // file deeds and looking. `isTyped` is also true for a picked file alone, since that too would
  // be lost on leaving.
  return {
    form,
    set,
    file,
    readNote,
    isAiOff,
    remove,
    problem: problem || saving.problem || deed.problem || looking.problem,
    isTyped: Object.keys(typed).length > 0 || file !== undefined,
    isSaving,
    isReading,
    isReady: isLicenceReady(form, seed !== undefined) && !isSaving,
    // Marks come from the last reading and stay while the user types; only another reading
    // replaces them.
    needsCheck: (field: string) => toCheck.includes(field),
    read: () => void read(),
    save: () => void save(),
    attach: (document: BusinessDocument) => void attach(document),
    openScan: (document: BusinessDocument) => void openScan(document),
  }
}

export type LicenceFormState = ReturnType<typeof useLicenceForm>

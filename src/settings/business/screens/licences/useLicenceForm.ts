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
import { useBooking } from '#/ui/page/useBooking'
import { savedWords } from './savedWords'

export interface LicenceFormOptions {
  /** The licence that is changed; none for a new one. */
  editing?: BusinessDocument | undefined
  seed?: LicenceSeed | undefined
  onSaved: (document: BusinessDocument, words: string) => void
}

const wordsOf = (error: unknown, usual: string): string =>
  (error instanceof Error && error.message) || usual

/** A licence as it is typed, read from its picture and saved. What was typed stays after a failure. */
export function useLicenceForm({ editing, seed, onSaved }: LicenceFormOptions) {
  const [typed, setTyped] = useState<Partial<LicenceForm>>({})
  const [file, setFile] = useState<PickedFile>()
  const [doing, setDoing] = useState<'saving' | 'reading'>()
  const [problem, setProblem] = useState('')
  const [readNote, setReadNote] = useState('')
  const [toCheck, setToCheck] = useState<readonly string[]>([])
  const [isAiOff, setAiOff] = useState(false)

  // Without it, a licence whose answer got lost would be there twice.
  const adding = useBooking<BusinessDocument>({
    form: 'new licence',
    doing: tr('record licences'),
    tell: ({ name }) => name,
  })

  const form = { ...licenceFormOf(editing, seed), ...typed }
  const set = (next: Partial<LicenceForm>) => setTyped((now) => ({ ...now, ...next }))

  /** Everything that a button here does: one thing at a time, with its own words for a failure. */
  const run = async (what: typeof doing, usual: string, work: () => Promise<void>) => {
    setDoing(what)
    setProblem('')
    try {
      await work()
    } catch (error) {
      setProblem(wordsOf(error, usual))
    } finally {
      setDoing(undefined)
    }
  }

  const read = async () => {
    setReadNote('')
    setToCheck([])
    setAiOff(false)
    let picked: PickedFile | null = null
    await run(undefined, tr('Could not attach that file.'), async () => {
      picked = await pickDocumentFile()
    })
    if (!picked) return
    const scan: PickedFile = picked
    setFile(scan)
    setDoing('reading')
    try {
      const { draft } = await readLicence(scan)
      set(withDraft(form, draft))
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
      setDoing(undefined)
    }
  }

  const save = () =>
    run('saving', tr('Could not save this licence.'), async () => {
      const saved = editing
        ? await updateDocument(editing.id, licenceChange(editing, form))
        : await adding.book((keyed) => createDocument(newLicence(form), keyed))
      if (!saved) return
      if (!file) {
        onSaved(saved, savedWords(saved))
        return
      }
      try {
        onSaved(await attachDocumentFile(saved.id, file), savedWords(saved))
      } catch (error) {
        const why = wordsOf(error, tr('Could not attach that file.'))
        onSaved(
          saved,
          trf('{0} saved, but the picture could not be attached: {1}', saved.name, why),
        )
      }
    })

  const attach = (document: BusinessDocument) =>
    run('saving', tr('Could not attach that file.'), async () => {
      const picked = await pickDocumentFile()
      if (!picked) return
      const after = await attachDocumentFile(document.id, picked)
      onSaved(after, trf('Scan attached to {0}.', after.name))
    })

  const openScan = (document: BusinessDocument) =>
    run(undefined, tr('Could not open the scan.'), async () => {
      await openLink((await documentFileUrl(document.id)).url)
    })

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
          onPress: () =>
            void run('saving', tr('Could not remove it.'), async () => {
              await deleteDocument(document.id)
              onSaved(document, trf('{0} removed.', document.name))
            }),
        },
      ],
    )

  return {
    form,
    set,
    file,
    readNote,
    isAiOff,
    remove,
    problem: problem || adding.problem,
    isTyped: Object.keys(typed).length > 0 || file !== undefined,
    isSaving: doing === 'saving',
    isReading: doing === 'reading',
    isReady: isLicenceReady(form, seed !== undefined) && doing !== 'saving',
    needsCheck: (field: string) => toCheck.includes(field),
    read: () => void read(),
    save: () => void save(),
    attach: (document: BusinessDocument) => void attach(document),
    openScan: (document: BusinessDocument) => void openScan(document),
  }
}

export type LicenceFormState = ReturnType<typeof useLicenceForm>

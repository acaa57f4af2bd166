/*
 * Shows the customer's print file on a job and lets the user open, attach, replace or remove it.
 * The server calls go through the one `book` from `useBooking`, and its `busy` disables the
 * buttons together. Attaching and removing hand the job that comes back to `onChange`. The card
 * keeps no copy of the job, so the parent must pass the new one down before the name and buttons
 * change.
 */
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { openLink } from '#/platform/links'
import { pickDocumentFile } from '#/settings/business/documents/pickDocumentFile'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { confirm } from '#/ui/doc/confirm'
import { errText } from '#/ui/doc/errText'
import { Section } from '#/ui/doc/Section'
import { Body } from '#/ui/page/Body'
import { Words } from '#/ui/Words'
import { useBooking } from '#/ui/page/useBooking'
import { attachJobArtwork, jobArtworkLink, removeJobArtwork } from '../../client'
import { useJobRights } from '../../parts/useJobRights'
import type { JobOrder } from '../../rules/jobOrder'
import { isJobOpen } from '../../rules/jobSteps'

interface ArtworkCardProps {
  job: JobOrder
  /** Given the job as the server answers it after a change. */
  onChange: (job: JobOrder) => void
}

/** The file that the customer sent to be printed. */
export function ArtworkCard({ job, onChange }: ArtworkCardProps) {
  const { id, hasArtwork = false, artworkName, status } = job
  const { busy, book } = useBooking({
    form: `artwork of ${id}`,
    why: errText,
    failed: tr('Could not do that'),
  })
  // Both the right to change and an open status are needed. Without them the card still shows the
  // name and 'Open file', but no button that changes the job.
  const isOpen = useJobRights().mayChange && isJobOpen(status)
  // An empty name falls back to 'Artwork' too, which `??` would not do.
  const name = artworkName || tr('Artwork')

  const attach = async () => {
    // Picking happens before `book`, so `busy` does not cover it. A failure is told here and
    // turned into null, which skips the upload below.
    const file = await pickDocumentFile().catch((error: unknown) => {
      alert(tr('Could not open that file'), errText(error))
      return null
    })
    // Without a file nothing is sent, `changed` is falsy and the parent is not told.
    const changed =
      file &&
      (await book(() => attachJobArtwork(id, { name: file.name, bytes: async () => file.bytes })))
    if (changed) onChange(changed)
  }
  const remove = async () => {
    const changed = await book((keyed) => removeJobArtwork(id, keyed), { step: 'remove' })
    if (changed) onChange(changed)
  }
  const label = hasArtwork ? tr('Replace file') : tr('Attach artwork')
  return (
    <>
      <Section>{tr('CUSTOMER ARTWORK')}</Section>
      <Card gap={8}>
        <Words>{tr('The file the customer sent to print: a PDF, JPEG or PNG up to 5 MB.')}</Words>
        <Body>{hasArtwork ? name : tr('No artwork attached yet.')}</Body>
        {hasArtwork && (
          <Btn
            kind="ghost"
            label={tr('Open file')}
            disabled={busy}
            onPress={() =>
              void book(async () => openLink((await jobArtworkLink(id)).url), { step: 'open' })
            }
          />
        )}
        {isOpen && (
          <Btn
            kind={hasArtwork ? 'ghost' : 'primary'}
            label={busy ? tr('Working…') : label}
            disabled={busy}
            onPress={() => void attach()}
          />
        )}
        {hasArtwork && isOpen && (
          <Btn
            kind="danger"
            label={tr('Remove file')}
            disabled={busy}
            onPress={() =>
              confirm(
                tr('Remove the customer’s file?'),
                name,
                tr('Remove file'),
                () => void remove(),
                true,
              )
            }
          />
        )}
      </Card>
    </>
  )
}

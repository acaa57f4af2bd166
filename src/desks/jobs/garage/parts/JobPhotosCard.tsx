/*
 * Shows the damage noted at intake together with the photos taken then, and lets a user with the
 * right to change jobs add photos. The marks come with the job, while the photos are loaded
 * separately by its id.
 */
import { Photos } from '#/desks/kit/Photos'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { addJobOrderPhoto, jobOrderPhotos } from '../../client'
import { useJobRights } from '../../parts/useJobRights'
import type { JobOrder } from '../../rules/jobOrder'
import { damageMarkText, INTAKE_PHOTOS_MAX } from '../rules/damage'

interface JobPhotosCardProps {
  job: Pick<JobOrder, 'id' | 'status' | 'damageMarks'>
}

/** How the vehicle looked when it came in. */
export function JobPhotosCard({ job: { id, status, damageMarks } }: JobPhotosCardProps) {
  // The id is the dependency, so another job loads its own photos.
  const load = useLoad(() => jobOrderPhotos(id), [id])
  const { mayChange } = useJobRights()
  // Counts as 0 until the photos have loaded. With 7 photos another can be added; with 8 the card
  // is closed.
  const isFull = (load.data?.items.length ?? 0) >= INTAKE_PHOTOS_MAX
  return (
    <>
      <Section>{tr('Photos at intake')}</Section>
      <Card gap={6}>
        {damageMarks?.map((mark, at) => (
          // The marks of a job keep their places.
          <Body key={at}>{damageMarkText(mark)}</Body>
        ))}
        <Photos
          load={load}
          label={tr('Photo at intake')}
          isClosed={!mayChange || status === 'CANCELLED' || isFull}
          send={(dataUrl, keyed) => addJobOrderPhoto(id, dataUrl, undefined, keyed)}
        />
      </Card>
    </>
  )
}

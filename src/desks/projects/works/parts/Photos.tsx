/*
 * Joins taking a photo and looking at those already taken for one project. Photos and measurement
 * sheets load apart: the photos fill the list, and the sheets serve both as choices for a new
 * photo and as numbers on the cards. A closed project still shows its photos but takes no new
 * ones.
 */
import { Answer } from '#/desks/kit/Answer'
import { useAside } from '#/desks/kit/useAside'
import { View } from 'react-native'
import { useFirst } from '#/books/reports/parts/useFirst'
import { tr } from '#/i18n/tr'
import { Note } from '#/ui/doc/Note'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { listMeasurements, listSitePhotos } from '../../client'
import type { ContractProject } from '../../types/project'
import type { SheetHead } from '../../types/site'
import type { SitePhoto } from '../../types/works'
import { PhotoCard } from './PhotoCard'
import { TakePhoto } from './TakePhoto'

/** What the site looked like, when and where. */
export function Photos({ project }: { project: ContractProject }) {
  const load = useLoad(() => listSitePhotos(project.id), [project.id])
  // Until the sheets arrive the list is empty, so the photos need not wait for them; the cards
  // gain their sheet numbers afterwards.
  const sheets = useAside(() => listMeasurements(project.id), [project.id])?.items ?? []
  return (
    <>
      <View style={{ marginBottom: 8 }}>
        <Words>
          {tr(
            'Add a photo of the work. It is stamped with the time and, when this device can tell, the place. A photo is never changed; a wrong one is cancelled with a reason.',
          )}
        </Words>
      </View>
      {project.status !== 'CLOSED' && <TakePhoto projectId={project.id} sheets={sheets} />}
      <Answer load={load} rows={2}>
        {({ items }) => (
          <Taken photos={items.filter(({ status }) => status !== 'CANCELLED')} sheets={sheets} />
        )}
      </Answer>
    </>
  )
}

/**
 * Expects the cancelled photos to be gone already, so three photos that are all cancelled read as
 * no photos yet.
 */
interface TakenProps {
  photos: readonly SitePhoto[]
  sheets: readonly SheetHead[]
}

function Taken({ photos, sheets }: TakenProps) {
  // Hooks must run in the same order on each render, so this stands before the early return.
  const { first, more } = useFirst(photos)
  if (photos.length === 0) return <Note>{tr('No photos yet.')}</Note>
  return (
    <>
      {first.map((photo) => (
        <PhotoCard
          key={photo.id}
          photo={photo}
          sheet={sheets.find(({ id }) => id === photo.measurementId)}
        />
      ))}
      {more}
    </>
  )
}

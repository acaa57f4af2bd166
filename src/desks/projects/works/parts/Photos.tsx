import { Answer } from '#/desks/kit/Answer'
import { View } from 'react-native'
import { useFirst } from '#/books/reports/parts/useFirst'
import { tr } from '#/i18n/tr'
import { Note } from '#/ui/doc/Note'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { listSitePhotos } from '../../client'
import type { ContractProject } from '../../types/project'
import type { SitePhoto } from '../../types/works'
import { PhotoCard } from './PhotoCard'
import { TakePhoto } from './TakePhoto'

/** What the site looked like, when and where. */
export function Photos({ project }: { project: ContractProject }) {
  const load = useLoad(() => listSitePhotos(project.id), [project.id])
  return (
    <>
      <View style={{ marginBottom: 8 }}>
        <Words>
          {tr(
            'Add a photo of the work. It is stamped with the time and, when this device can tell, the place. A photo is never changed; a wrong one is cancelled with a reason.',
          )}
        </Words>
      </View>
      {project.status !== 'CLOSED' && <TakePhoto projectId={project.id} />}
      <Answer load={load} rows={2}>
        {({ items }) => <Taken photos={items.filter(({ status }) => status !== 'CANCELLED')} />}
      </Answer>
    </>
  )
}

function Taken({ photos }: { photos: readonly SitePhoto[] }) {
  const { first, more } = useFirst(photos)
  if (photos.length === 0) return <Note>{tr('No photos yet.')}</Note>
  return (
    <>
      {first.map((photo) => (
        <PhotoCard key={photo.id} photo={photo} />
      ))}
      {more}
    </>
  )
}

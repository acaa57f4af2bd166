import { tr } from '#/i18n/tr'
import { KV } from '#/ui/doc/KV'
import { useLoad } from '#/ui/page/useLoad'
import { getProject } from '../client'

/** The project or site that a document is charged to; nothing for one that is charged to none. */
export const ChargedTo = ({ projectId }: { projectId: string | null | undefined }) =>
  projectId ? <Project id={projectId} /> : null

function Project({ id }: { id: string }) {
  const { data } = useLoad(() => getProject(id), [id])
  return data ? <KV label={tr('Project / site')} value={`${data.code} · ${data.name}`} /> : null
}

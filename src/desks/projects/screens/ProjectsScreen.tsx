/*
 * Draws the project list and, over it, whichever view the current mode names. The mode is a tagged
 * value held by useModes: its tag picks an entry of the view table, and its other fields, such as
 * id or projectId, are what that entry's draw receives. The views do not know each other; they
 * hand ids to callbacks, and those callbacks set the next mode here. So a new kind of view needs a
 * mode in ProjectMode and an entry in the table.
 */
import { useDesk } from '#/desks/kit/Desk'
import { ListAndViews, type Views } from '#/desks/kit/ListAndViews'
import { type Modes, useModes } from '#/desks/kit/useModes'
import { tr, trk } from '#/i18n/tr'
import { RaDetail } from '../bills/parts/RaDetail'
import { RaForm } from '../bills/parts/RaForm'
import { BoqForm } from '../project/parts/BoqForm'
import { ProjectDetail } from '../project/parts/ProjectDetail'
import { OpenProject } from '../project/parts/OpenProject'
import { ProjectForm } from '../project/parts/ProjectForm'
import { ProjectsHome } from '../project/parts/ProjectsHome'
import { RaList } from '../project/parts/RaList'
import { RetentionRegisterView } from '../project/parts/RetentionRegisterView'
import { SettingsCard } from '../project/parts/SettingsCard'
import { modeOfAgain, type ProjectMode } from '../rules/againMode'

/**
 * Built again on each render from the modes of that render, so the callbacks inside work with the
 * current open and replace.
 */
const viewsOf = ({ open, replace }: Modes<ProjectMode>): Views<ProjectMode> => ({
  new: {
    title: trk('New project'),
    isForm: true,
    // The id exists only once the save has answered, so the move to the project is made from
    // onSaved. It uses replace, not open, because the form for a new project has done its work by
    // then.
    draw: () => <ProjectForm onSaved={({ id }) => replace({ mode: 'open', id })} />,
  },
  edit: {
    title: trk('Project'),
    isForm: true,
    // The mode carries just an id, while the form needs the whole project; OpenProject supplies it
    // to the function inside.
    draw: ({ id }) => (
      <OpenProject id={id}>{(project) => <ProjectForm existing={project} />}</OpenProject>
    ),
  },
  open: {
    title: trk('Project'),
    draw: ({ id }) => (
      <ProjectDetail
        id={id}
        onEdit={() => open({ mode: 'edit', id })}
        onBoq={() => open({ mode: 'boq', id })}
        onNewRa={() => open({ mode: 'ra', projectId: id })}
        onOpenRa={(raId) => open({ mode: 'raOpen', id: raId })}
      />
    ),
  },
  boq: {
    title: trk('Bill of quantities'),
    isForm: true,
    draw: ({ id }) => (
      <OpenProject id={id}>{(project) => <BoqForm project={project} />}</OpenProject>
    ),
  },
  ra: {
    title: trk('New RA bill'),
    isForm: true,
    draw: ({ projectId }) => (
      <RaForm projectId={projectId} onSaved={({ id }) => replace({ mode: 'raOpen', id })} />
    ),
  },
  raChange: {
    title: trk('Change measurement'),
    isForm: true,
    // Takes both ids: raId says which bill is changed, projectId which project it measures.
    // Leaving raId out is what makes the same form start a new bill.
    draw: ({ projectId, raId }) => <RaForm projectId={projectId} raId={raId} />,
  },
  raOpen: {
    title: trk('RA bill'),
    draw: ({ id }) => (
      <RaDetail
        id={id}
        onProject={(projectId) => open({ mode: 'open', id: projectId })}
        onEdit={(projectId, raId) => open({ mode: 'raChange', projectId, raId })}
      />
    ),
  },
  bills: {
    title: trk('RA bills'),
    draw: () => <RaList onOpen={(id) => open({ mode: 'raOpen', id })} />,
  },
  retention: {
    title: trk('Retention register'),
    // A row of the register leads to the project, not to a bill, so the id here is a project's.
    draw: () => <RetentionRegisterView onOpen={(id) => open({ mode: 'open', id })} />,
  },
  settings: { title: trk('Retention & measurement'), draw: () => <SettingsCard /> },
})

/** The sites of a contractor: what was agreed, what was measured, and what was billed. */
export function ProjectsScreen({ openId }: { openId: string | undefined }) {
  const { again } = useDesk()
  // Work to be taken up again goes before the openId that was passed in. With both present openId
  // is not looked at, even if modeOfAgain gives no mode; with neither, the start is null.
  const modes = useModes<ProjectMode>(() =>
    again ? modeOfAgain(again) : openId ? { mode: 'open', id: openId } : null,
  )
  const { choose } = modes
  return (
    <ListAndViews<ProjectMode>
      title={tr('Projects')}
      sub={tr('Sites, bill of quantities and RA bills')}
      what={tr('Projects')}
      modes={modes}
      action={{ label: tr('New'), next: { mode: 'new' } }}
      views={viewsOf(modes)}
      list={<ProjectsHome choose={choose} />}
    />
  )
}

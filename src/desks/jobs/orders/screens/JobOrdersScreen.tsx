import { useDesk } from '#/desks/kit/Desk'
import { ListAndViews, type Views } from '#/desks/kit/ListAndViews'
import { type Modes, useModes } from '#/desks/kit/useModes'
import { tr, trk } from '#/i18n/tr'
import { JobForm } from '../../form/parts/JobForm'
import type { JobStart } from '../../form/rules/fields'
import { EditJob } from '../parts/EditJob'
import { JobDetail } from '../parts/JobDetail'
import { JobList } from '../parts/JobList'
import { useJobRights } from '../../parts/useJobRights'

type JobMode = { mode: 'new' } | { mode: 'open'; id: string } | { mode: 'edit'; id: string }

const viewsOf = (
  { open, replace, back, had }: Modes<JobMode>,
  start: JobStart | undefined,
): Views<JobMode> => ({
  new: {
    title: trk('New job order'),
    draw: () => (
      <JobForm
        start={had('new') ? undefined : start}
        onSaved={({ id }) => replace({ mode: 'open', id })}
      />
    ),
  },
  open: {
    title: trk('Job order'),
    draw: ({ id }) => <JobDetail id={id} onEdit={() => open({ mode: 'edit', id })} />,
  },
  edit: {
    title: trk('Job order'),
    draw: ({ id }) => <EditJob id={id} onSaved={back} />,
  },
})

interface JobOrdersScreenProps {
  /** The job to show at once. */
  openId: string | undefined
  /** What is known of a new one, to be written at once. */
  start: JobStart | undefined
}

/** The work that customers leave with the shop, from the first look to the bill. */
export function JobOrdersScreen({ openId, start }: JobOrdersScreenProps) {
  const desk = useDesk()
  const { mayChange } = useJobRights()
  const modes = useModes<JobMode>(() =>
    openId ? { mode: 'open', id: openId } : start ? { mode: 'new' } : null,
  )
  const { top, choose } = modes
  // Whoever came from a bill or a vehicle goes back there, and not to a list that they have not seen.
  const isDirect = top?.mode === 'open' && top.id === openId && !modes.had('open')
  const ways: Modes<JobMode> = isDirect ? { ...modes, back: desk.back } : modes
  return (
    <ListAndViews<JobMode>
      title={tr('Job orders')}
      sub={tr('Repairs and jobs taken in')}
      what={tr('Job orders')}
      offline={tr(
        'Job orders are kept on the server, so they can only be made and read online. Reconnect to see them.',
      )}
      modes={ways}
      {...(mayChange && { action: { label: tr('New'), next: { mode: 'new' } as const } })}
      views={viewsOf(modes, start)}
      list={
        <JobList
          onOpen={(id) => choose({ mode: 'open', id })}
          onNew={mayChange ? () => choose({ mode: 'new' }) : undefined}
        />
      }
    />
  )
}

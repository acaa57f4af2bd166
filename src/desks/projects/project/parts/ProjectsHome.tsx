/*
 * Shows the list of projects with its status filter and search, and the ways to the other project
 * screens. It does not navigate by itself: each button and row hands a mode to choose, and the
 * caller decides what is shown next. The typed search and the search that is asked for are kept
 * apart, and the list is drawn only while they agree. The loaded items then go to Found, which
 * draws the cards or picks the right words for an empty list.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { useFirst } from '#/books/reports/parts/useFirst'
import { JobWorkCard } from '#/desks/jobs/parts/JobWorkCard'
import { Answer } from '#/desks/kit/Answer'
import { useVisitState } from '#/desks/kit/useVisitState'
import { useWhole } from '#/desks/kit/useWhole'
import { tr, trc, trf } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Chips } from '#/ui/doc/Chips'
import { DocRow } from '#/ui/doc/DocRow'
import { Input } from '#/ui/doc/Input'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { usePaused } from '#/ui/page/usePaused'
import { listProjects } from '../../client'
import type { ProjectMode } from '../../rules/againMode'
import { PROJECT_STEPS, type ProjectStep } from '../../rules/steps'
import { PROJECT_STATUS_WORDS } from '../../rules/words'
import type { ProjectListEntry } from '../../types/project'
import { GovWorks } from '../../works/parts/GovWorks'

/**
 * The steps are real project statuses, while the two other values belong to this list. 'open' is
 * sent to the server as it stands, but 'all' is sent as no status at all, which leaves the filter
 * out of the request.
 */
type Filter = 'open' | ProjectStep | 'all'

interface ProjectsHomeProps {
  choose: (next: ProjectMode) => void
}

/** The sites of the business, and the registers over all of them. */
export function ProjectsHome({ choose }: ProjectsHomeProps) {
  const [filter, setFilter] = useVisitState<Filter>('filter', () => 'open')
  const [search, setSearch] = useState('')
  // This value follows search with a delay, and the load below depends on it, so a keystroke does
  // not start a request by itself. While the two differ, loading rows stand in for the list;
  // without that, results of the older search would show under the newer text.
  const asked = usePaused(search)
  const load = useWhole(
    (page) => listProjects({ page, status: filter === 'all' ? undefined : filter, search: asked }),
    [filter, asked],
  )
  // Shared by the button below the list and the one inside the empty state, so both start a new
  // project in the same way.
  const onNew = () => choose({ mode: 'new' })
  return (
    <>
      <BtnRow>
        <Btn kind="ghost" label={tr('RA bills')} onPress={() => choose({ mode: 'bills' })} />
        <Btn
          kind="ghost"
          label={tr('Retention & measurement')}
          onPress={() => choose({ mode: 'settings' })}
        />
        <Btn
          kind="ghost"
          label={tr('Retention register')}
          onPress={() => choose({ mode: 'retention' })}
        />
      </BtnRow>
      <View style={{ height: 10 }} />
      <Chips<Filter>
        options={[
          ['open', trc('project', 'Open')],
          ...PROJECT_STEPS.map(
            (step) => [step, trc('project', PROJECT_STATUS_WORDS[step].label)] as const,
          ),
          ['all', tr('All')],
        ]}
        value={filter}
        onChange={setFilter}
      />
      <Input
        placeholder={tr('Project, code, client, site or work order')}
        name=""
        value={search}
        onChangeText={setSearch}
        style={{ marginVertical: 8 }}
      />
      <GuideAnchor id="projects.list">
        {search === asked ? (
          <Answer load={load}>
            {({ items }) => (
              <Found
                items={items}
                search={search.trim()}
                isNarrowed={search.trim() !== '' || filter !== 'open'}
                onOpen={(id) => choose({ mode: 'open', id })}
                onNew={onNew}
              />
            )}
          </Answer>
        ) : (
          <LoadingRows rows={4} />
        )}
      </GuideAnchor>
      <GuideAnchor id="projects.new">
        <Btn label={tr('+ New project')} onPress={onNew} />
      </GuideAnchor>
      <GovWorks />
      <JobWorkCard kind="SUB_CONTRACT" />
    </>
  )
}

interface FoundProps {
  items: readonly ProjectListEntry[]
  search: string
  /**
   * True when a search or a filter other than 'open' is set. It is worked out from the trimmed
   * search, so a box with only spaces in it does not count as a search.
   */
  isNarrowed: boolean
  onOpen: (id: string) => void
  onNew: () => void
}

function Found({ items, search, isNarrowed, onOpen, onNew }: FoundProps) {
  // Called before the early return because React needs the same hooks in the same order on each
  // render, also when the list goes from empty to filled.
  const { first, more } = useFirst(items)
  if (items.length === 0) {
    // An empty list has three wordings. With a search, the words are quoted back; with only a
    // filter, another filter is suggested; with neither, the user is invited to make a first
    // project.
    return isNarrowed ? (
      <EmptyState
        title={tr('No projects here.')}
        body={
          search
            ? trf('No project matches "{0}".', search)
            : tr('Try another word, or another filter above.')
        }
      />
    ) : (
      <EmptyState
        title={tr('No projects yet')}
        body={tr(
          'Make a project for each client site: its contract value, the bill of quantities, and then an RA bill each time the work is measured.',
        )}
        actionLabel={tr('+ New project')}
        onAction={onNew}
      />
    )
  }
  return (
    <>
      {first.map((project) => (
        <ProjectCard key={project.id} project={project} onPress={() => onOpen(project.id)} />
      ))}
      {more}
    </>
  )
}

function ProjectCard({ project, onPress }: { project: ProjectListEntry; onPress: () => void }) {
  const { name, clientName, code, workOrderNo, lastRa, raBills, contractValuePaise } = project
  const { label, tone } = PROJECT_STATUS_WORDS[project.status]
  // The latest bill decides whether there are any, and the count is only filled in: raBills 3
  // gives "3 (latest …)", a missing count gives "— (latest …)", and no lastRa gives "None yet"
  // whatever the count is.
  const bills = lastRa ? trf('{0} (latest {1})', raBills ?? '—', lastRa) : tr('None yet')
  return (
    <DocRow
      title={name}
      sub={`${clientName || '—'}\n${[code, workOrderNo, bills].filter(Boolean).join(' · ')}`}
      subLines={3}
      amount={formatPaise(contractValuePaise)}
      tag={{ label: trc('project', label), tone }}
      onPress={onPress}
    />
  )
}

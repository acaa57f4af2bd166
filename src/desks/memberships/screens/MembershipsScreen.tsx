/*
 * Draws the memberships desk: a list with tabs, over which a form for somebody new or the view of
 * one enrolment can open. The sections the shop has turned on decide first whether there is a desk
 * at all, and they also choose its words. Two states then steer it: the tab, and the mode that
 * lies over the list. Both take their first value from a refused write if there is one, so that
 * the person lands on the form it came from.
 */
import { useDesk } from '#/desks/kit/Desk'
import { ListAndViews, type Views } from '#/desks/kit/ListAndViews'
import { type Modes, useModes } from '#/desks/kit/useModes'
import { useOpenBill } from '#/desks/kit/useOpenBill'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr } from '#/i18n/tr'
import type { Again } from '#/net/keep/again'
import { useBusiness } from '#/settings/business/useBusiness'
import { useRunsIt } from '#/settings/team/useMaySave'
import { useBackGuard } from '#/shell/backGuards'
import { useConnection } from '#/store/useConnection'
import { enrolWordsFor } from '#/trade/rules/tradeWordsFor'
import { useSections } from '#/trade/useSections'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { DocFrame } from '#/ui/doc/DocFrame'
import { Note } from '#/ui/doc/Note'
import { ChipStrip } from '#/ui/page/ChipStrip'
import { Here, usePlace } from '#/ui/page/leaving'
import { EnrolForm } from '../members/parts/EnrolForm'
import { EnrolView } from '../members/parts/EnrolView'
import type { DeskProps } from '../parts/deskProps'
import { type DeskTab, deskTabs } from '../parts/deskTabs'
import { ENROLMENT_SECTIONS, type EnrolmentSection } from '../rules/enrolment'
import type { EnrolStart } from '../rules/enrolStart'

type MemberMode = { mode: 'new' } | { mode: 'open'; id: string }

/** The form that a refused write came from. */
function refusedMode(again: Again | undefined): MemberMode | null {
  // The first piece of the path is skipped: '/enrolments/E1/pause' opens E1, while '/enrolments'
  // has no id and leads to the form for somebody new.
  const [, area, id] = again?.write.path.split('/') ?? []
  if (area !== 'enrolments') return null
  return id ? { mode: 'open', id } : { mode: 'new' }
}

/** The tab with the form that a refused write came from. */
function refusedTab(again: Again | undefined): DeskTab | undefined {
  // The fourth piece picks the tab: '/member-desk/x/complaints' gives complaints, and other work
  // on that path gives the collector's tab.
  const [, area, , work] = again?.write.path.split('/') ?? []
  if (area !== 'member-desk') return undefined
  return work === 'complaints' ? 'complaints' : 'collector'
}

interface MembershipsScreenProps {
  /** What is known of somebody who is to be enrolled at once. */
  start: EnrolStart | undefined
  openId: string | undefined
  /** On which it opens, if not on the list. */
  tab: string | undefined
}

/** Who is enrolled on which plan: the members of a gym, the students of a class, an operator's subscribers. */
export function MembershipsScreen(props: MembershipsScreenProps) {
  const chosen = useSections()
  const { online } = useConnection()
  const { back } = useDesk()
  // Keeps the order of ENROLMENT_SECTIONS, not the order in which the shop chose them.
  const sections = ENROLMENT_SECTIONS.filter((one) => chosen?.includes(one))
  // The desk is a component of its own because its hooks may not stand behind a condition; it is
  // mounted only with at least one section.
  if (sections.length > 0) return <MembershipsDesk {...props} sections={sections} />
  return (
    <DocFrame title={tr(enrolWordsFor(sections).list)} onBack={back} online={online}>
      {chosen ? (
        <Note>
          {tr(
            'Memberships are for a gym, a coaching class or a cable TV / internet operator. Turn on that section under Menu › Your business.',
          )}
        </Note>
      ) : (
        <LoadingRows rows={4} />
      )}
    </DocFrame>
  )
}

/** What begins somebody new; the words of a button begin with its plus sign. */
const enrolWord = ({ enrol }: DeskProps['words']): string => tr(enrol).replace(/^\+\s*/, '')

const viewsOf = (
  desk: DeskProps,
  { had, replace }: Modes<MemberMode>,
  { start, toPlans }: { start: EnrolStart | undefined; toPlans: () => void },
): Views<MemberMode> => ({
  new: {
    title: enrolWord(desk.words),
    isForm: true,
    // What is known of the person fills the form only until the 'new' mode has been used; after
    // that the form starts without it, or the same person would be filled in again.
    draw: () => (
      <EnrolForm
        {...desk}
        start={had('new') ? undefined : start}
        onSaved={(id) => replace({ mode: 'open', id })}
        onPlans={toPlans}
      />
    ),
  },
  open: {
    title: desk.words.one,
    draw: ({ id }) => <EnrolView {...desk} id={id} />,
  },
})

function MembershipsDesk({
  sections,
  start,
  openId,
  tab: first,
}: MembershipsScreenProps & { sections: readonly EnrolmentSection[] }) {
  const { back, again } = useDesk()
  const runsIt = useRunsIt()
  const business = useBusiness()
  const showBill = useOpenBill()
  const place = usePlace()
  // A refused write goes before the tab asked for, and the list is the last resort.
  const [tab, setTab] = useVisitState<string>('tab', () => refusedTab(again) ?? first ?? 'list')
  // The same order holds for modes: a refused write, then an enrolment to open, then somebody to
  // enrol, and null for the bare list.
  const modes = useModes<MemberMode>(
    () =>
      refusedMode(again) ??
      (openId ? { mode: 'open', id: openId } : start ? { mode: 'new' } : null),
  )
  const { top, choose } = modes

  const words = enrolWordsFor(sections)
  // A trade name of spaces is empty once trimmed, and || then passes on to the legal name, which
  // ?? would not do.
  const desk: DeskProps = {
    words,
    sections,
    shop: business?.tradeName?.trim() || business?.legalName?.trim() || tr('our shop'),
    openBill: ({ id, status }) => showBill(id, status),
  }
  const tabs = deskTabs({
    ...desk,
    isOwner: runsIt,
    onOpen: (id) => choose({ mode: 'open', id }),
    onNew: () => choose({ mode: 'new' }),
  })
  // A key that is not among the tabs, such as one kept from before, falls back to the first tab.
  const shown = tabs.find(({ key }) => key === tab) ?? tabs[0]
  // Whoever came for one tab goes back from there.
  const home = tabs.find(({ key }) => key === first)?.key ?? 'list'
  const toHome = () => setTab(home)
  // Closes the enrolment form as well as changing the tab; otherwise the form would still cover
  // the plans.
  const toPlans = () => {
    modes.back()
    setTab('plans')
  }
  const isElsewhere = shown?.key !== home
  // Back returns to the home tab only while no form or view is open, so the tab beneath an open
  // one does not change.
  useBackGuard(isElsewhere && !top, toHome)

  return (
    <ListAndViews<MemberMode>
      title={tr(words.list)}
      sub={tr(
        'Who is enrolled on which plan, what ends soon and what is still to pay. Every bill is made for you to check and issue.',
      )}
      what={tr('Memberships')}
      modes={modes}
      views={viewsOf(desk, modes, { start, toPlans })}
      onBack={isElsewhere ? toHome : back}
      action={{ label: enrolWord(words), next: { mode: 'new' } }}
      list={
        <>
          <ChipStrip
            label={tr(words.list)}
            items={tabs}
            value={shown?.key ?? ''}
            onChange={(next) => {
              // Pressing the chip already shown does nothing. Any other change is handed to
              // place.leave as a callback, and is not made directly.
              if (next !== shown?.key) place.leave(() => setTab(next))
            }}
          />
          <Here key={shown?.key} value={place}>
            {shown?.body}
          </Here>
        </>
      }
    />
  )
}

/*
 * Frames the team screen and shows one of its four tabs at a time. The members and the permission
 * keys are loaded here and handed down, so changing tabs does not load them again, while whatever
 * a tab loads for itself goes when the tab is left. The tabs with forms report typed text to the
 * same setter from useTabs, which also supplies the page's back action.
 */
import { tr } from '#/i18n/tr'
import { useTabs } from '#/money/parts/useTabs'
import { useConnection } from '#/store/useConnection'
import { isForbidden } from '#/ui/page/failures'
import { Note } from '#/ui/page/Note'
import { Page } from '#/ui/page/Page'
import { Segment } from '#/ui/page/Segment'
import { useLoad } from '#/ui/page/useLoad'
import { permissionKeys, teamMembers } from '#/settings/team/client'
import { Log } from './Log'
import { People } from './People'
import { Roles } from './Roles'
import { Templates } from './Templates'

/** Who works in the shop, and what each of them may do and did. */
export function TeamScreen({ onBack }: { onBack: () => void }) {
  const { online } = useConnection()
  // Its error also decides about the whole screen: when the server forbids the list, a note takes
  // the place of all the tabs.
  const members = useLoad(teamMembers)
  const keys = useLoad(permissionKeys)
  // The page gets back from here instead of onBack itself, so that leaving goes through the tab
  // state.
  const { tab, choose, back, setTyped } = useTabs<'people' | 'templates' | 'roles' | 'log'>(
    'people',
    onBack,
  )
  return (
    <Page
      title={tr('Team')}
      sub={tr('Who can do what, and a record of what they did')}
      onBack={back}
      online={online}
    >
      {isForbidden(members.error) ? (
        <Note>{tr('Your role cannot manage the team. Only the owner or an admin can.')}</Note>
      ) : (
        <>
          <Segment
            items={[
              ['people', tr('People')],
              ['templates', tr('Templates')],
              ['roles', tr('Roles')],
              ['log', tr('Log')],
            ]}
            value={tab}
            onChange={choose}
          />
          {tab === 'people' && <People members={members} online={online} onTyped={setTyped} />}
          {tab === 'templates' && <Templates online={online} onTyped={setTyped} />}
          {tab === 'roles' && (
            <Roles keys={keys.data} keysError={keys.error} reloadKeys={keys.reload} />
          )}
          {tab === 'log' && <Log members={members.data ?? []} online={online} />}
        </>
      )}
    </Page>
  )
}

/*
 * Shows the shop's modules in groups, each with a switch that writes straight to the server. The
 * switches draw what was last loaded, not what was just pressed, so a change shows once the write
 * has succeeded and the list has been read again. Only then are the app's kept copies refreshed.
 * Roles that may not change modules see the switches disabled, or a note alone if even the loading
 * is forbidden.
 */
import { Fragment } from 'react'
import { tr, trf } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { ScreenState } from '#/ui/compact/ScreenState'
import { Card } from '#/ui/page/Card'
import { Note } from '#/ui/page/Note'
import { Page } from '#/ui/page/Page'
import { Section } from '#/ui/page/Section'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { isForbidden, problemText } from '#/ui/page/failures'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { businessModules, setBusinessModule } from '../client'
import { refreshKeptCopies } from '../refreshKeptCopies'
import { runsBusiness } from '../rules/roles'
import { useBusiness } from '../useBusiness'
import { type ModuleEntry, moduleGroups } from '../rules/modules'

/**
 * A planned module that is off cannot be switched on, but one that is already on can still be
 * switched off.
 */
const isPlanned = ({ status }: ModuleEntry): boolean => status === 'planned'

function aboutOf(module: ModuleEntry): string {
  const { description, dependencies } = module
  // Parts that do not apply come out as false or empty and are filtered away, so no stray dots
  // remain. A planned module "Stock" that needs "Inventory" reads "Stock · Not built yet · Needs:
  // Inventory".
  return [
    description && tr(description),
    isPlanned(module) && tr('Not built yet'),
    dependencies.length > 0 && trf('Needs: {0}', dependencies.map((name) => tr(name)).join(', ')),
  ]
    .filter(Boolean)
    .join(' · ')
}

/** The parts of the application that the shop uses. */
export function ModulesScreen({ onBack }: { onBack: () => void }) {
  const { online } = useConnection()
  const { data, error, reload } = useLoad(businessModules)
  const { busy, book } = useBooking({
    why: (failure) => problemText(failure, tr('module settings')),
  })
  const business = useBusiness()
  // An unknown business counts as allowed, so the switches do not start out disabled for an owner
  // while it loads.
  const mayChange = !business || runsBusiness(business)

  const toggle = async ({ key }: ModuleEntry, isOn: boolean) => {
    // The words are picked by the direction of the press, since the same call does both.
    const failed = isOn ? tr('Could not switch it on') : tr('Could not switch it off')
    // After a refusal, as when another module needs this one, nothing is reloaded and the switch
    // stays where it was.
    if (!(await book(() => setBusinessModule(key, isOn), { failed }))) return
    // Awaited, so the switch has its new value before the wider refresh begins, which nobody waits
    // for.
    await reload()
    // Menus and desks follow by themselves.
    void refreshKeptCopies()
  }
  // While one change is being booked, busy disables all the switches, so two changes from this
  // screen cannot overlap. An error is shown in place of the list only if no list was ever loaded,
  // unless it is one of permission.
  return (
    <Page title={tr('Modules')} sub={tr('What this shop uses')} onBack={onBack} online={online}>
      {isForbidden(error) ? (
        <Note>{tr("Your role cannot change the shop's modules. Ask the owner.")}</Note>
      ) : (
        <ScreenState
          loading={!data && !error}
          error={data ? undefined : error}
          onRetry={() => void reload()}
          skeletonRows={6}
        >
          {moduleGroups(data ?? [], tr('Offers and loyalty')).map(([heading, modules]) => (
            <Fragment key={heading}>
              <Section>{tr(heading)}</Section>
              <Card>
                {modules.map((module, at) => (
                  <ToggleRow
                    key={module.key}
                    first={at === 0}
                    label={tr(module.name)}
                    sub={aboutOf(module)}
                    value={module.isEnabled}
                    disabled={
                      !online || !mayChange || busy || (isPlanned(module) && !module.isEnabled)
                    }
                    onChange={(isOn) => void toggle(module, isOn)}
                  />
                ))}
              </Card>
            </Fragment>
          ))}
          {!mayChange && <Note>{tr('Only the owner or an admin can change these.')}</Note>}
          <Note>
            {tr(
              'Switching a module off hides it for everyone in the shop. Nothing already recorded is deleted.',
            )}
          </Note>
        </ScreenState>
      )}
    </Page>
  )
}

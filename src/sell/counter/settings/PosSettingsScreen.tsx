/*
 * Puts together the page on which the owner sets up the counter. usePosSettings holds the draft,
 * the stored view and the actions; the screen first decides between waiting, not offered and the
 * full page, then passes that state down to the cards. Edits to the look and to the rules go back
 * into the hook's state and wait for the Save button in the page head. Stores and staff do not use
 * that button: their cards get manage and their own functions for reading again.
 */
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { settings } from '#/platform/settings'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { Note } from '#/ui/page/Note'
import { Page } from '#/ui/page/Page'
import { Row } from '#/ui/page/Row'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { posOffered } from '#/sell/till/rules/counterOffer'
import { POS_GUARDED, type PosConfig } from '#/sell/till/rules/posConfig'
import type { PosConfigView } from '#/sell/till/config/usePosConfig'
import { actionWord } from './actionWord'
import { CardTitle } from './CardTitle'
import { useStaffRead } from './counterPeople'
import { LockCard } from './LockCard'
import { CounterRules, CustomerScreenRules, PaymentRules, ShiftRules } from './RulesCards'
import { ScreenLook } from './ScreenLook'
import { counterWord } from './shopDevices'
import { StaffCard } from './StaffCard'
import { StoresCard } from './StoresCard'
import { MESSAGE_ANCHOR, usePosSettings } from './usePosSettings'

interface PosSettingsScreenInputs {
  onBack: () => void
  onOpen: (route: 'printSettings' | 'devices' | 'labels') => void
}

/**
 * Taken from the hook, so the helper components below follow its shape without a second
 * declaration.
 */
type State = ReturnType<typeof usePosSettings>

/** Where the owner sets up the counter application: its look, its rules, its places and its people. */
export function PosSettingsScreen({ onBack, onOpen }: PosSettingsScreenInputs) {
  const state = usePosSettings()
  const { config, view } = state
  // Undefined means that reading is not finished, null that there is no configuration to edit. The
  // two must stay apart, or the owner would be told that the screen is not available while it is
  // still loading.
  if (config === undefined) {
    return (
      <Page title={tr('POS settings')} onBack={onBack}>
        <Body dim>{tr('Reading…')}</Body>
      </Page>
    )
  }
  // Also stops a shop whose trade and sections have no counter screen, even if a configuration
  // exists. Below this check config is a real PosConfig, as Cards requires.
  if (config === null || !posOffered(view.trade, view.sections)) {
    return (
      <Page title={tr('POS settings')} onBack={onBack}>
        <Card>
          <CardTitle>{tr('The counter screen for your kind of shop is being built.')}</CardTitle>
          <Body>
            {tr('Until then, bill from New Invoice as usual. Nothing here needs setting up yet.')}
          </Body>
        </Card>
      </Page>
    )
  }
  // Save exists only while something is changed, and it is disabled during a save or a switch of
  // scope. A conflict adds its choice above the cards; they stay usable.
  return (
    <Page
      title={tr('POS settings')}
      sub={tr('Set up your Pellmark: how the screen looks, the rules and the staff.')}
      onBack={onBack}
      right={
        state.isChanged && (
          <Btn
            small
            label={state.saving ? tr('Saving…') : tr('Save')}
            disabled={state.saving || state.switching}
            onPress={state.save}
          />
        )
      }
    >
      {state.message ? (
        <GuideAnchor id={MESSAGE_ANCHOR}>
          <Note tone="accent">{state.message}</Note>
        </GuideAnchor>
      ) : null}
      {view.conflict !== undefined && <Conflict state={state} />}
      <About view={view} />
      <Cards state={state} config={config} onOpen={onOpen} />
    </Page>
  )
}

/**
 * Shown as long as view.conflict is set. "Keep mine" puts this screen's rules over the other
 * device's; for example, a blindClose that was switched on there is off again afterwards.
 */
function Conflict({ state }: { state: State }) {
  return (
    <>
      <Note tone="warning">{tr('This screen was changed on another device.')}</Note>
      <View style={styles.choice}>
        <Btn small ghost label={tr('Use the other copy')} onPress={state.useOther} />
        <Btn small label={tr('Keep mine')} onPress={state.keepMine} />
      </View>
    </>
  )
}

/**
 * Every scope has its case and there is no default, so under strict null checks a new scope fails
 * to compile here until it gets words.
 */
function scopeWords(scope: PosConfigView['scope']): string {
  switch (scope) {
    case 'default':
      return tr('Screen: your trade’s own')
    case 'store':
      return tr('Screen: set for the store')
    case 'device':
      return tr('Screen: set for this counter')
  }
}

/**
 * The order ranks the messages: with the server offline and changes pending, only "Server not
 * reached" is shown.
 */
function serverWords({ server, pending }: PosConfigView): string {
  if (server === 'older') return tr('The server keeps no counter screens yet')
  if (server === 'offline') return tr('Server not reached')
  return pending ? tr('Changes waiting to be sent') : ''
}

function About({ view }: { view: PosConfigView }) {
  // Only the scheme is cut off, for reading; the rest of the address stays as it is set.
  const site = settings.siteUrl.replace(/^https?:\/\//, '')
  return (
    <Card>
      <CardTitle>{tr('Pellmark is a separate app')}</CardTitle>
      <Body>
        {tr(
          'Install Pellmark on the counter phone or tablet and sign in with this shop’s account. Everything you set here reaches it by itself.',
        )}
      </Body>
      <Body>{trf('Download it from {0}.', site)}</Body>
      <Body>
        {tr(
          'Your counters, their names and the phone joined to each are under Stores & counters below.',
        )}
      </Body>
      <Body dim style={styles.status}>
        {[scopeWords(view.scope), trf('Version {0}', view.version), serverWords(view)]
          .filter(Boolean)
          .join(' · ')}
      </Body>
    </Card>
  )
}

interface CardsProps {
  state: State
  config: PosConfig
  onOpen: PosSettingsScreenInputs['onOpen']
}

function Cards({ state, config, onOpen }: CardsProps) {
  const { view, manage, shop, changeRules } = state
  const { rules } = config
  // Read once here and shared, so StaffCard and LockCard show the same people. StaffCard alone
  // gets readStaff, and a new reading after a change there reaches both cards.
  const [staff, readStaff] = useStaffRead(shop)
  // A desk layout hides the sale rules and practice mode but leaves their stored values alone.
  // Hardware, stores, staff and the lock card remain.
  const sells = config.layout.family !== 'desk'
  // Filtering the full list, and not taking managerPinFor as it is, gives the actions in their
  // fixed order whatever order was stored.
  const guarded = POS_GUARDED.filter((action) => rules.managerPinFor.includes(action))
  // The counters stay null while they are unknown. ScreenLook gets only an id and a readable name
  // for each.
  return (
    <>
      <ScreenLook
        draft={config}
        onDraft={state.setDraft}
        trade={view.trade}
        sections={view.sections}
        scope={state.scope}
        onScope={state.setScope}
        target={state.target}
        onTarget={state.pickTarget}
        counters={
          state.counters?.map((counter) => ({ id: counter.id, name: counterWord(counter) })) ?? null
        }
        onReset={state.reset}
      />
      {sells && (
        <>
          <CounterRules rules={rules} onChange={changeRules} />
          <PaymentRules rules={rules} onChange={changeRules} trade={view.trade} />
          <ShiftRules rules={rules} onChange={changeRules} />
          <CustomerScreenRules rules={rules} onChange={changeRules} />
        </>
      )}
      <Hardware onOpen={onOpen} />
      {sells && (
        <Card>
          <CardTitle>{tr('Practice mode')}</CardTitle>
          <ToggleRow
            first
            label={tr('Practice mode')}
            sub={tr('Sales are not saved as bills. Good for teaching a new cashier.')}
            value={rules.practiceMode}
            onChange={(practiceMode) => changeRules({ practiceMode })}
          />
        </Card>
      )}
      <StoresCard shop={shop} manage={manage} r={state.read} again={state.again} />
      <StaffCard manage={manage} managerPinFor={rules.managerPinFor} r={staff} again={readStaff} />
      <LockCard manage={manage} guarded={guarded.map(actionWord)} r={staff} />
    </>
  )
}

/**
 * Pick is TypeScript's own utility type here, not the chip component from Pick.tsx, which this
 * module does not import.
 */
function Hardware({ onOpen }: Pick<PosSettingsScreenInputs, 'onOpen'>) {
  // The const assertion keeps each route a literal; as plain strings they would not be accepted by
  // onOpen.
  const rows = [
    ['printSettings', tr('Printer and cash drawer')],
    ['devices', tr('Phones and devices')],
    ['labels', tr('Barcode labels')],
  ] as const
  return (
    <Card>
      <CardTitle>{tr('Hardware')}</CardTitle>
      {rows.map(([route, label], at) => (
        <Row key={route} first={at === 0} onPress={() => onOpen(route)}>
          <Body strong style={styles.wide}>
            {label}
          </Body>
          <Body>›</Body>
        </Row>
      ))}
      <Body dim>
        {tr(
          'A Bluetooth scanner works as soon as it is paired: scan into the counter’s top line. The camera scans too.',
        )}
      </Body>
    </Card>
  )
}

const styles = StyleSheet.create({
  choice: { flexDirection: 'row', gap: 10, marginBottom: 14 },
  status: { marginTop: 8 },
  wide: { flex: 1 },
})

import { Activity, useState } from 'react'
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Chips } from '#/ui/compact/Chips'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { GstRegistration } from './tax/GstRegistration'
import { Preferences } from './tax/Preferences'
import { Taxes } from './tax/Taxes'

/** What all counters of the shop share about GST, and about the forms of parties and items. */
export function TaxSettingsScreen({ onBack }: { onBack: () => void }) {
  const { online } = useConnection()
  const [tab, setTab] = useState<'tax' | 'prefs'>('tax')
  return (
    <Screen title={tr('Tax & preferences')} onBack={onBack} online={online}>
      {!online && (
        <Note>
          {tr(
            'These settings are shared by every counter in the shop, so they live on the server and changing them needs a connection. Billing keeps working meanwhile, with the settings as they were.',
          )}
        </Note>
      )}
      {/* Hidden, not gone: what was typed outlives a lost connection, and its return loads again. */}
      <Activity mode={online ? 'visible' : 'hidden'}>
        <Chips
          label={tr('Tax & preferences')}
          items={[
            { key: 'tax', label: tr('Rates & groups') },
            { key: 'prefs', label: tr('Party & item') },
          ]}
          value={tab}
          onChange={setTab}
        />
        {tab === 'tax' ? (
          <>
            <GstRegistration />
            <Taxes />
          </>
        ) : (
          <Preferences />
        )}
      </Activity>
    </Screen>
  )
}
